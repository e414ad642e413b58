import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { buffTip } from '../../core/doors';
import { cm } from '../../core/live';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { getCol, ink } from '../../util/logic/colours';
import { attributeLines } from '../lines';
import type { Section } from '../TipPanel';
import { SmallTip, type TipPoint } from './SmallTip';

/** A buff, or something that stands among the buffs. */
interface BuffInfo {
  buffId?: number;
  /** What is left of a counted buff, or a ready text. */
  param?: string | number;
  /** An item that tells of itself. */
  specialParam?: number;
  /** Seconds; -1 and 0 have no end. */
  endTime?: number;
  /** 1 takes the second text of the buff. */
  from?: number;
}

export interface ExplainedBuff extends TipPoint {
  operBuffId?: number;
  vipLevel?: number;
  info?: BuffInfo;
}

/** Buffs that end after a number of times. */
const COUNTED = [1007, 1008];

const endOf = (endTime = 0): number | undefined => (endTime > 0 ? endTime : undefined);

function supremeVip(level: number): Section {
  const [attribute = 0, value = 0] = splitNum(cm.vip[level]?.attribute);
  const name = (cm.attribute_score[attribute]?.description ?? '').replace(/\s/g, '');
  const text = `${name}：${Html.str(value / 100, ink.good)}%`;
  return { title: '当前至尊等级：', note: Html.str(level, getCol(194)), text };
}

function buff({ buffId = 0, param, specialParam, endTime, from }: BuffInfo): Section {
  if (!buffId && param) return { text: String(param) };
  if (!buffId && specialParam) {
    const row = cm.item[specialParam];
    return { title: row?.[Item.name], text: row?.[Item.description], until: endOf(endTime) };
  }
  const row = cm.buff[buffId];
  const counted = COUNTED.includes(buffId);
  const left = counted ? `\n剩余次数：${Html.str(param ?? 0, getCol(9))}` : '';
  const text = ((from === 1 ? row?.txt1 : row?.txt) ?? '') + left;
  return { title: row?.buffName, text, until: counted ? undefined : endOf(endTime) };
}

/** Explains a buff, a bonus of the operator, or the highest membership. */
export class BuffSmallTips extends SmallTip {
  protected override tell(): Section[] | null {
    const { operBuffId, vipLevel, info } = buffTip.neededBy(this);
    const bonus = cm.buffOper[operBuffId ?? 0];
    if (bonus) return [{ title: bonus.name, text: attributeLines(bonus.attribute) }];
    if (vipLevel) return [supremeVip(vipLevel)];
    return info ? [buff(info)] : null;
  }
}

/** Stands in the table of windows; nothing opens it. */
export class BuffTips extends UIBase {}
