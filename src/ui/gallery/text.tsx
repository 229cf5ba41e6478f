/*
 * Shows TextStroke around a title twice, without a stroke and with a blue one, in the colour of
 * the sample's theme.
 */
import { Colors, Fonts, normalize, Text, TextStroke } from '@/ui';
import { looks, type SampleProps, type Samples } from '@/ui/gallery/common';

function OutlinedTexts({ theme }: SampleProps) {
  const { color } = looks(theme);
  // Shared by both titles, so only the stroke and its colour tell them apart.
  const title = { color, fontFamily: Fonts.RobotoBlackItalic, fontSize: normalize(28) };
  return (
    <>
      <TextStroke stroke={0} color={color}>
        <Text style={title}>START ROUND</Text>
      </TextStroke>
      <TextStroke stroke={1} color={Colors.blue}>
        <Text style={title}>ALDER HOLLOW</Text>
      </TextStroke>
    </>
  );
}

export const text: Samples = {
  TextStroke: OutlinedTexts,
};
