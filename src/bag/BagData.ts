import type { Cell } from '../config/cm';
import { Choice } from '../core/Choice';
import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';
import type { In } from '../net/records';
import { getExtraValue } from '../util/logic/lookups';
import { changes } from './store/changes';
import { counters } from './store/counters';
import type { Gained } from './store/offers';
import { type OfferNotice, offers } from './store/offers';
import { recipes } from './store/recipes';
import { recycle } from './store/recycle';
import { resolve } from './store/resolve';
import { shields } from './store/shields';
import { type Inscription, type Stack, sideBags } from './store/sideBags';
import { type LimitedItem, use } from './store/use';

declare module '../data/gd' {
  interface Gd {
    bag: BagData;
  }
}

/** A stack that the player holds, as the server sends it. */
export type ItemEntry = Pick<In<10002>['itemList'][number] & object, 'lid' | 'itemId' | 'count' | 'gridIndex'> &
  Partial<In<10002>['itemList'][number] & object>;

const parts = [changes, counters, offers, recipes, recycle, resolve, shields, sideBags, use];
type Parts = (typeof changes & typeof counters & typeof offers & typeof recipes) &
  (typeof recycle & typeof resolve & typeof shields & typeof sideBags & typeof use);

/** What the files beside add to the class. */
export interface BagData extends Parts {}

