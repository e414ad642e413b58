import { present } from '../../core/present';
import type { In } from '../../net/records';
import type { UnionData } from '../UnionData';

/** The quiz of the guild, on the map where it gathers. */
export const quiz = {
  isOpenDaTi(open: In<23113>): void {
    this.openDati = open;
    if (open) Object.assign(this, { datiEnd: false, datiInfo: undefined, datiRank: [], datiFood: 0 });
    this.sendNotif(631);
  },
  updateDaTiInfo(info: In<23111>): void {
    this.datiInfo = info;
    this.datiEnd = !info.question;
    this.sendNotif(this.news.quiz);
  },
  updateDaTiRank(list: In<23114>): void {
    this.datiRank = present(list);
    this.sendNotif(this.news.quizRanks);
  },
  updateDatiFood(dishes: In<23124>): void {
    this.datiFood = dishes;
    this.sendNotif(this.news.quizRanks);
  },
} satisfies ThisType<UnionData>;
