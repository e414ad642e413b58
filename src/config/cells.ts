import { logOnce } from '../core/logOnce';
import { holdsAttributes, listKind } from './lists';
import { defaults } from './required';
import shapes from './shapes.txt?raw';

type Cells = Record<string, unknown>;

/** How the rows of a table lie, and what the columns hold that the client reads. Lists may be a single number. */
interface Shape {
  ids: number;
  /** What lies there by these ids: a list of rows, a text or a row. */
  leaf: string;
  columns: ReadonlyMap<string, 'number' | 'text' | 'list'>;
  /** Those whose lists hold attributes. */
  attributes: ReadonlySet<string>;
  /** A row whose cells are all empty. */
  empty: Cells;
}

const KINDS = ['number', 'text', 'list'] as const;

/**
 * The lines of `shapes.txt` tell how the rows of each table lie, and which columns hold numbers, texts (with "!" where a row needs them)
 * and lists. `npm run messages` writes them from the types of the rows.
 */
function shapeOf(name: string): Shape | undefined {
  const [, ids, leaf = 'row', ...lists] = new RegExp(`^${name} (\\d)(\\[\\]|text)?(?::(.*?):(.*?):(.*))?$`, 'm').exec(shapes) ?? [];
  if (!ids) return undefined;
  const empty: Cells = {};
  const columns = new Map<string, (typeof KINDS)[number]>();
  const attributes = new Set<string>();
  for (const [at, kind] of KINDS.entries())
    for (const named of lists[at]?.match(/\S+/g) ?? []) {
      const column = named.replace('!', '');
      columns.set(column, kind);
      if (kind === 'number') empty[column] = 0;
      else if (named !== column) empty[column] = '';
      if (kind === 'list' && ['attributes', 'percentages'].includes(listKind(name, column) ?? '')) attributes.add(column);
    }
  return { ids: Number(ids), leaf, columns, attributes, empty: { ...empty, ...defaults[name as keyof typeof defaults] } };
}

const isObject = (value: unknown): value is Cells => typeof value === 'object' && value !== null;

const ZERO = 48;
const NINE = 57;
const MINUS = 45;
const isDigit = (sign: number): boolean => sign >= ZERO && sign <= NINE;
const SEPARATORS = [...'#&|;'].map(sign => sign.charCodeAt(0));

