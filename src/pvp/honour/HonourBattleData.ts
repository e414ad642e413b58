import { splitText } from '../../config/split';
import { cm, gd, uim } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';
import { entities } from '../../scene/layers';
import { DateUtil } from '../../util/DateUtil';
import { DaKuafuType } from '../cross/matchKinds';
import { showScores } from './showScores';

declare module '../../data/gd' {
  interface Gd {
    honourbattle: HonourBattleData;
  }
}

type Entry<List extends readonly unknown[]> = NonNullable<List[number]>;
export type BuffEntry = Entry<In<126038>['panelInfo']>;
type Contestant = Entry<In<126021>['duplicateInfoBean']>;

const Ui = { nestSkill: 474, buffs: 752, strongholdRanks: 753, contestResult: 793 } as const;
const NEST_WAR = 81;
const TOKEN = 42901;

const byId = <One>(list: readonly One[], id: (one: One) => object): Record<string, One> =>
  Object.fromEntries(list.map(one => [id(one).toString(), one]));
const hasEntered = (): boolean => !!entities().getEntity(String(gd.player.uid));

/** Honour battle, king contest and stronghold battle. */
export class HonourBattleData extends DataBase {
  isopen = 0;
  myCamp?: number;
  creditScore = 0;
  wzzbwinbol = false;
  /** The fighters of the king contest by role, and by hero. */
  wzzbrolearr: Record<string, Contestant> = {};
  allBuffPanelInfo: Record<string, BuffEntry> = {};
  strongholdarr: Record<string, Entry<In<144001>>> = {};
  qzjdrolearr: Record<string, Entry<In<144006>['playerInfoBeans']>> = {};
  qzjdmatchState = 0;
  allRoleInMap: Entry<In<144015>>[] = [];
  nowqzjdkillnum = 0;
  qzjdgetkillnum = 0;
  jjzf_jh = false;
  otherPlayerInfo: Entry<In<126022>>[] = [];
  qxzlMatchState = 0;
  qxzlMatchTeamArr: Entry<In<149011>>[] = [];
  qxzlGetRewardArr: number[] = [];
  RankArr: Entry<In<126007>['rankList']>[] = [];
  buffarr: Record<string, Entry<In<126020>>> = {};
  panelInfo?: In<126005>;
  scoreInfo?: In<126008>;
  wzzbCountInfo?: In<126018>;
  wzzbFightInfo?: In<126021>;
  wzzbRankInfo?: In<126025>;
  wzzbResultInfo?: In<126016>;
  allTeamInfo?: In<126027>;
  teamInfo?: In<126032>;
  qzjdtotalscore?: In<144003>;
  qzjdMyscore?: number;
  qzjdmayinfo?: Entry<In<144006>['playerInfoBeans']>;
  qzjdpanelinfo?: In<144008>;
  myBuffPanelInfo?: BuffEntry;
  mochaoBuffPanelInfo?: BuffEntry;
  qxzlCtrlPanelInfo?: In<149009>;
  jjzftokenExpirationTime?: number;

  /** The player waits for one kind of battle at a time; only strongholds have a queue of their own. */
  updateMatchState({ matchType, matchState }: In<126002>): void {
    const isHonour = matchType === DaKuafuType.ryzc;
    const isContest = matchType === DaKuafuType.wzzb || matchType === DaKuafuType.wzzb2;
    if (matchType === DaKuafuType.qdjd) this.qzjdmatchState = matchState;
    if ((isHonour || isContest) && this.panelInfo) this.panelInfo.matchState = isHonour ? matchState : 0;
    if ((isHonour || isContest) && this.wzzbCountInfo) this.wzzbCountInfo.matchState = isContest ? matchState : 0;
    this.sendNotif(498);
  }
  updatePanelInfo(info: In<126005>): void {
    this.panelInfo = info;
    this.sendNotif(498);
  }
  updateRankInfo({ rankList }: In<126007>): void {
    this.RankArr = present(rankList);
    this.sendNotif(501);
  }
  resultRank({ rankList }: In<126009>): void {
    this.RankArr = present(rankList);
    this.sendNotif(501);
  }
  updateScoreInfo(score: In<126008>): void {
    this.scoreInfo = score;
    showScores();
    this.sendNotif(502);
  }

