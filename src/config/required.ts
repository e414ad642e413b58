import type { Cm } from './cm';
import { Item } from './item';

export type TableName = { [Name in keyof Cm]-?: Cm[Name] extends (...args: never[]) => unknown ? never : Name }[keyof Cm];

/** Tables without which rules that everybody uses are off. */
export const requiredTables = [
  'item',
  'global',
  'conditions',
  'open_level',
  'lang',
  'textstyle',
  'textstyle2',
  'qualitycolor',
  'attribute_score',
  'map',
  'monster',
  'deliver',
  'goals',
  'box',
  'buff',
  'title',
  'rein',
  'recharge',
  'activitys',
  'dailyActivityTime',
  'wayGeter',
  'iconLinker',
] as const satisfies readonly TableName[];

/** Columns without which a row that the zone names can't be shown. */
export const requiredColumns: Readonly<Partial<Record<TableName, readonly (string | number)[]>>> = {
  map: ['id', 'name', 'width', 'height'],
  monster: ['name', 'model'],
  npc: ['id', 'name', 'model'],
  item: [Item.bigType, Item.name],
  task: ['name', 'type', 'tnpc'],
  goals: ['count'],
  skill: ['id', 'name'],
  buff: ['name'],
  store: ['itemId'],
  duplicate: ['mapId'],
};

/** What an empty number stands for, where that isn't 0. */
export const defaults = {
  attribute_score: { sort: 9999 },
  damage: { enlarge: 100, scaling: 100 },
  effect: { action: 99 },
  guideStepCfg: { layerid: 2001 },
  xunbaoAct: { itemNum: 1 },
  zn: { range: 8 },
} satisfies Readonly<Partial<Record<TableName, Readonly<Record<string, number>>>>>;

/** Columns with ids of rows that have to be there as well. */
export const requiredRows: Readonly<Partial<Record<TableName, Readonly<Record<string, TableName>>>>> = {
  task: { fnpc: 'mapnpc', tnpc: 'mapnpc', goals: 'goals' },
  goals: { mapId: 'map' },
  duplicate: { mapId: 'map' },
  store: { moneyType: 'item' },
};

const RACE_TIME = 'a time of the peak race, in seconds after midnight';
const RACE_STAGE = 'times of a stage of the peak race, "#"';

/** Rows of `global` that the game reads at its start, with their form. */
export const requiredGlobals: Readonly<Record<number, string>> = {
  66: 'use types of items that can be used from the bag, "#"',
  38906: 'zones with the newer first recharge: platform#zone, "&"',
  136049: 'the betting coin: an item id',
  136032: 'times of the peak race, "#"',
  136059: 'open day & … & condition of the two-zone race',
  390001: 'skill effects that the simplified display leaves out, "#"',
  422001: 'items whose drops are announced, "#"',
  ...Object.fromEntries(
    [136007, 136010, 136011, 136012, 136013, 136015, 136030, 136037, 136038, 136039, 136040, 136041, 136042, 136053, 136056, 136057].map(
      row => [row, RACE_TIME],
    ),
  ),
  ...Object.fromEntries([136014, 136031, 136043, 136044, 136045, 136046].map(row => [row, RACE_STAGE])),
};
