import { feature } from '../../core/features';
import { FuWenEquipPanel } from './FuWenEquipPanel';

feature({ pages: { FuWenEquipPanel }, stage: 'forge' });
