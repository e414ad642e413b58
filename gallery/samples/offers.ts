import { rowsOf } from '../../src/config/cm';
import { cm, gd } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { samples } from '../game';

const now = (): number => Math.floor(gd.serv.servertime / 1000);

/** The server offers the first gift of an activity for half a day; one was bought. */
function offer(activityId: number): UIData {
  const [gift] = rowsOf(cm.limitgift[activityId]);
  const state = { cfgId: gift!.id, time: now() + 43_200, buyCount: 1, isBuy: 0, timeOut: [], startTime: now() - 60 };
  gd.activity.setLimitGift({ ...state, activityId });
  return new UIData(null, activityId);
}

Object.assign(samples, {
  484: () => new UIData(500_500),
  491: () => new UIData(cm.activitys[580_001]),
  569: () => new UIData(),
  572: () => new UIData(null, 4613),
  678: () => {
    const giftList = rowsOf(cm.purchase[500_396]).map(({ id: purchaseId }) => ({ purchaseId, startTime: now() - 60 }));
    gd.activity.updateConditionGift([{ activity: 500_396, giftList }]);
    return new UIData(null, 500_396);
  },
  679: () => offer(550_008),
  681: () => offer(550_008),
  3004: () => new UIData(null, 0, { name: '雪夜觉醒', param: 500_396 }),
  3016: () => new UIData(null, 500_016),
  3017: () => new UIData(null, 500_016),
  3052: () => {
    gd.serv.openDay = 2;
    return new UIData(cm.activitys[500_617]);
  },
  3054: () => offer(500_604),
  3063: () => new UIData(null, 500_501),
  3077: () => offer(570_001),
  3081: () => new UIData(null, 500_502),
});
