import { numbers, setting } from '../../config/setting';
import { character } from '../../core/doors';
import { cm, gd, tips } from '../../core/live';
import type { HandyKey } from '../../data/player/PlayerData';
import { clock } from '../../engine/clock';
import type { Touch } from '../../engine/events';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { DragManager } from '../../ui/DragManager';
import { explains, iconOf, showItemTip } from '../../ui/item/itemTip';
import { keyPicture } from '../../ui/keyPicture';
import { fightKeys } from '../../ui/onePress';
import { CommonUtils } from '../../util/CommonUtils';
import { CooldownView } from '../keys/CooldownView';

export const KEY = 52;
/** What is pulled off a key is carried as this. */
const KEY_DRAG = 23;
/** Where skills are laid on the keys: the window of the character, and its tab. */
const SKILLS = 3;
const SKILL = 1;
/** Kinds of tooltips, and the mode of one that only tells. */
const Tip = { text: 5, skill: 6 } as const;
const SHOWN = 3;
const ITEM = 2;
/** For how many milliseconds the keys of the desktop show at least that a skill rests: a number for each career. */
const shade = setting(35701, numbers());

/** A quick slot of the desktop: a skill or an item behind a key of the keyboard. */
export class Shortcutkey extends Group {
  mdata: HandyKey | null = null;
  private readonly ground = new Image('ui:cell.0', KEY, KEY);
  private readonly mSkillImg = new Image(null, 34, 34);
  private readonly cooldown = new CooldownView(KEY / 2 - 2);
  /** On a free key: a skill can be laid here. */
  private readonly free = new Label({ text: '+', size: 26, color: '#F4EAD3', align: 'center', valign: 'middle' });

  constructor(key: string) {
    super();
    this.touchArea = true;
    this.handCursor = true;
    fightKeys.add(this);
    this.setSize(KEY, KEY);
    this.addChild(this.ground);
    this.addChild(this.mSkillImg).setPosition(9, 9);
    this.addChild(this.free).setSize(KEY, KEY).alpha = 0.3;
    this.addChild(this.cooldown).setPosition(KEY / 2, KEY / 2);
    this.addChild(new Label({ text: key, size: 12, bold: true, color: '#E1DAC0', stroke: 1.5 })).setPosition(4, 2);
    explains(this, touch => this.explain(touch));
    this.on('begin', () => {
      const { type, param = 0 } = this.mdata ?? {};
      if (param) DragManager.instance.on(this, { type: type === ITEM ? ITEM : SKILL, id: param }, KEY_DRAG, this.mSkillImg.source, false);
    });
    this.on('tap', () => {
      DragManager.instance.stopEvent(); // a click uses what lies here, and doesn't pick it up
      if (this.mdata?.param) this.use();
      else character.open(null, SKILLS);
    });
  }

  private explain({ stageX, stageY }: Touch): void {
    const { type, param = 0 } = this.mdata ?? {};
    if (!param) tips.showTips(Tip.text, '技能页里的技能、背包里的物品可拖到这里', SHOWN, stageX, stageY);
    else if (type === ITEM) showItemTip(param, stageX, stageY);
    else {
      // Beside the key, which tells how long the skill still rests.
      const edges = [this.localToGlobal().x, this.localToGlobal(KEY).x];
      const info = gd.skill.roleSkillObject.skillDic[param];
      tips.showTips(Tip.skill, { id: param, info, xx: stageX, yy: stageY, edges }, SHOWN);
    }
  }

  /** Something is carried that could be laid here. */
  set isWanted(on: boolean) {
    this.ground.alpha = on || this.mdata?.param ? 1 : 0.3;
  }

  setInfo(slot: HandyKey | undefined): void {
    const { type = 0, param = 0 } = slot ?? {};
    const item = type === ITEM ? cm.item[param] : undefined;
    this.mdata = slot ?? null;
    this.mSkillImg.source = item ? iconOf(item) : type === SKILL ? keyPicture(cm.skill[param]?.icon) : null;
    this.free.visible = !param;
    this.isWanted = false;
    this.showCooldown();
  }

  /** Shows how long the skill or the item still rests. */
  showCooldown(): void {
    const { type, param = 0 } = this.mdata ?? {};
    const atLeast = shade()[gd.player.career - 1];
    this.cooldown.start((type === ITEM ? gd.bag.itemCDs : gd.skill.skillCDs)[param] ?? clock.now, undefined, atLeast);
  }

  use(): void {
    if (!this.mdata?.param) return;
    CommonUtils.showonceEffect('h5ShortCut_eff2', this, KEY / 2, KEY / 2, false);
    gd.player.usehandyKey(this.mdata.index);
  }
}
