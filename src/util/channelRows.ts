import { rowsOf } from '../config/cm';
import { cm } from '../core/live';
import { Vars } from '../core/settings';
import type { SupervipRow } from '../data/player/level';

/** What a channel has for its players. Rows without a channel are those of channel 0. */
export const channelRows = (channel = Number(Vars.$channel)): SupervipRow[] =>
  rowsOf(cm.supervip).filter(row => (Number(row.channel) || 0) === channel);
