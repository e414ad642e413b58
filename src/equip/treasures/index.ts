import { feature } from '../../core/features';
import { NpcTreasurePanel } from './NpcTreasurePanel';

feature({ windows: { 699: NpcTreasurePanel } });
