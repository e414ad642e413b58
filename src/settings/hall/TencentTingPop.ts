import { hubPage } from '../../core/doors';
import { gd } from '../../core/live';
import { zara } from '../../core/settings';
import { Button } from '../../engine/Button';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PlatformgiftModel } from '../../net/modules/PlatformgiftModel';
import type { OperatorNotice } from '../../shell/namespace';
import { page as pageNamed } from '../../ui/PopCommon';
import { PopUpBase } from '../../ui/PopUpBase';
import { UIBase } from '../../ui/UIBase';
import { FuliKefu } from './FuliKefu';
import { DiamondDayCtrl, OperDayCtrl, TencentGrownCtrl } from './giftLists';
import {
  OperCommonRewardCtrl,
  OperRewardCtrl,
  OperTitleBuffCtrl,
  TencentNewCtrl,
  XinXinLiBaoNewNewCtrl,
  YynewRewardCtrl,
} from './giftPages';
import { NewOperShowImgPanel } from './NewOperShowImgPanel';
import { hallPage, PageSlot } from './PageSlot';
import { FIRST_NOTICE, isPicturePage, LEVELS, TencentTingPage as Page } from './pages';
import { SuggestPop } from './SuggestPop';
import { ZhaPian } from './ZhaPian';

const NoticeShowSkin = skin('NoticeShowPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    kf_text: { kind: 'label', style: 'heading', at: [0, 8], w: 604, align: 'center' },
    img_rule: { source: 'ui:rule', at: [0, 38], w: 604, h: 2 },
    txt_content: { kind: 'longText', at: [8, 52], w: 588, h: 424, pitch: 24 },
  },
});

/** A notice that the login shell has received. */
class NoticeShowPanel extends withSkin(UIBase, NoticeShowSkin) {
  override refr(): void {
    const notice = zara.notices?.find(({ id }) => FIRST_NOTICE + Number(id) === hallPage.toldTo(this)[0]);
    if (!notice) return;
    this.kf_text.text = notice.title;
    this.txt_content.html = notice.desc ?? '';
  }
}

type PageClass = new () => UIBase;
/** The pages: what their tabs say, and what shows them. */
const PAGES: Readonly<Record<number, readonly [title: string, Page: PageClass]>> = {
  [Page.dt_xslb]: ['新手礼包', TencentNewCtrl],
  [Page.dt_mrlb]: ['每日礼包', TencentNewCtrl],
  [Page.lz_xslb]: ['蓝钻新手', TencentNewCtrl],
  [Page.SHARE_PAGE]: ['分享有礼', TencentNewCtrl],
  [Page.dt_czlb]: ['成长礼包', TencentGrownCtrl],
  [Page.lz_czlb]: ['蓝钻成长', TencentGrownCtrl],
  [Page.dt_zxlb]: ['在线礼包', TencentGrownCtrl],
  [Page.tq_viplb]: ['会员礼包', TencentGrownCtrl],
  [Page.tq_viplb2]: ['会员特权', TencentGrownCtrl],
  [Page.tq_vipmrlb]: ['会员每日', TencentGrownCtrl],
  [Page.ljdl]: ['累计登录', TencentGrownCtrl],
  [Page.djlb_pub]: ['等级礼包', TencentGrownCtrl],
  [Page.czlb_pub]: ['成长礼包', TencentGrownCtrl],
  [Page.cw_djlb]: ['超玩等级', TencentGrownCtrl],
  [Page.yy_gzlb]: ['贵族礼包', TencentGrownCtrl],
  [Page.yy_dllb]: ['登录礼包', TencentGrownCtrl],
  [Page.lz_tqzl]: ['蓝钻特权', TencentGrownCtrl],
  [Page.DAILY_GIFT]: ['每日特惠', TencentGrownCtrl],
  [Page.WEEK_GIFT]: ['每周特惠', TencentGrownCtrl],
  [Page.cw_mrlb]: ['每日礼包', OperDayCtrl],
  [Page.lz_mrlb]: ['蓝钻每日', DiamondDayCtrl],
  [Page.sg_pflb]: ['皮肤礼包', YynewRewardCtrl],
  [Page.yy_xslb]: ['新手礼包', YynewRewardCtrl],
  [Page.wxlb]: ['微信礼包', XinXinLiBaoNewNewCtrl],
  [Page.wxlbx]: ['微信礼包', XinXinLiBaoNewNewCtrl],
  [Page.nwxlbx]: ['微信礼包', XinXinLiBaoNewNewCtrl],
  [Page.qqlb]: ['QQ礼包', XinXinLiBaoNewNewCtrl],
  [Page.bdsf]: ['身份礼包', TencentNewCtrl],
  [Page.title_buff]: ['会员称号', OperTitleBuffCtrl],
  [Page.cw_zsbuff]: ['专属加成', OperTitleBuffCtrl],
  [Page.yy_buff]: ['会员加成', OperTitleBuffCtrl],
  [Page.ylw_xzhz]: ['下载盒子', OperRewardCtrl],
  [Page.ty_xzhz]: ['下载盒子', OperCommonRewardCtrl],
  [Page.yunqu360]: ['下载应用', OperCommonRewardCtrl],
  [Page.suggest]: ['意见反馈', SuggestPop],
  [Page.zhapian]: ['防骗提醒', ZhaPian],
  [Page.kefu]: ['专属客服', FuliKefu],
};
const SIGN_IN = { title: '每日签到', page: 'FuliPopSignin' };

