import { golferCalled } from '@sandbox/server/world';
import { button, openAs, sandbox } from './app';

/**
 * Miles, who hosts a cup, corrects the thirteenth hole of Ada's second round by five strokes more, while she looks at her
 * standing; nothing is saved yet. `corrected` names the row with her new total.
 */
export async function correctScore() {
  const { regular, tournaments } = sandbox.world;
  const cup = tournaments.find(({ tournament_name }) => tournament_name === 'Alder Hollow Spring Cup');
  if (!cup) throw new Error('The sandbox has no cup.');
  cup.hostId = regular.profile._id;
  const params = JSON.stringify({ id: cup._id });
  const situation = { phone: 'no-devices', screen: 'HeronfieldInvitational', params };
  const [host, player] = await Promise.all([
    openAs(regular, situation),
    openAs(golferCalled(sandbox.world, 'Ada'), situation),
  ]);
  const standing = player.getByRole('button', { name: /Ada Lindqvist/ });
  await standing.waitFor();
  const total = Number((await standing.getAttribute('aria-label'))?.match(/Ada Lindqvist, ([+-]?\d+)/)?.[1] ?? 0);

  await host.getByRole('button', { name: /edit.*Ada Lindqvist/i }).click();
  await button(host, 'Round, Round 1').click();
  await host.getByRole('radio', { name: 'Round 2', exact: true }).click();
  const hole = (name: string) => host.getByRole('tab', { name, exact: true });
  await hole('Hole 13').click();
  for (let more = 0; more < 5; more++) await button(host, 'More, SCORE').click();
  return {
    host,
    player,
    hole,
    corrected: { name: `Ada Lindqvist, +${total + 5}, ` },
    /** The realtime connection takes a while to come back. */
    async saveAtLast() {
      for (let tries = 0; tries < 60 && !(await hole('Hole 13, saved').isVisible()); tries++) {
        await button(host, 'SAVE SCORES').click();
        await host.waitForTimeout(1000);
      }
    },
  };
}
