import { feature } from '../../core/features';
import { FirstChargeDialog, FirstChargeDialog1 } from './FirstChargeDialog';
import { NewFirstChargezhigou } from './NewFirstChargezhigou';
import { FirstChargeDialog2, FirstChargeDialog3, FirstChargeTip } from './prompts';

feature({
  windows: {
    510: NewFirstChargezhigou,
    550: FirstChargeDialog,
    551: FirstChargeDialog2,
    555: FirstChargeDialog3,
    3045: FirstChargeDialog1,
  },
  pages: { FirstChargeTip },
  stage: 'market',
});
