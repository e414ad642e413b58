import { feature } from '../../core/features';
import { AIGuaJi } from './AIGuaJi';
import { AIGuaJiData } from './AIGuaJiData';
import { AIGuaJiLog } from './AIGuaJiLog';
import * as controls from './controls';
import { SelectMap } from './SelectMap';

feature({ windows: { 680: SelectMap }, pages: { AIGuaJi, AIGuaJiLog }, stores: { aiguaji: AIGuaJiData }, controls });
