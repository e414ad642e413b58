import { feature } from '../core/features';
import { H5SkillPop, SkillAwakenPop } from './H5SkillPop';
import { HuashenData } from './HuashenData';
import { LingbaoData } from './LingbaoData';
import { LongWenAlert } from './LongWenAlert';
import { OtherRolePop } from './OtherRolePop';
import { RoleKeYinPop } from './RoleKeYinPop';
import { RoleLongGuPop } from './RoleLongGuPop';
import { RoleLunHuiPop } from './RoleLunHuiPop';
import { RolePop } from './RolePop';
import { RolePop_jn } from './RolePop_jn';
import { RolePop_pmzb } from './RolePop_pmzb';
import { RolePop_role } from './RolePop_role';
import { RolePop_zb } from './RolePop_zb';
import { RolePop_zhuanShu } from './RolePop_zhuanShu';
import { RolePop_zs } from './RolePop_zs';
import { RolePop_zt } from './RolePop_zt';
import { RolePopFashion } from './RolePopFashion';
import { RolePopHunZhuan } from './RolePopHunZhuan';
import { RolePopShengZhuan } from './RolePopShengZhuan';
import { RolePopShenZhuang } from './RolePopShenZhuang';
import { RoleShenQiPop } from './RoleShenQiPop';
import { RoleSiXiangPop } from './RoleSiXiangPop';
import { RoleXinFaPop } from './RoleXinFaPop';
import { ShowEquipSuitPanel } from './ShowEquipSuitPanel';
import { SiXiangPanel } from './SiXiangPanel';
import { SkillAwaken } from './SkillAwaken';
import { SkillData } from './SkillData';
import { SkillPop_tp } from './SkillPop_tp';
import { slotWindows } from './slotWindows';
import { XingXiuPanel } from './XingXiuPanel';
import './hints';

feature({
  windows: {
    ...{ 501: RolePop, 504: H5SkillPop, 609: OtherRolePop, 788: SkillAwakenPop, 873: ShowEquipSuitPanel },
    ...{ 494: RoleLongGuPop, 495: RoleXinFaPop, 502: RoleSiXiangPop, 630: LongWenAlert, 764: RoleShenQiPop, 3018: RoleLunHuiPop },
    ...{ 7690: RoleKeYinPop, 7830: RoleKeYinPop },
    ...slotWindows,
  },
  pages: {
    ...{ RolePop_zb, RolePop_zt, RolePop_role, RolePop_jn, RolePop_zs, SkillAwaken, SkillPop_tp },
    ...{ SiXiangPanel, XingXiuPanel },
    ...{ RolePopFashion, RolePopShengZhuan, RolePop_pmzb, RolePopHunZhuan, RolePopShenZhuang, RolePop_zhuanShu },
  },
  stores: {
    huashen: HuashenData,
    lingbao: LingbaoData,
    skill: SkillData,
  },
});
