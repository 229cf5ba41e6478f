/*
 * Gathers who plays, offers ways to invite others and, where the profile allows it, asks how the
 * round is to be posted. Players and guests come from a shared hook, while the invitation code
 * lives here. Going on hands all of it to the next step in one object, so nothing is sent from
 * this page when the golfer continues.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { PostingOptions } from '@/screens/handicap/PostingOptions';
import { usePosting } from '@/screens/handicap/usePosting';
import { newInvitationCode } from '@/screens/round/players/company';
import { addingPlayers, invitingFriends } from '@/screens/round/players/friendsPages';
import { useRoundPlayers } from '@/screens/round/players/useRoundPlayers';
import { StepPage } from '@/screens/round/wizard/StepPage';
import type { StepProps } from '@/screens/round/wizard/steps';
import { friendsOperations } from '@/social/friendsContext';
import { useAppSelector } from '@/store/hooks';
import { Card, Icons, PageTitle, PlayersStrip, ShareWays } from '@/ui';

/** Who plays, and whether the round goes to the handicap service. */
export function TeeingUp(step: StepProps) {
  const navigation = useNavigation();
  const translate = useTranslate();
  const { shown, players, guests } = useRoundPlayers();
  // Null until the link is first shared, and handed on as null if it never is.
  const [invitationCode, setInvitationCode] = useState<string | null>(null);
  // Anything but "yes", a profile that isn't loaded included, counts as not offered.
  const isPostingOffered = useAppSelector(
    (state) => state.ProfileReducer.profileDetails?.data?.controls?.usga_settings === 'yes',
  );
  // Called whether or not posting is offered, since hooks must run in the same order on each
  // render.
  const posting = usePosting();

  function share() {
    // A second share reuses the first code, so everyone invited from here holds the same one. The
    // local `code` is passed on because the new state can't be read until the next render.
    const code = invitationCode ?? newInvitationCode();
    setInvitationCode(code);
    return friendsOperations.shareApp(code);
  }

  function next() {
    // Null tells the later steps that posting wasn't offered, whatever `posting` holds.
    const howPosted = isPostingOffered ? posting.of(step.course?.id_course) : null;
    step.changeNavigation(1, { players, guests, invitationCode, posting: howPosted });
  }

  return (
    <StepPage step={step} title={[translate('whos'), `${translate('teeing up')}?`]} onNext={next}>
      <Card>
        <PlayersStrip players={shown} onAdd={() => navigation.navigate('Friends', addingPlayers())} />
      </Card>
      <Card>
        {!isPostingOffered && (
          <View style={styles.title}>
            <PageTitle isLead size={20} first={translate('share_the')} second={translate('_round')} />
          </View>
        )}
        <ShareWays
          ways={[
            {
              picture: Icons.invFriend,
              name: translate('invite friends'),
              // The same page as for adding players; the parameters make the difference.
              onPress: () => navigation.navigate('Friends', invitingFriends()),
            },
            { picture: Icons.shareRound, name: `${translate('_round')} ${translate('link')}`, onPress: share },
          ]}
        />
        {isPostingOffered && <PostingOptions posting={posting} courseName={step.course?.courseName} />}
      </Card>
    </StepPage>
  );
}

const styles = StyleSheet.create({ title: { alignItems: 'center' } });
