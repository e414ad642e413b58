/** The colours of the look, dark to light. What can be pressed or is chosen is lit by the lamp; all else is lacquer. */
export const COLORS = {
  ink: '#0C1318',
  well: '#111B22',
  panel: '#1B2932',
  raised: '#263944',
  line: '#3E5763',
  lamp0: '#FFF0C4',
  lamp1: '#F4C566',
  lamp2: '#D08F32',
  lampInk: '#3B2006',
  gilt: '#C9A25E',
  giltDim: '#6F5C3B',
  ivory: '#F4EAD3',
  bone: '#E1DAC0',
  dim: '#9AA7A3',
  off: '#84949A',
  jade: '#2C7568',
  jadeLight: '#7FDCC0',
  cinnabar: '#CF4330',
  yes: '#62E06A',
  no: '#FF6A55',
  link: '#7CC8F0',
  mana: '#2E86C8',
  full: '#5FBF6A',
} as const;

/** Quality 0 to 9: the colour of the frame, deep enough for a lit cell, and the colour of the text. */
export const QUALITY: readonly { readonly frame: string; readonly text: string }[] = [
  { frame: '#5B6B72', text: '#F4F1E8' },
  { frame: '#4FA25A', text: '#7BE37A' },
  { frame: '#3C93C4', text: '#74D6F5' },
  { frame: '#A45AC8', text: '#E59BFF' },
  { frame: '#E07B2E', text: '#FF9A4A' },
  { frame: '#D23B34', text: '#FF6A5E' },
  { frame: '#E3B23A', text: '#FFE066' },
  { frame: '#F0C75C', text: '#FCD98A' },
  { frame: '#B3202C', text: '#FF5A55' },
  { frame: '#F5E3B0', text: '#FFF0C4' },
];

/** The softer relatives of the neon colours that tables and rich texts give. */
const TONES: Readonly<Record<number, string>> = {
  65280: '#7BE37A',
  129025: '#62E06A',
  2682625: '#62E06A',
  65535: '#74D6F5',
  16711935: '#E59BFF',
  16729344: '#FF9A4A',
  16711680: '#FF6A5E',
  15400960: '#FF6A5E',
  15141129: '#FF6A55',
  16770048: '#FFE066',
  16776960: '#FFE066',
  31455: '#6FB6F2',
  1602765: '#6FB6F2',
  14640386: '#F09A4E',
  3627455: '#8FB0F5',
  34816: '#62C46A',
  12539392: '#F09A4E',
};

/** How a prescribed text colour (0xRRGGBB) is shown. The number itself stays as it is in the data. */
export const tone = (color: number): string => TONES[color] ?? `#${color.toString(16).padStart(6, '0')}`;

/** `t` of the way from one colour to the other. */
export function mix(from: string, to: string, t: number): string {
  const channel = (at: number) => {
    const value = Number.parseInt(from.slice(at, at + 2), 16) * (1 - t) + Number.parseInt(to.slice(at, at + 2), 16) * t;
    return Math.round(value).toString(16).padStart(2, '0');
  };
  return `#${channel(1)}${channel(3)}${channel(5)}`;
}
