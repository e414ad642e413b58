import { feature } from '../../core/features';
import { BaoshiData } from './BaoshiData';
import { BaoshiPop } from './BaoshiPop';
import * as controls from './controls';
import { NewBaoshiPanel } from './NewBaoshiPanel';

feature({ windows: { 646: BaoshiPop }, pages: { NewBaoshiPanel }, stores: { baoshi: BaoshiData }, controls, stage: 'forge' });
