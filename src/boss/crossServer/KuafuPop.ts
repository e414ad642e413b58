import { hubPage } from '../../core/doors';
import { windowSkin } from '../hub/bossWindow';
import { pageWindow } from '../hub/pageWindow';
import { MapBossList } from '../lists/MapBossList';
import { LOWER } from '../parts/board';

/** The types of the maps on which servers meet. */
const Shared = { contest: 16, sky: 12 } as const;

/** The bosses of such maps, beginning with the one for whom the player has come. */
const bossesOf = (mapType: number) =>
  class extends MapBossList {
    constructor() {
      super(false);
    }
    override refr(): void {
      super.refr();
      const [, , map = 0] = hubPage.toldTo(this);
      this.showTab({ mapType, lists: () => true }, map);
    }
  };

export const kuafuPages = { KuafuContestBosses: bossesOf(Shared.contest), KuafuSkyBosses: bossesOf(Shared.sky) };

/** The bosses for which players of several servers fight. */
export const KuafuPop = pageWindow(windowSkin('KuafuPopSkin', LOWER), {
  1: { name: '争霸', title: '跨服首领', page: 'KuafuContestBosses' },
  2: { name: '天空', title: '天空首领', page: 'KuafuSkyBosses' },
});
