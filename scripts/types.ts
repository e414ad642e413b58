/** What the compiler knows of the interfaces to which many files add members. */
import { API, type Checker, type Symbol as Name, type Type } from 'typescript/sync';

export interface Member {
  name: string;
  type: string;
  optional: boolean;
  note: string;
}

export interface TableType extends Pick<Member, 'name' | 'note'> {
  /** By how many ids a row is found, or a list of rows. */
  ids: number;
  isList: boolean;
  /** Texts have no columns. */
  columns?: Member[];
}

const OPTIONAL = 1 << 24;

const membersOf = (checker: Checker, type: Type): Member[] =>
  type.getProperties().map(member => ({
    name: member.name,
    type: checker.typeToString(checker.getTypeOfSymbol(member)).replace(' | undefined', ''),
    optional: !!(member.flags & OPTIONAL),
    note: noteOf(checker, member),
  }));

const noteOf = (checker: Checker, symbol: Name): string =>
  [...new Set(checker.getDocumentationCommentOfSymbol(symbol).split(/\s*\n\s*/))].join(' ');

function tableOf(checker: Checker, symbol: Name): TableType | undefined {
  let row = checker.getTypeOfSymbol(symbol).getNonNullableType();
  let ids = 0;
  for (let inner = row.getStringIndexType(); inner; inner = row.getStringIndexType()) {
    row = inner.getNonNullableType();
    ids++;
  }
  if (!ids) return undefined;
  const isList = checker.isArrayType(row);
  if (isList) row = checker.getTypeArguments(row as never)[0]!;
  const columns = checker.typeToString(row) === 'string' ? undefined : membersOf(checker, row);
  return { name: symbol.name, note: noteOf(checker, symbol), ids, isList, columns };
}

/** All config tables, and the settings of the page. */
export function readTypes(): { tables: TableType[]; settings: Member[] } {
  const api = new API();
  const { checker } = api.createSnapshot({ openProjects: ['tsconfig.json'] }).getProjects()[0]!;
  const declared = (file: string, name: string): Type =>
    checker.getDeclaredTypeOfSymbol(checker.getExportsOfModule(checker.getSymbolOfSourceFile(file)!).find(one => one.name === name)!);
  const tables = declared(`${process.cwd()}/src/config/cm.ts`, 'Cm')
    .getProperties()
    .flatMap(symbol => tableOf(checker, symbol) ?? []);
  const settings = membersOf(checker, declared(`${process.cwd()}/src/core/settings.ts`, 'StartSettings'));
  api.close();
  return { tables, settings };
}
