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

const WORN: Readonly<Record<number, string>> = { [title_type.cloth]: 'body', [title_type.weapon]: 'weapon', [title_type.chibang]: 'wing' };
const CREATURES: readonly number[] = [title_type.bingLong, title_type.huolongshen, title_type.zuoqi];

/** Creatures are known by their heads, and what the player wears is drawn as it will look. */
function drawingOf(type: number, name: string, model: string): string | undefined {
  if (CREATURES.includes(type)) return `ui:head:${name}`;
  return WORN[type] && Number(model) ? `ui:worn.${WORN[type]}:${gd.player.career}:${gd.player.sex}:${model}` : undefined;
}

/** Shows the picture of an appearance: the operator's, else a title in letters, what it looks like or the silhouette of its kind. */
export function showLook(image: Image, { type, name = '' }: TitleRow, picture: Cell, as: 'icon' | 'subject' = 'icon'): void {
  const isTitle = type === title_type.title;
  const isWide = image.width > image.height;
  const icon = drawingOf(type, name, ofSex(picture)) ?? `ui:${as}:${silhouette(name, SILHOUETTES[type] ?? 'thing')}:F4EAD3:E9CF95`;
  const drawn = isTitle && isWide ? 'ui:title' : icon;
  image.caption = isTitle ? name : '';
  image.source = pictureOr(ofSex(picture), isTitle ? TITLE_PICTURE : LOOK_ICON, drawn);
}
