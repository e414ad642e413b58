import { Item } from './item';

/** Lists that have a form of their own. */
type ListKind = 'attributes' | 'percentages' | 'conditions';

const NAMES: readonly (readonly [kind: ListKind, column: RegExp])[] = [
  ['percentages', /^(percent|attribute(Add|Per)|\w*[pP]ercentage\d?)$/],
  ['attributes', /^(att|attr|syatt|youxiaatt|\w*[aA]ttribute(\d|Show)?)$/],
  ['conditions', /^(\w*C|\w*c)onditions?\d?$/],
];
/** Items have numbers for columns. */
const ITEM: Readonly<Record<string, ListKind | undefined>> = {
  [Item.attributes]: 'attributes',
  [Item.rangerAttributes]: 'attributes',
  [Item.percentages]: 'percentages',
  [Item.percentageParam]: 'percentages',
  [Item.hintCondition]: 'conditions',
  [Item.keepCondition]: 'conditions',
  [Item.keepCondition2]: 'conditions',
  [Item.recycleCondition]: 'conditions',
  [Item.wearCondition]: 'conditions',
};
/** Columns that are called so and hold something else. */
const OTHERS = ['mapPlay.attribute', 'tianf.condition', 'talentIds.condition', 'strengthen.condition', 'shenghun_strengthen.condition'];

/** What the lists of a column hold; nothing for those with the usual form. */
export function listKind(table: string, column: string): ListKind | undefined {
  if (table === 'item') return ITEM[column];
  return OTHERS.includes(`${table}.${column}`) ? undefined : NAMES.find(([, name]) => name.test(column))?.[0];
}

const ATTRIBUTES = /^(\d+#-?\d[\d.#]*(\||$))+$/;
/** The attacks of 法师 and 道士 stand where 战士 has his own. */
const ATTACKS: Readonly<Record<string, string>> = { 92: '4', 93: '5', 94: '4', 95: '5' };
const idsOf = (list: string): string[] =>
  list
    .split('|')
    .map(entry => entry.split('#')[0]!)
    .map(id => ATTACKS[id] ?? id);

/**
 * Whether a cell holds attributes: "id#value|id#value", or three such lists with "&" between them, one for each career. Three that have
 * nothing in common were meant as one.
 */
export function holdsAttributes(cell: unknown): boolean {
  const lists = String(cell).split('&');
  if (!lists.every(list => ATTRIBUTES.test(list))) return false;
  if (lists.length === 1) return true;
  const first = idsOf(lists[0]!);
  return lists.length === 3 && lists.every(list => idsOf(list).some(id => first.includes(id)));
}
