import { gd } from '../../core/live';
import { EquipGridData } from '../../data/EquipGridData';
import { Logic } from '../../util/Logic';

type Range = readonly [first: number, last: number];

/** Series without pictures of what belongs into their empty slots. */
const BARE: readonly Range[] = [
  [2, 2],
  [171, 210],
  [321, 380],
  [408, 413],
  [430, 430],
  [441, 448],
  [620, 649],
  [666, 677],
  [716, 721],
  [843, 846],
  [851, 852],
  [1201, 1208],
  [3013, 3016],
  [3081, 3090],
];
/** Series that share the pictures of an earlier one, this far before them. */
const SHARED: readonly (readonly [first: number, last: number, back: number])[] = [
  [5, 5, 1],
  [7, 7, 1],
  [828, 829, 23],
  [885, 896, 24],
  [897, 908, 36],
  [941, 952, 80],
  [953, 964, 92],
  [965, 976, 104],
];
/** Frames of empty slots that differ from the usual one. */
const FRAMES: readonly (readonly [first: number, last: number, picture: string])[] = [
  [408, 413, 'equip_grid'],
  [571, 575, 'equip_grid'],
  [321, 364, 'equip_item'],
  [543, 544, 'equip_grid3'],
  [597, 598, 'equip_grid3'],
  [226, 227, 'equip_grid4'],
  [220, 225, 'equip_grid3'],
];
/** Series that show a picture of their own although their neighbours don't. */
const OWN: readonly Range[] = [
  [407, 413],
  [571, 575],
];

const inAny = (ranges: readonly Range[], slot: number): boolean => ranges.some(([first, last]) => slot >= first && slot <= last);

/** The main slot behind one that an appearance has unlocked. */
function mainSlot(slot: number): number {
  for (const table of [gd.player.zhSSD, gd.player.zhSSD1])
    for (const [main, alternates] of Object.entries(table ?? {})) if (Object.values(alternates).includes(slot)) return Number(main);
  return slot;
}

/** The picture of what belongs into an empty slot; some show none. */
export function slotPicture(slot: number): string | null {
  if (inAny(OWN, slot)) return `grid_${slot}`;
  if (Logic.isZLEquip(slot) || Logic.isZLEquip1(slot)) return `grid_${mainSlot(slot)}`;
  if (Logic.isShengHunEquip(slot)) return `grid_${6000 + (slot % 10)}`;
  const place = slot < 11 ? EquipGridData.getClientIndexByServerIndex(slot) : slot;
  if (place <= 0 || inAny(BARE, place)) return null;
  const [, , back = 0] = SHARED.find(([first, last]) => place >= first && place <= last) ?? [];
  return `grid_${place - back}`;
}

export function slotFrame(slot: number): string {
  const main = Logic.isZLEquip(slot) ? mainSlot(slot) : slot;
  return FRAMES.find(([first, last]) => main >= first && main <= last)?.[2] ?? 'equip_grid';
}
