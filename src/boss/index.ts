import { asuraHub, killGoals, swordHub } from '../core/doors';
import { feature } from '../core/features';
import { pageWindow } from '../ui/pageWindow';
import { BossData } from './BossData';
import { bountyPages, bountyWindows } from './bounty';
import * as controls from './controls';
import { kuafuPages } from './crossServer/KuafuPop';
import { pageWindows } from './hub/pageWindows';
import { QnbzPage } from './kills/KillPages';
import { mapBossPage } from './lists/MapBossList';
import { XuanShangData } from './XuanShangData';
import './rows';
import { buttons } from './buttons';

feature({
  buttons,
  stage: 'camp',
  controls,
  stores: {
    boss: BossData,
    xuanShang: XuanShangData,
  },
  windows: {
    [killGoals.type]: pageWindow('QnbzPopSkin', QnbzPage, { w: 604, h: 484, title: '击杀目标' }),
    ...pageWindows,
    ...bountyWindows,
  },
  pages: {
    ...kuafuPages,
    ...bountyPages,
    BossARPGListPop: mapBossPage(1),
    BossBgPop: mapBossPage(7),
  },
  tabs: {
    XiuLuoBossPanel: { window: asuraHub.type, tab: 0, name: '魔域', title: '修罗魔域' },
    FeiJianBossPanel: { window: swordHub.type, tab: 0, name: '剑界' },
  },
});
