import { feature } from '../../core/features';
import { TradeWindow } from '../TradeData';
import { TradeInviteDialog, TradePop } from './TradePop';

feature({ stage: 'market', windows: { [TradeWindow.offers]: TradePop, [TradeWindow.invitation]: TradeInviteDialog } });
