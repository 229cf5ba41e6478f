/*
 * Draws a white text in an outline for a given profile language, and compares the font, shadow
 * offset and blur that the text ends up with.
 */
import { phone } from '@sandbox/phone';
import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { profileActions } from '@/store/profile/slice';
import { Fonts } from '@/ui/look/Fonts';
import { Text } from '@/ui/text/Text';
import { TextStroke } from '@/ui/text/TextStroke';

function drawnText(language: string, color: string, fontFamily: string) {
  const store = createStore();
  // TextStroke takes the language from the profile in the store, so it must be there before the
  // first render.
  store.dispatch(profileActions.profiledetailsSuccess({ data: { language } }));
  render(
    <Provider store={store}>
      <TextStroke stroke={0.5} color={color}>
        <Text style={{ color: 'white', fontFamily }}>Birdie</Text>
      </TextStroke>
    </Provider>,
  );
  // Eight copies are drawn; only one may be found, by a screen reader too.
  const style = StyleSheet.flatten(screen.getByText('Birdie').props.style);
  return [style.fontFamily, style.textShadowOffset.width, style.textShadowRadius];
}

// The Korean rows with a white outline expect no offset and no blur. Black faces become bold in
// the Korean and Japanese rows, while the English one keeps its black face.
test.each([
  ['en-US', '#FFF', Fonts.RobotoBlack, 'Roboto-Black', 0.5, 0.2],
  ['ko-US', '#FFFFFF', Fonts.RobotoBlack, 'Roboto-Bold', 0, 0],
  ['ko-US', '#FFFFFF', Fonts.RobotoMedium, 'Roboto-Medium', 0, 0],
  ['ja-US', 'black', Fonts.RobotoBlackItalic, 'Roboto-BoldItalic', 0.5, 0.2],
  ['zh-Hans-US', 'rgb(255,255,255)', Fonts.RobotoRegular, 'Roboto-Regular', 0.5, 0.2],
])('in %s a white text outlined in %s in %s is drawn in %s', (language, color, face, ...expected) => {
  expect(drawnText(language, color, face)).toEqual(expected);
});

test('an iPhone needs no blur to draw the outline', () => {
  phone.restart('iphone');
  // The offset stays 0.5; only the radius differs from the 0.2 of the outlined rows above.
  expect(drawnText('en-US', 'black', Fonts.RobotoBold)).toEqual(['Roboto-Bold', 0.5, 0]);
});
