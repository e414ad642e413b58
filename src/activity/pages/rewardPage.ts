import { vertical } from '../../engine/layouts';
import type { Part } from '../../engine/skin';
import { RewardRow } from '../../ui/RewardRow';
import { headParts, LIST } from './head';

/** A head, and a list of such rows. */
export const rewardPageParts = {
  ...headParts,
  scro_list: LIST,
  list: { kind: 'list', in: 'scro_list', cell: RewardRow, layout: vertical({ gap: 6 }), empty: '暂时没有奖励' },
} as const satisfies Record<string, Part>;
