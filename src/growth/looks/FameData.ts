import type { Cell } from '../../config/cm';
import { Item } from '../../config/item';
import { attributes, condition, lists, named, numbers, setting, settingAt } from '../../config/setting';
import { splitCosts, splitNum } from '../../config/split';
import { immortalLooks } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { present } from '../../core/present';
import { Vars } from '../../core/settings';
import { title_type } from '../../core/title_type';
import { DataBase } from '../../data/DataBase';
import { TitleModel } from '../../net/modules/TitleModel';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import type { TitleSpecialRow } from './rows';
import { noteWorn, wornLook } from './wornLooks';

declare module '../../data/gd' {
  interface Gd {
    fame: FameData;
  }
}

/** An appearance that the player owns. */
export type OwnedLook = Omit<In<33003>, 'attrFloor'> & Partial<Pick<In<33003>, 'attrFloor'>>;
interface Leveled {
  titleId: number;
  level: number;
}
type Slots = Record<number, { titleId: number; index: number }>;
/** Worn as soon as they are gained; a title without telling it, since it has slots of its own. */
const WORN_AT_ONCE: readonly number[] = [
  title_type.cloth,
  title_type.weapon,
  title_type.foot,
  title_type.title,
  title_type.huiji,
  title_type.petFashion,
  title_type.zuoqi,
];
/** What carries its owner, with the number of the ride. One can't sit on both. */
const RIDES: Readonly<Record<number, number>> = { [title_type.flying]: 4, [title_type.zuoqi]: 2 };
const MOUNT = 1;
const DISMOUNT = 2;

/** A companion form that shows itself when it is gained. */
const FIRST_COMPANION = 153_021;
/** Wings that stop at level 40 but on some platforms. */
const CAPPED_WINGS = [128_007, 128_008];
/** The platforms on which the wings 128007 and 128008 rise beyond level 40. */
const uncapped = setting(370103, numbers());
/** Which list of attributes some appearances gain by devouring. */
/** What looks gain by each devouring. */
const devourGains = setting(70401, attributes);
/** The looks whose gains by devouring stand in a row of their own in `global`; all others gain what row 70401 says. The first number is ignored. */
const devourLists = setting(70501, lists('&', named('number#row#look', numbers())));
/** Who sees red dots for badges before he owns one. */
const badgesOpen = setting(29001, condition);
const SLOT_WINDOW = 6870;
const FLOORS = 1;
const LOOK_ITEM = 4;

/** Every appearance that the player owns, from titles to wings and mounts: how far it has come, and which are worn. */
export class FameData extends DataBase {
  override readonly news = [
    'titles',
    'titleWorn',
    'titleTakenOff',
    'fame',
    'titleSlots',
    'specialTitles',
    'titleOnRole',
    'fashion',
    'badges',
    'devoured',
    'titleCame',
    'specialData',
    'specialData17',
    'fashionLevels',
    'soulRings',
  ] as const;
  declare readonly told: { titleCame: number };

  titleDic: Record<number, OwnedLook> = {}; // looks that the player has, by row of `title`
  onTitleDic: Slots = {}; // worn titles; index: their slot
  heroOnTitleDic: Slots = {}; // the same of the companion
  titleCaoLv = 0; // level of the slots for titles
  heroTitleCaoLv = 0;
  caoSpecialNum = 0; // special slots for titles
  heroCaoSpecialNum = 0;
  fashionInfo: Leveled[] = []; // levels of looks
  fashionTuPo: Record<number, number> = {}; // mount -> how often it broke through
  hunHuanCount: Record<number, { totalCount: number; attrList: { attrGroup: number; count: number }[] }> = {}; // soul rings, by group
  huijiArr: Leveled[] = []; // badges
  heroHuijiArr: Leveled[] = [];
  TunShiGrowUp: { level?: number; count?: number } = {}; // devoured looks; count: ready to be devoured
  titleRewards: Record<number, number> = {}; // look -> rewards that have gathered
  growUp: Record<number, number> = {}; // look -> level
  level?: number;
  fameInfo?: In<33001>;
  /** For whom the appearance window opens next: 2 for the hero, else for the role. */
  putOnRoleOrHero = 0;

