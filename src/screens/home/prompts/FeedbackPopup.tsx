/*
 * Asks in a dialog how the golfer likes the app and sends each answer its own way: the best face
 * leads to the request for a review, the other two to the 'ProblemType' page. A tap on a face only
 * sets the choice and brings up the Submit button; the parent hears nothing until that is pressed.
 * The parent also owns the visibility, so both ways out end in one of its callbacks.
 */
import { useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { useNavigation } from '@/core/navigation';
import { friendsOperations } from '@/social/friendsContext';
import { Fonts, Icons, MainButton, normalize, SmallDialog, Text, useTheme } from '@/ui';

type FeedbackPopupProps = {
  modalVisible: boolean;
  /** The golfer has answered: false. */
  passData: (isVisible: boolean) => void;
  /** The golfer has put the question aside. */
  onBackdropPress: () => void;
};

const QUESTION = 'ARE YOU ENJOYING CORVANE GAME APP?';
/**
 * Each value is the React key, the radio's identity and what `submit` compares, so the values must
 * stay distinct.
 */
const choices = [
  { value: 0, label: 'NOT REALLY', picture: Icons.not_really },
  { value: 1, label: 'NEUTRAL', picture: Icons.neutral },
  { value: 2, label: 'LOVE IT', picture: Icons.loved_it },
] as const;
/**
 * Has to match the value of the 'LOVE IT' entry above, since `submit` tells the two ways apart by
 * this number alone.
 */
const LOVES_IT = 2;

/** For a while the golfer isn't asked again. */
const noteAnswer = () =>
  LocalStorageService.setItem(AppConfig.REVIEW_GIVEN, new Date().toISOString()).catch(() => undefined);

/** Asks whether the golfer enjoys the app. */
export function FeedbackPopup({ modalVisible, passData, onBackdropPress }: FeedbackPopupProps) {
  const navigation = useNavigation();
  // Undefined until a face is tapped. The Submit button is tied to `!== undefined` because 0 is a
  // real choice: a plain truth test would leave 'NOT REALLY' without a button.
  const [choice, setChoice] = useState<number>();

  function submit() {
    // Choices 0 and 1 store the time here; 2 goes on to the review without storing one. The write
    // isn't awaited and its failure is swallowed, so storage can't hold up the steps below.
    if (choice !== LOVES_IT) noteAnswer();
    passData(false);
    if (choice === LOVES_IT) friendsOperations.askForReview();
    else navigation.navigate('ProblemType');
  }

  return (
    <SmallDialog
      visible={modalVisible}
      onClose={() => {
        // Putting the question aside stores the time just as a lesser answer does, but the parent
        // learns of it through its other callback.
        noteAnswer();
        onBackdropPress();
      }}
      animationIn="fade"
      animationOut="fade"
      animationInTiming={800}
      animationOutTiming={1000}
      title={QUESTION}
    >
      <Choices chosen={choice} onChoose={setChoice} />
      {choice !== undefined && <MainButton name="Submit" onPress={submit} />}
    </SmallDialog>
  );
}

/** Faces to choose between; the chosen one is framed. */
function Choices({ chosen, onChoose }: { chosen: number | undefined; onChoose: (choice: number) => void }) {
  const { text: color } = useTheme();
  const side = normalize(40);
  return (
    <View role="radiogroup" aria-label={QUESTION} style={styles.choices}>
      {choices.map(({ value, label, picture }) => (
        <Pressable
          key={value}
          role="radio"
          aria-checked={value === chosen}
          aria-label={label}
          onPress={() => onChoose(value)}
          style={[
            styles.choice,
            { gap: normalize(8), paddingVertical: normalize(12), borderRadius: normalize(10) },
            { borderColor: value === chosen ? color : 'transparent' },
          ]}
        >
          <Image source={picture} resizeMode="contain" style={{ width: side, height: side }} />
          <Text style={[styles.label, { color, fontSize: normalize(11), lineHeight: normalize(15) }]}>{label}</Text>
        </Pressable>
      ))}
    </View>
  );
}

/**
 * Each face has a border of 1 from the start and only its colour changes, so choosing one doesn't
 * shift the layout. `flex: 1` gives the three faces equal widths.
 */
const styles = StyleSheet.create({
  choices: { flexDirection: 'row', width: '100%' },
  choice: { flex: 1, alignItems: 'center', borderWidth: 1 },
  label: { fontFamily: Fonts.RobotoMedium },
});
