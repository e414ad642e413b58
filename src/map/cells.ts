/**
 * What a cell shows, by the number in its upper six bits: grass, sand trail, paving, bridge, water, trees, rock, cliff,
 * house, name gate, lantern, stall, banner, portal, old tree. Cells of one building carry the same letter; maps whose
 * blocks know nothing of it show grass.
 */
export const LOOKS = '.spbwtrc#GLSBOP';

export const lookOf = (cell: number): string => LOOKS[cell >> 2] ?? '.';
