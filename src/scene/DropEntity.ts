import { itemPicture } from '../art/names';
import { DROP_FOOT, dropLight } from '../art/world/marks';
import { Item, type ItemRow } from '../config/item';
import { cm, gd, homeScreen } from '../core/live';
import { ResUrl } from '../core/ResUrl';
import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import { pictureOf } from '../engine/pictures';
import { addresses } from '../engine/resources';
import { ease, stopTweens, tween } from '../engine/tween';
import { Long } from '../net/Long';
import { DateUtil } from '../util/DateUtil';
import { Html } from '../util/Html';
import { Logic } from '../util/Logic';
import { Entity } from './Entity';
import type { NormalEffect } from './effects/NormalEffect';
import { hasFiles } from './effects/playEffect';
import { SceneEffectManager } from './effects/SceneEffectManager';
import type { DropObject } from './GameObject';
import type { ILimitedPoolItem } from './LimitedPool';
import { layer, SceneLayer } from './layers';
import { hasFewPictures } from './settings';

const ICON = 30;
/** Drops of this quality and above stand in a column of light. */
const LIT = 3;
/** The operator's own lights of good drops, by quality, and their size in percent. */
const LIGHTS: Readonly<Record<number, number>> = { 4: 334, 5: 335 };
const LIGHT_SIZE = 60;
/** How high an item hops out of who lost it, and how far it swims in the air afterwards. */
const HOP = 46;
const JUST_NOW = 1.5;
const FLOAT = 2;
const REST = -ICON + 6;

// Settings of the role
const ATTRACT = 2013;
const NO_BEAMS = 2014;

/** An item that lies on the ground. It is used again for others. */
export class DropEntity extends Entity implements ILimitedPoolItem {
  dropObject!: DropObject;
  private _icon: Image | null = null;
  private _light: Image | null = null;
  private _nameTextField: Label | null = null;
  private _dropeff: NormalEffect | undefined;

  constructor() {
    super(Long.Zero, 3);
  }

  /** Takes the place of another drop. */
  reset(id: Long): this {
    this.realUid = id;
    this.uid = id.toString();
    this.disposed = false;
    return this;
  }

  override createComponents(object: DropObject): void {
    super.createComponents(object);
    this.dropObject = object;
    if (this.operatorLight) SceneEffectManager.Instance.addEntityEffect(this, this.operatorLight, 0, 0, { size: LIGHT_SIZE });
  }

  /** The effect that lights the drop, when the operator has pictures of it. */
  private get operatorLight(): number {
    const effect = LIGHTS[this.quality] ?? 0;
    return cm.effect[effect] && hasFiles(cm.effect[effect]) ? effect : 0;
  }
  private get quality(): number {
    return Math.min(9, Number(this.row[Item.quality]) || 0);
  }
  private get row(): ItemRow {
    return this.dropObject.dropdata;
  }
  private get itemId(): number {
    return Number(this.row[Item.id]);
  }
  /** The row of the star that the item carries; it lends picture and name. */
  private get star(): { icon?: number; name?: string } | undefined {
    return cm.star?.[gd.bag.getStarArmId(this.dropObject.extraType, this.dropObject.extraValue)] as never;
  }

  override initDisplay(): void {
    super.initDisplay();
    const { row, star, quality } = this;
    if (quality >= LIT && !this.operatorLight) {
      this._light = this.display!.addChild(new Image(pictureOf(dropLight(quality))));
      this._light.additive = true;
      this._light.visible = !gd.player.getSetState(NO_BEAMS);
      this._light.setPosition(-DROP_FOOT.x, -DROP_FOOT.y);
    }
    const number = star?.icon ?? (Logic.getItemDropBySex(row[Item.groundIcon]) || String(row[Item.icon]));
    const address = ResUrl.url(String(number), 8);
    const picture = addresses.of(address) ? address : itemPicture({ icon: String(row[Item.icon]), slot: row[Item.slot], quality });
    this._icon = this.display!.addChild(new Image(picture, ICON, ICON));
    this._icon.setPosition(-ICON / 2, REST);
    this.enter();
    if (!gd.player.checkShowDropName(this.itemId)) return;
    this.showname(quality);
    this.decideBeam();
  }

