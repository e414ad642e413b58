import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { type StoreyMark, TianGuanStarItem } from './TianGuanStarItem';

/** So many storeys stand on one page of a group's map. */
export const MARKS = 8;
export const MAP = { w: 540, h: 340 } as const;

/** Where they stand on even and on odd pages. */
const EVEN = [
  [0, 13],
  [125, 76],
  [45, 179],
  [166, 200],
  [255, 131],
  [320, 20],
  [420, 80],
  [414, 197],
] as const;
const ODD = [
  [39, 197],
  [54, 59],
  [189, 0],
  [201, 131],
  [293, 248],
  [413, 179],
  [327, 76],
  [454, 13],
] as const;

/** By how much the way of a page begins further left, so that it goes on from the page before. */
const shift = (page: number): number => (page === 0 ? 0 : page % 2 ? 53 : 28);

/** A page of the map of storeys. */
export class TianGuanPoingItem extends withSkin(ItemRenderer<StoreyMark[]>, skin('TianGuanPointSkin', { ...MAP, parts: {} })) {
  private readonly marks: TianGuanStarItem[] = [];

  protected override createChildren(): void {
    for (let at = 0; at < MARKS; at++) {
      const mark = this.addChild(new TianGuanStarItem());
      mark.name = `ren_${at}`;
      this.marks.push(mark);
    }
  }
  protected override dataChanged(): void {
    for (const [at, mark] of this.marks.entries()) {
      const [x, y] = (this.itemIndex % 2 ? ODD : EVEN)[at]!;
      mark.visible = !!this.data?.[at];
      mark.data = this.data?.[at];
      mark.setPosition(x - shift(this.itemIndex), y);
    }
  }
}
