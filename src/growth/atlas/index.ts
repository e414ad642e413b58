import { feature } from '../../core/features';
import { TuJianPanel } from './TuJianPanel';

feature({ stage: 'library', pages: { TuJianPanel } });
