import { splitCosts } from '../../config/split';
import { store } from '../../core/doors';
import { gd, ncm } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { type RadioButton, RadioGroup } from '../../engine/Button';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { cellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender48 } from '../../ui/item/cells';
import { UIEffect } from '../../ui/marks';
import { PopUpBase } from '../../ui/PopUpBase';
import { UIBase } from '../../ui/UIBase';
import { openPage } from '../host';
import { Channel, Colour, channelNow, linked, tinted } from './giftLists';
import { LINK_PRIVILEGES, type PlatformGift } from './OperData';
import { hallPage, PageSlot } from './PageSlot';
import { TencentTingPage as Page, RANKED_PAGES, rankOf } from './pages';
import { TencentTingPop } from './TencentTingPop';

declare module '../../core/settings' {
  interface StartSettings {
    /** Where the pages of the platform's membership lie. */
    membershipSite?: string;
  }
}

const USUAL = { rank: 3, name: '', enjoying: '玩咖特权享受中' };
const rankedPage = (page: number) => RANKED_PAGES[page] ?? USUAL;
const ownRank = (): number => rankOf(gd.operData.wankaLv);

/** Opens a page of the membership in a dialog of the platform's game hall. */
function openDialog(title: string, code: string): void {
  const site = js_gameVars.membershipSite;
  if (!site) return ncm.err('功能未开启，敬请期待！');
  openPage(`qqgameprotocol:///openembedwebdialog Caption=${title} Width=700 Height=500 New=1 Url=${site}/dawanka2/#/${code}`);
}

const STORE = { tab: 1 };
const openStore = (): void => void store.open(null, STORE.tab);

/** What a gift promises, by its name: its picture, the words for all pages and for some, and where its button leads. */
interface Benefit {
  logo: string;
  text?: string;
  on?: Readonly<Record<number, string>>;
  dialog?: readonly [title: string, code: string];
}
const { qwk_tslb, wk_tslb, dwk_tslb } = Page;
const PROMISES: Readonly<Record<string, Benefit>> = {
  充值加赠: {
    logo: 'wanka_btn2',
    text: '充值任意金额\n额外赠送5%',
    on: {
      [dwk_tslb]: '充值任意金额\n额外赠送20%',
      [wk_tslb]: '充值任意金额\n额外赠送10%',
      [qwk_tslb]: '充值任意金额\n额外赠送5%\n每月3次',
    },
  },
  游劵赠送: {
    logo: 'wanka_btn4',
    text: '50元游卷\n(满250可用)*2\n每月一次',
    on: {
      [dwk_tslb]: '50元游卷\n(满250可用)*8\n每月一次',
      [wk_tslb]: '50元游卷\n(满250可用)*3\n每月一次',
      [qwk_tslb]: '50元游卷\n(满250可用)*1\n每月一次',
    },
    dialog: ['游券礼包特权', 'yqlbtq'],
  },
  专属服务: {
    logo: 'wanka_btn5',
    text: 'QQ游戏专属客服\n和节日关怀服务',
    on: { [dwk_tslb]: '平台专属1v1客服\n及节日关怀' },
    dialog: ['专属服务特权', 'zsfwtq'],
  },
  充值共享: { logo: 'wanka_btn1', text: '绑定好友共享充值\n加赠20%', dialog: ['充值共享特权', 'czgxtq'] },
  专属周礼: { logo: 'wanka_btn6' },
  绝版专属: { logo: 'wanka_btn3' },
  生日专属: { logo: 'wanka_btn8', text: '每年可领取一次\n生日当天解锁特权\n领取你的专属礼包', dialog: ['生日专属特权', 'srzstq'] },
  高阶玩咖: { logo: 'wanka_btn7', text: '可领取特权卡*1\n体验一下等级权益', dialog: ['高阶玩咖特权', 'gjwktq'] },
};

const WankaGrownItemSkin = skin('WankaGrownItemSkin', {
  frame: 'row',
  w: 604,
  h: 78,
  parts: {
    img_logo: { at: [14, 13], w: 52, h: 52 },
    txt_name: { at: [78, 0], w: 100, h: 78, valign: 'middle', style: 'strong' },
    txt_limit: { at: [184, 0], w: 150, h: 78, valign: 'middle', wrap: true, pitch: 19, size: 13 },
    list_items: { at: [332, 15], w: 156, h: 48, scroll: 'sideways', cell: BagEquipRender48, layout: horizontal({ gap: 4 }) },
    btn_get: { look: 'main', at: [496, 19], w: 98, h: 40 },
  },
});

/** A privilege of the big players. Some are taken on pages of the platform. */
class WankaGrownItem extends withSkin(ItemRenderer<PlatformGift>, WankaGrownItemSkin) {
  private readonly effect = new UIEffect();

  protected override createChildren(): void {
    this.btn_get.on('tap', this.follow, this);
  }

  protected override dataChanged(): void {
    const gift = this.data;
    const { logo, text = '', on } = PROMISES[gift.name] ?? { logo: '' };
    const isLink = LINK_PRIVILEGES.includes(gift.name);
    const state = gd.operData.getRewardState(gift.group, gift.id);
    this.img_logo.source = logo || null;
    this.txt_name.text = gift.name;
    this.txt_limit.text = on?.[gift.group] ?? text;
    this.list_items.data = splitCosts(gift.reward).map(([itemId, count]) => cellRecord(itemId, count));
    this.btn_get.visible = ownRank() >= rankedPage(gift.group).rank;
    this.btn_get.label = isLink ? '前  往' : state === 2 ? '已领取' : '领  取';
    this.btn_get.setLook(isLink ? 'next' : 'main');
    this.btn_get.enabled = isLink || state === 1;
    this.effect.setEff(this.btn_get, !isLink && state === 1 ? UIEffect.BUTTON_EFF_RED : null);
  }

