import { type Cell, rowsOf, type Table } from '../config/cm';
import type { BiaocheRow } from '../config/rows';
import { lists, named, numbers, setting } from '../config/setting';
import { FOLLOWS_CART } from '../core/autoFight';
import { escortResult } from '../core/doors';
import { cm, gd } from '../core/live';
import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';
import { EscortModel } from '../net/modules/EscortModel';
import type { In } from '../net/records';
import { Logic } from '../util/Logic';

declare module '../data/gd' {
  interface Gd {
    yabiao: YaBiaoData;
  }
}
declare module '../config/cm' {
  interface Cm {
    biaoche: Table<BiaocheRow>;
  }
}
declare module '../config/rows' {
  /** A cart that can be escorted. */
  interface BiaocheRow {
    id: number;
    /** 1 on the own server, 2 between servers. */
    type: number;
    group?: number;
    condition?: Cell;
    /** 1 is the plain cart. */
    biaolv: number;
    /** What an arrival brings, a cart that was given up, and one that was lost. */
    reward?: Cell;
    renounceReward?: Cell;
    failreward?: Cell;
    /** On the plain cart: the price of the better one. */
    cost?: Cell;
  }
}
/** The maps on which carts run. */
const ROADS = [5279, 5591, 5594, 6077];
/** The hours of the day in which escorts pay twice. */
const doubleHours = setting(9605, lists('|', named('from#to', numbers())));

/** The escort. */
export class YaBiaoData extends DataBase {
  override readonly news = ['cart', 'result', 'counts', 'moves', 'book'] as const;

  emsMaxNum = 0; // escorts allowed today
  emsNum = 0; // escorts made today
  emsMaxNumKf = 0; // the same between zones
  emsNumKf = 0;
  emsId = 0; // cart, row of `biaoche`
  emsIdKf = 0; // the same between zones
  emsType = 0; // 1 in the own zone, 2 between zones
  lid?: Long; // the player's cart on its way
  endTime = 0; // second at which the escort must be there
  tubao = false; // insured
  isAuto = false; // the player follows the cart by himself
  localRobCount = 0; // carts robbed today
  kfRobCount = 0; // the same between zones
  carGridX = 0; // cell where the cart was seen last
  carGridY = 0;
  emsMove = 0; // 1 while the cart moves
  /** The map on which the cart has set out, as far as the player was there. */
  carMap = 0;
  /** The book of tamed beasts is open. */
  isYspActive = false;

  updateEms(record: In<105002>): void {
    const { curMapId } = gd.map;
    if (!this.lid?.equals(record.lid)) this.carMap = ROADS.includes(curMapId) ? curMapId : 0;
    Object.assign(this, {
      emsMaxNum: record.countLimit,
      emsNum: record.count,
      emsMaxNumKf: record.crossCountLimit,
      emsNumKf: record.crossCount,
      emsId: record.localCfgId,
      emsIdKf: record.crossCfgId,
      emsType: record.type,
      lid: record.lid,
      endTime: record.endTime,
      tubao: record.insure,
      isAuto: record.auto === 1,
    });
    if (!record.lid.isZero()) {
      this.tell('cart');
      if (this.isAuto) this.autoEms();
    }
    Logic.showH5HomeRightActive();
    this.tell('counts');
  }
  /** The escort is over. */
  getEmsResult(record: In<105003>): void {
    this.lid = undefined; // the zone may say no more
    if (ROADS.includes(gd.map.curMapId)) gd.way.release();
    escortResult.open(record);
    this.tell('result');
  }
  updateRobCount({ localCount, crossCount }: In<105010>): void {
    this.localRobCount = localCount;
    this.kfRobCount = crossCount;
    this.tell('counts');
  }
  setYspActive(isActive: In<358001>): void {
    this.isYspActive = isActive;
    this.tell('book');
  }
  /** Where the cart is, and whether it moves. */
  updateEmsState(record: In<67039>): void {
    Object.assign(this, record);
    this.tell('moves');
  }

  requestStart(cart: number, type: number): void {
    EscortModel.ins().send1(cart, type);
  }
  /** The own cart is on its way here: who leaves it loses it. */
  get isHere(): boolean {
    return !!this.lid && !this.lid.isZero() && ROADS.includes(gd.map.curMapId);
  }
  /** The player is back beside his cart, not beside who hands them out. */
  goOn(): void {
    if (!this.isHere) return;
    this.carMap ||= gd.map.curMapId; // unknown when the page was loaded anew
    if (!this.isAuto) return;
    gd.map.halt();
    this.autoEms();
  }
  /** The player walks beside his cart. */
  autoEms(): void {
    gd.arpgInst.setAutoFight(FOLLOWS_CART);
  }
  isDoubleEms(): boolean {
    const [, hour] = Logic.getBeijingTime();
    return doubleHours().some(([from = 0, to = 0]) => from <= hour && hour < to);
  }
  /** The last group of carts that is open to the player. */
  getBiaoCheGroup(): number {
    return rowsOf(cm.biaoche).findLast(({ condition }) => Logic.checkCondition(condition))?.group ?? 0;
  }
}
