import { refining } from '../../core/doors';
import { feature } from '../../core/features';
import { NewCuilianPop } from './NewCuilianPop';

feature({ windows: { [refining.type]: NewCuilianPop }, stage: 'forge' });
