import { feature } from '../../core/features';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { genreTask, swordGenre } from '../doors';
import * as controls from './controls';
import { FeiJianData } from './FeiJianData';
import { FjlpFeiJianPanel } from './FjlpFeiJianPanel';
import { FjlpLiuPaiPanel } from './FjlpLiuPaiPanel';
import { FjlpTaskDialog } from './FjlpTaskDialog';
import { genreHints } from './hints';

/** The flying sword, and the genre whose skills it unlocks. */
class FjlpPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    0: { name: '飞剑', page: 'FjlpFeiJianPanel' },
    1: { name: '流派', page: 'FjlpLiuPaiPanel' },
  };
}

feature({
  hints: genreHints,
  stores: { feijian: FeiJianData },
  controls,
  stage: 'bamboo',
  windows: { [swordGenre.type]: FjlpPop, [genreTask.type]: FjlpTaskDialog },
  pages: { FjlpFeiJianPanel, FjlpLiuPaiPanel },
});
