import { mStage } from '../../core/live';
import { Button } from '../../engine/Button';
import type { DisplayObject, Point } from '../../engine/DisplayObject';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { isIn } from '../../engine/reach';
import { Rect } from '../../engine/Shape';
import { ease, tween } from '../../engine/tween';
import { baseLayer } from '../MainLayer';
import type { GuideStep } from './GuideBase';

interface Box extends Point {
  w: number;
  h: number;
}

/** On which side of the control the pointer stands, and where it points. */
const SIDES = {
  1: { dx: 0, dy: -1, arrow: 'down' },
  2: { dx: -1, dy: 0, arrow: 'right' },
  3: { dx: 0, dy: 1, arrow: 'up' },
  4: { dx: 1, dy: 0, arrow: 'left' },
} as const;

const ARROW = 34;
const GAP = 6;
const BOB = 8;
/** Windows move, and their parts find their places a moment after they open. */
const FOLLOW_EVERY = 100;
/** Steps that only mark their control. */
const WITHOUT_POINTER = [27, 31];

/** An arrow with a few words that shows the player what to touch next. It can darken all the rest. */
export class GuideView extends Group {
  readonly grp_point = new Group();
  private readonly corners = new Image('ui:select');
  private readonly shade: Rect[] = [];
  private control: DisplayObject | null = null;
  private step: GuideStep | null = null;
  private place = '';

  /** Points at a control. The view adds itself to the layer of the step, unless somebody else holds it. */
  init1(step: GuideStep, control: DisplayObject, _scaled = false, owner: Group | null = null): void {
    this.control = control;
    // A window points as long as it is open: no touch ends that.
    this.step = owner ? { ...step, model: 0 } : step;
    this.corners.touchEnabled = false;
    this.grp_point.touchChildren = false;
    this.addChild(this.corners);
    this.addChild(this.grp_point);
    if (!this.parent) (owner ?? baseLayer.getLayerByUIType(step.layerid)).addChild(this);
    this.build(step);
    this.follow();
    this.every(FOLLOW_EVERY, () => this.follow());
  }

  private build({ id, direction, showText }: GuideStep): void {
    const { dx, dy, arrow } = SIDES[direction] ?? SIDES[3];
    this.grp_point.disposeChildren();
    this.grp_point.visible = !WITHOUT_POINTER.includes(id);
    const pointer = this.grp_point.addChild(new Image(`ui:arrow.${arrow}`, ARROW, ARROW));
    const words = new Label({ size: 16, color: '#F4EAD3', pitch: 22 });
    words.html = showText;
    const [w, h] = [words.textWidth + 28, words.textHeight + 16];
    const half = ARROW / 2;
    const away = { x: dx * (half + GAP), y: dy * (half + GAP) };
    pointer.setPosition(away.x - half, away.y - half);
    if (showText) {
      const ground = this.grp_point.addChild(new Image('ui:plate', w, h));
      const beyond = half * 2 + GAP * 2;
      ground.setPosition(dx * (beyond + w / 2) - w / 2, dy * (beyond + h / 2) - h / 2);
      this.grp_point.addChild(words).setPosition(ground.x + 14, ground.y + 8);
    }
    tween(pointer, { loop: true })
      .to({ x: away.x - half + dx * BOB, y: away.y - half + dy * BOB }, 420, ease.quad.inOut)
      .to({ x: away.x - half, y: away.y - half }, 420, ease.quad.inOut);
    tween(this.corners, { loop: true }).to({ alpha: 0.4 }, 600).to({ alpha: 1 }, 600);
  }

  /** Stands beside the control, wherever it has moved. False when the control is gone. */
  follow(): boolean {
    const { control, step, parent } = this;
    if (!control?.stage || !step || !parent) return false;
    // While the control rests, or lies below a window or beyond the edge of a list, all other touches pass.
    if (step.model) this.visible = canBeTapped(control);
    const from = parent.globalToLocal(...points(control.localToGlobal(0, 0)));
    const to = parent.globalToLocal(...points(control.localToGlobal(control.width, control.height)));
    const box = { x: from.x, y: from.y, w: to.x - from.x, h: to.y - from.y };
    const place = JSON.stringify([box, mStage.stageWidth, mStage.stageHeight]);
    if (place === this.place) return true;
    this.place = place;
    const { dx, dy } = SIDES[step.direction] ?? SIDES[3];
    this.grp_point.setPosition(Math.floor(box.x + (box.w / 2) * (1 + dx)), Math.floor(box.y + (box.h / 2) * (1 + dy)));
    this.corners.setPosition(box.x - 4, box.y - 4).setSize(box.w + 8, box.h + 8);
    if (step.model) this.darken(box);
    return true;
  }

  /** Darkens everything but the control and keeps touches from it. */
  private darken({ x, y, w, h }: Box): void {
    const { stageWidth: W, stageHeight: H } = mStage;
    const pieces: Box[] = [
      { x: 0, y: 0, w: W, h: y },
      { x: 0, y: y + h, w: W, h: H - y - h },
      { x: 0, y, w: x, h },
      { x: x + w, y, w: W - x - w, h },
    ];
    pieces.forEach((piece, i) => {
      this.shade[i] ??= this.addChildAt(new Rect(0, 0, 0x060a0d, 0.5), 0);
      this.shade[i].setPosition(piece.x, piece.y).setSize(Math.max(0, piece.w), Math.max(0, piece.h));
    });
  }

  destroy(): void {
    this.dispose();
  }
}

/** A finger on the middle of a control reaches it, and its tap does something. */
function canBeTapped(control: DisplayObject): boolean {
  const { x, y } = control.localToGlobal(control.width / 2, control.height / 2);
  const rests = control instanceof Button && !control.enabled;
  return control.canBeSeen && !rests && isIn(mStage.touches.find(x, y), control);
}

const points = ({ x, y }: Point): [number, number] => [x, y];
