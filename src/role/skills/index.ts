import { feature } from '../../core/features';
import * as controls from './controls';
import { SkillData } from './SkillData';

feature({ stores: { skill: SkillData }, controls, stage: 'valley' });
