import { gd } from '../../../core/live';
import { type ActivityDots, before, besides, goalsMet, Kind, same } from '../../../hud/activity/pageDots';

/** What the pages have to do, for the home screen and the hub. */
export const activityDots = {
  169: { tab: ({ id }) => gd.xunbao.checkXunBaoHint(id) },
  ...before(
    { tab: Kind.payments },
    {
      ...same(
        besides(({ id }) => gd.xunbao.checkXunBaoHint(id) || gd.xunbao.checkXunBaoCostHint(id)),
        172,
        173,
        174,
      ),
      ...same(
        besides(row => gd.xunbao.checkXunBaoHint(row.id) || gd.angler.checkXunBaoCostHint1(row.id) || goalsMet(row)),
        167,
        1671,
      ),
    },
  ),
} satisfies ActivityDots;
