import { feature } from '../../core/features';
import { RecyclePop } from './RecyclePop';
import { RecycleTipsDialog } from './RecycleTipsDialog';

feature({
  windows: { 671: RecyclePop, 791: RecycleTipsDialog },
  standing: { 671: { aside: true, withBag: { at: [20, -232], bag: [-575, -232] } } },
  stage: 'forge',
});
