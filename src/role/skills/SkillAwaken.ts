import { type Cell, entriesOf, rowsOf } from '../../config/cm';
import type { SkillwakeRow } from '../../config/rows';
import { splitCosts } from '../../config/split';
import { Capability } from '../../core/Capability';
import { cm, gd, tips } from '../../core/live';
import type { Touch } from '../../engine/events';
import { ItemRenderer } from '../../engine/List';
import { tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { SkillModel } from '../../net/modules/SkillModel';
import { costLine, gainsIn } from '../../ui/growthSlots';
import { helpKey, offerHelp } from '../../ui/help';
import { keyPicture } from '../../ui/keyPicture';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { ink } from '../../util/logic/colours';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';

declare module '../../config/rows' {
  interface SkillwakeRow {
    level: number;
    attribute?: Cell;
    percentage?: Cell;
    desc?: string;
  }
}

const STEP = 5;
const BEST_PICTURE = 5;
const HELP = 6049;
const NEXT = 0x28ef01;
const TOTALS = 38;
const MODE = 3;
const GLOW = 'activeButtonEff';

const levelOf = (skillId: number): number => gd.skill.skillAwakenList[skillId] ?? 0;
const nextOf = (skillId: number): SkillwakeRow | undefined => cm.skillwake[skillId]?.[levelOf(skillId) + 1];
const payable = (row: SkillwakeRow | undefined): boolean =>
  Boolean(row) && splitCosts(row!.cost).every(([itemId, count]) => gd.bag.getCount(itemId, true) >= count);

const TabSkin = skin('SkillAwakenTabSkin', {
  frame: 'row',
  w: 212,
  h: 72,
  parts: {
    img_ground: { at: [8, 10], source: 'ui:skill.on', w: 52, h: 52, touch: false },
    skill_icon: { kind: 'image', at: [15, 17], w: 38, h: 38, touch: false },
    skillName: { kind: 'label', at: [70, 14], w: 130, size: 17, font: 'title', color: '#F4EAD3' },
    level: { kind: 'label', at: [70, 40], size: 14, color: '#9AA7A3' },
    h_hint: { kind: 'image', at: [192, 6], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

/** A skill that can be awakened. */
export class SkillAwakenTab extends withSkin(ItemRenderer<number>, TabSkin) {
  override touchArea = true;

  protected override dataChanged(): void {
    const skillId = this.data ?? 0;
    const row = cm.skill[skillId];
    this.skillName.text = row?.name;
    this.level.text = `觉醒等级：${levelOf(skillId)}`;
    this.skill_icon.source = keyPicture(row?.icon);
    this.h_hint.visible = payable(nextOf(skillId));
  }
}

interface Milestone {
  skillid: number;
  level: number;
  jihuo: boolean;
}

const WakeSkin = skin('SkillWakeIconSkin', {
  w: 62,
  h: 84,
  parts: {
    bg: { kind: 'image', w: 62, h: 62 },
    icon: { kind: 'image', at: [9, 9], w: 44, h: 44 },
    level: { kind: 'label', at: [0, 64], w: 62, size: 13, align: 'center' },
  },
});

/** A level at which a skill gains something. A touch tells what. */
class SkillWakeIcon extends withSkin(ItemRenderer<Milestone>, WakeSkin) {
  protected override createChildren(): void {
    this.on('tap', this.tell, this);
  }

  protected override dataChanged(): void {
    const { level = 0, jihuo = false } = this.data ?? {};
    const stage = Math.floor((cm.skillwakesuit[level]?.level ?? level) / STEP);
    this.bg.source = jihuo ? 'item_01' : 'item_00';
    this.icon.source = `item_${Math.min(BEST_PICTURE, stage)}`;
    this.icon.filter = jihuo ? null : 'grey';
    this.level.text = `${level}级`;
  }

  private tell(touch: Touch): void {
    const { skillid = 0, level = 0 } = this.data ?? {};
    const row = cm.skillwake[skillid]?.[level];
    if (!row) return;
    tips.showTips(TOTALS, { type: 3, allCurCfg: row.desc }, MODE, touch.stageX, touch.stageY);
    if (Capability.mobileUI) touch.stop();
  }
}

const RIGHT = 244;
const gains = gainsIn(RIGHT + 16, 156, 344, 184);

const SkillAwakenSkin = skin('SkillAwakenSkin', {
  w: 620,
  h: 478,
  parts: {
    img_list: { source: 'ui:inset', w: 232, h: 478 },
    list_tab: { at: [10, 10], w: 212, h: 458, scroll: 'down', cell: SkillAwakenTab, layout: vertical({ gap: 6 }) },
    img_name: { at: [RIGHT, 10], source: 'ui:heading.9', w: 320, h: 20 },
    skillName: { kind: 'label', style: 'heading', at: [RIGHT + 17, 10] },
    btn_desc: { ...helpKey, at: [580, 0] },
    scro_suit: { at: [RIGHT, 46], w: 376, h: 86 },
    suitlist: { kind: 'list', in: 'scro_suit', cell: SkillWakeIcon, layout: tile({ rows: 1, gap: 8 }) },
    img_cur: { at: [RIGHT, 144], source: 'ui:inset', w: 376, h: 204 },
    txt_heading: gains.heading,
    txt_note: gains.note,
    txt_gains: gains.rows,
    img_rule: { at: [RIGHT, 408], source: 'ui:rule', w: 376, h: 2 },
    btn_suitAtt: { look: 'quiet', text: '觉醒总加成', at: [RIGHT, 426], w: 150 },
    btn: { kind: 'button', look: 'main', text: '觉醒', at: [488, 426], w: 132 },
    h_hint: { kind: 'image', at: [608, 424], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

/** Raises the awakening of each skill that has one. */
export class SkillAwaken extends withSkin(UIBase, SkillAwakenSkin) {
  private selectTabIndex = 0;
  private skillid = 0;

  protected override myCreated(): void {
    this.txt_gains.note = this.txt_note;
    this.scro_suit.horizontal = true;
    this.scro_suit.vertical = false;
    this.listen(this.list_tab, 'change', () => {
      this.selectTabIndex = Math.max(0, this.list_tab.selectedIndex);
      this.showSkill();
    });
    this.addAutoEventListener(this.onTouch, this.btn, this.btn_suitAtt);
    offerHelp(this, this.btn_desc, HELP);
    this.glow();

    this.hear(gd.skill, { stored: this.updateTab });
    this.hear(gd.bag, { items: this.updateTab });
  }

  /** Lights run round the button of the totals, or its outline glows. */
  private glow(): void {
    if (!NameMovieClipResManager.Instance.hasFile(GLOW)) return this.updateUIEff(this.btn_suitAtt, UIEffect.BUTTON_EFF_RED);
    const lights = this.btn_suitAtt.addChild(new NameMovieClip());
    lights.touchEnabled = false;
    NameMovieClipResManager.Instance.getMcByRes(GLOW, lights);
    lights.setPosition(-16, -20).play(-1);
  }

  override refr(): void {
    this.updateTab();
  }

  private updateTab(): void {
    this.list_tab.data = Object.keys(cm.skillwake).map(Number);
    this.list_tab.selectedIndex = this.selectTabIndex;
    this.showSkill();
  }

  private showSkill(): void {
    this.skillid = Number(Object.keys(cm.skillwake)[this.selectTabIndex] ?? 0);
    const { skillid } = this;
    const level = levelOf(skillid);
    const next = nextOf(skillid);
    this.skillName.text = `${cm.skill[skillid]?.name ?? ''} Lv${level}`;
    const milestones = entriesOf(cm.skillwake[skillid]).filter(([, row]) => row.level % STEP === 0);
    this.suitlist.data = milestones.map(([, row]) => ({ skillid, level: row.level, jihuo: level > 0 && level >= row.level }));
    this.addUseConsumption(costLine(next?.cost), 330, 365);
    this.h_hint.visible = payable(next);
    this.txt_gains.tellStep(attributeText(cm.skillwake[skillid]?.[level], ink.plain), next && attributeText(next, NEXT), { none: '无' });
  }

  private onTouch(touch: Touch): void {
    const { btn, btn_suitAtt, skillid } = this;
    if (touch.currentTarget === btn && skillid > 0) SkillModel.ins().send9(skillid);
    if (touch.currentTarget !== btn_suitAtt) return;
    const level = rowsOf(gd.skill.skillAwakenList).reduce((sum, one) => sum + one, 0);
    const { x, y } = btn_suitAtt.localToGlobal();
    tips.showTips(TOTALS, { type: 4, zsCfg: { skillid, level } }, MODE, x, y);
    if (Capability.mobileUI) touch.stop();
  }
}

function attributeText(row: SkillwakeRow | undefined, color: number): string {
  const bonuses = CommonUtils.getpreceAttr(row?.percentage, color, color).map(({ name, attribute }) => name + attribute);
  return [CommonUtils.getAttr(row?.attribute, true, color, color), ...bonuses].filter(Boolean).join('\n');
}
