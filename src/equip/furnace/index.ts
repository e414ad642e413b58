import { furnace } from '../../core/doors';
import { feature } from '../../core/features';
import * as controls from './controls';
import { ShenBaoData } from './ShenBaoData';
import { YiHuoPanel } from './YiHuoPanel';
import { ZhuHunPop } from './ZhuHunPop';

feature({ stores: { shenbao: ShenBaoData }, controls, stage: 'volcano', windows: { [furnace.type]: ZhuHunPop }, pages: { YiHuoPanel } });
