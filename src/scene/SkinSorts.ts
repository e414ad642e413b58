import { Action, AnimationType } from './AnimationType';

/** One letter a layer, so that an order can be read as a word. */
const LETTERS: Record<string, number> = {
  y: AnimationType.FlyFashion,
  f: AnimationType.FWeapon,
  w: AnimationType.Weapon,
  g: AnimationType.WEAPON_EFFECT,
  b: AnimationType.Body,
  h: AnimationType.Hat,
  i: AnimationType.Wing,
  t: AnimationType.FSBody,
  c: AnimationType.Cloak,
};

/** Layers that no order names: below everything, beside the body, or on top. */
const BELOW = [AnimationType.shouhu, AnimationType.Zhenfa, AnimationType.TQEffect];
const ABOVE = [AnimationType.PetFashion, AnimationType.Effect];

function order(word: string): number[] {
  const named = [...word].flatMap(letter => {
    const layer = LETTERS[letter]!;
    return layer === AnimationType.Body ? [AnimationType.Monster, layer, AnimationType.Miansha] : [layer];
  });
  return [...BELOW, ...named, ...ABOVE];
}

/** From the bottom to the top, a word for each facing from 0 to 7. */
const table = (...words: string[]): readonly (readonly number[])[] => words.map(order);

const attack = table('yfwgbhitc', 'ybhwfgitc', 'ybhitcwfg', 'ctiyfbwgh', 'ctiyfwbgh', 'ctiyfbwgh', 'ybhitcfwg', 'ywbhfgitc');

const SkinSorts = {
  dir_type_sort: table('yfwgbhitc', 'ybhwfgitc', 'yitcbhwfg', 'ctiybwfgh', 'ctiyfbwgh', 'ctiyfbwgh', 'yfitcbhwg', 'ywbhfgitc'),
  run_dir_type_sort: table('yfwgbhitc', 'ybhwfgitc', 'ybhitcwfg', 'ctiybwfgh', 'ctiybfwgh', 'ctiyfbwgh', 'yfbhitcwg', 'ywbhfgitc'),
  attack_dir_type_sort: attack,
  /** While casting. */
  attack2_dir_type_sort: attack,
};

/** The order of a figure's layers in an action and facing. */
export function layerOrder(action: number, facing: number): readonly number[] {
  return (SORTS[action] ?? SkinSorts.dir_type_sort)[facing] ?? SkinSorts.dir_type_sort[DOWN]!;
}
const SORTS: Readonly<Record<number, typeof attack>> = {
  [Action.RUN]: SkinSorts.run_dir_type_sort,
  [Action.ATTACK]: SkinSorts.attack_dir_type_sort,
  [Action.CAST]: SkinSorts.attack2_dir_type_sort,
};
const DOWN = 4;
