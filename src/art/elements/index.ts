import type { Canvas } from '../brush';
import { box, glow } from '../brush';
import { silhouette } from '../icons/families';
import { hasIcon, icon } from '../icons/icons';
import type { Painting } from '../Painting';
import { COLORS, QUALITY } from '../palette';
import { bar, barFill, bossBar, bossFrame, lifeBar, orb } from './bars';
import { close, disc, groove, halo, key, step, tickBox } from './buttons';
import { tab } from './cellMarks';
import { cell, ghost, itemIcon, lockedCell } from './cells';
import { activity, cooldown, joystick, mapFrame, namedActivity, roundKey, strip, taskRow } from './home';
import { ageMark, arrow, dot, lamp, medal, needle, point, ribbon, seal, star, thread, upArrow, wheel } from './marks';
import {
  band,
  field,
  flourish,
  frame,
  glass,
  heading,
  inset,
  lampGlow,
  plate,
  rule,
  selection,
  sidePlate,
  titleGlow,
  tooltip,
  tooltipFoot,
} from './panels';
import { danger, person, portrait, ring, scene, screen, stranger, valley, worn } from './scenes';
import { stageOfAddress, subject } from './stages';
import { digits, wordedButton, wordedRow, wordedTab, wordPicture } from './words';

/** What an element is painted with. */
export interface Ask {
  w: number;
  h: number;
  /** The parts of the address behind the element's name. */
  args: readonly string[];
  /** The words on it, for elements that have some. */
  words: string;
}

export interface Element {
  /** Its size when the caller gives none. */
  size: readonly [w: number, h: number];
  /** Room for shadow, outline and glow. */
  pad?: number;
  /** Nine-slice margins. Where it has some, it is painted at its own size and stretched, else at the asked one. */
  slice?: Painting['slice'];
  /** It shows the words that it is given. */
  worded?: boolean;
  paint(g: Canvas, ask: Ask): void;
}

const EDGE = [12, 12, 12, 12] as const;
const ENDS = [14, 0, 14, 0] as const;

