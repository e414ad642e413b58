import { rowsOf } from '../../src/config/cm';
import { Item } from '../../src/config/item';
import { cm, gd } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { Long } from '../../src/net/Long';
import { cellRecord } from '../../src/ui/item/CellRecord';
import { samples } from '../game';

/** The character wears the best piece of each slot that there is. */
function dressUp(): void {
  const best = [...rowsOf(cm.item)].sort((a, b) => (a[Item.quality] ?? 0) - (b[Item.quality] ?? 0));
  for (const row of best) {
    const [slot = 0, id = 0] = [row[Item.slot], row[Item.id]];
    if (!slot || (row[Item.career] && row[Item.career] !== gd.player.career)) continue;
    gd.player.equipInfo[slot] = Object.assign(Object.create(null), cellRecord(id), { index: slot, lid: Long.createLongFromNumber(slot) });
  }
  Object.assign(gd.player, { roleName: '青衫不改', fashionWing: 302 });
}

samples[501] = () => {
  dressUp();
  return new UIData();
};
