/*
 * Joins an event with a passcode from its card on the home. It checks both ends of the flow: what
 * the phone was told to launch, and that the player counts as joined in the sandbox.
 */
import { playerOf } from '@sandbox/server/world/tournaments';
import { button, field, onPhone, openAs, sandbox } from './app';

test('from the card of a running event into the golf view, with handicap and passcode', async () => {
  const { regular, tournaments } = sandbox.world;
  // An empty passcode is falsy, so events without one are passed over.
  const event = tournaments.find(({ passcode }) => passcode);
  if (!event) throw new Error('No event has a passcode');
  const page = await openAs(regular, { phone: 'no-devices' });
  await page.getByText('you are invited to play').waitFor();
  await button(page, 'JOIN').first().click();
  await button(page, 'SAVE & CONTINUE').click();
  await button(page, 'CONTINUE').click();
  await field(page, 'Leaderboard Passcode').fill(event.passcode);
  await button(page, 'JOIN LEADERBOARD').last().click();
  await button(page, 'Next hole').waitFor();
  // The launch is read after the golf view shows its button, when it must have been set.
  expect(await onPhone(page, (phone) => phone.golfView.launch)).toMatchObject({
    kind: 'tournament',
    round: { code: event.invitation_code, roundSequence: 1, passcode: event.passcode },
  });
  expect(playerOf(event, regular)).toMatchObject({ joined: true });
});
