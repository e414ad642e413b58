import { shadow } from '../art/world/marks';
import { cm, emIns } from '../core/live';
import { js_gameVars } from '../core/settings';
import { Image } from '../engine/Image';
import { pictureOf } from '../engine/pictures';
import type { FilterKind } from '../engine/view';
import { RankModel } from '../net/modules/RankModel';
import { AnimationPlayer } from './AnimationPlayer';
import { Action, AnimationType } from './AnimationType';
import { Entity } from './Entity';
import type { EntityEffect } from './effects/EntityEffect';
import { fileOffset } from './effects/playEffect';
import { SceneEffectManager } from './effects/SceneEffectManager';
import { HIDDEN_NPC, type NpcObject } from './GameObject';
import { EntityInfoType } from './info/EntityInfo';

/** What stands over somebody whose task is done, or who has one to give. */
const TASK_MARK = '!';
const NAME_COLOR = '#FFE066';

/** Somebody to talk to. */
export class Npc extends Entity {
  npcObject!: NpcObject;
  private _hasTask = false;
  private _zhanlingEffect: EntityEffect | undefined;

  override createComponents(object: NpcObject): void {
    super.createComponents(object);
    this.npcObject = object;
    if (this._entityInfo) return;
    this._entityInfo = emIns.createEntityInfo(this);
    const { npcName, name } = object;
    if (name) this._entityInfo.setTexts(EntityInfoType.NICKNAME, npcName || name, true, NAME_COLOR);
    this.checkInfoInview();
  }

  get mapnpcid(): number {
    return this.npcObject.mapnpcid;
  }

  override checkHide(): void {
    this.hideDisplay(Boolean(js_gameVars.channelDrumlin) && this.npcObject.npcid === HIDDEN_NPC);
  }

  override initDisplay(): void {
    super.initDisplay();
    const { dir, model, npcid, name, config, mid } = this.npcObject;
    // Some dead bosses lie below a stone, others show themselves.
    const isBoss = mid > 0 && model !== Number(config.model);
    const ground = this.display!.addChild(new Image(pictureOf(shadow())));
    ground.setPosition(-ground.width / 2, -ground.height / 2);
    this.animal = this.display!.addChild(new AnimationPlayer(isBoss ? { name, as: 'monster' } : { name: config.name, as: 'npc' }));
    this.animal.setAction(Action.IDLE, dir, true);
    this.bianshen(model || npcid);
  }

  /** Who stands for the best of a rank list asks who that is. */
  tryRequestRankInfo(): void {
    const { rankType } = this.npcObject.config;
    if (rankType) RankModel.ins().send1(rankType);
  }
  updateName(name: string): void {
    this._entityInfo?.setTexts(EntityInfoType.NICKNAME, name, true, NAME_COLOR);
  }

  /** Shows another figure; true when it is one. */
  bianshen(model: number): boolean {
    return this.animal?.setModel(AnimationType.Monster, model) ?? false;
  }

  override setAction(action: number, facing = -1, force = false): void {
    if (facing >= 0) this.npcObject.dir = facing;
    this.animal?.setAction(action, facing, force);
  }
  override setMouseFilter(filter: FilterKind | null): void {
    this.animal?.setMouseFilter(filter);
  }

  /** The mark of a task over the head. */
  setTask(on: boolean): void {
    if (on === this._hasTask) return;
    this._hasTask = on;
    this._entityInfo?.setTexts(EntityInfoType.FEISHENG, on ? TASK_MARK : '', on, '#F4C566', true);
    this._entityInfo?.setTextSize(EntityInfoType.FEISHENG, on ? 1.8 : 1);
  }

  /** Whose guild holds the NPC. */
  updateGsName(text: string, color: number): void {
    this._entityInfo?.setTexts(EntityInfoType.NPCGS, text, true, color);
  }

  updateZhanLing(eid: number): void {
    this.deleteZhanLing();
    const { x, y } = fileOffset(cm.effect[eid], 390, 370);
    this._zhanlingEffect = SceneEffectManager.Instance.addEntityEffect(this, eid, x, y, { pos: 0, size: 170 });
  }
  deleteZhanLing(): void {
    this._zhanlingEffect?.die();
    this._zhanlingEffect = undefined;
  }
}
