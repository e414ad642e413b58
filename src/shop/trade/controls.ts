import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const TradeControl = defineControl('TradeControl', {
  356002: r => gd.trade.setInvitation(r),
  356003: r => gd.trade.setPartner(r),
  356004: r => gd.trade.setStep(r),
});
