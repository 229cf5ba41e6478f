/*
 * Mounts the menu hook in a small page of its own and checks both ways out of the menu: the back
 * button, and an entry that navigates.
 */
import { sandboxForTests, signedInStore } from '@sandbox/testing';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Modal, Pressable } from 'react-native';
import { useSideMenu } from '@/screens/home/menu/SideMenu';
import { openScreen } from '@/screens/screenForTests';

const sandbox = sandboxForTests();

/**
 * The hook has to be called inside a component, which also has to render the menu it returns.
 */
function Host() {
  const { open, menu } = useSideMenu();
  return (
    <>
      <Pressable role="button" aria-label="open" onPress={open} />
      {menu}
    </>
  );
}

test('the back button closes the menu and not the page beneath; an entry leads on once the menu has gone', async () => {
  const { store } = await signedInStore(sandbox);
  const { pages, uncover } = openScreen({ GameSteps: Host }, store);
  fireEvent.press(screen.getByLabelText('open'));
  expect(screen.getByRole('button', { name: 'SETTINGS' })).toBeTruthy();
  // React Native's Modal reports Android's back button through this event.
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  // The menu leaves with an animation, so its end is waited for.
  await waitFor(() => expect(screen.UNSAFE_queryByType(Modal)).toBeNull());
  expect(pages()).toEqual([['GameSteps']]);

  fireEvent.press(screen.getByLabelText('open'));
  fireEvent.press(screen.getByRole('button', { name: 'SETTINGS' }));
  await waitFor(() => expect(pages()).toEqual([['GameSteps'], ['Settings']]));
  uncover();
  expect(screen.UNSAFE_queryByType(Modal)).toBeNull();
});
