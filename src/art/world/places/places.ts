import type { Canvas } from '../../brush';
import type { Painting } from '../../Painting';
import type { Box } from '../figures';
import { classify } from '../ground/classify';
import type { Block, Cell, GroundMap, Look } from '../ground/grid';
import { blocksOf, CELL_H, CELL_W } from '../ground/grid';
import type { Land, Theme } from '../ground/themes';
import { LANDS } from '../ground/themes';
import type { Lamp } from '../night';
import { pick } from '../parts';
import { drawMoonGate, drawOldTree, drawWhirl, MOON } from './landmarks';
import { drawBanner, drawGate, drawHouse, drawLantern, drawStall } from './town';
import { nameBoard, PAINT } from './woodwork';

export type PlaceKind = 'house' | 'gate' | 'lantern' | 'stall' | 'banner' | 'moonGate' | 'oldTree';

/** A building or a thing on a map. It is sorted with the figures by the y of its foot point, so one can walk behind it. */
export interface Place {
  kind: PlaceKind;
  x: number;
  y: number;
  picture: Painting;
  /** Where the foot point lies in the picture. */
  footX: number;
  footY: number;
  lamps: readonly Lamp[];
  /** The light of a moon gate, drawn over it around the point (x, y) of the map: one turn in six seconds. */
  whirl?: { picture: Painting; x: number; y: number };
  /** Its name, around a point of the map: a picture of its own, since it gives way to the words of the screen. */
  board?: { picture: Painting; x: number; y: number };
}

interface Plan {
  /** Everything that makes its picture different from others of its kind. */
  key: string;
  box: Box;
  /** How far behind the lower edge of its cells it stands. */
  back: number;
  lamps: readonly (readonly [dx: number, dy: number, r: number])[];
  draw(g: Canvas, land: Land): void;
  board?: { words: string; size: number; above: number };
}

/** How each kind is built on its cells; `n` counts the places of this kind on the map. */
type Build = (block: Block, n: number, map: GroundMap, lit: boolean) => Plan;

/** Names that promise nothing: what a house is for says the person in front of it. */
const HOUSES = ['望月楼', '茶馆', '听雨轩', '客栈', '书斋', '醉仙居', '布庄', '染坊'];
const FLAGS = ['酒', '茶', '客', '集'];
const AWNINGS = [PAINT.red, '#2F7F70', '#C98A2E', '#2F5A78'];
const MOONLIGHT: Readonly<Record<Theme, string>> = { vale: '#7FDCC0', dusk: '#B9A2FF', sand: '#FFC98A' };
const BLOOM: Readonly<Record<Theme, string>> = { vale: '#F2A7A0', dusk: '#B9A8E0', sand: '#F0B060' };

const KINDS: Readonly<Record<PlaceKind, Build>> = {
  house: ({ w, h }, n, _map, lit) => {
    const [width, depth] = [w * CELL_W, h * CELL_H];
    return {
      key: `${w}x${h}${lit ? '-lit' : ''}`,
      box: { side: width / 2 + 24, above: depth >= 120 ? depth + 54 : depth + 32, below: 12 },
      back: 0,
      lamps: [[0, -30, 120]],
      draw: (g, land) => drawHouse(g, land, width, depth, lit),
      board: { words: pick(HOUSES, n), size: 15, above: 53 },
    };
  },
  gate: (_block, _n, { name = '' }) => ({
    key: '',
    box: { side: 142, above: 180, below: 12 },
    back: 8,
    lamps: [
      [-92, -78, 95],
      [92, -78, 95],
    ],
    draw: drawGate,
    ...(name && { board: { words: name, size: 20, above: 112 } }),
  }),
  lantern: () => ({
    key: '',
    box: { side: 46, above: 92, below: 10 },
    back: 10,
    lamps: [[16, -58, 120]],
    draw: drawLantern,
  }),
  stall: (_block, n) => ({
    key: pick(AWNINGS, n),
    box: { side: 72, above: 92, below: 16 },
    back: 8,
    lamps: [[50, -50, 80]],
    draw: g => drawStall(g, pick(AWNINGS, n)),
  }),
  banner: (_block, n) => ({
    key: pick(FLAGS, n),
    box: { side: 32, above: 134, below: 8 },
    // The cell can be walked: whoever stands on it stands in front.
    back: CELL_H / 2 + 4,
    lamps: [],
    draw: g => drawBanner(g, pick(FLAGS, n), pick(AWNINGS, n)),
  }),
  moonGate: (_block, _n, { theme }) => ({
    key: '',
    box: { side: 126, above: 108, below: 46 },
    back: CELL_H / 2 + 4,
    lamps: [[0, -MOON, 130]],
    draw: g => drawMoonGate(g, MOONLIGHT[theme]),
  }),
  oldTree: (_block, _n, { theme }) => ({
    key: '',
    box: { side: 104, above: 146, below: 34 },
    back: 18,
    lamps: [
      [-44, -44, 100],
      [40, -54, 100],
    ],
    draw: g => drawOldTree(g, BLOOM[theme]),
  }),
};

const LETTERS: readonly (readonly [Look, PlaceKind])[] = [
  ['#', 'house'],
  ['G', 'gate'],
  ['L', 'lantern'],
  ['S', 'stall'],
  ['B', 'banner'],
  ['O', 'moonGate'],
  ['P', 'oldTree'],
];

/** All places of a map. At night the windows are lit. */
export function placesOf(map: GroundMap, night = false): Place[] {
  const at = classify(map);
  const built: Cell[] = [];
  for (let y = 0; y < map.rows; y++) for (let x = 0; x < map.columns; x++) if (!'.spbwtrc'.includes(at(x, y))) built.push([x, y]);
  return LETTERS.flatMap(([look, kind]) => blocksOf(built, look, at).map((block, n) => placeOn(map, kind, block, n, night)));
}

function placeOn(map: GroundMap, kind: PlaceKind, block: Block, n: number, night: boolean): Place {
  const { key, box, back, lamps, draw, board }: Plan = KINDS[kind](block, n, map, night);
  const x = (block.x + block.w / 2) * CELL_W;
  const y = (block.y + block.h) * CELL_H - back;
  const picture = {
    key: `${kind}-${map.theme}-${key}`,
    w: 2 * box.side,
    h: box.above + box.below,
    paint(g: Canvas) {
      g.save();
      g.translate(box.side, box.above);
      draw(g, LANDS[map.theme]);
      g.restore();
    },
  };
  const place: Place = {
    kind,
    x,
    y,
    picture,
    footX: box.side,
    footY: box.above,
    lamps: lamps.map(([dx, dy, r]) => ({ x: x + dx, y: y + dy, r })),
    ...(board && { board: { picture: boardOf(board.words, board.size), x, y: y - board.above } }),
  };
  return kind === 'moonGate' ? { ...place, whirl: { picture: whirlOf(map.theme), x, y: y - MOON } } : place;
}

const whirlOf = (theme: Theme): Painting => ({
  key: `whirl-${theme}`,
  w: 72,
  h: 72,
  paint(g) {
    g.save();
    g.translate(36, 36);
    drawWhirl(g, MOONLIGHT[theme]);
    g.restore();
  },
});

const boardOf = (words: string, size: number): Painting => {
  const [w, h] = [Math.ceil(size * (1.12 * words.length + 1)) + 8, Math.ceil(1.5 * size) + 8];
  return { key: `board-${words}-${size}`, w, h, paint: g => nameBoard(g, words, w / 2, h / 2, size) };
};
