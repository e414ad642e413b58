import { expect, it } from 'vitest';
import { happens } from './moments';
import { TestClient } from './testClient';
import { playedZone } from './testZone';

it.each([
  ['melee', 418, 11, 79012, '乱斗奖励'],
  ['guild fight', 1308, 24 * 60, 191007, '争霸台奖励'],
])('pays for a %s who is there at its end, and who has fought and lost the line, each once', async (_, field, minutes, result, title) => {
  const { zone, client, player } = await playedZone();
  const stays = await TestClient.play(zone, '乙');
  for (const [at, one] of [client, stays].entries()) {
    zone.travel(zone.online[at]!, field);
    one.ask(67012);
    await one.hear(67009);
    happens('slays', zone.online[at]!, zone.online[at]!.world.monsters[0]!);
  }
  const letters = () => player.character.letters!.filter(letter => letter.title === title);
  client.close();
  zone.clock(2);
  zone.tick(); // he stands there no more
  zone.clock(minutes);
  await stays.hear(result as 79012);
  expect(letters()).toMatchObject([{ items: expect.stringMatching(/#/) }]);
  await TestClient.play(zone, '甲');
  zone.clock(minutes);
  zone.tick();
  expect([letters().length, zone.characters.named('乙')!.letters!.some(letter => letter.title === title)]).toEqual([1, false]);
});
