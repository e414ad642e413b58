import { gd } from '../../core/live';
import { Vars } from '../../core/settings';
import { vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { PlatformgiftModel } from '../../net/modules/PlatformgiftModel';
import { RewardRow } from '../../ui/RewardRow';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import { openPage } from '../host';
import { giftItem } from './giftItem';
import type { PlatformGift } from './OperData';
import { hallPage } from './PageSlot';
import { LEVELS, TencentTingPage as Page } from './pages';

export const Colour = { label: 57, value: 50 } as const;
export const tinted = (text: string | number, colour: number): string => Html.str(text, getCol(colour));
export const linked = (text: string) => Html.str(text, getCol(Colour.value), true);

/** The head that the pages of the platform have: a picture, the level of the membership, and ways to the platform. */
export const headParts = {
  img_top: { w: 604, h: 122 },
  txt_operVipLv: { at: [24, 82], w: 360, size: 16, stroke: 1.2 },
  txt_link: { at: [24, 48], w: 260, stroke: 1.2 },
  btn_vip: { text: '成为会员', look: 'next', at: [300, 440], w: 144, h: 44 },
} as const satisfies Record<string, Part>;

const GrownSkin = skin('TencentGrownSkin', {
  w: 604,
  h: 484,
  parts: {
    ...headParts,
    list: {
      kind: 'list',
      at: [0, 131],
      w: 604,
      h: 300,
      scroll: 'down',
      cell: RewardRow,
      layout: vertical({ gap: 6 }),
      empty: '暂无可领取的礼包',
    },
    btn_vip: { ...headParts.btn_vip, at: [312, 440] },
    btn_blue0: { look: 'next', at: [0, 440], w: 144, h: 44 },
    btn_blue1: { look: 'next', at: [156, 440], w: 144, h: 44 },
  },
});
/** Channels with a way of their own. */
export const Channel = { six: 6, plain: 24, blue: 163, operator: 164 } as const;
export const channelNow = (): number => Number(Vars.$channel);
export const topPicture = (ending = ''): string => `resource/jpg/tengxun/topBg${channelNow()}${ending}.jpg`;

/** Pages that ask for the levels first, and pages of channel 6 without the way to more gifts. */
const WITH_LEVELS: readonly number[] = [Page.tq_viplb, Page.tq_vipmrlb, Page.djlb_pub, Page.czlb_pub];
const WITHOUT_LINK: readonly number[] = [Page.cw_djlb, Page.yy_gzlb, Page.yy_dllb, Page.cw_mrlb, Page.yy_zslb, Page.yy_mzlb, Page.czlb_pub];
const IN_ORDER = 10;

/** The gifts of a page, as a list. */
export class TencentGrownCtrl extends withSkin(UIBase, GrownSkin) {
  private waiting = 0;

  protected get group(): number {
    return hallPage.toldTo(this)[0] ?? 0;
  }

  protected override myCreated(): void {
    this.txt_link.touchEnabled = true;
    const openMembership = () => openPage(gd.operData.getSuperVipCfg()?.vipLink);
    this.addAutoEventListener(() => openPage(gd.operData.getSuperVipCfg()?.link), this.txt_link);
    this.addAutoEventListener(openMembership, this.btn_vip, this.btn_blue0, this.btn_blue1);
    this.every(1000, () => this.countDown());

    this.hear(gd.operData, { gifts: this.showList, times: this.showList, level: this.showHead });
    this.hear(PlatformgiftModel.ins(), { [LEVELS]: this.showHead });
  }

  override refr(): void {
    this.showHead();
    if (this.group === Page.dt_zxlb) return PlatformgiftModel.ins().send5(); // the list waits for the times
    if (WITH_LEVELS.includes(this.group)) PlatformgiftModel.ins().send7(Number(Vars.otherneedmsg));
    this.showList();
  }

  private showHead(): void {
    const { group } = this;
    const channel = channelNow();
    const isBlue = channel === Channel.blue || group === Page.lz_czlb;
    const isExtra = group === Page.cw_djlb;
    this.btn_blue0.visible = this.btn_blue1.visible = isBlue;
    gd.operData.setBlueBtnSkin(this.btn_blue0, this.btn_blue1);
    this.btn_vip.visible = channel !== Channel.plain && Boolean(gd.operData.getSuperVipCfg()?.vipLink);
    this.txt_link.visible = channel === Channel.operator || (channel === Channel.six && !WITHOUT_LINK.includes(group));
    const isJoin = channel === Channel.operator && (group === Page.djlb_pub || group === Page.czlb_pub);
    this.txt_link.html = linked(isJoin ? '成为vip' : '更多礼包领取>>');
    this.img_top.source = isBlue ? 'resource/jpg/tengxun/tencentBg2.png' : topPicture(channel === Channel.six && isExtra ? '_2' : '');
    this.txt_operVipLv.visible = channel === Channel.six && group !== Page.yy_gzlb;
    const [label, level] = isExtra ? ['您的超玩会员等级：', gd.operData.operVipExtra] : ['当前等级：', Logic.getOperLv()];
    this.txt_operVipLv.html = tinted(label, Colour.label) + tinted(`VIP${level}`, Colour.value);
  }

  /** Gifts for time online are drawn anew every second, until the last one waits no more. */
  private countDown(): void {
    if (this.group !== Page.dt_zxlb) return;
    const waiting = gd.operData.giftsOf(this.group).filter(({ id }) => gd.operData.onlineLeft(id)).length;
    if (waiting || this.waiting) this.showList();
    this.waiting = waiting;
  }

  protected showList(): void {
    const gifts = this.sorted(gd.operData.giftsOf(this.group));
    this.list.data = gifts.map(gift => giftItem(gift, id => this.claim(id)));
  }

  protected claim(giftId: number): void {
    PlatformgiftModel.ins().send2(giftId);
  }

  /** What can be taken comes first, what was taken last; gifts for time online go by their times. */
  private sorted(gifts: PlatformGift[]): PlatformGift[] {
    if (this.group === IN_ORDER) return gifts;
    const { operData } = gd;
    const place = ({ group, id }: PlatformGift) => [1, 0, 2][operData.getRewardState(group, id)]!;
    const time = ({ id }: PlatformGift) => (this.group === Page.dt_zxlb ? (operData.operOnlineTime[id]?.toNumber() ?? 0) : 0);
    return gifts.sort((a, b) => place(a) - place(b) || time(a) - time(b) || a.id - b.id);
  }
}

/** Its gifts are claimed in the way of the channel. */
export class OperDayCtrl extends TencentGrownCtrl {
  protected override claim(giftId: number): void {
    gd.operData.claim(giftId);
  }
}
export class DiamondDayCtrl extends TencentGrownCtrl {}
