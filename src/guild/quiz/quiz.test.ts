import { expect, test } from 'vitest';
import { gd } from '../../core/live';
import '../../game/features';
import { testWindows } from '../../ui/testWindows';
import { DateUtil } from '../../util/DateUtil';
import { DaTiPop } from './DaTiPop';

test('the time of a question runs down evenly, also when it is answered', () => {
  const world = testWindows({ dati: { 1: { question: '?', answers: '1&2' }, 2: { question: '?', answers: '1&2' } } });
  const ask = (question: number, end: number, answer = 0) =>
    gd.union.updateDaTiInfo({ question, round: question, rounds: 2, end, answer, right: 0, score: 0 });
  const start = DateUtil.endIn(0);
  const { bar_time } = world.open(DaTiPop);
  const seen = [];
  ask(1, start + 20);
  world.pass(10_000);
  ask(1, start + 20, 2);
  seen.push(bar_time.value);
  ask(2, start + 30);
  seen.push(bar_time.value);
  world.close();
  expect(seen.map(value => Math.round(value * 10))).toEqual([5, 10]);
});
