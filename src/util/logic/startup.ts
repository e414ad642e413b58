import { afterLoading } from '../../config/cm';
import { splitText } from '../../config/split';
import { cm } from '../../core/live';
import { js_gameVars } from '../../core/settings';

/** Settings that are asked for so often that they are taken apart once. Part of `Logic`. */
export const startup = {
  /** Channels with small figures; with icons instead of effects on equipment; with a loader that reports itself busy. */
  bMiniModel: false,
  bUseIcon: false,
  bOpenIconF: false,

  /** Slots that belong to a suit; read when first asked for. */
  equipSuitPos: [] as number[],
};

/** True when the row lists the channel. The row may be missing. */
const listsChannel = (row: number): boolean => splitText(cm.global[row]?.value, '&').includes(String(js_gameVars.channel));

/** Fills the fields from the tables: at the start and after every reload. */
export function init(): void {
  startup.bMiniModel = listsChannel(370011) || !!(js_gameVars.localNoRequired && js_gameVars.debug);
  startup.bUseIcon = listsChannel(410001);
  startup.bOpenIconF = listsChannel(431021);
  // Tells operators what a channel gets.
  console.log(`bMiniModel is ${startup.bMiniModel}`);
  console.log(`bUseIcon is ${startup.bUseIcon}`);
  console.log(`bUseIconF is ${startup.bOpenIconF}`);
  startup.equipSuitPos = [];
}

afterLoading.add(init);
