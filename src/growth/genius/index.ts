import { furnace } from '../../core/doors';
import { feature } from '../../core/features';
import { talentAttributes, talentDetail, talentHub, talentSkill } from '../doors';
import * as controls from './controls';
import { Talent0AttrPanel, Talent0SeePanel, TalentBuySkill } from './dialogs';
import { geniusHints } from './hints';
import { Talent0Panel } from './Talent0Panel';
import { TalentData } from './TalentData';
import { TalentPop } from './TalentPop';

feature({
  hints: geniusHints,
  stores: { talent: TalentData },
  controls,
  stage: 'stars',
  windows: {
    [talentHub.type]: TalentPop,
    [talentDetail.type]: Talent0SeePanel,
    [talentAttributes.type]: Talent0AttrPanel,
    [talentSkill.type]: TalentBuySkill,
  },
  pages: { Talent0Panel },
  tabs: { Talent0Panel: { window: furnace.type, tab: 15, name: '天赋' } },
});
