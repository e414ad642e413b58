import { Capability } from '../core/Capability';
import { emIns, gd, objectCreator, sceneManager, sounds } from '../core/live';
import { present } from '../core/present';
import { type IObserver, Subject } from '../core/Subject';
import type { Long } from '../net/Long';
import type { In } from '../net/records';
import type { AnimalEntity } from '../scene/AnimalEntity';
import { ARpgBuffManager } from '../scene/ARpgBuffManager';
import { AIManager } from '../scene/ai/AIManager';
import type { DropEntity } from '../scene/DropEntity';
import { cellCenter, type Entity } from '../scene/Entity';
import type { EntityManager } from '../scene/EntityManager';
import { EntityDeadFsm, EntityForceMoveFsm, EntityFreeFsm, EntityMoveFsm, EntityYeManFsm, showStep } from '../scene/fsm';
import type { DropObject, GameObject, MonsterObject, NpcObject, PlayerObject } from '../scene/GameObject';
import type { Player } from '../scene/Player';
import { appearance } from './appearance';
import { buffs } from './buffs';
import { fight } from './fight';
import { find } from './find';
import { lives } from './lives';
import { marks } from './marks';
import { PetPickUp } from './PetPickUp';
import { strength } from './strength';
import { Touching } from './Touching';
import { TrainRoomClock } from './TrainRoomClock';

const entities = () => emIns as unknown as EntityManager;

/** Pixels for a sixtieth of a second. */
export const Walk_SPEED = 3.4;
export const RUN_SPEED = 3.7;
export const MWalk_SPEED = 1.48;
export const Minion_SPEED = 2.7;
const CHARGE_SPEED = 10;
const MONSTER = 4;
const MINIONS = [7, 9];

/** The AI of everybody but the own character: the zone moves them. */
const OTHERS = 2;
/** Who decides for the own character in each mode of auto-fight. */
const AI_OF_MODE = { 1: 3, 2: 1, 3: 0, 4: 4, 50: OTHERS } as const;

const parts = [appearance, buffs, fight, lives, marks, strength];
type Parts = typeof appearance & typeof buffs & typeof fight & typeof lives & typeof marks & typeof strength;

/** What the files beside add to the class. */
export interface ARPGInstanceBase extends Parts {}

