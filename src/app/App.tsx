import { lazy, Suspense, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Splash } from '@/app/Splash';
import { decipher } from '@/core/AppConfig';
import { openPushMessage } from '@/core/pushMessages';
import { run, useRunValue } from '@/core/run';
import deployment from '@/deployment';
import { push } from '@/native/push';
import { SessionRecorder } from '@/native/sessionRecorder';
import { authActions } from '@/store/auth/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/look/Colors';

/** All but the splash: it loads while the splash plays. */
const StackNav = lazy(async () => ({ default: (await import('@/app/StackNav')).StackNav }));

/** Shows the splash until the stored session is known and the animation has ended, then the stack of the session. */
export function App() {
  const dispatch = useAppDispatch();
  const { isLoading, splashAnimation } = useAppSelector((state) => state.AuthReducer);
  const serverError = useRunValue('serverError');
  const [isSplashDrawn, setIsSplashDrawn] = useState(false);
  const isStarting = isLoading || !splashAnimation;
  // While first drawing, since the providers of `StackNav` open recording sessions as soon as they have been drawn.
  useState(startSessionRecorder);

  useEffect(() => {
    setIsSplashDrawn(true);
    dispatch(authActions.getTokenRequest());
    const stops = [
      push.onOpened(openPushMessage),
      push.onDeliveredInBackground((message) => run.set('remoteMessage', message)),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [dispatch]);

  return (
    <View style={styles.window}>
      {isSplashDrawn && (
        <Suspense>
          <StackNav isStarting={isStarting} />
        </Suspense>
      )}
      {isStarting && !serverError && (
        <View style={StyleSheet.absoluteFill}>
          <Splash />
        </View>
      )}
    </View>
  );
}

function startSessionRecorder(): void {
  SessionRecorder.optIntoSchematicRecordings();
  SessionRecorder.start({
    applicationKey: decipher(deployment.sessionRecordingKey),
    automaticScreenNames: false,
    advancedGestures: true,
    improvedScreenCapture: true,
    occludedAreas: [],
  });
}

const styles = StyleSheet.create({ window: { flex: 1, backgroundColor: Colors.black } });
