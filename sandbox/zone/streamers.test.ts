import { beforeEach, expect, it } from 'vitest';
import { run } from './commands';
import { TestClient } from './testClient';
import { testZone } from './testZone';
import type { Zone } from './Zone';

let zone: Zone;
beforeEach(async () => {
  zone = await testZone();
});

it('lets only a streamer give, as often as there are gifts, and puts them into the letters of the audience', async () => {
  const client = await TestClient.play(zone, '甲');
  client.ask(319001, '甲', 3); // streams not yet
  run(zone, 'stream');
  client.ask(319001, '谁也不是', 3);
  client.ask(319001, '甲', 3);
  client.ask(319001, '甲', 3); // there was one
  const { leftCountList, rewardHistoryList } = await client.hear(319003, gifts => gifts.rewardHistoryList.length > 0);
  expect([leftCountList.map(gift => gift!.leftCount), rewardHistoryList]).toEqual([[3, 5, 0], [{ roleAudienceName: '甲', giftType: 3 }]]);
  expect(zone.online[0]!.character.letters!.filter(({ title }) => title === '主播的心意')).toHaveLength(1);
});
