import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { addresses } from '../../engine/resources';
import { Rect } from '../../engine/Shape';

/** The whole picture of a puzzle. */
export const PUZZLE = { w: 480, h: 280 } as const;

type Block = readonly [x: number, y: number, w: number, h: number];

/** Where each piece lies, and which blocks of the picture it shows: the third and the fifth one reach into each other. */
const PIECES: readonly { x: number; y: number; w: number; h: number; blocks: readonly Block[] }[] = [
  { x: 0, y: 0, w: 150, h: 140, blocks: [[0, 0, 150, 140]] },
  { x: 150, y: 0, w: 140, h: 140, blocks: [[150, 0, 140, 140]] },
  {
    x: 290,
    y: 0,
    w: 190,
    h: 140,
    blocks: [
      [290, 0, 190, 101],
      [386, 101, 94, 39],
    ],
  },
  { x: 0, y: 140, w: 170, h: 140, blocks: [[0, 140, 170, 140]] },
  {
    x: 170,
    y: 101,
    w: 216,
    h: 179,
    blocks: [
      [290, 101, 96, 39],
      [170, 140, 150, 140],
    ],
  },
  { x: 320, y: 140, w: 160, h: 140, blocks: [[320, 140, 160, 140]] },
];
/** Here the third piece lets the fifth one through, counted from its corner. */
export const isFifth = (x: number, y: number): boolean => x < 96 && y > 101;

/** Dark joints between the pieces. */
export const JOINTS: readonly Block[] = [
  [149, 0, 2, 140],
  [289, 0, 2, 140],
  [290, 100, 96, 2],
  [385, 101, 2, 39],
  [0, 139, 290, 2],
  [320, 139, 160, 2],
  [169, 140, 2, 140],
  [319, 140, 2, 140],
];

/** Swords of the puzzles that the operator has no pictures of. */
const SWORDS = ['broadsword', 'pointy-sword', 'rune-sword', 'piercing-sword'];

/** How large the sword lies on the picture. */
const SWORD = 250;

/** A piece of a puzzle: the operator's picture, else its part of the whole one. */
export class PuzzlePiece extends Group {
  private readonly picture = new Group();
  private shown = '';

  constructor() {
    super();
    this.touchChildren = false;
    this.touchArea = true;
    this.addChild(this.picture);
  }

  /** Shows a piece, in grey while it isn't active. */
  show(puzzle: number, piece: number, isActive: boolean): void {
    this.picture.filter = isActive ? null : 'grey';
    const file = `pintu${puzzle}_${piece}`;
    if (file === this.shown) return;
    this.shown = file;
    this.picture.disposeChildren();
    const { x, y, w, h, blocks } = PIECES[piece - 1]!;
    this.setSize(w, h);
    if (addresses.of(file)) {
      this.picture.addChild(new Image(file));
      return;
    }
    const sword = SWORDS[(puzzle - 1) % SWORDS.length];
    for (const [left, top, width, height] of blocks) {
      const part = this.picture.addChild(new Group());
      part.addChild(new Image('ui:stage:far', PUZZLE.w, PUZZLE.h)).setPosition(-x, -y);
      const drawing = part.addChild(new Image(`ui:icon:${sword}:F4A04A:8F2A20`, SWORD, SWORD));
      drawing.setPosition((PUZZLE.w - SWORD) / 2 - x, (PUZZLE.h - SWORD) / 2 - y);
      part.mask = this.picture.addChild(new Rect(width, height)).setPosition(left - x, top - y);
    }
  }
}

/** Where a piece belongs in the whole picture, and the block that bears its level. */
export const placeOf = (piece: number): { x: number; y: number; foot: Block } => {
  const { x, y, blocks } = PIECES[piece - 1]!;
  return { x, y, foot: blocks.at(-1)! };
};
