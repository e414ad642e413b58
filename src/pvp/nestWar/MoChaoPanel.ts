import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { costs, setting } from '../../config/setting';
import { activities, store } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { RadioButton, RadioGroup } from '../../engine/Button';
import { type Part, skin, withSkin } from '../../engine/skin';
import { MochaoModel } from '../../net/modules/MochaoModel';
import { helpKey, offerHelp } from '../../ui/help';
import { UIBase } from '../../ui/UIBase';
import { met, plain } from '../../ui/words';
import { Html } from '../../util/Html';
import { uilayout } from '../../util/uilayout';
import { nestRecords, nestRewards } from '../doors';
import { sheet } from '../parts/sheet';
import { CELL, MoChaoItemRender } from './MoChaoItemRender';
import { NestPicture } from './NestPicture';
import { broughtBy, heldTime, perMinute, typeNames } from './nests';

const STORE = 17;
const ACTIVITY = { page: 162, id: 900_601 } as const;
const RULES = 1701;
const OVERVIEW = 999;
/** What can be bought: a try at a free nest, or one at the nest of another. */
const Kind = { occupy: 0, rob: 1 } as const;
const BOUGHT = {
  /** What one more attempt to occupy a nest costs. */
  [Kind.occupy]: { name: '占领', price: setting(44103, costs) },
  /** What one more attempt to rob a nest costs. */
  [Kind.rob]: { name: '抢夺', price: setting(44104, costs) },
};

const PAGE = { w: 744, h: 480 } as const;
const X = 124;
const VIEW = { w: PAGE.w - X, h: 424 } as const;
const PICTURE = { w: 310, h: 396 } as const;
const BOTTOM = 438;
const buy = sheet('grp_buy', PAGE, 440, 230);
const count = (x: number) => ({ at: [x, BOTTOM], w: 118, h: 40, size: 15, valign: 'middle' }) as const satisfies Part;
const plus = (x: number) => ({ look: 'plus', at: [x, BOTTOM + 3] }) as const satisfies Part;
const key = (text: string, x: number, w = 80) => ({ text, look: 'quiet', at: [x, BOTTOM], w, h: 40 }) as const satisfies Part;

const MoChaoPanelSkin = skin('MoChaoPanelSkin', {
  ...PAGE,
  parts: {
    grp_tabs: { w: 115, h: VIEW.h },
    img_bg: { at: [X, 0], ...VIEW, touch: false },
    grp_own: { at: [X, 0], ...VIEW },
    grp_picture: { in: 'grp_own', at: [14, 14], ...PICTURE },
    txt_type: { in: 'grp_own', at: [344, 92], w: 264, size: 25, font: 'title', stroke: 1.5, color: '#FFF0C4' },
    txt_time: { in: 'grp_own', at: [344, 136], w: 264, size: 20, stroke: 1.5 },
    txt_output: { in: 'grp_own', at: [344, 180], w: 264, size: 16, stroke: 1.5, wrap: true, pitch: 27, color: '#F4EAD3' },
    img_none: { in: 'grp_own', source: 'ui:stage.forge:cauldron', ...VIEW, touch: false },
    txt_none: { in: 'grp_own', style: 'screenTitle', size: 22, text: '尚未占领任何炼器', at: [0, VIEW.h - 44], w: VIEW.w },
    scro_list: { at: [X + 46, 36], w: 2 * CELL.w + 53, h: VIEW.h - 44 },
    list_nests: { in: 'scro_list', cell: MoChaoItemRender, layout: uilayout.MoChaoItemLayout() },
    txt_cond: { at: [X + 16, 9], w: 270, size: 16, color: '#F4C566' },
    txt_closed: { text: '每周六、周日 10:00-22:00 开放', at: [X + 300, 9], w: VIEW.w - 316, size: 16, align: 'right', color: '#FF7A66' },

    btn_desc: { ...helpKey, at: [0, BOTTOM] },
    txt_zl: count(48),
    btn_addzl: plus(166),
    txt_qz: count(212),
    btn_addqz: plus(330),
    btn_act: key('活动', 384),
    btn_store: key('商店', 470),
    btn_record: key('记录', 556),
    btn_reward: { ...key('积分奖励', 642, 102), look: 'next' },

    grp_buy: { ...PAGE, at: [0, 0], visible: false },
    shade: buy.shade,
    img_buy: buy.ground,
    txt_buy: { style: 'windowTitle', ...buy.at(0, 18), w: 440 },
    txt_ask: { ...buy.at(28, 70), w: 384, h: 70, size: 16, wrap: true, align: 'center', valign: 'middle', color: '#F4EAD3' },
    btn_1: { text: '取消', look: 'quiet', ...buy.at(56, 160), w: 146 },
    btn_2: { text: '确定', look: 'main', ...buy.at(238, 160), w: 146 },
    btn_close: buy.close,
  },
});

/** The nests by their kind, and the one that the player holds. */
export class MoChaoPanel extends withSkin(UIBase, MoChaoPanelSkin) {
  private readonly tabs = new RadioGroup();
  private readonly picture = new NestPicture(PICTURE.w, PICTURE.h);
  private tab: number = OVERVIEW;
  private buying: (typeof Kind)[keyof typeof Kind] | undefined;
  private names: ReturnType<typeof typeNames> = {};

