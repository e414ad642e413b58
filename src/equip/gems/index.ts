import { feature } from '../../core/features';
import { gemWindow } from '../doors';
import { BaoshiData } from './BaoshiData';
import { BaoshiPop } from './BaoshiPop';
import * as controls from './controls';
import { NewBaoshiPanel } from './NewBaoshiPanel';

feature({ windows: { [gemWindow.type]: BaoshiPop }, pages: { NewBaoshiPanel }, stores: { baoshi: BaoshiData }, controls, stage: 'forge' });
