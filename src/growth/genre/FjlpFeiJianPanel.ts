import type { FeijianRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import type { ProgressBar } from '../../engine/ProgressBar';
import { skin, withSkin } from '../../engine/skin';
import { tween } from '../../engine/tween';
import { FeijianModel } from '../../net/modules/FeijianModel';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { COST, costLine, PAGE, STAGE, slots } from '../../ui/growthSlots';
import { covered } from '../../ui/hints/steps';
import { UIBase } from '../../ui/UIBase';
import { gainText } from '../../util/gains';
import { genreTask } from '../doors';
import { FjlpSkillItem, SKILL } from './FjlpSkillItem';
import { skillsOf } from './rows';

const BADGE = { at: [STAGE.w / 2 - 40, 16], w: 80, h: 32 } as const;
const SWORD = { w: 150, y: 176 };
const CHARGE = { w: 222, ms: 400 };
const SKILLS = { x: 10, y: 324, w: STAGE.w - 20, gap: 6 };

const FjlpFeiJianPanelSkin = skin('FjlpFeiJianPanelSkin', {
  ...PAGE,
  parts: {
    img_stage: { ...slots.stage, source: 'ui:stage.cliff' },
    grp_sword: { ...STAGE, touch: false },
    img_sword: {
      in: 'grp_sword',
      at: [(STAGE.w - SWORD.w) / 2, SWORD.y - SWORD.w / 2],
      w: SWORD.w,
      h: SWORD.w,
      source: 'ui:icon:pointy-sword:F4EAD3:3C93C4',
    },
    img_level: { ...BADGE, source: 'ui:plate' },
    txt_level: { ...BADGE, align: 'center', valign: 'middle', style: 'heading' },
    btn_gift: { at: [STAGE.w - 100, 12], text: '任务', look: 'next', w: 88, h: 36 },
    bar_level: { at: [(STAGE.w - CHARGE.w) / 2, 290], w: CHARGE.w, h: 12, visible: false },
    scro_skills: { at: [SKILLS.x, SKILLS.y], w: SKILLS.w, h: SKILL, sideways: true },
    list_skills: { in: 'scro_skills', cell: FjlpSkillItem, layout: horizontal({ gap: SKILLS.gap }) },
    txt_full2: { at: [0, SKILLS.y], w: STAGE.w, h: SKILL, align: 'center', valign: 'middle', stroke: 1.5, text: '尚未选择流派' },
    img_side: slots.side,
    lab_now: slots.gainsHeading,
    txt_gains: slots.gains,
    img_rule: slots.rule,
    btn_up: slots.button,
  },
});

const gainsOf = (row: FeijianRow | undefined, isNow: boolean): string => (row?.attribute ? gainText(row, isNow) : '');

/** The flying sword, which rises level by level and unlocks the skills of the chosen genre. */
export class FjlpFeiJianPanel extends withSkin(UIBase, FjlpFeiJianPanelSkin) {
  private sword!: ShownEffect;

  protected override myCreated(): void {
    this.sword = new ShownEffect(this.grp_sword, STAGE.w / 2, SWORD.y);
    this.list_skills.selectable = false;
    this.addAutoEventListener(() => this.raise(), this.btn_up);
    this.addAutoEventListener(() => this.isCharging || genreTask.open(), this.btn_gift);

    this.hear(gd.angler, { hints: this.refr });
    this.hear(gd.feijian, { sword: this.refr });
  }

  /** The bar is there only while it fills. */
  private get isCharging(): boolean {
    return this.bar_level.visible;
  }
  /** Lets the bar fill, then asks for the next level. */
  private raise(): void {
    if (this.isCharging) return;
    this.bar_level.value = 0;
    this.bar_level.visible = true;
    tween<ProgressBar>(this.bar_level)
      .to({ value: 1 }, CHARGE.ms)
      .call(() => {
        this.bar_level.visible = false;
        FeijianModel.ins().send1();
      });
  }

  override refr(): void {
    const { liupaiLevel: level } = gd.feijian;
    const [now, next] = [cm.feijian[level], cm.feijian[level + 1]];
    if (!now) return;
    this.img_level.visible = level > 0;
    this.txt_level.text = level > 0 ? `${level}阶` : '';
    this.img_sword.visible = !this.sword.show(Number(now.effectmodel) || 0);
    this.grp_sword.filter = level > 0 ? null : 'grey';
    this.txt_gains.tellStep(gainsOf(now, true), next && gainsOf(next, false));
    this.btn_up.enabled = !!next;
    this.btn_up.label = next ? '升 级' : '已满级';
    this.addUseConsumption(next ? costLine(now.cost) : null, COST.x, COST.y);
    this.updateHint(this.btn_up, next && covered(now.cost), this.btn_up.width - 8);
    this.updateHint(this.btn_gift, gd.angler.fjlpTaskHint, this.btn_gift.width - 8);
    this.showSkills();
  }

  private showSkills(): void {
    const skills = skillsOf(cm.feijian_genre[gd.feijian.liupaiId], true);
    const width = Math.min(SKILLS.w, skills.length * (SKILL + SKILLS.gap) - SKILLS.gap);
    this.txt_full2.visible = skills.length === 0;
    this.scro_skills.visible = skills.length > 0;
    this.scro_skills.width = Math.max(0, width);
    this.scro_skills.x = (STAGE.w - width) / 2;
    this.list_skills.data = skills;
  }
}
