import { superVipWindow } from '../../core/doors';
import { feature } from '../../core/features';
import { seniorMembers } from '../doors';
import { SuperVipPop, SuperVipSeniorPop } from './windows';

feature({ windows: { [superVipWindow.type]: SuperVipPop, [seniorMembers.type]: SuperVipSeniorPop } });
