/*
 * Makes a correction fail offline first: the save must be refused while the host's hole stays on
 * the page, and only saving after reconnecting gives the player the new total.
 */
import { button, connect, told } from './app';
import { correctScore } from './correction';

test('the host corrects a player’s hole, whose new total the player sees at once; offline nothing counts as saved', async () => {
  const { host, player, hole, corrected, saveAtLast } = await correctScore();
  await connect(host, false);
  await button(host, 'SAVE SCORES').click();
  await told(host, 'Please connect with internet!');
  await hole('Hole 13').waitFor();
  await connect(host, true);
  await saveAtLast();
  await player.getByRole('button', corrected).waitFor();
});
