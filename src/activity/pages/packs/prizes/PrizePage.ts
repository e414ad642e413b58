import { splitNum } from '../../../../config/split';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { ExtraEffBagEquipRender } from '../../../../ui/item/cells';
import { BoxUtil } from '../../../../util/BoxUtil';
import { ALWAYS } from '../../Countdown';
import { CORNER, PAGE, TIME_BESIDE_CORNER } from '../../head';
import { PackPage, packPageParts } from '../PackPage';

const LEFT_OF_PRIZE: number = 390;
export const prizeParts = {
  ...packPageParts,
  txt_desc: { ...packPageParts.txt_desc, w: LEFT_OF_PRIZE },
  txt_time: TIME_BESIDE_CORNER,
  img_corner: CORNER,
  lab_num: { at: [426, 16], w: 92, h: 60, size: 19, font: 'title', color: '#FFF0C4', align: 'center', valign: 'middle' },
  grp_item: { at: [526, 16], w: 60, h: 60 },
  prize: { kind: 'item', in: 'grp_item', cell: ExtraEffBagEquipRender },
  img_ylq: { source: 'ui:seal', at: [522, 30], w: 70, h: 32, text: '已领取', touch: false },
  img_hint3: { source: 'h_hint', at: [578, 12], w: 12, h: 12, touch: false },
  grp_Click: { at: [526, 16], w: 60, h: 60, touch: true },
} as const;

/** Offers with a prize for whoever owns all of them. */
export class PrizePage extends withSkin(PackPage, skin('PrizePageSkin', { ...PAGE, parts: prizeParts })) {
  protected override readonly timeLook = ALWAYS;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.claim(), this.grp_Click);
  }

  protected claim(): void {
    ActivityModel.ins().send276(this.actMsg.id);
  }

  /** Shows the prize: it waits, it was claimed, or neither. */
  protected showPrize(count: string, waits: boolean, isClaimed: boolean): void {
    const [prize] = BoxUtil.getBoxList(splitNum(this.actMsg.param)[0]);
    this.lab_num.text = count;
    this.prize.data = prize && Object.assign(prize, { extraEff: waits });
    this.img_ylq.visible = isClaimed;
    this.img_hint3.visible = this.grp_Click.visible = waits;
  }
}