  updateWzzbCountInfo(info: In<126018>): void {
    this.wzzbCountInfo = info;
    this.jjzftokenExpirationTime = info.tokenExpirationTime;
    this.sendNotif(505);
  }
  updateWzzbFightInfo(info: In<126021>): void {
    this.wzzbFightInfo = info;
    showScores();
    const fighters = hasEntered() ? present(info.duplicateInfoBean) : [];
    const withHero = fighters.filter(({ heroId }) => !heroId.isZero());
    this.wzzbrolearr = { ...byId(fighters, ({ rid }) => rid), ...byId(withHero, ({ heroId }) => heroId) };
    this.sendNotif(506);
  }
  updateWzzbResultInfo(result: In<126016>): void {
    this.wzzbResultInfo = result;
    this.wzzbwinbol = result.winCamp === this.myCamp;
    this.sendNotif(508);
    if (!uim.getUI(Ui.contestResult)) uim.show(Ui.contestResult);
  }
  updateWzzbRankInfo(ranking: In<126025>): void {
    this.wzzbRankInfo = ranking;
    this.sendNotif(509);
  }
  updateWzzbCreditScore(score: number): void {
    this.creditScore = score;
    this.sendNotif(498);
  }
  updateAllTeamInfo(teams: In<126027>): void {
    this.allTeamInfo = teams;
    this.sendNotif(512, teams.PvpTeamBean);
  }
  updateTeamInfo(team: In<126032>): void {
    this.teamInfo = team;
    this.sendNotif(513);
  }
  updateExitTeam(): void {
    this.teamInfo = undefined;
    this.sendNotif(514);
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
    const choice = isNestWar ? Ui.nestSkill : Ui.buffs;
    if (!uim.getUI(choice)) uim.show(choice);
    this.sendNotif(528);
  }
  /** The zone has chosen for the player. */
  setrandombuff({ cfgId }: In<126040>): void {
    if (this.myBuffPanelInfo) this.myBuffPanelInfo.select = cfgId;
  }

  updateAllStrongHoldInfo(strongholds: In<144001>): void {
    this.strongholdarr = Object.fromEntries(present(strongholds).map(one => [one.lid, one]));
    this.sendNotif(519);
  }
  updateStrongHoldInfo(stronghold: In<144002>): void {
    this.strongholdarr[stronghold.lid] = stronghold;
    this.sendNotif(519);
  }
  updateStrongHoldToTalScore(score: In<144003>): void {
    this.qzjdtotalscore = score;
    showScores();
    this.sendNotif(520);
  }
  updateStrongHoldMyScore(score: number): void {
    this.qzjdMyscore = score;
    this.sendNotif(521);
  }
  updateQzjdRankInfo({ playerInfoBeans, end }: In<144006>): void {
    this.qzjdrolearr = byId(present(playerInfoBeans), ({ rid }) => rid);
    const own = this.qzjdrolearr[String(gd.player.uid)];
    if (own) {
      this.qzjdmayinfo = own;
      this.nowqzjdkillnum = own.killCount;
    }
    if (end) uim.show(Ui.strongholdRanks);
    this.sendNotif(523, end);
  }
  updateQzjdPanelInfo(info: In<144008>): void {
    this.qzjdpanelinfo = info;
    this.sendNotif(498);
  }
  updateQzjdPersonalInfo({ score, killCount }: In<144009>): void {
    this.qzjdMyscore = score;
    this.nowqzjdkillnum = killCount;
    this.sendNotif(521);
  }
  updateAllPlayerInMap(players: In<144015>): void {
    this.allRoleInMap = present(players);
    this.sendNotif(525);
  }
  updateQzjdGetReward(kills: number): void {
    this.qzjdgetkillnum = kills;
    this.sendNotif(527);
  }
  updateQzjdKillNum(kills: number): void {
    this.nowqzjdkillnum = kills;
    this.sendNotif(526);
  }
  /** A stronghold is being taken. */
  startAddProcess({ belong, process, targetProcess }: In<144010>): void {
    const { arpgInst } = gd;
    const close = (): void => void arpgInst.sendNotif(658);
    close();
    const typeStr = belong === 0 ? '占领中' : '镇压中';
    arpgInst.sendNotif(657, {
      ...{ totalTime: targetProcess / 1000, limitTime: (targetProcess - process) / 1000 },
      ...{ typeStr, digType: 0, callback: close },
    });
  }
  closeAddProcess(): void {
    gd.arpgInst.sendNotif(658);
  }

  updateQxzlMatchState(state: number): void {
    this.qxzlMatchState = state;
    this.sendNotif(732);
  }
  updateQxzlPanelInfo({ matchState }: In<149006>): void {
    this.qxzlMatchState = matchState;
    this.sendNotif(733);
  }
  updateQxzlGetRewardList(taken: In<149008>): void {
    this.qxzlGetRewardArr = taken;
    this.sendNotif(735);
  }
  updateQxzlCtrlPanelInfo(info: In<149009>): void {
    this.qxzlCtrlPanelInfo = info;
    this.sendNotif(734);
  }
  updateQxzlUnionListInfo(unions: In<149011>): void {
    this.qxzlMatchTeamArr = present(unions);
    this.sendNotif(733);
  }

  /** Whether a token for the king contest lies unused. */
  jjzfHint(): boolean {
    this.jjzf_jh = (this.jjzftokenExpirationTime ?? 0) >= Math.floor(DateUtil.serverNow() / 1000);
    const token = Number(splitText(cm.global[TOKEN]?.value, '&')[1]);
    return !this.jjzf_jh && gd.bag.getCount(token) >= 1;
  }
}
