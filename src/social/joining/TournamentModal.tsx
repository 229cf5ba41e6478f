import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatHandicapText } from '@/core/Utils';
import { useLasting } from '@/core/useLasting';
import { useTranslate } from '@/i18n/Localization';
import { links } from '@/native/links';
import { useFreshKey } from '@/social/joining/useFreshKey';
import { sessionToken } from '@/store/appStore';
import { useAppSelector } from '@/store/hooks';
import { useProfileSave } from '@/store/profile/useProfileField';
import { DialogBox, Figure, Fonts, MainButton, normalize, PageText, Ruler, Sheet, TextLink } from '@/ui';

type TournamentModalProps = {
  visible?: boolean;
  /** After the sheet: asks whether the golfer means it. */
  isConfirming?: boolean;
  /** Called by every way of closing but the main button's, and by "back" of the question about a handicap. */
  onBackButton: () => void;
  /** "Back" of the question about strokes: the golfer wants to change them, beginning with these. */
  onStrokes: (strokes: number) => void;
  /** The handicap stands; the question comes next. */
  onChosen: () => void;
  /** The handicap to begin with; below 0 it is a plus handicap. */
  HDCP?: number | null;
  /** The event has set it, so that the golfer can only confirm it. */
  editableHDCP?: boolean;
  /** "app" speaks of strokes given in place of a handicap. */
  createdFrom?: string | null;
  /** The golfer has confirmed. */
  navigateToTScreen?: () => void;
};

/** Where the server proposes none. */
const ORDINARY_HANDICAP = 15;

/** Has the golfer confirm the handicap for a tournament, or set it. */
export function TournamentModal(props: TournamentModalProps) {
  return <Handicap key={useFreshKey(props.visible)} {...props} />;
}

function Handicap({
  visible = false,
  isConfirming = false,
  onBackButton,
  onStrokes,
  onChosen,
  HDCP,
  editableHDCP: isFixed = false,
  createdFrom,
  navigateToTScreen,
}: TournamentModalProps) {
  const translate = useTranslate();
  const start = HDCP ?? ORDINARY_HANDICAP;
  const [value, setValue] = useState(start);
  const { save } = useProfileSave({ quiet: true });
  // What the golfer said counts no more once the question has gone.
  const isAsked = useLasting(() => isConfirming);
  /** Whether the server has the value set last; one that wasn't touched needs no saving. */
  const isSaved = useRef(Promise.resolve(true));

  function store(handicap: number): Promise<boolean> {
    isSaved.current = save({ tournament_handicap: handicap.toFixed(1) });
    return isSaved.current;
  }
  function change(handicap: number) {
    setValue(handicap);
    store(handicap);
  }
  async function goOn() {
    const session = sessionToken();
    const isStillOn = () => sessionToken() === session;
    const isDone = (await isSaved.current) || (isStillOn() && (await store(value)));
    if (!isDone || !isStillOn()) return;
    if (isAsked()) navigateToTScreen?.();
  }

  const areStrokes = createdFrom === 'app';
  const shown = formatHandicapText(value) || '0';
  const title = isFixed
    ? translate('Your handicap is').toUpperCase()
    : areStrokes
      ? 'This is your estimated strokes given for this event. Please confirm or move the slider to the correct amount of strokes.'
      : `${translate('whats your handicap')}?`.toUpperCase();

  return (
    <>
      <Sheet visible={visible} title={title} onClose={onBackButton} animationOutTiming={800}>
        {isFixed ? (
          <View style={styles.figure}>
            <Figure figure={shown} size={60} />
          </View>
        ) : (
          <Ruler label={title} value={start} shows="handicap" onChange={change} />
        )}
        <MainButton name={translate(isFixed ? 'yes, continue' : 'save continue')} onPress={onChosen} />
        {isFixed && (
          <PageText>
            {translate('If it is not your actual Handicap Index then please contact your Tournament Admin')}
          </PageText>
        )}
      </Sheet>
      <DialogBox
        visible={isConfirming}
        title={
          areStrokes
            ? 'Please double confirm. These once strokes given for the event is confirmed it cannot be reversed for this game.'
            : translate('this hand verfication cannot')
        }
        customDescription
        description={<Confirmation value={shown} areStrokes={areStrokes} />}
        type="h"
        button1Text={translate('back')}
        button2Text={translate('continue')}
        button1Press={() => (areStrokes ? onStrokes(value) : onBackButton())}
        button2Press={goOn}
      />
    </>
  );
}

function Confirmation({ value, areStrokes }: { value: string | number; areStrokes: boolean }) {
  const translate = useTranslate();
  const tournament = useAppSelector((state) => state.MasterReducer.tournamentStatusRes?.data);
  const { admin_name: name, admin_email: email } = tournament ?? {};
  const phone = `${tournament?.admin_country_code ?? ''}${tournament?.admin_phone ?? ''}`;
  const confirmed = `${areStrokes ? 'Your strokes given is' : translate('Your handicap is')}: ${value}`;
  const admin = `${translate('Tournament Admin')}: ${name}`;
  const open = (address: string) => links.open(address).catch(() => undefined);
  return (
    <View style={{ gap: normalize(8), paddingHorizontal: normalize(8) }}>
      <PageText style={styles.value}>{confirmed}</PageText>
      <PageText>
        {areStrokes ? 'Tap BACK to change the strokes given for your game.' : translate('tap back to not proceed')}
      </PageText>
      {Boolean(name) && <PageText>{admin}</PageText>}
      {phone !== '' && (
        <TextLink question={`${translate('contactsh')}:`} name={phone} onPress={() => open(`tel:${phone}`)} />
      )}
      {email && <TextLink question={`${translate('email')}:`} name={email} onPress={() => open(`mailto:${email}`)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  figure: { alignItems: 'center' },
  value: { fontFamily: Fonts.RobotoBold },
});
