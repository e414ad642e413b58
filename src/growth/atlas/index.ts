import { feature } from '../../core/features';
import { TuJianPanel } from './TuJianPanel';

feature({ pages: { TuJianPanel } });
