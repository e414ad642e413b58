import { cm, gd } from '../../core/live';
import { places } from '../../engine/layouts';
import type { FormFace } from '../forms/FormCard';
import { isOwned, mountPicture, mounts } from '../forms/mountRows';
import { Rider } from '../forms/Rider';
import { CompoundPage, type Series } from './CompoundPage';

const CELL = { left: 12, right: 278, top: 60, step: 72 };
const SLOTS = [220, 221, 222, 223, 224, 225, 226, 227];
const around = SLOTS.map((_, i) => [i % 2 ? CELL.right : CELL.left, CELL.top + Math.floor(i / 2) * CELL.step] as const);

/** The equipment of the mounts. The first mount is listed before anybody owns it. */
export class ZLEquipCompoundPanel extends CompoundPage {
  protected override readonly places = places(around);
  private rider: Rider | null = null;

  protected override get series(): Series {
    return {
      recipes: gd.zhanling.upgrade,
      slots: SLOTS,
      table: gd.player.zhSSD,
      makesFirst: true,
      isOwned,
      hint: (mount, place, slot) => gd.angler.checkZLCompoundBySubtype(mount, place, slot),
      owners: listed,
    };
  }
  protected override showOwner({ id }: FormFace): void {
    this.txt_level.text = cm.title[id]?.name;
    this.rider ??= new Rider(this.grp_model, 175, 330);
    this.rider.show(id);
  }
}

function listed(): FormFace[] {
  const first = cm.zhanlingup[1]?.title ?? 0;
  const others = mounts().filter(({ id }) => id !== first && cm.zhanhunqihe[id] && isOwned(id));
  return [cm.title[first], ...others]
    .filter(row => row !== undefined)
    .map(row => ({
      id: row.id,
      name: row.name ?? '',
      icon: mountPicture(row),
      isOwned: isOwned(row.id),
      isWorn: gd.player.zuoqi === row.id,
      hint: gd.angler.checkZLCompoundByType(row.id),
    }));
}
