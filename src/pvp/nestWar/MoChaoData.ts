import { type Cell, rowsOf, type Table } from '../../config/cm';
import { question } from '../../core/Answer';
import { nestWar } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';

declare module '../../data/gd' {
  interface Gd {
    mochao: MoChaoData;
  }
}

export interface NestRow {
  id: number;
  type: number;
  /** Points and "item#count" for every minute that a nest is held, for so many seconds at most. */
  jifen: number;
  reward: Cell;
  maxTime: number;
  /** What the nests of its kind ask for. */
  txt?: string;
}
declare module '../../config/cm' {
  interface Cm {
    /** Nests by their kind. */
    mochao: Table<Table<NestRow>>;
  }
}

type Entry<List extends readonly unknown[]> = NonNullable<List[number]>;
export type Nest = Entry<In<327002>['moChaoInfoList']>;
export type NestRecord = Entry<In<327009>['moChaoRecordList']>;
export type RankedGuild = Entry<In<327014>>;
type Reward = In<327012>['moChaoJiFenList'][number];
export const FREE = 0;
/** How an attempt has ended. */
const OUTCOMES = ['', '占领成功！', '占领失败！', '抢夺成功！', '抢夺失败！', '正在被攻击！'];
/** After the boss of a nest has fallen. Each answer leads back to the nests. */
const tellWon = question(1045);
/** After the fight against the boss of a nest was lost. Each answer leads back to the nests. */
const tellLost = question(1046);
const SATURDAY = 6;
const HOURS = [10, 22] as const;

/** The war for the nests: who holds them, and what the player has reached. */
export class MoChaoData extends DataBase {
  override readonly news = ['all', 'nest', 'counts', 'records', 'scores', 'guilds', 'hints'] as const;

  moChaoInfo: Record<number, Nest | undefined> = {}; // by nest
  myMoChaoInfo?: In<327006>; // own attempts
  /** Points of this week, and of all time. */
  moChaoJifen = 0;
  moChaoTotalJifen = 0; // points of all time
  moChaoRewardInfo: Record<number, NonNullable<Reward>> = {}; // by reward; status: `Reward`
  /** Past attempts, by the kind under which they are asked for. */
  moChaoRecored: Record<number, NestRecord[] | undefined> = {};
  moChaoUnionRank: RankedGuild[] = [];
  /** Scale in percent and offset of the nest animation by nest type. */
  readonly effParams: Record<number, readonly [number, number, number]> = {
    1: [75, -135, -125],
    2: [80, -146, -130],
    3: [75, -136, -120],
    4: [90, -173, -180],
    5: [90, -160, -205],
    6: [95, -162, -205],
    7: [95, -190, -193],
    8: [90, -175, -145],
  };

  setMoChaoInfo(state: In<327002> | undefined): void {
    if (!state) return;
    this.moChaoInfo = Object.fromEntries(present(state.moChaoInfoList).map(nest => [nest.moChaoId, nest]));
    this.myMoChaoInfo = state.roleMoChaoBean;
    this.moChaoTotalJifen = state.total;
    this.keepScore(state);
    this.tell('all');
  }
  /** Rewards that the zone doesn't name stay as they are. */
  private keepScore({ moChaoJiFen, moChaoJiFenList }: In<327012>): void {
    this.moChaoJifen = moChaoJiFen;
    for (const reward of present(moChaoJiFenList)) this.moChaoRewardInfo[reward.jiFenId] = reward;
    gd.angler.checkMoChaoJiFenHint();
  }
  updateMoChaoJiFen(score: In<327012> | undefined): void {
    if (!score) return;
    this.keepScore(score);
    this.tell('scores');
  }
  updateMoChaoState({ lootStatus, moChaoInfoBean: nest }: In<327004>): void {
    const outcome = OUTCOMES[lootStatus];
    if (outcome) ncm.err(outcome);
    if (nest) this.moChaoInfo[nest.moChaoId] = nest;
    this.tell('nest');
  }
  updateRoleMoChaoInfo(counts: In<327006> | undefined): void {
    if (!counts) return;
    this.myMoChaoInfo = counts;
    this.tell('counts');
  }
  setMoChaoRecored({ type, moChaoRecordList }: In<327009>): void {
    this.moChaoRecored[type] = present(moChaoRecordList);
    this.tell('records');
  }
  updateMoChaoUnionRank(guilds: In<327014> | undefined): void {
    if (!guilds) return;
    this.moChaoUnionRank = present(guilds);
    this.tell('guilds');
  }

  /** Whoever holds the nest defends it: the fight is ready. */
  mochaoCreateSuccess(fight: In<327007> | undefined): void {
    if (fight) DuplicateModel.ins().send17(fight.uniqueDuplicateId, fight.duplicateId);
  }
  /** The fight against a nest's boss is over; from there the player comes back to the nests. */
  showBossDupResult(hasWon: boolean): void {
    (hasWon ? tellWon : tellLost).answered(() => void nestWar.openWayBack());
  }

  getMyMoChaoData(): Nest | undefined {
    const { uid } = gd.player;
    return Object.values(this.moChaoInfo).find(nest => nest && nest.status !== FREE && uid?.equals(nest.occupyRid));
  }
  getMoChaoCfg(id: number): NestRow | undefined {
    return id ? rowsOf(cm.mochao).find(nests => nests[id])?.[id] : undefined;
  }
  /** The nests are fought for on both days of the weekend. */
  isPlayTime(): boolean {
    const hour = DateUtil.ofZone().getUTCHours();
    return gd.serv.curWeekDay >= SATURDAY && hour >= HOURS[0] && hour < HOURS[1];
  }
}
