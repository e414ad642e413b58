import type { GridData } from '../../core/GridData';
import { cm } from '../../core/live';

/** Display wishes that a window can put on the record of a cell. Each may be absent. */
export interface CellRecord extends Partial<GridData> {
  /** An empty cell: nothing is shown, unless `showgird` wants its ground. */
  isNull?: boolean;
  showgird?: boolean;
  storageSuo?: boolean;
  /** No tooltip at a touch. */
  notip?: boolean;
  hidebg?: boolean;
  selected?: boolean;
  /** Looks whether the item can be used, and shows the red dot. */
  showRed?: boolean;
  extraType?: number[];
  extraValue?: number[];
  refineSoulLevel?: number;
  shenZhuJiaoBiao?: string;
  shenZhuQuality?: number;
  /** Shown in place of the item's own quality. */
  setQuality?: number;
  hideGridEff?: boolean;
  noHave?: boolean;
  showGray?: boolean;
  times?: number;
  probability?: boolean | number;
  showRect?: boolean;
  xieIcon?: string;
  newXieIcon?: string;
  baguaRank?: number;
  /** Equipment position: key of the strengthening list and of the soul effects. */
  index?: number;
  hideNiePan?: boolean;
  niepanLv?: number;
  scSpecialEff?: boolean;
  iconBg?: string;
  showfuwen?: boolean;
  /** Stage point of the touch that opened the tooltip; the tooltip takes touches itself. */
  xx?: number;
  yy?: number;
  touchEnble?: boolean;
  /** Where the touched cell begins and ends on the stage, from left to right. */
  edges?: readonly [left: number, right: number];
}

/** As `from` of a cell: its window acts on a tap, and the tooltip stays away. */
export const WINDOW_ACTS = 17;

/** The record of an item that a window only shows. */
export const cellRecord = (itemId: number, count = 1): CellRecord => ({ itemId, count, config: cm.item[itemId], showeff: true });
