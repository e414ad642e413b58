import type { BuffRow } from '../config/rows';
import { numbers, setting } from '../config/setting';
import { cm, emIns, gd } from '../core/live';
import { logOnce } from '../core/logOnce';
import type { FilterKind } from '../engine/view';
import { DateUtil } from '../util/DateUtil';
import type { AnimalEntity } from './AnimalEntity';
import { AnimationType } from './AnimationType';
import { SceneEffectManager } from './effects/SceneEffectManager';
import type { ARpgBuffVO } from './GameObject';
import type { Player } from './Player';

/** The buffs that put their bearer into another body. */
const bodyBuffs = setting(990110, numbers());

/** A buff that the zone gives to somebody. */
export interface SKillBuffAdd {
  targetId: string;
  /** The buff itself, and its row. */
  lid: number;
  buffid: number;
  /** In seconds of server time. */
  time: number;
  param: string;
  zlHuanHuaId: number;
  overLying: number;
}

/** What a buff does to its bearer; `shows` adds the effects of its code. */
interface Power {
  /** Paralysed, rooted, slowed, blinded. */
  state?: 'mabi' | 'dingshen' | 'conntRun' | 'blind';
  tint?: FilterKind;
  /** Colours the paralysis effect, too. */
  marks?: true;
  shows?: true;
}

const POWERS: Readonly<Record<number, Power>> = {
  3005: { state: 'mabi', tint: 'stone', marks: true },
  1010: { state: 'mabi', tint: 'frost', marks: true },
  251001: { state: 'mabi', shows: true },
  4007001: { state: 'mabi', shows: true },
  3011: { state: 'dingshen', shows: true },
  30: { state: 'conntRun', tint: 'frost' },
  1104: { tint: 'stone' },
  3148: { tint: 'green' },
  3150: { tint: 'red' },
  7003: { state: 'blind' },
  1019: { shows: true },
};
const OTHER: Power = { shows: true };
/** The code that makes its bearer somebody else. */
const TRANSFORMED = 1019;
const TRANSFORMATION_SKIN = 106;

const codeOf = (buff: ARpgBuffVO): number | undefined => buff.zlHuanHuaId || cm.buff[buff.buffId]?.buffeffect;

/** Turns the buffs of fighters into states, colours and effects, and takes them back. */
export class ARpgBuffManager {
  static readonly Instance = new ARpgBuffManager();

  /** Buffs that end by themselves, with their bearers. */
  private readonly running = new Map<ARpgBuffVO, AnimalEntity>();

  addBuff(entity: AnimalEntity, { lid, buffid, time, param, zlHuanHuaId, overLying }: SKillBuffAdd): void {
    const known = entity.fighterObject.arpgBuffList[lid];
    if (known) this.endEffects(known);
    const buff: ARpgBuffVO = { id: lid, buffId: buffid, endTime: time, entityId: entity.uid, param, zlHuanHuaId, overLying };
    entity.fighterObject.arpgBuffList[lid] = buff;
    this.check(entity);
    gd.arpgInst.buffCame(entity, lid);
  }

  /** Every logic tick: what is over goes. A buff that was given anew, or whose bearer was, is another one. */
  update(): void {
    const now = DateUtil.serverNow() / 1000;
    for (const [buff, entity] of this.running) {
      const isHeld = !entity.disposed && entity.fighterObject.arpgBuffList[buff.id] === buff;
      if (!isHeld) this.running.delete(buff);
      else if (buff.endTime <= now) this.removeBuff(entity, buff.id);
    }
  }

  /** Derives states and colours from all buffs of a fighter, also of one who has come with them. The last colour wins. */
  check(entity: AnimalEntity): void {
    const wasBlind = entity.blind;
    entity.mabi = entity.dingshen = entity.conntRun = entity.blind = false;
    let tint: FilterKind | null = null;
    let marked = false;
    let shape: BuffRow | undefined;
    for (const buff of Object.values(entity.fighterObject.arpgBuffList)) {
      if (buff.endTime > 0) this.running.set(buff, entity);
      const code = codeOf(buff);
      if (code === undefined) continue;
      const power = POWERS[code] ?? OTHER;
      if (power.state) entity[power.state] = true;
      marked ||= power.marks === true;
      tint = power.tint ?? tint;
      if (code === TRANSFORMED) shape = cm.buff[buff.buffId];
      if (power.shows) this.showEffects(entity, buff, code);
    }
    if (entity.blind !== wasBlind) this.setShiMing(entity);
    this.setBianshen(entity, shape);
    entity.setBodyFilter(tint);
    entity.changeEffectMB(marked);
    this.changeBody(entity);
  }

  /** Some buffs put their bearer into another body for as long as they last. */
  private changeBody(entity: AnimalEntity): void {
    const { fighterObject: fighter } = entity;
    const changed = Object.values(fighter.arpgBuffList).some(({ buffId }) => bodyBuffs().includes(buffId));
    if (changed === fighter.isUseBuffSkill) return;
    fighter.isUseBuffSkill = changed;
    (entity as Partial<Player>).changefashen?.();
  }

  private showEffects(entity: AnimalEntity, buff: ARpgBuffVO, code: number): void {
    for (const { effect, x = 0, y = 0, delaytime } of cm.bufferEffects[code] ?? []) {
      if ([...entity._effects].some(({ eid }) => eid === effect)) continue;
      const made = SceneEffectManager.Instance.addEntityEffect(entity, effect, x, y, { delay: delaytime });
      if (made) (buff.effects ??= []).push(made.id);
    }
  }

  private endEffects(buff: ARpgBuffVO): void {
    for (const id of buff.effects?.splice(0) ?? []) SceneEffectManager.Instance.getEffect(id)?.die();
  }

  removeBuff(entity: AnimalEntity, id: number): void {
    const { arpgBuffList } = entity.fighterObject;
    const buff = arpgBuffList[id];
    if (buff) {
      this.running.delete(buff);
      delete arpgBuffList[id];
      const row = cm.buff[buff.buffId];
      if (!row) return logOnce(`buff表不存在id为 ${buff.buffId} buff`);
      this.endEffects(buff);
      if (row.bufferEffectType === TRANSFORMATION_SKIN) (entity as Player).clearHenShin?.();
      this.check(entity);
    }
    gd.arpgInst.buffWent(entity, id);
  }

  /** The own character has lost its sight, or has it again: names and bars of others go with it. */
  private setShiMing(entity: AnimalEntity): void {
    if (entity.isFirst) for (const other of emIns.getAllEntity()) other.checkInfoInview();
  }

  /** Shows a fighter as a creature; without a shape who had one is itself again. */
  private setBianshen(entity: AnimalEntity, shape: BuffRow | undefined): void {
    if (!shape && !entity.shaped) return;
    entity.shaped = !!shape;
    if (!shape) entity.animal?.setModel(AnimationType.FSBody, entity.fighterObject.henshinModel);
    else entity.animal?.setModel(AnimationType.FSBody, Math.trunc(Number(shape.parameter)) || 0, { as: 'monster', name: shape.name });
  }

  /** The map is left. */
  clear(): void {
    this.running.clear();
  }
}
