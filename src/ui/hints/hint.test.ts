import { expect, it } from 'vitest';
import { goLive } from '../../core/live';
import { hints, reset } from './hint';

goLive({ gd: { serv: { enterComp: true } } as never });
const open = () => true;
const shut = () => false;

type Row = Parameters<typeof hints>[0][string];

/** Runs a check of one lit flag; tells what becomes of the flag and whether the observers hear of it. */
function play(row: Partial<Row>, notify?: boolean): [flag: unknown, told: boolean] {
  let told = false;
  const members = hints({ check: { flag: 'dot', gates: [], when: open, ...row } });
  const store = { ...members, dot: row.off === 0 ? 1 : true, tell: () => void (told = true) };
  store.check(notify);
  return [store.dot, told];
}

it.each<[string, Partial<Row>, unknown, boolean]>([
  ['goes out where the reset stands before a closed gate', { gates: [reset, shut] }, false, false],
  ['stays where the gate comes first', { gates: [shut, reset] }, true, false],
  ['takes the answer behind open gates', { gates: [open, reset], when: shut }, false, true],
  ['counts as a number where it does', { off: 0, when: () => ({}) }, 1, true],
  ['tells of a change only', { raise: 'changed' }, true, false],
  ['tells of the change', { raise: 'changed', when: shut }, false, true],
  ['never tells', { raise: 'never', when: shut }, false, false],
])('a dot %s', (_, row, flag, told) => {
  expect(play(row)).toEqual([flag, told]);
});

it('leaves telling to the queue, but for checks that always tell', () => {
  expect([play({}, false)[1], play({ raise: 'changed', when: shut }, false)[1], play({ raise: 'always' }, false)[1]]).toEqual([
    false,
    false,
    true,
  ]);
});
