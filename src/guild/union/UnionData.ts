import { gd } from '../../core/live';
import { DataBase } from '../../data/DataBase';
import type { Long } from '../../net/Long';
import type { In } from '../../net/records';
import { assists } from './assists';
import { castle } from './castle';
import { own } from './own';
import { positionName, UNION_FHZ, UNION_HZ, UnionSettingAuto } from './positions';

declare module '../../data/gd' {
  interface Gd {
    union: UnionData;
  }
}

type Entry<List> = NonNullable<List extends readonly (infer One)[] ? One : never>;
export type Union = Entry<In<23003>['unionInfo']>;
export type Member = Entry<In<23005>['memberList']>;
export type LogEntry = Entry<In<23005>['logList']>;
export type RedPacket = Entry<In<23040>['unionRedPackList']>;
export type HelpCall = Entry<In<23087>['infos']>;
export type Applicant = Entry<In<23012>>;
/** A guild that asks for an alliance. */
export type Affair = Entry<In<23122>>;

const parts = [assists, castle, own];
type Parts = typeof assists & typeof castle & typeof own;

/** What the files beside add to the class. */
export interface UnionData extends Parts {}

const NOBODY_MAY = '无人可发起';
const WHO_MAY_CALL = [NOBODY_MAY, '仅会长、副会长', '所有成员'];

/** The player's guild, its members, wars and the castle. What changes it stands in union/, by concern. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the operations are put on the prototype below
export class UnionData extends DataBase {
  static readonly UNION_HZ = UNION_HZ;
  static readonly UNION_FHZ = UNION_FHZ;
  static readonly UnionSettingAuto = UnionSettingAuto;
  static readonly getUnionPositionLang = positionName;

  override readonly news = [
    'diaoxDieCoolTime',
    'nextChallengetId',
    'guild',
    'members',
    'guilds',
    'redPackets',
    'storage',
    'storageLog',
    'beasts',
    'siegeTime',
    'castleRanks',
    'holder',
    'quizTime',
    'quiz',
    'quizRanks',
    'quizResult',
    'assists',
    'assistDot',
    'calls',
    'assisted',
    'allianceCall',
    'extend',
    'invincible',
    'affairs',
    'castlePoints',
    'castle',
    'donations',
    'castleKills',
    'secretTreasures',
  ] as const;
  declare readonly told: {
    castleKills: (In<40025>[number] & object)[];
  };

  haveUnion = false;
  unionName = '';
  unionLevel = 0;
  unionInfo?: NonNullable<In<23005>['unionInfo']>;
  unionList?: Union[];
  unionMemberList?: Member[];
  unionLogList?: LogEntry[];
  /** Who asks to join. */
  applicants: Applicant[] = [];
  /** The last invitation to a guild. */
  invitation?: In<23057>;
  unionSettingDic: Record<number, { value: number; extraParam: number }> = {}; // by key, such as `UnionSettingAuto`
  contribution?: number; // what can be spent
  contributionHistory?: Long | number; // all that was ever earned
  leftItemDonateCount?: number;
  joinCd?: number; // second from which the player may join a guild again
  unionWarList: Record<string, { time: Long }> = {}; // by id of the other guild; time: millisecond at which it ends
  unionAllianceList: Record<string, { time: Long }> = {}; // the same for allies
  unionAffairApply: Affair[] = []; // guilds that ask for an alliance
  unionRedPackList: RedPacket[] = [];
  todayCount = 0; // red envelopes opened today
  todayMoney = 0; // what was in them
  unionBossDic: Record<number, { state: number; process: number }> = {}; // beasts, by monster; state: 1 is called; process: food so far
  assistList: HelpCall[] = [];
  renownList: Record<number, { AlreadyCount: number }> = {}; // help given, by kind
  nowass?: HelpCall; // latest call for help
  /** The player's own call. */
  myCall?: HelpCall;
  assistHint = false; // a call for help waits
  myAssistPlayerName?: string; // whom the player helps
  assRecordId?: Long; // that call
  sbkHistory: string[] = []; // lines of the castle's history
  sbkRaceInfo: Record<number, In<40017>> = {}; // strongholds around the castle, by row of `sbkjudian`
  npcSbkRaceInfo: Record<number, In<40017>> = {}; // the same by NPC
  SbkRaceUnionName = ''; // guild that took the last of them
  sbkUniInfo?: In<40022>; // who holds the castle, with the look of the leader
  warlordUnion?: { unionName: string }; // who holds the castle
  changeUnionData?: { unionName: string }; // who has just taken the castle
  sbkLeaderBean?: { unionName: string }; // the same as `warlordUnion`
  sbkDonateRankData?: In<40019>;
  scmbcjCount = 0; // treasures of the castle that were dug up
  scmbcjId: Long[] = []; // places where the player has dug
  closeActivityAvce = false; // the notice of coming activities was closed
  unionActiveInfo: object[] = [];
  nextChallengetId = 0;
  extend = 0;
  sbkUnionList: object[] = [];
  sbkUnionPList: object[] = [];
  sbkCurUnionList: (In<40006>['unionList'][number] & object)[] = []; // the present siege: guilds by points
  sbkCurPersonList: (In<40006>['personList'][number] & object)[] = []; // fighters by points
  sbkMbState = 0;
  skbUnionName = ''; // castle gate: who holds it
  sbkLastTime = 3600;
  diaoxDieCoolTime = 0; // seconds until the player can stand up again in the siege
  storageItems: Record<string, Entry<In<23062>['itemList']>> = {}; // store of the guild, by unique id
  storageLog: object[] = [];
  inviteBool = false;
  tutengDic: Record<number, object> = {}; // totems
  unionBosslidDic: Record<string, { maxHp: number }> = {};
  unionOwnMapInfo?: In<23115>;
  challenge?: In<23030>;
  challengeRank?: In<23033>;
  firstReward?: In<23043>;

  /** The player's rank in his guild; 0 without one. */
  getUnionPosition(): number {
    const { uid } = gd.player;
    return (uid && this.unionMemberList?.find(({ id }) => id.equals(uid))?.position) || 0;
  }
  /** Who may call the guild for help. */
  getZJLDesc = (level: number): string => WHO_MAY_CALL[level] ?? NOBODY_MAY;

  /** A call for help is out of date. */
  callEnded(): void {
    this.tell('calls');
  }
  quizTimeChanged(): void {
    this.tell('quizTime');
  }

  /** Seconds until the player may join a guild again. */
  setJoinWait(seconds: In<23071>): void {
    this.joinCd = Number(seconds);
    this.tell('guild');
  }
}

for (const part of parts) Object.defineProperties(UnionData.prototype, Object.getOwnPropertyDescriptors(part));
