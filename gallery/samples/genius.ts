import { indexes } from '../../src/config/indexes';
import { gd } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { addRows, content, samples } from '../game';

addRows({ talent: indexes.talentIds!.talent!(content.tables.talentIds as never) as never });

const learn =
  (data: unknown = null) =>
  () => {
    gd.talent.talentInfo = { geniusCount: 5, geniusLevel: 8, geniusExp: 0 };
    gd.talent.talentSkillInfo = [5, 3, 2, 1, 2].map((level, at) => ({ sId: 0, group: at + 1, level }));
    return new UIData(data);
  };
samples[485] = learn();
samples[486] = learn(3);
samples[487] = learn();
samples[493] = learn();
