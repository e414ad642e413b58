import { attackTip, buffTip, choiceList, monsterTalentTip } from '../core/doors';
import { feature } from '../core/features';
import { plainBuffTip } from './doors';
import { ArmTipsSimple } from './equip/ArmTipsSimple';
import { ThorAttrTip } from './growth/ThorAttrTip';
import { BaoShitaozTip, ShenQiSuitTip, StrengthenSuitTip, XingXiuTip } from './growth/tiers';
import { XianLingTip } from './growth/XianLingTip';
import { ToolTipsSimple } from './item/ToolTipsSimple';
import { Cos_SelectListTips } from './looks/Cos_SelectListTips';
import { CosplaySkillTips } from './looks/CosplaySkillTips';
import { ZhuanBanTip } from './looks/ZhuanBanTip';
import { ShouHuToolTips } from './ShouHuToolTips';
import { SkillTips } from './skills/SkillTips';
import './TipsManager';
import {
  NestTips,
  NormalTips,
  NormalTips2,
  NormalTips3,
  NormalTips4,
  ThorEquipAttrTip,
  ThorSkillTips,
  ZhuZaiSuitSkillTips,
} from './textTips';
import { BuffSmallTips, BuffTips } from './windows/BuffSmallTips';
import { Friend_SelectListTips } from './windows/Friend_SelectListTips';
import { MainAttackTip } from './windows/MainAttackTip';
import { monsterTalentTips } from './windows/monsterTalentTips';

feature({
  tips: {
    0: ArmTipsSimple,
    1: ToolTipsSimple,
    5: NormalTips,
    6: SkillTips,
    7: NestTips,
    8: NormalTips2,
    9: NormalTips3,
    10: NormalTips4,
    13: ShouHuToolTips,
    15: CosplaySkillTips,
    17: ThorSkillTips,
    20: ZhuZaiSuitSkillTips,
    29: ThorAttrTip,
    30: ThorEquipAttrTip,
    36: Cos_SelectListTips,
    37: StrengthenSuitTip,
    38: XianLingTip,
    39: ShenQiSuitTip,
    40: BaoShitaozTip,
    41: XingXiuTip,
    42: ZhuanBanTip,
  },
  windows: {
    [plainBuffTip.type]: BuffTips,
    [choiceList.type]: Friend_SelectListTips,
    [buffTip.type]: BuffSmallTips,
    [monsterTalentTip.type]: monsterTalentTips,
    [attackTip.type]: MainAttackTip,
  },
  standing: {
    [attackTip.type]: { layer: 'messageLayer' },
    [buffTip.type]: { prompt: 'asked' },
    [monsterTalentTip.type]: { prompt: 'asked' },
  },
});