/**
 * Every element of the interface by its address, "ui:" and what stands here on the left. More parts follow behind a "." or ":".
 * `game.ts` paints those that the login shell doesn't show.
 *
 * | address | what it is |
 * |---|---|
 * | frame, frame.plain | a window with and without its title bar of 46; the title's lamp and flourishes are elements of their own |
 * | lampGlow | the flat lamp behind a great number |
 * | titleGlow | that behind the title of a window |
 * | flourish.left, .right | diamond and fading line beside a title, 12 away from its words |
 * | heading.N | diamond, room for N signs of 17 px, fading line |
 * | rule | a line that fades at both ends |
 * | plate, plate.lit, plate:COLOR | a list row; in the colour of a side |
 * | inset, glass, input | a well for lists and columns; glass over the world; a field for typed text |
 * | tip.Q | a tooltip, its head lit by the quality Q |
 * | tipFoot | the ground that comes in over the last line of a tooltip that goes on |
 * | toast | the band of a notice line; dense: no word behind it shows through |
 * | backdrop | the shade behind a dialog |
 * | stage.PLACE, .PLACE:ICON, .PLACE:far | the picture area of a window: a place, alone, with a silhouette in front, or behind many cells. Without a place it follows from the window or the silhouette |
 * | card.PLACE.off, .on, .closed, with :CREATURE:FOOT | a way into something: a place, who lives there, and a dark foot of that height for words |
 * | subject:ICON, :COLOR | the silhouette of what a page is about, on a shade of its own |
 * | head:NAME:MODEL, creature:, home: | the head of a creature in its ring, the whole of it on its shadow, and the same where it lives |
 * | valley | a map on which places and words stand |
 * | close | the disc that closes a window |
 * | tab.on, .off | a tab at the side of a window, 46 x 84 |
 * | row.on, .off | a tab in a row or column |
 * | button.main, .next, .quiet, .off | a button of any height (58, 44, 36, 30) |
 * | glow | the light around a button that can do something now, 8 px wider on each side |
 * | plus, minus | the buttons beside a count |
 * | key.on, .off, with :ICON | a round switch or shortcut in a window; instead of the silhouette it may show a sign |
 * | disc.on, .off | a knob |
 * | check.on, .off | a tick box |
 * | groove.on, .off | the groove of a switch or a slider |
 * | cell.Q, .locked | the ground of an item cell |
 * | tile:KIND, tile:KIND:1 | a tile of the puzzle, open or covered |
 * | tree:FOOT:TOP:FIRST:PITCH, tree.turn | a tree whose boughs carry prizes: x of its foot and its top, the height of the lowest bough, and from one to the next; with one bough to each side in turn |
 * | select | the line around what is chosen |
 * | ghost:ICON | the faint silhouette in an empty cell |
 * | item.Q:ICON | the silhouette of an item in the colours of its quality |
 * | icon:ICON, :TOP, :BOTTOM | any silhouette, in one colour or two |
 * | dot, count | the red dot, and the capsule behind a number |
 * | point:COLOR | a small shining point |
 * | seal, tag, title, title.off, digits | words: a stamp, a corner tag, a word picture, big numbers |
 * | mark.sure, .chance, .tie | a small tab on an item cell: how one gets it |
 * | age | the age from which one may play |
 * | medal | a rank on a medal |
 * | star.on, star.on:COLOR, star.off | a star or its hollow place |
 * | up.on, up.off, arrow.right, .down, .left, .up | better or not; pointers |
 * | lamp.on, .off, thread.on, .off | the lamps of a track of levels and what joins them |
 * | wheel:FIELDS, :1 | the disc of a wheel of prizes; with 1 it begins half a field later |
 * | needle | the hand of a wheel of prizes, with its hub in the middle |
 * | bar, bar.fill:COLOR | groove and filling of a progress bar |
 * | life, life:COLOR | the bar over a figure |
 * | boss:COLOR, boss.frame | a boss's bar of life and the line around it |
 * | orb:COLOR:PERCENT | the glass ball of life or mana |
 * | skill.on, .off, cooldown:PERCENT | a round key of the home screen and the shade until it is ready |
 * | activity:ICON, :COLOR | a button of the home screen |
 * | event:ICON, :COLOR | the same with its name below |
 * | underline | the line of light below a chosen tab |
 * | task.now, .done, .open with :COLOR | a row of the task list |
 * | joystick, minimap, strip | ground of the joystick, frame of the small map, the strip along the lower edge |
 * | face:CAREER:SEX, face:0, person:CAREER:SEX | a portrait, that of a stranger, a whole figure |
 * | worn.body:CAREER:SEX:MODEL, .weapon, .wing | one thing that is worn |
 * | emoji:N | a face of the chat |
 * | ring:COLOR | a ring of light in place of an effect |
 * | light:COLOR | a soft light |
 * | scene.MOOD:SEED | the ground of a page or a banner; moods are dawn, night and ember |
 * | screen.MOOD, screen.MOOD:left | the ground of a whole screen, its lamp in the middle or on the left |
 * | verdict.on, .off | the word for a won or a lost fight on its lamp |
 * | danger | red edges of the screen |
 */
