import { npcTreasures } from '../../core/doors';
import { feature } from '../../core/features';
import { NpcTreasurePanel } from './NpcTreasurePanel';

feature({ stage: 'vault', windows: { [npcTreasures.type]: NpcTreasurePanel } });
