import { type Cell, entriesOf } from '../../config/cm';
import { cm, gd, ncm } from '../../core/live';
import { ChanshiequipModel } from '../../net/modules/ChanshiequipModel';
import { covered, nextOpen } from '../../ui/hints/steps';
import { GlobelUtil } from '../../util/GlobelUtil';
import { gainText } from '../../util/gains';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import type { ChanshiRow } from '../../util/logic/slots';
import { LevelPage, type LevelView } from './LevelPage';
import { type LevelEntry, rankCaption } from './LevelRow';

declare module '../../util/logic/slots' {
  interface ChanshiRow {
    attribute?: Cell;
    /** What is added to the base attributes of the piece, in hundredths of a percent. */
    pos?: number;
  }
}

function levelText(row: ChanshiRow | undefined, now: boolean): string {
  const bonus = `${GlobelUtil.getNameBySubtype(row?.subtype ?? 0)}基础属性+${(row?.pos ?? 0) / 100}%`;
  return gainText(row, now, Html.str(bonus, now ? ink.plain : ink.good));
}

/** Heirlooms: groups that each belong to a slot. */
export class ChanShiEquipPanel extends LevelPage {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.player, { creation: () => this.fill() });
    this.hear(gd.bag, { items: () => this.fill() });
  }

  override refr(): void {
    this.fill(0);
  }

  protected override entries(): LevelEntry[] {
    return entriesOf(cm.chanshi).map(([group, levels]) => {
      const level = gd.player.chanShiData[Number(group)]?.level ?? 0;
      const slot = (levels[level] ?? levels[1])?.subtype ?? 0;
      const canRise = covered(nextOpen(levels, level)?.cost);
      return { key: Number(group), slot, level, name: GlobelUtil.getNameBySubtype(slot), caption: rankCaption(level), canRise };
    });
  }

  protected override tell({ key, level }: LevelEntry): LevelView {
    const levels = cm.chanshi[key];
    const next = levels?.[level + 1];
    return {
      now: levelText(levels?.[level], true),
      next: levelText(next, false),
      hasNext: !!next,
      cost: next?.cost,
      isClosed: !!next && !Logic.checkCondition(next.condition),
    };
  }

  protected override raise({ key, level }: LevelEntry): void {
    const next = cm.chanshi[key]?.[level + 1];
    if (next && !Logic.checkCondition(next.condition)) ncm.err(Logic.getConditionShow(String(next.condition)));
    else ChanshiequipModel.ins().send1(key);
  }
}
