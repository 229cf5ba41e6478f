import { useEffect } from 'react';
import { Navigation } from '@/app/Navigation';
import { stackOf } from '@/app/routes';
import { ServerError } from '@/app/ServerError';
import { DataContextProvider } from '@/device';
import { platform } from '@/native/platform';
import { RoundStart } from '@/screens/round/players/RoundStart';
import { FriendsContextProvider } from '@/social/FriendsContextProvider';
import { useAppSelector } from '@/store/hooks';

/** The stack of the session, once the app has started, with the devices and the other golfers around it. */
export function StackNav({ isStarting }: { isStarting: boolean }) {
  const { isLoading, getTokenResponse, firstTime, firstTimeBiometric } = useAppSelector((state) => state.AuthReducer);
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const stack = stackOf({
    signedIn: getTokenResponse !== null,
    firstTime,
    firstTimeBiometric,
    profile,
    os: platform.os,
  });

  // The first screen loads while the splash plays.
  const loadFirstScreen = stack.routes[0]?.screen.load;
  useEffect(() => {
    if (!isLoading) loadFirstScreen?.().catch(() => undefined);
  }, [isLoading, loadFirstScreen]);

  return (
    <DataContextProvider ServerError={ServerError}>
      <FriendsContextProvider>
        {!isStarting && <Navigation stack={stack} />}
        <RoundStart />
      </FriendsContextProvider>
    </DataContextProvider>
  );
}
