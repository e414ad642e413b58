import { rowsOf, type Table } from '../config/cm';
import { Item } from '../config/item';
import { lists, named, numbers, setting } from '../config/setting';
import { Capability } from '../core/Capability';
import { hammerWheel } from '../core/doors';
import { ItemGridData } from '../core/GridData';
import { cm, emIns, gd, homeScreen, mStage } from '../core/live';
import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import { clock } from '../engine/clock';
import { ActivityModel } from '../net/modules/ActivityModel';
import type { In } from '../net/records';
import type { Entity } from '../scene/Entity';
import { EntityDigFsm } from '../scene/fsm';
import { gameHeight } from '../ui/gameHeight';
import { Html } from '../util/Html';
import { huntCosts } from './huntCosts';

declare module '../data/gd' {
  interface Gd {
    xunbao: XunBaoData;
  }
}

declare module '../config/cm' {
  interface Cm {
    /** Marks on the way of other draws; those of type 4 count cut stones. */
    xunbaoNum: Table<{ id: number; type: number; num: number }>;
  }
}

/** Who found what. */
export interface RecordMsg {
  id: number;
  itemId: number;
  name: string;
  /** The line of a log, as rich text. */
  desc: string;
}
type Found = In<11016>[number] & object;
type Special = In<11026>['specialList'];

/** Kinds of hunts: by tickets, and with luck. */
export const XunBaoActivityType = { GX_XB: 2, XY_XB: 5 } as const;
/** The item that pays for the draws of an activity. */
const tickets = setting(82001, lists('&', named('activity#item', numbers())));
const FINDER = 0x02afe8;
/** The character digs so long before the finds fly to the bag. */
const DIG = 2000;
/** The group whose goals count hunts. */
const GOALS = 35;
/** Cells of the window of limited prizes. */
const PRIZES = 12;
/** Buttons that lead to the warehouse. */
const WAREHOUSE = { mobile: 123, desktop: 69 };
const Cut = { type: 4, claimable: 10_001, done: 10_002 } as const;

/** Treasure hunts: what was found and by whom, the warehouse of the finds, and how far the player is. */
export class XunBaoData extends DataBase {
  override readonly news = [
    'records',
    'warehouse',
    'state',
    'log',
    'stoneFound',
    'countToday',
    'result',
    'opened',
    'found',
    'hints',
    'prizes',
    'cards',
  ] as const;
  declare readonly told: {
    result: In<11012>;
  };

  /** The newest come first. */
  records: RecordMsg[] = [];
  myRecords: RecordMsg[] = [];
  warehouses: ItemGridData[] = []; // finds that wait in the store of hunts
  xunlongck: ItemGridData[] = []; // the second store
  dayCount = 0; // hunts today
  activitydayCount = 0; // hunts of activities
  /** The warehouse got something that the player hasn't looked at. */
  xunbaoRecycleFlag = false;
  isxuanbaoCD = false; // the result of a hunt is still being shown
  /** How far the hunts of an activity are; none before its first message. */
  Xunbao8888Info?: In<11026>;
  /** How often each special treasure was found. */
  Xunbao8888List: Record<number, number> = {};
  /** Hunts show their finds, and ask before they are paid. */
  showRewardDialog = true;
  equipRecord: Found[] = [];
  equipTime = 0; // hunts for equipment this week
  SzBoxArr: In<11010> & object = [];
  /** Cut stones, the marks whose reward was claimed, and those that wait. */
  stoneTime = 0;
  stoneRecord: number[] = []; // claimed steps of cut stones
  stonerewardArr: number[] = []; // steps that can be claimed now
  /** The draw of star cards: how many of its result lie open, and what it shows. */
  qunXiongOpenCount = 0;
  showQunXiongChouKaRewardDialog = true; // a window tells which hero cards were drawn
  showQunXiongChouKaTween = true; // these cards are turned over one by one

  createRecord({ id, itemId, name }: Found): RecordMsg {
    const row = cm.item[itemId]!;
    const item = Html.str(row[Item.name] ?? '', Html.getItemColor(row[Item.quality] ?? 0), true);
    const link = `<a href="event:item|${row[Item.bigType]}|${itemId}">${item}</a>`;
    return { id, itemId, name, desc: `${Html.str(Html.esc(name), FINDER)} 寻到 ${link}` };
  }

  private recordsOf(found: In<11007>['records']): RecordMsg[] {
    const known = present(found).filter(({ itemId }) => cm.item[itemId]);
    return known.map(one => this.createRecord(one)).reverse();
  }

  setRecordsInfo({ huntCount, records, record, equipHuntExtInfo: equip }: In<11007>): void {
    if (equip) Object.assign(this, { equipRecord: present(equip.drawRecord), equipTime: equip.weekHuntCount });
    this.records = this.recordsOf(records);
    this.myRecords = this.recordsOf(record);
    this.countDay(huntCount);
    this.tell('records');
  }
  setActivityRecordsInfo({ huntCount }: In<11014>): void {
    this.records = [];
    this.countDay(huntCount);
    this.tell('records');
  }
  private countDay(count: number): void {
    this.dayCount = count;
    this.tell('countToday', count);
  }

