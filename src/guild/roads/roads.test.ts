import { beforeEach, expect, it, test } from 'vitest';
import { cm, gd } from '../../core/live';
import { testGame } from '../../data/testGame';
import { FeiShengData } from '../../growth/FeiShengData';
import { Long } from '../../net/Long';
import '../../game/features';
import { gainsOf } from './FeiShengPanel';
import { storyGoals } from './StoreLinePanel';

const long = Long.createLongFromNumber;
beforeEach(() => {
  testGame({
    storyline: { 1: { id: 1, goals: '11|12|13', goalReward: '5#1|6#1|7#1' } },
    feisheng: { 1: { cost: '9#4' }, 2: {}, 3: {} },
    buff: { 4: { tipstxt: '百毒不侵' }, 5: {} },
  });
  Object.assign(gd, { feisheng: new FeiShengData() });
  Object.assign(gd.angler, { checkFeiShengHit: () => undefined });
});

it('tells first what the story gives, and last what it gave', () => {
  const goalList = [2, 1, 0].map((rewardState, at) => ({ goal: 11 + at, now: long(1), rewardState }));
  gd.player.updateStoryLineInfo([{ cfgId: 1, reward: 0, goalList }]);
  expect(storyGoals(cm.storyline[1]!).map(({ goalId, index, reward }) => [goalId, index, reward])).toEqual([
    [12, 1, '6#1'],
    [13, 2, '7#1'],
    [11, 0, '5#1'],
  ]);
});

const task = (now: number, state = 0) => ({ goalId: now, now: long(now), total: long(3), state });
test.each([
  ['nothing known yet', 1, [], 9, [false, false]],
  ['a task to do', 1, [task(3), task(2)], 9, [false, true]],
  ['all rewards taken', 1, [task(3, 1), task(4, 1)], 9, [true, false]],
  ['a price that is too high', 1, [task(3, 1)], 3, [false, false]],
  ['a step without a price', 2, [task(3)], 0, [true, true]],
  ['the highest stage', 3, [task(3)], 9, [false, false]],
])('the ascension with %s', (_, feishengId, beans, held, marks) => {
  Object.assign(gd.bag, { getCount: () => held });
  gd.feisheng.updateFsData({ feishengId, beans });
  expect([gd.feisheng.checkFeiShengUp(), gd.feisheng.checkFeiShengTask()]).toEqual(marks);
});

it('names the buffs of a stage that has attributes, each on a line', () => {
  expect(gainsOf({ buffs: '4' })).toBe('');
  expect(gainsOf({ attribute: '1#5', buffs: '4#5' })).toBe('百毒不侵\n');
});
