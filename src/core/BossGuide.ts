/** What the window of bosses points at as it opens, where a goal has led the player to it: the map that fits him, or an open column. */
export const BossGuide = { none: 0, recommended: 1, column: 2 } as const;
