/*
 * Shows one of four things in the home's head, in a fixed order: invitations, then a paused round,
 * then a round that is ending, and the course to play if there is none of these. The first three
 * share a plain banner and the last has the course banner. The control row and the drawer are
 * built once and go into whichever banner is drawn.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useIsRoundEnding } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import type { PausedRound } from '@/native/roundStore/types';
import { ControlRow } from '@/screens/home/header/ControlRow';
import { Drawer } from '@/screens/home/header/Drawer';
import type { HeaderProps } from '@/screens/home/header/HeaderProps';
import { EndingRound } from '@/screens/home/round/EndingRound';
import { InvitationComponent } from '@/screens/leaderboard/cards/InvitationComponent';
import { useAppSelector } from '@/store/hooks';
import { Banner, ButtonRow, Colors, CourseBanner, coursePicture, Fonts, MainButton, normalize, Text } from '@/ui';

/** The head of the home for golfers with leaderboards: today's invitations, the paused round, or the course to play. */
export function LeaderboardHeader({ course, paused, newNotifications, onMenu, ...rest }: HeaderProps) {
  const translate = useTranslate();
  // No answer yet counts as no invitations.
  const invitations = useAppSelector((state) => state.LeaderboardReducer.invitationRes?.data) ?? [];
  const look = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.personalize_experince);
  const isEnding = useIsRoundEnding();
  // Kept here and not in the drawer, because changing from one banner to the other mounts a new
  // drawer. That one then starts at the right height, as it is told whether it was open.
  const [isOpen, setIsOpen] = useState(false);
  // What both banners have in common. The corner value falls from 25 to 5 while the drawer is
  // open.
  const frame = {
    corner: isOpen ? 5 : 25,
    header: <ControlRow newNotifications={newNotifications} onMenu={onMenu} />,
  };
  const drawer = <Drawer isOpen={isOpen} onToggle={() => setIsOpen(!isOpen)} />;

  // All three have to be absent. One invitation is enough to leave this branch, and the start
  // button with it.
  if (invitations.length === 0 && !paused && !isEnding) {
    return (
      <CourseBanner {...frame} course={course}>
        <MainButton name={translate('start round')} onPress={rest.onStart} />
        {drawer}
      </CourseBanner>
    );
  }
  // Past the check above, having neither invitations nor a paused round means that a round is
  // ending, so EndingRound needs no test of its own. With one invitation and a paused round only
  // the invitation shows, and the resume button comes back once the list is empty.
  return (
    <Banner {...frame} picture={coursePicture(course?.id_course, look)}>
      {invitations.length > 0 && <InvitationComponent data={invitations} />}
      {invitations.length === 0 && (paused ? <PausedRow paused={paused} {...rest} /> : <EndingRound />)}
      {drawer}
    </Banner>
  );
}

/**
 * The round can't be null here, since the row is drawn only after that was checked.
 */
type PausedRowProps = Pick<HeaderProps, 'onResume' | 'onEnd'> & { paused: PausedRound };

/**
 * A team_id makes it a game in the title, but the two buttons keep the same names either way.
 */
function PausedRow({ paused, onResume, onEnd }: PausedRowProps) {
  const translate = useTranslate();
  return (
    <>
      <Text role="heading" style={[styles.title, { fontSize: normalize(20), lineHeight: normalize(24) }]}>
        {paused.team_id ? 'Game In Progress...' : 'Round In Progress...'}
      </Text>
      <ButtonRow>
        <MainButton name={translate('end')} backgroundColor={Colors.white} color={Colors.black} onPress={onEnd} />
        <MainButton name={translate('Resume')} onPress={onResume} />
      </ButtonRow>
    </>
  );
}

const styles = StyleSheet.create({
  title: { color: Colors.white, fontFamily: Fonts.RobotoBlackItalic, textAlign: 'center', textTransform: 'uppercase' },
});
