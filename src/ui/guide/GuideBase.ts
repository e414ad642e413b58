import type { Cell } from '../../config/cm';
import { splitText } from '../../config/split';
import { uim } from '../../core/live';
import { clock } from '../../engine/clock';
import type { DisplayObject } from '../../engine/DisplayObject';
import { Group } from '../../engine/Group';
import { ItemRenderer } from '../../engine/List';
import { Scroller } from '../../engine/Scroller';
import { RoleModel } from '../../net/modules/RoleModel';
import type { GuideManager } from './GuideManager';
import { GuideView } from './GuideView';

/** A row of `guideStepCfg`. */
export interface GuideStepRow {
  id: number;
  /** On which edge of the control the pointer stands: 1 top, 2 left, 3 bottom, 4 right. */
  direction: 1 | 2 | 3 | 4;
  showText?: string;
  /** Everything else is darkened and takes no touch. */
  model?: number;
  /** The window type whose layer holds the pointer. */
  layerid: number;
  /** 1 on the first step: the guide ends the one that runs. */
  force?: number;
  /** What the pointer shows: a window type and the name of a part, joined by "#". */
  control?: Cell;
}

export interface GuideStep extends GuideStepRow {
  /** 1 when the player has done it. */
  _status: 0 | 1;
}

const Status = { waiting: 0, running: 1, finished: 2 } as const;
/** The guide that leads to maps again and again. */
const REPEATABLE = 23;
const LOOK_EVERY = 200;
/** A control that doesn't come within ten seconds ends the guide. */
const MOST_LOOKS = 50;

/** The part of a name anywhere in a group. */
function partOf(group: Group, name: string): DisplayObject | undefined {
  for (const child of group.children) {
    if (child.name === name && child.visible) return child;
    const found = child instanceof Group && child.visible ? partOf(child, name) : undefined;
    if (found) return found;
  }
  return undefined;
}

/** What is tapped for a part: its whole row, where it takes no touch itself. */
function tappedFor(part?: DisplayObject): DisplayObject | undefined {
  let at: DisplayObject | null | undefined = part?.touchEnabled ? null : part?.parent;
  while (at && !(at instanceof ItemRenderer)) at = at.parent;
  return at ?? part;
}

/** Leads the player through a few touches, one after the other. */
export class GuideBase {
  _status: 0 | 1 | 2 = Status.waiting;
  _curStep = 0;
  /** How often it may start; negative: without limit. */
  canActiveTimes = -1;
  /** How often it has started; the zone keeps the number. */
  curActivedTimes = 0;
  findUiControlTimes = 0;
  close = false;
  delay = 0;
  private _view: GuideView | null = null;
  private control: DisplayObject | null = null;
  private timer = 0;

  constructor(
    readonly _type: number,
    readonly _steps: readonly GuideStep[],
    private readonly manager: GuideManager,
  ) {}

  get view(): GuideView | null {
    return this._view;
  }

  active(): void {
    const spent = this.canActiveTimes >= 0 && this.curActivedTimes >= this.canActiveTimes;
    if (this._status === Status.finished || this._view || spent) {
      this.manager.ingGuide = this.manager.isAnyGuideActived();
      return;
    }
    this.curActivedTimes++;
    RoleModel.ins().send23(this._type, undefined, undefined, this.curActivedTimes, -1);
    this._status = Status.running;
    this.findUiControlTimes = 0;
    this._curStep = this._steps.filter(step => step._status === 1).length;
    clock.cancel(this.timer); // it may wait for its control already
    this.timer = clock.every(LOOK_EVERY, () => this.look());
    this.showCurStepView();
  }

  /** Points at the control of the present step, as soon as it is there. */
  showCurStepView(): void {
    const step = this._steps[this._curStep];
    if (!step) return this.overActive();
    const [uiType, name] = splitText(step.control);
    const window = uim.getUI(Number(uiType));
    const control = window instanceof Group && name ? tappedFor(partOf(window, name)) : undefined;
    if (!control?.stage) return;
    for (let at = control.parent; at; at = at.parent) if (at instanceof Scroller) at.revealPart(control);
    this.findUiControlTimes = 0;
    this.control = control.on('tap', this.next, this);
    this._view = new GuideView();
    this._view.init1(step, control);
  }

  /** The pointer follows its control; when that is gone, the guide looks for it again. */
  private look(): void {
    if (this._view?.follow()) return;
    this.dropView();
    if (++this.findUiControlTimes > MOST_LOOKS) this.cancelGuide();
    else this.showCurStepView();
  }

  private next(): void {
    const step = this._steps[this._curStep];
    if (step) step._status = 1;
    this._curStep++;
    this.dropView();
    this.showCurStepView();
  }

  private dropView(): void {
    this.control?.off('tap', this.next, this);
    this.control = null;
    this._view?.destroy();
    this._view = null;
  }

  private stop(): void {
    clock.cancel(this.timer);
    this.dropView();
    this._curStep = 0;
    this.manager.ingGuide = false;
  }

  /** The last step is done. */
  overActive(): void {
    this.stop();
    if (this._type === REPEATABLE) {
      this.reset(Status.waiting);
      return;
    }
    this._status = Status.finished;
    for (const step of this._steps) {
      this.manager.ActiveTypeGuide(step.id);
      step._status = 1;
    }
  }

  reset(status: 0 | 1): void {
    this._status = status;
    for (const step of this._steps) step._status = 0;
  }

  /** Ends the guide where it stands; it can start again: from its first step, when nothing is there to go on with. */
  cancelGuide(): void {
    if (this._status !== Status.running) return;
    const isLost = !this._view;
    this.stop();
    if (isLost) this.reset(Status.waiting);
    else this._status = Status.waiting;
  }
}
