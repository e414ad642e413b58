/** The battles between servers that the player can wait for. */
export const DaKuafuType = { wzzb: 1, ryzc: 5, wzzb2: 8, qdjd: 15, dqpd: 50 } as const;
