import { entriesOf, type Table } from '../../config/cm';
import type { HjztFundRow, HjztRewardRow } from '../../config/rows';
import { areaMap, heroIllusions, nestResult } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import type { In } from '../../net/records';
import { Logic } from '../../util/Logic';
import type { BossData } from '../BossData';

declare module '../../config/rows' {
  /** What the first visit of a floor of the star-group trial pays. */
  interface HjztRewardRow {
    id: number;
    duplicate?: number;
    showCondition?: import('../../config/cm').Cell;
  }
  /** A step of its fund: the floor that has to be won. */
  interface HjztFundRow {
    nun: number;
  }
}
declare module '../../config/cm' {
  interface Cm {
    hjztReward: Table<HjztRewardRow>;
    hjztFund: Table<Table<HjztFundRow>>;
  }
}

const Result = { inTrial: 2 } as const;
const CALLED_DRAGONS = 102;

/** What the zone tells of single features: trials, palaces, the world boss, dragons and relics. */
export const records = {
  setTianGuanData(record: In<174001>): void {
    this.tianGuanData = record;
    gd.angler.immediatelyCheck('checkTianGuanHint');
    this.tell('gates');
  },
  dealTianGuanBossDrop(record: In<174004>): void {
    this.tell('gateDrops', record);
  },

  setQunXingData({ cfgId, turn, reward, isActive }: In<326001>): void {
    this.qunXingData = cfgId;
    this.qunXingFundTurn = turn;
    this.qxFundIsActive = isActive;
    this.qxFundReward = Object.fromEntries(reward.map(id => [id, true]));
    gd.angler.checkHJZTAngler();
    this.tell('trial');
  },
  dealQunXingBossDrop(record: In<326004>): void {
    this.tell('trialDrops', record);
    if (record.success) nestResult.open(record, gd.map.config?.cls, Result.inTrial);
    else heroIllusions.openWayBack();
  },
  setQunXingBossInfo(fallen: In<326005>): void {
    this.qxBossDieInfo = [...fallen];
    this.tell('trialBosses');
  },
  setQunXingRankData(record: In<326007>): void {
    this.qunxingRankData = record;
    this.tell('trialRanks');
  },
  setQunXingHasReward(ids: In<234006>): void {
    for (const id of ids) this.qxHasReward[id] = 1;
    this.tell('trialRewards');
  },
  /** Whether a floor that was won still has its reward. The rows behind the first closed one aren't offered yet. */
  qxRewardHint(): boolean {
    for (const [, { id, duplicate, showCondition }] of entriesOf(cm.hjztReward)) {
      if (!Logic.checkCondition(showCondition)) return false;
      if (cm.duplicate[duplicate ?? 0]?.showRewards && id < this.qunXingData && !this.qxHasReward[id]) return true;
    }
    return false;
  },
  getHjztFundHint(): boolean {
    if (!this.qxFundIsActive) return false;
    return entriesOf(cm.hjztFund[this.qunXingFundTurn]).some(([id, { nun }]) => this.qunXingData > nun && !this.qxFundReward[Number(id)]);
  },

  updateXingGongInfo(records: In<67098>): void {
    for (const record of present(records)) this.xingGongBossData[record.mapId] = record;
    this.tell('owners');
  },
  setWorldBossInfo({ count, beans }: In<67103>): void {
    this.worldBossCount = count;
    this.hurtHighList = Object.fromEntries(present(beans).map(({ mapId, name }) => [mapId, name]));
    this.tell('worldBoss');
  },
  setSamsaraData(record: In<71009>): void {
    this.lunhuiData = record;
    this.tell('samsara');
  },
  setWorldBossData(record: In<71009>): void {
    this.worldData = record;
    this.tell('worldBosses');
  },
  setFairylandBossDic(record: In<71046>): void {
    this.fairylandBossDic = record;
    this.tell('fairyland');
  },

  updateCallDragonCount(counts: In<67202>): void {
    this.callDragonCount = Object.fromEntries(present(counts).map(({ monsterId, count }) => [monsterId, count]));
    this.tell('dragonCalls');
  },
  /** The dragon that the player has called shows on the area map as soon as it is there. */
  updateCallDragonPos(dragons: In<67203>): void {
    Object.assign(this, { callDragonPos: {}, myDragonInMap: false, systemDragonPos: undefined });
    const called = this.dragonOf(CALLED_DRAGONS);
    for (const dragon of present(dragons)) {
      if (dragon.callId.isZero()) {
        this.systemDragonPos = dragon;
        continue;
      }
      this.callDragonPos[dragon.bossId.toString()] = dragon;
      if (dragon.mid !== called) continue;
      this.myDragonInMap = true;
      if (this.callDragonTime) areaMap.toggle();
      this.callDragonTime = 0;
    }
    this.tell('dragonPlaces');
  },
  updateKillDragonLog(logs: In<67207>): void {
    this.killDragonLogs = present(logs);
    this.tell('dragonKills');
  },

  getKuafuyjInfo(monsters: In<67052>['monsters']): void {
    this.kuafuyjDic = Object.fromEntries(
      present(monsters).map(({ configId, uniqueId, name }) => [
        configId,
        { mid: configId, uid: uniqueId.toString(), name, uniqueId, time: 0 },
      ]),
    );
    this.tell('crossBosses');
  },
  updateKuafuyjNum(count: In<67051>): void {
    this.kuafuyjNumb = count;
    this.tell('crossCount');
  },
  updateKuafuyjInfo(record: In<67050>): void {
    this.kuafuyjState = record;
    this.tell('crossBoss');
  },
} satisfies ThisType<BossData>;
