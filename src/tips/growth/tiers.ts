import { type Cell, rowsOf, type Table } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { lines, percentLines } from '../lines';
import type { LevelTierRow } from '../rows';
import { treasureTiers } from '../suits/seriesSuits';
import { suitSections } from '../suits/suit';
import type { Panel, Section } from '../TipPanel';
import { ButtonTip } from './ButtonTip';

/** Bonuses that a sum of levels unlocks, tier by tier. */

const WIDTH = 292;
const CAPTION = 0x1874cd;
const UNREACHED = 0x92918a;

/** The tier that a total has reached, and the next one; below the first tier that one alone. */
function tiersAt(table: Table<LevelTierRow>, fits: (row: LevelTierRow) => boolean, total: number): LevelTierRow[] {
  const rows = rowsOf(table).filter(fits);
  const reached = rows.findLastIndex(row => row.level <= total);
  return rows.slice(Math.max(0, reached), reached + 2);
}

/** "caption(total/needed)", then what the tier gives. */
function tierSection(title: string, caption: string, total: number, needed: number, content: (color: number) => string): Section {
  const met = total >= needed;
  const count = Html.str(`(${total}/${needed})`, met ? ink.good : ink.bad);
  return { title, text: lines(Html.str(caption, CAPTION) + count, content(met ? ink.good : UNREACHED)) };
}

const bonus = (attribute: Cell, percentage: Cell, color: number): string =>
  lines(CommonUtils.getCosplayAttr(attribute, true, false, false, color, color), percentLines(percentage, color));

/** All gems of a kind; the data is the kind. */
export class BaoShitaozTip extends ButtonTip {
  protected override panels(): Panel[] {
    const kind = Number(this.data);
    const total = gd.baoshi.getAllLv(kind);
    const ofKind = ({ type }: LevelTierRow) => gd.baoshi.subType2Type[splitNum(type)[0] ?? 0] === kind;
    const tiers = tiersAt(cm.baoshiSuit, ofKind, total).map(({ name, level, tips = '' }) =>
      tierSection(name, '全身等级之和达到：', total, level, color => Html.str(tips, color)),
    );
    const title = Html.str(kind === 3 ? '四象星辰套装属性加成' : '生肖之语套装属性加成', 0xf8d16f);
    return [{ width: WIDTH, sections: [{ text: title }, ...tiers] }];
  }
}

/** All strengthen stars of a kind; the data is the kind. */
export class StrengthenSuitTip extends ButtonTip {
  protected override panels(): Panel[] {
    const kind = Number(this.data);
    const total = gd.forge.getAllEquipQhLevel(kind);
    const tiers = tiersAt(cm.strengthensuit, ({ type }) => Number(type) === kind, total);
    const sections = tiers.map(({ name, level, attribute, percentage }, i) =>
      tierSection(name, i === 0 ? '强星总等级达到：' : '全身等级之和达到：', total, level, color => bonus(attribute, percentage, color)),
    );
    return [{ width: WIDTH, sections }];
  }
}

/** The levels of all treasures; the data holds their sum. */
export class ShenQiSuitTip extends ButtonTip {
  protected override panels(): Panel[] {
    const suit = treasureTiers((this.data as { level: number }).level);
    return [{ width: WIDTH, sections: suit ? suitSections(suit) : [] }];
  }
}

interface StarBonus {
  attribute?: Cell;
  percentage?: Cell;
}

/** A constellation: what the next rank of a star gives, or what all its stars give together. */
type Stars =
  | ({ type: 'next' } & StarBonus)
  | { type: 'all'; nextRankCnt: number; title: string; curCfg?: StarBonus | null; nextCfg?: StarBonus | null };

/** So many has each constellation. */
const STARS = 7;

export class XingXiuTip extends ButtonTip {
  protected override panels(): Panel[] {
    const stars = this.data as Stars;
    const give = (title: string, row: StarBonus | null | undefined, color: number): Section => ({
      title,
      text: row ? bonus(row.attribute, row.percentage, color) : '',
    });
    if (stars.type === 'next') return [{ width: WIDTH, sections: [give('下级属性', stars, ink.good)] }];
    const { title, curCfg, nextCfg, nextRankCnt } = stars;
    const next = give('下级属性', nextCfg, UNREACHED);
    const count = Html.str(`(${nextRankCnt}/${STARS})`, nextRankCnt >= STARS ? ink.good : ink.bad);
    return [{ width: WIDTH, sections: [give(title, curCfg, ink.good), { ...next, note: count }] }];
  }
}
