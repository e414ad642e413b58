import { type Cell, rowsOf, type Table } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { GodcastModel } from '../../net/modules/GodcastModel';
import { offerHelp } from '../../ui/help';
import { splitCondition } from '../../util/conditions/conditions';
import type { ShenZhuRow } from '../../util/conditions/equipment';
import { GlobelUtil } from '../../util/GlobelUtil';
import { gainText } from '../../util/gains';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { LevelPage, type LevelView } from './LevelPage';
import type { LevelEntry } from './LevelRow';

declare module '../../util/conditions/equipment' {
  interface ShenZhuRow {
    level: number;
    /** Place of the track in the list, on its first level. */
    sort: number;
    attribute?: Cell;
    /** "attribute#hundredths of a percent", with its caption. */
    specialAtt?: Cell;
    miniTips?: string;
    /** The condition of the hero. */
    condition1?: Cell;
    /** Set where the level unlocks a skill. */
    skillCondition?: Cell;
    conditionTxt?: string;
    specialTxt?: string;
    specialIcon?: Cell;
    /** Stands before the name of the piece. */
    prefix?: string;
  }
}

const HERO = 2;

function levelText(row: ShenZhuRow | undefined, now: boolean): string {
  const [, share = 0] = splitNum(row?.specialAtt);
  return gainText(row, now, row?.miniTips && `${row.miniTips}${share / 100}%`);
}

/** Raises the god-cast level of worn pieces, the first one that can rise before all others. */
export class ForgePop_sz extends LevelPage {
  private seen = 0;

  protected override myCreated(): void {
    super.myCreated();
    offerHelp(this, this.btn_question, 2107);

    this.hear(gd.forge, {
      castings: () => {
        this.fill();
        if (this.entry && this.entry.level !== this.seen) this.celebrate('succEff2', 'succEff3');
      },
    });
    this.hear(gd.bag, { items: () => this.fill() });
  }
  override refr(): void {
    this.btnChangeHero();
  }
  /** Shows the role that `heroType` names. */
  btnChangeHero(): void {
    const first = this.entries().findIndex(({ canRise }) => canRise);
    this.fill(Math.max(0, first));
    this.scrollTo(first);
  }

  protected override entries(): LevelEntry[] {
    const tracks = rowsOf(cm.shenZhu as Table<Table<ShenZhuRow>>).filter(levels => levels[1] && gd.forge.isWear(levels[1].type));
    tracks.sort((a, b) => a[1]!.sort - b[1]!.sort);
    return tracks.map(levels => {
      const slot = levels[1]!.type;
      const level = gd.forge.shenZhuData[slot]?.level ?? 0;
      const caption = `${level}级 ${GlobelUtil.getNameBySubtype(slot)}`;
      return { key: slot, slot, level, name: '', prefix: levels[level]?.prefix, caption, canRise: gd.forge.checkShenZhuUp(slot) };
    });
  }

  protected override tell({ key, level }: LevelEntry): LevelView {
    const levels = cm.shenZhu[key];
    const next = levels?.[level + 1];
    return {
      now: levelText(levels?.[level], true),
      next: levelText(next, false),
      hasNext: !!next,
      cost: next?.cost,
      note: next ? this.need(next) : Html.str('已经满级', ink.bad),
      milestones: rowsOf(levels)
        .filter(row => row.skillCondition)
        .map(row => ({
          icon: row.specialIcon ?? '',
          caption: row.conditionTxt,
          tip: row.specialTxt,
          isReached: level >= row.level,
          isPassed: level > row.level,
          color: level >= row.level ? ink.good : ink.bad,
        })),
    };
  }

  /** The texts of these conditions stand in brackets: "需要3转". Of several the first unmet one counts. */
  private need(next: ShenZhuRow): string {
    const condition = this.heroType === HERO ? next.condition1 : next.condition;
    const deciding = Logic.returnCondition(condition) || splitCondition(condition).flat()[0];
    const text = cm.conditions[deciding ?? 0]?.txt?.slice(2, -1);
    if (!text) return '';
    const caption = `${this.heroType === HERO ? '' : '主角'}${text}`;
    return `需要 ${Html.str(caption, Logic.checkCondition(condition) ? ink.good : ink.bad)} 转可继续升级`;
  }

  protected override raise({ key, level }: LevelEntry): void {
    this.seen = level;
    GodcastModel.ins().send1(key);
  }
}