/** Controls one map while the player is there: the zone's scene messages come to it by the names of its operations. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the operations are put on the prototype below
export class ARPGInstanceBase implements IObserver {
  /** Mode in which the own character starts. */
  autoType = 3;
  private autoHide = true;
  private _entityCount = 0;
  private readonly touching = new Touching();
  private readonly petPickUp = new PetPickUp();
  private readonly trainRoom = new TrainRoomClock();

  init(): void {
    gd.map.lastTouchedPoint = null;
    this.touching.listen();
    this.checkPetAttractTime();
    gd.arpgInst.sendNotif(432);
    for (const store of this.watched) store.addObserver(this);
    sounds?.playNormal(3, gd.map.curMapId);
    gd.union.sendNotif(631);
  }

  private get watched(): Subject[] {
    return [gd.arpgInst, gd.player, gd.wing, gd.shenbao, gd.serverWar].filter(store => store instanceof Subject);
  }

  update(_id: number, _data?: unknown): void {}

  /** The time for which the pet picks up the player's drops has changed. */
  checkPetAttractTime(): void {
    this.petPickUp.checkPetAttractTime();
  }
  /** The training room closes at a time that the zone has told. */
  showTrainRoomTime(): void {
    this.trainRoom.show();
  }
  /** For maps that show the life of both sides, and for those where crystals are dug. */
  updatePlayerAndMonsterBlood(_record: unknown): void {}
  miningRes(_record: unknown): void {}

  dispose(): void {
    this.touching.forget();
    this.petPickUp.dispose();
    this.trainRoom.dispose();
    ARpgBuffManager.Instance.clear();
    sounds?.stopAllSound();
    emIns.selectEntity();
    for (const store of this.watched) store.removeObserver(this);
    entities().controlPlayerID = undefined;
  }

  // Who comes into view

  updateView(view: In<67001>): void {
    const players = present(view.addPlayers);
    const isOwn = (bean: (typeof players)[number]) => bean.lid.equals(gd.player.uid);
    const add = (bean: (typeof players)[number]) => this.addPlayer(objectCreator.createRoleByBean(bean) as PlayerObject);
    const me = players.find(isOwn);
    if (me) add(me);
    for (const id of view.exitIdList ?? []) this.exitView(id);
    for (const drop of present(view.addItems)) this.addDrop(objectCreator.createDrop(drop) as DropObject | null);
    for (const npc of present(view.addNpcs)) this.addNpc(objectCreator.createNpcByBean(npc) as NpcObject | null, npc.x, npc.y);
    for (const player of players) if (player !== me) add(player);
    for (const beast of present(view.addSlaves)) this.addMinion(objectCreator.createHuanShouByBean(beast) as MonsterObject | null);
    this.checkMonster(present(view.addMonsters));
    for (const pet of present(view.addPets)) this.addMinion(objectCreator.createPetByBean(pet) as MonsterObject | null);
  }

  /** Puts an entity on its cell; one with the same id leaves first. */
  private place(type: number, object: GameObject, gridX: number, gridY: number): Entity | undefined {
    this.exitView(object.id);
    const entity = entities().createEntity(type, object.id, object);
    if (!entity) return undefined;
    const { x, y } = cellCenter(gridX, gridY);
    entity.setPosition(gridX, gridY);
    entity.setPixelPosition(x, y);
    return entity;
  }

  addPlayer(object: PlayerObject): Entity | undefined {
    const known = entities().getEntity(object.uid);
    if (known && known === (entities().firstPlayer as unknown)) {
      entities().resetPlayer(known as Player, object);
      (sceneManager as unknown as { enter(): void }).enter();
      return known;
    }
    const entity = this.place(6, object, object.bornX, object.bornY) as Player | undefined;
    if (!entity) return undefined;
    if (object.id.equals(entities().controlPlayerID)) this.takeControl(entity);
    else entity._entityAI = AIManager.getAI(OTHERS);
    entity.changeFSMState(object.isDead ? EntityDeadFsm : EntityFreeFsm);
    this.countEntity();
    return entity;
  }

  /** The own character has come: the scene follows it, and it starts in the map's mode. */
  private takeControl(entity: Player): void {
    entities().firstPlayer = entity;
    this.setsetAutoFight(this.autoType);
    (sceneManager as unknown as { enter(): void }).enter();
  }

  /** Chooses who decides for the own character: 1 fights by itself, 3 the player, 50 the zone. */
  setsetAutoFight(mode = 3): void {
    const player = entities().firstPlayer;
    if (!player) return;
    player._entityAI?.stop(player);
    player._entityAI = AIManager.getAI(AI_OF_MODE[mode as keyof typeof AI_OF_MODE] ?? 0);
    player._entityAI.start(player);
  }

  checkMonster(beans: readonly (In<67003> | null)[]): void {
    for (const bean of present(beans)) this.addMonster(objectCreator.createMonsterByBean(bean) as MonsterObject | null);
  }

  addMonster(object: MonsterObject | null): Entity | undefined {
    const entity = object ? this.place(object.type, object, object.bornX, object.bornY) : undefined;
    if (!entity || !object) return undefined;
    entity._entityAI = AIManager.getAI(OTHERS);
    entity.changeFSMState(object.isDead ? EntityDeadFsm : EntityFreeFsm);
    this.countEntity();
    return entity;
  }

  addMinion(object: MonsterObject | null): Entity | undefined {
    const entity = object ? this.place(object.type, object, object.bornX, object.bornY) : undefined;
    entity?.changeFSMState(EntityFreeFsm);
    if (entity) this.countEntity();
    return entity;
  }

  addNpc(object: NpcObject | null, gridX: number, gridY: number, cancross = false): Entity | undefined {
    const entity = object ? this.place(5, object, gridX, gridY) : undefined;
    if (entity) entity.cancross = cancross;
    return entity;
  }

  addDrop(object: DropObject | null): void {
    if (object) this.place(3, object, object.gridX, object.gridY);
  }

  /** A crowded map is said once. */
  private countEntity(): void {
    this._entityCount++;
    if (!this.autoHide || this._entityCount < Capability.MaxPeople) return;
    this.autoHide = false;
    gd.inst.sendNotif(309);
  }

  exitView(id: Long): void {
    entities().destoryEntity(id.toString());
  }

  // Who moves

  /** Another entity takes a step; one that has fallen behind hurries. */
  moveTo({ lid, x, y }: In<68004>, mode = 1): void {
    const entity = find(lid);
    if (!entity) return;
    if (entity === (entities().firstPlayer as unknown)) return entity.setPosition(x, y);
    const usual =
      entity.entityType === MONSTER
        ? MWalk_SPEED * (mode === 1 ? 1 : 2)
        : MINIONS.includes(entity.entityType)
          ? Minion_SPEED
          : mode === 2
            ? RUN_SPEED
            : Walk_SPEED;
    const far = Math.max(Math.abs(entity.gridX - x), Math.abs(entity.gridY - y));
    const speed = far > 2 ? usual * (mode === 1 ? far : far / 2) : usual;
    entity.setPosition(x, y);
    entity.prepareToMove(x, y, speed, false, mode);
    if (entity.curFsm === EntityMoveFsm) showStep(entity);
    else entity.changeFSMState(EntityMoveFsm);
  }

  changeDir({ lid, dir }: In<68008>): void {
    const entity = find(lid) as AnimalEntity | undefined;
    entity?.setAction?.(entity.action, dir);
  }

  /** The zone puts an entity somewhere else. */
  changePosition({ lid, x, y }: In<67011>): void {
    const entity = find(lid);
    if (!entity) return console.log('没获取到Entity', lid.toString());
    const point = cellCenter(x, y);
    entity.movePostion = null;
    entity.pathArr = null;
    entity.isMove = false;
    entity.setPosition(x, y);
    entity.setPixelPosition(point.x, point.y);
    entity.changeFSMState(EntityFreeFsm);
    gd.player.sendNotif(434);
  }

  /** A charge pushes its targets and carries the attacker along. */
  ymcz({ attackerId, targetList, x, y }: In<69003>): void {
    const push = (entity: Entity | undefined, gridX: number, gridY: number, state: typeof EntityForceMoveFsm) => {
      if (!entity) return;
      entity.prepareToMove(gridX, gridY, CHARGE_SPEED);
      entity.changeFSMState(state);
      entity.setPosition(gridX, gridY);
    };
    for (const target of present(targetList)) push(find(target.targetId), target.x, target.y, EntityForceMoveFsm);
    const attacker = find(attackerId);
    if (attacker) attacker.yeman = true;
    push(attacker, x, y, EntityYeManFsm);
  }

  /** A drop at a point of the map, for the finger. */
  dropAt(x: number, y: number): DropEntity | undefined {
    return Object.values(entities().getAllDrop()).find(drop => drop.hitTest(x, y));
  }
}

for (const part of parts) Object.defineProperties(ARPGInstanceBase.prototype, Object.getOwnPropertyDescriptors(part));
