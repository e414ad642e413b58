import { rowsOf } from '../../config/cm';
import { splitNum } from '../../config/split';
import { notice } from '../../core/Answer';
import { cm, gd, type OpenQuestion } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { Touch } from '../../engine/events';
import type { Long } from '../../net/Long';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { matchResult } from '../doors';
import { showScores } from '../honour/showScores';
import { changeInvitation, type Invitations, invitationsOf } from '../parts/invitations';
import { extraNum, forceCooldown, isOpenMonth, nextRound, openRound, Season, seasonOf } from './calendar';

declare module '../../data/gd' {
  interface Gd {
    tvt: TvTData;
  }
}

export type TeamMember = NonNullable<In<98003>['teamInfoList'][number]>;
export type LobbyMember = NonNullable<In<98014>['memberList'][number]>;

const TVT = 664;
/** The page for signing up was seen: it needs no red dot any more. */
export const SEEN = 999;
/** While opponents are looked for; it goes when the match begins. */
const tellMatching = notice(1011);

const byId = <One>(list: readonly One[], id: (one: One) => Long): Record<string, One> =>
  Object.fromEntries(list.map(one => [id(one).toString(), one]));

/** The 3v3 team and its matches. */
export class TvTData extends DataBase {
  override readonly news = [
    'lastOperateStartMatchTime',
    'fight',
    'touched',
    'invitations',
    'ranking',
    'team',
    'match',
    'rewards',
    'records',
  ] as const;

  teamId?: Long;
  leaderId?: Long;
  teamArr: Record<string, TeamMember> = {}; // by role id
  signUp = false;
  round = 0; // 1 to 3, 0 none
  tvtInviteTipsList: Invitations = {}; // from other teams
  tvtRankInfo?: In<98017>;
  /** The player may take over the leadership. */
  canPromote = false;
  leftTimes = 0; // attempts left
  /** 0 while nobody looks for opponents. */
  matchStatus = 0;
  teamMatchArr: Record<string, LobbyMember> = {}; // who is there for the next match, by role id
  challengeCount = 0; // matches played
  hasRewardList: number[] = []; // claimed rewards for matches played
  tvtDuplicateInfo?: In<126045>; // the running match
  duplicateArr: Record<string, NonNullable<In<126045>['duplicateInfoBean'][number]>> = {}; // its fighters, by role id
  tvtRewardPanelInfo?: In<126046>; // how the last match ended
  lastOperateStartMatchTime = 0; // second at which the team began to look for opponents
  private notice?: OpenQuestion;
  tvtMatchRecordInfo?: NonNullable<In<98029>[number]>[]; // matches so far

  setTeamInfo({ teamId, signUp, round, teamInfoList }: In<98003>): void {
    const hasChanged = signUp !== this.signUp;
    const members = present(teamInfoList);
    Object.assign(this, { teamId, signUp, round });
    this.teamArr = byId(members, ({ memberId }) => memberId);
    this.leaderId = members[0]?.memberId;
    this.tell('team');
    if (hasChanged) gd.angler.redraw();
  }
  updateNotifyInviteTipList(change: In<98004>): void {
    changeInvitation(this.tvtInviteTipsList, change);
    this.tell('invitations');
  }
  showNotifyInviteTipList(list: In<98021>): void {
    this.tvtInviteTipsList = invitationsOf(present(list));
    this.tell('invitations');
  }

  updateTeamMatchInfo({ canPromote, leftTimes, leaderId, matchStatus, memberList }: In<98014>): void {
    Object.assign(this, { canPromote, leftTimes, leaderId, matchStatus });
    this.teamMatchArr = byId(present(memberList), ({ memberId }) => memberId);
    this.tell('match');
  }
  updateRankInfo(ranking: In<98017>): void {
    this.tvtRankInfo = ranking;
    this.tell('ranking');
  }
  setMatchRewardInfo({ challengeCount, hasRewardList }: In<98024>): void {
    Object.assign(this, { challengeCount, hasRewardList });
    this.tell('rewards');
    gd.angler.redraw();
  }
  updateRecordInfo(records: In<98029>): void {
    this.tvtMatchRecordInfo = present(records);
    this.tell('records');
  }
  /** The team looks for opponents. Nobody has to answer, so the notice goes when the match begins. */
  showPPTips(): void {
    this.matchBegins();
    this.notice = tellMatching();
  }
  matchBegins(): void {
    this.notice?.closeUI();
    this.notice = undefined;
  }

  updateTvtDuplicateInfo(info: In<126045>): void {
    this.tvtDuplicateInfo = info;
    showScores();
    this.duplicateArr = byId(present(info.duplicateInfoBean), ({ rid }) => rid);
    const own = this.duplicateArr[String(gd.player.uid)];
    if (own) gd.honourbattle.joinSide(own.camp);
    this.tell('fight');
  }
  /** Who fought in the last match isn't in the next one. */
  forgetScores(): void {
    this.tvtDuplicateInfo = undefined;
    this.duplicateArr = {};
  }
  showTvtRewardPanel(result: In<126046>): void {
    this.tvtRewardPanelInfo = result;
    matchResult.open();
  }

  /** 1 leads the team, 2 belongs to it, 0 doesn't. */
  getTeamPos(role: Long | undefined = gd.player.uid): 0 | 1 | 2 {
    if (!role) return 0;
    if (this.leaderId?.equals(role)) return 1;
    return role.toString() in this.teamArr ? 2 : 0;
  }
  getUserMatchInfo(role: Long | undefined): LobbyMember | undefined {
    return this.teamMatchArr[String(role)];
  }
  getMatchCd = (): number => forceCooldown(this.lastOperateStartMatchTime); // seconds until others than the leader can begin

  checkTvTBmHint(): boolean {
    return Logic.checkOpenLevel(TVT) && !this.signUp && !gd.angler.onceRedDic[SEEN];
  }
  checkMatchRewardHint(): boolean {
    return rowsOf(cm.newpvpladdernumberreward).some(({ id, num }) => num <= this.challengeCount && !this.hasRewardList.includes(id));
  }

  curContestState = (): number => seasonOf(this.round);
  isOpenMonth = isOpenMonth;
  extraNum = extraNum;
  getShowRound = (): number => this.round || nextRound(); // the round that pages tell of
  getTrueBmRound = (): number => (Object.keys(this.teamArr).length ? this.round : openRound()); // where it can sign up, 0 none
  /** Whether the calendar of daily activities lists the contest on a day of the month. */
  isTvtTipsOpen(row: { param?: string | number | null }, day = DateUtil.ofZone().getUTCDate()): boolean {
    const state = this.curContestState();
    return (state === Season.matchDay || state === Season.match) && isOpenMonth() && splitNum(row.param).includes(day);
  }

  touchMember(touch: Touch, member: TeamMember): void {
    this.tell('touched', { touch, member });
  }
}
