/*
 * Shows the slider answer that the store already holds and asks for a new one each time the screen
 * is mounted. A new answer reaches the page through the selector, and `picturesOf` turns it into
 * addresses for the carousel. The two buttons depend on none of this, so golfers can get in
 * without pictures.
 */
import { useEffect, useMemo } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { ButtonRow, Carousel, Colors, MainButton, MyStatusBar, normalize, OtherButton, SafeAreaViewComp } from '@/ui';

/** What golfers see while signed out: the server's pictures and the two ways in. */
export function WelcomeScreen() {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const { height } = useWindowDimensions();
  const answer = useAppSelector((state) => state.MasterReducer.welcomeSlider);
  // Remembered per answer, so a change of window size doesn't go through the list again.
  const pictures = useMemo(() => picturesOf(answer), [answer]);

  useEffect(() => {
    // Without a connection nothing is dispatched, and the stored answer stays on show.
    whenConnected(() => dispatch(masterActions.welcomeSliderRequest()));
  }, [dispatch]);

  // The carousel's key is the joined list of addresses: another list mounts a new carousel, while
  // the same list in a new answer leaves the running one alone. With no pictures their area stays
  // empty but keeps its space, which holds the buttons at the bottom.
  return (
    <View style={styles.page}>
      <MyStatusBar force isDark backgroundColor={Colors.black} />
      <SafeAreaViewComp style={styles.page}>
        <View style={styles.pictures}>
          {pictures.length > 0 && (
            <Carousel
              key={pictures.join()}
              slides={pictures.map((picture) => (
                <Image key={picture} source={{ uri: picture }} resizeMode="cover" style={styles.picture} />
              ))}
              style={[styles.carousel, { height: height - normalize(120) }]}
            />
          )}
        </View>
        <View style={[styles.buttons, { padding: normalize(16) }]}>
          <ButtonRow>
            <MainButton name={translate('join')} onPress={() => navigation.navigate('Signup')} />
            <OtherButton name={translate('log in')} color={Colors.white} onPress={() => navigation.navigate('Login')} />
          </ButtonRow>
        </View>
      </SafeAreaViewComp>
    </View>
  );
}

/** The addresses of the pictures that the server named; an answer of another form names none. */
function picturesOf(answer: { data?: unknown } | null): string[] {
  // `data` may be missing or no list at all, such as the text `odd`. Inside a list, `null`, `{}`,
  // `{ image: 7 }` and an empty name are skipped one by one, so a bad entry doesn't cost the good
  // ones.
  if (!Array.isArray(answer?.data)) return [];
  return answer.data
    .map((slide: { image?: unknown } | null) => slide?.image)
    .filter((image) => typeof image === 'string' && image !== '')
    .map((image) => AppConfig.IMAGE_URL + image);
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.black },
  pictures: { flex: 1 },
  carousel: { flexShrink: 1 },
  picture: { width: '100%', height: '100%' },
  buttons: { width: '100%', maxWidth: 560, alignSelf: 'center' },
});
