import { expect, it } from 'vitest';
import { DAY_FIELDS } from '../content/features/dayFields';
import { minutesTo } from './calendar';
import { happens } from './moments';
import { heldBy, playedZone } from './testZone';

it('pays once a day for what the calendar announces, lets nobody in at other hours, and sends all home in the end', async () => {
  const { zone, client, player } = await playedZone();
  const POOL = 1322;
  zone.level(40);
  const come = async () => {
    client.forget();
    zone.goto(POOL);
    await client.hear(67018, ({ mid }) => mid === POOL);
    client.ask(67012);
  };
  await come();
  await client.hear(67018, ({ mid }) => mid === zone.home);
  client.ask(67012);
  zone.clock(minutesTo(zone, 16 * 60 + 5, 2));
  await come();
  await client.hear(67001);
  const { monsters } = player.world;
  const [chest, guard] = [monsters[0]!, monsters.at(-1)!];
  const before = heldBy(player, '赤晶');
  const counts = [guard, chest, chest, chest, chest, chest, chest].map(fallen => {
    happens('slays', player, fallen);
    return heldBy(player, '赤晶') - before;
  });
  expect(counts).toEqual([0, 0, 0, 2, 2, 2, 2]);
  zone.clock(60);
  await client.hear(67018, ({ mid }) => mid === zone.home);
});

it('is no place to which the story leads', async () => {
  const { zone } = await playedZone();
  const goals = Object.values(zone.content.tables.goals) as { mapId?: string }[];
  expect(goals.filter(({ mapId }) => DAY_FIELDS.some(({ map }) => map && String(map) === mapId))).toEqual([]);
});