  update(record: In<33001>): void {
    this.level = record.level;
    this.fameInfo = record;
    this.tell('fame', record);
  }

  /** Levels to which appearances have grown: all at login, one after a change. */
  putgrowup(list: In<45001>): void {
    this.growUp = Object.fromEntries(present(list).map(({ titleId, level }) => [titleId, level]));
    this.tell('titles');
  }
  growupchange({ titleId, level }: In<45002>): void {
    this.growUp[titleId] = level;
    this.tell('titles');
  }

  // What is owned

  updataTitleList(groups: In<33005>): void {
    for (const { titleList } of present(groups)) for (const title of present(titleList)) this.titleDic[title.titleId] = title;
    this.tell('titles');
    gd.angler.checkBZSChint();
  }

  addTitle(record: OwnedLook): void {
    const { titleId } = record;
    if (!titleId) return;
    this.titleDic[titleId] = record;
    if (this.getTitleSpecial(titleId, FLOORS)) gd.angler.checkBZSChint();
    const type = cm.title[titleId]?.type ?? -1;
    if (WORN_AT_ONCE.includes(type)) {
      noteWorn(type, titleId);
      if (type !== title_type.title) this.tell('titleWorn', titleId);
    } else if (type === title_type.bingLong && titleId === FIRST_COMPANION) immortalLooks.open();
    this.tell('titleCame', titleId);
  }

  removeTitle(titleId: number): void {
    delete this.titleDic[titleId];
    const row = cm.title[titleId];
    if (!row) return console.log(`不存在id${titleId}的titiel`);
    // The zone itself takes off what isn't worn at once.
    if (!WORN_AT_ONCE.includes(row.type) || wornLook(row.type) !== titleId) return;
    noteWorn(row.type, 0);
    this.tell('titleTakenOff');
  }

  titleLevelChange({ titleId, level }: In<33012>): void {
    const owned = this.titleDic[titleId];
    if (!owned) return;
    owned.level = level;
    this.tell('titleWorn', titleId);
  }

  // What is worn

  putOnTitle({ titleId }: In<33007>): void {
    const type = cm.title[titleId]?.type;
    if (type === undefined) return;
    noteWorn(type, titleId);
    if (RIDES[type]) TitleModel.ins().send26(RIDES[type], MOUNT);
    this.tell('titleWorn');
  }

  putOffTitle(titleId: number): void {
    const type = cm.title[titleId]?.type;
    if (type === undefined) return;
    noteWorn(type, 0);
    if (RIDES[type] && !Object.keys(RIDES).some(ride => wornLook(Number(ride)))) TitleModel.ins().send26(0, DISMOUNT);
    this.tell('titleTakenOff');
  }

  updateRoleOnTitle(list: In<33016>): void {
    this.onTitleDic = Object.fromEntries(present(list).map(slot => [slot.titleId, slot]));
    this.tell('titleOnRole');
  }
  updateTitleCaoLv(level: number): void {
    this.titleCaoLv = level;
    this.tell('titleSlots');
  }
  updateTitleSpecialNum(count: number): void {
    this.caoSpecialNum = count;
    this.tell('specialTitles');
  }

  // How they grow

  updateHuijiData(list: In<33022>): void {
    this.huijiArr = present(list);
    this.tell('badges');
  }
  updateFashionInfo(list: In<33025>): void {
    this.fashionInfo = present(list);
    gd.angler.checkCosPlay();
    this.tell('fashion');
  }
  updateTunShiData(record: In<320002>): void {
    this.TunShiGrowUp = record ?? {};
    gd.angler.checkCosPlay();
    this.tell('devoured');
  }
  updateSpecialData1({ titleId, attrFloor }: In<33027>): void {
    const owned = this.titleDic[titleId];
    if (owned) owned.attrFloor = attrFloor;
    if (this.getTitleSpecial(titleId, FLOORS)) gd.angler.checkBZSChint();
    this.tell('specialData');
  }
  updateSpecialData17(list: In<33030>): void {
    for (const { titleId, totalTime } of present(list)) this.titleRewards[titleId] = totalTime;
    gd.angler.checkCosPlay();
    this.tell('specialData17');
  }
  updateFashionTuPo(list: In<33032>): void {
    for (const { titleId, level } of present(list)) this.fashionTuPo[titleId] = level;
    this.tell('fashionLevels');
  }
  updateHunHuanInfo(list: In<338001>): void {
    for (const { group, totalCount, attrList } of present(list)) this.hunHuanCount[group] = { totalCount, attrList: present(attrList) };
    this.tell('soulRings');
  }