  protected override myCreated(): void {
    this.grp_picture.addChild(this.picture);
    this.list_nests.selectable = false;
    this.listen(this.tabs, 'change', radio => this.showTab(Number(radio.value)));
    for (const [button, kind] of [[this.btn_addzl, Kind.occupy] as const, [this.btn_addqz, Kind.rob] as const])
      this.addAutoEventListener(() => this.ask(kind), button);
    this.addAutoEventListener(() => this.ask(), this.btn_1, this.btn_close);
    this.addAutoEventListener(() => {
      if (this.buying !== undefined) MochaoModel.ins().send5(this.buying);
      this.ask();
    }, this.btn_2);
    this.addAutoEventListener(() => nestRewards.open(), this.btn_reward);
    this.addAutoEventListener(() => nestRecords.open(), this.btn_record);
    offerHelp(this, this.btn_desc, RULES);
    this.addAutoEventListener(() => store.open(STORE, 0), this.btn_store);
    this.addAutoEventListener(() => activities.open(null, ACTIVITY.page, ACTIVITY.id), this.btn_act);
    this.every(1000, () => this.showHeld());
    this.every(1000, () => this.showHours());

    this.hear(gd.mochao, { all: this.draw, nest: this.draw, counts: this.showCounts });
    this.hear(gd.angler, { hints: this.showHint });
  }
  override refr(): void {
    this.names = typeNames();
    this.buildTabs();
    this.showHours();
    this.btn_act.visible = !!gd.activity.checkIsOpenActivity(ACTIVITY.id);
    this.showTab(this.tab);
  }

  private showHours(): void {
    this.txt_closed.visible = !gd.mochao.isPlayTime();
  }

  /** The own nest first, then every kind. */
  private buildTabs(): void {
    this.grp_tabs.disposeChildren();
    const kinds = Object.keys(cm.mochao).map(type => [this.names[type] ?? '', Number(type)] as const);
    for (const [at, [text, value]] of [['战况总览', OVERVIEW] as const, ...kinds].entries()) {
      const radio = this.grp_tabs.addChild(new RadioButton({ look: 'topTabWide', text, w: 115, h: 36 }));
      radio.setPosition(0, 42 * at);
      Object.assign(radio, { value, group: this.tabs });
    }
    this.tabs.selectedValue = this.tab;
  }
  private showTab(tab: number): void {
    this.tab = tab;
    this.scro_list.stopAnimation();
    this.scro_list.scrollV = 0;
    this.draw();
    MochaoModel.ins().send1();
  }

  private draw(): void {
    const isOverview = this.tab === OVERVIEW;
    this.grp_own.visible = isOverview;
    this.scro_list.visible = !isOverview;
    this.showCounts();
    this.showHint();
    this.img_bg.source = `resource/jpg/y_mochao_bg${isOverview ? 1 : 2}.png`;
    this.txt_cond.visible = !isOverview;
    if (isOverview) return this.showOwn();
    const nests = rowsOf(cm.mochao[this.tab]);
    this.list_nests.data = nests;
    this.txt_cond.html = nests[0]?.txt;
  }
  private showCounts(): void {
    const { occupyCount = 0, lootCount = 0 } = gd.mochao.myMoChaoInfo ?? {};
    this.txt_zl.html = plain('占领次数：') + met(occupyCount, occupyCount > 0);
    this.txt_qz.html = plain('抢夺次数：') + met(lootCount, lootCount > 0);
  }
  private showHint(): void {
    const isReady = rowsOf(gd.mochao.moChaoRewardInfo).some(({ status }) => status === Reward.ready);
    this.updateHint(this.btn_reward, isReady, this.btn_reward.width - 10);
  }

  private showOwn(): void {
    const row = gd.mochao.getMoChaoCfg(gd.mochao.getMyMoChaoData()?.moChaoId ?? 0);
    this.img_none.visible = this.txt_none.visible = !row;
    this.grp_picture.visible = !!row;
    this.picture.show(row?.type ?? 0);
    this.txt_type.text = row ? this.names[row.type] : '';
    this.showHeld();
  }
  /** The time that the own nest is held, and what it has brought. */
  private showHeld(): void {
    if (this.tab !== OVERVIEW) return;
    const nest = gd.mochao.getMyMoChaoData();
    const row = nest && gd.mochao.getMoChaoCfg(nest.moChaoId);
    const time = row && heldTime(nest, row);
    this.txt_time.html = time ? Html.str(time.text, time.color) : '';
    this.txt_output.text = row ? `${perMinute(row)}\n${broughtBy(nest, row)}` : '';
  }

  /** Asks whether to buy one more try; without a kind the question goes. */
  private ask(kind?: (typeof Kind)[keyof typeof Kind]): void {
    this.buying = kind;
    this.grp_buy.visible = kind !== undefined;
    if (kind === undefined) return;
    const { name, price } = BOUGHT[kind];
    const [item = 0, amount = 0] = price()[0] ?? [];
    this.txt_buy.text = `购买${name}次数`;
    const cost = Html.str(`${cm.item[item]?.[Item.name] ?? ''}*${amount}`, Html.New161);
    this.txt_ask.html = `是否花费${cost}购买1次${name}次数？`;
  }
}
