import { expect, it } from 'vitest';
import { playedZone } from './testZone';

it('pays whoever stands at a spring, each time more', async () => {
  const { zone, client } = await playedZone('青客');
  zone.goto(1303, 20, 22);
  client.ask(67012);
  await client.hear(317001);
  for (const [rate, summaryRewardCount] of [
    [2, 5],
    [3, 15],
  ]) {
    zone.clock(1);
    expect(await client.hear(317001, told => told.rate === rate)).toMatchObject({ summaryRewardCount });
  }
});
