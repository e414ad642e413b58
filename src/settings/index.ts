import { playingTimeOver } from '../core/doors';
import { feature } from '../core/features';
import { buttons } from './buttons';
import { systemSettings } from './doors';
import { ShutDownGameDialog } from './ShutDownGameDialog';
import { SystemSetPop } from './SystemSetPop';

feature({
  buttons,
  standing: { [systemSettings.type]: { switches: true } },
  windows: {
    [systemSettings.type]: SystemSetPop,
    [playingTimeOver.type]: ShutDownGameDialog,
  },
});
