import type { Cell, Table } from '../../config/cm';
import { Item } from '../../config/item';
import { condition, lists, named, numbers, setting } from '../../config/setting';
import { newcomerLevel } from '../../config/sharedSettings';
import { cm, emIns, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import type { Long } from '../../net/Long';
import { iconOf } from '../../ui/item/itemTip';
import { CommonUtils } from '../../util/CommonUtils';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';

declare module '../../config/cm' {
  interface Cm {
    /** Buffs of the operator. */
    buffOper: Table<{ icon?: Cell; name?: string; attribute?: Cell }>;
    /** Levels of marrow washing: a name for each career. */
    xisui: Table<{ icon?: Cell; txt?: string; txt2?: string; txt3?: string }>;
  }
}

declare module '../../config/rows' {
  interface BuffRow {
    /** The pause of the buff in milliseconds. */
    cdTime?: number;
  }
}

/** One line of the list: what works on the character now. Name and text are markup. */
export interface BuffView {
  icon?: string | null;
  name: string;
  text?: string;
  /** Server seconds at which it ends. */
  endTime?: number;
  /** In place of the time that is left. */
  note?: string;
  /** A number on the icon. */
  number?: number;
  /** Server seconds until which it rests, and for how many seconds it does so. */
  rest?: { end: number; whole: number };
}

/** What stores and entities know of a buff. */
interface Buff {
  buffId: number;
  endTime?: number;
  param?: unknown;
  overLying?: number;
  cdTime?: number;
}

const GREEN = 50;
const TEXT = 240;
const NAME = 194;
const LEVEL_RANK = 1;
const REIN_RANK = 9;
const FLAG_BUFF = 219;
const MAP_BUFF = 10003;
const FLOOR_BUFF = 4468101;
const DECOMPOSING = 90043001;
const DIGGING = 3025641;
const WELFARE = { card: 1, item: 1500 };
/** Buffs that end after so many uses. */
const COUNTED = [1007, 1008];

const colored = (text: string | number, color: number): string => Html.str(text, getCol(color));
const now = (): number => DateUtil.serverNow() / 1000;

const rates = lists('|', named('levels#rate', numbers()));
/** How much more experience the list of buffs promises those who are so many levels behind the best of the server, in hundredths of a percent. */
const levelRates = setting(240001, rates);
/** The conditions, all of which must hold before it does so (240001). */
const levelRatesOpen = setting(240006, lists('#', condition));
/** How much more material for rebirths it promises those who are so many rebirths behind, in hundredths of a percent. */
const rebirthRates = setting(240002, rates);

/** The rate of the last gap that is reached, in percent. */
const rateOf = (list: readonly (readonly number[])[], gap: number): number => (list.findLast(([from = 0]) => gap >= from)?.[1] ?? 0) / 100;

const bonus = (name: string, sentence: string, rate: number): BuffView[] =>
  rate ? [{ icon: ResUrl.url('2004', 9), name: colored(name, GREEN), text: colored(`${sentence}${rate}%`, TEXT) }] : [];

/** Who is behind the best of the server catches up. */
function catchUp(): BuffView[] {
  const { worldRankData, level, reinLevel } = gd.player;
  const [best, bestRein] = [worldRankData[LEVEL_RANK], cm.rein[worldRankData[REIN_RANK] ?? 0]?.reinLevel];
  const open = best !== undefined && levelRatesOpen().every(id => Logic.checkCondition(id));
  const [gap, reinGap] = [(best ?? 0) - level, (bestRein ?? 0) - reinLevel];
  return [
    ...(open ? bonus('等级加成', `你的等级小于全服最高${gap}级，经验加成+`, rateOf(levelRates(), gap)) : []),
    ...(bestRein === undefined
      ? []
      : bonus('爆率加成', `你的转生小于全服最高${reinGap}转，转生材料的爆率+`, rateOf(rebirthRates(), reinGap))),
  ];
}

/** A buff of the table. */
function buffView(buff: Buff): BuffView[] {
  const row = cm.buff[buff.buffId];
  if (!row) return [];
  const stacks = buff.overLying ? `(x${buff.overLying + 1}层)` : '';
  const view: BuffView = { icon: ResUrl.url(String(row.icon ?? ''), 9), name: `${row.buffName || row.name || ''}${stacks}`, text: row.txt };
  if (buff.cdTime && buff.cdTime > now() && row.cdTime) view.rest = { end: buff.cdTime, whole: row.cdTime / 1000 };
  if (COUNTED.includes(buff.buffId)) view.note = `剩余次数：${colored(String(buff.param), TEXT)}`;
  else if (buff.buffId === FLAG_BUFF)
    view.text = `${row.txt ?? ''}<br>冲锋战旗归属行会：${colored(Html.esc(gd.union.SbkRaceUnionName), GREEN)}`;
  else if (buff.buffId === FLOOR_BUFF) {
    view.number = gd.arpgInst.energyFloor;
    view.text = row.txt?.replaceAll('{0}', String(view.number));
  } else view.endTime = buff.endTime;
  return [view];
}

/** What the guild and the map give. */
function ofThePlace(): BuffView[] {
  const { union, player, arpgInst, map } = gd;
  const race = union.SbkRaceUnionName;
  const flag = race && race !== union.unionName && gd.union.checkInSbk(map.config);
  const here: Long | undefined = arpgInst.mapUnionAdd[map.curMapId];
  return [
    ...(flag ? buffView({ buffId: FLAG_BUFF }) : []),
    ...(here && player.unionid?.equals(here) ? buffView({ buffId: MAP_BUFF }) : []),
    ...(arpgInst.energyFloor ? buffView({ buffId: FLOOR_BUFF }) : []),
  ];
}

function marrow(): BuffView[] {
  const row = cm.xisui[gd.player.xisuilv];
  if (!gd.player.xisuilv || !row?.txt) return [];
  const name = { 1: row.txt, 2: row.txt2 }[gd.player.career] ?? row.txt3;
  return [{ icon: ResUrl.url(String(row.icon ?? ''), 9), name: colored(name ?? '', NAME) }];
}

/** Buffs of the character itself, with those that rest between two times. */
function ofTheCharacter(): BuffView[] {
  const { slBuff, spBuff } = gd.player;
  const beast = gd.arpgInst.Slaveinfo as Buff | undefined;
  const dragon = { icon: 'buff_slxm', name: Lang.getId(1302), text: Lang.getId(1303), endTime: slBuff.endTime };
  const own = Object.values(emIns.firstPlayer?.playerObject.arpgBuffList ?? {}) as Buff[];
  return [
    ...(beast && (beast.endTime ?? 0) > now() ? buffView(beast) : []),
    ...Object.values(spBuff).flatMap(buff => buffView(buff)),
    ...(slBuff.shenlong ? [dragon] : []),
    ...own.flatMap(buffView),
  ];
}

const itemView = (itemId: number, more: Partial<BuffView> = {}): BuffView => {
  const row = cm.item[itemId];
  const name = colored(row?.[Item.name] ?? '', NAME);
  return { icon: row ? iconOf(row) : null, name, text: row?.[Item.description], ...more };
};

/** What cards and running services bring. */
function ofCards(): BuffView[] {
  const { bag, operData, player } = gd;
  const gold = bag.playGold as { itemId: number; expiredTime: number } | undefined;
  const operator = cm.buffOper[operData.operBuffId];
  const card = player.getMaxGMTQ();
  const { dayNum } = (player.TQData[card] ?? {}) as { dayNum?: number };
  const welfare = bag.welfareCards[WELFARE.card] ?? 0;
  return [
    ...(newcomerLevel() >= player.level ? [{ name: colored(Lang.getId(1146), NAME) }] : []),
    ...(operator
      ? [{ icon: ResUrl.url(String(operator.icon ?? ''), 9), name: operator.name ?? '', text: CommonUtils.getAttr(operator.attribute) }]
      : []),
    ...(gold && gold.expiredTime > now() ? [itemView(gold.itemId, { endTime: gold.expiredTime })] : []),
    ...(bag.autoRevole > now() ? buffView({ buffId: DECOMPOSING, endTime: bag.autoRevole }) : []),
    ...(bag.autoCollectCount > 0 ? [itemView(DIGGING, { note: `剩余${bag.autoCollectCount}次` })] : []),
    ...(card ? buffView({ buffId: player.TQGlobel[card]!, endTime: dayNum }) : []),
    ...(welfare > now() ? [itemView(WELFARE.item, { text: colored('当日可随意进入特权福地', GREEN), endTime: welfare })] : []),
  ];
}

/** Items of which the list of buffs shows only the best that works, from the least to the best. */
const exclusive = setting(135325, numbers());
/** Items that the list of buffs never shows. */
const never = setting(135609, numbers());

/** Special items in use. Of those that exclude each other only the best shows, at the end. */
function ofItems(): BuffView[] {
  const rank = (itemId: number): number => exclusive().indexOf(itemId);
  const used = gd.player.useSpeItemList.filter(({ itemId }) => !never().includes(itemId));
  const best = used.filter(({ itemId }) => rank(itemId) >= 0).sort((a, b) => rank(b.itemId) - rank(a.itemId))[0];
  const shown = [...used.filter(({ itemId }) => rank(itemId) < 0), ...(best ? [best] : [])];
  return shown.map(({ itemId, expiredTime, quantity = 0 }) => {
    const view = itemView(itemId, { endTime: expiredTime });
    if (quantity > 1) view.name += `   ${colored(`${quantity}倍效果`, GREEN)}`;
    return view;
  });
}

/** Everything that changes the character now. */
export const buffList = (): BuffView[] => [...catchUp(), ...ofThePlace(), ...marrow(), ...ofTheCharacter(), ...ofCards(), ...ofItems()];