  /** It has fallen just now. */
  private get fresh(): boolean {
    return DateUtil.serverNow() / 1000 - this.dropObject.dropTime < JUST_NOW;
  }

  /** A fresh drop hops out of the body; every one swims a little in the air. */
  private enter(): void {
    const icon = this._icon!;
    const chain = tween<Image>(icon);
    if (this.fresh) {
      icon.y = REST - 20;
      chain
        .to({ y: REST - HOP }, 140, ease.quad.out)
        .to({ y: REST }, 140, ease.quad.in)
        .to({ y: REST - 8 }, 60, ease.quad.out)
        .to({ y: REST }, 60, ease.quad.in);
    }
    chain.call(() =>
      tween<Image>(icon, { loop: true })
        .to({ y: REST - FLOAT }, 600)
        .to({ y: REST }, 600),
    );
  }

  private showname(quality: number): void {
    const text = `${this.star?.name ?? ''}${this.dropObject.name}`;
    const label = new Label({ size: 12, stroke: 1.5, color: Html.getItemColor(quality), text });
    this._nameTextField = layer(SceneLayer.txtInfo).addChild(label);
    label.setPosition(Math.round(this.x - label.textWidth / 2), Math.round(this.y + 5));
  }
  /** The player has changed what is named. */
  updateNameShow(): void {
    const isNamed = gd.player.checkShowDropName(this.itemId);
    if (this._nameTextField) this._nameTextField.visible = isNamed;
    else if (isNamed && this.display) this.showname(this.quality);
  }

  private get beam(): number {
    return gd.map.getMapItemBeam(this.itemId, Number(this.row[Item.beam]) || 0) ?? 0;
  }
  private decideBeam(): void {
    this.clearDropeEff();
    const { beam } = this;
    if (!beam || gd.player.getSetState(NO_BEAMS) || (hasFewPictures() && !Logic.isMiniGameDropItemEffId(beam))) return;
    const row = cm.effect[beam];
    if (!row || (row.beamCondition && !Logic.checkCondition(row.beamCondition))) return;
    this._dropeff = SceneEffectManager.Instance.addEffect(beam, this.x, this.y, SceneLayer.effectAbove);
  }
  private clearDropeEff(): void {
    this._dropeff?.die();
    this._dropeff = undefined;
  }
  override checkSystemSet(key: number): void {
    if (key !== NO_BEAMS || !this.display) return;
    if (this._light) this._light.visible = !gd.player.getSetState(NO_BEAMS);
    this.decideBeam();
  }

  /** Flies to the bag when the player wants to see it and the zone has named it. */
  private checkAttractToBag(): void {
    const { attractLid } = gd.map;
    const called = attractLid[this.uid];
    delete attractLid[this.uid];
    if (!called || !gd.player.getSetState(ATTRACT) || !this._icon) return;
    const { x, y } = this._icon.localToGlobal(0, 0);
    if (x >= 0 && y >= 0) homeScreen?.add3({ x, y, icon: this.row[Item.icon], itemEff: gd.player.getSetState(NO_BEAMS) ? 0 : this.beam });
  }

  override removeFromView(): void {
    if (this._icon) stopTweens(this._icon);
    this._icon = this._light = null;
    this._nameTextField?.dispose();
    this._nameTextField = null;
    this.clearDropeEff();
    super.removeFromView();
  }

  override hitTest(x: number, y: number): boolean {
    return this.display !== null && Math.abs(x - this.x) < 24 && Math.abs(y - this.y + 8) < 22;
  }

  override dispose(): void {
    if (this.disposed) return;
    this.checkAttractToBag();
    super.dispose();
    DropEntity.gone(this);
  }
  returnToPool(): void {}

  /** Takes the drops that have vanished. The entity manager puts its pool here. */
  static gone: (drop: DropEntity) => void = () => {};
}