/** What the player holds: items, equipment, runes, currencies and the bags beside. What changes it stands in store/, by concern. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the operations are put on the prototype below
export class BagData extends DataBase {
  /** What the bag tells its windows. */
  override readonly news = [
    'autoRecycleCard',
    'autoCollectCount',
    'playGold',
    'items',
    'inscriptions',
    'size',
    'warehouse',
    'selection',
    'offers',
    'gained',
    'money',
    'pills',
    'trials',
    'short',
    'handItems',
    'exchanges',
    'redPackets',
    'keys',
    'recipe',
    'filled',
    'made',
    'madeMany',
    'split',
    'opened',
    'switches',
    'chosen',
    'newItem',
    'upgrade',
    'runes',
    'resolved',
    'box',
    'socket',
    'uses',
    'suits',
    'cards',
    'boxOpened',
    'pouch',
    'arrayEyes',
    'changed',
    'scratched',
    'flags',
    'scratchTotal',
    'special',
    /** States of pieces have changed. */
    'states',
  ] as const;
  declare readonly told: {
    box: In<10041>;
    boxOpened: In<10003>;
    flags: In<10003>;
    gained: { id: number; addc: number; item: Gained };
    made: In<31004>;
    scratched: In<10202>;
    uses: In<10070>;
  };

  // The bag
  bagDic: Record<string, ItemEntry> = {}; // unique id -> entry
  itemList: ItemEntry[] = [];
  cityDelivery?: In<72002>; // transport between cities
  equipList: ItemEntry[] = [];
  runeList: ItemEntry[] = [];
  itemCount: Record<number, number> = {};
  coins: Record<number, number> = {}; // by item
  maxItemGridCount = 0;
  emptyItemGridCount = 0;
  addGridCount = 0; // cells that were added to the first ones
  /** The gain and cost lines of the change that is being applied. */
  showArrs: string[] = [];

  // Currencies by name
  gold = 0;
  binding_gold = 0; // gold that can't be traded. Which item is which currency tells `CURRENCIES`
  money = 0; // premium money
  binding_money = 0;
  krb = 0;
  bind_krb = 0;
  boss_point = 0; // points from bosses
  union_gx = 0; // merits for the guild
  fame = 0;
  sheng_wang = 0; // reputation
  xunbao_source = 0; // points from treasure hunts
  rongyu = 0; // honour
  xinfasuipian = 0; // pieces of inner arts
  tujianJingyan = 0; // experience for the collections
  jingHua1 = 0;
  jingHua2 = 0;
  jingHua3 = 0;
  jingHua4 = 0;
  ngJinghua = 0;
  honour = 0;
  fengyin = 0; // what is left to seal disasters with
  ItemID_222 = 0;

  // The quick bar: its entries take the last cells of the bag
  handItems: Record<number, ItemEntry> = {};
  readonly handItemGridStartIndex = 10001; // `gridIndex` from which cells are those of the quick bar
  readonly handItemCount = 5;
  costHandItemId = Number.NaN; // item that was used up there, to be filled in again
  handItemEmptyGridIndex = Number.NaN; // its cell
  /** Items whose stack shrank lately: their cells pulse. */
  costItemIds: number[] = [];
  itemCDs: Record<number, number> = {}; // item id -> end of its quick-key wait on the engine's timer

  // Counters that the server keeps for other features
  itemSurplusNum: Record<number, number> = {};
  boxReward: Record<number, object> = {}; // what a box gave, by item
  itemPro: Record<string, { current: Long; target: Long } | null> = {}; // unique id -> experience of an item that grows
  exchangeNum = 0;
  redBagNum = 0; // yuan from red envelopes today
  welfareCards: Record<number, number> = {}; // card type -> second at which it ends
  playGold?: object; // buff 打金
  autoCollectCount = 0; // digs left that go by themselves
  autoRecycleCard = 0;
  consumeItemList: Record<number, number> = {}; // item -> how much of it was ever spent
  attrItemList: Record<number, number> = {}; // item -> how many were eaten
  equipBag: Record<number, number> = {}; // item -> pieces in the pouch
  zhenYanInfo: Record<number, number> = {}; // level of the array eyes, by slot
  guaGuaLeTotal = 10_000_000_000; // money in the pot of the scratch cards
  /** Draws of cards are played. */
  drawCardShowEff = true;
  compoundCountList: Record<number, number> = {}; // recipe -> times made
  autoRevole = 0; // second at which melting down by itself ends

  // The bags beside, by unique id
  MingWenDic: Record<string, Inscription> = {};
  MingwenList: Inscription[] = []; // inscriptions
  fuwenDic: Record<string, Stack> = {}; // runes, by unique id
  maxFuWenCnt = 0; // cells for runes
  limitFuWenCnt = 0; // cells that are free
  qunXiongBag: Record<string, Stack> = {}; // hero cards, by unique id
  qxItemCount: Record<number, number> = {}; // item -> cards
  qunXiongMaxCount = 0;
  qunXiongEmptyCount = 0;
  /** Antiques (1200) and souls (2001). */
  SpecBagDic: Record<number, Record<string, Stack>> = {};
  SpecBagList: Record<number, Stack[]> = {}; // bags of their own, by group, then by cell
  SpecShowArrs: Record<number, string[]> = {}; // lines that tell the last change
  SpecMaxCnt: Record<number, number> = {};
  SpecEmptyCnt: Record<number, number> = {};

  // Warehouse and trade
  storageList: Record<string, ItemEntry> = {};
  s_maxGridCount = 0; // cells of the warehouse
  gridCostData: Record<number, number> = {}; // cell of the warehouse -> what it costs
  unlockLibraryID = 0; // item that pays for these cells
  myTradeItemByLid: Record<string, ItemEntry> = {}; // what the player offers in a trade, by unique id
  tradeItem: Record<string, { itemList: readonly (ItemEntry | null)[] }> = {}; // what both offer, by role id

  // Recycling: which items belong to which group, and what is switched on
  recycleCfg: Record<number, Set<number>> = {};
  recycleCfgSort: Record<number, number[]> = {}; // group -> its items in order
  reTraderCfg: Record<number, Set<number>> = {}; // group -> items that can be smelted
  resolveCfg: Record<number, Set<number>> = {}; // group -> items that can be taken apart
  huishouCdtCfg: Record<number, { cfgId: number; condition: Cell }> = {}; // item -> its group, and from when on it is recycled
  newResolve: Record<number, number> = {}; // item -> way of taking it apart, `type` of `resolve`
  resolveRedCon: Record<number, Cell> = {}; // item -> when its dot glows
  recycleLog: Record<number, 0 | 1> = {}; // group -> 1 is recycled by itself; -1 stands for all
  canRecycle: Record<number, 0 | 1> = {}; // by item: 1 where the group's switch is on
  canReTrader: Record<number, 0 | 1> = {}; // the same for smelting
  canResolve: Record<number, 0 | 1> = {}; // the same for taking apart
  subRecycle: Record<number, 0 | 1> = {}; // by item: 1 where its own switch is on
  subReTrader: Record<number, 0 | 1> = {}; // the same for smelting
  autoRecycleBoo = false; // the switch for all
  autoRonglianBoo = false; // smelts by itself
  /** The stack that is being taken apart, and its count before. */
  resolving: Record<string, number | undefined> = {};
  /** Asks before things are thrown away. */
  showDiscardAlert = true;
  /** Picked in the recycle window. */
  readonly recycling = new Choice();

  // Items in use
  bagUseItem = 0;
  /** The random box that was opened last. */
  lastBox = 0;
  useZhanChongItem = 0; // war pet whose item has just been used
  /** Items with a limited number of uses, by unique id. */
  ItemLidData: Record<string, LimitedItem> = {};
  isOpenData: string[] = []; // unique ids of items for several uses whose dialog has been opened
  firstUpdate = true; // that dialog has not opened by itself yet

  // Notices of new items
  ViewShowId: Record<number, true> = {};
  useItemNotices: OfferNotice[] = []; // shown now
  wearEquipTipsArr: OfferNotice[] = []; // waiting in line, the first one shows

  // Options that windows set
  longhuangEffHide = false;
  bagRandomBoxShowEff = true; // the wheel of a box turns before it tells
  storageFast = false; // one tap moves things to and from the warehouse
  recyRewardTipsDialog = true; // a window tells what recycling brought
  xiangyaopuTips = true; // the player is told of new entries of the demon catalogue
  /** Entries of the demon catalogue of which the player was told that they can be had. */
  readonly offeredEntries = new Set<number>();
  private firstPieceTells = true;
  /** The window of first pieces opens by itself. Once it no longer does, a reminder stands in for it. */
  get equipFirstGetTips(): boolean {
    return this.firstPieceTells;
  }
  set equipFirstGetTips(on: boolean) {
    this.firstPieceTells = on;
    if (!on) this.tell('trials');
  }
  /** Asks before some recipes are made; pays for missing materials. */
  comPound = true;
  fastComPound = false; // makes things at once for money
  /** The stack that was last stored, dropped or worn. */
  nowcck: Long | null = null;

  /** Values of the extra codes of a piece; 0 without one. */
  getStarArmId = (codes?: number[], values?: number[]): number => getExtraValue(1, codes, values);
  getMohunId = (codes?: number[], values?: number[]): number => getExtraValue(5, codes, values);

  /** Held pieces have changed without coming or going. */
  itemsChanged(): void {
    this.tell('items', true);
  }
  inscriptionsChanged(): void {
    this.tell('inscriptions');
  }
  /** Something came that the player may want to look at. */
  showNewItem(itemId: number): void {
    this.tell('newItem', itemId);
  }
  clearOffers(): void {
    this.tradeItem = {};
    this.myTradeItemByLid = {};
    this.tell('offers');
  }
  /** What a random box has given, to the window that waits for it. */
  showBox(record: In<10041>): void {
    this.tell('box', record);
  }
  chooseRecipe(recipe: object): void {
    this.tell('recipe', recipe);
  }
  /** A socket of a sword waits for a rune. */
  chooseSocket(pos: number | undefined, index: number | undefined): void {
    this.tell('socket', { pos, index });
  }
  selectionOpened(): void {
    this.tell('opened');
  }
  /** Marks on held pieces have changed, such as an insurance. */
  marksChanged(): void {
    this.tell('states');
  }
  noEntryWaits(): void {
    this.tell('suits');
  }

  setBoxReward(reward: In<10015>): void {
    this.boxReward[reward.itemId] = reward;
  }
  setExtraExperience({ lid, extraExp }: In<10051>): void {
    this.itemPro[lid.toString()] = extraExp;
  }
}

for (const part of parts) Object.defineProperties(BagData.prototype, Object.getOwnPropertyDescriptors(part));
