import { areaMap } from '../../core/doors';
import { feature } from '../../core/features';
import { MapPanel } from './MapPanel';

feature({ windows: { [areaMap.type]: MapPanel }, stage: 'crystal' });
