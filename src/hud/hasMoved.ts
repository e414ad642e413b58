import type { Touch } from '../engine/events';

const FAR = 20;

/** Whether a finger has moved so far since a touch that it means a drag: what trembles is a tap. */
export const hasMoved = (from: Touch, { stageX, stageY }: Touch): boolean => Math.hypot(stageX - from.stageX, stageY - from.stageY) >= FAR;
