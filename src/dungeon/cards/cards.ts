import { type Cell, rowsOf, type Table } from '../../config/cm';
import { Item, type ItemRow } from '../../config/item';
import type { ItemGridData } from '../../core/GridData';
import { activityTimes, cm } from '../../core/live';
import type { Group } from '../../engine/Group';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';

declare module '../../config/cm' {
  interface Cm {
    /** The entries of the atlas. */
    tulu: Table<TuluRow>;
    /** The grade of each card. */
    jlmj: Table<{ type: number }>;
    /** What the pages of draws show of their prizes. */
    fortreasures: Table<ShowcaseRow>;
  }
}

export interface TuluRow {
  id: number;
  name: string;
  /** An effect. */
  model: number;
  type?: number;
}
interface ShowcaseRow {
  type: number;
  condition?: Cell;
  activityId?: number;
  boxType?: number;
  showPriority?: number;
  showBoxid?: Cell;
}

/** The draw of star cards, and how it is paid. */
export const DRAW = 500_297;
const FALLBACK = 700_001;
const HIDDEN = 2;

/** Cards of these grades burst before they open; those of the fifth lie above all others. */
export const BURSTS: readonly number[] = [4, 5, 6];
export const HIGHEST = 5;

/** The number of the light on a card of each grade. */
const LIGHTS = [1, 2, 3, 4, 7, 6, 5, 8];
export const lightOf = (grade: number): string => `cardEff${LIGHTS[grade] ?? 1}`;
/** Lights up the ground below a card of the atlas, where the operator has a light for its grade. */
export function lightBelow(group: Group, grade: number, x: number, y: number, scale: number): void {
  const name = `qxhjBotEff_${grade}`;
  if (!NameMovieClipResManager.Instance.hasFile(name)) return;
  const light = group.addChild(new NameMovieClip()).setPosition(x, y);
  NameMovieClipResManager.Instance.getMcByRes(name, light);
  light.scale = scale;
  light.play(-1);
}
export const gradeOf = (itemId: number): number => cm.jlmj[itemId]?.type ?? 1;
export const pictureOf = (grade: number, isOpen: boolean): string => `resource/jpg/qxtl/qxtl_k_${grade}${isOpen ? '' : '_1'}.jpg`;

/** The entry of the atlas that a card belongs to. */
export const entryOf = (row: ItemRow | undefined): TuluRow | undefined => cm.tulu[row?.[Item.useParam] ?? 0];

/** What the page of a draw shows of its prizes. */
export function showcase(activityId: number, hunt: number): ItemGridData[] {
  const isShown = ({ condition, type, activityId: own, boxType }: ShowcaseRow): boolean =>
    type === hunt &&
    boxType !== HIDDEN &&
    own === activityId &&
    Logic.checkCondition(condition) &&
    activityTimes.checkActivityState(cm.activitys[activityId]!);
  const [first = cm.fortreasures[FALLBACK]] = rowsOf(cm.fortreasures)
    .filter(isShown)
    .sort((a, b) => (b.showPriority ?? 0) - (a.showPriority ?? 0));
  return BoxUtil.getBoxList(first?.showBoxid);
}
