import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import { title_type } from '../../core/title_type';
import { CommonUtils } from '../../util/CommonUtils';
import type { Gains } from '../../util/gains';

/** Whom a drawing shows while the operator has no model: a person. */
export const RANGER_LOOK = { name: '游侠', as: 'npc' } as const;
const SKILL = 16101;
const BOOKS = [16101, 16102, 16103, 16104, 16105, 16106];

/** The appearance that the ranger wears. */
export function wornForm(): { id: number; model: number } | undefined {
  const id = gd.player.showFashion[title_type.bingLong] ?? 0;
  const model = Number(cm.title[id]?.model) || 0;
  return model ? { id, model } : undefined;
}

/** What the ranger's own skill adds: a book for each of its levels. */
export function skillGains(): Gains {
  const level = gd.skill.roleSkillObject.skillDic[SKILL]?.level ?? 0;
  const books = BOOKS.slice(0, level).map(book => cm.item[book]);
  const sum = (column: typeof Item.attributes | typeof Item.percentages) => CommonUtils.getNewAttr(books.map(book => book?.[column]));
  return { attribute: sum(Item.attributes), percentage: sum(Item.percentages) };
}
