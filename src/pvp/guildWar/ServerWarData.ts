import { bounded } from '../../core/bounded';
import { cm, emIns, gd } from '../../core/live';
import { present } from '../../core/present';
import { js_gameVars } from '../../core/settings';
import { DataBase } from '../../data/DataBase';
import { markWarPoint } from '../../map/controllers/strongholds';
import type { Long } from '../../net/Long';
import type { In } from '../../net/records';
import { guildWarHub } from '../doors';
import { isOldEnough, isWorldStage, moment, Phase, phaseAt, type Season } from './season';

declare module '../../data/gd' {
  interface Gd {
    serverWar: ServerWarData;
  }
}

type Entry<List> = NonNullable<List extends readonly (infer One)[] ? One : never>;
export type Master = Entry<In<237009>>;
/** Who fights in which duel. A place without a record isn't revealed yet; one without a role stays empty. */
export type LineUp = readonly (Master | null | undefined)[];
export type LastMaster = Entry<Entry<In<237015>>['playBeanList']>;
export type GroupDay = Entry<In<237006>['roundList']>;
export type GroupPlace = Entry<In<237008>['rankList']>;
export type Contender = Entry<In<237017>['scheduleInfo']>;
export type CapturePoint = Entry<In<237035>>;
const CLEANED = -1;
const LAST_DUEL = 4;
const Duel = { open: 0, won: 1, lost: -1 } as const;

/** Developers see what the war tells. */
const trace = (record: unknown): void => {
  if (js_gameVars.debug) console.log('guild war', record);
};

/** What the zone tells of a season, and is forgotten with it. */
const noSeason = () => ({
  unionPowerList: [] as Entry<In<237003>>[],
  teamInfoList: [] as GroupDay[],
  teamRankList: [] as GroupPlace[],
  curMineTeam: [] as LineUp,
  curEnemyTeam: [] as LineUp,
  lastMineTeam: [] as LastMaster[],
  lastEnemyTeam: [] as LastMaster[],
  totalMoney: 0,
  worldDic: {} as Record<number, Contender[] | undefined>,
  isWorldOut: false,
  mineScore: 0,
  enemyScore: 0,
  /** Nobody has looked at the maze yet. */
  firstOpenMizhen: true,
  mizhenPoint: [] as CapturePoint[],
  mizhenPointDic: {} as Record<number, CapturePoint | undefined>,
  actUnionIdList: undefined as Long[] | undefined,
  masterBlood: undefined as In<237037> | undefined,
  mizhenInfo: undefined as In<237033> | undefined,
  /** Both sides of the battle that is fought, and of the one before it. */
  curMineSeverSid: undefined as number | undefined,
  curMineServerName: undefined as string | undefined,
  curMineUnionName: undefined as string | undefined,
  curMineUnionId: undefined as Long | undefined,
  curEnemySeverSid: undefined as number | undefined,
  curEnemyServerName: undefined as string | undefined,
  curEnemyUnionName: undefined as string | undefined,
  curEnemyUnionId: undefined as Long | undefined,
  lastMineSeverSid: undefined as number | undefined,
  lastMineServerName: undefined as string | undefined,
  lastMineUnionName: undefined as string | undefined,
  lastMineUnionId: undefined as Long | undefined,
  lastEnemySeverSid: undefined as number | undefined,
  lastEnemyServerName: undefined as string | undefined,
  lastEnemyUnionName: undefined as string | undefined,
  lastEnemyUnionId: undefined as Long | undefined,
});

export interface ServerWarData extends ReturnType<typeof noSeason> {}

