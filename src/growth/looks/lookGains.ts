import type { Cell } from '../../config/cm';
import { rowsOf } from '../../config/cm';
import type { FashionlevelRow, TitleRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { DAY } from '../../core/time';
import { title_type } from '../../core/title_type';
import { levelRow } from '../../ui/looks/levelRow';
import { CommonUtils } from '../../util/CommonUtils';
import type { AttrLine } from '../../util/common/attrLists';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { getCol, ink } from '../../util/logic/colours';

const CYAN = 0x00ffff;
const GAIN = 50;
/** Whom the layers of soul rings strengthen, and the column with what each layer gives him. */
const RINGS: Readonly<Record<number, readonly [name: string, column: 'attribute1' | 'attribute2' | 'attribute3']>> = {
  1: ['主角', 'attribute1'],
  2: ['游侠', 'attribute2'],
  3: ['战宠', 'attribute3'],
};

const header = (text: string, color = Html.New162): AttrLine => ({ name: Html.str(`[${text}]`, color), attribute: '' });
const group = (title: string, lines: AttrLine[]): AttrLine[] => (lines.length > 0 ? [header(title), ...lines] : []);

/** What devouring adds to an appearance, `factor` times. */
export function devourGain(titleId: number, factor: number): string {
  return CommonUtils.getNewAttrMap(String(gd.fame.getDevourList(titleId) ?? '').split(/[|&]/), factor);
}

/** The attributes of a text for a page, one line each. */
export const gainLines = (text: Cell, color = GAIN): string => CommonUtils.getUIShowAttr(text, false, false, 1, getCol(color));

/** The special feature of an appearance, in words. */
function featureOf({ id, tips = '', type }: TitleRow, risen: FashionlevelRow | undefined): string {
  if (risen?.bufftxt) return risen.bufftxt;
  if (risen && type === title_type.zuoqi) return cm.buff[risen.buffers ?? 0]?.tipstxt ?? '';
  const left = DateUtil.leftServerTime(gd.player.timeRewardData?.[id] ?? 0);
  return tips.replaceAll('{0}', String(Math.max(0, Math.floor(left / DAY))));
}

function devoured({ id, devour }: TitleRow): AttrLine[] {
  const { level = 0 } = gd.fame.TunShiGrowUp;
  if (!devour || level <= 0) return [];
  const lines = gainLines(devourGain(id, level * (gd.fame.getFashionLevel(id) || 1)))
    .split('\n')
    .filter(Boolean);
  return [
    { name: Html.str(`当前累计：(${level}层)`, Html.New161), attribute: '' },
    ...lines.map(name => ({ name: Html.str(name, ink.good), attribute: '' })),
  ];
}

function soulRings({ id, useparam2 }: TitleRow): AttrLine[] {
  if (!useparam2 || !(id in gd.fame.titleDic)) return [];
  const ring = rowsOf(cm.hunhuan).find(({ titleid }) => titleid === id);
  return (gd.fame.hunHuanCount[useparam2]?.attrList ?? [])
    .filter(({ count }) => count > 0)
    .flatMap(({ attrGroup, count }) => {
      const [name, column] = RINGS[attrGroup] ?? RINGS[3]!;
      const gain = CommonUtils.getNewAttrMap(ring?.[column], count);
      return [
        { name: Html.str(`当前${name}累计:(${count})层`, Html.New161), attribute: '' },
        ...CommonUtils.getTipsAttrList(gain, 0, Html.New161)[0],
      ];
    });
}

/** All that an appearance gives, as the lines of a list. */
export function lookGains(row: TitleRow): AttrLine[] {
  const risen = row.fslevelup || row.type === title_type.zuoqi ? levelRow(row.id, 1) : undefined;
  const [attribute, percentage] = risen ? [risen.attr, risen.percent] : [row.attribute, row.percentage];
  const feature = featureOf(row, risen);
  const level = gd.fame.titleDic[row.id]?.level || 1;
  const shares = CommonUtils.getpreceAttr(percentage, CYAN, CYAN, level);
  const { 0: base, 1: own, 2: best } = CommonUtils.getTipsAttrList(CommonUtils.getNewAttrMap(attribute, level));
  return [
    ...(feature ? [header('专属特性', Html.New163), { name: feature, attribute: '' }] : []),
    ...devoured(row),
    ...soulRings(row),
    ...group('专属属性', [...shares, ...own]),
    ...group('基础属性', base),
    ...group('极品属性', best),
  ];
}
