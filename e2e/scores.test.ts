import { button, connect, openAs, sandbox, told } from './app';

test('the host corrects a player’s hole, whose new total the player sees at once; offline nothing counts as saved', async () => {
  const { regular, tournaments, golfers } = sandbox.world;
  const ada = [...golfers.values()].find(({ profile }) => profile.first_name === 'Ada');
  const cup = tournaments.find(({ tournament_name }) => tournament_name === 'Alder Hollow Spring Cup');
  if (!ada || !cup) throw new Error('The sandbox has no cup with Ada.');
  cup.hostId = regular.profile._id;
  const params = JSON.stringify({ id: cup._id });
  const situation = { phone: 'no-devices', screen: 'HeronfieldInvitational', params };
  const [host, player] = await Promise.all([openAs(regular, situation), openAs(ada, situation)]);
  const standing = player.getByRole('button', { name: /Ada Lindqvist/ });
  await standing.waitFor();
  const total = Number((await standing.getAttribute('aria-label'))?.match(/Ada Lindqvist, ([+-]?\d+)/)?.[1] ?? 0);

  await host.getByRole('button', { name: /edit.*Ada Lindqvist/i }).click();
  await button(host, 'Round, Round 1').click();
  await host.getByRole('radio', { name: 'Round 2', exact: true }).click();
  const hole = (name: string) => host.getByRole('tab', { name, exact: true });
  await hole('Hole 13').click();
  for (let more = 0; more < 5; more++) await button(host, 'More, SCORE').click();
  await connect(host, false);
  await button(host, 'SAVE SCORES').click();
  await told(host, 'Please connect with internet!');
  await hole('Hole 13').waitFor();
  await connect(host, true);
  // The realtime connection takes a while to come back.
  for (let tries = 0; tries < 60 && !(await hole('Hole 13, saved').isVisible()); tries++) {
    await button(host, 'SAVE SCORES').click();
    await host.waitForTimeout(1000);
  }
  await player.getByRole('button', { name: `Ada Lindqvist, +${total + 5}, ` }).waitFor();
});
