import { feature } from '../core/features';
import { HuashenData } from './HuashenData';
import { LingbaoData } from './LingbaoData';
import { SkillData } from './SkillData';
import './hints';

feature({
  stores: {
    huashen: HuashenData,
    lingbao: LingbaoData,
    skill: SkillData,
  },
});
