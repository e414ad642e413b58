import { gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    faqi: FaqiData;
  }
}

export interface Artefact {
  type: number;
  level: number;
  /** Failures since the last success. */
  failCount: number;
}

/** The four artefacts. */
export class FaqiData extends DataBase {
  override readonly news = ['all', 'changed'] as const;
  declare readonly told: {
    changed: { result: boolean };
  };

  readonly typeCount = 4;
  faqiData: Artefact[] = [];

  setFaqiData(list: In<123001>): void {
    const known = present(list);
    const types = Array.from({ length: this.typeCount }, (_, i) => i + 1);
    const missing = types.filter(type => !known.some(one => one.type === type));
    this.faqiData = [...known, ...missing.map(type => ({ type, level: 0, failCount: 0 }))];
    this.checkHints();
    this.tell('all', this.faqiData);
  }

  /** An attempt was answered. Before the first list there is nothing to change. */
  updateFaqiData(answer: In<123003>): void {
    const { faqiBean } = answer;
    if (this.faqiData.length === 0 || !faqiBean) return;
    this.faqiData = this.faqiData.map(one => (one.type === faqiBean.type ? faqiBean : one));
    this.checkHints();
    this.tell('changed', answer);
  }

  private checkHints(): void {
    gd.angler.checkFaqiHint();
    gd.angler.checkFaqiUpHint();
  }
}
