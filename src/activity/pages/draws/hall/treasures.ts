import { type Cell, rowsOf, type Table } from '../../../../config/cm';
import { splitNum } from '../../../../config/split';
import { question } from '../../../../core/Answer';
import { cm, gd } from '../../../../core/live';
import { Logic } from '../../../../util/Logic';

/** Before more of a layer of the hall is opened once a treasure was found there; can be ticked away. */
export const askToGoOn = question(223);

/** A treasure that can be hidden in a layer. */
export interface TreasureRow {
  id: number;
  activityid: number;
  /** 1 for ordinary layers, 2 for those at the end of a round. */
  type: number;
  condition?: Cell;
  item: Cell;
}

declare module '../../../../config/cm' {
  interface Cm {
    activitycard: Table<Table<TreasureRow>>;
  }
}

export type LayerKind = 1 | 2;

export const layerOf = (activity: number): number => gd.activity.activityfloor?.[activity] ?? 0;

/** Every so many layers the treasures are others. */
export function layerKind(activity: number): LayerKind {
  const [round = 1] = splitNum(cm.activitys[activity]?.param2);
  return layerOf(activity) % round === 0 ? 2 : 1;
}

/** The treasures that the player has hidden in the layers of a kind. */
export const chosenFor = (activity: number, kind: LayerKind): readonly number[] =>
  (kind === 1 ? gd.activity.special1 : gd.activity.special2)?.[activity] ?? [];

export const treasuresOf = (activity: number, kind: LayerKind): TreasureRow[] =>
  rowsOf(cm.activitycard[activity]).filter(({ type, condition }) => type === kind && Logic.checkCondition(condition));
