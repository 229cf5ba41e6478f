/*
 * Leads the golfer from an invitation code to a round, by a yes-or-no question, a field for the
 * code and, for some tournaments, a sheet of rounds. With `skipCode` the question and the field
 * are left out and the given code is checked at once. Both ways meet in `useCodeCheck`: an
 * accepted code goes to `onScramble` or `onSuccess`, or into the `tournament` state, which opens
 * `RoundSheet`; the round picked there then goes to `onSuccess` too.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { enteredCode } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { systemAlert } from '@/native/systemAlert';
import { type JoinDetails, setCode as keepCode } from '@/social/joining/entry';
import { useCodeCheck } from '@/social/joining/useCodeCheck';
import { useFreshKey } from '@/social/joining/useFreshKey';
import type { TournamentStatus } from '@/store/master/records';
import {
  ButtonRow,
  DialogField,
  Fonts,
  ListRow,
  Loader,
  MainButton,
  normalize,
  OtherButton,
  PageTitle,
  Sheet,
  SmallButton,
  SmallDialog,
  Text,
  useTheme,
} from '@/ui';

type JoinTournamentProps = {
  visible?: boolean;
  /** The code is known already: it is checked at once. */
  skipCode?: boolean;
  /** That code, or one to propose. */
  tournamentCode: string;
  onSuccess: (code: string, hasJoined: boolean, details: JoinDetails) => void;
  /** Teams play. */
  onScramble: (code: string, hasJoined: boolean) => void;
  onBackdropPress: () => void;
};

const CODE_LENGTH = 8;

/** Asks for the code of a tournament, and which of its rounds the golfer wants to play. */
export function JoinTournament(props: JoinTournamentProps) {
  // A new key mounts `Join` afresh. The typed code, the problem and the chosen tournament are
  // dropped with the old one, and `code` takes up the present `tournamentCode`, which `useState`
  // reads only when mounting.
  return <Join key={useFreshKey(props.visible)} {...props} />;
}

function Join({
  visible = false,
  skipCode = false,
  tournamentCode,
  onSuccess,
  onScramble,
  onBackdropPress,
}: JoinTournamentProps) {
  const translate = useTranslate();
  const [code, setCode] = useState(tournamentCode);
  const [isTyping, setIsTyping] = useState(false);
  const [problem, setProblem] = useState('');
  /** Has several rounds, of which the golfer chooses one. */
  const [tournament, setTournament] = useState<TournamentStatus | null>(null);

  const { busy, check } = useCodeCheck(visible, {
    accepted(answer) {
      // Kept before the ways part, so that the code is in place whichever callback runs next.
      keepCode(code);
      if (answer.tournament_type === 'scramble') onScramble(code, answer.join_status);
      else if (answer.createdFrom === 'app' && answer.course_info?.length > 1) setTournament(answer);
      else onSuccess(code, answer.join_status, detailsOf(answer));
    },
    refused(message) {
      // A typed code gets its message under the field, and the dialog stays for another try. With
      // `skipCode` there is no field, so an alert tells it and its OK closes the way; an empty
      // message leaves nothing to tell and closes at once.
      if (!skipCode) setProblem(message);
      else if (message) systemAlert.show(message, '', [{ text: 'OK', onPress: onBackdropPress }]);
      else onBackdropPress();
    },
  });
  // `check` has to stay the same function between renders: a new one would run this effect again
  // and send the code once more.
  useEffect(() => {
    if (visible && skipCode) check(tournamentCode);
  }, [visible, skipCode, tournamentCode, check]);

  function submit() {
    // Seven characters set the message and send nothing; eight clear an older message and go to
    // the server. The field itself cuts longer input to this length.
    const isWhole = code.length === CODE_LENGTH;
    setProblem(isWhole ? '' : translate('please enter complete 8 digits code.'));
    if (isWhole) return check(code);
  }

  const frame = { onClose: onBackdropPress, isClosedByTap: false, hasCross: true, animationInTiming: 200 } as const;
  // The dialog gives way as soon as a tournament with several rounds is known, so that it doesn't
  // stand together with the sheet.
  const isAsked = visible && !skipCode && tournament === null;
  return (
    <>
      <Loader visible={busy && skipCode} />
      <SmallDialog
        {...frame}
        visible={isAsked}
        title={translate(isTyping ? 'enter invitation code to join the tournament.' : 'do you want tournament')}
        busy={busy}
      >
        {isTyping ? (
          <>
            <DialogField
              value={code}
              onChangeText={(typed) => setCode(enteredCode(typed, CODE_LENGTH).toUpperCase())}
              placeholder={translate('invitation code')}
              autoCapitalize="characters"
              error={problem}
            />
            <MainButton name={translate('join tournament')} onPress={submit} />
          </>
        ) : (
          <ButtonRow>
            <OtherButton name={translate('no')} onPress={onBackdropPress} />
            <MainButton name={translate('yes')} onPress={() => setIsTyping(true)} />
          </ButtonRow>
        )}
      </SmallDialog>
      <RoundSheet
        visible={visible && tournament !== null}
        rounds={tournament?.course_info ?? []}
        onClose={onBackdropPress}
        onPlay={(roundSequence) =>
          tournament && onSuccess(code, tournament.join_status, { ...detailsOf(tournament), roundSequence })
        }
      />
    </>
  );
}

