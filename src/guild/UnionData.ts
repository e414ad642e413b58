import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    union: UnionData;
  }
}

/** The player's guild, its members, wars and the castle. */
export class UnionData extends DataBase {
  haveUnion = false;
  unionName = '';
  unionLevel = 0;
  unionInfo?: object;
  unionList?: object[];
  unionMemberList?: object[];
  unionLogList?: object[];
  unionSettingDic: Record<number, { value: number; extraParam: number }> = {};
  contribution?: number;
  contributionHistory?: Long | number;
  leftItemDonateCount?: number;
  joinCd?: number;
  unionWarList: Record<string, { time: Long }> = {};
  unionAllianceList: Record<string, { time: Long }> = {};
  unionAffairApply: object[] = [];
  unionRedPackList: { isGet: number | boolean; isNull: number | boolean }[] = [];
  todayCount = 0;
  todayMoney = 0;
  unionBossDic: Record<number, { state: number; process: number }> = {};
  assistList: object[] = [];
  renownList: Record<number, { AlreadyCount: number }> = {};
  nowass?: object;
  assistHint = false;
  myAssistPlayerName?: string;
  assRecordId?: Long;
  sbkStartTime = 0;
  sbkHistory: object[] = [];
  sbkRaceInfo: Record<number, object> = {};
  npcSbkRaceInfo: Record<number, object> = {};
  SbkRaceUnionName = '';
  sbkUniInfo?: object;
  warlordUnion?: { unionName: string };
  changeUnionData?: { unionName: string };
  sbkLeaderBean?: { unionName: string };
  sbkDonateRankData?: object;
  scmbcjCount = 0;
  scmbcjId: Long[] = [];
  openDati = false;
  closeDaTiPanel = false;
  closeDaTiPanelMap = 0;
  closeActivityAvce = false;
  isFirstOpenSL = true;
  unionActiveInfo: object[] = [];
  activePoint = 0;
  nextChallengetId = 0;
  extend = 0;
  unionRedPackRecordList: object[] = [];
  sbkUnionList: object[] = [];
  sbkUnionPList: object[] = [];
  sbkCurUnionList: object[] = [];
  sbkCurPersonList: object[] = [];
  sbkMbState = 0;
  skbUnionName = '';
  sbkLastTime = 3600;
  diaoxDieCoolTime = 0;
  storageItems: Record<string, object> = {};
  storageLog: object[] = [];
  destroytips = true;
  datiEnd = false;
  datiRank: object[] = [];
  callbol = true;
  inviteBool = false;
  tutengDic: Record<number, object> = {};
  unionBosslidDic: Record<string, object> = {};
  unionOwnMapInfo: Record<number, object> = {};
}
