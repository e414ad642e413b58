/**
 * All data stores by field. Each store adds its own field here from its own file:
 * `declare module '../data/gd' { interface Gd { boss: BossData } }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface Gd {}
