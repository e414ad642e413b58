import { feature } from '../../core/features';
import { ShengyuPop } from './ShengyuPop';

feature({ pages: { ShengyuPop }, stage: 'camp' });
