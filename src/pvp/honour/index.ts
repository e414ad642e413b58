import { campBattleRanks, honourTitle, strongholdRanking } from '../../core/doors';
import { feature } from '../../core/features';
import { battleBoon, campBattleOrder, campBattlePlaces, honourRanks } from '../doors';
import { ChooseNewSkillPop } from './ChooseNewSkillPop';
import { HonourBattleData } from './HonourBattleData';
import { KuafuHonourBattleTitle } from './KuafuHonourBattleTitle';
import { KuafuCaptureStrongholdPop, KuafuHonourBattlePop, KuafuQXZLPop } from './pages';
import { H5KuafuQxzlCtrlRank, KuafuCaptureStrongholdRank, KuafuHonourBattleRank } from './rankings';

feature({
  windows: {
    [campBattlePlaces.type]: H5KuafuQxzlCtrlRank,
    [campBattleOrder.type]: H5KuafuQxzlCtrlRank,
    [honourRanks.type]: KuafuHonourBattleRank,
    [honourTitle.type]: KuafuHonourBattleTitle,
    [battleBoon.type]: ChooseNewSkillPop,
    [strongholdRanking.type]: KuafuCaptureStrongholdRank,
    [campBattleRanks.type]: H5KuafuQxzlCtrlRank,
  },
  standing: { [honourTitle.type]: { layer: 'mainLayer', tellsScore: true }, [strongholdRanking.type]: { leadsOut: true } },
  pages: { KuafuCaptureStrongholdPop, KuafuHonourBattlePop, KuafuQXZLPop },
  stores: { honourbattle: HonourBattleData },
  stage: 'arena',
});
