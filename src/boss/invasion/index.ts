import { feature } from '../../core/features';
import { HunShouRuQin } from './HunShouRuQin';
import { ShouShenJiangLin } from './ShouShenJiangLin';

feature({ pages: { HunShouRuQin, ShouShenJiangLin }, stage: 'camp' });
