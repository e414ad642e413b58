import { guildShop, merchant, store } from '../../core/doors';
import { feature } from '../../core/features';
import { allianceStore, scarceMaterials } from '../doors';
import * as controls from './controls';
import { NpcStore } from './NpcStore';
import { StoreData } from './StoreData';
import { StorePop } from './StorePop';
import { StoreCailiaoPop, UnionStore, ZMStorePop } from './storeWindows';
import { ZhanChangStore } from './ZhanChangStore';

feature({
  windows: {
    [guildShop.type]: UnionStore,
    [store.type]: StorePop,
    [scarceMaterials.type]: StoreCailiaoPop,
    [merchant.type]: NpcStore,
    [allianceStore.type]: ZMStorePop,
  },
  standing: { [store.type]: { switches: true } },
  pages: { ZhanChangStore },
  stores: { store: StoreData },
  controls,
  stage: 'market',
});
