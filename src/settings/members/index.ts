import { feature } from '../../core/features';
import { SuperVipPop, SuperVipSeniorPop } from './windows';

feature({ windows: { 567: SuperVipPop, 821: SuperVipSeniorPop } });
