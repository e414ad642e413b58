import { feature } from '../core/features';
import { buttons } from './buttons';
import { ShutDownGameDialog } from './ShutDownGameDialog';
import { SystemSetPop } from './SystemSetPop';

feature({
  buttons,
  windows: {
    579: SystemSetPop,
    1007: ShutDownGameDialog,
  },
});
