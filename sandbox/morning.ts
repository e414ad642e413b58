/**
 * When tests and tours begin, wherever and whenever they run: on a Thursday at 9 in Beijing. `LATER=40` lets them begin so many hours later,
 * since none of them may need a certain hour.
 */
export const MORNING = Date.UTC(2026, 0, 8, 1) + 3_600_000 * Number(process.env.LATER ?? 0);
