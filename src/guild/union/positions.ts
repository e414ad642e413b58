/** Ranks in a guild: the higher, the more may be done. */
export const UNION_HZ = 5;
export const UNION_FHZ = 4;

const NAMES: Readonly<Record<number, string>> = { 1: '会众', 2: '精英', 3: '长老', [UNION_FHZ]: '副会长', [UNION_HZ]: '会长' };

export const positionName = (position: number): string => NAMES[position] ?? '';

/** The setting of who is let in: value 1 everybody, and the level that is asked for in ten-thousandths. */
export const UnionSettingAuto = 1;
/** Levels are kept in this unit. */
export const LEVEL_UNIT = 10_000;
