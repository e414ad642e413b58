import { asuraHub } from '../../core/doors';
import { feature } from '../../core/features';
import { XiuLuoHuanhuaPanel, ZhanlingHuanhuaPanel2 } from './families';
import { ZhanlingJueXingPanel, ZhanlingTuPoPanel } from './steps';
import { ZhanlingHuanhuaPanel } from './ZhanlingHuanhuaPanel';

feature({
  stage: 'bamboo',
  pages: { XiuLuoHuanhuaPanel, ZhanlingHuanhuaPanel, ZhanlingHuanhuaPanel2, ZhanlingJueXingPanel, ZhanlingTuPoPanel },
  tabs: { XiuLuoHuanhuaPanel: { window: asuraHub.type, tab: 4, name: '幻化', title: '修罗幻化' } },
});
