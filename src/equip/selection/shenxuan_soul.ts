import { type Cell, entriesOf } from '../../config/cm';
import type { ShenxuanzengfuRow } from '../../config/rows';
import { splitCosts } from '../../config/split';
import { Brief } from '../../core/door';
import { cm, gd } from '../../core/live';
import { ShenxuanEquipModel } from '../../net/modules/ShenxuanEquipModel';
import { covered } from '../../ui/hints/steps';
import { gainText } from '../../util/gains';
import { Logic } from '../../util/Logic';
import { LevelPage, type LevelView } from '../levels/LevelPage';
import type { LevelEntry } from '../levels/LevelRow';

declare module '../../config/rows' {
  /** A level of a beast soul. The cost and the condition of the next one stand on the row of the present one. */
  interface ShenxuanzengfuRow {
    attribute?: Cell;
    txt?: string;
    /** Those of the hero. */
    cost1?: Cell;
    condition1?: Cell;
  }
}

const NAMES: Readonly<Record<number, string>> = { 1: '青龙魂元', 2: '朱雀魂元', 3: '玄武魂元', 4: '白虎魂元' };
const HERO = 2;

/** What the host of a page of the divine selection opens it with. */
export const selectionPage = new Brief<[chosen: SelectionData]>();

export interface SelectionData {
  data?: { type?: number; type1?: number };
}

/** Raises the four beast souls of the divine selection. */
export class shenxuan_soul extends LevelPage {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.bag, {
      items: () => {
        gd.angler.checkshenxuanhzHint();
        this.fill();
      },
    });
    this.hear(gd.shenxuan, { souls: () => this.fill() });
  }

  override refr(): void {
    this.heroType = selectionPage.toldTo(this)[0]?.data?.type1 ?? 1;
    this.fill(0);
  }

  private needs(row: ShenxuanzengfuRow | undefined): { cost: Cell; condition: Cell } {
    return this.heroType === HERO ? { cost: row?.cost1, condition: row?.condition1 } : { cost: row?.cost, condition: row?.condition };
  }
  protected override entries(): LevelEntry[] {
    return entriesOf(cm.shenxuanzengfu).map(([group, levels]) => {
      const { level } = gd.shenxuan.getShenxuanZfInfo(Number(group));
      const { cost, condition } = this.needs(levels[Math.max(1, level)]);
      const isOpen = Logic.checkCondition(condition);
      return {
        key: Number(group),
        slot: 0,
        level,
        name: NAMES[Number(group)] ?? '',
        caption: isOpen ? `+${level}` : '未开启',
        item: splitCosts(this.needs(levels[1]).cost)[0]?.[0],
        canRise: !!levels[level + 1] && isOpen && covered(cost),
      };
    });
  }
  protected override tell({ key, level }: LevelEntry): LevelView {
    const levels = cm.shenxuanzengfu[key];
    const [now, next] = [levels?.[level], levels?.[level + 1]];
    return {
      now: gainText(now, true, now?.txt),
      next: gainText(next, false, next?.txt),
      hasNext: !!next,
      cost: next && this.needs(now ?? levels?.[1]).cost,
    };
  }
  protected override raise({ key }: LevelEntry): void {
    ShenxuanEquipModel.ins().send10(key);
  }
}
