import { expect, it } from 'vitest';
import { QUESTIONS } from '../content/features/quiz';
import { playedZone } from './testZone';

it('counts the first answer alone, tells the right one when the time is over, and asks on', async () => {
  const { zone, client } = await playedZone('青客');
  zone.goto(116);
  client.ask(67012);
  const { question } = await client.hear(23111);
  const right = QUESTIONS[question - 1]![2];
  client.ask(23112, right);
  client.ask(23112, right + 1);
  expect(await client.hear(23111, told => told.answer > 0)).toMatchObject({ answer: right, right: 0, score: 0 });
  zone.clock(1);
  expect(await client.hear(23111, told => told.right > 0)).toMatchObject({ answer: right, right, score: 10 });
  zone.clock(1);
  expect(await client.hear(23111, told => told.round === 2)).toMatchObject({ answer: 0, right: 0 });
});
