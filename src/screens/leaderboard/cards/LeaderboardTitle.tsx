import { View } from 'react-native';
import { PageText, PageTitle } from '@/ui';

type LeaderboardTitleProps = {
  name: string | undefined;
  /** Below it, such as the courses. */
  note?: string;
};

/** A leaderboard's name as the heading of a page. */
export function LeaderboardTitle({ name = '', note = '' }: LeaderboardTitleProps) {
  const [first = '', second] = titleLines(name);
  return (
    <View style={{ alignItems: 'center', width: '100%' }}>
      {second ? <PageTitle first={first} second={second} /> : <PageTitle second={first} />}
      {note !== '' && <PageText>{note}</PageText>}
    </View>
  );
}

/** The most letters that one line of a heading holds at a good size. */
const LONGEST = 22;

/** A long name breaks at the blank next to its middle. */
export function titleLines(name: string): string[] {
  const middle = name.length / 2;
  const blanks = [...name.matchAll(/\s/g)].map(({ index }) => index);
  const [nearest] = blanks.sort((one, other) => Math.abs(one - middle) - Math.abs(other - middle));
  if (name.length <= LONGEST || nearest === undefined) return [name];
  return [name.slice(0, nearest), name.slice(nearest + 1)];
}
