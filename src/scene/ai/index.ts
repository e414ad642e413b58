import { feature } from '../../core/features';
import { emIns } from '../../core/live';

feature({
  needsHero: { fight: () => !!emIns.firstPlayer?.ai?.isKept(emIns.firstPlayer) },
  delaysStory: { drops: () => !!emIns.firstPlayer?.ai?.gathers() },
});
