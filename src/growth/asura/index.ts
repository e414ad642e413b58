import { asuraHub } from '../../core/doors';
import { feature } from '../../core/features';
import { buttons } from './buttons';
import { XiuLuoEquipPanel } from './XiuLuoEquipPanel';
import { XiuLuoPop } from './XiuLuoPop';

feature({ buttons, stage: 'volcano', windows: { [asuraHub.type]: XiuLuoPop }, pages: { XiuLuoEquipPanel } });
