/*
 * Makes an overlay throw while it renders, then checks that the page survives, a toast appears and
 * a later overlay shows.
 */
import { toasts } from '@sandbox/testing';
import { act, render, screen } from '@testing-library/react-native';
import { createValues, useValue } from '@/core/values';
import { OverlayBoundary } from '@/ui/dialogs/OverlayBoundary';
import { Text } from '@/ui/text/Text';

const invitation = createValues(() => ({ from: '' as string | null }));

function Invitation() {
  const from = useValue(invitation, 'from');
  // The empty string means nothing to show; null slips past that check and throws at
  // `toUpperCase`.
  return from === '' ? null : <Text>{(from as string).toUpperCase()}</Text>;
}

test('an overlay that throws goes away alone, and the next one shows', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation();
  render(
    <>
      <Text>Page</Text>
      <OverlayBoundary onError={() => invitation.set('from', '')}>
        <Invitation />
      </OverlayBoundary>
    </>,
  );
  act(() => invitation.set('from', null));
  expect(toasts()).toEqual(['Something went wrong']);
  screen.getByText('Page');
  // The boundary keeps its children away for 1000 milliseconds, so the next invitation comes only
  // after that.
  act(() => jest.advanceTimersByTime(1000));
  act(() => invitation.set('from', 'Ada'));
  screen.getByText('ADA');
  jest.useRealTimers();
});
