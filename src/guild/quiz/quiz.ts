import { defineControl, notifWith } from '../../control/defineControl';
import { gd } from '../../core/live';
import { present } from '../../core/present';
import type { In } from '../../net/records';
import type { UnionData } from '../union/UnionData';

/** Who has answered how much. */
export type QuizPlace = NonNullable<In<23114>[number]>;

/** The quiz of the guild, on the map where it gathers. */
export const quiz = {
  openDati: false,
  /** The player has closed the window, on this map. */
  closeDaTiPanel: false,
  closeDaTiPanelMap: 0,
  datiEnd: false,
  datiInfo: undefined as In<23111> | undefined,
  datiRank: [] as QuizPlace[],
  datiFood: 0,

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
type Quiz = typeof quiz;

declare module '../union/UnionData' {
  interface UnionData extends Quiz {}
}

export const QuizControl = defineControl('QuizControl', {
  23111: r => gd.union.updateDaTiInfo(r),
  23113: r => gd.union.isOpenDaTi(r),
  23114: r => gd.union.updateDaTiRank(r),
  23117: notifWith('union', 'quizResult'),
  23124: r => gd.union.updateDatiFood(r),
});
