import { targetLife } from '../../core/doors';
import { feature } from '../../core/features';
import { BloodMainView } from './BloodMainView';

feature({
  windows: { [targetLife.type]: BloodMainView },
  standing: { [targetLife.type]: { layer: 'mainLayer', spared: 'whole' } },
  stage: 'crystal',
});
