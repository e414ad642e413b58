import { gd, uim } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { Long } from '../../net/Long';
import { DuelModel } from '../../net/modules/DuelModel';
import type { In } from '../../net/records';
import { changeInvitation, type Invitations, invitationsOf } from '../parts/invitations';
import { daySecond } from '../peakRace/raceDay';
import { phaseNow, roundLength, sinceStart, toEnd, toNextStart } from './schedule';

declare module '../../data/gd' {
  interface Gd {
    kuafuDuel: KuafuDuelData;
  }
}

export type SquadMember = NonNullable<In<330002>['teamInfoList'][number]>;

/** The windows of the duel. */
export const Duel = { hub: 3025, apply: 3027, result: 3028, squad: 3029, invite: 3030, invitations: 3031, ranks: 3032 } as const;
/** What the zone says of the own fight. */
const Fight = { unknown: 0, open: 1 } as const;

/** The duel for points between servers. */
export class KuafuDuelData extends DataBase {
  duelPoints?: NonNullable<In<330010>['duelPoints'][number]>[];
  crossGroup?: number[];
  selfScore?: number;
  totalScore?: number;
  /** The point that was last asked about. */
  oneDuelInfo?: In<330013>;
  myTeamInfo?: In<330002>;
  leaderId?: Long;
  tvtInviteTipsList: Invitations = {};
  duelresult?: In<330020>;
  isFightEnd = false;
  duelRankInfo?: In<330018>;
  duelOwner?: In<330021>;

  setDuelinfo(info: In<330010> | undefined): void {
    if (info) {
      const { selfScore, totalScore, crossGroup } = info;
      Object.assign(this, { selfScore, totalScore, crossGroup, duelPoints: present(info.duelPoints) });
    }
    this.sendNotif(1190);
  }
  setOneDuelPointInfo(point: In<330013>): void {
    this.oneDuelInfo = point;
    this.sendNotif(1191);
  }
  /** Somebody has taken a point: the map is asked for again, and the player reminded. */
  changeDuelPointInfo(): void {
    DuelModel.ins().send9();
    this.sendNotif(1196, true);
  }
  setMineTeamInfo(squad: In<330002>): void {
    this.myTeamInfo = squad;
    this.leaderId = this.squad[0]?.memberId;
    DuelModel.ins().send9();
    this.sendNotif(1192);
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
    this.sendNotif(1195);
  }
  updateNotifyInviteTipList(change: In<330003>): void {
    changeInvitation(this.tvtInviteTipsList, change);
    this.sendNotif(1195);
  }

  showResultInfo(result: In<330020> | undefined): void {
    if (result) this.duelresult = result;
    uim.showOrHide(Duel.result);
  }
  setResDuelRank(ranks: In<330018>): void {
    this.duelRankInfo = ranks;
    this.sendNotif(1193);
  }
  setResDuelOwner(owner: In<330021>): void {
    this.duelOwner = owner;
    this.sendNotif(1194);
  }
  resDuelDuplicate(state: In<330019>): void {
    if (state === Fight.unknown) return;
    this.isFightEnd = state !== Fight.open;
    gd.angler.checkDuelHint(state === Fight.open);
  }
  /** The button of the duel has counted down. */
  setkuafuDuelEnd(): void {
    this.sendNotif(1197);
  }

  getTeamPos(role: Long | undefined = gd.player.uid): 0 | 1 {
    return role && this.leaderId?.equals(role) ? 1 : 0;
  }
  getZeroToNowTime = daySecond;
  getoneSchTime = roundLength;
  getTostarttime = sinceStart;
  getleftTime = toEnd;
  getDuelTimedata = phaseNow;
  getDuelStartTime = toNextStart;
}
