import { recyclingWindow } from '../../core/doors';
import { feature } from '../../core/features';
import { recycleTips } from '../doors';
import { RecyclePop } from './RecyclePop';
import { RecycleTipsDialog } from './RecycleTipsDialog';

feature({
  windows: { [recyclingWindow.type]: RecyclePop, [recycleTips.type]: RecycleTipsDialog },
  standing: { [recyclingWindow.type]: { aside: true, withBag: { at: [20, -232], bag: [-575, -232] }, behind: true } },
  stage: 'forge',
});
