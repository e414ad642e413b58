import { feature } from '../core/features';
import { gd } from '../core/live';
import { AsuramData } from './AsuramData';
import { ChatData } from './ChatData';
import { LiLianData } from './LiLianData';
import { TaskData } from './TaskData';
import { YaBiaoData } from './YaBiaoData';
import './hints';
import { buttons } from './buttons';
import * as controls from './controls';

feature({
  buttons,
  controls,
  needsHero: { cart: () => gd.yabiao.isHere },
  stage: 'gate',
  stores: {
    asuram: AsuramData,
    chat: ChatData,
    lilian: LiLianData,
    task: TaskData,
    yabiao: YaBiaoData,
  },
});
