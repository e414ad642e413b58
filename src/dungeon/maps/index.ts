import { feature } from '../../core/features';
import { MapPanel } from './MapPanel';

feature({ windows: { 547: MapPanel }, stage: 'crystal' });
