import { useTranslate } from '@/i18n/Localization';
import { Empty, PageText } from '@/ui';

type NoListProps = {
  /** The list is on its way. */
  isLoading: boolean;
  /** In place of "no record found". */
  empty?: string;
};

/** Stands where a list to choose from isn't here yet, or has nothing. */
export function NoList({ isLoading, empty }: NoListProps) {
  const translate = useTranslate();
  const loading = `${translate('Loading')}...`;
  return isLoading ? <PageText>{loading}</PageText> : <Empty text={empty ?? translate('no record found')} />;
}
