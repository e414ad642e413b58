import { rowsOf } from '../../config/cm';
import { Capability } from '../../core/Capability';
import { cm, gd, tips } from '../../core/live';
import type { Touch } from '../../engine/events';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { SkillModel } from '../../net/modules/SkillModel';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { keyPicture } from '../../ui/keyPicture';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import type { SkillInfo } from './SkillData';

const ROW = 78;
const GAP = 6;

/** The breakthrough of a skill, also of one that has gone through it. */
const breakthroughOf = ({ skillId }: SkillInfo) => cm.jinengtupo[skillId] ?? rowsOf(cm.jinengtupo).find(row => row.skill2 === skillId);

const RowSkin = skin('SkillPop_tpRenderSkin', {
  frame: 'row',
  w: 380,
  h: ROW,
  parts: {
    img_ground: { at: [12, 11], source: 'ui:skill.on', w: 56, h: 56, touch: false },
    img_skill: { at: [20, 19], w: 40, h: 40 },
    txt_name: { at: [82, 14], w: 150, size: 17, font: 'title', color: '#F4EAD3' },
    txt_lv: { at: [82, 42], size: 14, color: '#9AA7A3' },
    txt_state: { at: [250, 28], w: 114, size: 15, align: 'right' },
    h_hint: { kind: 'image', at: [362, 6], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

/** A skill that can break through, or has done so. */
class SkillPop_tpRender extends withSkin(ItemRenderer<SkillInfo>, RowSkin) {
  override touchArea = true;

  protected override createChildren(): void {
    this.img_skill.touchEnabled = true;
    if (Capability.mobileUI) this.img_skill.on('tap', this.rollover, this);
    else this.img_skill.on('over', this.rollover, this).on('out', () => tips.closeTip());
  }

  protected override dataChanged(): void {
    const { skillId, level, skilltp } = this.data;
    const row = cm.skill[skillId];
    this.img_skill.source = keyPicture(row?.icon);
    this.txt_name.text = row?.name;
    this.txt_lv.text = `等级 ${level}`;
    this.txt_state.text = skilltp === 1 ? '已突破' : '未突破';
    this.h_hint.visible = gd.skill.checkbreak(this.data);
  }

  private rollover({ stageX, stageY }: Touch): void {
    if (this.data) tips.showTips(6, this.data.skillId, undefined, stageX + 30, stageY + 10);
  }
}

const PageSkin = skin('SkillPop_tpSkin', {
  w: 604,
  h: 478,
  parts: {
    img_list: { source: 'ui:inset', w: 404, h: 478 },
    s1: { kind: 'scroller', at: [12, 12], w: 380, h: 454 },
    skillList: { kind: 'list', in: 's1', cell: SkillPop_tpRender, layout: vertical({ gap: GAP }) },
    img_panel: { at: [416, 0], source: 'ui:inset', w: 188, h: 356 },
    img_next: { at: [470, 24], source: 'ui:skill.on', w: 80, h: 80, touch: false },
    img_icon: { at: [482, 36], w: 56, h: 56 },
    txt_next: { at: [426, 116], w: 168, size: 18, font: 'title', color: '#FFF0C4', align: 'center' },
    txt_desc: { at: [430, 152], w: 160, size: 14, pitch: 22, wrap: true },
    btn_tp: { look: 'main', text: '突破', at: [438, 426], w: 132 },
  },
});

/** Lets skills break through into stronger ones. */
export class SkillPop_tp extends withSkin(UIBase, PageSkin) {
  private select = -1;

  protected override myCreated(): void {
    this.listen(this.skillList, 'change', () => {
      this.select = this.skillList.selectedIndex;
      this.showSelectCost();
    });
    this.addAutoEventListener(() => {
      if (this.selected) SkillModel.ins().send5(this.selected.skillId);
    }, this.btn_tp);

    this.hear(gd.skill, { skills: this.setSkillList, risen: () => CommonUtils.showonceEffect('upgradeSuccess', this, 225, 70) });
    this.hear(gd.bag, { items: this.setSkillList });
  }

  private get selected(): SkillInfo | undefined {
    return this.skillList.data.getItemAt(this.select);
  }

  override refr(): void {
    this.setSkillList();
    this.scrollToSelected();
  }

  private setSkillList(): void {
    this.skillList.data = gd.skill.roleSkillObject.skilArr.filter(info => info.level > 0 && breakthroughOf(info));
    this.skillList.selectedIndex = this.select;
    this.showSelectCost();
  }

  private scrollToSelected(): void {
    const count = this.select + 1;
    const { s1, skillList } = this;
    s1.scrollV = count === skillList.data.length ? s1.maxV : Math.max(0, (ROW + GAP) * count - s1.height);
  }

  private showSelectCost(): void {
    const { selected } = this;
    const cost = selected && !selected.skilltp ? breakthroughOf(selected)?.cost : undefined;
    const next = selected && breakthroughOf(selected)?.skill2;
    const row = cm.skill[next ?? 0];
    const text = cm.skills_condition[next ?? 0]?.[selected?.level ?? 0]?.show ?? '';
    this.img_icon.source = row ? keyPicture(row.icon) : null;
    this.txt_next.text = row?.name ?? '选择一个技能';
    this.txt_desc.html = text;
    this.addUseConsumption(cost ? new UseConsumptionOb(String(cost)) : null, 420, 372);
    this.btn_tp.enabled = Boolean(selected && gd.skill.checkbreak(selected));
  }
}
