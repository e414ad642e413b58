import { FightBuffPop, FightMoChaoResultPop, FightQunXingFailPop } from './endings';
import { FightNestResultPop } from './FightNestResultPop';
import { FightResultOrUnionLz } from './FightResultOrUnionLz';
import { FightResultPop, FightResultShiLianPop } from './FightResultPop';
import { FightTianTiResultPop } from './FightTianTiResultPop';
import { FightUnionAssistResultPop } from './FightUnionAssistResultPop';
import { ZhuanpanReward } from './ZhuanpanReward';

/** The windows that tell how something has ended, by their type. */
export const results = {
  483: FightMoChaoResultPop,
  730: FightResultShiLianPop,
  740: ZhuanpanReward,
  772: FightTianTiResultPop,
  789: FightResultPop,
  790: FightNestResultPop,
  794: FightBuffPop,
  797: FightQunXingFailPop,
  804: FightResultOrUnionLz,
  839: FightUnionAssistResultPop,
};
