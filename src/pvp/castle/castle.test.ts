import { beforeEach, expect, it, test } from 'vitest';
import { gd } from '../../core/live';
import { hintWorld } from '../../ui/hints/hintWorld';
import { activeSteps, donorPlaces } from './SbkDonatePanel';

beforeEach(() => {
  hintWorld({ global: { 135318: { value: '11&12&13&14&15' } } });
});

test.each([
  [29_999, 0],
  [30_000, 1],
  [499_999, 3],
  [500_000, 4],
])('%i given switch on %i steps', (donated, steps) => {
  expect(activeSteps(donated).filter(Boolean)).toHaveLength(steps);
});

it('lists the donors by their rank, and pays the free places too', () => {
  const donors = [2, 1].map(rank => ({ rank, roleName: `${rank}`, donateNum: 90 / rank }));
  gd.union.sbkDonateRankData = { myHistoryDonateNum: 0, personDonateInfos: donors };
  expect(donorPlaces().map(({ place, name, value, reward }) => [place, name, value, reward])).toEqual([
    [1, '1', 90, '11'],
    [2, '2', 45, '12'],
    [3, '-', '-', '13'],
    [4, '-', '-', '14'],
    [5, '-', '-', '15'],
  ]);
});
