/*
 * Shows the atlas page with a partly collected set.
 */
import { cm, gd } from '../../src/core/live';
import { TuJianPanel } from '../../src/growth/atlas/TuJianPanel';
import { scenes } from '../game';
import { pageScene } from '../props';

scenes['equipment atlas'] = pageScene(TuJianPanel, undefined, () => {
  const { id, ...columns } = cm.illustrated[1]![1]!;
  // Keeps the values of columns starting with "subType"; the first five count as owned.
  const pieces = Object.entries(columns).flatMap(([column, piece]) => (column.startsWith('subType') ? [Number(piece)] : []));
  gd.player.tuJianData = { [id]: { equipId: pieces.slice(0, 5), hasReward: false } };
});
