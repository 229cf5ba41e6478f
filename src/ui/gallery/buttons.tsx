/*
 * Shows the shared button in several states: filled, outlined, with a picture, disabled, loading
 * and with a name too long for it. Only the outlined sample depends on the theme, since the filled
 * ones take fixed colours.
 */
import { showErrorAlert as showToast } from '@/core/ToastMessage';
import { Buttons, Colors, Icons } from '@/ui';
import { button, looks, type SampleProps, type Samples } from '@/ui/gallery/common';

function ButtonSamples({ theme }: SampleProps) {
  const { color } = looks(theme);
  // The colours come after the spread, and each sample's own props come after this object in turn,
  // so the most specific value wins.
  const filled = { ...button, color: Colors.white, backgroundColor: Colors.blue };
  return (
    <>
      <Buttons {...filled} name="START ROUND" onPress={() => showToast('Round started')} />
      <Buttons {...button} name="NOT NOW" color={color} borderWidth={1} borderColor={color} />
      <Buttons
        {...filled}
        name="ADD TO MY DEVICES"
        textStroke
        boldColor={Colors.white}
        photo
        source={Icons.bluetooth}
      />
      <Buttons {...filled} name="SAVE" disabled opacity={0.8} />
      <Buttons {...filled} name="SAVE" disabled isloading />
      <Buttons {...filled} name="A NAME THAT IS TOO LONG FOR ITS BUTTON SHRINKS UNTIL IT FITS" />
    </>
  );
}

export const buttons: Samples = {
  Buttons: ButtonSamples,
};