export const ELEMENTS: Record<string, Element> = {
  frame: { size: [360, 220], pad: 30, slice: [24, 64, 24, 24], paint: (g, { w, h, args }) => frame(g, w, h, args[0] !== 'plain') },
  lampGlow: { size: [380, 98], paint: (g, { w, h }) => lampGlow(g, w, h) },
  titleGlow: { size: [380, 70], paint: (g, { w, h }) => titleGlow(g, w, h) },
  flourish: { size: [74, 10], paint: (g, { w, h, args }) => flourish(g, w, h, args[0] === 'left' ? -1 : 1) },
  heading: { size: [240, 20], paint: (g, { w, h, args }) => heading(g, w, h, Number(args[0]) || 0) },
  rule: { size: [240, 2], paint: (g, { w, h }) => rule(g, w, h) },
  plate: { size: [240, 64], pad: 2, slice: EDGE, paint: paintPlate },
  inset: { size: [240, 96], pad: 2, slice: EDGE, paint: (g, { w, h }) => inset(g, w, h) },
  glass: { size: [100, 64], pad: 2, slice: EDGE, paint: (g, { w, h }) => glass(g, w, h) },
  input: { size: [200, 44], pad: 2, slice: EDGE, paint: (g, { w, h }) => field(g, w, h) },
  tip: { size: [120, 160], pad: 24, slice: [12, 96, 12, 12], paint: (g, { w, h, args }) => tooltip(g, w, h, qualityOf(args[0])) },
  tipFoot: { size: [120, 20], slice: [2, 0, 2, 0], paint: (g, { w, h }) => tooltipFoot(g, w, h) },
  toast: { size: [240, 30], slice: [80, 0, 80, 0], paint: (g, { w, h, args }) => band(g, w, h, args[0] === 'dense') },
  backdrop: { size: [8, 8], slice: [2, 2, 2, 2], paint: (g, { w, h }) => box(g, 0, 0, w, h, 'rgba(6,10,13,.5)') },
  valley: { size: [430, 250], pad: 2, paint: (g, { w, h }) => valley(g, w, h) },
  stage: { size: [350, 380], pad: 2, paint: (g, { w, h, args }) => stageOfAddress(g, w, h, args) },
  subject: {
    size: [160, 160],
    pad: 70,
    paint: (g, { w, h, args }) => subject(g, w / 2, h / 2, Math.min(w, h), iconOf(args[0]), colorOf(args[1], COLORS.lamp0)),
  },

  close: { size: [40, 40], pad: 8, paint: (g, { w, h }) => close(g, w, h) },
  tab: { size: [46, 84], pad: 10, worded: true, paint: wordedTab },
  row: { size: [161, 50], pad: 2, slice: EDGE, worded: true, paint: wordedRow },
  button: { size: [118, 44], pad: 10, slice: ENDS, worded: true, paint: wordedButton },
  glow: { size: [134, 60], slice: [20, 20, 20, 20], paint: (g, { w, h }) => halo(g, w, h) },
  plus: { size: [36, 36], pad: 3, paint: (g, { w, h }) => step(g, w, h, true) },
  minus: { size: [36, 36], pad: 3, paint: (g, { w, h }) => step(g, w, h, false) },
  key: { size: [48, 48], pad: 8, worded: true, paint: (g, { w, h, args, words }) => key(g, w, h, isOn(args), args[1], words) },
  disc: { size: [24, 24], pad: 3, paint: (g, { w, h, args }) => disc(g, w / 2, h / 2, Math.min(w, h) / 2 - 1, isOn(args)) },
  check: { size: [26, 26], pad: 2, paint: (g, { w, h, args }) => tickBox(g, w, h, isOn(args)) },
  groove: { size: [58, 28], pad: 2, paint: (g, { w, h, args }) => groove(g, w, h, isOn(args)) },

  cell: {
    size: [60, 60],
    pad: 4,
    paint: (g, { w, h, args }) => (args[0] === 'locked' ? lockedCell(g, w, h) : cell(g, w, h, qualityOf(args[0]))),
  },
  select: { size: [60, 60], pad: 3, slice: EDGE, paint: (g, { w, h }) => selection(g, w, h) },
  ghost: { size: [48, 48], paint: (g, { w, h, args }) => ghost(g, w, h, iconOf(args[0])) },
  item: { size: [48, 48], pad: 2, paint: (g, { w, h, args }) => itemIcon(g, w, h, qualityOf(args[0]), iconOf(args[1])) },
  icon: { size: [48, 48], pad: 2, paint: (g, { w, h, args }) => plainIcon(g, w, h, args) },

  dot: { size: [12, 12], pad: 3, paint: (g, { w, h }) => dot(g, w, h) },
  count: { size: [20, 16], pad: 3, slice: [9, 0, 9, 0], paint: (g, { w, h }) => dot(g, w, h) },
  point: { size: [12, 12], pad: 8, paint: (g, { w, h, args }) => point(g, w, h, colorOf(args[0], COLORS.no)) },
  seal: { size: [72, 30], pad: 8, worded: true, paint: (g, { w, h, words }) => (words ? seal(g, w, h, words) : rule(g, w, h)) },
  age: { size: [46, 58], worded: true, paint: (g, { w, h, words }) => ageMark(g, w, h, words) },
  tag: { size: [40, 18], worded: true, paint: (g, { w, h, words }) => ribbon(g, w, h, words) },
  mark: { size: [32, 15], pad: 2, worded: true, paint: (g, { w, h, args, words }) => tab(g, w, h, args[0] ?? '', words) },
  title: { size: [110, 30], pad: 4, worded: true, paint: wordPicture },
  digits: { size: [24, 30], pad: 6, worded: true, paint: digits },
  medal: { size: [40, 40], pad: 3, worded: true, paint: (g, { w, h, words }) => medal(g, w, h, words) },
  star: { size: [22, 22], pad: 2, paint: (g, { w, h, args }) => star(g, w, h, isOn(args) ? colorOf(args[1], COLORS.lamp1) : null) },
  up: { size: [16, 18], pad: 2, paint: (g, { w, h, args }) => upArrow(g, w, h, isOn(args)) },
  arrow: { size: [22, 22], pad: 2, paint: (g, { w, h, args }) => arrow(g, w, h, Math.max(0, TURNS.indexOf(args[0] ?? ''))) },
  lamp: { size: [18, 18], pad: 12, paint: (g, { w, h, args }) => lamp(g, w, h, isOn(args)) },
  wheel: { size: [310, 310], pad: 8, paint: (g, { w, h, args }) => wheel(g, w, h, Number(args[0]) || 8, Number(args[1]) / 2 || 0) },
  needle: { size: [72, 190], pad: 6, paint: (g, { w, h }) => needle(g, w, h) },
  thread: { size: [60, 4], pad: 8, paint: (g, { w, h, args }) => thread(g, w, h, isOn(args)) },

  bar: {
    size: [200, 12],
    pad: 1,
    slice: [12, 0, 12, 0],
    paint: (g, { w, h, args }) => (args[0] === 'fill' ? barFill(g, w, h, colorOf(args[1], COLORS.lamp1)) : bar(g, w, h)),
  },
  life: { size: [60, 5], pad: 1, paint: (g, { w, h, args }) => lifeBar(g, w, h, args[0] ? colorOf(args[0], COLORS.no) : null) },
  boss: {
    size: [520, 20],
    pad: 4,
    paint: (g, { w, h, args }) => (args[0] === 'frame' ? bossFrame(g, w, h) : bossBar(g, w, h, colorOf(args[0], COLORS.cinnabar))),
  },
  orb: { size: [76, 76], pad: 12, paint: (g, { w, h, args }) => orb(g, w, h, colorOf(args[0], COLORS.cinnabar), percentOf(args[1])) },
  skill: { size: [68, 68], pad: 9, paint: (g, { w, h, args }) => roundKey(g, w, h, isOn(args)) },
  cooldown: { size: [68, 68], paint: (g, { w, h, args }) => cooldown(g, w, h, percentOf(args[0])) },
  activity: { size: [58, 58], pad: 8, paint: (g, { w, h, args }) => activity(g, w, h, args[0], colorOf(args[1], '#E4A648')) },
  event: {
    size: [76, 70],
    pad: 8,
    worded: true,
    paint: (g, { w, h, args, words }) => namedActivity(g, w, h, iconOf(args[0]), colorOf(args[1], '#E4A648'), words),
  },
  underline: { size: [64, 32], paint: (g, { w, h }) => box(g, w / 2 - 20, h - 3, 40, 2, COLORS.lamp1) },
  task: {
    size: [212, 60],
    slice: [0, 2, 0, 2],
    paint: (g, { w, h, args }) => taskRow(g, w, h, args[0] ?? '', colorOf(args[1], COLORS.lamp1)),
  },
  joystick: { size: [132, 132], pad: 2, paint: (g, { w, h }) => joystick(g, w, h) },
  minimap: { size: [148, 112], pad: 3, paint: (g, { w, h }) => mapFrame(g, w, h) },
  strip: { size: [8, 29], paint: (g, { w, h }) => strip(g, w, h) },

  face: {
    size: [56, 56],
    pad: 2,
    paint: (g, { w, h, args }) => (args[0] === '0' ? stranger(g, w, h) : portrait(g, w, h, careerOf(args[0]), sexOf(args))),
  },
  person: { size: [180, 240], paint: (g, { w, h, args }) => person(g, w, h, careerOf(args[0]), sexOf(args)) },
  worn: {
    size: [48, 48],
    paint: (g, { w, h, args: [layer, career, sex, model] }) =>
      worn(g, w, h, layer === 'body' || layer === 'wing' ? layer : 'weapon', careerOf(career), sexOf(['', sex ?? '']), Number(model) || 0),
  },
  ring: { size: [80, 80], pad: 20, paint: (g, { w, h, args }) => ring(g, w, h, colorOf(args[0], COLORS.jadeLight)) },
  light: { size: [24, 24], paint: (g, { w, h, args }) => glow(g, w / 2, h / 2, Math.min(w, h) / 2, colorOf(args[0], COLORS.lamp1)) },
  scene: { size: [620, 380], paint: (g, { w, h, args }) => scene(g, w, h, args[0], Number(args[1]) || 0, args[2] === 'empty') },
  danger: { size: [284, 160], paint: (g, { w, h }) => danger(g, w, h) },
  screen: { size: [1136, 640], paint: (g, { w, h, args }) => screen(g, w, h, args[0], args[1] === 'left') },
};

