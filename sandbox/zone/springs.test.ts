import { expect, it } from 'vitest';
import { sampleContent } from '../content';
import { TestClient } from './testClient';
import { Zone } from './Zone';

it('pays whoever stands at a spring, each time more', async () => {
  const zone = new Zone(sampleContent().content);
  await zone.open(0);
  const client = await TestClient.play(zone, '青客');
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
  await zone.close();
});
