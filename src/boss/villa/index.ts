import { feature } from '../../core/features';
import { MHBaoKu, MHBingZhong, MHShaCheng } from './MapHall';
import { WorldGarden } from './WorldGarden';

feature({ windows: { 583: WorldGarden }, pages: { MHBaoKu, MHBingZhong, MHShaCheng }, stage: 'camp' });