  private follow(): void {
    const { name, id } = this.data!;
    const dialog = PROMISES[name]?.dialog;
    if (dialog) openDialog(...dialog);
    else if (LINK_PRIVILEGES.includes(name)) openStore();
    else gd.operData.claim(id);
  }
}

const WankaGrownSkin = skin('WankaGrownSkin', {
  w: 604,
  h: 380,
  parts: {
    list: { kind: 'list', w: 604, h: 380, scroll: 'down', cell: WankaGrownItem, layout: vertical({ gap: 6 }) },
  },
});

/** The privileges of one rank. */
class WankaGrownCtrl extends withSkin(UIBase, WankaGrownSkin) {
  protected override myCreated(): void {
    this.hear(gd.operData, { gifts: () => this.list.redraw() });
  }

  override refr(): void {
    this.list.data = gd.operData.giftsOf(hallPage.toldTo(this)[0] ?? 0);
  }
}

const tab = (value: number) => ({ kind: 'radio', look: 'topTabWide', at: [16, 164 + (value - 1) * 44], w: 122, value }) as const;
const WankaSkin = skin('WankaPopSkin', {
  frame: 'window',
  w: 768,
  h: 560,
  parts: {
    txt_title: {},
    img_ground: { source: 'ui:inset', at: [16, 60], w: 736, h: 92 },
    txt_exp: { at: [40, 76], w: 220, size: 16 },
    txt_lv: { at: [40, 110], w: 220, size: 16 },
    txt_link: { at: [280, 92], w: 160 },
    btn_wk: { text: '提升等级', look: 'main', at: [588, 84], w: 148, h: 44 },
    txt_wk: { at: [480, 84], w: 250, h: 44, align: 'right', valign: 'middle', size: 16, color: '#62E06A' },
    radio_1: tab(1),
    radio_2: tab(2),
    radio_3: tab(3),
    radio_4: tab(4),
    group_page: { at: [148, 164], w: 604, h: 380 },
  },
});

/** The big players of the platform by their codes. */
const RANKS: Readonly<Record<number, string>> = { 1: '大玩咖', 2: '超级大玩咖', 3: '潜力咖', 4: '准玩咖' };
const BIG_PLAYERS = 3;

/** What the platform grants to its big players, by their ranks. */
export class WankaPop extends withSkin(PopUpBase, WankaSkin) {
  private ui!: PageSlot;
  private readonly ranks = new RadioGroup();

  protected override myCreated(): void {
    this.ui = this.keep(new PageSlot(this.group_page));
    this.txt_title.text = channelNow() === Channel.six ? 'YY会员特权' : '玩咖特权';
    this.txt_link.touchEnabled = true;
    this.txt_link.html = linked('特权获取说明');
    for (const radio of this.tabs) radio.group = this.ranks;
    this.ranks.selectedValue = 1;
    this.listen(this.ranks, 'change', () => this.draw());
    this.addAutoEventListener(() => openDialog('特权获取说明', 'tqhqsm'), this.txt_link);
    this.addAutoEventListener(openStore, this.btn_wk);

    this.hear(gd.angler, { hints: this.showHints });
    this.hear(gd.fcm, { identity: this.draw });
    this.hear(gd.operData, { privilege: this.draw });
  }

  private get tabs(): RadioButton[] {
    return [this.radio_1, this.radio_2, this.radio_3, this.radio_4];
  }

  override refr(): void {
    this.draw();
  }

  private draw(): void {
    const { wankaExp, wankaLv } = gd.operData;
    const line = (label: string, value: string | number) => tinted(label, Colour.label) + tinted(value, Colour.value);
    this.txt_exp.html = line('我的咖值：', wankaExp);
    this.txt_lv.html = line('我的等级：', RANKS[wankaLv] ?? '无');
    const pages = gd.operData.pagesOf(BIG_PLAYERS);
    for (const [at, radio] of this.tabs.entries()) {
      radio.visible = at < pages.length;
      radio.label = rankedPage(pages[at] ?? 0).name;
    }
    const page = pages[Number(this.ranks.selectedValue) - 1];
    this.btn_wk.visible = this.txt_wk.visible = false;
    if (page === undefined) return;
    const { rank, enjoying } = rankedPage(page);
    this.btn_wk.visible = ownRank() < rank;
    this.txt_wk.visible = !this.btn_wk.visible;
    this.txt_wk.text = enjoying;
    this.ui.show(page in RANKED_PAGES ? new WankaGrownCtrl() : null, page);
    this.showHints();
  }

  private showHints(): void {
    for (const [at, page] of gd.operData.pagesOf(BIG_PLAYERS).entries()) {
      const radio = this.tabs[at];
      if (radio) this.updateHint(radio, gd.operData.checkHintByGroup(page));
    }
  }
}

/** The privileges of big players, beside the other pages of a channel. */
export class YyTingPop extends TencentTingPop {
  protected override pages(): number[] {
    return [...gd.operData.pagesOf(BIG_PLAYERS), ...super.pages()];
  }
  protected override titleOf(page: number): string {
    return RANKED_PAGES[page]?.name ?? super.titleOf(page);
  }
  protected override make(page: number): UIBase | null {
    return page in RANKED_PAGES ? new WankaGrownCtrl() : super.make(page);
  }
}
