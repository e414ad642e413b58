import { cm } from '../core/live';
import type { Entity } from './Entity';
import type { EntityEffect } from './effects/EntityEffect';
import { fileOffset } from './effects/playEffect';
import { SceneEffectManager } from './effects/SceneEffectManager';

interface Place {
  x: number;
  y: number;
  /** 1 in front of the figure, else behind it. */
  pos: number;
  loop?: number;
  size?: number;
}

/** What a player can carry, and where. The places fit files that begin at the upper left corner of a figure. */
const PLACES = {
  lightRing: { x: 160, y: 150, pos: -1 },
  guard: { x: 160, y: 210, pos: 1 },
  shouhu: { x: 160, y: 210, pos: 1 },
  douqi: { x: 30, y: 0, pos: 1 },
  zhenfa: { x: 160, y: 150, pos: -1 },
  zhenfaItem: { x: 187, y: 203, pos: 1, size: 65 },
  shenyin: { x: 0, y: 0, pos: 1 },
  shenyinLow: { x: 0, y: 15, pos: 1 },
  junX: { x: 0, y: 0, pos: 1 },
  duplicateEntity: { x: 0, y: 0, pos: 1 },
  ying: { x: 0, y: 0, pos: 1 },
  yingShow: { x: 0, y: 0, pos: 1, loop: 1 },
} as const satisfies Record<string, Place>;

export type CarriedEffect = keyof typeof PLACES;

/** The effects that hang on a player, one of each kind. */
export class CarriedEffects {
  private readonly held = new Map<CarriedEffect, EntityEffect>();

  constructor(private readonly owner: Entity) {}

  /** Takes the place of what was there; 0 or nothing leaves it empty. */
  replace(kind: CarriedEffect, eid: number | undefined, place: CarriedEffect = kind): void {
    this.held.get(kind)?.die();
    this.held.delete(kind);
    if (!eid) return;
    const { pos, loop = -1, size = 0, ...corner }: Place = PLACES[place];
    const { x, y } = fileOffset(cm.effect[eid], corner.x, corner.y);
    const effect = SceneEffectManager.Instance.addEntityEffect(this.owner, eid, x, y, { loop, pos, size });
    if (effect) this.held.set(kind, effect);
  }

  has(kind: CarriedEffect): boolean {
    return this.held.has(kind);
  }
}
