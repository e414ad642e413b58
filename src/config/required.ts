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
