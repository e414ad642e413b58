import { feature } from '../../core/features';
import { GMChangeCareer } from './GMChangeCareer';

feature({ stage: 'gate', windows: { 635: GMChangeCareer } });
