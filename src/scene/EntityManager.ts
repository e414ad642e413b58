import { setting, text } from '../config/setting';
import { Capability } from '../core/Capability';
import { BEAST, DROP, HERO, MONSTER, NPC, PET, PLAYER } from '../core/entityType';
import { gd, goLive } from '../core/live';
import { clock, guarded } from '../engine/clock';
import type { Long } from '../net/Long';
import { CommonUtils } from '../util/CommonUtils';
import { EntityDisposeUtil } from '../util/EntityDisposeUtil';
import { ARpgBuffManager } from './ARpgBuffManager';
import { DropEntity } from './DropEntity';
import type { Entity } from './Entity';
import { SceneEffectManager } from './effects/SceneEffectManager';
import { EntityDeadFsm, EntityFreeFsm } from './fsm';
import type { GameObject, PlayerObject } from './GameObject';
import { GameObjectCreator } from './GameObjectCreator';
import { EntityInfo, sortInfos } from './info/EntityInfo';
import { LimitedPool } from './LimitedPool';
import { Minion } from './Minion';
import { Monster } from './Monster';
import { Npc } from './Npc';
import { Player } from './Player';
import { setModelInfo, setNpcId, setPlayerInfo } from './tuning';

type Dictionary<T extends Entity> = Record<string, T>;

/** A map on which a deselected monster keeps its bar. */
const KEEPS_BARS = 4401;
/** The names of the creatures that skill 13181, other skills, 16101 and 18101 call: while one lives, its skill rests. `zhaohuanType` of `monster` says the same as 2, 1, 3 and 4. */
const summons = [
  [setting(11806, text), 2],
  [setting(11804, text), 1],
  [setting(11808, text), 3],
  [setting(11810, text), 4],
] as const;
const DROPS = 50;
const DROPS_LOW_MEMORY = 30;

