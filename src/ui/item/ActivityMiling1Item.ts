import { BagEquipRender } from './BagEquipRender';
import { type CellRecord, WINDOW_ACTS } from './CellRecord';
import { BagEquipRender48 } from './cells';

/** A reward of a pass: behind a lock, to be claimed, or taken. */
export interface PassRecord extends CellRecord {
  miLingLock?: boolean;
  miLingKlq?: boolean;
  miLingYlq?: boolean;
}

/** The rewards with the same marks on each. */
export const marked = (rewards: readonly CellRecord[], marks: Omit<PassRecord, keyof CellRecord>, acts = false): PassRecord[] =>
  rewards.map(reward => Object.assign(reward, marks, acts && { from: WINDOW_ACTS }));

const withMarks = (Cell: new () => BagEquipRender) =>
  class extends Cell {
    protected override dataChanged(): void {
      super.dataChanged();
      const { miLingLock, miLingKlq, miLingYlq } = (this.data ?? {}) as PassRecord;
      this.mark('lock', miLingLock ? 'sdfc_4' : null, 2, 2, 18, 18);
      this.mark('klq', miLingKlq ? 'ui:select' : null, 0, 0, 60, 60);
      this.mark('dot', miLingKlq ? 'h_hint' : null, 47, 1, 12, 12);
      this.mark('ylq', miLingYlq ? 'hide_select' : null, 2, 2, 18, 18);
      this.alpha = miLingYlq ? 0.5 : miLingLock ? 0.75 : 1;
    }
  };

export class ActivityMiling1Item extends withMarks(BagEquipRender) {}
export class SmallPassItem extends withMarks(BagEquipRender48) {}