/** Some write a separator behind the last part of a list as well: it begins no further one. Words may end with a sign that is written "&nbsp;". */
const withoutEnd = (cell: string, isWord: boolean): string => cell.replace(isWord ? /[#&|]+$/ : /[#&|;]+$/, '');

/** The number that a text of digits stands for; an empty cell holds nothing, and anything else is as it is. */
function readCell(written: unknown): unknown {
  if (typeof written !== 'string') return written ?? undefined;
  if (written === '') return undefined;
  const first = written.charCodeAt(0);
  const last = written.charCodeAt(written.length - 1);
  const isWord = first !== MINUS && !isDigit(first);
  const cell = !isDigit(last) && SEPARATORS.includes(last) ? withoutEnd(written, isWord) : written;
  if (isWord) return cell || undefined;
  const number = Number(cell);
  return String(number) === cell ? number : cell;
}

const readAll = (cells: Cells): void => {
  for (const at in cells) {
    const cell = cells[at];
    if (isObject(cell)) readAll(cell);
    else cells[at] = readCell(cell);
  }
};

/** Nothing is also written 0. */
const readText = (cell: unknown): string | undefined => (cell && cell !== '0' ? String(cell) : undefined);

/** Whether a row of a list has another id than its place gives it. */
const isElsewhere = (row: unknown, place: number): boolean => isObject(row) && Number(row.id ?? row[0] ?? place) !== place;

/** Where rows have more names of their own than tables have columns, the others don't carry them all. */
const MOST = 200;

/** The same cells in an object that takes little room, and whose copies do: engines keep those well that come whole. */
const compact = (cells: Cells): Cells => {
  const names = Object.keys(cells);
  const copy = JSON.parse(JSON.stringify(Object.fromEntries(names.map(name => [name, null])))) as Cells;
  for (const name of names) copy[name] = cells[name];
  return copy;
};

/**
 * Puts a table into the form that readers expect: operators write numbers, texts and empty cells in many ways. Numbers, and texts that
 * a row needs, are always there. What can't be read is left out, and named in the console.
 */
export function tidy<Table>(table: Table, name: string): Table {
  const shape = shapeOf(name);
  if (!isObject(table) || (shape?.ids === 1 && Array.isArray(table) && table.some(isElsewhere)))
    logOnce(`the table ${name} is no object of rows by their ids. See docs/tables.md`);
  if (!isObject(table)) return {} as Table;
  if (!shape) return table;
  const { ids, leaf, columns, attributes } = shape;
  /** Items have numbers for columns: their rows may be lists, and grow by little where they are. */
  const isItem = name === 'item';
  let empty = compact(shape.empty);
  /** So many further columns it takes up. */
  let room = isItem ? 0 : MOST;

  const place: string[] = [];
  const faults = new Map<string, { at: string; more: number }>();
  const tell = (fault: string): undefined => {
    const known = faults.get(fault);
    if (known) known.more++;
    else faults.set(fault, { at: place.join('/'), more: 0 });
  };

  const readRow = (row: unknown): unknown => {
    if (!row) return undefined;
    if (!isObject(row) || (Array.isArray(row) && !isItem)) return tell('is no row');
    const read: Cells = isItem ? row : { ...empty };
    let hasCells = false;
    let hasMore = false;
    /** The empty row with the columns that this one has brought. */
    let more: Cells | undefined;
    for (const column in row) {
      const kind = columns.get(column);
      let cell = row[column];
      if (isObject(cell)) {
        hasMore = true;
        if (kind) cell = tell(`holds more than a ${kind} in the column ${column}`);
        else readAll(cell);
      } else {
        hasCells = true;
        cell = kind === 'text' ? readText(cell) : readCell(cell);
        if (kind === 'number' && typeof cell === 'string') tell(`holds no number in the column ${column}`);
        if (cell && attributes.has(column) && !holdsAttributes(cell)) tell(`holds no list "id#value|id#value" in the column ${column}`);
      }
      if (room > 0 && !(column in empty)) {
        (more ??= { ...empty })[column] = undefined;
        room--;
      }
      if (isItem || cell || (cell === 0 && !empty[column])) read[column] = cell;
    }
    if (more) empty = compact(more);
    if (isItem) for (const column in empty) read[column] ||= empty[column];
    return hasMore && !hasCells ? tell('is no row') : read;
  };
  const readList = (list: unknown): unknown => {
    if (!list) return undefined;
    const rows = isObject(list) ? Object.values(list).filter(Boolean) : [undefined];
    return rows.every(isObject) ? rows.flatMap(row => readRow(row) ?? []) : tell('is no list of rows');
  };
  const readLine = (text: unknown): unknown => (isObject(text) ? tell('is no text') : readText(text));
  const readLeaf = { row: readRow, '[]': readList, text: readLine }[leaf]!;
  const readLevel = (level: Cells, depth: number): Cells => {
    for (const id in level) {
      place[depth] = id;
      place.length = depth + 1;
      const inner = level[id];
      const read = depth + 1 === ids ? readLeaf(inner) : isObject(inner) ? readLevel(inner, depth + 1) : tell(`has no rows by ${ids} ids`);
      if (read === undefined) delete level[id];
      else if (read !== inner) level[id] = read;
    }
    return level;
  };
  readLevel(table, 0);
  for (const [fault, { at, more }] of faults)
    logOnce(`the table ${name}: ${at}${more ? ` and ${more} more` : ''} ${fault}. See docs/tables.md`);
  return table;
}
