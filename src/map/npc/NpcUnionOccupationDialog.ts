import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { holderLine, type PointRow } from '../points';
import { NpcPanel, offering, placesOf, WIDTH } from './NpcPanel';

const H = 58;

const NpcUnionOccupationItemSkin = skin('NpcUnionOccupationItemSkin', {
  frame: 'row',
  w: WIDTH,
  h: H,
  parts: {
    txt_name: { at: [14, 7], w: 180, size: 17, font: 'title' },
    txt_holder: { at: [14, 32], w: 180, size: 16 },
    txt_go: { at: [WIDTH - 94, 0], w: 80, h: H, text: '前往', size: 17, align: 'right', valign: 'middle', color: '#F4C566' },
  },
});

/** A place that guilds take, and the guild that holds it. */
class NpcUnionOccupationItem extends withSkin(ItemRenderer<PointRow>, NpcUnionOccupationItemSkin) {
  protected override dataChanged(): void {
    const { text, color } = holderLine(gd.xdRace.XdRaceInfo[this.data.id]);
    this.txt_name.text = this.data.mapName;
    this.txt_holder.runs = [{ text, color }];
  }
}

const NpcUnionOccupationDialogSkin = offering('NpcUnionOccupationDialogSkin', NpcUnionOccupationItem);

/** Tells which guilds hold the places of his row, and sends the player to the one that he taps. */
export class NpcUnionOccupationDialog extends withSkin(NpcPanel, NpcUnionOccupationDialogSkin) {
  protected override initBase(): void {
    super.initBase();
    this.hear(gd.xdRace, { flags: this.offer });
    this.list_offers.on('itemTap', ({ item }) => this.go(item));
  }
  protected override offer(): void {
    this.list_offers.data = splitNum(this.npcCfg.param).flatMap(id => cm.xiandao[id] ?? []);
  }

  private go({ posX, posY }: PointRow): void {
    gd.map.gotoStagePoint(posX, posY, placesOf(this.npcCfg.deliver)[0]?.toMapId);
    this.closeUI();
  }
}
