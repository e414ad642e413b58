import { rowsOf } from '../../config/cm';
import { least, number, setting } from '../../config/setting';
import { assistants } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { Vars } from '../../core/settings';
import { DataBase } from '../../data/DataBase';
import type { RoleSetting } from '../../data/player/settings';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { change, onItsWay } from '../roleSettings';

declare module '../../data/gd' {
  interface Gd {
    xunhang: XunHangData;
  }
}

declare module '../../config/rows' {
  interface MapRow {
    /** Place of the `deliver` table that leads to the map. */
    deliver?: number;
    /** The group of maps that the map belongs to. */
    groupName?: string;
    xunhangCondition?: number | string;
    xunhangCondition2?: number | string;
  }
}

/** An assistant that is paid for a while. */
export interface AssistantRow {
  id: number;
  recharge: number;
  ai: number;
  privilege3?: number;
}

declare module '../../config/cm' {
  interface Cm {
    /** What the assistant sells by activity, then by payment. Kind 1 is the basic cruise, 2 the advanced one. */
    activityai: Table<Table<AssistantRow>>;
  }
}

const ASSISTANT = 4618;
const Kind = { basic: 1, advanced: 2 } as const;
const CRUISES = 2;
const ADVANCED_SLOTS = 10;
/** Seconds without enemies after which the cruise goes on to its next map. */
const idleTime = setting(6035, least);
/** Minutes of standing still after which the cruise begins by itself. */
const restTime = setting(135642, number(5));
/** Old servers of one platform have a condition of their own. */
const OLD = { platform: 100, lastServer: 867 };

/** Keys of the settings. The slots of the maps have two ranges of them. */
const SLOTS = [3002, 3003, 3004, 3005, 3006, 3015, 3016, 3017, 3018, 3019];
const MINUTES = [15, 30, 60, 0];
const SECONDS = [5, 10, 20, 0];

/** The automatic cruise over the chosen maps. */
export class XunHangData extends DataBase {
  override readonly news = ['state', 'started', 'ended'] as const;

  state = 0; // 0 not bought, 1 not cruising, 2 cruising
  highstate = 0; // 1 while the advanced cruise is paid for
  mapSetNum = 3; // maps that can be chosen
  setlist: Record<number, number> = {}; // slot -> map id, 0 for none
  /** The slot to visit next. */
  index = 0;
  autoRelive = false;
  autoAttack = false;
  autoStart = false;
  findMonster = false; // as the player has set it: looks for monsters
  autoCall = false;
  setMin = 0; // choice of the longest stay on a map, in `MINUTES`
  setRand = 0; // choice of the pause between random jumps, in `SECONDS`
  autoBuy = true; // buys stones for jumps
  /** Since when the cruise is on the present map; 0 until it looks around there. */
  inMapTime = 0;
  /** The next change of maps is the cruise's own; after the next one it travels on. */
  next_go = false;
  private goal = 0; // map that it travels to
  relive_go = false; // travels on after standing up
  firstOpen = true; // the page hasn't been opened yet
  sleepState = 0; // the cruise may begin by itself only while this is 0
  mapList: number[] = []; // maps for a cruise
  isCanXH: Record<number, boolean> = {}; // the same as a set

  get cruises(): boolean {
    return this.state === CRUISES;
  }
  /** Milliseconds without enemies after which the cruise moves on. */
  get needTime(): number {
    return idleTime() * 1000;
  }
  /** Seconds of rest after which it starts by itself. */
  get autoStartTime(): number {
    return restTime() * 60;
  }

  /** What was bought may have changed. */
  updateState(): void {
    this.checkState();
    this.tell('state');
  }

  checkState(): void {
    const now = DateUtil.serverNow() / 1000;
    for (const { id, recharge, ai } of rowsOf(cm.activityai?.[ASSISTANT])) {
      const live = Number(gd.activity.getAIEndTime(id, recharge) ?? 0) > now;
      if (ai === Kind.basic) this.state = live ? this.state || 1 : 0;
      else if (ai === Kind.advanced) {
        this.highstate = live ? 1 : 0;
        if (live) this.mapSetNum = ADVANCED_SLOTS;
      }
    }
  }

