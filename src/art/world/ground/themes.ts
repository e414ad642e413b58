/** The colours of one kind of country. */
export interface Land {
  grass: readonly [ground: string, light: string, dark: string];
  tuft: readonly [dark: string, light: string];
  path: string;
  stone: readonly [light: string, dark: string];
  edge: string;
  water: readonly [deep: string, light: string];
  rock: readonly [light: string, dark: string];
  /** Three trees, each with its leaves from dark to light. */
  leaf: readonly (readonly [string, string, string])[];
  /** Walls and roof tiles. */
  wall: readonly [wall: string, dark: string, light: string];
  flower: string;
}

/** Fields and towns, spirit maps and foreign servers, desert and fire. */
export type Theme = 'vale' | 'dusk' | 'sand';

export const LANDS: Readonly<Record<Theme, Land>> = {
  vale: {
    grass: ['#7F9F80', '#8CAB88', '#738F77'],
    tuft: ['#5F7F69', '#B5CBA0'],
    path: '#D3C19B',
    stone: ['#DFD0AE', '#C7B38B'],
    edge: '#A58F68',
    water: ['#3C7F8C', '#56A0A6'],
    rock: ['#8B9692', '#66736F'],
    leaf: [
      ['#2F5F57', '#447C68', '#6FA382'],
      ['#3E6B4C', '#5B8C5A', '#93B672'],
      ['#9C4B3A', '#C96F45', '#EBA25E'],
    ],
    wall: ['#EDE4CF', '#38454E', '#5B6B74'],
    flower: '#F6E3E0',
  },
  dusk: {
    grass: ['#56707A', '#617E85', '#4C646F'],
    tuft: ['#3D5560', '#8FB0AC'],
    path: '#A9A493',
    stone: ['#BDB7A4', '#938E80'],
    edge: '#6F6C63',
    water: ['#2A5068', '#3F7488'],
    rock: ['#7C8794', '#565F70'],
    leaf: [
      ['#2B3F58', '#3F5B78', '#6584A0'],
      ['#4A3B66', '#6B5690', '#9A80C0'],
      ['#274B50', '#3B6D6C', '#66988F'],
    ],
    wall: ['#C9C6BE', '#2A313C', '#47525F'],
    flower: '#F7D48A',
  },
  sand: {
    grass: ['#D2B27C', '#DDC08C', '#C4A26E'],
    tuft: ['#A08050', '#EFD9A8'],
    path: '#E6D4AC',
    stone: ['#F0E2C2', '#D3BB8B'],
    edge: '#AD8C58',
    water: ['#3F8F8E', '#62B3A8'],
    rock: ['#C08A5E', '#94613F'],
    leaf: [
      ['#5E6B3C', '#7E8C4C', '#AEB86E'],
      ['#6B5A34', '#92803F', '#C3AE5F'],
      ['#A5532F', '#CF7B42', '#F0AA65'],
    ],
    wall: ['#E9CFA0', '#7A4A35', '#A2694A'],
    flower: '#FFF3D0',
  },
};
