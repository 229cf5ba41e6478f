/*
 * Shows either the golfer's linked handicap index or a ruler for the average score, on a
 * questionnaire page and on a card in the editor. Both forms draw from one hook that reads the
 * profile in the store, and the link itself is part of that profile. Ending a link saves a profile
 * field, while starting one goes through a dialog. Which half of the screen shows therefore
 * follows the profile and not a state held here.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { averageScore, isHandicapLinked } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { firstCapital } from '@/i18n/wordCapitals';
import { USGAConnect } from '@/screens/handicap/USGAConnect';
import { AnswerOnSheet } from '@/screens/profile/questions/AnswerOnSheet';
import { useAppSelector } from '@/store/hooks';
import { useProfileField, useProfileSave } from '@/store/profile/useProfileField';
import { Card, Figure, Icons, normalize, OtherButton, PageText, PageTitle, Ruler } from '@/ui';

const REQUEST = 'Please enter your average score relative\nto a par 72 course.';

/** A step of the questionnaire: the golfer's average score, or the link to the handicap service. */
export function Handicap() {
  const translate = useTranslate();
  const { isLinked, isInUse, hasAverage, index, id } = useHandicap();
  // Also serves as the ruler's label in its ordinary case; only the page title is put in capitals.
  const title = translate(isLinked ? 'Your Handicap Index®' : 'average score?');
  const connected = `You have successfully connected with USGA®.\n${id}`;
  return (
    <>
      <PageTitle first={translate('whats')} second={title.toUpperCase()} />
      {isLinked ? (
        <>
          <Figure figure={index} size={60} />
          <PageText>{connected}</PageText>
        </>
      ) : (
        <>
          <PageText>{REQUEST}</PageText>
          {hasAverage && <HandicapSlider label={title} />}
          {isInUse && <PageText>{translate('or')}</PageText>}
        </>
      )}
      {isInUse && <LinkButton isLinked={isLinked} />}
    </>
  );
}

/** An item of the profile's editor. */
export function YourHandicap() {
  const translate = useTranslate();
  const { isLinked, isInUse, hasAverage, index, id, average } = useHandicap();
  // Besides heading the card, this is the question on the sheet's field, its placeholder and, with
  // a capital, the sheet's title.
  const title = isLinked ? `${translate('whats your handicap index')}®?` : translate("what's your average score?");
  const connected = `USGA® Connected (${id})`;
  return (
    <Card title={title}>
      {isLinked ? (
        <View style={{ alignItems: 'center', gap: normalize(4) }}>
          <Figure figure={index} size={28} />
          <PageText>{connected}</PageText>
        </View>
      ) : (
        hasAverage && (
          <AnswerOnSheet
            question={title}
            sheetTitle={firstCapital(title)}
            value={String(average)}
            placeholder={title}
            end={Icons.profileDownArr}
            endSize={12}
          >
            <HandicapSlider label={title} />
          </AnswerOnSheet>
        )
      )}
      {isInUse && <LinkButton isLinked={isLinked} />}
    </Card>
  );
}

/**
 * Turns the raw profile into what both forms need, and copes with a profile that hasn't loaded.
 * The service then counts as not in use, since that takes an exact 'yes', while the average counts
 * as wanted, since only an explicit false rules it out. The index falls back to an empty string
 * and the id to a fixed text; a number such as 1234567 gives "Handicap ID - 1234567".
 */
function useHandicap() {
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  return {
    isLinked: isHandicapLinked(profile),
    /** The handicap service. */
    isInUse: profile?.controls?.usga_settings === 'yes',
    hasAverage: profile?.has_handicap !== false,
    average: averageScore(profile?.handicap),
    index: String(profile?.handicap_display ?? ''),
    id: profile?.ghinNumber ? `Handicap ID - ${profile.ghinNumber}` : 'No Handicap ID',
  };
}

/** Each reading is saved at once. */
function HandicapSlider({ label }: { label: string }) {
  // The field holds the handicap, not the score: the ruler is told to show it as a score, and the
  // card gets its figure through averageScore. A missing or unreadable value starts at 0.
  const { value, save } = useProfileField<number>('handicap');
  return <Ruler label={label} value={Number(value) || 0} onChange={save} shows="score" />;
}

/** Links the golfer to the handicap service, or ends the link. */
function LinkButton({ isLinked }: { isLinked: boolean }) {
  const translate = useTranslate();
  // Says only whether the dialog is open, not whether a link exists. The dialog stands outside the
  // choice of buttons, so it stays mounted when isLinked changes while it is open.
  const [isLinking, setIsLinking] = useState(false);
  const { busy, save } = useProfileSave({ quiet: true });
  return (
    <>
      {isLinked ? (
        <OtherButton
          name="DISCONNECT USGA® HANDICAP"
          // The server's word for an ended link.
          onPress={() => save({ usga_details: 'null' })}
          busy={busy}
        />
      ) : (
        <OtherButton name={translate('CONNECT WITH USGA®')} onPress={() => setIsLinking(true)} />
      )}
      <USGAConnect visible={isLinking} onBackPress={() => setIsLinking(false)} />
    </>
  );
}
