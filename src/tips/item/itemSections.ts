import { type Cell, rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { setting, text } from '../../config/setting';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { cellRecord } from '../../ui/item/CellRecord';
import { CommonUtils } from '../../util/CommonUtils';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { attributeLines, buffText, CYAN, forCareer, lines, percentLines, sharedPercentLines, specialText } from '../lines';
import type { Section } from '../TipPanel';
import { recycled } from './recycled';
import { Kind, type Thing, Use } from './Thing';

/** Looks at an item, and tells what it has to tell. */
export type ItemSection = (thing: Thing) => Section | null | readonly (Section | null)[];

const GREEN = 0x28ef01;
const GOLD = 0xffe400;
const WHITE = 0xffffff;
/** Their description says what a review build may not show. */
const MONEY = new Set([20, 41, 62, 63, 3000549, 3000550]);
/** Attributes that pay back what was spent, and in which money. */
const PAID_BACK: Readonly<Record<number, string | undefined>> = { 386: '元宝', 397: 'Tharrow币' };
/** Demonstrated by its words alone. */
export const WORDS_ONLY = 1;

const style = (index: number): number => getCol(index);

const effect: ItemSection = ({ row }) => {
  const [group = 0, skill = 0, level = 0] = splitNum(row[Item.awakening]);
  return { title: '专属效果', text: cm.juexing[skill]?.[group]?.[level]?.txt ?? specialText(row[Item.specialSkill]) };
};

/** The attributes in their three groups; the bonuses in percent stand with the exclusive ones. */
function grouped(text: Cell, career: number | undefined, percentages: string): Section[] {
  const [base, exclusive, best] = CommonUtils.getTipsAttr(text, career);
  return [
    { title: '基础属性', text: base },
    { title: '专属属性', text: lines(exclusive, percentages) },
    { title: '极品属性', text: best },
  ];
}

const attributes: ItemSection = ({ row, useType, params }) => {
  if (row[Item.kind] === Kind.atlasEquipment) {
    const piece = cm.tuluEquip[params[0] ?? 0]?.[params[1] ?? 0]?.[1];
    const holy = { title: '圣域属性', text: attributeLines(CommonUtils.spliceSrt(piece?.syatt), CYAN) };
    return [...grouped(piece?.attribute, 0, percentLines(piece?.percentage)), holy];
  }
  if (useType === Use.attributes && Number(row[Item.showAttributes]) !== 1) return null;
  const percentages = percentLines(row[Item.percentages], CYAN, row[Item.percentageParam]);
  return grouped(row[Item.attributes], row[Item.career], percentages);
};

/** The group of treasures that such items tell of. */
const TOGETHER = 4;
const tenStars: ItemSection = ({ useType, params: [type = 0, id = 0] }) => {
  if (useType !== Use.treasure) return null;
  const row = cm.faBao_new[type]?.[id]?.[10];
  const gains = lines(attributeLines(row?.attribute, style(46)), percentLines(row?.percentage));
  return [{ title: '十星属性', text: gains }, { text: gd.fabao.suitText(TOGETHER) }];
};

const runeSuit: ItemSection = ({ row, id }) => ({
  title: '符石套装',
  text: row[Item.kind] === Kind.rune ? gd.player.getFuWenSuitTxt(id) : '',
});

export const itemSkill: ItemSection = ({ row }) => ({ title: '专属技能', text: forCareer(buffText(row[Item.buffs])) });

/** The description, with rows of items where it names one: "param1" to "param5". */
const description: ItemSection = ({ row, id, awakening }) => {
  const told = js_gameVars.WXGS && MONEY.has(id) ? '' : (row[Item.description] ?? '');
  const lists = splitText(row[Item.textItems], '|').map(list => splitNum(list).slice(1));
  const sections = told.split(/(param[1-5])/).map((part): Section => {
    const list = /^param([1-5])$/.exec(part);
    return list ? { cells: lists[Number(list[1]) - 1]?.map(itemId => cellRecord(itemId)) } : { text: part };
  });
  const [first, ...others] = sections;
  return [{ title: '物品描述', text: lines(awakening?.tipstxt, first?.text) }, ...others];
};

/** When it ends, how far it has come, how often it was used, and what it would pay back. */
const state: ItemSection = ({ record, row, useType, params, id }) => {
  const { time, lid, goals = [] } = record;
  const told: string[] = [];
  if (time) told.push(Html.str(`${DateUtil.getTimeStrYMDHM(time)} 到期`, style(DateUtil.leftServerTime(time) < 0 ? 49 : 50)));
  const held = gd.bag.bagDic[String(lid)] ?? gd.bag.storageList[String(lid)];
  const progress = useType === Use.grows && lid ? (gd.bag.itemPro[lid.toString()] ?? held?.extraExp) : undefined;
  if (progress) told.push(`经验进度：${progress.current}/${progress.target}`);
  if (useType !== Use.attributes) return { text: lines(...told) };
  const used = gd.player.useSpeItemList.find(one => one.itemId === id)?.quantity;
  if (used !== undefined && params[0] !== 1) told.push(Html.str('已经使用次数：', GOLD) + Html.str(used, GREEN));
  const [attribute = 0, share = 0] = splitNum(splitText(row[Item.attributes], '|')[0]);
  const money = PAID_BACK[attribute];
  if (money && !gd.player.attribute[attribute] && goals.length === 0) {
    const spent = Number(gd.recharge.allChargeState) - Number(gd.recharge.realTatalRecharge);
    told.push(Html.str('当前激活可获得：', WHITE) + Html.str(Html.numToWan(spent * share) + money, GOLD));
  }
  return { text: lines(...told) };
};

const goals: ItemSection = ({ record }) => {
  const told = (record.goals ?? []).map(goal => goal && `目标进度 : ${goal.current}/${goal.target}`);
  return { text: Html.str(lines(...told), style(46)) };
};

const recyclingIn =
  (separator: string): ItemSection =>
  ({ row }) => {
    const text = recycled(row).join(separator);
    return text ? { text: Html.str(`道具回收：${text}`, GREEN) } : null;
  };

const atlasLevel: ItemSection = ({ useType, params: [id = 0] }) => {
  const row = useType === Use.atlas ? rowsOf(cm.tuluLv[id])[0] : undefined;
  return [
    { title: '基础属性', text: lines(attributeLines(row?.attribute, style(46)), sharedPercentLines(row?.percentage)) },
    {
      title: '圣域属性',
      text: lines(attributeLines(CommonUtils.spliceSrt(row?.playAttribute), CYAN), sharedPercentLines(row?.playPercentage)),
    },
  ];
};

const ringGrowth: ItemSection = ({ row, useType }) => {
  const rings = useType === Use.ringGrowth && gd.fame.hunHuanCount[Number(row[Item.useParam])];
  return rings ? { text: Html.str(`当前已累计成长${rings.totalCount}次`, Html.New169) } : null;
};

const usesLeft: ItemSection = ({ id }) => {
  const left = gd.bag.itemSurplusNum[id] ?? -1;
  return left >= 0 ? { text: `今日剩余使用次数: ${Html.str(`${left}次`, style(left > 0 ? 50 : 49))}` } : null;
};

const owned: ItemSection = ({ id, row }) => {
  const { krb, bind_krb, money, binding_money, gold, binding_gold } = gd.bag;
  const [name, free, bound] = { 20: ['元宝', krb, bind_krb], 2: ['灵符', money, binding_money], 1: ['金币', gold, binding_gold] }[id] ?? [];
  return name ? { text: Html.str(`拥有${name}：${free}\n拥有绑定${name}：${bound}`, Html.getItemColor(row[Item.quality] ?? 0)) } : null;
};

/** What stands below everything else, in every tooltip of an item. */
const ending = [usesLeft, owned];
/** An item with goals tells of them alone. */
const withGoals: readonly ItemSection[] = [description, state, goals, ...ending];
const plain: readonly ItemSection[] = [
  ...[effect, attributes, tenStars, runeSuit, itemSkill, description, state, recyclingIn('\n'), atlasLevel, ringGrowth],
  ...ending,
];

/** The sections of an item's tooltip from the top down. */
export function itemSections(thing: Thing): (Section | null)[] {
  const silent = Number(thing.row[Item.skillPreview]) === WORDS_ONLY ? itemSkill : null;
  const told = thing.record.goals?.length ? withGoals : plain.filter(section => section !== silent);
  return told.flatMap(section => section(thing));
}

/** What the tooltip of a look says that can devour others; {0} is how often it has done so. */
const devouredWords = setting(144001, text);

/** How often a look has devoured others. */
const devoured: ItemSection = ({ params: [titleId = 0] }) => {
  const { count } = gd.fame.TunShiGrowUp;
  if (cm.title[titleId]?.devour !== 1 || count === undefined) return null;
  return { text: Html.str(devouredWords().replaceAll('{0}', String(count)), Html.New161) };
};

/** What an owned look does at its highest level. */
const fullLevel: ItemSection = ({ useType, params: [titleId = 0, , buff] }) =>
  useType === Use.look && gd.fame.titleDic[titleId] ? { title: '满级预览', text: buffText(buff) } : null;

const ofLooks: readonly ItemSection[] = [
  effect,
  devoured,
  description,
  attributes,
  itemSkill,
  fullLevel,
  state,
  recyclingIn('  '),
  ...ending,
];

/** The sections of an appearance; its skill may stand beside its demonstration instead. */
export function lookSections(thing: Thing, withSkill: boolean): (Section | null)[] {
  const told = thing.record.goals?.length ? withGoals : ofLooks.filter(section => withSkill || section !== itemSkill);
  return told.flatMap(section => section(thing));
}
