import { feature } from '../../core/features';
import { BloodMainView } from './BloodMainView';

feature({ windows: { 199: BloodMainView }, standing: { 199: { layer: 'mainLayer' } }, stage: 'crystal' });
