import { feature } from '../core/features';
import { CreateRoleUICtrl4 } from './CreateRoleUICtrl4';
import { LoadingUICtrl } from './LoadingUICtrl';

feature({ windows: { 11: LoadingUICtrl, 2000: CreateRoleUICtrl4 }, standing: { 11: { layer: 'topLayer' }, 2000: { layer: 'topLayer' } } });
