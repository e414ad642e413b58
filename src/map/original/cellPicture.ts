import type { OriginalData } from '../../config/OriginalDataReader';

/** The three kinds of pictures that make up a cell. */
export type PictureKind = 'Tiles' | 'smtiles' | 'Objects';

/** Where the picture of a cell comes from: its sheet, its name there, and its place in the stack. */
export type CellPicture = readonly [sourceid: string, sourcename: string, childindex: number];

/** How many pictures a tile sheet holds, by kind and by the set's suffix; the sheets are cut accordingly. */
const AtlasSplitConfigs: Readonly<Record<PictureKind, Readonly<Record<string, number>>>> = {
  Tiles: { '': 20 },
  smtiles: { '': 100 },
  Objects: { '': 50 },
};

/** The name of a picture within its sheet. */
const getfuncName = (index: number): string => String(index);

/** Sets after the first one are numbered from 2 on, and their pictures lie over those before. */
const SET = 10_000;

function pictureOf(kind: PictureKind, index: number, set: number, childindex: number): CellPicture {
  const suffix = set === 0 ? '' : String(set + 1);
  const counts = AtlasSplitConfigs[kind];
  const sheet = Math.floor(index / (counts[suffix] ?? counts['']!)) + 1;
  return [`${kind}/${kind}${suffix}_${sheet}`, getfuncName(index), childindex];
}

const groundIndex = (index: number, set: number): number => (set === 0 ? index : SET * (set + 1) + index);

/** What each kind shows on a cell; null for nothing. */
export const describe: Readonly<Record<PictureKind, (cell: OriginalData, column: number, row: number) => CellPicture | null>> = {
  // One picture covers 2 x 2 cells.
  Tiles: ({ BkImg, TilesArea }, column, row) =>
    BkImg >= 0 && column % 2 === 0 && row % 2 === 0 ? pictureOf('Tiles', BkImg, TilesArea, groundIndex(BkImg, TilesArea)) : null,
  smtiles: ({ MidImg, SmTilesArea }) => (MidImg >= 0 ? pictureOf('smtiles', MidImg, SmTilesArea, groundIndex(MidImg, SmTilesArea)) : null),
  // What moves is no fixed object.
  Objects: ({ FrImg, Area, AniFrame }, _column, row) => (FrImg >= 0 && AniFrame === 0 ? pictureOf('Objects', FrImg, Area, row) : null),
};
