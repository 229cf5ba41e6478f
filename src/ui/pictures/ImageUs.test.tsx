/*
 * Fires load and error on the rendered image by hand, then checks which source it shows and which
 * background colour lies behind it.
 */
import { phone } from '@sandbox/phone';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Image, StyleSheet } from 'react-native';
import { ImageUs } from '@/ui/pictures/ImageUs';

const standIn = 7;
const profile = { uri: 'https://pictures.example/miles.jpg' };

function look() {
  const { source, style } = screen.UNSAFE_getByType(Image).props;
  return [source, StyleSheet.flatten(style)?.backgroundColor];
}

// The colours are those after a load and after a failure; on the iPhone neither event sets one.
test.each([
  ['android', '#000000', 'transparent'],
  ['iphone', undefined, undefined],
] as const)(
  'on %s a picture that fails gives way to the stand-in until there is another',
  (situation, loaded, failed) => {
    phone.restart(situation);
    render(<ImageUs source={profile} defaultSource={standIn} />);
    fireEvent(screen.UNSAFE_getByType(Image), 'error');
    expect(look()).toEqual([standIn, failed]);

    // Only the failed address is remembered, so a different one is tried at once.
    const other = { uri: 'https://pictures.example/ines.jpg' };
    screen.rerender(<ImageUs source={other} defaultSource={standIn} />);
    fireEvent(screen.UNSAFE_getByType(Image), 'load');
    expect(look()).toEqual([other, loaded]);
  },
);

// An empty uri counts as no address.
test.each([undefined, null, {}, { uri: '' }])('without an address (%j) the stand-in shows', (source) => {
  render(<ImageUs source={source} defaultSource={standIn} />);
  expect(look()[0]).toBe(standIn);
});
