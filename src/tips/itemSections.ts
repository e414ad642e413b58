import type { Table } from '../config/cm';
import { Item, type ItemRow } from '../config/item';
import { splitNum, splitText } from '../config/split';
import { cm, gd } from '../core/live';
import { js_gameVars } from '../core/settings';
import type { CellRecord } from '../ui/item/CellRecord';
import { CommonUtils } from '../util/CommonUtils';
import { DateUtil } from '../util/DateUtil';
import { Html } from '../util/Html';
import { Logic } from '../util/Logic';
import { recycled, skillText } from './armSections';
import type { Section } from './TipPanel';

declare module '../config/cm' {
  interface Cm {
    /** Awakenings of skill books: what the item's reference stands for. */
    juexing: Table<Table<Table<{ txt?: string }>>>;
    mwjuexing: Table<{ name?: string; tipstxt?: string }>;
  }
}

/** What the records of items know beyond those of equipment. */
export interface ItemFacts {
  /** Seconds since 1970. */
  time?: number;
  goals?: readonly { current: number; target: number }[];
}

/** An item as its tooltip sees it. */
export interface Thing {
  record: CellRecord & ItemFacts;
  row: ItemRow;
  useType: number;
}

const CYAN = 0x00ffff;
const GREEN = 0x28ef01;
const GOLD = 0xffe400;
const AWAKENING_CODE = 10;
/** Their description says what a review build may not show. */
const MONEY = new Set([20, 41, 62, 63, 3000549, 3000550]);

const lines = (...texts: (string | false | null | undefined)[]): string => texts.filter(Boolean).join('\n');
const style = (index: number) => Logic.getCol(index);

const percentages = (row: ItemRow): string =>
  CommonUtils.getpreceAttr(row[Item.percentages], CYAN, CYAN, 1, row[Item.percentageParam])
    .map(line => line.name + line.attribute)
    .join('\n');

/** Items of this use type show their attributes only when their row wants it. */
const hidesAttributes = ({ row, useType }: Thing): boolean => useType === 238 && Number(row[Item.showAttributes]) !== 1;

/** The awakening that was put into an item; none for most. */
export const awakeningOf = ({ extraType, extraValue }: CellRecord) =>
  cm.mwjuexing?.[Logic.getExtraValue(AWAKENING_CODE, extraType, extraValue)];

/** Lines about this very item: until when it lasts, how far it has come, how often it was used. */
function status({ record, row, useType }: Thing): string {
  const told: string[] = [];
  if (record.time) {
    const over = record.time < DateUtil.serverNow() / 1000;
    told.push(Html.str(`${DateUtil.getTimeStrYMDHM(record.time)} 到期`, style(over ? 49 : 50)));
  }
  const progress = useType === 247 && record.lid ? gd.bag.itemPro[record.lid.toString()] : undefined;
  if (progress) told.push(`经验进度：${progress.current}/${progress.target}`);
  const used = useType === 238 ? gd.player.useSpeItemList.find(one => one.itemId === row[Item.id])?.quantity : undefined;
  if (used !== undefined && splitNum(row[Item.useParam])[0] !== 1) told.push(Html.str('已经使用次数：', GOLD) + Html.str(used, GREEN));
  return told.join('\n');
}

/** The sections of the tooltip from the top down. */
export const itemSections: readonly ((thing: Thing) => Section | null)[] = [
  function effect({ row }) {
    const [group, skill, level] = splitNum(row[Item.awakening]);
    const awakened = level === undefined ? undefined : cm.juexing?.[group!]?.[skill!]?.[level]?.txt;
    const special = cm.skillSpecial?.[row[Item.specialSkill] ?? 0]?.desc;
    const text = awakened ?? (special && Html.str(special, CYAN));
    return text ? { title: '专属效果', text } : null;
  },
  function base(thing) {
    const text = hidesAttributes(thing) ? '' : CommonUtils.getTipsAttr(thing.row[Item.attributes], thing.row[Item.career])[0];
    return text ? { title: '基础属性', text } : null;
  },
  function exclusive(thing) {
    if (hidesAttributes(thing)) return null;
    const text = lines(CommonUtils.getTipsAttr(thing.row[Item.attributes], thing.row[Item.career])[1], percentages(thing.row));
    return text ? { title: '专属属性', text } : null;
  },
  function best(thing) {
    const text = hidesAttributes(thing) ? '' : CommonUtils.getTipsAttr(thing.row[Item.attributes], thing.row[Item.career])[2];
    return text ? { title: '极品属性', text } : null;
  },
  function skill({ row }) {
    const text = skillText(row[Item.buffs]);
    return text ? { title: '专属技能', text } : null;
  },
  function description({ record, row }) {
    const told = js_gameVars.WXGS && MONEY.has(row[Item.id] ?? 0) ? '' : row[Item.description];
    const text = lines(awakeningOf(record)?.tipstxt, told);
    return text ? { title: '物品描述', text } : null;
  },
  function state(thing) {
    const text = status(thing);
    return text ? { text } : null;
  },
  function goals({ record }) {
    const text = lines(...(record.goals ?? []).map(({ current, target }) => `目标进度 : ${current}/${target}`));
    return text ? { text: Html.str(text, style(46)) } : null;
  },
  function recycling({ row }) {
    const text = recycled(row);
    return text ? { text: Html.str(`道具回收：${text}`, GREEN) } : null;
  },
  function usesLeft({ row }) {
    const left = gd.bag.itemSurplusNum[row[Item.id] ?? 0];
    return left >= 0 ? { text: `今日剩余使用次数: ${Html.str(`${left}次`, style(left > 0 ? 50 : 49))}` } : null;
  },
  function owned({ row }) {
    const names: Record<number, [string, number]> = { 20: ['元宝', 41], 2: ['灵符', 6], 1: ['金币', 499] };
    const [name, bound] = names[row[Item.id] ?? 0] ?? [];
    if (!name) return null;
    return { text: lines(`拥有${name}：${gd.bag.getCount(row[Item.id]!)}`, `拥有绑定${name}：${gd.bag.getCount(bound!)}`) };
  },
];

/** The items in a box that is chosen from: "id#count;id#count". */
export const boxContents = (row: ItemRow): [itemId: number, count: number][] =>
  splitText(row[Item.useParam], ';').map(entry => splitNum(entry) as [number, number]);
