import { number, setting } from '../../config/setting';
import { gd, ncm } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { Long } from '../../net/Long';
import { PeakRaceModel } from '../../net/modules/PeakRaceModel';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';
import { ink } from '../../util/logic/colours';
import { contestBet, peakRaceCall, peakRaceResult } from '../doors';
import { bracketOf, type Fighter, type Match, opponentOf, type Seat } from './bracket';
import {
  daySecond,
  daysToRace,
  firstRaceDay,
  isCallTime,
  isRacing,
  isTwoZoneRace,
  STAGE_NAMES,
  stages,
  toNextBout,
  weekdayOf,
} from './raceDay';

declare module '../../data/gd' {
  interface Gd {
    peakRace: PeakRaceData;
  }
}
/** How often a day the champion can be admired. */
const worships = setting(136055, number());

/** The peak race: fighters, brackets and bets. */
export class PeakRaceData extends DataBase {
  override readonly news = ['battles', 'bet', 'report', 'list', 'progress', 'bets', 'champion', 'count', 'ownGroup', 'schedule'] as const;

  readonly groupNames = ['甲组', '乙组', '丙组', '丁组', '戊组', '己组', '庚组', '辛组'];
  readonly daysDes = ['周日', '周一', '周二', '周三', '周四', '周五', '周六'];
  readonly stageNames = STAGE_NAMES;

  /** By block: its fighters, the winners of the two stages it plays for itself, and who met whom in them. */
  peakRaceData64: Record<number, Fighter[]> = {};
  peakRaceData32: Record<number, Seat[]> = {}; // who is left of each block of eight after the first bout, then after the second
  peakRaceData16: Record<number, Seat[]> = {};
  peakBetting32: Record<number, Match[]> = {}; // matches of the first bout, by block, then of the second
  peakBetting16: Record<number, Match[]> = {};
  /** The same of the stages that all blocks play together. */
  peakRaceData8: Seat[] = [];
  peakRaceData4: Seat[] = []; // winners of the following bouts, over all blocks
  peakRaceData2: Seat[] = [];
  peakRaceData1: Seat[] = [];
  peakBetting8: Match[] = []; // matches of these bouts
  peakBetting4: Match[] = [];
  peakBetting2: Match[] = [];
  peakBetting1: Match[] = [];
  bettingLog: { rid: Long; rCount: Long }[] = []; // `rCount` was bet on the fighter `rid`
  isSupport = false; // the player has bet
  palyerTab = 0; // block with the player
  isOpenAlert = false; // the next list serves to tell the player who his opponent is
  myGroup = 0; // from 1
  kuafuNum = 0; // zones that take part
  newCrossCount = 0; // the same for the race of two zones
  peakBattleInfo?: In<321006>; // the match whose details are open
  peakSelfBattle: NonNullable<In<321015>[number]>[] = []; // own matches
  peakSelfBettingInfo: NonNullable<In<321013>[number]>[] = []; // own bets
  peakTimeRewardPress?: In<321009>; // how long the player has waited between matches, in seconds
  /** The second of server time at which the present waiting began. */
  waitsSince?: number;
  curWinCount = 0; // own wins
  peakTimeReward: number[] = []; // claimed steps, by the seconds that they ask for
  peakWorshipNum = 0; // times left to bow to the champion today
  worshipRoleInfo?: In<321023>;

  initPeakData(): void {
    for (const blocks of [this.peakRaceData64, this.peakRaceData32, this.peakRaceData16, this.peakBetting32, this.peakBetting16])
      for (const block of Object.keys(blocks)) blocks[Number(block)] = [];
    this.peakRaceData8 = [];
    this.peakRaceData4 = [];
    this.peakRaceData2 = [];
    this.peakRaceData1 = [];
    this.peakBetting8 = [];
    this.peakBetting4 = [];
    this.peakBetting2 = [];
    this.peakBetting1 = [];
    this.bettingLog = [];
    this.palyerTab = 0;
  }

