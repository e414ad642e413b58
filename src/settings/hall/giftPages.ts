import { splitCosts, splitText } from '../../config/split';
import { gd, platform } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { Vars } from '../../core/settings';
import { clock } from '../../engine/clock';
import { tile } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { PlatformgiftModel } from '../../net/modules/PlatformgiftModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { channelRows } from '../../util/channelRows';
import { openPage } from '../host';
import { Channel, Colour, channelNow, headParts, linked, tinted, topPicture } from './giftLists';
import type { PlatformGift } from './OperData';
import { hallPage } from './PageSlot';
import { LEVELS, TencentTingPage as Page } from './pages';

const GiftSkin = skin('PlatformGiftSkin', {
  w: 604,
  h: 484,
  parts: {
    ...headParts,
    img_scene: { at: [0, 131], w: 604, h: 170 },
    img_heading: { source: 'ui:heading.4', at: [0, 316], w: 604, h: 20 },
    txt_name: { style: 'heading', at: [17, 316], w: 560 },
    list_reward: { at: [0, 350], cell: BagEquipRender, layout: tile({ columns: 8, gap: 8 }) },
    btn_get: { look: 'main', at: [456, 440], w: 148, h: 44 },
    img_done: { source: 'ui:seal', at: [480, 436], w: 100, h: 50, text: '已领取', touch: false },
  },
});
const DOWNLOAD_PAGE = 2;
const PAGE_CHANNEL = 160;
const HALL_CHANNEL = 141;
/** Channels whose levels are asked for. */
const LEVEL_CHANNELS = [131, 132];

/** The picture in the middle of a page: the operator's own for the channel, else the gift. */
const second = (name = 'topBg', ending = '_1'): string => {
  const file = `resource/jpg/tengxun/${name}${channelNow()}${ending}.jpg`;
  return addresses.of(file) ? file : 'ui:stage.vault:present';
};

/** One gift of the platform at a time: the first of the page that wasn't taken. */
abstract class GiftPage extends withSkin(UIBase, GiftSkin) {
  curCfg?: PlatformGift;

  protected get group(): number {
    return hallPage.toldTo(this)[0] ?? 0;
  }
  /** Words of the button while the gift can't be taken here; none: it is shut. */
  protected abstract readonly way: string;

  protected override myCreated(): void {
    this.txt_link.touchEnabled = true;
    this.addAutoEventListener(this.claimOrGo, this.btn_get);
    this.addAutoEventListener(() => this.openLink(), this.txt_link);
    this.addAutoEventListener(() => openPage(gd.operData.getSuperVipCfg()?.vipLink), this.btn_vip);

    this.hear(gd.operData, { gifts: this.showBtnState });
    this.hear(PlatformgiftModel.ins(), { [LEVELS]: this.showPictures });
  }

  override refr(): void {
    if (LEVEL_CHANNELS.includes(channelNow())) PlatformgiftModel.ins().send7(Number(Vars.otherneedmsg));
    this.txt_operVipLv.visible = this.txt_link.visible = this.btn_vip.visible = false;
    this.showPictures();
    this.showBtnState();
  }

  protected showPictures(): void {
    this.img_top.source = topPicture();
    this.img_scene.source = second();
  }

  protected get canClaim(): boolean {
    return gd.operData.checkIsHeZi();
  }
  protected openLink(): void {
    openPage(gd.operData.getSuperVipCfg()?.link);
  }
  private claimOrGo(): void {
    if (!this.canClaim) this.openLink();
    else if (this.curCfg) this.claim(this.curCfg.id);
  }
  protected claim(giftId: number): void {
    PlatformgiftModel.ins().send2(giftId);
  }

  private showBtnState(): void {
    const { operData } = gd;
    const gifts = operData.giftsOf(this.group);
    const stateOf = ({ group, id }: PlatformGift) => operData.getRewardState(group, id);
    const gift = gifts.find(one => stateOf(one) !== 2) ?? gifts.at(-1);
    const state = gift ? stateOf(gift) : 0;
    this.curCfg = gift;
    this.txt_name.text = gift?.name ?? '暂无可领取的礼包';
    this.list_reward.data = splitCosts(gift?.reward).map(([itemId, count]) => cellRecord(itemId, count));
    this.btn_get.visible = state !== 2;
    this.img_done.visible = state === 2;
    this.btn_get.label = this.canClaim ? '领取奖励' : this.way;
    this.btn_get.enabled = !this.canClaim || state === 1;
    this.updateUIEff(this.btn_get, this.canClaim && state === 1 ? UIEffect.BUTTON_EFF_RED : null);
  }
}

/** A gift for who plays in the platform's own client; all others are led to it. */
export class OperCommonRewardCtrl extends GiftPage {
  protected override readonly way = channelNow() === HALL_CHANNEL ? '下载大厅' : '下载盒子';