const titleOf = (page: number): string =>
  isPicturePage(page) ? '平台活动' : page === Page.qiandao ? SIGN_IN.title : (PAGES[page]?.[0] ?? '');

function makePage(page: number): UIBase | null {
  if (isPicturePage(page)) return new NewOperShowImgPanel();
  if (page >= FIRST_NOTICE) return new NoticeShowPanel();
  if (page === Page.qiandao) return pageNamed(SIGN_IN.page);
  const PageClass = PAGES[page]?.[1];
  return PageClass ? new PageClass() : null;
}

const HallSkin = skin('TencentTingPopSkin', {
  frame: 'window',
  title: '特权大厅',
  w: 770,
  h: 560,
  parts: {
    scro_tabs: { at: [16, 60], w: 122, h: 484 },
    group_btn: { in: 'scro_tabs', layout: vertical({ gap: 3 }) },
    group_page: { at: [150, 60], w: 604, h: 484 },
    txt_none: { at: [150, 290], w: 604, align: 'center', style: 'dim', text: '敬请期待' },
  },
});

/** What the platform has for the players who came through it: gifts, privileges and its service. */
export class TencentTingPop extends withSkin(PopUpBase, HallSkin) {
  private ui!: PageSlot;
  private radioArr: Button[] = [];
  private _page = 0;

  get page(): number {
    return this._page;
  }
  set page(page: number) {
    this._page = page;
    this.showui();
  }

  protected override myCreated(): void {
    this.ui = this.keep(new PageSlot(this.group_page));

    this.hear(gd.angler, { hints: this.showHints });
    this.hear(gd.operData, { gifts: this.showHints });
    this.hear(PlatformgiftModel.ins(), { [LEVELS]: this.showHints });
  }

  override refr(): void {
    this.group_btn.disposeChildren();
    this.radioArr = [];
    for (const page of this.pages()) if (this.titleOf(page)) this.addTab(page, this.titleOf(page));
    for (const notice of this.notices()) this.addNotices(notice);
    this.txt_none.visible = this.radioArr.length === 0;
    this.page = Number(this.radioArr[0]?.name ?? 0);
    this.showHints();
  }

  protected titleOf(page: number): string {
    return titleOf(page);
  }
  protected pages(): number[] {
    return gd.operData.pagesOf(hubPage.toldTo(this)[1] ?? 0);
  }

  protected notices(): readonly OperatorNotice[] {
    return zara.notices ?? [];
  }

  addNotices({ id, name, title }: OperatorNotice): void {
    this.addTab(FIRST_NOTICE + Number(id), name ?? title);
  }

  private addTab(page: number, text: string): void {
    const tab = this.group_btn.addChild(new Button({ text, look: 'topTabWide' }));
    tab.name = String(page);
    tab.on('tap', () => {
      this.page = page;
    });
    this.radioArr.push(tab);
  }

  private showHints(): void {
    for (const tab of this.radioArr) this.updateHint(tab, gd.operData.checkHintByGroup(Number(tab.name)));
  }

  showui(): void {
    for (const tab of this.radioArr) tab.selected = Number(tab.name) === this.page;
    this.ui.show(this.make(this.page), this.page);
  }
  protected make(page: number): UIBase | null {
    return makePage(page);
  }
}

/** The page that the small hall shows. */
const SMALL_HALL = 602;

/** Nothing but a picture of the platform. */
export class TencentTingPop2 extends TencentTingPop {
  protected override pages(): number[] {
    return [SMALL_HALL];
  }
  protected override notices(): [] {
    return [];
  }
  protected override make(): UIBase {
    return new NewOperShowImgPanel();
  }
}
