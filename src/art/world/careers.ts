import type { Ball } from './parts';

export type Clothes = readonly [main: string, trim: string, belt: string];
type Pair = readonly [string, string];

export interface Career {
  clothes: readonly Clothes[];
  /** How the weapon is carried: a direction. */
  hold: Ball;
  /** The skirt of the robe: half its width, and how high it ends above the ground. */
  skirt: readonly [wide: number, low: number];
}

/**
 * Careers differ by outline and by colour family, so they are told apart from any side.
 * The model number varies the colours inside the family. Seven of each: then the next model, and the tenth after it, always looks different.
 */
export const CAREERS: Readonly<Record<number, Career>> = {
  // The warrior: red and steel, blade on the shoulder.
  1: {
    clothes: [
      ['#A8382F', '#F0DDB2', '#E7B34E'],
      ['#2B303E', '#D8B26A', '#B0322A'],
      ['#8A4A24', '#F0D9A8', '#D9A441'],
      ['#7C2432', '#D9DEE4', '#8FA6B8'],
      ['#C2552C', '#F6E6C4', '#5A2E24'],
      ['#4A2A30', '#F2B25E', '#D8502E'],
      ['#B5303C', '#FFE9B0', '#2F3A48'],
    ],
    hold: [0.1, 0.8, -0.75],
    skirt: [11, 17],
  },
  // The mage: violet and blue, wide sleeves, staff upright.
  2: {
    clothes: [
      ['#4B3F82', '#D8C6EC', '#E0B45A'],
      ['#27567E', '#CFE6F2', '#F0C46A'],
      ['#7A2F5E', '#F2CFDF', '#E7B34E'],
      ['#2E3A6E', '#B9D4F4', '#7FDCC0'],
      ['#5E4A9A', '#F3E5FF', '#F28A5A'],
      ['#1F4A66', '#F4E2B4', '#C9709A'],
      ['#6A3A86', '#E9D2A0', '#7FCFE0'],
    ],
    hold: [0.06, 1, 0.04],
    skirt: [15, 6],
  },
  // The taoist: white and jade, slim, sword pointing down.
  3: {
    clothes: [
      ['#ECE4D0', '#37606E', '#C5473A'],
      ['#BFD8CB', '#2F5A52', '#D9A441'],
      ['#D9DCE6', '#4A4F72', '#B5533A'],
      ['#A9CFC0', '#F6F0DC', '#37606E'],
      ['#F3EBDD', '#7C5A3A', '#4A8A78'],
      ['#8FB8B0', '#F2E3B8', '#A8382F'],
      ['#E4EDF0', '#2F7F70', '#E3B23A'],
    ],
    hold: [0.3, -0.45, 0.85],
    skirt: [11, 12],
  },
};

export const STEEL = '#8D99A3';
export const SKIN = '#F6D9B8';
export const HAIR: readonly string[] = ['#2A2220', '#3B2A22', '#1F2530'];

/** Blade and grip. */
export const BLADES: readonly Pair[] = [
  ['#DDE9EE', '#C9A25E'],
  ['#FFD978', '#A8382F'],
  ['#8FE6DA', '#2F5E66'],
  ['#F2A0A0', '#5A2530'],
  ['#C9B4F4', '#4B3F82'],
  ['#B8F08A', '#5A4630'],
  ['#FFB070', '#3A2A30'],
];

/** Dark and light feathers. */
export const WINGS: readonly Pair[] = [
  ['#F2D27A', '#FFF3CF'],
  ['#7FCFE0', '#E4FAFF'],
  ['#E37B6A', '#FFE2D2'],
  ['#B58BE0', '#F3E5FF'],
  ['#7FC89A', '#EAFBDD'],
  ['#8FA0B8', '#F4F7FA'],
  ['#F09A4E', '#FFE9A8'],
];
