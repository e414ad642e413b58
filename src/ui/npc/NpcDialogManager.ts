import { phoneHome, runningActivities } from '../../core/doors';
import { featured } from '../../core/features';
import type { Group } from '../../engine/Group';
import { baseLayer } from '../MainLayer';
import type { NpcDialogBase } from './NpcDialogBase';

declare module '../../core/features' {
  interface Contributions {
    /** What NPCs show, by the kind of the dialog. */
    npcDialogs: Record<number, new () => NpcDialogBase>;
  }
}

const LAYER = 818;

/** Opens the dialogs of NPCs: one object for each kind, at most one at a time. */
export class NpcDialogManager {
  private static one?: NpcDialogManager;
  static get Instance(): NpcDialogManager {
    return (NpcDialogManager.one ??= new NpcDialogManager());
  }

  private readonly _tips: Record<number, NpcDialogBase | undefined> = {};
  private _curTip: NpcDialogBase | null = null;
  private _container!: Group;

  init(): void {
    this._container = baseLayer.getLayerByUIType(LAYER);
    for (const [kind, Dialog] of Object.entries(featured('npcDialogs'))) this._tips[Number(kind)] = new Dialog!();
  }

  get curTip(): NpcDialogBase | null {
    return this._curTip;
  }

  showTips(kind: number, data: unknown = null, from: unknown = null): void {
    const dialog = this._tips[kind];
    if (!dialog) return this.closeTip();
    this._curTip?.hide();
    this._curTip = dialog;
    dialog.tipsType = kind;
    dialog.visible = true;
    this._container.addChild(dialog).show(data, from);
    this.checkShowH5H5RightActiveCtrl(false);
  }

  closeTip(): void {
    this._curTip?.hide();
    this._curTip = null;
    const home = phoneHome.window as { taskViewVisible?: boolean } | undefined;
    if (home?.taskViewVisible !== false) this.checkShowH5H5RightActiveCtrl(true);
  }

  /** A full window that opens on a phone covers the dialog as it covers the home screen. */
  standBack(isCovered: boolean): void {
    if (!this._curTip) return;
    this._curTip.visible = !isCovered;
    this.checkShowH5H5RightActiveCtrl(false);
  }

  checkShowH5H5RightActiveCtrl(visible: boolean): void {
    const bar = runningActivities.window as { visible: boolean } | undefined;
    if (bar) bar.visible = visible;
  }
}
