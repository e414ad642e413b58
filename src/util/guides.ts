import type { ZnRow } from '../config/rows';
import { isMiniGame } from '../core/host';
import { checkCondition } from './conditions/conditions';

/** Mini-games don't say this. */
const ELSEWHERE = '光柱';

/** Whether a chapter of the guide books is open to the player. */
export const isGuideOpen = ({ conditions, typeName }: ZnRow): boolean =>
  conditions ? checkCondition(conditions) : !(isMiniGame() && typeName.includes(ELSEWHERE));
