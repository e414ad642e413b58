import { itemPicture } from '../../art/names';
import type { Cell } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { clock } from '../../engine/clock';
import type { Point } from '../../engine/DisplayObject';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { addresses } from '../../engine/resources';
import { ease, tween } from '../../engine/tween';
import { SceneEffectManager } from '../../scene/effects/SceneEffectManager';
import { baseLayer } from '../../ui/MainLayer';
import { GlobelUtil } from '../../util/GlobelUtil';
import { Logic } from '../../util/Logic';

/** An icon at a point of the stage. */
export interface FlyingIcon extends Point {
  icon: Cell;
}

const FLIGHT = 800;
const SIDE = 48;
/** Icons of one list set out one after the other. */
const GAP = 100;
/** The beam of a drop stands here on its icon. */
const BEAM = 20;

const pictureOf = (icon: Cell): string => {
  const address = ResUrl.url(String(icon ?? ''), 8);
  return addresses.of(address) ? address : itemPicture({ icon: String(icon ?? ''), quality: 2 });
};

/** Icons that fly: to the bag, to a slot, or to wherever a window wants them. */
export class ItemEffects {
  static readonly Instance = new ItemEffects();

  /** Flights of `add2` that are on their way, and its queue. */
  private readonly curTweenBitMap = new Set<Group>();
  private readonly timers = new Set<number>();

  /** Items fly from where they are to the bag. */
  add(items: readonly FlyingIcon[]): void {
    const bag = GlobelUtil.pointsDic.bag;
    if (bag) for (const [at, item] of items.entries()) clock.after(at * GAP, () => this.fly(item, bag));
  }

  /** Icons fly one after the other to a point. */
  add2(items: readonly FlyingIcon[], x: number, y: number): void {
    for (const [at, item] of items.entries()) {
      const timer = clock.after(at * GAP, () => {
        this.timers.delete(timer);
        const flight = this.fly(item, { x, y }, () => this.curTweenBitMap.delete(flight));
        this.curTweenBitMap.add(flight);
      });
      this.timers.add(timer);
    }
  }

  /** No more icons set out. */
  clearTime2(): void {
    for (const timer of this.timers) clock.cancel(timer);
    this.timers.clear();
  }

  /** Ends the flights of `add2`, also those on their way. */
  stopXunBaoTween(): void {
    this.clearTime2();
    for (const flight of this.curTweenBitMap) flight.dispose();
    this.curTweenBitMap.clear();
  }

  /** A drop that is picked up flies to the bag, with its beam. */
  add3({ itemEff, ...item }: FlyingIcon & { itemEff?: number }): void {
    const bag = GlobelUtil.pointsDic.bag;
    if (!bag) return;
    const row = itemEff ? cm.effect[itemEff] : undefined;
    const beams = row && (!row.beamCondition || Logic.checkCondition(row.beamCondition));
    const flight = this.fly(item, bag, () => beam?.dispose());
    const beam = beams ? SceneEffectManager.Instance.addEffect2(itemEff!, flight, BEAM + (row.x ?? 0), BEAM + (row.y ?? 0)) : undefined;
  }

  /** A piece that is put on flies to its slot, which then shows it. */
  addEquipFly({ endPoint, ...item }: FlyingIcon & { endPoint: Point }): void {
    this.fly(item, endPoint, () => gd.player.wornChanged());
  }

  private fly({ icon, x, y }: FlyingIcon, end: Point, done = () => {}): Group {
    const flight = baseLayer.get('tipLayer').addChild(new Group());
    flight.touchChildren = false;
    flight.addChild(new Image(pictureOf(icon), SIDE, SIDE));
    tween(flight.setPosition(x, y))
      .to({ x: end.x, y: end.y, scale: 0.6 }, FLIGHT, ease.quad.inOut)
      .call(() => {
        flight.dispose();
        done();
      });
    return flight;
  }
}
