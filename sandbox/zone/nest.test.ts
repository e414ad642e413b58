import { expect, it } from 'vitest';
import { TestClient } from './testClient';
import { testZone } from './testZone';

const [JOINS, FORMS] = [1, 2];

it('sends a team into its nest, lets it stay there, and tells it when its time is over', async () => {
  const zone = await testZone();
  const client = await TestClient.play(zone, '甲');
  const [nest] = Object.values(zone.content.tables.duplicate as Record<number, { id: number; duplicateType?: number }>).filter(
    ({ duplicateType }) => duplicateType === 10,
  );
  client.ask(83005, FORMS, nest!.id, 0);
  await client.hear(83006);
  client.ask(83011);
  await client.hear(67018);
  client.ask(67012);
  expect([(await client.hear(83017)).wave, client.heard.includes(83012), client.heard.includes(83015)]).toEqual([1, true, false]);
  zone.clock(11);
  expect(await client.hear(83016)).toMatchObject({ success: false, itemBean: [] });
});

it('begins without a member who has closed the game and one whom the captain has sent out, and looks for nobody any more', async () => {
  const zone = await testZone();
  const [one, other, third] = [await TestClient.play(zone, '甲'), await TestClient.play(zone, '乙'), await TestClient.play(zone, '丙')];
  const [nest] = Object.values(zone.content.tables.duplicate as Record<number, { id: number; duplicateType?: number }>).filter(
    ({ duplicateType }) => duplicateType === 10,
  );
  one.ask(83005, FORMS, nest!.id, 0);
  const { teamId } = await one.hear(83006);
  for (const member of [other, third]) member.ask(83005, JOINS, nest!.id, teamId);
  const { memberList } = await one.hear(83006, team => team.memberList.length === 3);
  third.ask(83013, memberList[1]!.rid); // only the captain may
  one.ask(83013, memberList.find(mate => mate!.name === zone.online[2]!.character.name)!.rid);
  await third.hear(83012);
  other.close();
  one.forget();
  zone.clock(2);
  await one.hear(83006, team => team.memberList.length === 1);
  one.ask(83011);
  await one.hear(67018);
  third.ask(83003, nest!.id);
  expect(await third.hear(83004)).toEqual([]);
});

it('tells who was away for long that he is in no team any more', async () => {
  const zone = await testZone();
  const client = await TestClient.play(zone, '甲');
  const [nest] = Object.values(zone.content.tables.duplicate as Record<number, { id: number; duplicateType?: number }>).filter(
    ({ duplicateType }) => duplicateType === 10,
  );
  client.ask(83005, FORMS, nest!.id, 0);
  await client.hear(83006);
  client.close();
  zone.clock(2);
  zone.tick();
  const again = await TestClient.play(zone, '甲');
  again.ask(83001);
  await again.hear(83012);
});
