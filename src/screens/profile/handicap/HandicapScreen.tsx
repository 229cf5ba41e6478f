import { Handicap } from '@/screens/profile/handicap/Handicap';
import { Header } from '@/ui/Header';
import { Page } from '@/ui/Page';

/** Asks for the golfer's handicap by itself. */
export function HandicapScreen() {
  return (
    <Page header={<Header />}>
      <Handicap />
    </Page>
  );
}
