import { costs, setting } from '../../config/setting';
import { Brief } from '../../core/door';
import { activities } from '../../core/doors';
import { cm, gd, platform } from '../../core/live';
import { Vars } from '../../core/settings';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { RechargeModel } from '../../net/modules/RechargeModel';
import { ShownClip } from '../../ui/figures/ShownClip';
import { helpKey, offerHelp } from '../../ui/help';
import { cellRecord } from '../../ui/item/CellRecord';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { Pack, PageKind, type PayEntry, packs, tiers } from './entries';
import { RechargePopRenderer } from './RechargePopRenderer';

const RechargeSkin = skin('RechargePopSkin', {
  w: 604,
  h: 484,
  parts: {
    img_banner: { w: 604, h: 92 },
    txt_banner: { at: [22, 22], style: 'heading', size: 24, stroke: 2 },
    txt_platform: { at: [22, 60], size: 13, stroke: 1.5, text: '充值即时到账，请在本页完成支付' },
    grp_first: { at: [226, 12], w: 216, h: 68 },
    img_first: { in: 'grp_first', source: 'ui:inset', w: 216, h: 68 },
    item: { kind: 'item', in: 'grp_first', at: [6, 4] },
    txt_first: { in: 'grp_first', at: [74, 10], size: 13, text: '每档首充奖励' },
    txt_count: { in: 'grp_first', at: [74, 32], size: 18, font: 'title', color: '#F4C566' },
    img_taken: { in: 'grp_first', source: 'store_ylq', at: [134, 30], w: 72, h: 30 },
    btn_take: { in: 'grp_first', text: '领取', look: 'main', at: [130, 28], w: 78, h: 34 },
    list: {
      kind: 'list',
      at: [0, 100],
      w: 604,
      h: 384,
      scroll: 'down',
      cell: RechargePopRenderer,
      layout: tile({ columns: 3, columnWidth: 196, rowHeight: 176 }),
      empty: '暂时没有可以购买的礼包',
    },
    btn_activity: { text: '活动', look: 'next', at: [140, 29], w: 78, h: 34 },
    btn_help: { ...helpKey, at: [558, 6] },
  },
});

/** Banner, its words and the rules by kind of the page. */
const LOOKS: Record<number, readonly [banner: string, title: string, rules: number]> = {
  [PageKind.usual]: ['resource/jpg/nvip_bgi3.png', '充值有礼', 6066],
  [PageKind.special]: ['resource/jpg/nvip_bgi4.png', '限时特惠', 6067],
  [PageKind.tokens]: ['resource/jpg/nvip_bgi5.png', '代币充值', 7803],
};
const DAILY_BANNER = 'resource/jpg/nvip_bgi6.png';
const ACTIVITY = { group: 147 };
const DESCRIBED_PLATFORM = 48;
/** What a player gets once he has paid each of the eight sums of the shop. */
const allTiersReward = setting(350012, costs);
const ALL_TIERS = 8;

export const paymentPage = new Brief<[kind?: number]>();

/** What can be had for money: the tiers of payment, and the packs of an activity. */
export class RechargePop extends withSkin(UIBase, RechargeSkin) {
  private kind: number = PageKind.usual;
  private light!: ShownClip;

  protected override myCreated(): void {
    this.btn_activity.visible = Logic.showActivityTab(ACTIVITY.group);
    this.light = new ShownClip(this.btn_activity, { x: 0, y: 0, scaleX: 0.32, scaleY: 0.48 });
    this.addAutoEventListener(() => activities.open(null, ACTIVITY.group), this.btn_activity);
    offerHelp(this, this.btn_help, () => this.look[2]);
    this.addAutoEventListener(() => RechargeModel.ins().send38(), this.btn_take);
    platform.onUserViewSPView(1);

    this.hear(gd.player, { membership: this.showList });
    this.hear(gd.recharge, { tiers: this.showList, rewards: this.showFirst });
    this.hear(gd.activity, { packs: this.showList });
  }

  private get look() {
    return LOOKS[this.kind] ?? LOOKS[PageKind.usual]!;
  }

  override refr(): void {
    this.kind = paymentPage.toldTo(this)[0] || PageKind.usual;
    RechargeModel.ins().send1();
    ActivityModel.ins().send3(0);
    this.updateUIEff(this.btn_activity, this.light.show('xiaoxiao_eff_1') ? null : UIEffect.BUTTON_EFF_RED);
    this.img_banner.source = this.look[0];
    this.txt_banner.text = this.look[1];
    this.txt_platform.visible = Number(Vars.platform) === DESCRIBED_PLATFORM;
    this.showList();
  }

  private showList(): void {
    this.list.data = [...tiers(this.kind), ...packs(Pack.offers)] satisfies PayEntry[];
    this.showFirst();
  }

  /** How many tiers were paid once; all of them bring a reward. */
  private showFirst(): void {
    const [reward] = allTiersReward();
    const { firstRechargeIds, allRechargeReward } = gd.recharge;
    const isDone = firstRechargeIds.length >= ALL_TIERS;
    this.grp_first.visible = this.kind === PageKind.usual && reward !== undefined && cm.item[reward[0]] !== undefined;
    if (reward) this.item.data = cellRecord(...reward);
    this.txt_count.text = `${firstRechargeIds.length}/${ALL_TIERS}`;
    this.img_taken.visible = isDone && allRechargeReward === 1;
    this.btn_take.visible = isDone && allRechargeReward !== 1;
  }
}

/** The packs of the day. */
export class DailyRechargePop extends withSkin(UIBase, RechargeSkin) {
  protected override myCreated(): void {
    this.img_banner.source = DAILY_BANNER;
    this.txt_banner.text = '每日礼包';
    this.list.empty = '今天没有礼包，明天再来看看';
    for (const part of [this.btn_help, this.btn_activity, this.txt_platform, this.grp_first]) part.visible = false;

    this.hear(gd.activity, { packs: this.showPacks });
  }

  override refr(): void {
    ActivityModel.ins().send3(0);
    this.showPacks();
  }

  private showPacks(): void {
    this.list.data = packs(Pack.daily);
  }
}
