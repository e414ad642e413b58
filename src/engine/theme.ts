import type { LabelOptions } from './Label';

/** How a kind of button looks in its states: picture names and the colours of its words. */
export interface ButtonLook {
  up: string;
  /** Chosen, for tabs, check boxes and toggles. */
  on?: string;
  off?: string;
  ink: string;
  onInk?: string;
  offInk?: string;
  width?: number;
  height: number;
  text?: LabelOptions;
  /** So much above its middle the words stand. */
  lift?: number;
  /** A knob that moves to the right when the button is on. */
  knob?: string;
  /** Words beside the picture instead of on it. */
  beside?: boolean;
}

const button = (kind: string, ink: string): ButtonLook => ({
  up: `ui:button.${kind}`,
  off: 'ui:button.off',
  ink,
  offInk: '#8A979B',
  height: 44,
  text: { font: 'title' },
});

/** The looks that skins name. Other parts of the program add their own rows. */
export const buttonLooks: Record<string, ButtonLook> = {
  main: button('main', '#3B2006'),
  next: button('next', '#F4EAD3'),
  quiet: button('quiet', '#E1DAC0'),
  close: { up: 'ui:close', ink: '#FFF0C4', width: 38, height: 38 },
  minus: { up: 'ui:minus', ink: '#FFF0C4', width: 34, height: 34 },
  plus: { up: 'ui:plus', ink: '#FFF0C4', width: 34, height: 34 },
  /** Side tab with upright words, which keep off its cut corner. */
  tab: {
    up: 'ui:tab.off',
    on: 'ui:tab.on',
    ink: '#E1DAC0',
    onInk: '#3B2006',
    offInk: '#84949A',
    width: 46,
    height: 84,
    lift: 9,
    text: { font: 'title', upright: true, size: 18, pitch: 20 },
  },
  /** Tab with words in a row. */
  row: {
    up: 'ui:row.off',
    on: 'ui:row.on',
    ink: '#E1DAC0',
    onInk: '#3B2006',
    offInk: '#84949A',
    width: 161,
    height: 50,
    text: { font: 'title', size: 18 },
  },
  topTab: {
    up: 'ui:row.off',
    on: 'ui:row.on',
    ink: '#E1DAC0',
    onInk: '#3B2006',
    offInk: '#84949A',
    width: 81,
    height: 38,
    text: { font: 'title', size: 16 },
  },
  topTabWide: {
    up: 'ui:row.off',
    on: 'ui:row.on',
    ink: '#E1DAC0',
    onInk: '#3B2006',
    offInk: '#84949A',
    width: 115,
    height: 38,
    text: { font: 'title', size: 17 },
  },
  check: { up: 'ui:check.off', on: 'ui:check.on', ink: '#E1DAC0', width: 24, height: 24, text: { size: 14 }, beside: true },
  radio: { up: 'ui:lamp.off', on: 'ui:lamp.on', ink: '#E1DAC0', width: 24, height: 24, text: { size: 14 }, beside: true },
  /** A groove with a knob that stands right when it is on. */
  switch: {
    up: 'ui:groove.off',
    on: 'ui:groove.on',
    knob: 'ui:disc',
    ink: '#E1DAC0',
    width: 52,
    height: 26,
    text: { size: 14 },
    beside: true,
  },
  /** Only words or an inner picture, no ground. */
  bare: { up: '', ink: '#E1DAC0', height: 30, text: { size: 14 } },
};

/** The plates of rows: of a usual one, and of one that is chosen or has something to give. */
export const rowPlates = { off: 'ui:plate', on: 'ui:plate.lit' };

/** The colour of words on a row: dark where the row is lit because it is chosen. */
export const rowInk = (isLit: boolean): string => (isLit ? '#3B2006' : '#E1DAC0');

/** Text styles by name; numbered ones come from the style table of the operator. */
export const textStyles: Record<string, LabelOptions> = {
  normal: { size: 14, color: '#E1DAC0' },
  dim: { size: 14, color: '#9AA7A3' },
  small: { size: 13, color: '#9AA7A3' },
  strong: { size: 16, color: '#F4EAD3' },
  heading: { size: 17, color: '#FFF0C4', font: 'title' },
  /** The heads of columns stand in the light of the title. */
  column: { size: 15, color: '#E6CB93', font: 'title' },
  windowTitle: { size: 25, color: '#FFF0C4', font: 'title', letterSpacing: 4, align: 'center' },
  screenTitle: { size: 36, color: '#FFF0C4', font: 'title', letterSpacing: 8, align: 'center', stroke: 1.5 },
  number: { size: 27, color: '#F4C566', font: 'title', align: 'right' },
};
