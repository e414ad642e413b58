import {
  assistResult,
  fightResult,
  ladderResult,
  nestResult,
  robberyResult,
  trialFailed,
  trialResult,
  wheelReward,
} from '../../core/doors';
import { invasionResult, wonBuff } from '../doors';
import { FightBuffPop, FightMoChaoResultPop, FightQunXingFailPop } from './endings';
import { FightNestResultPop } from './FightNestResultPop';
import { FightResultOrUnionLz } from './FightResultOrUnionLz';
import { FightResultPop, FightResultShiLianPop } from './FightResultPop';
import { FightTianTiResultPop } from './FightTianTiResultPop';
import { FightUnionAssistResultPop } from './FightUnionAssistResultPop';
import { ZhuanpanReward } from './ZhuanpanReward';

/** The windows that tell how something has ended, by their type. */
export const results = {
  [robberyResult.type]: FightMoChaoResultPop,
  [trialResult.type]: FightResultShiLianPop,
  [wheelReward.type]: ZhuanpanReward,
  [ladderResult.type]: FightTianTiResultPop,
  [fightResult.type]: FightResultPop,
  [nestResult.type]: FightNestResultPop,
  [wonBuff.type]: FightBuffPop,
  [trialFailed.type]: FightQunXingFailPop,
  [invasionResult.type]: FightResultOrUnionLz,
  [assistResult.type]: FightUnionAssistResultPop,
};
