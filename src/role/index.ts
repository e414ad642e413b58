import { feature } from '../core/features';
import { HuashenData } from './HuashenData';
import { LingbaoData } from './LingbaoData';
import { RolePop } from './RolePop';
import { RolePop_zb } from './RolePop_zb';
import { SkillData } from './SkillData';
import './hints';

feature({
  windows: { 501: RolePop },
  pages: { RolePop_zb },
  stores: {
    huashen: HuashenData,
    lingbao: LingbaoData,
    skill: SkillData,
  },
});
