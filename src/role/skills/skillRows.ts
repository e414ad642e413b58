import { rowsOf } from '../../config/cm';
import { splitNum } from '../../config/split';
import { Capability } from '../../core/Capability';
import { cm, gd, tips } from '../../core/live';
import { present } from '../../core/present';
import type { Touch } from '../../engine/events';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { SkillModel } from '../../net/modules/SkillModel';
import { DragManager } from '../../ui/DragManager';
import { keyPicture } from '../../ui/keyPicture';
import { Lang } from '../../util/Lang';
import type { SkillInfo } from './SkillData';

declare module '../../config/rows' {
  interface SkillRow {
    /** Role setting of the switch that casts it by itself. */
    autoset?: number;
    /** 3 is never listed. */
    isshow?: number;
  }
}

/** A skill of the page, with what its tooltip adds. */
export interface ListedSkill {
  info: SkillInfo;
  /** Its awakening group, and the career that it is for. */
  awaken?: readonly [group: number, career: number];
  /** It has reached its last awakening. */
  final?: boolean;
  /** It is another player's: nothing can be done with it. */
  seen?: boolean;
}

const ANY_CAREER = 4;
/** What the last awakening of these skills does has a text of its own. */
const FINAL_TEXTS: Readonly<Record<number, number | undefined>> = { 12161: 9665, 11201: 9668, 13202: 9670 };
const NORMAL_ATTACK = 10101;
const FIRST = [12051, 11031, 13031];
const NEVER = 3;
const SKILL_DRAG = 5;

/** The plain attack first, then the first skill of each career, then what is learned. Some skills are never listed. */
function inOrder(skills: readonly SkillInfo[]): SkillInfo[] {
  const rank = ({ skillId, level }: SkillInfo) => (skillId === NORMAL_ATTACK ? 0 : FIRST.includes(skillId) ? 1 : level > 0 ? 2 : 3);
  const last = Number.POSITIVE_INFINITY;
  return skills
    .filter(({ skillId }) => cm.skill[skillId] && cm.skill[skillId].isshow !== NEVER)
    .sort((a, b) => rank(a) - rank(b) || (a.index || last) - (b.index || last));
}

/** The skills of the own character. */
export const listedSkills = (): ListedSkill[] =>
  inOrder(gd.skill.roleSkillObject.skilArr).map(info => {
    const { skillId } = info;
    const levels = rowsOf(cm.skillawaken?.[skillId]?.[gd.player.career]);
    const reached = gd.skill.newskillAwakenList[skillId] ?? 0;
    const final = levels.length > 0 && reached >= levels.at(-1)!.level;
    return { info, final, ...(levels.length > 0 && { awaken: [skillId, ANY_CAREER] as const }) };
  });

/** What the player who is looked at has learned. */
export const seenSkills = (): ListedSkill[] =>
  inOrder(
    present(gd.player.otherPlayer?.skillInfo)
      .filter(({ level }) => level > 0)
      .map(({ breakthrough, skilledPoint, ...skill }) => ({
        ...skill,
        skilltp: breakthrough,
        skillPoint: skilledPoint,
        index: cm.skill[skill.skillId]?.index,
      })),
  ).map(info => ({ info, seen: true }));

const KEEP = -1;
/** Whether the auto-fight casts a skill: until the player says otherwise it casts all. */
const isAutomatic = (key = 0): boolean => gd.player.settingDic[key]?.state ?? true;

const isLast = ({ skillId, level }: SkillInfo): boolean => !cm.skills_condition[skillId]?.[level + 1];
/** The points of a level that the skill needs to rise; 0 when it needs none. */
const pointsNeeded = ({ skillId, level }: SkillInfo): number => splitNum(cm.skills_condition[skillId]?.[level]?.skilled, '&')[0] ?? 0;

/** Another player's levels are told from 0 on. */
const levelText = (info: SkillInfo, seen?: boolean): string => {
  if (!info.level) return '未学习';
  if (!seen) return `等级 ${info.level}`;
  return isLast(info) ? 'Max' : `等级 ${info.level - 1}`;
};
const pointsText = (info: SkillInfo, needed: number, seen?: boolean): string => {
  if (!info.level) return '';
  if (!seen && isLast(info)) return '已满级';
  return needed > 0 ? `熟练度 ${info.skillPoint ?? 0}/${needed}` : '-';
};

