import { GameEvent } from '../../core/GameEventCenter';
import { cm, gd, ncm } from '../../core/live';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { Collection, ItemRenderer } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import type { SkillInfo } from '../../role/skills/SkillData';
import type { DragEventData } from '../../ui/DragManager';
import { keyPicture } from '../../ui/keyPicture';
import { UIBase } from '../../ui/UIBase';
import { getCircularPoint } from './circle';
import { isWheel, WHEEL } from './H5Shortcutkey';
import { dragSkill, H5HjSkillShortCutRender, H5SkillShortCutRender, SKILL_DRAG } from './H5SkillShortCutRender';

const CELL = { w: 104, h: 92 };

/** A learned skill: it can be dragged onto a key. */
class H5SkillBtnRender extends ItemRenderer<SkillInfo> {
  private readonly img_icon = new Image(null, 46, 46);
  private readonly txt_name = new Label({ size: 14, align: 'center' });

  protected override createChildren(): void {
    this.touchArea = true;
    this.setSize(CELL.w, CELL.h);
    this.addChild(new Image('y_h5h_img20', 60, 60)).setPosition(22, 2);
    this.addChild(this.img_icon).setPosition(29, 9);
    this.addChild(this.txt_name).setPosition(0, 68).setSize(CELL.w, 20);
    this.on('begin', () => this.data && dragSkill(this, this.data.skillId));
  }

  protected override dataChanged(): void {
    const row = cm.skill[this.data?.skillId ?? 0];
    this.img_icon.source = row ? keyPicture(row.icon) : null;
    this.txt_name.text = row?.name;
  }
}

const H5SkillPanelSkin = skin('H5SkillPanelSkin', {
  w: 620,
  h: 478,
  parts: {
    listGround: { kind: 'image', source: 'ui:inset', w: 236, h: 478 },
    scroller0: { kind: 'scroller', at: [12, 12], w: 212, h: 454 },
    list_skill: { cell: H5SkillBtnRender, layout: tile({ columns: 2, gap: 4 }), in: 'scroller0' },
    scroller1: { kind: 'group', at: [262, 20], w: 336, h: 336 },
    grp_skill_l: { in: 'scroller1' },
    grp_skill_r: { in: 'scroller1' },
    txt_tips: { style: 'dim', at: [252, 376], w: 360, align: 'center', text: '按住技能，拖到按键上' },
    btn_clear: { text: '清空', at: [252, 426], w: 104, look: 'quiet' },
    btn_change: { text: '第一页', at: [368, 426], w: 118, look: 'next' },
    btn_layout: { kind: 'button', at: [498, 426], w: 118, look: 'main' },
  },
});

const SMALL = ['y_h5h_img20', 72, 72] as const;
const LARGE = ['y_h5h_img18', 88, 85] as const;
const COMBO = ['sk_hjd_bg', 73, 75] as const;
const COMBO_SLOT = 25;

/** Lays the skills on the keys of the home screen. */
export class H5SkillPanel extends withSkin(UIBase, H5SkillPanelSkin) {
  private readonly skillData = new Collection<SkillInfo>();
  /** The page of keys that is shown, 1 or 2. */
  private state1 = 1;

  protected override myCreated(): void {
    this.list_skill.data = this.skillData;
    this.initShortCutBtns();
    this.addAutoEventListener(() => this.clear(), this.btn_clear);
    this.addAutoEventListener(() => this.changePage(), this.btn_change);
    this.addAutoEventListener(() => RoleModel.ins().send23(WHEEL, !isWheel(), undefined, 0, 0), this.btn_layout);
    this.hearEvent(GameEvent.DRAG_START, (drag: DragEventData) => this.follow(drag, false));
    this.hearEvent(GameEvent.DRAG_END, (drag: DragEventData) => this.follow(drag, true));

    this.hear(gd.player, { handyKeys: this.updateInfo, setting: this.updateInfo });
    this.hear(gd.skill, { skills: this.showMySkill });
  }

  override refr(): void {
    this.showMySkill();
    this.updateInfo();
  }

