import { afterEach, expect, it } from 'vitest';
import { gd } from '../../../core/live';
import '../../../game/features';
import { testWindows } from '../../../ui/testWindows';
import { isOpen, stateOf, stepsOf } from './ActivityLevelGift';

const [LEVEL_10, LEVEL_99] = [8, 9];
let world: ReturnType<typeof testWindows>;
afterEach(() => world.close());

it('hands out the free gift of a step first, then sells the other, and puts what is done at the end', () => {
  const gift = (id: number, group: number, more = {}) => [id, { id, group, activityId: 5, type: 1, name: `${id}`, item: '7#1', ...more }];
  world = testWindows({
    conditions: Object.fromEntries([LEVEL_10, LEVEL_99].map(id => [id, { conditionType: 1, conditionParam: id === LEVEL_10 ? 10 : 99 }])),
    packcondition: {
      5: Object.fromEntries([
        gift(1, 0),
        gift(2, 0, { cost: '7#3', fId: '' }),
        gift(3, 1, { condition: LEVEL_10 }),
        gift(4, 1, { cost: '7#3', fId: 2 }),
        gift(5, 2, { cost: '7#3', showCondition: LEVEL_99 }),
        gift(6, 3, { cost: '7#3', condition: LEVEL_99 }),
      ]),
    },
    item: { 7: { 0: 7 } },
  });
  gd.player.level = 20;
  const look = () => stepsOf(5).map(step => [step.paid.id, stateOf(step), isOpen(step)]);
  const take = (...ids: number[]) =>
    gd.activity.updatePackConditionData({ activity: 5, packList: ids.map(id => ({ id, maxCount: 1, count: 1 })) });
  expect(look()).toEqual([
    [2, 0, true],
    [4, 0, true],
    [6, 1, false],
  ]);
  gd.bag.getCount = () => 3;
  take(1, 3);
  expect(look().slice(0, 2)).toEqual([
    [2, 1, true],
    [4, 1, false], // its gift comes after the one before it
  ]);
  take(2);
  expect(look()).toEqual([
    [4, 1, true],
    [6, 1, false],
    [2, 2, false],
  ]);
});
