import { feature } from '../../core/features';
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
  windows: { 440: SBqiangHuaPanel, 441: SBTipsSimplePanel, 442: ShenBingSkillTips, 496: SBItemReplaceAlert },
  pages: { ShenbingPanel },
  tabs: { ShenbingPanel: { window: 507, tab: 10, name: '神兽' } },
});
