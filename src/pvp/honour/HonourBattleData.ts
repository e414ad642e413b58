import { kingContestToken } from '../../config/sharedSettings';
import { honourTitle, strongholdRanking } from '../../core/doors';
import { cm, emIns, gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';
import { DaKuafuType } from '../cross/matchKinds';
import { battleBoon, contestResult, honourRanks, nestBoon } from '../doors';
import { showScores } from './showScores';

declare module '../../data/gd' {
  interface Gd {
    honourbattle: HonourBattleData;
  }
}

type Entry<List extends readonly unknown[]> = NonNullable<List[number]>;
export type BuffEntry = Entry<In<126038>['panelInfo']>;
type Contestant = Entry<In<126021>['duplicateInfoBean']>;

const NEST_WAR = 81;

const byId = <One>(list: readonly One[], id: (one: One) => object): Record<string, One> =>
  Object.fromEntries(list.map(one => [id(one).toString(), one]));
/** Whether all of a side together have more points than the others: the best of all may be among the losers. */
function isAhead(own: number | undefined, scores: readonly (readonly [side: number, score: number])[]): boolean | undefined {
  if (!scores.some(([side]) => side === own)) return undefined;
  return scores.reduce((lead, [side, score]) => lead + (side === own ? score : -score), 0) > 0;
}
const hasEntered = (): boolean => !!emIns.getEntity(String(gd.player.uid));

/** Honour battle, king contest and stronghold battle. */
export class HonourBattleData extends DataBase {
  override readonly news = [
    'myCamp',
    'match',
    'ranks',
    'score',
    'counts',
    'fight',
    'result',
    'kingRanks',
    'noLives',
    'over',
    'teams',
    'team',
    'left',
    'strongholds',
    'strongholdTotals',
    'strongholdScore',
    'strongholdRanks',
    'players',
    'strongholdKills',
    'strongholdRewards',
    'boons',
    'boon',
    'strongholdsOver',
    'isopen',
    'campMatch',
    'camps',
    'campBattle',
    'campRewards',
  ] as const;

  isopen = 0; // 1 while the home screen has the button of the contests
  myCamp?: number;
  creditScore = 0;
  wzzbwinbol = false; // the own side has won the king contest's last match
  /** Whether the side of the player has won; unknown while it fights. */
  hasWon: { island?: boolean; canyon?: boolean } = {};
  /** The fighters of the king contest by role, and by hero. */
  wzzbrolearr: Record<string, Contestant> = {};
  allBuffPanelInfo: Record<string, BuffEntry> = {}; // what each player chooses for the match, by role id
  strongholdarr: Record<string, Entry<In<144001>>> = {}; // war for strongholds, by row of `kuafuduodian`
  qzjdrolearr: Record<string, Entry<In<144006>['playerInfoBeans']>> = {}; // players in it, by role id
  qzjdmatchState = 0; // 1 waits for opponents
  allRoleInMap: Entry<In<144015>>[] = []; // for the map of the area
  nowqzjdkillnum = 0; // own kills there
  qzjdgetkillnum = 0;
  otherPlayerInfo: Entry<In<126022>>[] = [];
  qxzlMatchState = 0; // 1 waits for opponents
  qxzlMatchTeamArr: Entry<In<149011>>[] = []; // guilds in the group contest
  qxzlGetRewardArr: number[] = []; // claimed steps of its rewards
  RankArr: Entry<In<126007>['rankList']>[] = []; // ranking of the honour battle
  buffarr: Record<string, Entry<In<126020>>> = {}; // by `cfgId`
  panelInfo: In<126005> = { matchState: 0 };
  scoreInfo?: In<126008>; // honour battle
  wzzbCountInfo?: In<126018>; // king contest: own rank, and attempts that can be bought
  wzzbFightInfo?: In<126021>; // its running match
  wzzbRankInfo?: In<126025>;
  wzzbResultInfo?: In<126016>;
  allTeamInfo?: In<126027>; // teams of the king contest
  teamInfo?: In<126032>; // own team
  qzjdtotalscore?: In<144003>; // war for strongholds: points of both sides
  qzjdMyscore?: number; // own points there
  qzjdmayinfo?: Entry<In<144006>['playerInfoBeans']>; // own line in its ranking; team: 1 red, 2 blue
  qzjdpanelinfo?: In<144008>; // buyCount: attempts bought today
  myBuffPanelInfo?: BuffEntry; // own choice; select: row of `buffchoose`, 0 until it is made
  mochaoBuffPanelInfo?: BuffEntry; // the same in the war for the nests
  qxzlCtrlPanelInfo?: In<149009>; // group contest
  jjzftokenExpirationTime?: number; // second at which that token ends

  /** The side on which the player fights now. */
  joinSide(camp: number): void {
    if (camp === this.myCamp) return;
    this.myCamp = camp;
    this.tell('myCamp');
  }

  /** The player waits for one kind of battle at a time; only strongholds have a queue of their own. */
  updateMatchState({ matchType, matchState }: In<126002>): void {
    const isHonour = matchType === DaKuafuType.ryzc;
    const isContest = matchType === DaKuafuType.wzzb || matchType === DaKuafuType.wzzb2;
    if (matchType === DaKuafuType.qdjd) this.qzjdmatchState = matchState;
    if (isHonour || isContest) this.panelInfo.matchState = isHonour ? matchState : 0;
    if ((isHonour || isContest) && this.wzzbCountInfo) this.wzzbCountInfo.matchState = isContest ? matchState : 0;
    this.tell('match');
  }
  updatePanelInfo(info: In<126005>): void {
    this.panelInfo = info;
    this.tell('match');
  }
  updateRankInfo({ rankList }: In<126007>): void {
    this.RankArr = present(rankList);
    this.hasWon.island = undefined;
    this.tell('ranks');
  }
  resultRank({ rankList }: In<126009>): void {
    const ranks = present(rankList);
    this.RankArr = ranks;
    this.hasWon.island = isAhead(
      this.myCamp,
      ranks.map(({ camp, score }) => [camp, score]),
    );
    this.tell('ranks');
  }
  updateScoreInfo(score: In<126008>): void {
    this.scoreInfo = score;
    showScores();
    this.tell('score');
  }

  updateWzzbCountInfo(info: In<126018>): void {
    this.wzzbCountInfo = info;
    this.jjzftokenExpirationTime = info.tokenExpirationTime;
    this.tell('counts');
  }
  updateWzzbFightInfo(info: In<126021>): void {
    this.wzzbFightInfo = info;
    showScores();
    const fighters = hasEntered() ? present(info.duplicateInfoBean) : [];
    const withHero = fighters.filter(({ heroId }) => !heroId.isZero());
    this.wzzbrolearr = { ...byId(fighters, ({ rid }) => rid), ...byId(withHero, ({ heroId }) => heroId) };
    this.tell('fight');
  }
  updateWzzbResultInfo(result: In<126016>): void {
    this.wzzbResultInfo = result;
    this.wzzbwinbol = result.winCamp === this.myCamp;
    this.tell('result');
    if (!contestResult.window) contestResult.open();
  }
  updateWzzbRankInfo(ranking: In<126025>): void {
    this.wzzbRankInfo = ranking;
    this.tell('kingRanks');
  }
  updateWzzbCreditScore(score: number): void {
    this.creditScore = score;
    this.tell('match');
  }
  updateAllTeamInfo(teams: In<126027>): void {
    this.allTeamInfo = teams;
    this.tell('teams', teams.PvpTeamBean);
  }
  updateTeamInfo(team: In<126032>): void {
    this.teamInfo = team;
    this.tell('team');
  }
  updateExitTeam(): void {
    this.teamInfo = undefined;
    this.tell('left');
  }
  updateBuffInfo(buffs: In<126020>): void {
    this.buffarr = Object.fromEntries(present(buffs).map(buff => [buff.cfgId, buff]));
  }
  updateOtherPlayerInfo(players: In<126022>): void {
    this.otherPlayerInfo = present(players);
  }

  /** Everybody chooses a buff for the battle. */
  updateAllBuffPanelInfo({ duplicateId, panelInfo }: In<126038>): void {
    if (!hasEntered()) return;
    const entries = present(panelInfo);
    const isNestWar = cm.duplicate[duplicateId]?.duplicateType === NEST_WAR;
    this.mochaoBuffPanelInfo = isNestWar ? entries[0] : undefined;
    if (!isNestWar) {
      this.myBuffPanelInfo = entries.find(({ rId }) => gd.player.uid?.equals(rId));
      Object.assign(
        this.allBuffPanelInfo,
        byId(
          entries.filter(({ roleName }) => roleName),
          ({ rId }) => rId,
        ),
      );
    }
    const choice = isNestWar ? nestBoon : battleBoon;
    if (!choice.window) choice.open();
    this.tell('boons');
  }
  /** The zone has chosen for the player. */
  setrandombuff({ cfgId }: In<126040>): void {
    if (this.myBuffPanelInfo) this.myBuffPanelInfo.select = cfgId;
  }

  updateAllStrongHoldInfo(strongholds: In<144001>): void {
    this.strongholdarr = Object.fromEntries(present(strongholds).map(one => [one.lid, one]));
    this.tell('strongholds');
  }
  updateStrongHoldInfo(stronghold: In<144002>): void {
    this.strongholdarr[stronghold.lid] = stronghold;
    this.tell('strongholds');
  }
  updateStrongHoldToTalScore(score: In<144003>): void {
    this.qzjdtotalscore = score;
    showScores();
    this.tell('strongholdTotals');
  }
  updateStrongHoldMyScore(score: number): void {
    this.qzjdMyscore = score;
    this.tell('strongholdScore');
  }
  updateQzjdRankInfo({ playerInfoBeans, end }: In<144006>): void {
    this.qzjdrolearr = byId(present(playerInfoBeans), ({ rid }) => rid);
    const own = this.qzjdrolearr[String(gd.player.uid)];
    if (own) {
      this.qzjdmayinfo = own;
      this.nowqzjdkillnum = own.killCount;
    }
    const scores = Object.values(this.qzjdrolearr).map(({ team, score }) => [team, score] as const);
    this.hasWon.canyon = end ? isAhead(this.qzjdmayinfo?.team, scores) : undefined;
    if (end) strongholdRanking.open();
    this.tell('strongholdRanks', end);
  }
  updateQzjdPanelInfo(info: In<144008>): void {
    this.qzjdpanelinfo = info;
    this.tell('match');
  }
  updateQzjdPersonalInfo({ score, killCount }: In<144009>): void {
    this.qzjdMyscore = score;
    this.nowqzjdkillnum = killCount;
    this.tell('strongholdScore');
  }
  updateAllPlayerInMap(players: In<144015>): void {
    this.allRoleInMap = present(players);
    this.tell('players');
  }
  updateQzjdGetReward(kills: number): void {
    this.qzjdgetkillnum = kills;
    this.tell('strongholdRewards');
  }
  updateQzjdKillNum(kills: number): void {
    this.nowqzjdkillnum = kills;
    this.tell('strongholdKills');
  }
  /** A stronghold is being taken. */
  startAddProcess({ belong, process, targetProcess }: In<144010>): void {
    const { arpgInst } = gd;
    const close = (): void => void arpgInst.stopProgress();
    close();
    const typeStr = belong === 0 ? '占领中' : '镇压中';
    arpgInst.beginProgress({
      totalTime: targetProcess / 1000,
      limitTime: (targetProcess - process) / 1000,
      typeStr,
      digType: 0,
      callback: close,
    });
  }
  closeAddProcess(): void {
    gd.arpgInst.stopProgress();
  }

  updateQxzlMatchState(state: number): void {
    this.qxzlMatchState = state;
    this.tell('campMatch');
  }
  updateQxzlPanelInfo({ matchState }: In<149006>): void {
    this.qxzlMatchState = matchState;
    this.tell('camps');
  }
  updateQxzlGetRewardList(taken: In<149008>): void {
    this.qxzlGetRewardArr = taken;
    this.tell('campRewards');
  }
  updateQxzlCtrlPanelInfo(info: In<149009>): void {
    this.qxzlCtrlPanelInfo = info;
    this.tell('campBattle');
  }
  updateQxzlUnionListInfo(unions: In<149011>): void {
    this.qxzlMatchTeamArr = present(unions);
    this.tell('camps');
  }

  /** Whether the token for the king contest works now. */
  tokenWorks(): boolean {
    return (this.jjzftokenExpirationTime ?? 0) >= Math.floor(DateUtil.serverNow() / 1000);
  }
  /** Whether a token for the king contest lies unused. */
  jjzfHint(): boolean {
    return !this.tokenWorks() && gd.bag.getCount(kingContestToken()[1] ?? 0) >= 1;
  }

  /** How the last battle stood doesn't count for the next one. */
  forgetScores(): void {
    this.scoreInfo = this.wzzbFightInfo = this.qzjdtotalscore = undefined;
    this.strongholdarr = {};
    this.hasWon = {};
  }
  /** The battle between servers was left: its windows go with it. */
  leaveBattle(): void {
    for (const door of [honourTitle, honourRanks, battleBoon]) door.close();
    this.allBuffPanelInfo = {};
    this.tell('over');
    this.tell('strongholdsOver');
  }
  noLivesLeft(): void {
    this.tell('noLives');
  }
}
