import { afterLoading } from '../../config/cm';
import { setting, texts } from '../../config/setting';
import { js_gameVars } from '../../core/settings';

/** Settings that are asked for so often that they are taken apart once. Part of `Logic`. */
export const startup = {
  /** Channels with small figures; with icons instead of effects on equipment; with a loader that reports itself busy. */
  bMiniModel: false,
  bUseIcon: false,
  bOpenIconF: false,
};

/** The channels whose players see small figures. */
const smallFigures = setting(370011, texts('&'));
/** The channels where worn pieces show icons in place of effects. */
const iconsOnly = setting(410001, texts('&'));
/** The channels whose loader says that it is busy. */
const busyLoader = setting(431021, texts('&'));
const isListed = (channels: readonly string[]): boolean => channels.includes(String(js_gameVars.channel));

/** Fills the fields from the tables: at the start and after every reload. */
export function init(): void {
  startup.bMiniModel = isListed(smallFigures()) || !!(js_gameVars.localNoRequired && js_gameVars.debug);
  startup.bUseIcon = isListed(iconsOnly());
  startup.bOpenIconF = isListed(busyLoader());
  // Tells operators what a channel gets.
  console.log(`bMiniModel is ${startup.bMiniModel}`);
  console.log(`bUseIcon is ${startup.bUseIcon}`);
  console.log(`bUseIconF is ${startup.bOpenIconF}`);
}

afterLoading.add(init);
