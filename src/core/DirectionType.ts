/** Facings run clockwise from 0, up; 4 looks at the viewer. */
export const DirectionType = {
  NONE: -1,
  DOWN: 4,
  /** Sheets with four facings show the slanting ones: where each of the eight goes, for who looked to the left or right last. */
  EIGHT_FROM_FOUR_DIRS_LEFT: [7, 1, 3, 3, 5, 5, 5, 7],
  EIGHT_FROM_FOUR_DIRS_RIGHT: [1, 1, 3, 3, 3, 5, 5, 7],
} as const;
