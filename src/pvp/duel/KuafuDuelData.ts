import { gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { Long } from '../../net/Long';
import { DuelModel } from '../../net/modules/DuelModel';
import type { In } from '../../net/records';
import { duelResults } from '../doors';
import { changeInvitation, type Invitations, invitationsOf } from '../parts/invitations';
import { daySecond } from '../peakRace/raceDay';
import { phaseNow, roundLength, sinceStart, toEnd, toNextStart } from './schedule';

declare module '../../data/gd' {
  interface Gd {
    kuafuDuel: KuafuDuelData;
  }
}

export type SquadMember = NonNullable<In<330002>['teamInfoList'][number]>;
/** What the zone says of the own fight. */
const Fight = { unknown: 0, open: 1 } as const;

/** The duel for points between servers. */
export class KuafuDuelData extends DataBase {
  override readonly news = ['points', 'point', 'squad', 'ranks', 'owner', 'invitations', 'reminder', 'over'] as const;

  duelPoints?: NonNullable<In<330010>['duelPoints'][number]>[]; // places to fight for
  crossGroup?: number[]; // zones that fight each other
  selfScore?: number;
  totalScore?: number;
  /** The point that was last asked about. */
  oneDuelInfo?: In<330013>;
  myTeamInfo?: In<330002>; // own squad
  leaderId?: Long;
  tvtInviteTipsList: Invitations = {}; // from other squads
  duelresult?: In<330020>; // how the last fight ended
  isFightEnd = false; // the player's fight of this round is over
  duelRankInfo?: In<330018>;
  duelOwner?: In<330021>; // who holds the boss

  setDuelinfo(info: In<330010> | undefined): void {
    if (info) {
      const { selfScore, totalScore, crossGroup } = info;
      Object.assign(this, { selfScore, totalScore, crossGroup, duelPoints: present(info.duelPoints) });
    }
    this.tell('points');
  }
  setOneDuelPointInfo(point: In<330013>): void {
    this.oneDuelInfo = point;
    this.tell('point');
  }
  /** Somebody has taken a point: the map is asked for again, and the player reminded. */
  changeDuelPointInfo(): void {
    DuelModel.ins().send9();
    this.tell('reminder', true);
  }
  setMineTeamInfo(squad: In<330002>): void {
    this.myTeamInfo = squad;
    this.leaderId = this.squad[0]?.memberId;
    DuelModel.ins().send9();
    this.tell('squad');
  }
  /** Who belongs to the own squad, its leader first. */
  get squad(): SquadMember[] {
    return present(this.myTeamInfo?.teamInfoList);
  }
  get hasSquad(): boolean {
    return !!this.myTeamInfo && !this.myTeamInfo.teamId.isZero();
  }

  showNotifyInviteTipList(list: In<330006>): void {
    this.tvtInviteTipsList = invitationsOf(present(list));
    this.tell('invitations');
  }
  updateNotifyInviteTipList(change: In<330003>): void {
    changeInvitation(this.tvtInviteTipsList, change);
    this.tell('invitations');
  }

  showResultInfo(result: In<330020> | undefined): void {
    if (result) this.duelresult = result;
    duelResults.toggle();
  }
  setResDuelRank(ranks: In<330018>): void {
    this.duelRankInfo = ranks;
    this.tell('ranks');
  }
  setResDuelOwner(owner: In<330021>): void {
    this.duelOwner = owner;
    this.tell('owner');
  }
  resDuelDuplicate(state: In<330019>): void {
    if (state === Fight.unknown) return;
    this.isFightEnd = state !== Fight.open;
    gd.angler.checkDuelHint(state === Fight.open);
  }
  /** The button of the duel has counted down. */
  setkuafuDuelEnd(): void {
    this.tell('over');
  }

  getTeamPos(role: Long | undefined = gd.player.uid): 0 | 1 {
    return role && this.leaderId?.equals(role) ? 1 : 0;
  }
  getZeroToNowTime = daySecond; // second of the day
  getoneSchTime = roundLength;
  getTostarttime = sinceStart;
  getleftTime = toEnd;
  getDuelTimedata = phaseNow;
  getDuelStartTime = toNextStart;

  /** The player has heard that the duel runs. */
  reminded(): void {
    this.tell('reminder', false);
  }
}
