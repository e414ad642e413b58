import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import type { Contender } from './ServerWarData';
import { inOrange, serverLabel } from './sides';

/** The rounds from left to right: how many guilds each has room for, and where their places stand. */
const COLUMNS = [
  { places: 16, x: 0, w: 200, h: 22 },
  { places: 8, x: 218, w: 120, h: 40 },
  { places: 4, x: 356, w: 120, h: 44 },
  { places: 2, x: 494, w: 120, h: 44 },
  { places: 1, x: 632, w: 112, h: 56 },
] as const;
const HEIGHT = 384;

/** A place in the bracket. The many of the first round say everything in one line. */
const place = (name: string, { w, h }: { w: number; h: number }) => {
  const isLow = h < 30;
  return skin(name, {
    frame: 'row',
    w,
    h,
    parts: {
      txt_name: { at: [4, isLow ? 2 : h / 2 - 17], w: isLow ? 84 : w - 8, size: isLow ? 13 : 14, color: '#F4EAD3' },
      txt_server: { at: [isLow ? 89 : 4, isLow ? 3 : h / 2 + 1], w: isLow ? w - 91 : w - 8, size: 12 },
    },
  });
};
const [first, second, third, , last] = COLUMNS;
export class FuzhanWorldRender extends withSkin(ItemRenderer<Contender>, place('FuzhanWorldRenderSkin', first)) {
  protected override dataChanged(): void {
    const { data } = this;
    const isThere = !!data && !data.unionId.isZero();
    this.txt_name.text = !data ? '虚位以待' : isThere ? data.unionName : '';
    this.txt_server.html = !data ? '' : inOrange(isThere ? serverLabel(data) : '轮空');
  }
}
class FuzhanWorldRender1 extends withSkin(FuzhanWorldRender, place('FuzhanWorldRenderSkin1', second)) {}
class FuzhanWorldRender2 extends withSkin(FuzhanWorldRender, place('FuzhanWorldRenderSkin2', third)) {}
class FuzhanWorldRender3 extends withSkin(FuzhanWorldRender, place('FuzhanWorldRenderSkin3', last)) {}
const CELLS = [FuzhanWorldRender, FuzhanWorldRender1, FuzhanWorldRender2, FuzhanWorldRender2, FuzhanWorldRender3] as const;

const Thread = { lit: 'fz_pvpl', dark: 'fz_pvpl1' } as const;
const THICK = 4;

/** The way from a place to the next round. */
class Line extends Group {
  constructor(fromX: number, fromY: number, toX: number, toY: number) {
    super();
    this.touchEnabled = false;
    const middle = Math.round((fromX + toX) / 2);
    const piece = (x: number, y: number, w: number, h: number) =>
      this.addChild(new Image(Thread.dark, w, h)).setPosition(x - THICK / 2, y - THICK / 2);
    piece(fromX, fromY, middle - fromX + THICK, THICK);
    piece(middle, Math.min(fromY, toY), THICK, Math.abs(toY - fromY) + THICK);
    piece(middle, toY, toX - middle + THICK, THICK);
  }
  show(isLit: boolean, isGrey: boolean): void {
    for (const piece of this.children as Image[]) piece.source = isLit ? Thread.lit : Thread.dark;
    this.filter = isGrey ? 'grey' : null;
  }
}

/** How far the guilds of a world stage have come. */
export class Bracket extends Group {
  private readonly lines: Line[][] = [];
  private readonly places: FuzhanWorldRender[][] = [];

  constructor() {
    super();
    const middle = (column: number, slot: number): number => Math.round(((slot + 0.5) * HEIGHT) / COLUMNS[column]!.places);
    for (const [column, { places, x, w }] of COLUMNS.slice(0, -1).entries())
      this.lines.push(
        Array.from({ length: places }, (_, slot) =>
          this.addChild(new Line(x + w, middle(column, slot), COLUMNS[column + 1]!.x, middle(column + 1, slot >> 1))),
        ),
      );
    for (const [column, { places, x, h }] of COLUMNS.entries())
      this.places.push(
        Array.from({ length: places }, (_, slot) => this.addChild(new CELLS[column]!()).setPosition(x, middle(column, slot) - h / 2)),
      );
  }

  /** Each guild takes the next free place of every round that it has reached. */
  show(guilds: readonly Contender[]): void {
    for (const [column, places] of this.places.entries()) {
      const reached = guilds.filter(({ round }) => round > column);
      for (const [slot, cell] of places.entries()) {
        const guild = reached[slot];
        cell.data = guild;
        cell.filter = guild?.fail ? 'grey' : null;
        const line = this.lines[column]?.[slot];
        const goesOn = !!guild && !guild.fail && guild.round > column + 1;
        line?.show(goesOn, !!guild?.fail);
        if (line && goesOn) this.setChildIndex(line, LIT_LINES);
      }
    }
  }
}
/** Lit lines lie over dark ones, and below the places. */
const LIT_LINES = COLUMNS.slice(0, -1).reduce((sum, { places }) => sum + places, 0) - 1;
