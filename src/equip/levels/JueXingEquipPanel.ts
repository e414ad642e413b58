import type { Cell } from '../../config/cm';
import { rowsOf } from '../../config/cm';
import type { ZhuhunRow } from '../../config/rows';
import { hubPage } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { CastsoulModel } from '../../net/modules/CastsoulModel';
import { offerHelp } from '../../ui/help';
import { GlobelUtil } from '../../util/GlobelUtil';
import { simpleGainText } from '../../util/gains';
import { Logic } from '../../util/Logic';
import { AWAKENING_SLOTS, wornPiece } from '../wornRecord';
import { LevelPage, type LevelView } from './LevelPage';
import type { LevelEntry } from './LevelRow';

declare module '../../config/rows' {
  interface ZhuhunRow {
    level: number;
    name?: string;
    attribute?: Cell;
    percentage?: Cell;
    /** Set where the level unlocks a skill. */
    skillCondition?: Cell;
    conditionTxt?: string;
    specialTips?: string;
    specialIcon?: Cell;
  }
}

/** Soul casting of the awakening slots that are worn. */
export class JueXingEquipPanel extends LevelPage {
  protected override readonly keepsButton: boolean = false;
  /** In the order of the list. A window can name one by its place, from 1 on. */
  protected readonly slots = AWAKENING_SLOTS;
  /** Whether a row of the table unlocks something. */
  protected readonly unlocks = (row: ZhuhunRow): boolean => !!row.specialTips;

  protected override myCreated(): void {
    super.myCreated();
    offerHelp(this, this.btn_question, 2044);

    this.hear(gd.forge, { souls: () => this.fill() });
    this.hear(gd.bag, { items: () => this.fill() });
  }
  override refr(): void {
    const [, , place = 0] = hubPage.toldTo(this);
    const wanted = this.slots[place - 1];
    this.fill(Math.max(0, this.listed().indexOf(wanted ?? 0)));
  }

  protected listed(): number[] {
    return this.slots.filter(slot => wornPiece(slot));
  }
  protected override entries(): LevelEntry[] {
    return this.listed().map(slot => {
      const level = gd.forge.zhuHunData[slot]?.level ?? 0;
      const name = cm.zhuhun[slot]?.[1]?.name ?? GlobelUtil.getNameBySubtype(slot);
      return { key: slot, slot, level, name, caption: `${level}阶 ${name}`, canRise: gd.forge.checkZhuHunUp(slot) };
    });
  }

  protected override tell({ key, level }: LevelEntry): LevelView {
    const levels = cm.zhuhun[key];
    const next = levels?.[level + 1];
    const isOpen = !next || Logic.checkCondition(next.condition);
    return {
      now: simpleGainText(levels?.[level], true),
      next: simpleGainText(next, false),
      hasNext: !!next,
      cost: next?.cost,
      note: isOpen ? '' : Logic.getConditionShow(String(next.condition)),
      milestones: rowsOf(levels)
        .filter(this.unlocks)
        .map(row => ({
          icon: row.specialIcon ?? '',
          caption: row.conditionTxt,
          tip: row.specialTips,
          isReached: level >= row.level,
          isPassed: level > row.level,
        })),
    };
  }

  protected override raise({ key }: LevelEntry): void {
    CastsoulModel.ins().send1(key);
  }
}
