import { firstChargeWindow, oldFirstCharge } from '../../core/doors';
import { feature } from '../../core/features';
import { activityPraise, firstDirectPacks, sponsorPraise } from '../doors';
import { FirstChargeDialog, FirstChargeDialog1 } from './FirstChargeDialog';
import { NewFirstChargezhigou } from './NewFirstChargezhigou';
import { FirstChargeDialog2, FirstChargeDialog3, FirstChargeTip } from './prompts';

feature({
  windows: {
    [firstDirectPacks.type]: NewFirstChargezhigou,
    [oldFirstCharge.type]: FirstChargeDialog,
    [sponsorPraise.type]: FirstChargeDialog2,
    [activityPraise.type]: FirstChargeDialog3,
    [firstChargeWindow.type]: FirstChargeDialog1,
  },
  pages: { FirstChargeTip },
  stage: 'market',
});
