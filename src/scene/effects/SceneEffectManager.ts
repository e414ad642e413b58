import { Capability } from '../../core/Capability';
import { GameDefine } from '../../core/GameDefine';
import { cm, sounds } from '../../core/live';
import { Vars } from '../../core/settings';
import { clock } from '../../engine/clock';
import type { Group } from '../../engine/Group';
import type { Long } from '../../net/Long';
import { CacheManager } from '../cache/CacheManager';
import type { Entity } from '../Entity';
import { layer } from '../layers';
import type { EffectRow } from '../rows';
import { EntityEffect } from './EntityEffect';
import { contains, NormalEffect, type Rectangle, SkillBullet } from './NormalEffect';
import { effectSize } from './playEffect';
import { SelectMark } from './SelectMark';

/** What an effect on the scene can be told; everything may be left out. */
export interface EffectOptions {
  /** It stays on this entity. */
  target?: Entity | null;
  /** How often it plays; -1, the usual, for ever. */
  loop?: number;
  /** Milliseconds until it begins. */
  delay?: number;
  facing?: number;
  sound?: number;
  /** In percent, as is `alpha`. */
  scale?: number;
  dx?: number;
  dy?: number;
  /** In degrees. */
  rotation?: number;
  /** False: left out when memory is short or a window covers the scene. */
  force?: boolean;
  /** A footprint: it is seen where it was left, not where its files begin. */
  footEff?: boolean;
  alpha?: number;
}

/** Where a skill that flies comes from and where it goes. */
export interface Flight extends EffectOptions {
  aimX: number;
  aimY: number;
  bindex: number;
  arrived(): void;
}

/** Everything that flashes, loops or flies in the world and is no entity. */
export class SceneEffectManager {
  static readonly Instance = new SceneEffectManager();

  private readonly _effectDic = new Map<number, NormalEffect | EntityEffect>();
  /** Those that stand on a layer of the scene. */
  private readonly onLayers = new Set<NormalEffect>();
  private _curRect: Rectangle | null = null;
  private selectEffect: SelectMark | null = null;
  private lastId = 0;

  /** Plays an effect on a layer of the scene; none when it would be wasted. */
  addEffect(eid: number, x: number, y: number, layerId: number, options: EffectOptions = {}): NormalEffect | undefined {
    const { force = true, loop = -1, footEff } = options;
    const row = cm.effect[eid];
    if (!row || (!force && this.isShort())) return undefined;
    if (loop !== -1 && this._curRect && !contains(this._curRect, x, y)) return undefined;
    return this.put(
      new NormalEffect(
        ++this.lastId,
        eid,
        row,
        layer(layerId),
        { ...placeOf(x, y, row, options), seenAt: footEff ? { x, y } : undefined },
        this.returnEffect,
      ),
      options,
    );
  }

  /** The same in any group: an item effect in a window. It is seen at once, wherever the camera is. */
  addEffect2(eid: number, container: Group, x: number, y: number, options: EffectOptions = {}): NormalEffect | undefined {
    const row = cm.effect[eid];
    if (!row) return undefined;
    const place = { ...placeOf(x, y, row, options), everywhere: true };
    const effect = new NormalEffect(++this.lastId, eid, row, container, place, this.returnEffect);
    effect.addToView();
    return this.put(effect, options);
  }

  private put<T extends NormalEffect>(effect: T, { sound = 0, delay = 0 }: EffectOptions): T {
    this._effectDic.set(effect.id, effect);
    this.onLayers.add(effect);
    if (this._curRect) effect.updateRect(this._curRect);
    this.sound(effect.id, sound, delay);
    return effect;
  }

  /** An effect is heard when it begins, if it still does. */
  private sound(id: number, sound: number, delay: number): void {
    const play = () => void (this._effectDic.has(id) && sounds?.playSound(sound));
    if (sound && delay > 0) clock.after(delay, play);
    else if (sound) play();
  }

  /** On phones skills of others are left out while memory is short or nobody sees the scene. */
  private isShort(): boolean {
    const short = Capability.mobileUI && (CacheManager.Instance.cacheSize > Capability.ActionLoadSlow || Capability.onBack > 0);
    if (short && Vars.openLogTest) console.log('cacheSize:', CacheManager.Instance.cacheSize);
    return short;
  }