const SkillRowSkin = skin('NewheroPop_jnRenderSkin', {
  frame: 'row',
  w: 298,
  h: 92,
  parts: {
    img_ground: { at: [12, 16], source: 'ui:skill.on', w: 60, h: 60, touch: false },
    img_skill: { at: [21, 25], w: 42, h: 42 },
    txt_name: { at: [84, 14], w: 120, size: 17, font: 'title', color: '#F4EAD3' },
    txt_lv: { at: [84, 40], size: 14 },
    txt_point: { at: [84, 62], size: 13, color: '#9AA7A3' },
    txt_state: { at: [150, 41], w: 50, size: 13, color: '#9AA7A3' },
    img_check: { kind: 'check', at: [206, 12], text: '自动' },
    grp_useBtn: { kind: 'button', look: 'next', text: '升级', at: [206, 48], w: 80, h: 34 },
  },
});

/** A skill: what it is called, how far it has come, and what can be done with it. */
export class RolePop_jnRender extends withSkin(ItemRenderer<ListedSkill>, SkillRowSkin) {
  protected override createChildren(): void {
    this.grp_useBtn.on('tap', this.useBtnClick, this);
    this.img_check.on('tap', this.changeSelect, this);
    this.img_skill.touchEnabled = true;
    this.img_skill.on('begin', this.mouseDown, this);
    if (Capability.mobileUI) this.on('tap', this.rollover, this);
    else this.img_skill.on('over', this.rollover, this).on('out', () => tips.closeTip());
  }

  protected override dataChanged(): void {
    const { info, seen } = this.data ?? {};
    const row = cm.skill[info?.skillId ?? 0];
    if (!info || !row) return;
    const needed = !seen && isLast(info) ? 0 : pointsNeeded(info);
    const learned = info.level > 0;
    this.img_skill.source = keyPicture(row.icon);
    this.img_skill.filter = learned ? null : 'grey';
    this.txt_name.text = row.name;
    this.txt_lv.text = levelText(info, seen);
    this.txt_point.text = pointsText(info, needed, seen);
    this.txt_state.text = seen ? '' : info.skilltp === 1 ? '已突破' : row.passive === 1 ? '被动' : '';
    const breaks = gd.skill.checkbreak(info);
    this.grp_useBtn.visible = !seen && (breaks || (learned && needed > 0 && (info.skillPoint ?? 0) >= needed));
    this.grp_useBtn.label = breaks ? '突破' : '升级';
    this.img_check.visible = Boolean(!seen && learned && row.autoset);
    this.img_check.selected = isAutomatic(row.autoset);
  }

  private useBtnClick(touch: Touch): void {
    touch.stop();
    if (!this.data) return;
    SkillModel.ins().send5(this.data.info.skillId);
    tips.closeTip();
  }

  /** Asks for the other state of the switch; it shows what the zone answers. */
  private changeSelect(touch: Touch): void {
    touch.stop();
    const key = cm.skill[this.data?.info.skillId ?? 0]?.autoset ?? 0;
    const { value = KEEP, value2 = KEEP } = gd.player.settingDic[key] ?? {};
    const isOn = isAutomatic(key);
    this.img_check.selected = isOn;
    RoleModel.ins().send23(key, !isOn, undefined, value, value2);
  }

  private rollover(touch: Touch): void {
    if (!this.data) return;
    const { info, awaken, final } = this.data;
    const record = { id: info.skillId, info, awaken, specJXShow: final ? finalText(info.skillId) : undefined };
    tips.showTips(6, record, 2, touch.stageX + 30, touch.stageY + (awaken ? -50 : 10));
    if (Capability.mobileUI) touch.stop();
  }

  /** A learned skill can be carried to a key. */
  private mouseDown(): void {
    const { info } = this.data ?? {};
    const row = cm.skill[info?.skillId ?? 0];
    if (!info?.level || this.data?.seen || !row || row.passive === 1) return;
    DragManager.instance.on(this.img_skill, { type: 1, id: info.skillId }, SKILL_DRAG, this.img_skill.source);
  }
}

function finalText(skillId: number): string | undefined {
  const own = FINAL_TEXTS[skillId];
  if (own) return Lang.getId(own);
  return cm.skillawaken[skillId]?.[gd.player.career]?.[gd.skill.newskillAwakenList[skillId] ?? 0]?.desc;
}
