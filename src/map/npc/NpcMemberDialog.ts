import type { DeliverRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import { withSkin } from '../../engine/skin';
import { VipModel } from '../../net/modules/VipModel';
import { Logic } from '../../util/Logic';
import { Answer } from './NpcDialogItem';
import { footButton, NpcPanel, panelSkin, placeName, WIDTH } from './NpcPanel';

const NpcMemberDialogSkin = panelSkin('NpcMemberDialogSkin', ['gro_btn0', 'gro_btn1', 'gro_btn2'], {
  gro_btn0: { w: WIDTH },
  gro_btn1: { w: WIDTH },
  gro_btn2: { ...footButton, kind: 'button', text: '领取特权' },
});

/** Leads holders of a privilege card to their maps, and hands out what the card gives. */
export class NpcMemberDialog extends withSkin(NpcPanel, NpcMemberDialogSkin) {
  private readonly ways = [new Answer(), new Answer()];

  protected override initBase(): void {
    super.initBase();
    this.gro_btn0.addChild(this.ways[0]!);
    this.gro_btn1.addChild(this.ways[1]!);
    for (const [i, way] of this.ways.entries()) way.on('tap', () => this.checkDialogShow(i));
    this.gro_btn2.on('tap', () => this.claim());
  }

  protected override offer(): void {
    for (const [i, way] of this.ways.entries()) {
      const place = this.placeAt(i);
      way.parent!.visible = place !== undefined;
      if (place) way.data = placeName(place);
    }
  }

  /** Each button belongs to its place in the list, also when the one before it has no row. */
  private placeAt(index: number): DeliverRow | undefined {
    return cm.deliver[splitNum(this.npcCfg.deliver)[index] ?? 0];
  }

  private checkDialogShow(index: number): void {
    const place = this.placeAt(index);
    if (place && Logic.deliverToFindNpc(place.id, true)) this.closeUI();
  }

  private claim(): void {
    const card = gd.player.getMaxGMTQ();
    if (card) VipModel.ins().send2(card);
    else ncm.err('请先激活特权');
  }
}
