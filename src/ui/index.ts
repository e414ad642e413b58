import { feature } from '../core/features';
import { AnglerData } from './AnglerData';

feature({ stores: { angler: AnglerData } });