  /** Somebody enters with an appearance that is told to everybody. */
  playerAppearFashion({ titleId, roleName }: In<33031>): void {
    const text = cm.title[titleId]?.enterTxt;
    if (text) ncm.showAnnouce6({ ret: text.replaceAll('{u}', () => Html.esc(roleName)), title: titleId });
  }

  // Questions

  getFashionLevel(titleId: number): number {
    return this.fashionInfo.find(one => one.titleId === titleId)?.level ?? 0;
  }
  getTitleSpecial(titleId: number, type: number): TitleSpecialRow | undefined {
    const row = cm.titleSpecial[titleId];
    return row?.type === type ? row : undefined;
  }
  /** Whether something can be done with an appearance. */
  getTitleRed({ id, type }: { id: number; type: number }): boolean {
    const { cosPlayRedHit, cosPlayDevourRedHit, cosPlayRewardRedHit, bzscHint } = gd.angler;
    const listed = [cosPlayRedHit, cosPlayDevourRedHit, cosPlayRewardRedHit].some(hints => hints[type]?.includes(id));
    return listed || (!!bzscHint && !!this.getTitleSpecial(id, FLOORS));
  }
  /** Whether level 40 is the highest one of an appearance here. */
  getSpecChiBangLvMaxShow(titleId: number): boolean {
    return CAPPED_WINGS.includes(titleId) && !uncapped().includes(Number(Vars.platform));
  }
  /** What an appearance gains by each devouring. */
  getDevourList(titleId: number): Cell {
    const own = devourLists().find(([, , id]) => id === titleId);
    return own ? settingAt(own[1]) : devourGains();
  }

  /** Whether the title slots of the role (1) or the hero (2) can be strengthened. */
  checkTitleCaoAngle(body = 1): boolean {
    const level = body === 1 ? this.titleCaoLv : this.heroTitleCaoLv;
    if (!level || !Logic.checkOpenLevel(SLOT_WINDOW)) return false;
    const [cost] = splitCosts(cm.chenghaoStrengthen[level + 1]?.cost);
    return !!cost && gd.bag.getCount(cost[0], true) >= cost[1];
  }

  /** Whether the bag holds an item that gives or raises an appearance of a kind now, or this one. */
  checkRoleHint(type: number, titleId?: number): boolean {
    const ownsBadge = () => Object.keys(this.titleDic).some(id => cm.title[Number(id)]?.type === title_type.huiji);
    if (type === title_type.huiji && !Logic.checkCondition(badgesOpen()) && !ownsBadge()) return false;
    return Object.values(gd.bag.bagDic).some(({ itemId }) => this.givesLook(itemId, type, titleId));
  }
  checkSelectAnger(type: number): boolean {
    return this.checkRoleHint(type);
  }
  private givesLook(itemId: number, type: number, wanted?: number): boolean {
    const item = cm.item[itemId];
    if (item?.[Item.useType] !== LOOK_ITEM) return false;
    const [id = 0] = splitNum(item[Item.useParam]);
    const row = cm.title[id];
    if (!row || row.type !== type || type === title_type.title || (wanted && id !== wanted)) return false;
    const owned = this.titleDic[id];
    if (!owned)
      return (
        row.isShow === 1 && ![title_type.cloth, title_type.chibang, title_type.weapon, title_type.foot].some(worn => wornLook(worn) === id)
      );
    if (DateUtil.leftServerTime(owned.timeout) > 0) return false;
    return splitNum(row.needItem)[0] === itemId && (row.upgrade ?? 0) > owned.level;
  }
}