/**
 * Gives no `roundSequence`, which only the choice in the sheet adds. A missing `passkey_required`
 * counts as no passcode needed, and a missing `createdFrom` becomes null.
 */
function detailsOf(answer: TournamentStatus): JoinDetails {
  const { is_tournament_HDCP, HDCP, tournament_HDCP, passkey_required, createdFrom } = answer;
  return {
    is_tournament_HDCP,
    HDCP,
    tournament_HDCP,
    passwordRequired: passkey_required ?? false,
    createdFrom: createdFrom ?? null,
  };
}

type RoundSheetProps = {
  visible: boolean;
  rounds: TournamentStatus['course_info'];
  onClose: () => void;
  /** 1 for the first round. */
  onPlay: (round: number) => void;
};

/**
 * A round is known by nothing but its place: the entry at index 1 is shown as R2 and handed on as
 * 2. Sorting or filtering `rounds` here would therefore start the wrong one.
 */
function RoundSheet({ visible, rounds, onClose, onPlay }: RoundSheetProps) {
  const translate = useTranslate();
  const title = { first: 'Which round you', second: 'want to play?' };
  return (
    <Sheet visible={visible} label={`${title.first} ${title.second}`} onClose={onClose} animationOutTiming={800}>
      <View style={styles.title}>
        <PageTitle size={24} {...title} />
      </View>
      <View>
        {rounds.map(({ courseName }, index) => (
          <ListRow
            // biome-ignore lint/suspicious/noArrayIndexKey: a round is known by its place.
            key={index}
            title={courseName || 'No course name'}
            label={`R${index + 1}, ${courseName || 'No course name'}`}
            start={<RoundBadge round={index + 1} />}
            hasLine={index > 0}
            action={<SmallButton name={translate('PLAY')} onPress={() => onPlay(index + 1)} />}
          />
        ))}
      </View>
    </Sheet>
  );
}

function RoundBadge({ round }: { round: number }) {
  const { text: color, frame: borderColor } = useTheme();
  // Scaled once and then halved, so that the radius fits the side exactly and the badge is a
  // circle.
  const side = normalize(36);
  return (
    <View style={[styles.badge, { width: side, height: side, borderRadius: side / 2, borderColor }]}>
      <Text style={{ color, fontFamily: Fonts.RobotoBold, fontSize: normalize(12) }}>R{round}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  title: { alignItems: 'center' },
  badge: { alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
});
