/*
 * Turns the stored session and profile into a stack of routes and wraps it in the device and
 * friends providers. These mount while the splash still plays, so that their work and the first
 * screen's loading get a head start; the navigation itself waits for the end of the start.
 */
import { useEffect } from 'react';
import { Navigation } from '@/app/Navigation';
import { stackOf } from '@/app/routes';
import { ServerError } from '@/app/ServerError';
import { DataContextProvider, deviceState, useBiometricSignIn } from '@/device';
import { RoundStart } from '@/screens/round/watch/RoundStart';
import { FriendsContextProvider } from '@/social/FriendsContextProvider';
import { useAppSelector } from '@/store/hooks';
import { OverlayBoundary } from '@/ui/dialogs/OverlayBoundary';

/** The stack of the session, once the app has started, with the devices and the other golfers around it. */
export function StackNav({ isStarting }: { isStarting: boolean }) {
  const { isLoading, getTokenResponse, firstTime, firstTimeBiometric } = useAppSelector((state) => state.AuthReducer);
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const canSignInHere = useBiometricSignIn();
  // Biometrics are offered only on a definite false: while canSignInHere has any other value, such
  // as undefined, the offer stays away even if firstTimeBiometric is set.
  const stack = stackOf({
    signedIn: getTokenResponse !== null,
    firstTime,
    offersBiometrics: firstTimeBiometric && canSignInHere === false,
    profile,
  });

  // The first screen loads while the splash plays.
  const loadFirstScreen = stack.routes[0]?.screen.load;
  // Until the session is known, the stack could be the wrong one and its first screen loaded in
  // vain. A failure is dropped here, as this is only a head start.
  useEffect(() => {
    if (!isLoading) loadFirstScreen?.().catch(() => undefined);
  }, [isLoading, loadFirstScreen]);

  // RoundStart has its own boundary beside the navigation: if it throws, its modal's flag is
  // cleared and the pages stay.
  return (
    <DataContextProvider ServerError={ServerError}>
      <FriendsContextProvider>
        {!isStarting && <Navigation stack={stack} />}
        <OverlayBoundary onError={() => deviceState.set('showRoundStartKestrinModal', false)}>
          <RoundStart />
        </OverlayBoundary>
      </FriendsContextProvider>
    </DataContextProvider>
  );
}
