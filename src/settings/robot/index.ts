import { feature } from '../../core/features';
import { huntingMap } from '../doors';
import { AIGuaJi } from './AIGuaJi';
import { AIGuaJiData } from './AIGuaJiData';
import { AIGuaJiLog } from './AIGuaJiLog';
import * as controls from './controls';
import { SelectMap } from './SelectMap';

feature({ windows: { [huntingMap.type]: SelectMap }, pages: { AIGuaJi, AIGuaJiLog }, stores: { aiguaji: AIGuaJiData }, controls });
