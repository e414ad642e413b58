import { feature } from '../../core/features';
import { careerChange } from '../doors';
import { GMChangeCareer } from './GMChangeCareer';

feature({ stage: 'gate', windows: { [careerChange.type]: GMChangeCareer } });
