import { splitNum } from '../../config/split';
import { npcTransfers } from '../../core/doors';
import { cm } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { NpcRow } from '../../scene/rows';
import { Logic } from '../../util/Logic';
import { NpcBoard } from './NpcBoard';
import { NpcDialogItem } from './NpcDialogItem';
import { answer, placeName } from './NpcPanel';

const CELL = answer(190);
const NpcDeliverItem1Skin = skin('NpcDeliverItem1Skin', CELL);

/** A place in a list of teleports, with a lock as long as its need isn't met. */
class NpcDeliverItem1 extends withSkin(NpcDialogItem<{ deliverId: number }>, NpcDeliverItem1Skin) {
  protected override dataChanged(): void {
    const place = cm.deliver[this.row?.deliverId ?? 0];
    this.say(place ? placeName(place) : '');
    this.img_go.source = Logic.checkCondition(place?.condition) ? 'ui:arrow.right' : 'ui:icon:padlock:9AA7A3:5D6B70';
  }
}

const NpcDeliverSkin = skin('NpcDeliverSkin', {
  frame: 'dialog',
  w: 440,
  parts: {
    txt_title: {},
    txt_desc: { w: 400, wrap: true, size: 16, pitch: 25, style: 'strong' },
    scro_deliver: { w: 400, h: 244 },
    list_deliver: { in: 'scro_deliver', cell: NpcDeliverItem1, layout: tile({ columns: 2, gap: 12 }) },
  },
  rows: `txt_desc
         scro_deliver`,
});

/** The many places of a coachman. */
export class NpcDeliver extends withSkin(NpcBoard, NpcDeliverSkin) {
  protected override myCreated(): void {
    this.list_deliver.selectable = false;
    this.listen(this.list_deliver, 'itemTap', ({ item }) => this.go((item as { deliverId: number }).deliverId));
  }

  protected override offer(npc: NpcRow): void {
    this.list_deliver.data = splitNum(npc.deliver).map(deliverId => ({ deliverId }));
  }

  private go(deliverId: number): void {
    if (Logic.deliverToFindNpc(deliverId, true)) npcTransfers.close();
  }
}
