import { skillPicture } from '../../art/names';
import { Item, type ItemRow } from '../../config/item';
import { splitCosts, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { addresses } from '../../engine/resources';
import type { ShenbingGridData } from './ShenbingData';

/** A slot of a divine weapon as its cell shows it. */
export interface PartRecord {
  pos: number;
  sbid: number;
  /** The piece in it. */
  bean: ShenbingGridData | null;
  /** In an empty slot: a piece that would fit, and what to know of it. */
  beanCopy?: ItemRow;
  desc?: string;
  /** The lowest step that fits. */
  useparm: number;
  showHinter: boolean;
  /** Another level than that of the piece. */
  showLv?: number;
}

/** The slots of a weapon in the order of its row. */
export function partsOf(weapon: number): PartRecord[] {
  const row = cm.shenbing[weapon];
  const samples = splitText(row?.limits);
  const notes = splitText(row?.desc, '&');
  return splitCosts(row?.equip).map(([pos, useparm], at) => {
    const bean = gd.shenbing.getSBData(weapon, pos);
    const record = { pos, sbid: weapon, bean, useparm, showHinter: gd.shenbing.checkSBWear(weapon, pos) };
    return bean ? record : { ...record, beanCopy: cm.item[Number(samples[at])], desc: notes[at] };
  });
}

/** What a piece gives: its own attributes, and those of its strengthen level. */
export function gainsOf({ config, lid }: ShenbingGridData): string[] {
  const level = gd.shenbing.getSBStrengLv(String(lid));
  return [String(config?.[Item.attributes] ?? ''), level > 0 ? gd.shenbing.getStrengAttr(level) : ''];
}

/** The operator's picture, else the beast that the weapon is called after. */
const pictureOr = (file: string, weapon: number, drawn: 'head' | 'creature'): string =>
  addresses.of(file) ? file : `ui:${drawn}:${cm.shenbing[weapon]?.group ?? ''}:${weapon}`;
export const weaponIcon = (weapon: number): string => pictureOr(`ws_${weapon}`, weapon, 'head');
export const weaponPicture = (weapon: number): string => pictureOr(`ss_${weapon}a`, weapon, 'creature');

/** The icon of a suit skill. */
export function suitIcon(suit: number): string | null {
  const row = cm.sbtaozhang[suit];
  if (!row) return null;
  const address = ResUrl.url(`taozhuang_${row.icon}`, 9);
  return addresses.of(address) ? address : skillPicture(row.icon ?? '');
}
