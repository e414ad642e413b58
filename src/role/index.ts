import { character, dragonBones, fourSymbols, otherRole, personMenu, skills, suitShown } from '../core/doors';
import { feature } from '../core/features';
import { divineArtefacts, dragonPattern, engravings, mindArts, othersEngravings, rebirthSuits, skillAwakening, zodiac } from './doors';
import { HuashenData } from './HuashenData';
import { LingbaoData } from './LingbaoData';
import { OtherRolePop } from './OtherRolePop';
import { PlayerFuncView } from './PlayerFuncView';
import { RolePop } from './RolePop';
import { RolePop_role } from './RolePop_role';
import { RolePop_zb } from './RolePop_zb';
import { RolePop_zs } from './RolePop_zs';
import { RolePop_zt } from './RolePop_zt';
import { ShowEquipSuitPanel } from './ShowEquipSuitPanel';
import { RolePop_pmzb } from './series/RolePop_pmzb';
import { RolePop_zhuanShu } from './series/RolePop_zhuanShu';
import { RolePopFashion } from './series/RolePopFashion';
import { RolePopHunZhuan } from './series/RolePopHunZhuan';
import { RolePopShengZhuan } from './series/RolePopShengZhuan';
import { RolePopShenZhuang } from './series/RolePopShenZhuang';
import { H5SkillPop, SkillAwakenPop } from './skills/H5SkillPop';
import { RolePop_jn } from './skills/RolePop_jn';
import { SkillAwaken } from './skills/SkillAwaken';
import { SkillPop_tp } from './skills/SkillPop_tp';
import { LongWenAlert } from './slots/LongWenAlert';
import { RoleKeYinPop } from './slots/RoleKeYinPop';
import { RoleLongGuPop } from './slots/RoleLongGuPop';
import { RoleLunHuiPop } from './slots/RoleLunHuiPop';
import { RoleShenQiPop } from './slots/RoleShenQiPop';
import { RoleSiXiangPop } from './slots/RoleSiXiangPop';
import { RoleXinFaPop } from './slots/RoleXinFaPop';
import { SiXiangPanel } from './slots/SiXiangPanel';
import { slotWindows } from './slots/slotWindows';
import { XingXiuPanel } from './slots/XingXiuPanel';
import './hints';
import * as controls from './controls';

feature({
  controls,
  stage: 'valley',
  windows: {
    [character.type]: RolePop,
    [skills.type]: H5SkillPop,
    [otherRole.type]: OtherRolePop,
    [skillAwakening.type]: SkillAwakenPop,
    [personMenu.type]: PlayerFuncView,
    [suitShown.type]: ShowEquipSuitPanel,

    [dragonBones.type]: RoleLongGuPop,
    [mindArts.type]: RoleXinFaPop,
    [fourSymbols.type]: RoleSiXiangPop,
    [dragonPattern.type]: LongWenAlert,
    [divineArtefacts.type]: RoleShenQiPop,
    [rebirthSuits.type]: RoleLunHuiPop,
    [engravings.type]: RoleKeYinPop,
    [othersEngravings.type]: RoleKeYinPop,
    ...slotWindows,
  },
  standing: {
    [character.type]: { aside: true, replaces: otherRole.type, behind: true },
    [otherRole.type]: { aside: true, replaces: character.type },
    [dragonPattern.type]: { aside: true, behind: true },
    [zodiac.type]: { aside: true, behind: true },
  },
  // biome-ignore format: a list, in lines that belong together
  pages: {
    RolePop_zb, RolePop_zt, RolePop_role, RolePop_jn, RolePop_zs, SkillAwaken, SkillPop_tp,
    SiXiangPanel, XingXiuPanel,
    RolePopFashion, RolePopShengZhuan, RolePop_pmzb, RolePopHunZhuan, RolePopShenZhuang, RolePop_zhuanShu,
  },
  stores: {
    huashen: HuashenData,
    lingbao: LingbaoData,
  },
});
