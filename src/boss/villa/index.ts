import { worldGarden } from '../../core/doors';
import { feature } from '../../core/features';
import { MHBaoKu, MHBingZhong, MHShaCheng } from './MapHall';
import { WorldGarden } from './WorldGarden';

feature({ windows: { [worldGarden.type]: WorldGarden }, pages: { MHBaoKu, MHBingZhong, MHShaCheng }, stage: 'camp' });
