/*
 * Leads the golfer through two pages in one dialog: an offer, then the privacy settings. Closing
 * it on either page and accepting on the second all end in `leave`, which starts saving the
 * accepted code and tells the parent straight away. The dialog has no visibility of its own, so it
 * shows for as long as the parent renders it. Both pages build their text from the same small
 * pieces, which translate phrases as they render.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Phrase, useTranslate } from '@/i18n/Localization';
import { useProfileSave } from '@/store/profile/useProfileField';
import { Fonts, MainButton, normalize, PageText, SmallDialog } from '@/ui';

/** The privacy settings that the golfer has been told of. */
export const POLICY = '1.0';

/**
 * Kept as phrases rather than finished text, because `useTranslate` is a hook and can only run
 * inside a component.
 */
const advantages: readonly Phrase[] = [
  'connecting with fellow golfers',
  'sharing your achievements',
  'getting recognized',
];
/**
 * Each pair becomes one bullet in Settings, the translated name, a colon and the translated
 * meaning, with the name also serving as the key.
 */
const choices: readonly [name: Phrase, meaning: Phrase][] = [
  ['public', 'share your golf round'],
  ['incognito', 'post your golf rounds'],
  ['private', 'keep your rounds'],
];

/** Tells of the privacy settings; `onBackDrop` is called once the golfer has seen them, however they were left. */
export function PolicyModal({ onBackDrop }: { onBackDrop: () => void }) {
  const translate = useTranslate();
  // Goes from true to false and never back: the offer returns only when the component is mounted
  // anew.
  const [isFirstPage, setIsFirstPage] = useState(true);
  const { save } = useProfileSave({ quiet: true });

  /** Neither a refusal nor a missing connection may lock the golfer in: the next opening of the home asks again. */
  function leave() {
    // Isn't awaited, so the parent is told while the save may still be running or about to fail.
    // Closing on the first page saves the code as well, though the settings themselves weren't
    // opened.
    save({ accepted_policy_code: POLICY });
    onBackDrop();
  }

  // The question mark is added after translating, so it stands behind the phrase in whichever
  // language is shown.
  const title = isFirstPage ? `${translate('is your game trending up or down')}?` : translate('new privacy settings');
  return (
    <SmallDialog visible onClose={leave} title={title}>
      {isFirstPage ? <Offer /> : <Settings />}
      {isFirstPage ? (
        <MainButton name={translate('tell me more')} onPress={() => setIsFirstPage(false)} />
      ) : (
        <MainButton name={translate('accept')} onPress={leave} />
      )}
    </SmallDialog>
  );
}

function Offer() {
  const translate = useTranslate();
  return (
    <Texts>
      <Line text={translate('start receiving a post')} />
      <Advantages />
      <Line text={translate('keep track of your scores')} />
      <Line isBold text={`${translate('new privacy settings')}:`} />
      <Line isBold text={translate('control your visibility')} />
    </Texts>
  );
}

function Settings() {
  const translate = useTranslate();
  return (
    <Texts>
      <Line isBold text={translate('control your visibility')} />
      <Line text={`${translate('would you like to share')}?`} />
      <Line text={`${translate('by keeping your')} :`} />
      <Advantages />
      <Line text={`${translate('prefer more privacy')}? ${translate('you can set your profile')}`} />
      <Line text={`${translate('choose your visibility')} :`} />
      {choices.map(([name, meaning]) => (
        <Line key={name} text={`\u2022 ${translate(name)}: ${translate(meaning)}`} />
      ))}
      <Line text={`${translate('stay connected and get')}!`} />
    </Texts>
  );
}

/**
 * Returns a bare array without a wrapper, so the bullets become direct children of Texts and get
 * the same gap as the other lines. That is also why each needs a key.
 */
function Advantages() {
  const translate = useTranslate();
  return advantages.map((phrase) => <Line key={phrase} text={`\u2022 ${translate(phrase)}`} />);
}

function Texts({ children }: { children: React.ReactNode }) {
  return <View style={[styles.texts, { gap: normalize(8) }]}>{children}</View>;
}

/**
 * Bold is a font family of its own here, laid over the base style; for other lines the entry is
 * `false`, which React Native skips.
 */
function Line({ text, isBold = false }: { text: string; isBold?: boolean }) {
  return <PageText style={[styles.line, isBold && { fontFamily: Fonts.RobotoBold }]}>{text}</PageText>;
}

const styles = StyleSheet.create({
  texts: { width: '100%' },
  line: { textAlign: 'left' },
});