/** The guild war between servers: a league with a season each month. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the constructor brings the fields of a season
export class ServerWarData extends DataBase {
  override readonly news = [
    'ranking',
    'schedule',
    'bracket',
    'seasons',
    'detail',
    'score',
    'cleaned',
    'reward',
    'flags',
    'dates',
    'blood',
    'boss',
    'owner',
    'swapped',
    'own',
    'lineUps',
    'enemy',
    'lastLineUps',
    'jackpot',
  ] as const;

  dateInfo?: Season;
  /** Seasons of the past, the oldest first, and what is known of them. */
  starList: string[] = [];
  starDetailDic: Record<string, In<237023> | undefined> = {}; // hall of fame, by season
  isCleanData = 0; // -1 once the season has been cleared
  /** Seconds of server time at which the master of the maze comes, or goes. */
  mazeTime1 = 0;
  mazeTime2 = 0; // second at which the master of the maze goes
  mazeBattle?: In<237038>; // where the master of the maze is
  /** Who owns the master of the maze. */
  battleOwnerX = 0;
  battleOwnerY = 0; // cell of who holds the maze
  battleOwnerhpPer = 0; // life in hundredths of a percent
  battleOwnerId?: Long; // role
  battleOwnerName = '';
  /** The player has asked for the scores; else they are the result of a battle. */
  isLookkda = false;

  constructor() {
    super();
    this.cleanAlldata();
  }
  cleanAlldata(): void {
    Object.assign(this, noSeason());
  }

  /** What is fought now, as far as the own guild takes part. */
  isNowGameing(): Phase {
    const { dateInfo, isActServer, curEnemyUnionId, isWorldOut } = this;
    if (!dateInfo || !isActServer || !curEnemyUnionId || curEnemyUnionId.isZero()) return Phase.none;
    return isWorldOut && isWorldStage(dateInfo) ? Phase.none : phaseAt(dateInfo, moment());
  }
  checkCondition = (): boolean => isOldEnough(this.dateInfo);

  getDateInfo(season: In<237001>): void {
    this.dateInfo = season;
    this.tell('dates');
  }
  getUnionPowerList(unions: In<237003>): void {
    this.unionPowerList = present(unions);
  }
  getActUnion(unions: In<237004>): void {
    this.actUnionIdList = unions;
  }
  /** The own guild takes part; it may become known later, and the player may leave it. */
  get isActServer(): boolean {
    const own = gd.union.unionInfo?.unionId;
    return !!own && !!this.actUnionIdList?.some(id => id.equals(own));
  }

  getTeamInfo(schedule: In<237006>): void {
    trace(schedule);
    this.teamInfoList = present(schedule.roundList);
    this.tell('schedule');
  }
  getTeamRank(ranking: In<237008>['rankList']): void {
    trace(ranking);
    this.teamRankList = present(ranking);
    this.tell('ranking');
  }
  updateJackpot(money: In<237018>): void {
    this.totalMoney = money.toNumber();
    this.tell('jackpot');
  }

  /** The own masters, in the order in which they fight. */
  updateCurMineTeam(masters: In<237009>): void {
    trace(masters);
    this.curMineTeam = masters;
    this.tell('own');
  }
  /** A battle begins: its window comes up. */
  updateCurTeamInfo(battle: In<237013>): void {
    trace(battle);
    Object.assign(this, {
      curMineTeam: battle.selfOrderList,
      curMineSeverSid: battle.selfSid,
      curMineServerName: battle.selfServerName,
      curMineUnionId: battle.selfUnionId,
      curMineUnionName: battle.selfUnionName,
      curEnemyTeam: battle.targetOrderList,
      curEnemySeverSid: battle.targetSid,
      curEnemyServerName: battle.targetServerName,
      curEnemyUnionId: battle.targetUnionId,
      curEnemyUnionName: battle.targetUnionName,
    });
    this.tell('own');
    this.tell('lineUps');
    // Its leader has a minute to change their order, whatever page he reads.
    if (!guildWarHub.window || this.isNowGameing()) guildWarHub.open();
  }
  /** Shows whom the opponent sends into a duel. */
  updateCurTeamRoundEnemy(revealed: In<237011>): void {
    trace(revealed);
    if (revealed.round !== bounded(revealed.round, LAST_DUEL)) return;
    const { round, targetRoleId: roleId, targetRoleName: roleName, targetRank: rank, targetSex: sex, targetCareer: career } = revealed;
    const team = [...this.curEnemyTeam];
    team[round] = { roleId, roleName, rank, sex, career, index: round + 1, result: Duel.open };
    this.curEnemyTeam = Array.from(team);
    this.tell('enemy');
  }
  /** A duel has ended. Both sides lose one that nobody has fought. */
  updateCurTeamRoundResult(duel: In<237012>): void {
    trace(duel);
    const { round, result } = duel;
    const [own, enemy] = [this.curMineTeam[round], this.curEnemyTeam[round]];
    const isEmpty = !!own && !!enemy && !own.roleName && !enemy.roleName;
    if (own) own.result = result && !isEmpty ? Duel.won : Duel.lost;
    if (enemy) enemy.result = result || isEmpty ? Duel.lost : Duel.won;
    this.tell('lineUps');
    if (round === LAST_DUEL) this.masterBlood = undefined;
  }
  updateMasterBlood(blood: In<237037>): void {
    trace(blood);
    this.masterBlood = blood;
    this.tell('blood');
  }
  updateScore(scores: In<237025>): void {
    trace(scores);
    this.mineScore = scores.selfScore;
    this.enemyScore = scores.targetScore;
    this.tell('score');
  }
  /** The line-ups of the battle before, the own one first. */
  updateLastTeamInfo(sides: In<237015>): void {
    trace(sides);
    const [mine, enemy] = sides;
    Object.assign(this, {
      lastMineTeam: present(mine?.playBeanList),
      lastMineSeverSid: mine?.sid,
      lastMineServerName: mine?.serverName,
      lastMineUnionId: mine?.unionId,
      lastMineUnionName: mine?.unionName,
      lastEnemyTeam: present(enemy?.playBeanList),
      lastEnemySeverSid: enemy?.sid,
      lastEnemyServerName: enemy?.serverName,
      lastEnemyUnionId: enemy?.unionId,
      lastEnemyUnionName: enemy?.unionName,
    });
    this.tell('lastLineUps');
  }

  updateWorldDic(bracket: In<237017>): void {
    trace(bracket);
    this.worldDic[bracket.type] = present(bracket.scheduleInfo);
    this.tell('bracket');
  }
  updateWorldState(isOut: In<237027>): void {
    this.isWorldOut = isOut;
  }
  updateStarList(seasons: In<237021>): void {
    trace(seasons);
    this.starList = seasons;
    this.tell('seasons');
  }
  getDetailDic(season: In<237023>): void {
    trace(season);
    this.starDetailDic[season.seasonIndex] = season;
    this.tell('detail');
  }
  /** A season is over: its data goes, its past and its calendar stay. */
  getCleanState(state: In<237026>): void {
    if (state === CLEANED) this.cleanAlldata();
    this.isCleanData = state;
    this.tell('cleaned');
  }
  get isBetweenSeasons(): boolean {
    return this.isCleanData === CLEANED;
  }

  getMizhenInfo(own: In<237033>): void {
    this.mizhenInfo = own;
    this.tell('reward');
  }
  updatePoint(points: In<237035>): void {
    this.mizhenPoint = present(points);
    for (const point of this.mizhenPoint) {
      const npc = cm.xiandao[point.cfgId]?.npcid;
      if (npc) this.mizhenPointDic[npc] = point;
    }
    this.updateAllNpc();
    this.tell('flags');
  }
  /** Shows on every point in view whose it is. */
  updateAllNpc(): void {
    for (const npc of Object.values(emIns.getAllNpc())) markWarPoint(npc);
  }

  updateMazeBattle(battle: In<237038>): void {
    this.mazeBattle = battle;
    gd.arpgInst.updateMazeBattle();
  }
  updateMazeBattleTime({ time1, time2 }: In<237039>): void {
    this.mazeTime1 = time1;
    this.mazeTime2 = time2;
    this.tell('boss');
  }
  updateMazeBattleOwner(owner: In<237041> | undefined): void {
    if (!owner) return;
    this.battleOwnerX = owner.x;
    this.battleOwnerY = owner.y;
    this.battleOwnerhpPer = owner.hpPer;
    this.battleOwnerId = owner.ownerId;
    this.battleOwnerName = owner.name;
    this.tell('owner');
  }
  /** Whether the master's owner is of the own guild. */
  ismyUnion(): boolean {
    return (gd.union.unionMemberList ?? []).some(({ id }) => this.battleOwnerId?.equals(id));
  }

  /** Two of the masters change places. */
  mastersSwapped(): void {
    this.tell('swapped');
  }
}
