import { feature } from '../../core/features';
import { NewCuilianPop } from './NewCuilianPop';

feature({ windows: { 537: NewCuilianPop }, stage: 'forge' });