/** Owns every entity of the present map: makes, finds, selects and ends them, and lets them act. */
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
  readonly dropPools = new LimitedPool(DropEntity, Capability.iosH5LowMemory ? DROPS_LOW_MEMORY : DROPS);
  lastSelect: string | undefined;
  firstPlayer: Player | undefined;
  firstPet: Minion | undefined;
  controlPlayerID: Long | undefined;
  mouseRole: Entity | undefined;
  /** The class of players; maps may bring their own. */
  PLAYERCLASS: new (id: Long, type: number) => Player = Player;

  readonly setModelInfo = setModelInfo;
  readonly setNpcId = setNpcId;
  readonly setPlayerInfo = setPlayerInfo;

  static init(): EntityManager {
    const manager = new EntityManager();
    DropEntity.gone = drop => manager.dropPools.push(drop);
    goLive({ emIns: manager });
    return manager;
  }

  /** Makes an entity of a type for its data; none for types that aren't shown. */
  createEntity(type: number, id: Long, object: GameObject): Entity | undefined {
    if (type === PLAYER) return this.add(new this.PLAYERCLASS(id, PLAYER), this._playerDic, object);
    if (type === NPC) {
      const npc = this.add(new Npc(id, NPC), this._npcDic, object);
      npc.tryRequestRankInfo();
      return npc;
    }
    if (type === DROP) return this.add(this.dropPools.pop().reset(id), this._dropDic, object);
    if (type === BEAST || type === PET) {
      const minion = this.add(new Minion(id, type), this._minionDic, object);
      if (type === BEAST) this.claimSummon(minion);
      return minion;
    }
    if (type !== MONSTER) return undefined;
    const monster = this.add(new Monster(id, MONSTER), this._monsterDic, object);
    if (monster.config.isBoss === 1) this._bossDic[monster.uid] = monster;
    return monster;
  }

  private add<T extends Entity>(entity: T, dictionary: Dictionary<T>, object: GameObject): T {
    this._entityDic.set(entity.uid, entity);
    dictionary[entity.uid] = entity;
    if (entity instanceof Player && entity.realUid.equals(this.controlPlayerID)) this.firstPlayer = entity;
    entity.createComponents(object);
    entity.checkHide();
    return entity;
  }

  /** The own beast is there: its summon skill has nothing to do. */
  private claimSummon(minion: Minion): void {
    const { config, isOwn } = minion;
    if (!isOwn) return;
    this.firstPet = minion;
    const slot = config.zhaohuanType || summons.find(([names]) => names().includes(config.name))?.[1];
    if (slot) gd.arpgInst.petSkill[slot] = 0;
  }

  createEntityInfo(entity: Entity): EntityInfo {
    return new EntityInfo(entity);
  }

  getEntity = (key: string): Entity | undefined => this._entityDic.get(key);
  getAllEntity = (): IterableIterator<Entity> => this._entityDic.values();
  getAllNpc = (): Dictionary<Npc> => this._npcDic;
  getAllMonster = (): Dictionary<Monster> => this._monsterDic;
  getAllBoss = (): Dictionary<Monster> => this._bossDic;
  getAllPlayer = (): Dictionary<Player> => this._playerDic;
  getAllDrop = (): Dictionary<DropEntity> => this._dropDic;
  getAllMinion = (): Dictionary<Minion> => this._minionDic;
  get size(): number {
    return this._entityDic.size;
  }

  changeControlPlayer(id: Long): void {
    this.controlPlayerID = id;
  }

  /** Makes an entity the target of the own character; none clears it. The own escort cart can't be chosen. */
  selectEntity(key?: string): void {
    if (key !== undefined && key === gd.yabiao.lid?.toString()) return;
    if (this.firstPlayer) this.firstPlayer._entityTargetId = key;
    const entity = key === undefined ? undefined : this.getEntity(key);
    if (key !== this.lastSelect) this.markSelected(entity);
    this.lastSelect = key;
    const monster = entity?.entityType === MONSTER ? (entity as Monster) : undefined;
    if (monster && !monster.isDead) monster.noCore(false);
    const gathers = monster && CommonUtils.checkIsCJ(monster);
    gd.arpgInst.findCaiJiid = gathers ? monster.monsterObject.id : undefined;
  }

  private markSelected(entity: Entity | undefined): void {
    const old = this.lastSelect === undefined ? undefined : this.getEntity(this.lastSelect);
    if (old && gd.map.curMapId !== KEEPS_BARS) old.noCore(true);
    SceneEffectManager.Instance.addEntitySelect(entity);
    entity?.noCore(false);
    const fighter = entity !== undefined && [MONSTER, PLAYER, HERO].includes(entity.entityType);
    gd.arpgInst.choose(fighter ? entity : undefined);
  }

  /** Takes an entity off the map; false for an unknown one. */
  destoryEntity(key: string): boolean {
    const entity = this._entityDic.get(key);
    if (!entity) return false;
    for (const dictionary of [this._npcDic, this._monsterDic, this._bossDic, this._playerDic, this._dropDic, this._minionDic])
      delete dictionary[key];
    if (this.firstPlayer === entity) this.firstPlayer = undefined;
    // There may be others of them.
    if (this.firstPet === entity) this.firstPet = Object.values(this._minionDic).find(one => one.entityType === BEAST && one.isOwn);
    if (this.mouseRole === entity) this.mouseRole = undefined;
    if (gd.arpgInst.mDialogNPC === entity) this.firstPlayer?._entityAI?.closeNPCDialog(true);
    if (entity.entityType === DROP) EntityDisposeUtil.Instance.addTask(entity);
    else entity.dispose();
    this._entityDic.delete(key);
    return true;
  }

  destoryAllEntity(): void {
    for (const key of [...this._entityDic.keys()]) this.destoryEntity(key);
    EntityDisposeUtil.Instance.disposeAll();
    for (const key of Object.keys(this.eventDic)) delete this.eventDic[key];
  }

  /** Puts a player back to where its new data says. */
  resetPlayer(entity: Player, object: PlayerObject): Player {
    for (const { effects = [] } of Object.values(entity.playerObject.arpgBuffList))
      for (const id of effects) SceneEffectManager.Instance.getEffect(id)?.die();
    const { bornX, bornY, truehp, maxHp, trueInner, maxInner } = object;
    GameObjectCreator.playerPool.push(entity.playerObject);
    entity.createComponents(object);
    entity.comeBack();
    ARpgBuffManager.Instance.check(entity); // the old buffs may have held it
    entity.setBlood(truehp, maxHp, true, false);
    entity.setInner(trueInner, maxInner);
    entity.standOn(bornX, bornY);
    entity.changeFSMState(object.isDead ? EntityDeadFsm : EntityFreeFsm);
    return entity;
  }

  /** A setting of the role has changed: everybody answers it. */
  checkSystemSet(...keys: number[]): void {
    for (const entity of this._entityDic.values()) for (const key of keys) entity.checkSystemSet(key);
  }

  /** Ten times a second: every entity decides. */
  updateLogic(): void {
    const now = clock.now;
    for (const entity of [...this._entityDic.values()]) if (!entity.disposed) guarded('entity logic', () => entity.updateLogic(now));
    ARpgBuffManager.Instance.update();
    EntityDisposeUtil.Instance.update();
  }

  /** This part of the map can be seen now: displays are built and released. */
  look(left: number, top: number, right: number, bottom: number): void {
    for (const entity of this._entityDic.values()) {
      const { x, y } = entity;
      entity.setInView(x > left && x < right && y > top && y < bottom);
    }
  }

  /** Every frame: steps and figures move on. */
  update(now: number, ms: number): void {
    for (const entity of this._entityDic.values()) entity.update(now, ms);
    sortInfos();
  }
}