  /** The character digs, then the finds fly to the bag. */
  showHuntResult(record: In<11003>): void {
    this.xunbaoRecycleFlag = this.isxuanbaoCD = true;
    this.countDay(record.huntCount);
    this.tell('found');
    this.tell('hints');
    (emIns?.firstPlayer as Entity | undefined)?.changeFSMState(EntityDigFsm, DIG);
    clock.after(DIG, () => {
      this.isxuanbaoCD = false;
      const [x, y] = [mStage.stageWidth / 2, gameHeight() / 2];
      for (const { itemId } of present(record.item)) homeScreen?.add3({ x, y, icon: cm.item[itemId]?.[Item.icon] });
    });
  }
  showActivityHuntResult(record: In<11012>): void {
    this.activitydayCount = record.huntCount;
    this.tell('countToday', record.huntCount);
    this.tell('result', record);
  }
  setXunbao8888Info(record: In<11026>): void {
    this.Xunbao8888Info = record;
    this.keepSpecial(record.specialList);
    this.tell('state');
  }
  updateXunbao8888Info(record: In<11025>): void {
    const { todayCount, summaryCount, huntCount, specialList } = record;
    this.Xunbao8888Info = { specialList: [], ...this.Xunbao8888Info, todayCount, summaryCount, huntCount };
    this.keepSpecial(specialList);
    ActivityModel.ins().send3(GOALS);
    this.tell('result', record);
  }
  private keepSpecial(special: Special): void {
    for (const { treasureId, count } of present(special)) this.Xunbao8888List[treasureId] = count;
  }
  /** What everybody found in the hunts of an activity. */
  updateXunbao8888Log(found: In<11027>): void {
    this.records = this.recordsOf(found);
    this.tell('log');
  }

  setWareHouseInfo({ item }: In<11005>): void {
    this.warehouses = gridsOf(item);
    this.tell('warehouse', Capability.mobileUI ? WAREHOUSE.mobile : WAREHOUSE.desktop);
    this.tell('hints');
  }
  /** The second warehouse. */
  setXunLongInfo({ item }: In<11005>): void {
    this.xunlongck = gridsOf(item);
    this.tell('warehouse');
  }
  checkXunbaoRecycleHint(): boolean {
    return this.warehouses.length > 0;
  }
  /** The warehouse has something, or the player hasn't seen the hunt today. */
  checkXunBaoHint(activityId: number): boolean {
    return this.checkXunbaoRecycleHint() || this.xunbaoRecycleFlag || !gd.activity.isFirstOpenLim[activityId];
  }
  /** Some draw can be paid, with anything but money. */
  checkXunBaoCostHint(activityId: number): boolean {
    return huntCosts(cm.activitys[activityId]).some(
      ({ itemId, counts }) => itemId !== MONEY && counts.some(count => gd.bag.getCount(itemId, true) >= count),
    );
  }
  /** The ticket for the hunts of an activity; 0 when there is none. */
  getNeedItemId(activityId: number): number {
    return tickets().find(([activity]) => activity === activityId)?.[1] ?? 0;
  }

  setEquipRecord(found: In<11016>): void {
    this.equipRecord = present(found);
  }
  setSZBoxInfo(boxes: In<11010>): void {
    this.SzBoxArr = boxes ?? [];
  }
  /** Twelve prizes, one for each draw. */
  setLiuJinRecord({ itemId, item, itemList }: In<11035>): void {
    Object.assign(this, { itemId, itemCost: present(item), liujinArr: present(itemList).slice(0, PRIZES) });
    if (!hammerWheel.window) hammerWheel.open();
    this.tell('prizes');
  }

  updateQunXiongOpenCardInfo(): void {
    this.qunXiongOpenCount++;
    this.tell('cards');
  }
  clearQunXiongOpenCardInfo(): void {
    this.qunXiongOpenCount = 0;
  }

  setStoneRecord({ cutCount, drawRecord }: In<11031>): void {
    Object.assign(this, { stoneTime: cutCount, stoneRecord: drawRecord });
    this.tell('stoneFound');
  }
  /** The next mark for cut stones, or whether rewards wait (10001) or all were claimed (10002). Those that wait are listed. */
  judgestone(): number {
    const marks = rowsOf(cm.xunbaoNum).filter(({ type }) => type === Cut.type);
    this.stonerewardArr = marks.flatMap(({ num }) => (num <= this.stoneTime && !this.stoneRecord.includes(num) ? num : []));
    if (this.stonerewardArr.length > 0) return Cut.claimable;
    return marks.find(({ num }) => num > this.stoneTime)?.num ?? Cut.done;
  }

  openWarehouse(): void {
    this.xunbaoRecycleFlag = false;
    this.tell('opened');
  }
}

/** Hunts for which money can pay don't call the player. */
const MONEY = 6;

const gridsOf = (items: In<11005>['item']): ItemGridData[] =>
  present(items).map(({ itemId, count, bestAttBean, jiPinBean, uniqueId }) =>
    Object.assign(new ItemGridData(), { itemId, count, bestAttBean, jiPinBean, lid: uniqueId, config: cm.item[itemId] }),
  );
