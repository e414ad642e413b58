import { type Cell, rowsOf } from '../../config/cm';
import type { JinglianRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import { QianghuaModel } from '../../net/modules/QianghuaModel';
import { CommonUtils } from '../../util/CommonUtils';
import { GlobelUtil } from '../../util/GlobelUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { wornPiece } from '../wornRecord';
import { LevelPage, type LevelView } from './LevelPage';
import { type LevelEntry, rankCaption } from './LevelRow';

declare module '../../config/rows' {
  interface JinglianRow {
    name: string;
    /** What each level adds once more. */
    attribute?: Cell;
    /** None for an empty one. */
    levelMax?: number;
    /** "value#bound&value#bound": what a level adds to the base attributes up to each bound; or one value for all levels. */
    attadd?: Cell;
  }
}

const LAST_ROW = 10;

/** What fine-refining adds to the base attributes of a piece, in whole percents. */
export function baseBonus(attadd: Cell, level: number): number {
  const bands = splitText(attadd, '&').map(band => splitNum(band));
  if (bands.length === 1) return Math.trunc(((bands[0]?.[0] ?? 0) * level) / 100);
  let sum = 0;
  let from = 0;
  for (const [value = 0, bound = 0] of bands) {
    sum += value * Math.max(0, Math.min(level, bound) - from);
    from = bound;
  }
  return Math.trunc(sum / 100);
}

/** Fine-refining: each level adds the attributes of its slot once more, and a share of the base attributes. */
export class JinglianEquipPanel extends LevelPage {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.forge, { refinements: () => this.fill() });
    this.hear(gd.bag, { items: () => this.fill() });
  }

  override refr(): void {
    this.fill(0);
  }

  private rows(): JinglianRow[] {
    return rowsOf(cm.jinglian).filter(({ id }) => cm.jinglian[id] && id <= LAST_ROW);
  }
  protected override entries(): LevelEntry[] {
    return this.rows().map(row => {
      const level = gd.forge.jinglianData[row.subtype] ?? 0;
      return { key: row.id, slot: row.subtype, level, name: row.name, caption: rankCaption(level), canRise: gd.forge.checkJingLianUp(row) };
    });
  }

  protected override tell({ key, slot, level }: LevelEntry): LevelView {
    const row = cm.jinglian[key]!;
    const text = (at: number, now: boolean): string => {
      const bonus = `${GlobelUtil.getNameBySubtype(slot)}基础属性+${baseBonus(row.attadd, at)}%`;
      return `${CommonUtils.getUIShowAttr(row.attribute, now, false, at)}\n${Html.str(bonus, now ? ink.plain : ink.good)}`;
    };
    const isLast = level >= (row.levelMax || Number.POSITIVE_INFINITY);
    return {
      now: level ? text(level, true) : '',
      next: isLast ? '' : text(level + 1, false),
      hasNext: !isLast,
      cost: isLast ? null : gd.forge.getJingLianCost(level, row.cost),
      isClosed: !Logic.checkCondition(row.condition),
    };
  }

  /** The zone refuses a level whose condition fails. */
  protected override raise({ slot, name }: LevelEntry): void {
    if (wornPiece(slot)) QianghuaModel.ins().send12(slot);
    else ncm.err(`需要穿戴${name}`);
  }
}
