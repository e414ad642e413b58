import { battleCountdown } from '../core/doors';
import { feature } from '../core/features';
import { gd } from '../core/live';
import { castleDonation, contestFighter, duelHub, matchHub, strongholdRewards } from './doors';
import { KuafuCaptureStrongholdReward } from './honour/prizes';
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
    [castleDonation.type]: hub({ 0: { name: '', title: '沙城捐赠', page: 'SbkDonatePanel' } }),
    [strongholdRewards.type]: KuafuCaptureStrongholdReward,
    [contestFighter.type]: KuafuWzzbRank,
    [battleCountdown.type]: KuaFuTvTCountdown,
    [matchHub.type]: hub({
      0: {
        name: '',
        title: '决战云州',
        page: 'KuaFuTvTPop',
        hint: () => gd.tvt.checkMatchRewardHint() || gd.tvt.checkTvTBmHint(),
      },
    }),
    [duelHub.type]: hub({ 0: { name: '', title: '秘境夺宝', page: 'KuafuDuelPanel', hint: angler => angler.duelHint } }),
  },
  standing: {
    [matchHub.type]: { endsWithMap: true },
    [duelHub.type]: { endsWithMap: true },
  },
  stores: {
    paodian: PaoDianData,
    xdRace: XdRaceData,
  },
});
