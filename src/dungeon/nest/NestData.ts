import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { DuplicateRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { Reward } from '../../core/Reward';
import { DataBase } from '../../data/DataBase';
import { Long } from '../../net/Long';
import { SpiritmonsterModel } from '../../net/modules/SpiritmonsterModel';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    nest: NestData;
  }
}
declare module '../../config/cm' {
  interface Cm {
    /** What each nest offers, by the age of the server. */
    nestReward: Table<Table<NestRewardRow>>;
  }
}

declare module '../../config/rows' {
  interface DuplicateRow {
    /** Its layer, where one leads to the next. */
    sequence?: number;
    sweepCondition?: Cell;
  }
}

export interface NestRewardRow {
  /** An offer, and the one that must be bought before. */
  param?: Cell;
  startTime?: number;
  overTime?: number;
  /** For clearing the nest once. */
  singleReward?: Cell;
  description?: string;
}

export type NestTeam = In<83004>[number] & object;
export type NestMate = In<83006>['memberList'][number] & object;
export type NestRank = In<83020>['SpiritRankList'][number] & object;
export interface SingleReward {
  duplicateId: number;
  /** 0 not cleared yet, 1 claimable, 2 claimed. */
  state: number;
}

const NEST = 10;
const JOIN = 1;

/** Nests: the team, ranks and rewards. */
export class NestData extends DataBase {
  override readonly news = ['boost', 'kills', 'teams', 'team', 'left', 'wave', 'lastWave', 'ranks', 'nestTeamHurtData', 'rewards'] as const;
  declare readonly told: {
    wave: In<83017>;
    lastWave: In<83017>;
  };

  killList: number[] = []; // instances that were won
  /** The present grade; 0 without one. */
  nowscore = 0;
  maxSweepDuplicateId = 0; // the highest instance that can be swept
  getKillListData = false; // that list has come
  imCaptain = false;
  teamData?: In<83006>;
  /** Other teams that the player could join. */
  teamList: NestTeam[] = [];
  rewardinfo?: number; // rewards taken today
  highestLayer?: number;
  monsterDamageBoost?: number; // hundredths of a percent
  nestTeamRankData?: In<83020>['SpiritRankList'];
  nestSelfRankData?: NestRank;
  /** The wave that is fought, as long as the character is in its instance. */
  wave?: In<83017>;
  nestTeamHurtData?: In<83021>;
  nestSingleRewardData?: SingleReward[]; // for nests that were won alone; state: `Reward`
  isSingleRewardHint = false; // one of these rewards waits

  /** The nests, from the lowest layer up. */
  getInsList = (): DuplicateRow[] => rowsOf(cm.duplicate).filter(({ duplicateType }) => duplicateType === NEST);

  setKillList({ duplicateId, currentScore, maxSweepDuplicateId }: In<83002>): void {
    this.getKillListData = true;
    this.killList = duplicateId;
    this.nowscore = currentScore;
    this.maxSweepDuplicateId = maxSweepDuplicateId;
    this.tell('kills');
  }

  /** The last wave is over. */
  endRun({ success }: In<83016>): void {
    if (!this.wave) return;
    this.wave = { ...this.wave, monsterList: [], success: Number(success) };
    this.tell('lastWave', this.wave);
  }
  setTeamList(teams: In<83004>): void {
    this.teamList = present(teams);
    this.tell('teams');
  }
  setTeamInfo(team: In<83006>): void {
    this.teamData = team;
    this.imCaptain = !!gd.player.uid?.equals(team.leaderId);
    this.tell('team');
  }
  /** Joins a team (kind 1), or forms one (2). */
  doJionIn(kind: number, duplicateId: number, teamId?: Long): void {
    if (kind === JOIN && !teamId) return;
    SpiritmonsterModel.ins().send5(kind, duplicateId, teamId ?? Long.Zero);
  }

  setSingleRewardInfo(list: In<83024>): void {
    const states = new Map(present(list).map(({ duplicateId, state }) => [duplicateId, state]));
    this.nestSingleRewardData = this.getInsList()
      .filter(({ id }) => cm.nestReward[id])
      .map(({ id }) => ({ duplicateId: id, state: states.get(id) ?? 0 }));
    this.isSingleRewardHint = this.nestSingleRewardData.some(({ state }) => state === Reward.ready);
    this.tell('rewards');
    gd.angler.redraw();
  }

  leaveTeam(): void {
    this.teamData = undefined;
    this.tell('left');
  }
  setBoost({ myCount, highestLayer, monsterDamageBoost }: In<83018>): void {
    Object.assign(this, { rewardinfo: myCount, highestLayer, monsterDamageBoost });
    this.tell('boost');
  }
  setRanks({ SpiritRankList, personBean }: In<83020>): void {
    this.nestTeamRankData = SpiritRankList;
    this.nestSelfRankData = personBean ?? undefined;
    this.tell('ranks');
  }
}
