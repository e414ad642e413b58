import { gd, goLive } from '../core/live';
import type { Gd } from '../data/gd';
import { ConfigManager } from './ConfigManager';
import type { Cm } from './cm';

const PACKS = 6;
const MEGABYTES = 25;

/** A row as the tables of the game have them: numbers and texts that readers split. */
const itemRow = (id: number): unknown[] =>
  Array.from({ length: 40 }, (_, column) => (column % 3 ? id + column : `${id}#${column}|4#${id}`));
const namedRow = (id: number): object => ({
  id,
  type: id % 20,
  group: id % 50,
  lv: id % 200,
  page1: id % 9,
  page2: id % 5,
  reinLevel: id % 300,
  pointLevel: id % 11,

  name: `名字${id}`,
  attribute: `4#${id}|5#${id}|1#9`,
  percentage: '1#500|7#300',
  cost: `${id}#5&2#100`,
  condition: `${id}&${id + 1}`,
});

/** The packs of an operator: some of their tables are sorted into indexes. */
function packTexts(): string[] {
  const tables = ['item', 'title', 'monster', 'store', 'compound_id', 'rein', 'fashenIds', 'skill'];
  return Array.from({ length: PACKS }, (_, n) => {
    const pack: Record<string, Record<number, unknown>> = Object.fromEntries(tables.map(name => [name, {}]));
    for (let size = 0, id = n * 1_000_000; size < (MEGABYTES * 1e6) / PACKS; id++) {
      const name = tables[id % tables.length]!;
      const row = name === 'item' ? itemRow(id) : namedRow(id);
      pack[name]![id] = row;
      size += JSON.stringify(row).length + 10;
    }
    return JSON.stringify(pack);
  });
}

/** Loading all packs, against reading the same texts alone; indexes are built when somebody reads them. */
export function packLoading(): { run(): unknown; byHand(): unknown; limit: number } {
  const texts = packTexts();
  return {
    run() {
      const managers = texts.map(() => new ConfigManager(async () => ({ ok: false, error: 'no file' })));
      for (const [n, text] of texts.entries()) managers[n]!.copyPack(JSON.parse(text));
      return managers;
    },
    byHand: () => texts.map(text => JSON.parse(text)),
    limit: 1.1,
  };
}

const CHECKS = 10_000;

/** Lists of conditions as features ask them, against the same checks written by hand for each list. */
export async function conditionLists(): Promise<{ run(): number; byHand(): number; limit: number }> {
  const { checkCondition } = await import('../util/conditions/conditions');
  const player = { level: 80, reinId: 2, vipLevel: 3, totalPower: 900, attribute: { 63: 50 } as Record<number, number> };
  const serv = { openDay: 12, curWeekDay: 3, hefuCount: 1 };
  const conditions = {
    1: { conditionType: 1, conditionParam: 70 },
    2: { conditionType: 9, conditionParam: 10 },
    3: { conditionType: 34, conditionParam: '10#90#1#3' },
    4: { conditionType: 68, conditionParam: '1#3#5' },
    5: { conditionType: 62, conditionParam: '63#40' },
    6: { conditionType: 8, conditionParam: 9 },
    7: { conditionType: 37, conditionParam: '1#0' },
  };
  goLive({ gd: { player, serv } as unknown as Gd, cm: { conditions } as unknown as Cm });
  const weekdays = [1, 3, 5];
  const byHand: Record<string, () => boolean> = {
    '1&2': () => gd.player.level >= 70 && gd.serv.openDay >= 10,
    '3&4': () => {
      const { level, reinId } = gd.player;
      return level >= 10 && level <= 90 && reinId >= 1 && reinId <= 3 && weekdays.includes(gd.serv.curWeekDay);
    },
    '6|5': () => gd.player.vipLevel >= 9 || (gd.player.attribute[63] ?? 0) >= 40,
    '7': () => gd.serv.hefuCount >= 1,
  };
  const lists = Object.keys(byHand);
  const count = (check: (list: string) => boolean): number => {
    let held = 0;
    for (let i = 0; i < CHECKS; i++) if (check(lists[i % lists.length]!)) held++;
    return held;
  };
  // What is asked for by number is looked up and split first; the game asks so seldom that a frame doesn't feel it.
  return { run: () => count(checkCondition), byHand: () => count(list => byHand[list]!()), limit: 1.55 };
}
