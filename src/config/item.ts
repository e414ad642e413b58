import type { Cell, Table } from './cm';

/** Columns that hold a number. */
const numbers = {
  id: 0,
  /** 1 money, 2 equipment, 3 all other things, 5 runes, 11 trigrams. */
  bigType: 1,
  /** Rank of a piece; pieces are compared by it. */
  step: 4,
  kind: 8,
  /** From 0; gives its colour. */
  quality: 9,
  /** The item that this one counts as. */
  base: 14,
  wayGeter: 15,
  /** So many lie in one cell. */
  stack: 16,
  /** What its use does, as the zone numbers it. Row 66 of `global` lists those that are marked while they can be used. */
  useType: 21,
  /** The slot in which it is worn. */
  slot: 23,
  level: 24,
  rebirth: 25,
  cooldown: 27,
  /** 1 uses one at a time, 2 asks how many, 0 uses all. */
  useMode: 32,
  autoUse: 33,
  sort: 35,
  power: 39,
  beam: 45,
  specialSkill: 46,
  stallPrice: 49,
  career: 52,
  sex: 56,
  durability: 57,
  /** The career that recycling and upgrade notices compare with. */
  upgradeCareer: 59,
  /** 2 for the hero, else for the role. */
  role: 63,
  quickUse: 67,
  modelEffect: 68,
  tipEffect: 70,
  stars: 91,
} as const;

const texts = { name: 2, shortName: 3, typeName: 5, description: 42 } as const;

/** Columns whose reader splits them, or that hold one value for each sex. */
const cells = {
  recycle: 12,
  model: 17,
  effectModel: 18,
  /** Number of its picture, or the name of a drawing. */
  icon: 19,
  groundIcon: 20,
  useParam: 22,
  link: 26,
  attributes: 40,
  buffs: 41,
  auction: 51,
  percentages: 54,
  iconEffect: 61,
  suits: 64,
  badges: 66,
  /** Mark the item in the bag. */
  hintCondition: 71,
  /** Keep it from being recycled. */
  keepCondition: 73,
  keepCondition2: 74,
  /** Allow wearing and use. */
  wearCondition: 92,
  recycleCondition: 85,
  shadow: 72,
  percentageParam: 76,
  rangerAttributes: 77,
  awakening: 78,
  iconEffect2: 79,
  skillPreview: 82,
  rank: 84,
  tipTexts: 86,
  showAttributes: 89,
  /** Attributes of each star, "&" between the stars. */
  starAttributes: 90,
  skillBook: 93,
  textItems: 98,
} as const;

/** Columns of the `item` table: `row[Item.name]`. A column that a row leaves out reads as 0 or empty. */
export const Item = { ...numbers, ...texts, ...cells };

type ColumnsOf<Names> = Names[keyof Names] & number;

export type ItemRow = { [Column in ColumnsOf<typeof numbers>]?: number } & { [Column in ColumnsOf<typeof texts>]?: string } & {
  [Column in ColumnsOf<typeof cells>]?: Cell;
};

export const BigType = { currency: 1, equipment: 2, item: 3, rune: 5, trigram: 11 } as const;

declare module './cm' {
  interface Cm {
    item: Table<ItemRow>;
  }
}