const TURNS = ['right', 'down', 'left', 'up'];
const NO_MARGINS = [0, 0, 0, 0] as const;
/** No texture is larger than this on one side; whoever asks for more gets it stretched. */
const LARGEST = 2000;

const isOn = (args: readonly string[]): boolean => args[0] === 'on';
const colorOf = (arg: string | undefined, color: string): string => (/^[\dA-F]{6}$/i.test(arg ?? '') ? `#${arg}` : color);
const percentOf = (arg: string | undefined): number => Math.min(1, Math.max(0, (Number(arg) || 0) / 100));
const iconOf = (arg = ''): string => (hasIcon(arg) ? arg : silhouette(arg, 'thing'));
export const careerOf = (arg: string | undefined): number => (((Number.parseInt(arg ?? '', 10) || 1) + 2) % 3) + 1;
export const sexOf = (args: readonly string[]): number => (args[1] === '2' ? 2 : 1);

/** Codes 1 to 9 name a colour; those above are moving effects and share the colours of 1 to 6. */
function qualityOf(arg: string | undefined): number {
  const code = Number.parseInt(arg ?? '', 10) || 0;
  return code < QUALITY.length ? Math.max(0, code) : 1 + (code % 6);
}

function paintPlate(g: Canvas, { w, h, args }: Ask): void {
  const side = colorOf(args[0], '');
  if (side) sidePlate(g, w, h, side);
  else plate(g, w, h, args[0] === 'lit');
}

