import { feature } from '../../core/features';
import { GmPop } from './GmPop';
import { LiveAssist } from './LiveAssist';
import { ModelChange } from './ModelChange';

feature({ windows: { 677: LiveAssist, 901: GmPop, 904: ModelChange }, standing: { 904: { aside: true } } });
