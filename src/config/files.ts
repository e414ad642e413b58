import { ResUrl } from '../core/ResUrl';
import { js_gameVars } from '../core/settings';
import { clock } from '../engine/clock';

/** The config tables come in so many packs. */
export const PACKS = 6;

/** The names of the files carry the version of the content. */
const version = (): string => (js_gameVars.noCache ? '' : (js_gameVars.resVersion ?? ''));

export const mapFile = (): string => ResUrl.url(`map${version()}`, 14);

export const packFile = (n: number, ending = js_gameVars.noCache ? `?v=${clock.wall}` : js_gameVars.resver): string =>
  `${ResUrl.Data}${n}config${version()}.json${ending ?? ''}`;

/** What the game reads first, in this order. */
export const startFiles = (): string[] => (js_gameVars.noCache ? [] : [mapFile(), ...Array.from({ length: PACKS }, (_, n) => packFile(n))]);