function plainIcon(g: Canvas, w: number, h: number, [name, top, bottom]: readonly string[]): void {
  const light = colorOf(top, COLORS.ivory);
  icon(g, iconOf(name), w / 2, h / 2, Math.min(w, h) * 0.9, light, colorOf(bottom, light));
}

/** Whether there is an element of this address. */
export const isElement = (address: string): boolean => Object.hasOwn(ELEMENTS, address.split(/[.:_]/, 1)[0]!);

/** How an element is painted at a size; 0 stands for its own. */
export function element(address: string, w: number, h: number, words = ''): Painting {
  const [name, ...args] = address.split(/[.:_]/) as [string, ...string[]];
  const { size, pad = 0, slice = NO_MARGINS, worded, paint } = ELEMENTS[name]!;
  const shown = worded ? words : '';
  // Words don't stretch, and what is smaller than its margins is painted as it is.
  const wide = !shown && slice[0] > 0 && (!w || w >= slice[0] + slice[2]);
  const high = !shown && slice[1] > 0 && (!h || h >= slice[1] + slice[3]);
  const width = wide || !(w > 0) ? size[0] : Math.min(w, LARGEST);
  const height = high || !(h > 0) ? size[1] : Math.min(h, LARGEST);
  return {
    key: `ui:${address}|${width}x${height}|${shown}`,
    w: width,
    h: height,
    pad,
    slice: wide || high ? [wide ? slice[0] : 0, high ? slice[1] : 0, wide ? slice[2] : 0, high ? slice[3] : 0] : undefined,
    paint: g => paint(g, { w: width, h: height, args, words: shown }),
  };
}
