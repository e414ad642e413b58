import { rowsOf } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { buffIcon, tellOnTap } from '../../ui/tellOnTap';
import { gainLines } from '../../util/gains';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import type { GenreSkill } from './rows';

export const SKILL = 60;
const MAGENTA = 0xff00ff;
const SKILL_TIP = 10;

const FjlpSkillItemSkin = skin('FjlpSkillItemSkin', {
  w: SKILL,
  h: SKILL,
  parts: {
    img_ground: { source: 'ui:cell.0', w: SKILL, h: SKILL },
    img_icon: { at: [8, 8], w: SKILL - 16, h: SKILL - 16 },
    rect_shade: { kind: 'rect', at: [4, 4], w: SKILL - 8, h: SKILL - 8, color: '0x0c1318', opacity: 0.66 },
    txt_lock: { at: [2, 0], w: SKILL - 4, h: SKILL, size: 13, pitch: 17, align: 'center', valign: 'middle', wrap: true, stroke: 1.5 },
  },
});

/** A skill of a genre; a touch tells what it does. */
export class FjlpSkillItem extends withSkin(ItemRenderer<GenreSkill>, FjlpSkillItemSkin) {
  protected override createChildren(): void {
    this.on('tap', touch => tellOnTap(touch, this.words, SKILL_TIP));
  }
  protected override dataChanged(): void {
    const { isLocked } = this;
    this.img_icon.source = buffIcon(this.data?.buff ?? 0);
    this.rect_shade.visible = isLocked;
    this.txt_lock.text = isLocked ? `飞剑${this.levelOn(this.data!)}阶解锁` : '';
  }

  private levelOn({ row }: Pick<GenreSkill, 'row'>): number {
    return splitNum(row.showLock)[this.itemIndex] ?? 0;
  }
  private get isLocked(): boolean {
    return !!this.data?.locks && this.levelOn(this.data) > gd.feijian.liupaiLevel;
  }

  /** Besides the skill, what the genre gives: at the present level of the sword, or where nothing locks at the highest one. */
  private get words(): string {
    if (!this.data) return '';
    const { buff, locks, row: base } = this.data;
    const { liupaiId, liupaiLevel } = gd.feijian;
    const current = locks && rowsOf(cm.feijian_skill).find(({ genreId, level }) => genreId === liupaiId && level === liupaiLevel);
    const row = current || base;
    const what = !locks ? '满级技能' : this.isLocked ? '技能' : '下一级技能';
    const head = Html.str(`飞剑${this.levelOn({ row })}阶激活${what}`, ink.good);
    return [head, cm.buff[buff]?.tipstxt, gainLines(row.attribute, row.percentage, MAGENTA)].filter(Boolean).join('\n');
  }
}
