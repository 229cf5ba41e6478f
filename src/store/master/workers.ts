import { masterActions } from '@/store/master/slice';
import { requestWorkers } from '@/store/requestWorkers';

export const masterWorkers = requestWorkers<typeof masterActions>(masterActions, {
  welcomeSlider: { method: 'GET', path: 'image/list', session: false },
  checkPermission: { method: 'GET', path: 'user-golf-round/analytic/permission' },
});
