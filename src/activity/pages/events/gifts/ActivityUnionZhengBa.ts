import { splitText } from '../../../../config/split';
import { guildFounding } from '../../../../core/doors';
import { gd, ncm } from '../../../../core/live';
import { horizontal } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import type { CellRecord } from '../../../../ui/item/CellRecord';
import { BEST } from '../../../../ui/item/cells';
import { BoxUtil } from '../../../../util/BoxUtil';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { PAGE } from '../../head';
import { offerParts } from '../../packs/OfferPage';

/** So many leaders are rewarded. */
const LEADERS = 4;

/** An item that may have the moving frame of the best ones. */
export interface Shown extends CellRecord {
  isShowClip?: boolean;
}
class monthcCardItem extends BagEquipRender {
  protected override dataChanged(): void {
    super.dataChanged();
    if ((this.data as Shown | undefined)?.isShowClip) this.addEff(BEST);
  }
}

const ActivityUnionZhengBaSkin = skin('ActivityUnionZhengBaSkin', {
  ...PAGE,
  parts: {
    ...offerParts,
    img_stage: { ...offerParts.img_stage, source: 'ui:stage:flying-flag' },
    item_list: { ...offerParts.item_list, cell: monthcCardItem, layout: horizontal({ gap: 8 }) },
    txt_state: { at: [16, 426], w: 410, h: 44, valign: 'middle' },
    btn_get: { ...offerParts.btn_get, text: '创建行会' },
  },
});

/** The first leaders who found a guild are rewarded. */
export class ActivityUnionZhengBa extends withSkin(ActivityPage, ActivityUnionZhengBaSkin) {
  protected override readonly timeLook = {
    ...ALWAYS,
    caption: '活动剩余时间 : ',
    captionColor: 0xf1f1f1,
    color: 0x01f801,
    rule: 'long',
  } as const;

  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      if (gd.player.unionid) ncm.err('您已加入行会');
      else guildFounding.open();
    }, this.btn_get);

    this.hear(gd.activity, { founded: this.updateInfo });
  }

  protected override showPage(): void {
    const [reward] = splitText(splitText(this.actMsg.param, '&')[1]);
    this.item_list.data = BoxUtil.getItemOrBox(reward).map((item): Shown => Object.assign(item, { isShowClip: true }));
  }

  protected override updateInfo(): void {
    const isGone = (gd.activity.createUnionInfo?.createCount ?? 0) >= LEADERS;
    this.txt_state.text = isGone ? '已有4名会长创建行会,奖励已发完 ！' : '每个行会会长仅可领取一次奖励 ，通过邮件发放 ！';
  }
}
