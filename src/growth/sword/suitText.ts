import { entriesOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { Html } from '../../util/Html';

/** What a whole puzzle gives from a level on. */
interface Tier {
  /** 1 tells of the tier that is reached and of the next one, 2 of all. */
  showtype?: number;
  /** The level that its pieces need, where the tiers aren't levels. */
  lv?: number;
  txt1?: string;
  txt2?: string;
  txt3?: string;
  buff?: number;
}
declare module '../../config/cm' {
  interface Cm {
    /** By puzzle, number of pieces and tier. */
    pintusuit: Table<Table<Table<Tier>>>;
  }
}

export const PIECES = [1, 2, 3, 4, 5, 6];
const GOLD = 0xfcd132;
const BRIGHT = 0xffff00;
const GREY = 0x9a9da0;
const ALL = 2;
/** Among all tiers this one speaks through its buff. */
const BUFFED = 2;

const count = (puzzle: number, level: number): number => PIECES.filter(piece => gd.pintu.getPinTuLv(puzzle, piece) >= level).length;
const isWhole = (active: number): boolean => active >= PIECES.length;
const buffOf = ({ buff }: Tier): string => cm.buff[buff ?? 0]?.tipstxt ?? '';

const headOf = (active: number, title = ''): string =>
  Html.str(`(${active}/${PIECES.length})`, isWhole(active) ? Html.New161 : Html.New165) + Html.str(title, GOLD);
const effectOf = ({ txt3 = '' }: Tier, active: number): string => txt3 && Html.str(txt3, isWhole(active) ? BRIGHT : GREY);

/** What the pieces of a puzzle give together, as a rich text. */
export function suitText(puzzle: number): string {
  const tiers = entriesOf(cm.pintusuit[puzzle]?.[PIECES.length]).map(([key, tier]) => [Number(key), tier] as const);
  const first = tiers[0];
  if (!first) return '';
  const lines = first[1].showtype === ALL ? allTiers(puzzle, tiers) : nextTiers(puzzle, tiers);
  return lines.filter(Boolean).join('\n');
}

function allTiers(puzzle: number, tiers: readonly (readonly [number, Tier])[]): string[] {
  return tiers.flatMap(([key, tier]) => {
    const active = count(puzzle, tier.lv ?? 0);
    if (key !== BUFFED) return [headOf(active, tier.txt1), effectOf(tier, active)];
    return [headOf(active, tier.txt2), isWhole(active) ? buffOf(tier) : Html.inOneColor(buffOf(tier), GREY)];
  });
}

/** The tier that is reached, else the first one, and the one after it. */
function nextTiers(puzzle: number, tiers: readonly (readonly [number, Tier])[]): string[] {
  const open = tiers.findIndex(([key]) => !isWhole(count(puzzle, key)));
  const reached = open < 0 ? tiers.length : open;
  const [level, tier] = tiers[Math.max(0, reached - 1)]!;
  const active = count(puzzle, level);
  const own = [headOf(active, tier.txt2), effectOf(tier, active), reached > 0 ? buffOf(tier) : Html.inOneColor(buffOf(tier), GREY)];
  const next = reached > 0 && tiers.find(([key]) => key === level + 1)?.[1];
  if (!next) return own;
  const later = count(puzzle, level + 1);
  return [...own, headOf(later, next.txt2), effectOf(next, later), Html.inOneColor(buffOf(next), GREY)];
}
