/*
 * Gives four windows one shared talent state, with the levels of five skill groups; sample 486
 * also opens the detail of talent 3 once that state is in place.
 */
import { indexes } from '../../src/config/indexes';
import { gd } from '../../src/core/live';
import { talentDetail } from '../../src/growth/doors';
import { addRows, content, samples } from '../game';

addRows({ talent: indexes.talentIds!.talent!(content.tables.talentIds as never) as never });

function learn(): void {
  gd.talent.talentInfo = { geniusCount: 5, geniusLevel: 8, geniusExp: 0 };
  gd.talent.talentSkillInfo = [5, 3, 2, 1, 2].map((level, at) => ({ sId: 0, group: at + 1, level }));
}
samples[485] = samples[487] = samples[493] = learn;
samples[486] = () => {
  learn();
  talentDetail.open(3);
};
