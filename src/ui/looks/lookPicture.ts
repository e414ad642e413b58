import { type Family, silhouette } from '../../art/icons/families';
import type { Cell } from '../../config/cm';
import type { TitleRow } from '../../config/rows';
import { splitText } from '../../config/split';
import { gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { title_type } from '../../core/title_type';
import type { Image } from '../../engine/Image';
import { addresses } from '../../engine/resources';

const TITLE_PICTURE = 21;
const LOOK_ICON = 54;
/** Silhouettes of the kinds whose pictures the operator lacks. */
const SILHOUETTES: Readonly<Record<number, Family>> = {
  [title_type.cloth]: 'clothes',
  [title_type.weapon]: 'weapon',
  [title_type.foot]: 'boot',
  [title_type.title]: 'vip',
  [title_type.huiji]: 'medal',
  [title_type.petFashion]: 'pet',
  [title_type.flying]: 'weapon',
  [title_type.zuoqi]: 'mount',
  [title_type.cloak]: 'clothes',
  [title_type.fashen]: 'boss',
  [title_type.yxwing]: 'wing',
  [title_type.matrix]: 'sky',
  [title_type.shouhu]: 'boss',
  [title_type.dun]: 'shield',
  [title_type.chibang]: 'wing',
  [title_type.enter]: 'party',
};

/** The part of a cell "male/female" for the player; a single one serves both. */
const ofSex = (cell: Cell): string => {
  const parts = splitText(cell, '/');
  return parts[gd.player.sex - 1] ?? parts[0] ?? '';
};

/** The operator's picture of a kind of resource, else a drawing. */
export function pictureOr(name: string | number, kind: number, drawing: string): string {
  const address = ResUrl.url(name, kind);
  return addresses.of(address) ? address : drawing;
}

/** Shows the picture of an appearance: the operator's, else a title in letters or the silhouette of its kind. */
export function showLook(image: Image, { type, name = '' }: TitleRow, picture: Cell, as: 'icon' | 'subject' = 'icon'): void {
  const isTitle = type === title_type.title;
  const isWide = image.width > image.height;
  const isCreature = type === title_type.bingLong || type === title_type.huolongshen;
  const icon = isCreature ? `ui:head:${name}` : `ui:${as}:${silhouette(name, SILHOUETTES[type] ?? 'thing')}:F4EAD3:E9CF95`;
  const drawn = isTitle && isWide ? 'ui:title' : icon;
  image.caption = isTitle ? name : '';
  image.source = pictureOr(ofSex(picture), isTitle ? TITLE_PICTURE : LOOK_ICON, drawn);
}
