import { tradeWindow } from '../../core/doors';
import { feature } from '../../core/features';
import { tradeInvitation } from '../doors';
import * as controls from './controls';
import { TradeData } from './TradeData';
import { TradeInviteDialog, TradePop } from './TradePop';

feature({
  stores: { trade: TradeData },
  controls,
  stage: 'market',
  windows: { [tradeWindow.type]: TradePop, [tradeInvitation.type]: TradeInviteDialog },
  standing: { [tradeWindow.type]: { aside: true, withBag: { at: [20, -337], least: 38, bag: [-575, -282], keeps: true }, behind: true } },
});
