/*
 * Shows the members of a leaderboard under a line that counts those who have joined. Each member
 * gets a row with name, picture and a button for a friend request, which AddFriend leaves out for
 * the golfer and for members without an account. The sheet around the list is told when a touch on
 * it begins and ends, so that the two don't compete for the same gesture.
 */
import { View } from 'react-native';
import { fullName } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { AddFriend } from '@/screens/leaderboard/cards/AddFriend';
import { memberPicture } from '@/screens/leaderboard/cards/LeaderboardCard';
import type { TournamentMember } from '@/store/leaderboard/records';
import { Fonts, List, normalize, PageText, PersonRow, personRowHeight } from '@/ui';

type BoardJoineeListCompProps = {
  renderData: readonly TournamentMember[];
  /** False while the list is being touched: the sheet around it must not move then. */
  gestureHandler?: (isFree: boolean) => void;
};

/** Who plays in a leaderboard, for a sheet. */
export function BoardJoineeListComp({ renderData, gestureHandler }: BoardJoineeListCompProps) {
  const translate = useTranslate();
  // Members who haven't joined still count in the total and get a row: two joined out of three
  // gives "2 out of 3 have joined".
  const joined = renderData.filter(({ joined_status }) => joined_status).length;
  const count = `${joined} out of ${renderData.length} have joined`;
  // The touch handlers sit on the View around the list alone, so a touch on the heading or the
  // count doesn't call gestureHandler.
  return (
    <View style={{ padding: normalize(10), gap: normalize(8) }}>
      <PageText
        role="heading"
        style={{ fontFamily: Fonts.RobotoBold, fontSize: normalize(16), lineHeight: normalize(20) }}
      >
        {translate('players')}
      </PageText>
      <PageText>{count}</PageText>
      <View
        onTouchStart={() => gestureHandler?.(false)}
        onTouchEnd={() => gestureHandler?.(true)}
        style={{ height: normalize(350) }}
      >
        <List
          isNested
          rows={renderData}
          keyOf={({ _id }, index) => _id ?? String(index)}
          renderRow={(member, index) => <Player member={member} hasLine={index > 0} />}
          rowHeight={personRowHeight()}
          empty={null}
        />
      </View>
    </View>
  );
}

/**
 * The button gets user_id, which AddFriend compares with the golfer's own id; the _id of the
 * member serves only as the row's key.
 */
function Player({ member, hasLine }: { member: TournamentMember; hasLine: boolean }) {
  return (
    <PersonRow
      name={fullName(member)}
      picture={memberPicture(member)}
      hasLine={hasLine}
      action={<AddFriend golferId={member.user_id} />}
    />
  );
}
