import { useEffect, useState } from 'react';
import { ServerError } from '@/app/ServerError';
import { StackNav } from '@/app/StackNav';
import { decipher } from '@/core/AppConfig';
import { run } from '@/core/run';
import deployment from '@/deployment';
import { DataContextProvider } from '@/device/DataContextProvider';
import { push } from '@/native/push';
import { SessionRecorder } from '@/native/sessionRecorder';
import { RoundStart } from '@/screens/round/players/RoundStart';
import { FriendsContextProvider } from '@/social/FriendsContextProvider';
import { authActions } from '@/store/auth/slice';
import { useAppDispatch } from '@/store/hooks';

export function App() {
  const dispatch = useAppDispatch();
  // While first drawing, since the providers below open recording sessions as soon as they have been drawn.
  useState(startSessionRecorder);

  useEffect(() => {
    dispatch(authActions.getTokenRequest());
    return push.onDeliveredInBackground((message) => run.set('remoteMessage', message));
  }, [dispatch]);

  return (
    <DataContextProvider ServerError={ServerError}>
      <FriendsContextProvider>
        <StackNav />
        <RoundStart />
      </FriendsContextProvider>
    </DataContextProvider>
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
