import type { In } from '../../net/records';
import type { ActivityData } from '../ActivityData';
import type { ActivityNews } from './news';

/** The last message of each activity, for the pages that read it. */
export interface LastMessages {
  milingInfor: Record<number, In<4122>>;
  butieData: Record<number, In<4257>>;
  monthRechargeData: Record<number, In<4284>>;
  luckKoiData: Record<number, In<4302>>;
  newPrizeWheelData: Record<number, In<4273>>;
  newPrizeWheelJiLu: Record<number, In<4277>>;
  activityXunBao: Record<number, In<4280>>;
  RechargeDoubleInfo: Record<number, In<4085>>;
  aDiscountInfo: Record<number, In<4095>>;
  fuliWheelInfo: Record<number, In<4087>>;
  dialData: Record<number, In<4029>>;
}

/** Keeps a message for its activity and tells of it. */
const last = <Field extends keyof LastMessages>(field: Field, ...news: ActivityNews[]) =>
  function (this: ActivityData, record: LastMessages[Field][number]): void {
    (this[field] as Record<number, unknown>)[record.activityId] = record;
    for (const name of news) this.tell(name);
  };

/** Pages whose dials and doubled payments have changed look again, as for any other change of their red dots. */
export const lastMessages = {
  updateMiLing: last('milingInfor', 'decree'),
  setButieData: last('butieData', 'subsidies'),
  setMonthRechargeInfo: last('monthRechargeData', 'rechargeSum'),
  setLuckKoiData: last('luckKoiData', 'koi'),
  setNewPrizeWheelData: last('newPrizeWheelData', 'prizeWheel'),
  updatePrizeWheelJiLu: last('newPrizeWheelJiLu', 'prizeWheelLog'),
  updateDJXunBao: last('activityXunBao', 'luckyHunt'),
  updateRechargeDoubleInfo: last('RechargeDoubleInfo', 'doubled', 'hints'),
  updateADiscountInfo: last('aDiscountInfo', 'discount', 'hints'),
  updateFuliWheelInfo: last('fuliWheelInfo', 'dial', 'hints'),
  setDialInfo: last('dialData', 'coinDial', 'hints'),
};

export const noMessages = (): LastMessages => ({
  milingInfor: {},
  butieData: {},
  monthRechargeData: {},
  luckKoiData: {},
  newPrizeWheelData: {},
  newPrizeWheelJiLu: {},
  activityXunBao: {},
  RechargeDoubleInfo: {},
  aDiscountInfo: {},
  fuliWheelInfo: {},
  dialData: {},
});
