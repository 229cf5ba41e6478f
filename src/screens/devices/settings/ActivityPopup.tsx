/*
 * Asks for a weight or a height in a sheet and hands on the number that the account keeps. The
 * outer component draws the sheet and its title; Entry holds the typed text and, on saving, gives
 * it to the reader that fits the measure and the units. A reader's error is shown and leaves the
 * sheet open, while a value goes to onEnter before the sheet is closed.
 */
import { type ComponentRef, useRef, useState } from 'react';
import { showErrorAlert } from '@/core/ToastMessage';
import { useTranslate } from '@/i18n/Localization';
import {
  type BodyMeasure,
  readCentimetres,
  readFeetAndInches,
  readWeight,
  unitOf,
} from '@/screens/devices/settings/bodyMeasures';
import { ButtonRow, DialogField, MainButton, Sheet, type TextInput } from '@/ui';

type EntryProps = {
  measure: BodyMeasure;
  isMetric: boolean;
  /** Told what the account keeps: pounds or inches. */
  onEnter: (value: number) => void;
  onClose: () => void;
};

/** Asks for the golfer's weight or height, in the units that the watch shows. */
export function ActivityPopup({ visible, ...entry }: EntryProps & { visible: boolean }) {
  const { measure, isMetric, onClose } = entry;
  return (
    <Sheet visible={visible} onClose={onClose} title={`${measure.toUpperCase()} (${unitOf(measure, isMetric)})`}>
      <Entry {...entry} />
    </Sheet>
  );
}

function Entry({ measure, isMetric, onEnter, onClose }: EntryProps) {
  const translate = useTranslate();
  /** The feet, where there are inches beside them. */
  const [first, setFirst] = useState('');
  const [inches, setInches] = useState('');
  const feetField = useRef<ComponentRef<typeof TextInput>>(null);
  const inchesField = useRef<ComponentRef<typeof TextInput>>(null);
  // Only a height in feet and inches needs two fields. Weight in either unit and height in
  // centimetres use the first text alone, and the second stays empty.
  const hasInches = measure === 'height' && !isMetric;

  function save() {
    // The choice of reader must follow the same condition as the fields below, or a text would be
    // read in the wrong unit.
    const typed = hasInches
      ? readFeetAndInches(first, inches)
      : measure === 'weight'
        ? readWeight(first, isMetric)
        : readCentimetres(first);
    // A reader gives either an error or a value. After an error the typed text stays, so it can be
    // corrected.
    if ('error' in typed) {
      showErrorAlert(typed.error);
      return;
    }
    onEnter(typed.value);
    onClose();
  }

  return (
    <>
      {hasInches ? (
        <ButtonRow>
          <DialogField
            ref={feetField}
            value={first}
            onChangeText={(text) => {
              setFirst(text);
              // The feet are a single digit, so typing 5 completes them and moves on to the
              // inches. Deleting the digit gives length 0 and leaves the focus here.
              if (text.length === 1) inchesField.current?.focus();
            }}
            placeholder={translate('feet')}
            keyboardType="numeric"
            maxLength={1}
          />
          <DialogField
            ref={inchesField}
            value={inches}
            onChangeText={setInches}
            onKeyPress={({ nativeEvent: { key } }) => {
              // The key is reported before the text changes, so inches still holds the old text.
              // With "1" in the field, the first backspace empties it and the second goes back to
              // the feet.
              if (key === 'Backspace' && inches === '') feetField.current?.focus();
            }}
            placeholder={translate('inches')}
            keyboardType="numeric"
            maxLength={2}
          />
        </ButtonRow>
      ) : (
        <DialogField
          value={first}
          onChangeText={setFirst}
          placeholder={translate(measure === 'weight' ? 'enter your weight' : 'enter your height')}
          keyboardType="numeric"
          maxLength={3}
        />
      )}
      <MainButton name={translate('save')} onPress={save} />
    </>
  );
}
