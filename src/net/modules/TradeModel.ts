import { defineModel } from '../defineModel';

/** Trading face to face. The layout is ours. */
export const TradeModel = defineModel('TradeModel', 356, {
  in: {},
  out: {
    6: ['v'], // 5 when the partner has gone
  },
});