  protected override showPictures(): void {
    super.showPictures();
    if (channelNow() === HALL_CHANNEL) this.img_top.source = 'resource/jpg/tengxun/topBg_com_141.jpg';
  }
  protected override openLink(): void {
    const link = gd.operData.getSuperVipCfg()?.link;
    if (link && channelNow() !== PAGE_CHANNEL) openPage(link);
    else platform.openWindowsUrl(Vars.username, Vars.serverid, DOWNLOAD_PAGE);
  }
}

/** The same with pictures of its own. */
export class OperRewardCtrl extends GiftPage {
  protected override readonly way = '下载盒子';

  protected override showPictures(): void {
    this.img_top.source = topPicture('_1');
    this.img_scene.source = second('ylwBg');
  }
}

/** A buff for members, with the level of the membership. */
export class OperTitleBuffCtrl extends GiftPage {
  protected override claim(giftId: number): void {
    gd.operData.claim(giftId);
  }

  protected override readonly way = '';
  protected override get canClaim(): boolean {
    return true;
  }

  protected override showPictures(): void {
    const isSix = channelNow() === Channel.six;
    const isExtra = isSix && this.group === Page.cw_zsbuff;
    const { operData } = gd;
    const [label, level] = isExtra ? ['您的超玩会员等级：', operData.operVipExtra] : ['当前会员等级：', operData.operLv];
    this.img_top.source = topPicture(isExtra ? '_2' : '');
    this.img_scene.source = second();
    this.txt_operVipLv.visible = true;
    this.txt_operVipLv.html = tinted(label, Colour.label) + tinted(`VIP${level}`, Colour.value);
    const row = operData.getSuperVipCfg();
    this.btn_vip.visible = !isSix && Boolean(row?.vipLink);
    this.txt_link.visible = !isSix && Boolean(row?.link);
    this.txt_link.html = linked('了解更多>>');
  }
}

/** A gift for newcomers, with the way to the platform's client. */
export class YynewRewardCtrl extends GiftPage {
  protected override readonly way = '立即下载';

  protected override showPictures(): void {
    const isPlain = channelNow() === Channel.plain;
    const isSkin = isPlain && this.group === Page.sg_pflb;
    this.txt_link.visible = true;
    this.txt_link.html = linked('立即下载');
    this.img_top.source = topPicture(isSkin ? '_2' : '');
    this.img_scene.source = isPlain || channelNow() === Channel.six ? second() : 'resource/jpg/tengxun/topBgall.png';
    this.img_scene.visible = !isSkin;
  }
}

const SHARE_PAUSE = 1000;

/** Gifts for the first days, and the one for sharing: a tap on its link reports the share. */
export class TencentNewCtrl extends GiftPage {
  protected override readonly way = '';
  protected override get canClaim(): boolean {
    return true;
  }

  protected override showPictures(): void {
    super.showPictures();
    this.txt_link.visible = this.group === Page.SHARE_PAGE;
    this.txt_link.html = linked('分享页面>>');
  }
  protected override openLink(): void {
    super.openLink();
    const { operData } = gd;
    clock.cancel(operData.timer);
    operData.timer = clock.after(SHARE_PAUSE, () => PlatformgiftModel.ins().send13());
  }
}

const CodeSkin = skin('XinXinLiBaoNewNewSkin', {
  w: 604,
  h: 484,
  parts: {
    img_ground: { source: 'ui:inset', w: 604, h: 320 },
    img_well: { source: 'ui:inset', at: [44, 50], w: 220, h: 220 },
    txt_code: { at: [44, 50], w: 220, h: 220, align: 'center', valign: 'middle', style: 'dim', text: '二维码暂未提供' },
    img_code: { at: [54, 60], w: 200, h: 200 },
    txt_name: { at: [290, 90], w: 290, size: 18, stroke: 1.4, wrap: true, pitch: 32, text: '扫码关注，领取礼包' },
    img_heading: { source: 'ui:heading.4', at: [0, 340], w: 604, h: 20 },
    txt_heading: { style: 'heading', at: [17, 340], text: '关注礼' },
    list_reward: { at: [0, 376], cell: BagEquipRender, layout: tile({ columns: 8, gap: 8 }) },
  },
});
const CODE_PICTURE = 46;

/** The account of the platform by its code, and a gift for who follows it. */
export class XinXinLiBaoNewNewCtrl extends withSkin(UIBase, CodeSkin) {
  override refr(): void {
    const row = channelRows().find(one => one.weChat3);
    this.list_reward.data = splitCosts(row?.weChatReward).map(([itemId, count]) => cellRecord(itemId, count));
    if (!row) return;
    const [picture = '', text] = splitText(row.weChat3, '&');
    this.img_code.source = addresses.of(ResUrl.url(picture, CODE_PICTURE));
    this.txt_code.visible = !this.img_code.source;
    this.txt_name.html = text;
  }
}
