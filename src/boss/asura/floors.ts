import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { MINUTE_MS } from '../../core/time';
import { met } from '../../ui/words';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { type HiddenFloor, hiddenFloors } from '../gardens/rules';
import type { XingdouRow } from '../hints/floors';

const BLOOD = 14;
/** What keeps a floor closed whatever else the player has done. */
const BARRIER = 67;

export const asuraFloors = (): HiddenFloor[] => hiddenFloors(gd.boss.getXiuLuoBossArr());

/** How each kind of condition is told: the steps of the asura's armour, and of his blood. */
const WORDS: Readonly<Record<number, (params: readonly number[]) => string>> = {
  317: ([steps]) => `魔装总阶数：${steps}阶`,
  245: ([, star = 0]) => `修罗血脉：${cm.fashenlv[BLOOD]?.[star]?.group ?? 0}阶`,
};
const lines = (conditions: readonly number[]): string =>
  conditions
    .flatMap(id => {
      const row = cm.conditions[id];
      const words = row && WORDS[row.conditionType]?.(splitNum(row.conditionParam));
      return words ? met(words, Logic.checkCondition(id)) : [];
    })
    .join('\n');

/** The hour from which a floor is open today, if it still lies ahead. */
function openingHour(hours: XingdouRow['text']): string | undefined {
  const now = (DateUtil.serverNow() - gd.serv.curZeroTime) / MINUTE_MS;
  const coming = splitText(hours, '&')
    .map(entry => splitNum(entry))
    .find(([condition = 0, minute = 0]) => Logic.checkCondition(condition) && minute > now);
  return coming && met(`${DateUtil.getTimeLeft1(coming[1]!)}开启`, false);
}

/** What a closed floor asks for, as rich text. */
export function needOf({ text, condition }: XingdouRow): string {
  if (text) return openingHour(text) ?? lines(splitNum(cm.conditions[splitText(condition, '|')[0]!]?.conditionParam));
  const conditions = splitNum(condition, '&');
  const barrier = conditions.find(id => cm.conditions[id]?.conditionType === BARRIER && !Logic.checkCondition(id));
  return barrier === undefined ? lines(conditions) : Logic.getDiscontentCondition(barrier);
}
