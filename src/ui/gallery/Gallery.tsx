/*
 * Shows the samples on one page under a row of theme buttons, or three such pages in frames beside
 * each other. The page's address decides between the two and can narrow the samples. On a single
 * page the theme lives in the store: the address sets it first, the buttons change it afterwards,
 * and each sample is given the current one.
 */
import { useEffect } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { type ThemeName, themeName } from '@/core/run';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import { Colors, Fonts, MyStatusBar, normalize, SafeAreaViewComp, Text, useTheme } from '@/ui';
import { samples } from '@/ui/gallery/samples';

/**
 * Also the order of the buttons and of the frames.
 */
const themes: readonly ThemeName[] = ['dark', 'light', 'classic'];
const PHONE_WIDTH = 390;
/** Wider windows get the tablet's sizes. */
const WIDEST_PHONE = 550;

/**
 * Every shared part, in the theme that the page's address names. A wide window shows the three themes side by side.
 * "&part=avatar" leaves only the samples whose name holds this word.
 */
export function Gallery() {
  const { width } = useWindowDimensions();
  // Where there is no `location`, as on phones, this is undefined and a single page is drawn. In a
  // browser, "?gallery" alone gives an empty text, and a missing parameter gives null.
  const named = globalThis.location && new URLSearchParams(location.search).get('gallery');
  return named === '' && width > WIDEST_PHONE ? <AllThemes /> : <Page theme={themeName(named)} />;
}

/**
 * Drawn only for an empty "gallery" parameter, so `location` exists here. Each frame's address
 * names a theme, which makes it draw a single page and not frames again.
 */
function AllThemes() {
  const addressOf = (theme: ThemeName) => {
    // A copy of the whole address, so that "part" narrows the samples in the frames too.
    const address = new URL(location.href);
    address.searchParams.set('gallery', theme);
    return address.href;
  };
  return (
    <ScrollView horizontal contentContainerStyle={styles.frames}>
      {themes.map((theme) => (
        <iframe key={theme} title={theme} src={addressOf(theme)} style={{ width: PHONE_WIDTH, border: 0 }} />
      ))}
    </ScrollView>
  );
}

function Page({ theme: first }: { theme: ThemeName }) {
  const dispatch = useAppDispatch();
  // `first` fills in while the store holds no theme yet.
  const theme = useAppSelector((state) => state.ProfileReducer.theme) || first;
  // Runs again only when the address's theme changes, so a theme chosen with a button isn't
  // overwritten by the next drawing.
  useEffect(() => {
    dispatch(profileActions.changeTheme(first));
  }, [dispatch, first]);

  const { ground: backgroundColor, text: color } = useTheme();
  return (
    <View style={[styles.page, { backgroundColor }]}>
      <MyStatusBar />
      <SafeAreaViewComp style={styles.page}>
        <View role="radiogroup" aria-label="Theme" style={styles.themes}>
          {themes.map((name) => (
            <Pressable
              key={name}
              role="radio"
              aria-checked={name === theme}
              onPress={() => dispatch(profileActions.changeTheme(name))}
              style={[styles.theme, { borderColor: name === theme ? color : Colors.transparent }]}
            >
              <Text style={[styles.name, { color }]}>{name}</Text>
            </Pressable>
          ))}
        </View>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ padding: normalize(16) }}>
          {namedSamples().map(([name, Sample]) => (
            <View key={name} style={styles.section}>
              <Text role="heading" style={[styles.name, { color }]}>
                {name}
              </Text>
              <Sample theme={theme} />
            </View>
          ))}
        </ScrollView>
      </SafeAreaViewComp>
    </View>
  );
}

function namedSamples() {
  // Without the parameter the word is empty, which every name includes, so all samples stay. Case
  // doesn't count: "picker" finds "Selector and Picker".
  const word = (globalThis.location && new URLSearchParams(location.search).get('part')) ?? '';
  return Object.entries(samples).filter(([name]) => name.toLowerCase().includes(word.toLowerCase()));
}

const styles = StyleSheet.create({
  frames: { flexGrow: 1, justifyContent: 'center', gap: 16, backgroundColor: Colors.grey },
  page: { flex: 1 },
  themes: { flexDirection: 'row', justifyContent: 'center', gap: 24, paddingVertical: 8 },
  theme: { paddingVertical: 8, borderBottomWidth: 2 },
  section: { gap: 12, marginBottom: 40 },
  name: { fontFamily: Fonts.RobotoMedium, fontSize: 13, opacity: 0.6 },
});
