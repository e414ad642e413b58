import { constellationTips, lordNotice, lordRecords } from '../../core/doors';
import { feature } from '../../core/features';
import { ActivityWlszAlert } from './ActivityWlszAlert';
import { ActivityWlszAlertLog } from './ActivityWlszAlertLog';
import { H5XingDouAlert } from './H5XingDouAlert';

/** Windows about bosses that belong to whom they fall to. */
feature({
  stage: 'camp',
  windows: { [lordNotice.type]: ActivityWlszAlert, [lordRecords.type]: ActivityWlszAlertLog, [constellationTips.type]: H5XingDouAlert },
  standing: { [constellationTips.type]: { endsWithMap: true, leadsAbout: true } },
});
