import { gd, goLive } from '../core/live';
import type { Entities } from '../core/world';
import { clock } from '../engine/clock';
import type { Long } from '../net/Long';
import { EntityDisposeUtil } from '../util/EntityDisposeUtil';
import { DropEntity } from './DropEntity';
import type { Entity } from './Entity';
import { cellCenter } from './Entity';
import { EntityDeadFsm, EntityFreeFsm } from './fsm';
import type { GameObject, MonsterObject, PlayerObject } from './GameObject';
import { Minion, Monster } from './Monster';
import { Npc } from './Npc';
import { Player } from './Player';

type Dictionary<T extends Entity> = Record<string, T>;

/** Owns every entity of the present map. */
export class EntityManager {
  private readonly _entityDic = new Map<string, Entity>();
  private readonly _npcDic: Dictionary<Npc> = {};
  private readonly _monsterDic: Dictionary<Monster> = {};
  private readonly _bossDic: Dictionary<Monster> = {};
  private readonly _playerDic: Dictionary<Player> = {};
  private readonly _dropDic: Dictionary<DropEntity> = {};
  private readonly _minionDic: Dictionary<Minion> = {};
  /** Effects of map events, by the event's id. */
  readonly eventDic: Record<string, number> = {};
  lastSelect: string | undefined;
  firstPlayer: Player | undefined;
  firstPet: Minion | undefined;
  controlPlayerID: Long | undefined;
  mouseRole: Entity | undefined;
  /** The class of players; maps may bring their own. */
  PLAYERCLASS: new (id: Long, type: number) => Player = Player;

  static init(): EntityManager {
    const manager = new EntityManager();
    goLive({ emIns: manager as unknown as Entities });
    return manager;
  }

  createEntity(type: number, id: Long, object: GameObject): Entity | undefined {
    const key = id.toString();
    const make = <T extends Entity>(entity: T, dictionary: Dictionary<T>): T => {
      this._entityDic.set(key, entity);
      dictionary[key] = entity;
      if (id.equals(this.controlPlayerID)) this.firstPlayer = entity as unknown as Player;
      entity.createComponents(object);
      entity.checkHide();
      return entity;
    };
    if (type === 6) return make(new this.PLAYERCLASS(id, 6), this._playerDic);
    if (type === 5) return make(new Npc(id, 5), this._npcDic);
    if (type === 3) return make(new DropEntity(id, 3), this._dropDic);
    if (type === 7 || type === 9) {
      const minion = make(new Minion(id, type), this._minionDic);
      if (type === 7 && minion.mine && (object as MonsterObject).masterId?.equals(gd.player.uid)) this.firstPet = minion;
      return minion;
    }
    if (type !== 4) return undefined;
    const monster = make(new Monster(id, 4), this._monsterDic);
    if ((object as MonsterObject).config.isBoss === 1) this._bossDic[key] = monster;
    return monster;
  }

  getEntity = (key: string): Entity | undefined => this._entityDic.get(key);
  getAllEntity = (): IterableIterator<Entity> => this._entityDic.values();
  getAllNpc = (): Dictionary<Npc> => this._npcDic;
  getAllMonster = (): Dictionary<Monster> => this._monsterDic;
  getAllBoss = (): Dictionary<Monster> => this._bossDic;
  getAllPlayer = (): Dictionary<Player> => this._playerDic;
  getAllDrop = (): Dictionary<DropEntity> => this._dropDic;
  getAllMinion = (): Dictionary<Minion> => this._minionDic;

  changeControlPlayer(id: Long): void {
    this.controlPlayerID = id;
  }

  /** Makes an entity the target of the own character; none clears it. */
  selectEntity(key?: string): void {
    const cart = gd.yabiao.lid;
    if (cart && key === cart.toString()) return;
    if (this.firstPlayer) this.firstPlayer._entityTargetId = key;
    if (key !== this.lastSelect) {
      if (this.lastSelect !== undefined && gd.map.curMapId !== KEEPS_BARS) this.getEntity(this.lastSelect)?.noCore(true);
      const entity = key === undefined ? undefined : this.getEntity(key);
      entity?.noCore(false);
      gd.arpgInst.sendNotif(entity && [4, 6, 8].includes(entity.entityType) ? 420 : 427, entity);
    }
    this.lastSelect = key;
  }

  /** Takes an entity off the map; false for an unknown one. */
  destoryEntity(key: string): boolean {
    const entity = this._entityDic.get(key);
    if (!entity) return false;
    for (const dictionary of [this._npcDic, this._monsterDic, this._bossDic, this._playerDic, this._dropDic, this._minionDic])
      delete dictionary[key];
    this._entityDic.delete(key);
    if (this.firstPlayer === entity) this.firstPlayer = undefined;
    if (this.firstPet === entity) this.firstPet = undefined;
    if (this.mouseRole === entity) this.mouseRole = undefined;
    if (entity.entityType === 3) EntityDisposeUtil.Instance.addTask(entity);
    else entity.dispose();
    return true;
  }

  destoryAllEntity(): void {
    for (const key of [...this._entityDic.keys()]) this.destoryEntity(key);
    EntityDisposeUtil.Instance.disposeAll();
    for (const key of Object.keys(this.eventDic)) delete this.eventDic[key];
  }

  /** Puts an entity back to where its new data says. */
  resetPlayer(entity: Player, object: PlayerObject): Player {
    entity.createComponents(object);
    const { x, y } = cellCenter(object.bornX, object.bornY);
    entity.setPosition(object.bornX, object.bornY);
    entity.setPixelPosition(x, y);
    entity.changeFSMState(object.isDead ? EntityDeadFsm : EntityFreeFsm);
    return entity;
  }

  /** Ten times a second: every entity decides. */
  updateLogic(): void {
    const now = clock.now;
    for (const entity of [...this._entityDic.values()]) if (!entity.disposed) entity.updateLogic(now);
    EntityDisposeUtil.Instance.update();
  }

  /** Every frame: steps and figures move on. */
  update(now: number, ms: number): void {
    for (const entity of this._entityDic.values()) entity.update(now, ms);
  }
}

/** A map on which a deselected monster keeps its bar. */
const KEEPS_BARS = 4401;
