import { forgeHub } from '../../core/doors';
import { feature } from '../../core/features';
import { NiepanAllPop } from './NiepanAllPop';
import { NiepanPanel } from './NiepanPanel';
import { NiepanPop2 } from './NiepanPop2';

feature({ windows: { [forgeHub.type]: NiepanAllPop }, pages: { NiepanPanel, NiepanPop2 }, stage: 'forge' });
