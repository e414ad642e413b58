import { rowsOf, type Table } from '../config/cm';
import { FIGHTS, MANUAL } from '../core/autoFight';
import { DirectionType } from '../core/DirectionType';
import { flagProgress, revival } from '../core/doors';
import { type Answers, Ears, type Teller } from '../core/Ears';
import { NPC, PLAYER } from '../core/entityType';
import { tellMemory } from '../core/host';
import { arpgControl, cm, emIns, gd, sceneManager, sounds } from '../core/live';
import type { IObserver, NewsId, Subject } from '../core/Subject';
import { js_gameVars } from '../core/settings';
import { isPlay } from '../data/WayData';
import { clock } from '../engine/clock';
import { GroupModel } from '../net/modules/GroupModel';
import { Action } from '../scene/AnimationType';
import { ARpgBuffManager } from '../scene/ARpgBuffManager';
import { AIManager } from '../scene/ai/AIManager';
import { leaveTomb } from '../scene/ai/company';
import type { Entity } from '../scene/Entity';
import { EntityDeadFsm, EntityFreeFsm } from '../scene/fsm';
import type { GameObject, MonsterObject, NpcObject, PlayerObject } from '../scene/GameObject';
import type { Npc } from '../scene/Npc';
import { Player } from '../scene/Player';
import { sideOf } from '../util/alliances';
import { Logic } from '../util/Logic';
import { appearance } from './appearance';
import { arrivals } from './arrivals';
import { buffs } from './buffs';
import { fight } from './fight';
import { find } from './find';
import type { GameSceneManager } from './GameSceneManager';
import { restoreScene } from './lightScene';
import { lives } from './lives';
import { marks } from './marks';
import { movement, playArrival } from './movement';
import { PetPickUp } from './PetPickUp';
import { isOwnGuild, type PointRecord, type PointRow, showWhile, takenHere } from './points';
import { strength } from './strength';
import { Touching } from './Touching';
import { TrainRoomClock } from './TrainRoomClock';

declare module '../config/cm' {
  interface Cm {
    /** Strongholds of the castle. */
    sbkjudian: Table<PointRow>;
  }
}

const CART = 6;
/** Who decides for the own character in each mode, by the numbers of the AIs. */
const AI_OF_MODE: Readonly<Record<number, 0 | 1 | 3 | 4 | 50>> = { 1: 3, 2: 1, 3: 0, 4: 4, 50: 50 };

const CAPTURE_CHECK = 100;

const parts = [appearance, arrivals, buffs, fight, lives, marks, movement, strength];
type Parts = typeof appearance &
  typeof arrivals &
  typeof buffs &
  typeof fight &
  typeof lives &
  typeof marks &
  typeof movement &
  typeof strength;

/** What the files beside add to the class. */
export interface ARPGInstanceBase extends Parts {}

