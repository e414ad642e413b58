import { expect, it } from 'vitest';
import { playedZone } from './testZone';

it('lets fate rise to its end and be chosen once a day', async () => {
  const { zone, client } = await playedZone('悟客');
  zone.give('赤晶', 60);
  for (let level = 0; level < 11; level++) client.ask(8095);
  client.ask(8096, 11);
  client.ask(8096, 12);
  client.ask(8094);
  const chosen = () => client.hear(8093, ({ beanList }) => !!beanList[0]?.cfgId);
  for (const answer of [await chosen(), await chosen()])
    expect(answer).toMatchObject({ level: 10, beanList: [{ type: 1, count: 1, cfgId: 11 }, {}, {}] });
});
