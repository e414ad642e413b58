import { Item } from '../config/item';
import { Capability } from '../core/Capability';
import { featured } from '../core/features';
import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { cm, goLive, mStage } from '../core/live';
import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import type { Touch } from '../engine/events';
import type { Group } from '../engine/Group';
import { Scroller } from '../engine/Scroller';
import { gameHeight } from '../ui/gameHeight';
import { baseLayer } from '../ui/MainLayer';
import { ArmTipsSimple } from './equip/ArmTipsSimple';
import { ToolTipsSimple } from './item/ToolTipsSimple';
import { fitsInRow, standInRow } from './placement';
import type { TipBase, TipRecord } from './TipBase';

declare module '../core/features' {
  interface Contributions {
    /** Tooltips by their type. */
    tips: Record<number, new () => TipBase>;
  }
}

const LAYER = 803;
const ITEM = 1;
const APPEARANCE = 42;
/** Use types of items that change how the player looks. */
const APPEARANCE_USES = [4, 279];
/** Second panels that compare: equipment, and any other item. */
const COMPARE_ARM = 98;
const COMPARE_ITEM = 99;
/** Shown with this mode a tooltip stays until somebody closes it. */
const STAYS = 25;

/** Opens and closes every tooltip: one main panel, and up to two beside it that compare. */
export class TipsManager {
  private static one?: TipsManager;
  static get Instance(): TipsManager {
    return (TipsManager.one ??= new TipsManager());
  }

  secondTips: TipBase | null = null;
  secondToolTips: TipBase | null = null;
  /** A further second panel that a feature may bring. */
  secondSQTips: TipBase | null = null;
  thirdTips: TipBase | null = null;
  /** How many shows in a row came from a link: the tap on the link must not close what it opened. */
  linkAdd = 0;
  private readonly _tips: Record<number, TipBase | undefined> = {};
  private _curTip: TipBase | null = null;
  private _container!: Group;
  private staysOpen = false;
  /** The event that opened a tooltip is still on its way to the stage. */
  private fresh = false;
  /** What the mouse lay over when it opened a tooltip. */
  private told: DisplayObject | null = null;

  static create(): TipsManager {
    const manager = TipsManager.Instance;
    manager.init();
    goLive({ tips: manager });
    return manager;
  }

  /** Makes one tooltip for each type that the folders announced. */
  init(): void {
    this._container = baseLayer.getLayerByUIType(LAYER);
    for (const [type, Tip] of Object.entries(featured('tips'))) this._tips[Number(type)] = new Tip!();
    mStage.on('tap', this.clearHandler, this);
    mStage.on('over', ({ target }) => {
      if (this.fresh) this.told = target;
      else if (this.told?.disposed) this.closeTip(); // what has gone under the mouse hears no end of it
    });
    GameEventCenter.addListener(GameEvent.RESIZE, { centerEventHandler: () => this.placeAnew() });
    mStage.on('wheel', ({ delta }) => {
      if (!Capability.mobileUI) for (const tip of [this._curTip, this.secondTips]) tip?.roll(delta);
    });
  }

  get curTip(): TipBase | null {
    return this._curTip;
  }

  showTips(type: number, record: unknown = null, mode?: number, x = 0, y = 0, slot = 1, link = false): void {
    if (type === ITEM && this.changesLook(record as TipRecord | null)) type = APPEARANCE;
    const comparing = type === COMPARE_ARM || type === COMPARE_ITEM;
    const main = this._tips[type];
    if (slot === 1 && !main) return;
    if (slot === 1) this.linkAdd = link ? this.linkAdd + 1 : 0;
    if (!comparing && this._curTip && this._curTip.tipsType !== type) this.closeMain();
    this.hideothertips(slot === 3);
    const tip = slot === 1 ? main! : slot === 3 ? (this.thirdTips ??= new ArmTipsSimple()) : this.second(type, comparing);
    if (slot === 1) this._curTip = tip;
    if (slot === 1 || comparing) tip.tipsType = type;
    tip.visible = true;
    this._container.addChild(tip);
    tip.show(record, mode, x, y);
    this.placeRow();
    if (mode === STAYS && !comparing) this.clickCloseTip(true);
    this.fresh = true;
    clock.after(0, () => {
      this.fresh = false;
    });
  }

