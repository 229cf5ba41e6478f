/*
 * Takes one survey through three stages: a submit that gets no answer, the same submit answered,
 * and the way out without a connection. The popup stays mounted throughout, so each stage builds
 * on what the one before left behind. The call count of `finish` shows whether the popup has gone
 * on.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { SurveyModalPopup } from '@/screens/home/prompts/SurveyModalPopup';
import { masterActions } from '@/store/master/slice';

const sandbox = sandboxForTests();

test('the answers stay until the server has had its say, and without a connection there is a way out', async () => {
  const { store } = await signedInStore(sandbox);
  const finish = jest.fn();
  render(
    <Provider store={store}>
      <SurveyModalPopup
        modalVisible
        hasSurvryPermission="yes"
        hasSurveyIndividualPermission
        data={null}
        crossmodal={finish}
        afterUpdateProfile={jest.fn()}
      />
    </Provider>,
  );
  // Dispatched after rendering because the popup takes its questions from the status change it
  // listens for; until they arrive it shows the report offer instead.
  act(() => void store.dispatch(masterActions.feedbackQuestionRequest({ lang: 'en-US', courseId: 'C' })));
  // `findByRole` waits for the questions to appear. They are answered before submitting, as an
  // answer that counts as missing stops the submit with an alert.
  for (const name of ['Fast', 'As expected']) fireEvent.press(await screen.findByRole('radio', { name }));
  fireEvent.press(screen.getByRole('checkbox', { name: 'Layout' }));
  fireEvent.changeText(screen.getByPlaceholderText('Enter here...'), 'Mind the pond.');
  const submit = () => act(async () => fireEvent.press(screen.getByRole('button', { name: 'SUBMIT' })));

  sandbox.play('cut@user-survey');
  await submit();
  await waitFor(() => expect(toasts()).toEqual(['No answer came: it may not have arrived. Please try again.']));
  // The button has to be free again before the second press further down.
  await waitFor(() => expect(screen.getByRole('button', { name: 'SUBMIT' })).toBeEnabled());
  expect(screen.getByPlaceholderText('Enter here...').props.value).toBe('Mind the pond.');
  expect(finish).not.toHaveBeenCalled();

  sandbox.play('');
  // Nothing is entered again: this sends the answers kept from the first try.
  await submit();
  await waitFor(() => expect(finish).toHaveBeenCalledTimes(1));

  phone.set({ connected: false });
  // The mock closes nothing, so the popup is still there to be left, and the count goes from 1 to
  // 2.
  fireEvent.press(screen.getByRole('button', { name: /DIDN.T PLAY/ }));
  await waitFor(() => expect(finish).toHaveBeenCalledTimes(2));
});
