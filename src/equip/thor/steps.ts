import type { Cell } from '../../config/cm';
import { splitNum } from '../../config/split';
import { gd } from '../../core/live';
import { Long } from '../../net/Long';
import { LeishenequipModel } from '../../net/modules/LeishenequipModel';
import { Logic } from '../../util/Logic';

/** What a part cell shows. */
export interface PartRecord {
  heroType: number;
  group: number;
  part: number;
  info?: { index: number; level: number };
  bshow: boolean;
}

/** What can be done with a part now, and what it takes. */
interface PartStep {
  label: string;
  cost: Cell;
  /** The piece that is handed in; without one the cost is paid. */
  lid?: Long;
}

const Pay = { piece: 1, cost: 2 } as const;

export const partRecord = (heroType: number, group: number, part: number): PartRecord => ({
  heroType,
  group,
  part,
  info: gd.thor.getThorEquipByPart(heroType, group, part),
  bshow: gd.thor.checkCanUpByPart(heroType, group, part),
});

/** The rank that the next step leads to: a better piece of the bag skips some. */
export const nextRank = ({ group, part, info }: PartRecord): number => {
  const level = info?.level ?? 0;
  return gd.thor.getBetterPart(group, part, level)?.[1] ?? level + 1;
};

/** A better piece goes before everything else. Nothing can be done at the last rank, or while the next one is closed. */
export function stepOf({ group, part, info }: PartRecord): PartStep | undefined {
  const level = info?.level ?? 0;
  const next = gd.thor.getCfgByPartLevel(group, part, level + 1);
  if (!next || !Logic.checkCondition(next.condition)) return undefined;
  const better = gd.thor.getBetterPart(group, part, level)?.[0];
  if (better) return { label: level ? '替 换' : '激 活', cost: `${better.itemId}#1`, lid: better.lid };
  if (level) return { label: '升 阶', cost: next.cost };
  const [wanted] = splitNum(next.cost);
  const lid = gd.bag.itemList.find(({ itemId }) => itemId === wanted)?.lid ?? Long.Zero;
  return { label: '激 活', cost: next.costup || next.cost, lid };
}

export function takeStep(record: PartRecord): void {
  const step = stepOf(record);
  if (step) LeishenequipModel.ins().send2(record.part, record.group, step.lid ? Pay.piece : Pay.cost, step.lid ?? Long.Zero);
}
