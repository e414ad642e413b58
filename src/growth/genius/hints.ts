import type { Table } from '../../config/cm';
import type { TalentLevelRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { hints, open, reset } from '../../ui/hints/hint';

declare module '../../config/rows' {
  interface TalentLevelRow {
    upgrade?: number;
  }
}

declare module '../../config/cm' {
  interface Cm {
    talentLevel: Table<TalentLevelRow>;
  }
}

const TALENT_ITEM = 8001;

export const geniusHints = hints({
  checkTreasureJMAnger: {
    flag: 'talentHint',
    on: ['Talent0Panel', 560],
    gates: [() => gd.talent.talentInfo, open(560, 15), reset],
    when() {
      const { geniusLevel, geniusCount } = gd.talent.talentInfo!;
      const needed = cm.talentLevel[geniusLevel]?.upgrade;
      return geniusCount > 0 || (!!needed && gd.bag.getCount(TALENT_ITEM, true) >= needed);
    },
  },
});
type GeniusHints = typeof geniusHints;
declare module '../../ui/AnglerData' {
  interface Hints extends GeniusHints {}
}
