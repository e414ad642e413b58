import { battleCountdown } from '../core/doors';
import { feature } from '../core/features';
import { gd } from '../core/live';
import { contestFighter } from './doors';
import { KuafuCaptureStrongholdReward, PRIZES } from './honour/prizes';
import { KuafuWzzbRank } from './king/windows';
import { PaoDianData } from './PaoDianData';
import { hub } from './parts/hub';
import { KuaFuTvTCountdown } from './tvt/KuaFuTvTCountdown';
import { XdRaceData } from './XdRaceData';
import './hints';
import { buttons } from './buttons';
import * as controls from './controls';

feature({
  buttons,
  controls,
  stage: 'arena',
  windows: {
    464: hub({ 0: { name: '', title: '沙城捐赠', page: 'SbkDonatePanel' } }),
    [PRIZES]: KuafuCaptureStrongholdReward,
    [contestFighter.type]: KuafuWzzbRank,
    [battleCountdown.type]: KuaFuTvTCountdown,
    664: hub({
      0: {
        name: '',
        title: '决战云州',
        page: 'KuaFuTvTPop',
        hint: () => gd.tvt.checkMatchRewardHint() || gd.tvt.checkTvTBmHint(),
      },
    }),
    3025: hub({ 0: { name: '', title: '秘境夺宝', page: 'KuafuDuelPanel', hint: angler => angler.duelHint } }),
  },
  stores: {
    paodian: PaoDianData,
    xdRace: XdRaceData,
  },
});