  /** Takes over a setting of the cruise. */
  setInfo({ key, state, value }: RoleSetting): void {
    const slot = SLOTS.indexOf(key);
    if (slot >= 0) this.setlist[slot] = value;
    else if (key === 3000) this.autoRelive = state;
    else if (key === 3001) this.autoAttack = state;
    else if (key === 3027) this.autoStart = state;
    else if (key === 3028) this.findMonster = state;
    else if (key === 3029) this.autoCall = state;
    else if (key === 3030) this.setMin = value;
    else if (key === 3031) this.setRand = value;
    else if (key === 3032) this.autoBuy = state;
  }

  getMapSetByIndex(slot: number): number {
    return SLOTS[slot]!;
  }
  getNowMapNum(): number {
    return Object.values(this.setlist).filter(map => map > 0).length;
  }
  clearMap(): void {
    for (const [slot, map] of Object.entries(this.setlist)) if (map > 0) this.setMap(Number(slot), 0);
  }
  setMap(slot: number, map: number): void {
    change.value(this.getMapSetByIndex(slot), map);
  }

  /** The slot for a further map; -1 when there is none. */
  getNextMapIndex(): number {
    const maps = SLOTS.flatMap((key, slot) => {
      const map = onItsWay(key).value ?? this.setlist[slot];
      return map === undefined ? [] : { slot, map };
    });
    const taken = maps.filter(({ map }) => map > 0).length;
    return maps.find(({ map }) => !map)?.slot ?? (taken < this.mapSetNum ? taken : -1);
  }

  /** The maps on which the player may cruise. */
  getNowMapList(): number[] {
    const isOld = Number(Vars.platform) === OLD.platform && Vars.serverid <= OLD.lastServer;
    this.mapList = rowsOf(cm.map)
      .filter(row => {
        const condition = isOld ? row.xunhangCondition2 : row.xunhangCondition;
        return Boolean(condition) && Logic.checkCondition(condition);
      })
      .map(({ id }) => id);
    this.isCanXH = Object.fromEntries(this.mapList.map(id => [id, true]));
    return this.mapList;
  }

  /** Looks anew where the player may cruise, and gives up chosen maps that are closed now. */
  updateMap(): void {
    this.getNowMapList();
    for (const [slot, map] of Object.entries(this.setlist)) if (map > 0 && !this.isCanXH[map]) this.setMap(Number(slot), 0);
  }

  private slots(): number[] {
    return Array.from({ length: this.mapSetNum }, (_, slot) => slot);
  }
  isSetMap(): boolean {
    return this.slots().some(slot => (this.setlist[slot] ?? 0) > 0);
  }
  isSelMap(mapId: number): number {
    return this.slots().find(slot => this.setlist[slot] === mapId) ?? -1;
  }

  getSetMinTime(): number {
    return (MINUTES[this.setMin] ?? 0) * 60_000;
  }
  getSetRandTime(): number {
    return (SECONDS[this.setRand] ?? 0) * 1000;
  }

  startXunHang(): void {
    this.state = CRUISES;
    this.goNextMap();
    if (this.cruises) this.tell('started');
  }

  /** Whether the cruise itself brings the player to a map. */
  leadsTo(mapId: number): boolean {
    return this.cruises && (this.relive_go || (this.next_go && this.goal === mapId));
  }

  /** Ends the cruise: the next one starts at the first map. */
  endXunHang(): void {
    if (this.state === 0) return;
    this.state = 1;
    this.index = 0;
    this.next_go = this.relive_go = false;
    this.tell('ended');
  }

  /** Travels to the next chosen map, past those that are closed now. A cruise without any ends. */
  goNextMap(): void {
    this.checkState();
    if (this.state === 0) {
      this.index = 0;
      this.tell('ended');
      return;
    }
    const slots = this.slots();
    const chosen = [...slots.slice(this.index), ...slots.slice(0, this.index)].filter(slot => (this.setlist[slot] ?? 0) > 0);
    const wayTo = (slot: number): number => cm.map[this.setlist[slot]!]?.deliver ?? 0;
    const next = chosen.find(slot => Logic.checkCondition(cm.deliver[wayTo(slot)]?.condition)) ?? chosen[0];
    if (next === undefined) return this.endXunHang();
    this.goal = this.setlist[next]!;
    this.next_go = Logic.deliverToFindNpc(wayTo(next));
    this.inMapTime = 0;
    this.index = (next + 1) % this.mapSetNum;
  }

  /** Where the cruise is bought. */
  activeXunHang(): void {
    assistants.open();
  }
}
