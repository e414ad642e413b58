import { feature } from '../../core/features';
import { GMChangeCareer } from './GMChangeCareer';

feature({ windows: { 635: GMChangeCareer } });
