import type { Content } from './Content';

/** The condition that a level of a system asks for: the role's own level rises with it. */
export const ALWAYS = 9530;
const NEVER = 9531;
export const needOf = (level: number): number => [ALWAYS, 10, 20, 30, 40, 50][Math.ceil(level / 10)] ?? 60;

/** The same, but the first steps are open to everybody. */
export const openAt = (level: number): number => (level < 10 ? ALWAYS : needOf(level));

export const levels = (count: number, row: (level: number) => object) =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [i + 1, row(i + 1)]));

/** Six pieces in slots that follow each other: two, four and all of them give more together. Answers what each piece names. */
export function suitOfSix(
  c: Content,
  id: number,
  name: string,
  firstSlot: number,
  pieces: readonly string[],
  att: (num: number) => string,
) {
  const shared = { subType: pieces.map((_, at) => firstSlot + at).join('#'), name: pieces.join('#'), suit_name: name };
  const tiers = [2, 4, 6].map((num, tier) => [id + tier, { ...shared, num, desc1: `[${num}件]`, att: att(num) }] as const);
  c.rows('equipsuit2', Object.fromEntries(tiers));
  return tiers.map(([tier]) => tier).join('#');
}

/** Something opens with one of the levels for which there is a condition, for both characters. */
export const opensAt = (level: number) => ({
  openCondition: level,
  openCondition1: level,
  tips: `达到${level}级开启`,
  tips1: `达到${level}级开启`,
});

/** Tabs of a window that the sample content has nothing for. */
export const closedTabs = (tabs: readonly number[]) =>
  Object.fromEntries(tabs.map(tab => [tab, { conceal: NEVER, openCondition: NEVER, tips: '敬请期待' }]));

export function writeSteps(c: Content): void {
  c.row('conditions', ALWAYS, { conditionType: 1, conditionParam: 1 });
  c.row('conditions', NEVER, { conditionType: 1, conditionParam: 9999, txt: '敬请期待' });
}
