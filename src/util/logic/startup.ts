import { afterLoading } from '../../config/cm';
import { splitNum, splitText } from '../../config/split';
import { cm } from '../../core/live';
import { logOnce } from '../../core/logOnce';
import { js_gameVars } from '../../core/settings';

/** Settings that are asked for so often that they are taken apart once. Part of `Logic`. */
export const startup = {
  /** Use types of items that can be used from the bag. */
  GlobalTypeCanUse: [] as string[],
  /** The betting coin of the peak race. */
  betItemId: 0,

  // Times of the peak race in seconds after midnight
  global_136007: 0,
  global_136010: 0,
  global_136011: 0,
  global_136012: 0,
  global_136013: 0,
  global_136014: 0,
  global_136015: 0,
  global_136030: 0,
  global_136031: 0,
  global_136032: [] as number[],
  global_136037: 0,
  global_136038: 0,
  global_136039: 0,
  global_136040: 0,
  global_136041: 0,
  global_136042: 0,
  global_136043: 0,
  global_136044: 0,
  global_136045: 0,
  global_136046: 0,
  global_136053: 0,
  global_136056: 0,
  global_136057: 0,
  /** The open day of the two-zone race, and the condition for it. */
  global_136059: [] as string[],

  /** Skill effects that the simplified display leaves out. */
  global_390001: [] as string[],
  /** Items whose drops are announced. */
  global_422001: [] as string[],
  /** "platform#zone" */
  global_38906: [] as string[],

  /** Channels with small figures; with icons instead of effects on equipment; with a loader that reports itself busy. */
  bMiniModel: false,
  bUseIcon: false,
  bOpenIconF: false,

  /** Slots that belong to a suit; read when first asked for. */
  equipSuitPos: [] as number[],
};

type Startup = typeof startup;
type Read = (value: string) => Startup[keyof Startup];

const whole: Read = value => Number.parseInt(value, 10) || 0;
const first: Read = value => splitNum(value)[0] || 0;
const texts: Read = value => splitText(value);
const entries: Read = value => splitText(value, '&');

/** Which row of `global` fills a field, and how it is read. */
const fields: [field: keyof Startup, row: number, read: Read][] = [
  ['GlobalTypeCanUse', 66, texts],
  ['betItemId', 136049, whole],
  ...[136007, 136010, 136011, 136012, 136013, 136015, 136030, 136037, 136038, 136039, 136040, 136041, 136042, 136053, 136056, 136057].map(
    row => [`global_${row}`, row, whole] as [keyof Startup, number, Read],
  ),
  ...[136014, 136031, 136043, 136044, 136045, 136046].map(row => [`global_${row}`, row, first] as [keyof Startup, number, Read]),
  ['global_136032', 136032, value => splitNum(value)],
  ['global_136059', 136059, entries],
  ['global_390001', 390001, texts],
  ['global_422001', 422001, texts],
  ['global_38906', 38906, entries],
];

/** The rows that must be there. */
export const startupRows: readonly number[] = fields.map(([, row]) => row);

/** True when the row lists the channel. The row may be missing. */
const listsChannel = (row: number): boolean => splitText(cm.global[row]?.value, '&').includes(String(js_gameVars.channel));

/** Fills the fields from the tables: at the start and after every reload. A missing row leaves its field as it is. */
export function init(): void {
  for (const [field, id, read] of fields) {
    const row = cm.global[id];
    if (row) Object.assign(startup, { [field]: read(String(row.value ?? '')) });
  }
  const missing = startupRows.filter(id => !cm.global[id]);
  if (missing.length) logOnce(`the table global has no rows ${missing.join(', ')}: what they rule is off`);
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
