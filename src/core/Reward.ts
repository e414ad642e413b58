/** How far the zone has come with a reward. */
export const Reward = { none: 0, ready: 1, taken: 2 } as const;
