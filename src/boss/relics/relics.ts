import type { BossTiaoZhanRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { challengesOf } from '../challenges/rules';

const DRAGON_RELICS = 8;

/** What belongs to a kind of relic: who leads in its resistance, its rules, and the activity with its packs. */
interface RelicKind {
  name: string;
  links?: { ranking: readonly [name: string, attribute: number]; rules: number; packs: number };
}
export const RELICS: Readonly<Record<number, RelicKind>> = {
  1: { name: '预言遗迹', links: { ranking: ['神圣抗性', 525], rules: 9908, packs: 900517 } },
  2: { name: '失落遗迹', links: { ranking: ['混沌抗性', 622], rules: 9912, packs: 900560 } },
  3: { name: '时光遗迹', links: { ranking: ['天罚抗性', 674], rules: 9992, packs: 900567 } },
  4: { name: '破灭遗迹' },
  5: { name: '神禁遗迹' },
};

/** The relics that the player may know of, by their kind. The first of each is the one that all servers share. */
export function relicsByKind(): ReadonlyMap<number, BossTiaoZhanRow[]> {
  const kinds = new Map<number, BossTiaoZhanRow[]>();
  for (const row of challengesOf(DRAGON_RELICS)) {
    const kind = row.type2 ?? 0;
    kinds.set(kind, [...(kinds.get(kind) ?? []), row]);
  }
  return kinds;
}

/** The number of a relic's map: 0 for all that are shared. */
export const mapNumber = (kind: number, tab: number): number => (tab === 0 ? 0 : tab + 10 * (kind - 1));

type Point = readonly [x: number, y: number];
/** Where the bosses stand on each map. */
const SHARED: readonly Point[] = [
  [256, 263],
  [264, 60],
  [559, 60],
  [557, 256],
  [414, 150],
];
// biome-ignore format: a table
const PLACES: Readonly<Record<number, readonly Point[]>> = {
  1: [[220, 230], [425, 60], [592, 186]],
  2: [[610, 100], [230, 50], [234, 268]],
  3: [[216, 55], [590, 280], [372, 160], [540, 55]],
  11: [[480, 76], [252, 220], [550, 280]],
  12: [[450, 70], [620, 200], [224, 280]],
  13: [[272, 118], [505, 270], [394, 195], [555, 94]],
  21: [[256, 270], [268, 92], [550, 86]],
  22: [[272, 275], [390, 85], [575, 220]],
  23: [[305, 254], [420, 178], [545, 94], [536, 242]],
};
/** The places of so many bosses. A map that has none for all of them takes those of the shared one. */
export function placesOf(map: number, count: number): readonly Point[] {
  const places = PLACES[map] ?? SHARED;
  return places.length < count ? SHARED : places;
}

/** The bosses of a relic. */
export const bossesOf = ({ showid }: BossTiaoZhanRow): number[] => splitNum(splitText(showid, '|')[0]).slice(0, SHARED.length);

const COLUMNS = 3;
/** The servers that share the first relics, three in a line. */
export function serverList(ids: readonly number[]): string {
  const lines: string[] = [];
  for (let at = 0; at < ids.length; at += COLUMNS) {
    const line = ids.slice(at, at + COLUMNS).map(id => `s.${id}`);
    lines.push(line.join('   '));
  }
  return ['参与区服列表：', ...lines].join('\n');
}
