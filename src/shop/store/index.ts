import { feature } from '../../core/features';
import * as controls from './controls';
import { NpcStore } from './NpcStore';
import { StoreData } from './StoreData';
import { StorePop } from './StorePop';
import { StoreCailiaoPop, UnionStore, ZMStorePop } from './storeWindows';
import { ZhanChangStore } from './ZhanChangStore';

feature({
  windows: { 514: UnionStore, 520: StorePop, 644: StoreCailiaoPop, 779: NpcStore, 3067: ZMStorePop },
  pages: { ZhanChangStore },
  stores: { store: StoreData },
  controls,
  stage: 'market',
});
