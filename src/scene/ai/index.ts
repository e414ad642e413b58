import { feature } from '../../core/features';
import { emIns, gd } from '../../core/live';

const own = () => emIns.firstPlayer?.ai;

feature({
  // Where the story has led him, beasts never end.
  needsHero: { fight: () => gd.way.by !== 'story' && !!own()?.isAtWork(emIns.firstPlayer!) },
  delaysStory: { drops: () => !!own()?.gathers() },
});
