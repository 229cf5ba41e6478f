import { lazy, Suspense, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { stackOf } from '@/app/routes';
import { Splash } from '@/app/Splash';
import { openPushMessage } from '@/core/pushMessages';
import { platform } from '@/native/platform';
import { push } from '@/native/push';
import { useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/Colors';

const loadNavigation = () => import('@/app/Navigation');
const Navigation = lazy(async () => ({ default: (await loadNavigation()).Navigation }));

/** Shows the splash until the stored session is known and the animation has ended, then the stack of the session. */
export function StackNav() {
  const { isLoading, splashAnimation, getTokenResponse, firstTime, firstTimeBiometric } = useAppSelector(
    (state) => state.AuthReducer,
  );
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const stack = stackOf({
    signedIn: getTokenResponse !== null,
    firstTime,
    firstTimeBiometric,
    profile,
    os: platform.os,
  });

  useEffect(() => push.onOpened(openPushMessage), []);

  // What follows the splash loads while it plays.
  const loadFirstScreen = stack.routes[0]?.screen.load;
  useEffect(() => {
    if (isLoading) return;
    Promise.all([loadNavigation(), loadFirstScreen?.()]).catch(() => undefined);
  }, [isLoading, loadFirstScreen]);

  if (isLoading || !splashAnimation) return <Splash />;
  return (
    <Suspense fallback={<View style={styles.waiting} />}>
      <Navigation stack={stack} />
    </Suspense>
  );
}

const styles = StyleSheet.create({ waiting: { flex: 1, backgroundColor: Colors.black } });
