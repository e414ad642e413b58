/*
 * Turns the four beasts into star tracks, suits of six items and levelled gear. One pass over
 * BEASTS does it all: a beast's position picks its buff and suit ids, while its tuple brings the
 * track, first slot and series. Two global rows at the end list the suit ids and the order of the
 * gear keys.
 */
import { type Blessing, bless } from '../blessing';
import type { Content } from '../Content';
import { levels, openAt } from '../steps';

/** The holy beasts: name, growth track of the blood, first slot of the pieces, series of the equipment. */
const BEASTS: readonly (readonly [name: string, track: number, slot: number, series: number, blessing: Blessing])[] = [
  ['青龙', 16, 2100, 7, { 生命: 2400 }],
  ['白虎', 17, 2110, 8, { 攻击: 160 }],
  ['朱雀', 18, 2120, 9, { 生命: 1600, 攻击: 60 }],
  ['玄武', 19, 2130, 10, { 防御: 180 }],
];
const STARS = 40;
const PIECES = [...'鳞角爪骨目心'];
const SUIT = 630;
const BUFF = 6040;
/**
 * Keys of the gear parts, matched by index with PART_NAMES: 戟 is stored under 1, 甲 under 5. Both
 * lists must keep the same length and order.
 */
const PARTS = [1, 5, 4, 8, 3, 10, 2, 9, 7, 6];
const PART_NAMES = '戟甲冠链护腕环戒带履';

/** The blood and the equipment of the holy beasts. */
export function write(c: Content): void {
  const [crystal, feather] = ['赤晶', '灵羽'].map(name => c.id('item', name));
  for (const [at, [name, track, slot, series, blessing]] of BEASTS.entries()) {
    // Star 0 has no attribute and star 40 no cost, so both ends of the track are rows with fields
    // left out. For 白虎 at star 12 the row is 17012, in group 2, with 1#1320|7#72, an extra 1#100
    // and a cost of 13 feathers.
    for (let lv = 0; lv <= STARS; lv++)
      c.row('fashenIds', track * 1000 + lv, {
        type: track,
        group: Math.ceil(lv / 10),
        lv,
        ...(lv && { attribute: `1#${lv * 110}|${at % 2 ? 7 : 5}#${lv * 6}` }),
        ...(lv >= 10 && { attributeAdd: `1#${Math.floor(lv / 10) * 100}` }),
        ...(lv < STARS && { cost: `${feather}#${1 + lv}` }),
      });
    bless(c, BUFF + at, `${name}之佑`, 'magic-shield', blessing);
    const slots = PIECES.map((_, i) => slot + i);
    c.row('equipsuit2', SUIT + at, { id: SUIT + at, subType: slots.join('#'), num: PIECES.length, buffid: BUFF + at, name: `${name}套装` });
    for (const [i, part] of PIECES.entries())
      c.item({
        name: `${name}${part}`,
        slot: slot + i,
        quality: 5,
        step: 1,
        stack: 1,
        power: 1500,
        suits: SUIT + at,
        attributes: `1#${400 + i * 60}|5#${20 + i * 4}`,
        description: '仍有余温，仿佛它只是睡着了。',
      });

    const part = (i: number) =>
      levels(12, level => ({
        name: `${name}${PART_NAMES[i]}`,
        condition: openAt(level),
        cost: `${crystal}#${level * 3}`,
        attribute: `1#${level * 160}|${i % 2 ? 7 : 5}#${level * 9}`,
        percentage: level > 3 ? `1#${level * 20}` : '',
      }));
    // Integer keys come out in ascending order, so the order of PARTS is lost here; global row
    // 630004 keeps it.
    c.row('leishen', series, Object.fromEntries(PARTS.map((slotOfPart, i) => [slotOfPart, part(i)])));
    const suit = (pieces: number) =>
      levels(12, level => ({
        attribute: `1#${level * pieces * 120}`,
        percentage: `5#${level * pieces * 4}`,
        buffdesc: `${name}虚影随行。`,
      }));
    c.row('leishensuit', series, Object.fromEntries([4, 7, 10].map(pieces => [pieces, suit(pieces)])));
  }
  c.rows('global', {
    630002: { value: BEASTS.map((_, at) => SUIT + at).join('#') },
    630004: { value: PARTS.join('#') },
  });
}
