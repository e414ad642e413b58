import { cm, gd, ncm } from '../../../core/live';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import type { In } from '../../../net/records';
import { marked } from '../../../ui/item/ActivityMiling1Item';
import { BoxUtil } from '../../../util/BoxUtil';
import type { Milin1Row } from '../../store/passes';
import type { SidesItem } from './SidesRow';

/** A level of a pass with a free, an advanced and a super side: what was taken of it. */
type Level = NonNullable<In<4320>['miLingBeanList'][number]>;
const NEEDED = ['', '请先激活高级战令', '请先激活超级战令'];

export const levelsOf = (pass: number): readonly Level[] => (gd.activity.milingInfor1?.[pass]?.miLingBeanList ?? []) as readonly Level[];
const rowOf = ({ id }: Level): Partial<Milin1Row> => cm.milin1[id] ?? {};
const takenOf = (level: Level): boolean[] => [level.freeRewardState, level.payRewardState, level.hightPayRewardState];
/** Which sides the player has. */
function unlockedSides(pass: number): boolean[] {
  const { isPaid = false, isPaidHight = false } = gd.activity.milingInfor1?.[pass] ?? {};
  return [true, isPaid, isPaidHight];
}

/** The sides of a level that can be claimed now. */
function waiting(pass: number, level: Level, held: number): number[] {
  if (held < (rowOf(level).count ?? 0)) return [];
  const taken = takenOf(level);
  return unlockedSides(pass).flatMap((unlocked, side) => (unlocked && !taken[side] ? side : []));
}

/** A tap on one side claims all that can be claimed, but for a side that the player lacks: it names what is missing. */
export function claim(pass: number, level: Level, held: number, side: number): void {
  if (held < (rowOf(level).count ?? 0)) return;
  const unlocked = unlockedSides(pass);
  if (!unlocked[side]) ncm.err(NEEDED[side]!);
  const hasOnePaidSide = unlocked[1] !== unlocked[2];
  if (!unlocked[side] && hasOnePaidSide) return;
  for (const one of waiting(pass, level, held)) ActivityModel.ins().send319(level.id, one);
}

export function levelItem(pass: number, level: Level, held: number): SidesItem {
  const { index = 0, reward, reward2, reward3, count = 0 } = rowOf(level);
  const open = waiting(pass, level, held);
  const [taken, unlocked] = [takenOf(level), unlockedSides(pass)];
  const sides = [reward, reward2, reward3].map((items, side) => {
    const marks = { miLingLock: !unlocked[side], miLingKlq: open.includes(side), miLingYlq: taken[side] };
    return marked(BoxUtil.getItemOrBox(items), marks, held >= count && !taken[side]);
  });
  return { text: `${index}级`, isLit: open.length > 0, sides, tap: side => claim(pass, level, held, side) };
}

/** Levels of which everything was taken stand behind the others. */
export const inOrder = (levels: readonly Level[]): Level[] => {
  const isDone = (level: Level) => Number(takenOf(level).every(Boolean));
  return [...levels].sort((one, other) => isDone(one) - isDone(other) || one.id - other.id);
};

/** The level that a count has reached, and how far it is to the next one; nothing behind the last. */
export function standing(levels: readonly Level[], held: number): { level: number; now?: number; needed?: number } {
  const next = levels.findIndex(level => held < (rowOf(level).count ?? 0));
  const reached = next < 0 ? levels.at(-1) : levels[next - 1];
  const { index: level = 0, count: from = 0 } = reached ? rowOf(reached) : {};
  return next < 0 ? { level } : { level, now: held - from, needed: (rowOf(levels[next]!).count ?? 0) - from };
}

/** The great level to point at while a level is the last in sight: the one behind it. Outside of them it is the last one. */
export function nextGreat(levels: readonly Level[], seen: number): Level | undefined {
  const great = levels.filter(level => rowOf(level).grand);
  const next = great.find(({ id }) => id > seen);
  return next === undefined || next === great[0] ? great.at(-1) : next;
}
