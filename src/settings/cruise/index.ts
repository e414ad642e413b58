import { cruise } from '../../core/doors';
import { feature } from '../../core/features';
import { gd } from '../../core/live';
import { XunHangData } from './XunHangData';
import { XunHangPanel } from './XunHangPanel';
import { XunHangPop } from './XunHangPop';

feature({
  windows: { [cruise.type]: XunHangPop },
  pages: { XunHangPanel },
  stores: { xunhang: XunHangData },
  needsHero: { cruise: () => gd.way.by !== 'story' && gd.xunhang.cruises },
});
