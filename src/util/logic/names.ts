import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { DateUtil } from '../DateUtil';
import { Html } from '../Html';
import { ink } from './colours';

const CHANNELS: Record<number, string> = {
  1: '世界',
  2: '行会',
  3: '系统',
  4: '附近',
  5: '队伍',
  7: '同盟',
  8: '跨服',
  11: '国家',
  13: '跨盟',
  14: '战盟',
  100: '私聊',
  101: '喇叭',
};
const CAREERS: Record<number, string> = { 1: '战士', 2: '法师', 3: '道士' };

/** The name of a map, a creature or a window, as the present build may show it: reviewers read others. */
export const shownName = (row: { name?: string; nameSh?: string } | null | undefined): string =>
  (js_gameVars.WXGS && row?.nameSh) || row?.name || '';

/** The name of a chat channel. */
export const getType = (channel: number): string => CHANNELS[channel] ?? '';

export const getCareerName = (career: number): string => CAREERS[career] ?? '';

/** The rebirth that a row of `rein` stands for; empty for none. */
export const getReinLvStr = (reinId: number): string => (reinId > 0 ? `${cm.rein[reinId]?.reinLevel ?? reinId}转` : '');

export const getStrDate = (time: number): string => DateUtil.getTimeStrYMDHM(time, DateUtil.font_10);

/** Anything that prints an id; long ids of none print "0". */
type Id = { toString(): string } | null | undefined;
const textOf = (id: Id): string => (id ? String(id) : '0');

interface Fighter {
  fighterObject: { uid?: Id; unionId?: Id };
}

/** Maps on which the fight mode colours the names. */
const BATTLE_MAPS = [1025, 1026];
const BATTLE_SERVER = 2;
const GUILD_MODE = 2;
const ALL_MODE = 4;

function isEnemy({ fighterObject: { uid, unionId } }: Fighter): boolean {
  const { map, arpgInst, player } = gd;
  if (map.config?.serverType !== BATTLE_SERVER && !BATTLE_MAPS.includes(map.curMapId)) return false;
  if (arpgInst.fightModel === ALL_MODE) return textOf(uid) !== textOf(player.uid);
  return arpgInst.fightModel === GUILD_MODE && (textOf(unionId) === '0' || textOf(unionId) !== textOf(player.unionid));
}

/** The colour of an entity's name: enemies of the fight mode, then friends and foes of the guild, then who has killed players. */
export function getColorByUnionId(unionId: Id, punishment?: number, criminal?: boolean | number, entity?: Fighter): number {
  if (entity && isEnemy(entity)) return Html.New167;
  const { unionWarList, unionAllianceList } = gd.union;
  const guild = textOf(unionId);
  const takesSides = Object.keys(unionWarList).length > 0 || Object.keys(unionAllianceList).length > 0;
  if (guild !== '0' && takesSides) {
    if (guild === textOf(gd.player.unionid) || guild in unionAllianceList) return Html.New170;
    return guild in unionWarList ? Html.New171 : Html.New172;
  }
  if (punishment === undefined || criminal === undefined) return Html.New166;
  return getColorByPunishmentNum(punishment, criminal);
}

/** From here on a killer's name is red. */
const MURDERER = 100;

/** Grey for who has just attacked, yellow and red for who has killed. */
export function getColorByPunishmentNum(punishment: number, criminal: boolean | number): number {
  if (punishment >= MURDERER) return Html.New106;
  if (criminal) return Html.New109;
  return punishment > 0 ? Html.New169 : Html.New166;
}

/** The colour of the digit on a star of group 1 to 5. */
export const getQStarLevelColor = (group: number): number => Html.ITEM_COLORS_ARR[group] ?? Html.New166;

/** The special attribute that a refinement row gives to one slot of the realm equipment. */
export function getShengHunSepcAttStr(
  subtype: number,
  row: { equipSlot?: string; percentage2?: string } | null | undefined,
  normal = true,
  compact = false,
): string {
  if (!row?.percentage2) return '';
  const values = splitNum(row.percentage2);
  let at = 0;
  let name = '';
  let value = 0;
  for (const tier of splitText(row.equipSlot)) {
    const names = splitText(cm.shenghun[tier]?.attname);
    splitNum(cm.shenghun[tier]?.subtype).forEach((slot, i) => {
      if (slot === subtype) [name, value] = [names[i] ?? '', values[at] ?? 0];
      else at++;
    });
  }
  if (!name) return '';
  const percent = `${value / 100}%`;
  return compact ? Html.str(name + percent, 0xdf6502) : Html.str(name, 0xb1ae9a) + Html.str(percent, normal ? ink.plain : ink.good);
}

const FAMILY_NAMES = '赵钱孙李周吴郑王冯陈褚卫蒋沈韩杨朱秦许何吕张孔曹严华金魏陶姜';

/** Given names of players that the client makes up. */
export const nameLastArr = (
  '天行 无忌 青云 长风 傲雪 凌霄 若水 惊鸿 逐月 听雨 破军 摘星 临渊 问道 追风 踏浪 照夜 归尘 远山 落英 ' +
  '思远 子墨 清扬 明轩 浩然 云舒 晓峰 文渊 承影 含光 飞羽 星河 夜阑 秋白 春生 夏至 冬青 南风 北辰 东篱 ' +
  '西楼 千寻 百川 万里 一笑 三思 九歌 长安 平川 怀瑾'
).split(' ');

const oneOf = <T>(list: ArrayLike<T>): T => list[Math.floor(Math.random() * list.length)]!;

export const randomPlayerName = (): string => oneOf(FAMILY_NAMES) + oneOf(nameLastArr);
