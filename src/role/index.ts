import { feature } from '../core/features';
import { H5SkillPop, SkillAwakenPop } from './H5SkillPop';
import { HuashenData } from './HuashenData';
import { LingbaoData } from './LingbaoData';
import { RolePop } from './RolePop';
import { RolePop_jn } from './RolePop_jn';
import { RolePop_pmzb } from './RolePop_pmzb';
import { RolePop_role } from './RolePop_role';
import { RolePop_zb } from './RolePop_zb';
import { RolePop_zhuanShu } from './RolePop_zhuanShu';
import { RolePop_zt } from './RolePop_zt';
import { RolePopFashion } from './RolePopFashion';
import { RolePopHunZhuan } from './RolePopHunZhuan';
import { RolePopShengZhuan } from './RolePopShengZhuan';
import { RolePopShenZhuang } from './RolePopShenZhuang';
import { SkillAwaken } from './SkillAwaken';
import { SkillData } from './SkillData';
import { SkillPop_tp } from './SkillPop_tp';
import './hints';

feature({
  windows: { 501: RolePop, 504: H5SkillPop, 788: SkillAwakenPop },
  pages: {
    ...{ RolePop_zb, RolePop_zt, RolePop_role, RolePop_jn, SkillAwaken, SkillPop_tp },
    ...{ RolePopFashion, RolePopShengZhuan, RolePop_pmzb, RolePopHunZhuan, RolePopShenZhuang, RolePop_zhuanShu },
  },
  stores: {
    huashen: HuashenData,
    lingbao: LingbaoData,
    skill: SkillData,
  },
});
