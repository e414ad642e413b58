import { feature } from '../../core/features';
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
  windows: { 485: TalentPop, 486: Talent0SeePanel, 487: Talent0AttrPanel, 493: TalentBuySkill },
  pages: { Talent0Panel },
  tabs: { Talent0Panel: { window: 560, tab: 15, name: '天赋' } },
});
