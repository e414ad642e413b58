import { feature } from '../../core/features';
import * as controls from './controls';
import { TradeData, TradeWindow } from './TradeData';
import { TradeInviteDialog, TradePop } from './TradePop';

feature({
  stores: { trade: TradeData },
  controls,
  stage: 'market',
  windows: { [TradeWindow.offers]: TradePop, [TradeWindow.invitation]: TradeInviteDialog },
  standing: { [TradeWindow.offers]: { aside: true, withBag: { at: [20, -337], least: 38, bag: [-575, -282], keeps: true } } },
});