/** Controls one map while the player is there: the zone's scene messages come to it by the names of its operations. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the operations are put on the prototype below
export class ARPGInstanceBase implements IObserver {
  /** Mode in which the own character starts; 0 the player leads it. */
  autoType = 0;
  /** When the bosses below the tombs return, by the keys of the tombs. */
  tombDic: Record<string, number> = {};
  findPathTaskID = 0;
  /** The last step of a way that was refused and is tried once more. */
  refusedStep = '';
  protected cTimeKey = 0;
  private readonly ears = new Ears(this);
  private readonly touching = new Touching();
  private readonly petPickUp = new PetPickUp();
  private readonly trainRoom = new TrainRoomClock();

  constructor() {
    emIns.PLAYERCLASS = Player;
    this.hear(gd.player, {
      setting: (told: number | { key: number }) => emIns.checkSystemSet(typeof told === 'number' ? told : told.key),
      // All of them, when the player's settings come after the map, or anew with the connection.
      settings: () => emIns.checkSystemSet(...Object.keys(gd.player.settingDic).map(Number)),
      // Another career fights with other skills.
      base: () => gd.arpgInst.initSkillSort(gd.map.config?.playerAI),
    });
  }

  init(): void {
    const { arpgInst, map, inst, union } = gd;
    arpgInst.initSkillSort(map.config?.playerAI);
    map.lastTouchedPoint = null;
    this.touching.listen();
    this.initstageEffect();
    this.checkPetAttractTime();
    inst.isShield = false;
    arpgInst.entered();
    this.ears.listen();
    sounds?.playNormal(3, map.curMapId);
    union.quizTimeChanged();
    this.fitSettings();
    this.joinGroup();
    if (gd.union.checkInSbk(map.config)) this.watchPoints();
  }

  /** The zone has told about the instance of this map, which may come before the map or after it. */
  beginInstance(): void {}

  /** What another map has switched off is on again here. */
  protected fitSettings(): void {
    restoreScene();
  }

  /** On maps for groups, in the first days of a server, everybody is brought into one. */
  private joinGroup(): void {
    if (gd.map.config?.team !== 1 || gd.serv.openDay > 2) return;
    const groupId = gd.group.myTeam?.groupId;
    const create = () => GroupModel.ins().send12();
    if (!groupId || groupId.isZero()) return create();
    GroupModel.ins().send6(groupId);
    clock.after(1000, create);
  }

  update(id: NewsId, data: unknown, sender: Subject): void {
    this.ears.answer(id, data, sender);
  }
  /** Answers what a store tells, by the names that the store gives its news, while the player is on the map. */
  protected hear<Name extends NewsId, Told>(store: Teller<Name, Told>, answers: Answers<Name, Told>): void {
    this.ears.hear(store, answers);
  }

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
  /** For maps with marks of their own over players, who lose them when they fall. */
  decorate(_player: Player): void {}
  /** What makes somebody a friend or a foe has changed: it colours his name, where the map has the last word, and may hide him. */
  nameAnew(player: Player): void {
    player.updateNameColor();
    player.checkHide();
    this.decorate(player);
  }
  /** For maps on which players fight for one owner, whose mark moves. */
  updateOwner(): void {}

  /** The ground shakes. */
  shake(): void {
    (sceneManager as GameSceneManager).shake();
  }

  dispose(): void {
    this.touching.forget();
    this.petPickUp.dispose();
    this.trainRoom.dispose();
    this.tombDic = {};
    leaveTomb();
    gd.boss.bossSummonData = undefined;
    sounds?.stopAllSound();
    emIns.selectEntity();
    this.ears.rest();
    this.stopDelayFindPath();
    emIns.controlPlayerID = undefined;
    arpgControl.curInstance = null;
    gd.arpgInst.clear();
    gd.cangbaotu.clear();
    ARpgBuffManager.Instance.clear();
    this.clearTime();
    tellMemory('triggerGC');
  }

  // Strongholds that guilds take

  /** Watches whether the own character stands on one that its guild is taking. */
  protected watchPoints(): void {
    this.cTimeKey ||= clock.every(CAPTURE_CHECK, () => this.checkXianDaoProgress());
  }
  clearTime(): void {
    clock.cancel(this.cTimeKey);
    this.cTimeKey = 0;
    this.hideXianDaoProgress();
  }

  checkXianDaoProgress(): void {
    const side = sideOf(emIns.firstPlayer?.playerObject.allianceGroup ?? 0);
    // In the siege of the alliances a stronghold is held by the number of a side.
    const isOwn = (point: PointRecord): boolean =>
      (side > 0 && Number(point.occupyUnionId) === side && gd.union.checkMidSbkOpen()) || isOwnGuild(point);
    const taken = takenHere(rowsOf(cm.sbkjudian), npc => gd.union.npcSbkRaceInfo[npc], isOwn);
    showWhile(flagProgress, taken && Object.assign(taken, { from: 'sbk' as const }));
  }
  hideXianDaoProgress(): void {
    showWhile(flagProgress, undefined);
  }

  // Who comes into view

  /** Puts an entity on its cell; one with the same id leaves first. Nothing but a player takes the place of the own character. */
  place(type: number, object: GameObject, gridX: number, gridY: number): Entity | undefined {
    if (type !== PLAYER && object.id.equals(emIns.controlPlayerID)) return undefined;
    if (find(object.id)) {
      if (js_gameVars.debug) console.warn(`!!!!重复进入视野   【${object.name}】`);
      this.exitView(object.id);
    }
    const entity = emIns.createEntity(type, object.id, object);
    if (!entity) return undefined;
    entity.standOn(gridX, gridY);
    return entity;
  }

  addPlayer(object: PlayerObject): Entity | undefined {
    if (object.id.equals(emIns.controlPlayerID)) gd.player.asuramid = object.asuramId;
    const known = emIns.firstPlayer;
    if (known && known.uid === object.uid) return this.takeBack(known, object);
    const player = this.place(PLAYER, object, object.bornX, object.bornY) as Player | undefined;
    if (!player) return undefined;
    if (object.id.equals(emIns.controlPlayerID)) this.changeControlPlayer(player);
    else player._entityAI = AIManager.getAI(2);
    player.changeFSMState(object.isDead ? EntityDeadFsm : EntityFreeFsm);
    if (js_gameVars.debug) console.log(`玩家  【${object.name}】 进入视野`);
    this.decorate(player);
    if (player.isFirst) this.ownIsThere();
    return player;
  }

  /** The own character is there already: it only stands somewhere else, or the connection is back. */
  private takeBack(player: Player, object: PlayerObject): Player {
    emIns.resetPlayer(player, object);
    this.setsetAutoFight(gd.arpgInst.autoFightType);
    sceneManager.enter();
    playArrival(player);
    this.decorate(player);
    this.ownIsThere();
    gd.task.markNpcs();
    return player;
  }

  /** The own character has come: the scene follows it, and it starts in the mode of the map. */
  private changeControlPlayer(player: Player): void {
    emIns.firstPlayer = player;
    // Who was away for so long that his map is built anew goes back to the prey of his task.
    const isBack = gd.arpgInst.autoFightType === FIGHTS && !gd.way.isAsked && !isPlay(gd.map.curMapId);
    if (isBack) gd.task.fightOn();
    // The mode outlives the change of maps, the AI doesn't.
    this.setsetAutoFight(this.autoType || MANUAL);
    gd.arpgInst.setAutoFight(this.autoType || MANUAL);
    sceneManager.enter();
    gd.way.arrive(); // after the mode
    gd.yabiao.goOn();
  }

  private ownIsThere(): void {
    const { arpgInst, player } = gd;
    const { onArrival } = player;
    player.onArrival = undefined;
    onArrival?.();
    // The zone may have carried the dead away, and let him live where he comes.
    if (revival.window && !emIns.firstPlayer?.isDead) Logic.hideReliveDialog();
    // The home screen may have been there before.
    arpgInst.lifeChanged();
    arpgInst.manaChanged();
  }

  addMonster(object: MonsterObject | null): Entity | undefined {
    const monster = object ? this.place(object.type, object, object.bornX, object.bornY) : undefined;
    if (!monster || !object) return undefined;
    monster._entityAI = AIManager.getAI(2);
    const { boss, arpgInst, yabiao } = gd;
    if (boss.bossSummonData?.lid.equals(object.id)) {
      boss.bossSummonData = undefined;
      emIns.selectEntity(monster.uid);
      arpgInst.setAutoFight(FIGHTS);
    } else if (object.config.type === CART && yabiao.lid?.equals(object.id)) arpgInst.cartCame();
    monster.changeFSMState(object.isDead ? EntityDeadFsm : EntityFreeFsm);
    return monster;
  }

  addMinion(object: MonsterObject | null): Entity | undefined {
    const minion = object ? this.place(object.type, object, object.bornX, object.bornY) : undefined;
    if (!minion) return undefined;
    minion.changeFSMState(EntityFreeFsm);
    return minion;
  }

  addNpc(object: NpcObject | null, gridX: number, gridY: number, cancross = false): Entity | undefined {
    const npc = object ? this.place(NPC, object, gridX, gridY) : undefined;
    if (!npc) return undefined;
    npc.cancross = cancross;
    npc.setAction(Action.IDLE, DirectionType.DOWN);
    if (gd.union.checkInSbk(gd.map.config)) gd.union.markStronghold(npc as Npc);
    gd.task.markNpcs();
    return npc;
  }

  /** Chooses who decides for the own character; an unknown mode starts the present AI anew. */
  setsetAutoFight(mode = MANUAL): void {
    const player = emIns.firstPlayer;
    if (!player) return;
    player._entityAI?.stop(player);
    // Who has only waited for the line fights on around the same place. A cruise hunts on the whole map.
    const goesOn = player._entityAI === AIManager.getAI(50);
    const stays = gd.setting.guajitype === 0 && !gd.xunhang.cruises;
    const id = AI_OF_MODE[mode];
    if (id !== undefined) player._entityAI = AIManager.getAI(id);
    if (mode === FIGHTS && !goesOn) AIManager.getAI(3).guajipoint = stays ? [player.gridX, player.gridY] : null;
    player._entityAI?.start(player);
  }
}

for (const part of parts) Object.defineProperties(ARPGInstanceBase.prototype, Object.getOwnPropertyDescriptors(part));
