import { rowsOf } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { AtlasTierRow } from '../../tips/rows';
import { Html } from '../../util/Html';

export const SLOTS = [1, 2, 3] as const;
const LATER = 0x9a9da0;
const MISSING = 0xff0500;

/** How often a bonus counts for so many levels in all. */
export function stacksOf({ type, param, limit }: AtlasTierRow, total: number): number {
  const [first = 0, second = 0] = splitNum(param);
  const step = { 1: second, 2: second, 3: 1, 4: first }[type ?? 0] ?? 0;
  const count = step > 0 ? Math.floor(total / step) : 0;
  return limit ? Math.min(count, limit) : count;
}

/** What the equipment of a hero gives together, now and on its next tier. */
export function suitText(hero: number): string {
  const levels = SLOTS.map(slot => gd.tuluData.getTuLuEquipLevel(hero, slot));
  const total = gd.tuluData.tuluSuitInfo[hero] ?? 0;
  const rows = rowsOf(cm.tuluEquipSuit[hero]);
  const lowest = Math.min(...levels);
  const now = rows.findLast(({ level }) => level <= lowest);
  const next = rows.find(({ level }) => level === (now?.level ?? 0) + 1);

  const words = (caption: string, { level, txt, limit }: AtlasTierRow, counted: AtlasTierRow): string => {
    const having = levels.filter(one => one >= level).length;
    const stacks = limit ? [`当前总等级：${total}`, `当前叠加数：${stacksOf(counted, total)}/${limit}`] : [];
    return [`${caption}所有专属达到${level}级(${having}/${SLOTS.length})`, txt, ...stacks].join('<br>');
  };
  const tiers = [now && words('当前套装效果：', now, now), next && Html.str(words('下阶套装效果：', next, now ?? next), LATER)];
  const isCalled = !!gd.tuluData.tuluData[hero];
  return tiers.filter(Boolean).join('<br>') + (isCalled ? '' : `\n${Html.str('(未激活)', MISSING)}`);
}
