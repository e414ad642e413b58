import { defineControl, hint, notif } from '../../control/defineControl';
import { gd } from '../../core/live';
import type { In } from '../../net/records';

/** Hands over the footprints with where the change comes from: the record itself may name it. */
const footprints =
  (from?: number) =>
  ({ fightValue, footmarkBean, from: own }: In<198001> & { from?: number }) =>
    gd.foot.updateRoleFootInfo(fightValue, footmarkBean, from ?? own ?? 0);

/** Footprints. */
export const FootControl = defineControl('FootControl', {
  198001: [footprints(2), hint('checkFootLvlUp', true)],
  198002: [notif('player', 'treasures'), footprints(1), hint('checkFootLvlUp', true), () => gd.player.updateActivityAngler()],
  198004: [footprints(), () => gd.player.updateActivityAngler()],
});
