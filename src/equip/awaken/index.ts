import { feature } from '../../core/features';
import { AwakeEquipData } from './AwakeEquipData';
import { AwakeEquipPanel } from './AwakeEquipPanel';
import * as controls from './controls';
import { RolePop_awake } from './RolePop_awake';

feature({ pages: { AwakeEquipPanel, RolePop_awake }, stores: { awake: AwakeEquipData }, controls, stage: 'forge' });
