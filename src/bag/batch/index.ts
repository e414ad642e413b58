import { batchCompound, batchExchange } from '../../core/doors';
import { feature } from '../../core/features';
import { batchResolve, batchUse, exchangeRecipe } from '../doors';
import { BatchItemCompoundAlert, ExchangeCompoundAlert } from './BatchItemCompoundAlert';
import { BatchItemExchangeAlert } from './BatchItemExchangeAlert';
import { BatchItemResolveAlert } from './BatchItemResolveAlert';
import { BatchItemUseAlert } from './BatchItemUseAlert';

feature({
  windows: {
    [batchResolve.type]: BatchItemResolveAlert,
    [exchangeRecipe.type]: ExchangeCompoundAlert,
    [batchCompound.type]: BatchItemCompoundAlert,
    [batchUse.type]: BatchItemUseAlert,
    [batchExchange.type]: BatchItemExchangeAlert,
  },
  stage: 'forge',
});
