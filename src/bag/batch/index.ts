import { feature } from '../../core/features';
import { BatchItemCompoundAlert, ExchangeCompoundAlert } from './BatchItemCompoundAlert';
import { BatchItemExchangeAlert } from './BatchItemExchangeAlert';
import { BatchItemResolveAlert } from './BatchItemResolveAlert';
import { BatchItemUseAlert } from './BatchItemUseAlert';

feature({
  windows: {
    500: BatchItemResolveAlert,
    633: ExchangeCompoundAlert,
    634: BatchItemCompoundAlert,
    735: BatchItemUseAlert,
    739: BatchItemExchangeAlert,
  },
  stage: 'forge',
});
