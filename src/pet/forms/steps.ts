import { type Cell, rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { TitleModel } from '../../net/modules/TitleModel';
import { PAGE } from '../../ui/growthSlots';
import { nextOpen } from '../../ui/hints/steps';
import { CommonUtils } from '../../util/CommonUtils';
import { type Gains, gainLines } from '../../util/gains';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { DivineSkill, divineSkill, type SkillStep, skillIcon, skillParts } from './DivineSkill';
import { mounts } from './mountRows';
import { type Progress, StepsPage, type StepView, stepParts } from './StepsPage';

declare module '../../config/rows' {
  interface FashionlevelRow extends SkillStep {
    attr?: Cell;
    percent?: Cell;
    /** What the level does, or the buff that tells it. */
    bufftxt?: string;
    buffers?: number;
  }
  interface ZhanhuntupoRow extends Gains {
    level: number;
    txt?: string;
  }
}

const CYAN = 0x00ffff;

const ZhanlingJueXingSkin = skin('ZhanlingJueXingSkin', {
  ...PAGE,
  parts: {
    ...stepParts,
    txt_buff0: { kind: 'longText', at: [376, 306], w: 204, h: 84, size: 13, pitch: 19 },
    ...skillParts,
    grp_buff2: { ...skillParts.grp_buff2, at: [132, 54] },
    buff_icon_shenJi: skillIcon,
  },
});

/** Awakens mounts; some levels bring a divine skill. */
export class ZhanlingJueXingPanel extends withSkin(StepsPage, ZhanlingJueXingSkin) {
  private skill!: DivineSkill;

  protected override myCreated(): void {
    super.myCreated();
    this.skill = new DivineSkill(this, this.grp_buff2, this.buff_icon_shenJi, this.lab_tip2);
  }
  protected override listed(): number[] {
    return mounts()
      .map(({ id }) => id)
      .filter(id => cm.fashionlevel[id]);
  }
  protected override viewOf(mount: number): StepView {
    const level = gd.fame.getFashionLevel(mount);
    const now = cm.fashionlevel[mount]?.[level];
    const next = nextOpen(cm.fashionlevel[mount], level);
    const text = (row: typeof now, color: number) =>
      row
        ? [CommonUtils.getAttrSimple(row.attr, null, ink.plain, color), gainLines('', row.percent, ink.plain, color)]
            .filter(Boolean)
            .join('\n')
        : '';
    return {
      level,
      hasLevel: !!now,
      now: text(now, ink.plain),
      isClosed: !next && !!cm.fashionlevel[mount]?.[level + 1],
      canRise: gd.angler.checkJueXingByTitleId(mount),
      ...(next && { next: { level: next.level, text: text(next, ink.good), cost: next.cost } }),
    };
  }
  protected override progressOf({ level, hasLevel }: StepView, mount: number): Progress {
    return { level: hasLevel ? `LV.${level}` : '未激活', isOwned: hasLevel, isWorn: gd.player.zuoqi === mount };
  }
  protected override raise(mount: number): void {
    TitleModel.ins().send24(mount);
  }

  protected override showMount(): void {
    super.showMount();
    const level = gd.fame.getFashionLevel(this.mount);
    const next = nextOpen(cm.fashionlevel[this.mount], level);
    this.txt_buff0.html = Html.str(next?.bufftxt || cm.buff[next?.buffers ?? 0]?.tipstxt || '', CYAN);
    this.skill.show(divineSkill(rowsOf(cm.fashionlevel[this.mount]), cm.fashionlevel[this.mount]?.[level]));
  }
}

/** Takes mounts beyond their limits. */
export class ZhanlingTuPoPanel extends StepsPage {
  protected override readonly changed = 'fashionLevels';

  protected override listed(): number[] {
    return Object.keys(cm.zhanhuntupo).map(Number);
  }
  protected override viewOf(mount: number): StepView {
    const level = gd.fame.fashionTuPo[mount] ?? 0;
    const now = cm.zhanhuntupo[mount]?.[level];
    const next = cm.zhanhuntupo[mount]?.[level + 1];
    const text = (row: typeof now, color: number) =>
      row
        ? [gainLines(row.attribute, row.percentage, ink.plain, color), row.txt && Html.str(row.txt, row === now ? CYAN : ink.good)]
            .filter(Boolean)
            .join('\n')
        : '';
    return {
      level,
      hasLevel: !!now,
      now: text(now, ink.plain),
      canRise: gd.angler.checkTuPoByTitleId(mount),
      ...(next && { next: { level: next.level, text: text(next, ink.good), cost: now?.cost } }),
    };
  }
  protected override progressOf({ level }: StepView): Progress {
    return { level: level ? `突破${level}级` : '未突破', isReached: level > 0, isOwned: true };
  }
  protected override raise(mount: number): void {
    TitleModel.ins().send33(mount);
  }
}
