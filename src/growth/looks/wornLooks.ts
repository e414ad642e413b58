import { gd } from '../../core/live';
import { title_type } from '../../core/title_type';

/** Where the player keeps what it wears of a kind; the other kinds stand in `showFashion`. */
const FIELDS = {
  [title_type.cloth]: 'fashionId',
  [title_type.weapon]: 'weaponId',
  [title_type.foot]: 'footId',
  [title_type.title]: 'titleId',
  [title_type.huiji]: 'huiJiId',
  [title_type.petFashion]: 'petFashion',
  [title_type.zuoqi]: 'zuoqi',
  [title_type.chibang]: 'fashionWing',
} as const;
const fieldOf = (type: number) => (type in FIELDS ? FIELDS[type as keyof typeof FIELDS] : undefined);

/** The appearance of a kind that the player wears; 0 for none. */
export function wornLook(type: number): number {
  const field = fieldOf(type);
  return (field ? gd.player[field] : gd.player.showFashion[type]) ?? 0;
}

/** Notes what the player wears of a kind; 0 takes it off. */
export function noteWorn(type: number, titleId: number): void {
  const field = fieldOf(type);
  if (field) gd.player[field] = titleId;
  else if (titleId) gd.player.showFashion[type] = titleId;
  else delete gd.player.showFashion[type];
}
