import { chatPicker, runningActivities } from '../../core/doors';
import { gd, mStage, reminders, sounds, uim } from '../../core/live';
import { gameHeight } from '../../ui/gameHeight';
import { baseLayer } from '../../ui/MainLayer';
import type { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { ComposedWindow } from '../ComposedWindow';
import { from } from '../WindowPart';
import { FBButtonView } from './FBButtonView';
import { FightCountdown } from './FightCountdown';
import { GatherProgress } from './GatherProgress';
import { LowLife } from './LowLife';
import { StateLines } from './StateLines';
import { TargetBar } from './TargetBar';

const LEFT_PANEL = 226;
const TASK_DONE = { kind: 5, key: 9 };
/** Reminders of activities come this long after the home screen. */
const REMIND_AFTER = 1000;

/** The grid of activity buttons, as far as the frame leads it. */
interface ActivityGrid extends UIBase {
  changeShowOrHide?(show: boolean): void;
}

/** The home screen: it opens its regions as windows of their own and holds the small things that belong to none. */
export class MainUICtrlBase extends ComposedWindow {
  activeButtons?: ActivityGrid;
  smallmap?: UIBase;
  taskview?: UIBase;
  down?: UIBase;
  chatCtrl?: UIBase;
  /** Whether the regions may show: a full window hides them on a phone. */
  taskViewVisible = true;
  protected readonly target = new TargetBar(() => this.taskViewVisible);

  protected override myCreated(): void {
    this._filled = true;
    this.take(
      this.target,
      new FightCountdown(),
      new GatherProgress(this),
      new FBButtonView(this),
      new LowLife(this),
      new StateLines(this),
      {
        hears: [
          from(gd.player, {
            panels: () => this.activeButtons?.changeShowOrHide?.(gd.player.main_show),
            activityButtonGone: () => this.showGrid(false),
            leftMap: () => this.showGrid(true),
          }),
          from(gd.task, { bounties: () => this.showTaskComplete() }),
        ],
      },
    );
    this.takeFeatured('frameParts');
  }

  override refr(): void {
    chatPicker.open();
    gd.paimai.checkKFPaimai();
    gd.activity.checkReqActivityData();
    super.refr();
    this.after(REMIND_AFTER, () => reminders?.settime());
  }

  /** Opens a region, which waits with the others behind a full window; one whose window is missing leaves the rest as it is. */
  protected region<Window extends UIBase>(uiType: number): Window | undefined {
    const window = uim.show(uiType) as Window | undefined;
    if (window) window.visible = this.taskViewVisible;
    return window;
  }

  private showGrid(visible: boolean): void {
    if (this.activeButtons) this.activeButtons.visible = visible;
  }

  /** The left panel makes room while the character lies dead. */
  showH5HomeRightActive(): void {
    this.taskview = this.region(LEFT_PANEL);
  }
  hideH5HomeRightActive(): void {
    runningActivities.close();
    this.taskview = undefined;
  }

  private showTaskComplete(): void {
    const { stageWidth } = mStage;
    CommonUtils.showonceEffect('task_complete', baseLayer.get('tipLayer'), stageWidth / 2 - 420, gameHeight() / 2 - 400);
    sounds.playNormal(TASK_DONE.kind, TASK_DONE.key);
  }
}
