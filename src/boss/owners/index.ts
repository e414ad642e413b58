import { feature } from '../../core/features';
import { ActivityWlszAlert } from './ActivityWlszAlert';
import { ActivityWlszAlertLog } from './ActivityWlszAlertLog';
import { H5XingDouAlert } from './H5XingDouAlert';

/** Windows about bosses that belong to whom they fall to. */
feature({ stage: 'camp', windows: { 405: ActivityWlszAlert, 406: ActivityWlszAlertLog, 823: H5XingDouAlert } });
