import { rowsOf } from '../../config/cm';
import type { MapRow } from '../../config/rows';
import { named, setting, texts } from '../../config/setting';
import { splitText } from '../../config/split';
import { castleHolderTip } from '../../core/doors';
import { cm, emIns, gd } from '../../core/live';
import { present } from '../../core/present';
import { DAY } from '../../core/time';
import { clock } from '../../engine/clock';
import { holderLine, type PointRow } from '../../map/points';
import type { In } from '../../net/records';
import type { Npc } from '../../scene/Npc';
import { ALLIANCES } from '../../util/alliances';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import type { UnionData } from './UnionData';

const CASTLE_MAPS = [1025, 1026, 1027, 1028, 1029, 1030];
/** From which day of the server on groups of servers fight for the castle, and under which conditions; never while it is empty. */
const crossCastle = setting(42309, named('day&anything&condition#condition…', texts('&')));
/** Both sides of that fight, and the colour of their names. */
const SIDES = new Map<string | undefined, number>(ALLIANCES);

/** The siege in the table of daily activities; the zone doesn't tell its time. */
const SIEGE = { row: 20, lasts: 3600, looksAhead: 31 } as const;
let siegeOver = 0;

/** The siege of the castle: its strongholds, its holder and its ranks. */
export const castle = {
  isSbkNpc: (npcId: number): PointRow | undefined => rowsOf(cm.sbkjudian).find(({ npcid }) => Number(npcid) === npcId),
  checkInSbk: (map: Pick<MapRow, 'id'> | undefined): boolean => CASTLE_MAPS.includes(map?.id ?? 0),
  checkMidSbkOpen(moreDays = 0): boolean {
    const [day, , conditions] = crossCastle();
    return !!day && gd.kuafu.isMidKuafu && gd.serv.openDay + moreDays >= Number(day) && splitText(conditions).every(Logic.checkCondition);
  },

  /** When the siege begins, in seconds of server time: the one that runs, else the next one; 0 without any. */
  get sbkStartTime(): number {
    const row = cm.dailyActivityTime[SIEGE.row];
    if (!row) return 0;
    for (let days = 0; days <= SIEGE.looksAhead; days++) {
      const start = gd.serv.curZeroTime / 1000 + days * DAY + row.startTime * 60;
      if (DateUtil.checkActivityOpen(row, days) && DateUtil.leftServerTime(start + SIEGE.lasts) >= 0) return start;
    }
    return 0;
  },
  /** The siege runs: when it is over, the next one counts. */
  awaitSiegeEnd(): void {
    clock.cancel(siegeOver);
    const left = DateUtil.leftServerTime(this.sbkStartTime + SIEGE.lasts);
    siegeOver = clock.after(1000 * (left + 1), () => this.tell('siegeTime'));
  },

  setShobakPointInfo(record: In<40017>): void {
    this.sbkRaceInfo[record.cfgId] = record;
    const row = cm.sbkjudian[record.cfgId];
    if (row?.npcid) this.npcSbkRaceInfo[row.npcid] = record;
    this.updateAllNpc();
    this.SbkRaceUnionName = record.unionName;
    this.tell('castlePoints');
  },
  /** Shows on every stronghold whose it is. */
  updateAllNpc(): void {
    for (const npc of Object.values(emIns.getAllNpc())) this.markStronghold(npc);
  },
  markStronghold(npc: Npc): void {
    const point = this.isSbkNpc(npc.mapnpcid);
    if (!point) return;
    const held = this.npcSbkRaceInfo[npc.mapnpcid];
    const { text, color } = holderLine(held);
    const side = SIDES.get(held?.unionName);
    npc._entityInfo?.removeEclipse();
    npc._entityInfo?.addEclipse(2 * point.round, color, 0.8);
    npc.updateGsName(text, side ? getCol(side) : color);
  },

  setShobakHistoryInfo(lines: In<40016>): void {
    this.sbkHistory = lines.filter(Boolean);
    this.tell('castleRanks');
  },
  setShobakKDAInfo(list: In<40025>): void {
    this.tell('castleKills', present(list));
  },
  setShobakRankInfo({ unionList, personList }: In<40002>): void {
    this.sbkUnionList = present(unionList);
    this.sbkUnionPList = present(personList);
    this.tell('castleRanks');
  },
  getSbkCurRankInfo({ unionList, personList }: In<40006>): void {
    this.sbkCurUnionList = present(unionList);
    this.sbkCurPersonList = present(personList);
    this.tell('castleRanks');
  },
  setShobakMBInfo({ state, unionName, lastTime }: In<40004>): void {
    Object.assign(this, { sbkMbState: state, skbUnionName: unionName, sbkLastTime: lastTime });
    this.tell('castleRanks');
  },

  getWarlordUnion(holder: In<40009>): void {
    this.warlordUnion = this.sbkLeaderBean = holder;
    this.tell('holder');
  },
  changeWarlordUnion(holder: In<40021>): void {
    this.changeUnionData = holder;
    if (holder.unionName) castleHolderTip.open();
  },
  setShobakUniInfo(record: In<40022>): void {
    this.sbkUniInfo = record;
    this.tell('castle');
  },
  updateSbkDonateRankData(record: In<40019>): void {
    this.sbkDonateRankData = record;
    this.tell('donations');
  },
} satisfies ThisType<UnionData>;
