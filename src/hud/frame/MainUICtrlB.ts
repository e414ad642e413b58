import { isForeignReview } from '../../core/host';
import { gd, mStage, sceneManager, uim } from '../../core/live';
import type { Group } from '../../engine/Group';
import { Rect } from '../../engine/Shape';
import { skin, withSkin } from '../../engine/skin';
import { SceneLayer } from '../../scene/layers';
import { baseLayer } from '../../ui/MainLayer';
import type { UIBase } from '../../ui/UIBase';
import { MainUICtrlBase } from './MainUICtrlBase';
import { MoneyStrip, moneyParts } from './MoneyStrip';

const HomemobileSkin = skin('homemobileSkin', { parts: moneyParts });

/** What is hidden of the scene while a full window covers it. */
const { static: statics, shadow, effectBelow, role, effectAbove, info, txtInfo } = SceneLayer;
const COVERED = [statics, shadow, effectBelow, role, effectAbove, info, txtInfo];
/** Windows of their own that go with the home screen: the link of a task, the list of targets. */
const ALONG = [224, 228];

/** The home screen of phones. */
export class MainUICtrlB extends withSkin(MainUICtrlBase, HomemobileSkin) {
  rocker?: UIBase;
  private money!: MoneyStrip;
  private readonly shade = Object.assign(new Rect(1, 1, 0x060a0d, 0.5), { touchEnabled: false });

  protected override myCreated(): void {
    super.myCreated();
    this.money = new MoneyStrip(this);
    this.take(this.money);
  }

  override refr(): void {
    super.refr();
    this.smallmap = this.region(213);
    this.rocker = this.region(231);
    this.activeButtons = this.region(217);
    if (!isForeignReview()) this.chatCtrl = this.region(212);
    this.showH5HomeRightActive();
    this.down = this.region(220);
  }

  override onResize(width: number, height: number): void {
    this.setSize(width, height);
    super.onResize(width, height);
  }

  /** Hides the home screen and what stands on the map, or shows them again. Before the first map there is nothing to hide. */
  showOrHideforMB(visible: boolean): void {
    const ground = sceneManager.getLayer(statics) as Group | undefined;
    if (!ground || (visible && ground.visible)) return;
    for (const number of COVERED) sceneManager.getLayer(number).visible = visible;
    this.taskViewVisible = visible;
    if (visible) this.shade.removeSelf();
    else baseLayer.get('sceneLayer').addChild(this.shade).setSize(mStage.stageWidth, mStage.stageHeight);
    const { chatCtrl, down, smallmap, taskview, activeButtons, rocker, target } = this;
    const along = ALONG.map(type => uim.getUI(type) as UIBase | undefined);
    for (const window of [chatCtrl, down, smallmap, taskview, activeButtons, rocker, target.window, ...along])
      if (window) window.visible = visible;
    (uim as { someTipsShowOrHinde?(visible: boolean): void }).someTipsShowOrHinde?.(visible);
    gd.bag.someTipsShowOrHinde(visible);
  }

  showOrHideMoney(show: boolean): void {
    this.money.visible = show;
  }
}