  /** All learned skills that can lie on a key. */
  showMySkill(): void {
    const { skillDic } = gd.skill.roleSkillObject;
    this.skillData.replaceAll(Object.values(skillDic).filter(({ skillId, level }) => level > 0 && gd.skill.fitsKeys(skillId)));
  }

  /** The keys of both layouts, where the home screen has them. */
  private initShortCutBtns(): void {
    const inner = getCircularPoint(116, 9, 325, 250, 250);
    const outer = getCircularPoint(200, 14, 260, 250, 250);
    const wheel = getCircularPoint(110, 8, -67.5, 168, 168);
    const { mSkillHandCount, mSkillHandKeyStartIndex, mSkillHandHjIndex } = gd.player;
    for (let position = 0; position < mSkillHandCount; position++) {
      const places = [
        [this.grp_skill_l, position === 0 ? { x: 258, y: 258 } : position < 5 ? inner[position]! : outer[position - 5]!],
        [this.grp_skill_r, position === 0 ? { x: 168, y: 168 } : wheel[position - 1]!],
      ] as const;
      const combo = position === mSkillHandHjIndex;
      const [ground, w, h] = position === 0 ? LARGE : combo ? COMBO : SMALL;
      for (const [group, { x, y }] of places) {
        const key = new (combo ? H5HjSkillShortCutRender : H5SkillShortCutRender)(ground, position, w, h);
        key.name = String(mSkillHandKeyStartIndex + position);
        group.addChild(key).setPosition(x, y);
      }
    }
  }

  private updateInfo(): void {
    const wheel = isWheel();
    this.grp_skill_l.visible = this.btn_change.visible = !wheel;
    this.grp_skill_r.visible = wheel;
    this.btn_layout.label = wheel ? '双页布局' : '轮盘布局';
    this.btn_change.label = this.state1 === 1 ? '第一页' : '第二页';
    for (const key of this.keys) key.data = gd.player.mSkillHandDic[this.slotOf(key)] ?? null;
  }

  private get keys(): H5SkillShortCutRender[] {
    return (isWheel() ? this.grp_skill_r : this.grp_skill_l).children as H5SkillShortCutRender[];
  }
  private slotOf({ name }: { name: string }): number {
    return Number(name) + (this.state1 === 2 && !isWheel() ? gd.player.mSkillHandCount : 0);
  }

  private changePage(): void {
    this.state1 = 3 - this.state1;
    this.updateInfo();
  }

  private clear(): void {
    const laid = this.keys.filter(key => key.data?.param && Number(key.name) !== COMBO_SLOT);
    if (!laid.length) return ncm.err('按键都是空的');
    for (const key of laid) this.requestChangeHandKey(this.slotOf(key), 1, 0);
  }

  /** Asks the zone to lay a skill on a slot; 0 empties it. */
  private requestChangeHandKey(slot: number, type: number, skillId: number): void {
    RoleModel.ins().send31(slot, type, skillId);
  }

  /** The list stands still while a skill is dragged. */
  private follow(drag: DragEventData, isOver: boolean): void {
    if (drag.from !== SKILL_DRAG) return;
    this.scroller0.vertical = isOver;
    if (drag.stopP && this.scroller1.contains(drag.stopP.x, drag.stopP.y)) this.drop(drag, drag.stopP);
  }

  /** From the list onto a key; from key to key, which change their skills; from a key beside all others, which empties it. */
  private drop({ targetObj, targetData }: DragEventData, { x, y }: { x: number; y: number }): void {
    const target = this.keys.find(key => key.contains(x, y));
    if (target && Number(target.name) === COMBO_SLOT) return;
    const { type, id } = targetData;
    if (!(targetObj instanceof H5SkillShortCutRender)) {
      if (target) this.requestChangeHandKey(this.slotOf(target), type, id);
    } else if (!target) this.requestChangeHandKey(this.slotOf(targetObj), type, 0);
    else if (target === targetObj) return;
    else if (target.data?.param) RoleModel.ins().send32(this.slotOf(targetObj), this.slotOf(target));
    else this.requestChangeHandKey(this.slotOf(target), type, id);
  }
}
