/*
 * Draws the head of a guest's home and chooses what stands below the welcome. A paused round comes
 * first, with its buttons; without one, a round that is just ending is shown, and otherwise the
 * guest's details with the request to register. The round's state and its resume and end functions
 * come from the caller, while the guest's details are read from the store.
 */
import { StyleSheet, View } from 'react-native';
import { fullName, setPhoneNoPattern } from '@/core/Utils';
import { useIsRoundEnding } from '@/device';
import { registrationDeadline } from '@/screens/home/guest/registrationDeadline';
import { EndingRound } from '@/screens/home/round/EndingRound';
import type { usePausedRound } from '@/screens/home/round/usePausedRound';
import { useSignOut } from '@/screens/home/signOut';
import { useAppSelector } from '@/store/hooks';
import {
  Banner,
  ButtonRow,
  Fonts,
  Header,
  MainButton,
  normalize,
  OtherButton,
  PageText,
  PageTitle,
  SmallButton,
  Text,
} from '@/ui';

/**
 * Taken from the hook's result, so a change there shows up here as a type error.
 */
type Round = ReturnType<typeof usePausedRound>;

/** The head of a guest's home: who it is and until when to register, or the round that lies paused. In English. */
export function GuestBanner({ round }: { round: Round }) {
  const askToSignOut = useSignOut();
  // Asked for on every render, as hooks must be, though it matters only when no round is paused.
  const isEnding = useIsRoundEnding();
  return (
    <Banner
      header={
        <Header isBack={false} rightPart={<SmallButton look="red" name="LOGOUT" onPress={() => askToSignOut()} />} />
      }
    >
      <PageTitle second="WELCOME" />
      {round.paused && <PausedRound round={round} isGame={Boolean(round.paused.team_id)} />}
      {!round.paused && (isEnding ? <EndingRound /> : <GuestDetails />)}
    </Banner>
  );
}

function GuestDetails() {
  const guest = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  // Without a name the trim leaves just "(Guest)", with no blank before it.
  const name = `${fullName(guest)} (Guest)`.trim();
  // Blanks and hyphens become their non-breaking forms: "+1 555-0142" can't be split between two
  // lines. A missing code or number counts as empty text.
  const phone = unbroken(`${guest?.country_code ?? ''} ${setPhoneNoPattern(String(guest?.phone ?? ''))}`);
  const deadline = registrationDeadline(guest?.createdAt as string | undefined);
  const request = `You must register your account with ${phone}\nwithin ${deadline} or your round data will be lost.`;
  return (
    <>
      <PageText style={styles.name}>{name}</PageText>
      <PageText>{request}</PageText>
    </>
  );
}

/** Keeps a text on one line. */
const unbroken = (text: string) => text.replaceAll(' ', '\u00A0').replaceAll('-', '\u2011');

/**
 * A round with a team id is a game and can only be resumed here; any other can be ended as well.
 */
function PausedRound({ round: { resume, end }, isGame }: { round: Round; isGame: boolean }) {
  return (
    <View style={[styles.paused, { gap: normalize(12) }]}>
      <Text role="heading" style={[styles.title, { fontSize: normalize(20), lineHeight: normalize(24) }]}>
        {isGame ? 'GAME IN PROGRESS...' : 'ROUND IN PROGRESS...'}
      </Text>
      <ButtonRow>
        {!isGame && <OtherButton name="End Round" onPress={end} />}
        <MainButton name={isGame ? 'Resume Game' : 'Resume Round'} onPress={resume} />
      </ButtonRow>
    </View>
  );
}

const styles = StyleSheet.create({
  name: { fontFamily: Fonts.RobotoBold },
  paused: { width: '100%' },
  title: { color: '#fff', fontFamily: Fonts.RobotoBlackItalic, textAlign: 'center' },
});
