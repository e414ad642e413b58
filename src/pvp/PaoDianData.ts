import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';
import type { In } from '../net/records';

declare module '../data/gd' {
  interface Gd {
    paodian: PaoDianData;
  }
}

/** Points gathered on the point map. */
export class PaoDianData extends DataBase {
  override readonly news = ['payout', 'score'] as const;

  jifen = 0; // points
  rate?: number; // times by which points count
  rewardCount?: number; // talismans won
  nextTime?: Long; // millisecond of the next reward

  setPaoDianInfo({ rate, summaryRewardCount, summaryScore, nextRewardTimes }: In<317001>): void {
    Object.assign(this, { rate, rewardCount: summaryRewardCount, nextTime: nextRewardTimes, jifen: summaryScore });
    this.tell('payout');
  }
  changeJF(score: number): void {
    this.jifen = score;
    this.tell('score');
  }
}
