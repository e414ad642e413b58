import { feature } from '../core/features';
import { ArmTipsSimple } from './equip/ArmTipsSimple';
import './TipsManager';
import { ToolTipsSimple } from './item/ToolTipsSimple';
import { NormalTips, NormalTips2, NormalTips3, NormalTips4 } from './textTips';

feature({
  tips: { 0: ArmTipsSimple, 1: ToolTipsSimple, 5: NormalTips, 8: NormalTips2, 9: NormalTips3, 10: NormalTips4 },
});
