import { Handicap } from '@/screens/profile/questions/Handicap';
import { Header, Page } from '@/ui';

/** Asks for the golfer's handicap by itself. */
export function HandicapScreen() {
  return (
    <Page header={<Header />}>
      <Handicap />
    </Page>
  );
}
