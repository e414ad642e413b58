import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const GossipControl = defineControl('GossipControl', {
  216001: r => gd.gossip.updateInfo(r),
  216002: r => gd.gossip.updateBaGuaBag(r),
  216006: r => gd.gossip.changeBag(r),
});
