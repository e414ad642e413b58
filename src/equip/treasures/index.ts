import { feature } from '../../core/features';
import { NpcTreasurePanel } from './NpcTreasurePanel';

feature({ stage: 'vault', windows: { 699: NpcTreasurePanel } });
