/** A milestone of the points, as the table has it. */
export interface MilestoneRow {
  activityId: number;
  goal: number;
  /** The points that it needs. */
  parame: number;
  /** The end of the bar. */
  maxPoint: number;
}

const TOP = 250;

/** How much of the bar is filled: every milestone takes as much room, however many points lie before it. */
export function filledPart(points: number, milestones: readonly Pick<MilestoneRow, 'parame' | 'maxPoint'>[]): number {
  const value = Math.min(points, milestones.at(-1)?.maxPoint ?? TOP);
  const next = milestones.findIndex(({ parame }) => parame >= value);
  if (next < 0) return 1;
  const before = milestones[next - 1]?.parame ?? 0;
  const part = (next + (value - before) / (milestones[next]!.parame - before)) / milestones.length;
  return Math.ceil(1000 * part) / 1000;
}
