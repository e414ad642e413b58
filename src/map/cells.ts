/**
 * The map-data pack holds one block for each map: columns and rows as 16-bit numbers, then one byte a cell, column by column.
 * Bit 0 says that nobody can stand there, bit 1 that it is a safe zone, the others what lies or stands on the cell.
 */
export const BLOCKED = 1;
export const SAFE = 2;

/**
 * What a cell shows, by the number in its upper six bits: grass, sand trail, paving, bridge, water, trees, rock, cliff,
 * house, name gate, lantern, stall, banner, portal, old tree. Cells of one building carry the same letter; maps whose
 * blocks know nothing of it show grass.
 */
export const LOOKS = '.spbwtrc#GLSBOP';

export const lookOf = (cell: number): string => LOOKS[cell >> 2] ?? '.';
