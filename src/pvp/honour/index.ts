import { feature } from '../../core/features';
import { ChooseNewSkillPop } from './ChooseNewSkillPop';
import { HonourBattleData } from './HonourBattleData';
import { KuafuHonourBattleTitle } from './KuafuHonourBattleTitle';
import { KuafuCaptureStrongholdPop, KuafuHonourBattlePop, KuafuQXZLPop } from './pages';
import { H5KuafuQxzlCtrlRank, KuafuCaptureStrongholdRank, KuafuHonourBattleRank } from './rankings';

feature({
  windows: {
    684: H5KuafuQxzlCtrlRank,
    685: H5KuafuQxzlCtrlRank,
    741: KuafuHonourBattleRank,
    742: KuafuHonourBattleTitle,
    752: ChooseNewSkillPop,
    753: KuafuCaptureStrongholdRank,
    763: H5KuafuQxzlCtrlRank,
  },
  pages: { KuafuCaptureStrongholdPop, KuafuHonourBattlePop, KuafuQXZLPop },
  stores: { honourbattle: HonourBattleData },
  stage: 'arena',
});
