import type { In } from '../../net/records';
import type { ActivityData } from '../ActivityData';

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
const last = <Field extends keyof LastMessages>(field: Field, ...notifications: number[]) =>
  function (this: ActivityData, record: LastMessages[Field][number]): void {
    (this[field] as Record<number, unknown>)[record.activityId] = record;
    for (const notification of notifications) this.sendNotif(notification);
  };

/** Pages whose dials and doubled payments have changed look again, as for any other change of their red dots. */
const HINTS = 151;

export const lastMessages = {
  updateMiLing: last('milingInfor', 873),
  setButieData: last('butieData', 1051),
  setMonthRechargeInfo: last('monthRechargeData', 1114),
  setLuckKoiData: last('luckKoiData', 1160),
  setNewPrizeWheelData: last('newPrizeWheelData', 1104),
  updatePrizeWheelJiLu: last('newPrizeWheelJiLu', 1105),
  updateDJXunBao: last('activityXunBao', 1112),
  updateRechargeDoubleInfo: last('RechargeDoubleInfo', HINTS),
  updateADiscountInfo: last('aDiscountInfo', 120, HINTS),
  updateFuliWheelInfo: last('fuliWheelInfo', 227, HINTS),
  setDialInfo: last('dialData', HINTS),
};

export const noMessages = (): LastMessages => ({
  ...{ milingInfor: {}, butieData: {}, monthRechargeData: {}, luckKoiData: {}, newPrizeWheelData: {}, newPrizeWheelJiLu: {} },
  ...{ activityXunBao: {}, RechargeDoubleInfo: {}, aDiscountInfo: {}, fuliWheelInfo: {}, dialData: {} },
});