  /** An item that changes the player's look has a tooltip with a preview. */
  private changesLook(record: TipRecord | null): boolean {
    const row = record?.config ?? cm.item[record?.itemId ?? 0];
    return this._tips[APPEARANCE] !== undefined && APPEARANCE_USES.includes(row?.[Item.useType] ?? 0);
  }

  private second(type: number, comparing: boolean): TipBase {
    if (!comparing) return (this.secondTips ??= new ArmTipsSimple());
    if (!this.secondToolTips) {
      this.secondToolTips = type === COMPARE_ITEM ? new ToolTipsSimple() : new ArmTipsSimple();
      this.secondToolTips.showsuit = type === COMPARE_ITEM;
    }
    return this.secondToolTips;
  }

  /** Panels that compare stand right of the main one, all at one height. */
  private placeRow(): void {
    const second = [this.secondSQTips, this.secondTips, this.secondToolTips].find(tip => tip?.parent && tip.visible);
    const third = this.thirdTips?.parent && this.thirdTips.visible ? this.thirdTips : null;
    if (!this._curTip || !second) return;
    const [cellLeft] = (this._curTip.data as TipRecord | null)?.edges ?? [];
    const row = [this._curTip, second, ...(third ? [third] : [])];
    for (const tip of [...row].reverse()) if (!fitsInRow(row, mStage.stageWidth)) tip.narrow();
    standInRow(row, mStage.stageWidth, gameHeight(), cellLeft);
  }

  private placeAnew(): void {
    for (const tip of [this._curTip, this.secondSQTips, this.secondTips, this.secondToolTips, this.thirdTips])
      if (tip?.parent && tip.visible) tip.place();
    this.placeRow();
  }

  closeTip(): void {
    this.clickCloseTip(false);
    if (this.linkAdd > 1) {
      this.linkAdd = 0;
      return;
    }
    this.closeMain();
    this.hideothertips();
  }

  private closeMain(): void {
    this.told = null;
    this._curTip?.hide();
    this._curTip = null;
  }

  hideothertips(keepSecond = false): void {
    const others = keepSecond ? [this.thirdTips] : [this.thirdTips, this.secondSQTips, this.secondTips, this.secondToolTips];
    for (const tip of others) {
      if (!tip?.parent) continue;
      tip.visible = false;
      tip.hide();
      tip.data = null;
    }
  }

  /** Keeps the tooltips open when the player taps elsewhere. */
  clickCloseTip(stays: boolean): void {
    this.staysOpen = stays;
  }

  /** Puts the tooltips above everything, for the developer's tools. */
  gmControl(): void {
    this._container = baseLayer.get('eyiIpLayer');
    for (const type of [0, 1]) this._tips[type]?.removeSelf();
    for (const tip of [this.secondSQTips, this.secondTips, this.thirdTips]) if (tip) this._container.addChild(tip);
  }

  /** A tap elsewhere closes the tooltips, unless it belongs to what scrolls or has just opened them. What tells under the mouse ends by itself. */
  private clearHandler({ target }: Touch): void {
    const tip = this._curTip;
    if (!tip || this.staysOpen || this.fresh) return;
    if (!tip.isMenu && (tellsUnderMouse(target) || tip.scrolls(groupOf(target)))) return;
    if (tip.noclose) {
      tip.noclose = false;
      return;
    }
    this.closeTip();
  }
}

const tellsUnderMouse = (target: DisplayObject | null): boolean =>
  !Capability.mobileUI && !!target && (target.hears('out') || tellsUnderMouse(target.parent));

/** What holds the touched object. A tap beside all that scrolls counts as one on it. */
const groupOf = (target: DisplayObject): DisplayObject | null => (target instanceof Scroller ? target : target.parent);
