import type { DeliverRow } from '../../config/rows';
import { splitText } from '../../config/split';
import { cm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { NpcRow } from '../../scene/rows';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import { mapPicture } from '../ground/mapPicture';
import { footButton, NpcPanel, panelSkin, placeName, placesOf, WIDTH } from './NpcPanel';

const CARD = { w: WIDTH, h: 74 };
const [MET, MISSING] = [50, 49];

const NpcLostLandItemSkin = skin('NpcLostLandItemSkin', {
  frame: 'row',
  ...CARD,
  parts: {
    img_map: { at: [7, 7], w: 96, h: 60 },
    txt_place: { at: [114, 12], w: 150, style: 'heading' },
    txt_needs: { at: [114, 42], w: 150, size: 14 },
    img_go: { at: [WIDTH - 24, 28], source: 'ui:arrow.right', w: 18, h: 18 },
  },
});

/** A way into the lost land, with what it asks for. */
class NpcLostLandItem extends withSkin(ItemRenderer<DeliverRow>, NpcLostLandItemSkin) {
  protected override dataChanged(): void {
    const { data } = this;
    const map = cm.map[data.toMapId ?? 0];
    this.img_map.source = map ? mapPicture(map, this.img_map.width, this.img_map.height) : null;
    this.txt_place.text = placeName(data);
    this.txt_needs.text = Logic.getConditionListShow(data.condition) || '无要求';
    this.txt_needs.color = getCol(Logic.checkCondition(data.condition) ? MET : MISSING);
  }
}

const NpcLostLandDialogSkin = panelSkin('NpcLostLandDialogSkin', ['scro_offers', 'btn_back'], {
  scro_offers: {},
  list_offers: { in: 'scro_offers', cell: NpcLostLandItem, layout: vertical({ gap: 6 }) },
  btn_back: { ...footButton, look: 'quiet', text: '返回' },
});

/** Opens the ways into the lost land. */
export class NpcLostLandDialog extends withSkin(NpcPanel, NpcLostLandDialogSkin) {
  protected override readonly hasLeave = true;

  protected override initBase(): void {
    super.initBase();
    this.list_offers.selectable = false;
    this.list_offers.on('itemTap', ({ item }) => Logic.deliverToFindNpc(item.id, true));
    this.btn_back.on('tap', () => this.closeUI());
  }
  protected override offer(npc: NpcRow): void {
    if (!npc.deliver) return;
    const [words = '', ...ids] = splitText(splitText(npc.deliver, '|')[1]);
    this.txt_desc.html = words;
    this.list_offers.data = placesOf(ids.join('#'));
  }
}
