import type { FashenlvRow } from '../../config/rows';
import { gd } from '../../core/live';
import type { Mark } from './TrackMark';

export const TRACK = {
  guard: 2,
  crown: 5,
  pattern: 6,
  wings: 7,
  meridians: 8,
  formation: 12,
  holySword: 13,
  bloodline: 14,
  intent: 15,
  soul: 20,
} as const;
export type TrackType = (typeof TRACK)[keyof typeof TRACK];

export interface TrackLook {
  title: string;
  /** Where the picture is set. */
  place: string;
  /** Stands on the stage while the operator has no effect for the level. */
  picture: string;
  /** The progress in words, below the title. */
  rank(row: FashenlvRow | undefined, level: number): string;
  /** Marks of the present stage: how many there are, how many of them are lit, and how they look. */
  marks?: { count: number; lit(level: number, row: FashenlvRow | undefined): number; on: Mark; off: Mark };
  /** The attacks of all careers, and both defences, are one line each. */
  isCompact?: boolean;
  /** Shares of a second column add to the attributes. */
  hasMoreShares?: boolean;
  /** Bound items count too, and the red dot looks again whenever the bag changes. */
  paysBound?: boolean;
  /** What stands in place of the next level when there is none. */
  highest?: string;
}

const STAGE = 10;
/** A full stage stays lit until the next one begins. */
export const ofTen = (level: number): number => level % STAGE || (level && STAGE);
const inStage = (row: FashenlvRow | undefined): string => `${row?.group ?? 0}阶`;
const byLevel = (row: FashenlvRow | undefined): string => `${row?.lv ?? 0}级`;

const lamps = { on: { picture: 'y_circle' }, off: { picture: 'y_circle_bg' } };
const stars = { on: { picture: 'fb_star_0' }, off: { picture: 'fb_star_1' } };
/** Five levels make a stage. */
const fives = { count: 5, lit: (level: number, row: FashenlvRow | undefined) => level - 5 * (row?.group ?? 0) };
const HIGHEST = '当前已提升至最大等级';

/** The growth tracks that a page of its own raises level by level. */
export const TRACKS: Readonly<Record<TrackType, TrackLook>> = {
  [TRACK.guard]: { title: '斗气', place: 'valley', picture: 'magic-shield:74D6F5', rank: byLevel, paysBound: true },
  [TRACK.crown]: {
    title: '飞剑',
    place: 'cliff',
    picture: 'pointy-sword:FFE066',
    rank: inStage,
    marks: { ...fives, ...lamps },
    hasMoreShares: true,
    paysBound: true,
    highest: HIGHEST,
  },
  [TRACK.pattern]: {
    title: '龙珠',
    isCompact: true,
    place: 'nest',
    picture: 'dragon-orb:FF9A4A',
    rank: inStage,
    highest: HIGHEST,
    hasMoreShares: true,
    paysBound: true,
    marks: { ...fives, ...lamps, on: { picture: 'y_circle', clip: 'eff_xianwei', scale: 0.65 } },
  },
  [TRACK.wings]: {
    title: '战魂',
    place: 'clouds',
    picture: '',
    rank: row => (row?.group ? inStage(row) : ''),
    marks: { count: STAGE, lit: ofTen, ...stars },
  },
  [TRACK.meridians]: {
    title: '经脉',
    place: 'valley',
    picture: 'meditation:7FDCC0',
    rank: () => `${gd.fashen.jmrank}阶`,
    marks: { count: STAGE, lit: ofTen, ...lamps, on: { picture: 'y_circle', clip: 'bally2' } },
  },
  [TRACK.formation]: { title: '剑魂', place: 'cliff', picture: 'sword-array:74D6F5', rank: byLevel },
  [TRACK.holySword]: { title: '圣剑', place: 'cliff', picture: 'ancient-sword:FFE066', rank: byLevel, paysBound: true },
  [TRACK.bloodline]: {
    title: '修罗血脉',
    place: 'volcano',
    picture: 'horned-skull:FF6A5E',
    rank: inStage,
    highest: HIGHEST,
    hasMoreShares: true,
    marks: { count: STAGE, lit: ofTen, ...lamps, on: { picture: 'y_circle', clip: 'mosheng_point_eff' } },
  },
  [TRACK.intent]: {
    title: '剑意',
    place: 'cliff',
    picture: 'spinning-sword:E59BFF',
    rank: inStage,
    marks: { count: STAGE, lit: ofTen, ...lamps },
  },
  [TRACK.soul]: {
    title: '武魂',
    place: 'river',
    picture: 'soul:7FDCC0',
    rank: (row, level) => `${inStage(row)}${ofTen(level)}级`,
    marks: { count: STAGE, lit: ofTen, ...lamps, on: { picture: 'y_circle', clip: 'wuhunEff' } },
  },
};
