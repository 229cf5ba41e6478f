/*
 * Prepares what the first pages need while an animation plays. The effect fills in the courses,
 * starts the language switch and checks the connection, all without holding up the animation. Its
 * end is reported to the store on its own, and App keeps this screen until that report and the
 * stored session are both there.
 */
import { useEffect } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { connectionrequest } from '@/core/connectionrequest';
import { builtInCourse, loadingCourse } from '@/core/defaultCourse';
import { run } from '@/core/run';
import { showErrorAlert } from '@/core/ToastMessage';
import { phoneLanguage } from '@/i18n/catalogueKey';
import { switchLanguage, translate } from '@/i18n/Localization';
import { authActions } from '@/store/auth/slice';
import { useAppDispatch } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { Colors } from '@/ui/look/Colors';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { Animation } from '@/ui/motion/Animation';

/** The start-up screen: it picks the language, asks for the welcome pages and plays once. */
export function Splash() {
  const dispatch = useAppDispatch();
  const { width } = useWindowDimensions();

  useEffect(() => {
    // Both courses are set before anything asynchronous starts.
    run.set('selectedCourse', builtInCourse());
    run.set('defaultCourse', loadingCourse());
    const languageShows = switchLanguage(phoneLanguage());
    // The welcome pages are requested only once there is a connection; without one the golfer gets
    // a toast instead.
    connectionrequest().then(
      () => dispatch(masterActions.welcomeSliderRequest()),
      async () => {
        // The switch may still be under way when the connection check fails, and the toast's text
        // is translated just once, when it is shown.
        await languageShows;
        showErrorAlert(translate('please connect with nternet'));
      },
    );
  }, [dispatch]);

  // The animation is a square as wide as the window, raised a little above the centre.
  return (
    <View style={styles.page}>
      <Animation
        source={Icons.splashLottie}
        speed={0.75}
        cover
        style={{ width, height: width, transform: [{ translateY: -normalize(10) }] }}
        onFinish={() => dispatch(authActions.splashAnimation(true))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: Colors.black },
});
