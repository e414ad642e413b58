import { type Cell, rowsOf } from '../../config/cm';
import { splitNum } from '../../config/split';
import { FIGHTS, MANUAL } from '../../core/autoFight';
import { currentMap } from '../../core/currentMap';
import { cm, emIns, gd } from '../../core/live';
import { present } from '../../core/present';
import { FightModel } from '../../net/modules/FightModel';
import type { In } from '../../net/records';
import { EntityFreeFsm, State } from '../../scene/fsm';
import { OwnerInfo } from '../../scene/GameObject';
import type { Minion } from '../../scene/Minion';
import type { Monster } from '../../scene/Monster';
import { DateUtil } from '../../util/DateUtil';
import type { ArpgInstanceData } from '../ArpgInstanceData';

const WANTS_OWNER = 2;
/** Who attacked so many seconds ago is forgotten. */
const GRUDGE = 5;
const ROLE = 1;
/** Fight modes for which the player has no name. */
const MODES: Readonly<Record<number, string>> = { 7: '同盟', 13: '跨盟' };

const seconds = (): number => DateUtil.serverNow() / 1000;

/** The own character's fight: who decides, who attacked it, whose the bosses are, what it gathers. */
export const fighting = {
  /** Who leads the character from now on: `core/autoFight`. */
  setAutoFight(this: ArpgInstanceData, type = MANUAL): void {
    if (type === this.autoFightType) return;
    FightModel.ins().send14(type === FIGHTS);
    const { firstPlayer } = emIns;
    if (type === FIGHTS && firstPlayer) firstPlayer.pathArr = null;
    if (type === MANUAL) {
      gd.boss.manualFight();
      gd.way.endHunt();
    }
    this.autoFightType = type;
    this.freeAutoSkllID = 0;
    currentMap()?.setsetAutoFight(type);
    gd.player.autoFightChanged(type);
  },

  /** The skills by kind in the order in which auto-fight tries them: as the map lists them, else the latest ones first. */
  initSkillSort(this: ArpgInstanceData, playerAI: Cell): void {
    const listed = splitNum(playerAI);
    const rows = listed.length ? present(listed.map(id => cm.skill[id])) : rowsOf(cm.skill).sort((a, b) => b.id - a.id);
    this.skillSort = {};
    for (const { id, kind = 0, cls, passive } of rows)
      if (passive !== 1 && (!cls || cls === gd.player.career)) (this.skillSort[kind] ??= []).push(id);
  },

  /** Remembers who hurts the own character. */
  setAttackerRole(this: ArpgInstanceData, { attackerId, targetId, type, hurtList }: In<69002>): void {
    const now = seconds();
    for (const [id, { curTime }] of Object.entries(this.attacketRole)) if (now - curTime > GRUDGE) delete this.attacketRole[id];
    if (attackerId.equals(targetId) || type !== ROLE || !gd.player.uid?.equals(targetId) || !present(hurtList).length) return;
    const attacker = (this.attacketRole[attackerId.toString()] ??= { curTime: now, initTime: now });
    attacker.curTime = now;
  },

  stopMinig(this: ArpgInstanceData): void {
    const world = emIns;
    const { firstPlayer } = world;
    if (this.miningTargetUid) {
      if (world.lastSelect === this.miningTargetUid.toString()) world.selectEntity();
      this.miningTargetUid = null;
      const state = firstPlayer?.curFsm?.getState();
      if (state === State.collect || state === State.digCorpse) firstPlayer!.changeFSMState(EntityFreeFsm);
      this.tell('stopped');
    }
    if (this.diging) this.tell('stopped');
  },

  checkCJCorpse(this: ArpgInstanceData): boolean {
    return this.cjLimitDay <= gd.serv.openDay;
  },

  getShiftKey(this: ArpgInstanceData): boolean {
    return this.shiftset && this.shiftKey;
  },
  getFightModelStr(mode: number): string {
    return MODES[mode] ?? gd.player.moshiStr[mode] ?? '';
  },

  /** Whose a boss is. */
  setOwner(this: ArpgInstanceData, record: In<67022>): void {
    const { bossId, lid, minsterIsDead } = record;
    const owner = Object.assign(new OwnerInfo(), record, { bossLid: bossId });
    this.ownerDic[bossId.toString()] = this.ownerData = owner;
    if (gd.player.uid?.equals(lid) && this.autoBattleType === WANTS_OWNER) this.autoBattleType = FIGHTS;
    if (minsterIsDead && gd.boss.nowGSBossData?.lid.equals(bossId)) {
      gd.boss.nowGSBossData = undefined;
      gd.player.bossSign('ownerGone');
    }
    this.tell('owner');
  },
  setOwnerList(_list: unknown): void {},

  addShowBuff(this: ArpgInstanceData, { lid, buffId, buffCdEndTime }: In<70005>): void {
    if (!gd.player.uid?.equals(lid)) return;
    gd.player.spBuff[buffId] = { buffId, id: buffId, cdTime: buffCdEndTime };
    gd.player.spBuffCd[buffId] = buffCdEndTime;
    this.tell('shownBuff', { entity: emIns.firstPlayer!, id: buffId });
  },
  removeShowBuff(this: ArpgInstanceData, { lid, buffId }: In<70006>): void {
    const { firstPlayer } = emIns;
    if (!firstPlayer || !gd.player.uid?.equals(lid) || !gd.player.spBuff[buffId]) return;
    delete gd.player.spBuff[buffId];
    this.tell('shownBuffGone', { entity: firstPlayer, id: buffId });
  },

  /** Every skill and every buff of the bar is ready at once. */
  clearAllCD(this: ArpgInstanceData): void {
    const { player, skill } = gd;
    skill.clearSkillCD();
    const now = seconds();
    for (const [id, buff] of Object.entries(player.spBuff)) {
      Object.assign(buff, { cdTime: now });
      player.spBuffCd[Number(id)] = now;
    }
    this.tell('cooldownsOver');
  },

  /** The player has changed which models are drawn. */
  changeMonsterSModel(): void {
    const { getAllMonster, getAllMinion } = emIns;
    for (const all of [getAllMonster, getAllMinion])
      for (const creature of Object.values<Monster | Minion>(all()))
        if (creature.showAnimalType()) creature.setAction(creature.action, creature.dir, true);
  },

  /** The next creature of this map that a bounty still asks for, unless it lies in its tomb: id, x and y. */
  getXuanShangMonster(): number[] {
    const now = seconds();
    const tombs = present(gd.map.tombInfo);
    const rests = (mid: number, x: number, y: number): boolean =>
      tombs.some(
        tomb => tomb.mid === mid && Math.abs(tomb.x - x) <= 5 && Math.abs(tomb.y - y) <= 5 && Math.ceil(tomb.nextReliveTime - now) > 0,
      );
    const point = present(cm.minimap[gd.map.curMapId]).find(
      ({ type, mid = 0, x, y }) => type === 1 && gd.xuanShang.curNeedMonsters[mid] && !rests(mid, x, y),
    );
    return point ? [point.mid ?? 0, point.x, point.y] : [];
  },

  /** What belongs to a map goes with it. */
  clear(this: ArpgInstanceData): void {
    this.closeNPCDialog();
    Object.assign(this, { harvested: undefined, ownerDic: {}, ownerData: undefined, attacketRole: {}, isAtkPlayer: false });
    Object.assign(this, { miningTargetUid: null, miningInfo: undefined, diging: false, digCrystal: undefined, crystalDiggers: {} });
    Object.assign(this, { playerAndMonsterBloodData: undefined, hurtBossRank: undefined, votbOwnerList: {} });
  },
};
