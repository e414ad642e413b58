import { areaMap } from '../../core/doors';
import { feature } from '../../core/features';
import { MapPanel } from './MapPanel';

feature({
  windows: { [areaMap.type]: MapPanel },
  standing: { [areaMap.type]: { ofTask: true } },
  stage: 'crystal',
});
