import { rowsOf, type Table } from '../../config/cm';
import type { MinggeRow } from '../../config/rows';
import { named, setting, texts } from '../../config/setting';
import { defineControl } from '../../control/defineControl';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import type { PlayerData } from '../../data/player/PlayerData';
import type { In } from '../../net/records';
import { entered, hints, open } from '../../ui/hints/hint';
import { Logic } from '../../util/Logic';

declare module '../../config/cm' {
  interface Cm {
    /** Fates by their kind. */
    mingge: Table<Table<MinggeRow>>;
  }
}

const SLOTS = [1, 2, 3];

/** The highest level of the fates, and what each level costs. */
const steps = setting(422013, named('highest|item#count', texts('|')));

/** The player's fate. */
export const fate = {
  minggeInfo: {} as Record<number, { count: number; cfgId: number }>,
  minggeLv: 0,
  minggeMax: (): number => Number(steps()[0] ?? 0),

  /** Observers hear whether this update reached the highest level. */
  updateMingGeInfo({ level, beanList }: In<8093>): void {
    const reached = this.minggeLv + 1 === level && level === this.minggeMax();
    this.minggeLv = level;
    for (const bean of present(beanList)) this.minggeInfo[bean.type] = bean;
    gd.angler.checkTianMingHint();
    this.tell('destiny', reached);
  },
  getMinggeUpCost: (): string => steps()[1] ?? '',
  getTianMingHint(): boolean {
    const cost = this.getMinggeUpCost();
    if (this.minggeLv < this.minggeMax()) return !cost || gd.angler.checkFinishByCost(cost);
    const isOpen = (slot: number): boolean => {
      const row = rowsOf(cm.mingge[slot] ?? {})[0];
      return !!row && Logic.checkCondition(row.openCondition);
    };
    return SLOTS.some(slot => isOpen(slot) && this.minggeInfo[slot]?.count === 0 && this.minggeInfo[slot]?.cfgId === 0);
  },
} satisfies ThisType<PlayerData>;
type Fate = typeof fate;

export const fateHints = hints({
  checkTianMingHint: {
    flag: 'tianMingHint',
    on: [577, 'TianMingPanel'],
    gates: [entered, open(577, 1)],
    when: () => gd.player.getTianMingHint(),
  },
});
type FateHints = typeof fateHints;

declare module '../../data/player/PlayerData' {
  interface PlayerData extends Fate {}
}
declare module '../../ui/AnglerData' {
  interface Hints extends FateHints {}
}

export const FateControl = defineControl('FateControl', { 8093: r => gd.player.updateMingGeInfo(r) });