  /** Plays an effect that goes with an entity; `size` is in percent and else the one of its files. */
  addEntityEffect(
    entity: Entity,
    eid: number,
    x: number,
    y: number,
    { loop = -1, pos = 1, delay = 0, size = 0 }: { loop?: number; pos?: number; delay?: number; size?: number } = {},
  ): EntityEffect | undefined {
    const row = cm.effect[eid];
    if (!row || (loop !== -1 && (!entity.inView || entity.getHideDisplay()))) return undefined;
    const place = {
      x,
      y,
      pos,
      loop,
      startTime: delay > 0 ? clock.now + delay : 0,
      size: size > 0 ? size / 100 : effectSize(row),
    };
    const effect = new EntityEffect(++this.lastId, eid, row, entity, place, this.returnEffect);
    this._effectDic.set(effect.id, effect);
    entity.addEffect(effect);
    return effect;
  }

  /** Lets a skill fly; none when its effect has no row. */
  addSkillBullet(eid: number, x: number, y: number, layerId: number, flight: Flight): SkillBullet | undefined {
    const row = cm.effect[eid];
    if (!row) return undefined;
    const { aimX, aimY, bindex, arrived } = flight;
    const place = { ...placeOf(x, y, row, flight), loop: -1 };
    const bullet = new SkillBullet(++this.lastId, eid, row, layer(layerId), place, this.returnEffect, { x: aimX, y: aimY }, bindex);
    bullet.flyComplete = arrived;
    return this.put(bullet, flight);
  }

  private readonly groundBuffs = new Map<string, NormalEffect>();

  /** A buff that lies on a cell: the same one again takes the place of the old one. */
  addBuffEffect(lid: Long, buffId: number, gridX: number, gridY: number, layerId: number, loop = -1): void {
    this.removeBuffEffect(lid);
    const effects = cm.bufferEffects[cm.buff[buffId]?.buffeffect ?? 0] ?? [];
    const { MAP_GRID_WIDTH, MAP_GRID_HEIGHT } = GameDefine;
    const x = (gridX + 0.5) * MAP_GRID_WIDTH;
    const y = (gridY + 0.5) * MAP_GRID_HEIGHT;
    const effect = effects[0] && this.addEffect(effects[0].effect, x, y, layerId, { loop });
    if (effect) this.groundBuffs.set(lid.toString(), effect);
  }
  removeBuffEffect(lid: Long): void {
    this.groundBuffs.get(lid.toString())?.die();
    this.groundBuffs.delete(lid.toString());
  }

  /** Marks the selected entity; none takes the mark away. */
  addEntitySelect(entity?: Entity): void {
    this.selectEffect?.die();
    this.selectEffect = entity ? new SelectMark(++this.lastId, entity, this.returnEffect) : null;
    if (this.selectEffect) entity!.addEffect(this.selectEffect);
  }

  getEffect(id: number): NormalEffect | EntityEffect | undefined {
    return this._effectDic.get(id);
  }

  /** An effect has ended. */
  readonly returnEffect = (id: number): void => {
    const effect = this._effectDic.get(id);
    this._effectDic.delete(id);
    if (effect instanceof NormalEffect) this.onLayers.delete(effect);
  };

  /** The camera has moved: `view` is what is seen, in map pixels. */
  setRect(view: Rectangle): void {
    this._curRect = view;
    for (const effect of this.onLayers) effect.updateRect(view);
  }

  update(now: number, ms: number): void {
    for (const effect of this.onLayers) effect.update(now, ms);
  }

  destoryAllEffect(): void {
    for (const effect of [...this._effectDic.values()]) effect.die();
    this.selectEffect = null;
    this.groundBuffs.clear();
    this._curRect = null;
  }

  get count(): number {
    return this._effectDic.size;
  }
}

function placeOf(x: number, y: number, row: EffectRow, options: EffectOptions) {
  const { target = null, loop = -1, delay = 0, facing = row.dir ?? 0, scale = 0, rotation = 0, alpha = 100, dx = 0, dy = 0 } = options;
  return {
    x,
    y,
    dx,
    dy,
    target,
    loop,
    facing,
    rotation,
    alpha: alpha / 100,
    startTime: delay > 0 ? clock.now + delay : 0,
    size: scale > 0 ? scale / 100 : effectSize(row),
  };
}
