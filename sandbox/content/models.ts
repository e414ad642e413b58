import type { Content } from './Content';

/** Stand, walk, run, attack, cast, die. Milliseconds a frame. */
const ACTIONS = { 1: 100, 2: 100, 3: 71, 4: 100, 5: 100, 10: 100, 99: 100 };
/** Plain bodies by sex, default hats by career and sex, and the guardian lights of the first levels. */
const ALWAYS = [91018, 91019, 92011, 92012, 92021, 92022, 92031, 92032];

/** Who towers above the others is shown smaller in windows, in percent. */
const TOWERING: Record<string, number> = { 烛龙: 108 };

/** Every model that a row names gets its actions, with the point on which the figure stands. */
export function writeModels(c: Content): void {
  const models = new Set<number>(ALWAYS);
  /** How large windows show a figure, in percent. */
  const sizes: Record<number, number> = {};
  for (const table of ['monster', 'npc', 'item', 'title']) {
    for (const row of Object.values(c.tables[table] ?? {}) as Record<string, unknown>[]) {
      const model = Number(table === 'item' ? row[17] : row.model);
      if (model) models.add(model);
      if (row.isBoss) sizes[model] = TOWERING[String(row.name)] ?? Number(row.scale);
    }
  }
  const actions = (modelSize = 100) =>
    Object.fromEntries(
      Object.entries(ACTIONS).map(([action, intval]) => [action, { intval, standx: 88, standy: 124, modelSize, mScale: 100 }]),
    );
  for (const model of models) c.row('modelInfo', model, actions(sizes[model]));
  for (const row of Object.values(c.tables.effect) as { model: number }[]) {
    if (!c.tables.modelInfo[row.model])
      c.row('modelInfo', row.model, { 1: { intval: 83, standx: 88, standy: 124, modelSize: 100, mScale: 100 } });
  }
}