  /** The fighters of a group have come: the bracket is built anew. */
  updateInfo({ peakPanelList, bettingLog, selfBettingCount }: In<321002>): void {
    this.initPeakData();
    this.bettingLog = present(bettingLog);
    this.isSupport = selfBettingCount.toNumber() > 0;
    const { blocks, finals } = bracketOf(present(peakPanelList));
    for (const [at, { fighters, first, second }] of blocks.entries()) {
      if (fighters.some(({ rid }) => gd.player.uid?.equals(rid))) this.palyerTab = at;
      this.peakRaceData64[at] = fighters;
      this.peakRaceData32[at] = first.winners;
      this.peakBetting32[at] = first.pairs;
      this.peakRaceData16[at] = second.winners;
      this.peakBetting16[at] = second.pairs;
    }
    const [eight, four, two, one] = finals;
    this.peakRaceData8 = eight.winners;
    this.peakRaceData4 = four.winners;
    this.peakRaceData2 = two.winners;
    this.peakRaceData1 = one.winners;
    this.peakBetting8 = eight.pairs;
    this.peakBetting4 = four.pairs;
    this.peakBetting2 = two.pairs;
    this.peakBetting1 = one.pairs;
    this.tell('list');
  }

  /** Asks whom the player meets next. */
  openKuafuReadyAlert(): void {
    this.isOpenAlert = true;
    PeakRaceModel.ins().send1(this.myGroup);
  }
  /** Calls the player to his match, when his opponent has come as far as he. */
  selectEnemyOpen({ peakPanelList }: In<321002>): void {
    const { uid } = gd.player;
    const opponent = uid && opponentOf(bracketOf(present(peakPanelList)), uid);
    const isCalled = this.isOpenAlert && opponent && !opponent.rid.isZero() && opponent.winCount === this.curWinCount;
    if (isCalled && !peakRaceCall.window) peakRaceCall.open(opponent);
    this.isOpenAlert = false;
  }

  resPeakBetting({ bettingLog, selfBettingCount }: In<321004>): void {
    for (const bet of present(bettingLog)) {
      const known = this.bettingLog.find(({ rid }) => rid.equals(bet.rid));
      if (known) known.rCount = bet.rCount;
    }
    this.isSupport = selfBettingCount.toNumber() > 0;
    ncm.err('恭喜您，支持成功', ink.plain);
    contestBet.close();
    this.tell('bet');
  }
  getPeakBetingNum(role: Long): number {
    return this.bettingLog.find(({ rid }) => rid.equals(role))?.rCount.toNumber() ?? 0;
  }

  resPeakBattleInfo(report: In<321006> | undefined): void {
    if (!report) return;
    this.peakBattleInfo = report;
    this.tell('report');
  }
  resPeakTimeRewardPress(progress: In<321009> | undefined): void {
    if (!progress) return;
    this.peakTimeRewardPress = progress;
    this.waitsSince = Math.floor(DateUtil.serverNow() / 1000) - progress.time;
    this.curWinCount = progress.curWinCount;
    this.tell('progress');
  }
  resPeakTimeReward(taken: In<321011> | undefined): void {
    if (!taken) return;
    this.peakTimeReward = taken;
    this.tell('progress');
  }
  resPeakSelfBettingInfo(bets: In<321013> | undefined): void {
    if (!bets) return;
    this.peakSelfBettingInfo = present(bets);
    this.tell('bets');
  }
  resPeakSelfBattleInfo(battles: In<321015> | undefined): void {
    if (!battles) return;
    this.peakSelfBattle = present(battles);
    this.tell('battles');
  }
  resPeakWarReport(report: In<321016>): void {
    peakRaceResult.open(report);
  }
  resPeakSelfGroup(group: In<321018>): void {
    this.myGroup = group;
    this.tell('ownGroup');
  }
  resSendPlayerCrossServerCount({ count, newCrossCount }: In<321019>): void {
    this.kuafuNum = count;
    this.newCrossCount = newCrossCount;
  }

  resPeakWorship(left: In<321021>): void {
    this.peakWorshipNum = left;
    this.tell('count');
    gd.angler.redraw();
  }
  resPeakWorshipPanel(champion: In<321023>): void {
    this.worshipRoleInfo = champion;
    this.peakWorshipNum = Math.max(0, this.mostWorships - champion.worshipCount);
    gd.angler.redraw();
    this.tell('champion');
  }
  get mostWorships(): number {
    return worships();
  }

  stages = stages;

  getleftTime = (start: number, isFinal = false): number => toNextBout(start, isFinal);
  isOpenAlertTime = isCallTime;
  getActStartDay = firstRaceDay;
  getActStartTime = (dayTime?: number): number => daysToRace(dayTime);
  isActivityTime = isRacing;
  isMidKuafu = isTwoZoneRace;
  getWeekday = weekdayOf;
  getZeroToNowTime = daySecond; // second of the day

  /** A time of the schedule has come. */
  stageBegins(): void {
    this.tell('schedule');
  }
}
