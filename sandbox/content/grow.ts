type Row = Record<string | number, unknown>;

/** A zone that has run for years has so many times the rows of the sample. */
const TIMES: Readonly<Record<string, number>> = { item: 30, monster: 100, modelInfo: 40, conditions: 20, goals: 20, map: 4 };
const OTHERS = 10;
/** Settings and texts, which are read by their numbers, and rows of which each follows the one before it. */
const FIXED = ['global', 'lang', 'textstyle', 'textstyle2', 'open_level', 'level', 'task'];
/** Most of its activities are over, and most buttons of the home screen are for other platforms: a player sees no more of them. */
const HIDDEN: Readonly<Record<string, Row>> = {
  activitys: { timeType: 3, fixStartTime: 1, fixOverTime: 2, showFixStart: 1, showFixOver: 2 },
  activebuttons: { oper: -1 },
};
/** Between the ids of a row and its copy: rows of several tables that belong together still do. */
const STEP = 10_000_000;

function copyOf(row: unknown, known: number, id: number): unknown {
  if (typeof row !== 'object' || row === null) return row;
  const copy = structuredClone(row) as Row;
  for (const column of [0, 'id']) if (copy[column] === known) copy[column] = id;
  return copy;
}

/** The tables as large as those of a zone that has run for years: what is new are copies of their own rows. */
export function grow(tables: Readonly<Record<string, Row>>): Record<string, Row> {
  const grown = Object.entries(tables).map(([name, table]): [string, Row] => {
    const rows = Object.entries(table).filter(([id]) => Number(id) > 0);
    const all = { ...table };
    const times = FIXED.includes(name) ? 1 : (TIMES[name] ?? OTHERS);
    for (let copy = 1; copy < times; copy++)
      for (const [known, row] of rows) {
        const id = Number(known) + copy * STEP;
        all[id] ??= copyOf(row, Number(known), id);
        if (name in HIDDEN) Object.assign(all[id] as Row, HIDDEN[name]);
      }
    return [name, all];
  });
  return Object.fromEntries(grown);
}
