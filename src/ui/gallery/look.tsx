/*
 * Shows the fonts, colours and icons of the UI kit under their names. The samples walk over the
 * objects Fonts, Colors and Icons, so an entry added there appears here without a change. Colours
 * and icons share a wrapping grid and the captioned cell, which takes its text colour from the
 * theme.
 */
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Animation, Colors, Fonts, Icons, Text } from '@/ui';
import { looks, type SampleProps, type Samples } from '@/ui/gallery/common';

/** A name below what it names, in a grid. */
function Named({ name, theme, children }: SampleProps & { name: string; children: ReactNode }) {
  return (
    <View style={styles.named}>
      {children}
      <Text numberOfLines={1} style={[styles.caption, { color: looks(theme).color }]}>
        {name}
      </Text>
    </View>
  );
}

function FontSamples({ theme }: SampleProps) {
  // The family comes after the theme's text style and so wins over a family set there. Each font
  // writes its own name and the ten digits.
  return Object.entries(Fonts).map(([name, fontFamily]) => (
    <Text key={name} style={[looks(theme).text, { fontFamily }]}>
      {name} 0123456789
    </Text>
  ));
}

function ColorSamples({ theme }: SampleProps) {
  return (
    <View style={styles.grid}>
      {Object.entries(Colors).map(([name, color]) => (
        <Named key={name} name={name} theme={theme}>
          <View style={[styles.swatch, { backgroundColor: color }]} />
        </Named>
      ))}
    </View>
  );
}

function Pictures({ theme }: SampleProps) {
  // Animations are told from images by their layers key, as Lottie files have one. The typeof test
  // must come first: bundled images are usually plain numbers in React Native, and the in operator
  // throws on a number.
  return (
    <View style={styles.grid}>
      {Object.entries(Icons).map(([name, picture]) => (
        <Named key={name} name={name} theme={theme}>
          {typeof picture === 'object' && 'layers' in picture ? (
            <Animation source={picture} loop style={styles.picture} />
          ) : (
            <Image source={picture as ImageSourcePropType} resizeMode="contain" style={styles.picture} />
          )}
        </Named>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  named: { width: 80, alignItems: 'center', gap: 4 },
  caption: { fontSize: 9, fontFamily: Fonts.RobotoRegular },
  swatch: { width: 72, height: 32, borderRadius: 6, borderWidth: 1, borderColor: Colors.grey },
  // Between black and white, so that pictures for dark and for light pages both show.
  picture: { width: 72, height: 72, backgroundColor: Colors.grey },
});

/** Colours, fonts and pictures, which are many: they come last. */
export const look: Samples = {
  Fonts: FontSamples,
  Colors: ColorSamples,
  Icons: Pictures,
};
