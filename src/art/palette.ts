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
  no: '#FF7A66',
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
  { frame: '#D23B34', text: '#FF7B70' },
  { frame: '#E3B23A', text: '#FFE066' },
  { frame: '#F0C75C', text: '#FCD98A' },
  { frame: '#B3202C', text: '#FF7878' },
  { frame: '#F5E3B0', text: '#FFF0C4' },
];

/** The softer relatives of the pure colours that tables and rich texts give, and of those too dark for a plate. */
const RELATIVES: Readonly<Record<string, readonly number[]>> = {
  '#7BE37A': [0x00ff00],
  '#62E06A': [0x01f801, 0x28ef01, 0x07ff07],
  '#62C46A': [0x008800, 0x078b07],
  '#74D6F5': [0x00ffff, 0x00fffc, 0x00e4ff, 0x01d1ff],
  '#6FB6F2': [0x007adf, 0x0172ef, 0x1874cd, 0x4ba0de],
  '#8FB0F5': [0x3759bf, 0x6586e7],
  '#E59BFF': [0xff00ff, 0xdf00df, 0xdb0bf3, 0xce1af5, 0xba55d3],
  '#FF9A4A': [0xff4500, 0xff753a, 0xf07241],
  '#F09A4E': [0xdf6502, 0xbf5600, 0xe27d07],
  '#FF7B70': [0xff0000, 0xff0500, 0xeb0000, 0xdc0000, 0xff1212, 0xfe3344],
  '#FF7A66': [0xe70909],
  '#FFE066': [0xffe400, 0xffff00, 0xebeb00],
  '#9AA7A3': [0x9a9da0, 0x888888, 0x9d9d9d],
  '#B5A78C': [0x958d76, 0x9a805a, 0x7c6e53, 0x807256, 0xa38d70],
};
const TONES = new Map(Object.entries(RELATIVES).flatMap(([shown, given]) => given.map(color => [color, shown])));

/** How a prescribed text colour (0xRRGGBB) is shown. The number itself stays as it is in the data. */
export const tone = (color: number): string => TONES.get(color) ?? `#${color.toString(16).padStart(6, '0')}`;

/** `t` of the way from one colour to the other. */
export function mix(from: string, to: string, t: number): string {
  const channel = (at: number) => {
    const value = Number.parseInt(from.slice(at, at + 2), 16) * (1 - t) + Number.parseInt(to.slice(at, at + 2), 16) * t;
    return Math.round(value).toString(16).padStart(2, '0');
  };
  return `#${channel(1)}${channel(3)}${channel(5)}`;
}
