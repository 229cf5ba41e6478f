import { useTranslate } from '@/i18n/Localization';
import { PageText } from '@/ui';

/** Stands in the head of the home while a round is on its way to the server. */
export function EndingRound() {
  const translate = useTranslate();
  return <PageText role="status">{translate('The round is being saved. The next one can start after that.')}</PageText>;
}
