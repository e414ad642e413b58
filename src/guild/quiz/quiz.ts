import { present } from '../../core/present';
import type { In } from '../../net/records';
import type { UnionData } from '../UnionData';

/** The quiz of the guild, on the map where it gathers. */
export const quiz = {
  isOpenDaTi(open: In<23113>): void {
    this.openDati = open;
    if (open) Object.assign(this, { datiEnd: false, datiInfo: undefined, datiRank: [], datiFood: 0 });
    this.tell('quizTime');
  },
  updateDaTiInfo(info: In<23111>): void {
    this.datiInfo = info;
    this.datiEnd = !info.question;
    this.tell('quiz');
  },
  updateDaTiRank(list: In<23114>): void {
    this.datiRank = present(list);
    this.tell('quizRanks');
  },
  updateDatiFood(dishes: In<23124>): void {
    this.datiFood = dishes;
    this.tell('quizRanks');
  },
} satisfies ThisType<UnionData>;
