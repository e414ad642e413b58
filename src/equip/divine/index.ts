import { rebirthHub } from '../../core/doors';
import { feature } from '../../core/features';
import { divineExchange, divineSkillTip, divineStrengthening, divineTip } from '../doors';
import * as controls from './controls';
import { SBItemReplaceAlert } from './SBItemReplaceAlert';
import { SBqiangHuaPanel } from './SBqiangHuaPanel';
import { SBTipsSimplePanel } from './SBTipsSimplePanel';
import { ShenBingSkillTips } from './ShenBingSkillTips';
import { ShenbingData } from './ShenbingData';
import { ShenbingPanel } from './ShenbingPanel';

feature({
  stores: { shenbing: ShenbingData },
  controls,
  stage: 'clouds',
  windows: {
    [divineStrengthening.type]: SBqiangHuaPanel,
    [divineTip.type]: SBTipsSimplePanel,
    [divineSkillTip.type]: ShenBingSkillTips,
    [divineExchange.type]: SBItemReplaceAlert,
  },
  pages: { ShenbingPanel },
  tabs: { ShenbingPanel: { window: rebirthHub.type, tab: 10, name: '神兽' } },
});
