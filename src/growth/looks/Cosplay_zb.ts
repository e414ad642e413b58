import { entriesOf } from '../../config/cm';
import type { FashionlevelRow, TitleRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { Capability } from '../../core/Capability';
import { titleDetail, titlePlaces, wardrobe } from '../../core/doors';
import { cm, gd, ncm, tips } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { js_gameVars } from '../../core/settings';
import { DAY } from '../../core/time';
import { title_type } from '../../core/title_type';
import type { Touch } from '../../engine/events';
import { tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { FashiondevourModel } from '../../net/modules/FashiondevourModel';
import { TitleModel } from '../../net/modules/TitleModel';
import { Cos_selectData } from '../../tips/looks/Cos_SelectListTips';
import { LookStage } from '../../ui/looks/LookStage';
import { levelRow } from '../../ui/looks/levelRow';
import { repeatWhileHeld } from '../../ui/repeatWhileHeld';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { lookLevel } from '../doors';
import { FashionItem, type LookEntry } from './FashionItem';
import { GrowPanel, STAGE } from './GrowPanel';
import { listedLooks } from './listedLooks';
import { devourGain, gainLines, lookGains } from './lookGains';
import { HERO, isCapped, isWear, timeLeft, titleSlots } from './lookState';
import { LOOK_TABS } from './lookTabs';
import { RewardPanel } from './RewardPanel';
import { rolezs_Item2 } from './rolezs_Item2';
import { wornLook } from './wornLooks';

const CELL = { w: 103, h: 117, gap: 6 };
const COLUMNS = 2;
const LIST = 216;
const LEFT = LIST + 12;
const SIDE = LEFT + STAGE.w + 12;
const key = { look: 'bare', w: 44, h: 44 } as const;

const Cosplay_zbSkin = skin('Cosplay_zbSkin', {
  w: 824,
  h: 508,
  parts: {
    scro_list: { w: LIST, h: 508 },
    list_looks: {
      in: 'scro_list',
      cell: FashionItem,
      layout: tile({ columns: COLUMNS, gap: CELL.gap, columnWidth: CELL.w, rowHeight: CELL.h }),
    },
    img_stage: { at: [LEFT, 0], source: 'ui:stage', ...STAGE, touch: false },
    // The stage shows things around x 320.
    grp_preview: { at: [LEFT + STAGE.w / 2 - 320, 0], w: 640, h: STAGE.h, touch: false },
    txt_name: { at: [LEFT, 18], w: STAGE.w, align: 'center', style: 'heading', size: 21, stroke: 1.5 },
    img_limited: { at: [LEFT + 10, 10], source: 'com_txt_xs', w: 44, h: 26 },
    bit_biticon: { at: [LEFT + 10, 44], source: 'ui:key.off:lotus', w: 44, h: 44 },
    buff_icon_shenJi: { kind: 'image', at: [LEFT + 10, 96], w: 44, h: 44 },
    lab_buff: { at: [LEFT + 4, 142], w: 70, size: 13, stroke: 1 },
    btn_wuxian: { ...key, at: [LEFT + STAGE.w - 52, 10], icon: 'ui:key.off:dragon-orb', iconSize: 44 },
    grp_cao0: { kind: 'button', ...key, at: [LEFT + STAGE.w - 52, 62], icon: 'ui:key.off:laurel-crown', iconSize: 44 },
    img_side: { at: [SIDE, 0], source: 'ui:inset', w: 234, h: STAGE.h },
    lab_side: { at: [SIDE + 14, 14], style: 'heading', text: '外观属性' },
    btn_attr: { at: [SIDE + 142, 8], text: '总属性', look: 'quiet', w: 84, h: 30 },
    list_attrs: { at: [SIDE + 14, 48], w: 210, h: STAGE.h - 60, scroll: 'down', cell: rolezs_Item2, layout: vertical({ gap: 3 }) },
    img_rule: { at: [LEFT, 442], source: 'ui:rule', w: 596, h: 2 },
    txt_get: { at: [LEFT, 456], w: 588, h: 48, valign: 'middle', wrap: true, size: 15 },
    up_level: { kind: 'button', at: [LEFT + 220, 460], look: 'next', text: '升 级', w: 120 },
    btn_th: { at: [LEFT + 348, 460], look: 'quiet', text: '替 换', w: 120 },
    btn_put_take: { at: [LEFT + 476, 460], look: 'main', w: 120 },
  },
});

const TAKE_OFF = '卸 下';
const WEAR = '幻 化';
const SLOW = 1000;
const REWARD = 17;
const SKILL_ICON = 9;
const Tip = { growth: 15, text: 8, choice: 36 } as const;
const TEXT_STYLE = 27;

/** What the special button of an appearance opens. */
type Special = 'devour' | 'floors' | 'reward';

/** The appearances of one kind: tries them on, wears them, and leads to all that they grow by. */
export class Cosplay_zb extends withSkin(UIBase, Cosplay_zbSkin) {
  type?: number;
  paging?: number;
  selectBoby = 1;
  selectId = 0;
  private titlecfg?: TitleRow;
  private preview!: LookStage;
  private grow!: GrowPanel;
  private reward!: RewardPanel;

  protected override myCreated(): void {
    const { setdata, showAtt, showOwnSlots, showGrowth } = this;
    this.hear(gd.fame, {
      titleWorn: setdata,
      titleTakenOff: setdata,
      titleOnRole: setdata,
      fashion: setdata,
      soulRings: setdata,
      titleCame: setdata,
      titleSlots: showOwnSlots,
      specialTitles: showOwnSlots,
      devoured: showGrowth,
      specialData: showGrowth,
      specialData17: showGrowth,
    });
    this.hear(gd.bag, { items: showOwnSlots });
    this.hear(gd.player, { timedReward: showAtt });
    this.hear(gd.angler, { hints: this.showHints });
    this.preview = this.grp_preview.addChild(new LookStage());
    this.grow = this.addPanel(new GrowPanel());
    this.reward = this.addPanel(new RewardPanel());
    this.list_looks.selectable = false;
    this.listen(this.list_looks, 'itemTap', ({ index }) => index !== this.list_looks.selectedIndex && this.selectByIndex(index));
    this.addAutoEventListener(this.onClickBtn, this.btn_put_take);
    this.addAutoEventListener(this.replaceTitle, this.btn_th);
    this.addAutoEventListener(() => titleDetail.open({ type: 1, selectBoby: this.selectBoby }), this.btn_attr);
    this.addAutoEventListener(() => titlePlaces.open({ selectBoby: this.selectBoby }), this.grp_cao0);
    this.addAutoEventListener(() => lookLevel.open({ titleId: this.selectId, type: this.type }), this.up_level);
    this.addAutoEventListener(this.openSpecial, this.btn_wuxian);
    this.addAutoEventListener(() => TitleModel.ins().send29(this.selectId), this.reward.btn_get);
    this.addAutoEventListener(this.tellBuff, this.buff_icon_shenJi);
    repeatWhileHeld(this, this.grow.btn_put_take0, { act: () => this.doUpgrade(), pauses: [400, 300] });
    if (Capability.mobileUI) return this.addAutoEventListener(this.tellGrowth, this.bit_biticon);
    this.listen(this.bit_biticon, 'over', touch => this.tellGrowth(touch));
    this.listen(this.bit_biticon, 'out', () => tips.closeTip());
  }
  private addPanel<Panel extends GrowPanel | RewardPanel>(panel: Panel): Panel {
    this.addChild(panel).setPosition(LEFT, 0);
    panel.visible = false;
    this.addAutoEventListener(() => void (panel.visible = false), panel.btn_shut);
    return panel;
  }

  override refr(): void {
    const [chosen = 0, tab = 0, body = 1] = wardrobe.toldTo(this);
    const { type, paging } = LOOK_TABS[tab] ?? {};
    Object.assign(this, { type, paging });
    this.selectBoby = body;
    this.selectId = chosen;
    this.grow.visible = this.reward.visible = false;
    this.setdata();
  }

  private showOwnSlots(): void {
    this.showSlots();
    this.showLevelButton();
  }
  private showGrowth(): void {
    this.showAtt();
    this.showSpecial();
  }

  /** Lists the appearances anew; the chosen one stays. */
  setdata(): void {
    const rows = listedLooks(this.type, this.paging, this.selectBoby);
    const list = this.list_looks;
    list.data = rows.map((config): LookEntry => ({ config, selectBoby: this.selectBoby }));
    list.draw();
    const wanted = this.selectId ? rows.findIndex(({ id }) => id === this.selectId) : rows.findIndex(row => gd.fame.getTitleRed(row));
    const index = Math.max(0, wanted);
    this.selectByIndex(rows.length > 0 ? index : -1);
    const top = Math.floor(index / COLUMNS) * (CELL.h + CELL.gap);
    const isSeen = top >= this.scro_list.scrollV && top + CELL.h <= this.scro_list.scrollV + this.scro_list.height;
    if (!isSeen) this.scro_list.glideTo({ v: top }, Math.min(SLOW, 50 * index));
  }

  selectByIndex(index: number): void {
    const row = (this.list_looks.data.getItemAt(index) as LookEntry | undefined)?.config;
    const isOther = row?.id !== this.titlecfg?.id;
    this.list_looks.selectedIndex = index;
    this.titlecfg = row;
    this.selectId = row?.id ?? 0;
    if (isOther) this.grow.visible = this.reward.visible = false;
    if (row) this.preview.show(row);
    else this.preview.clear();
    this.showState();
    this.showAtt();
    this.showSlots();
    this.showLevelButton();
    this.showSpecial();
  }

  private get isOwned(): boolean {
    return this.selectId in gd.fame.titleDic;
  }

  /** The chosen one's name, how to get it, and the button that wears it. */
  private showState(): void {
    const { titlecfg: row, isOwned } = this;
    const left = isOwned ? timeLeft(this.selectId) : 0;
    // The picture of a title says its name.
    this.txt_name.visible = row?.type !== title_type.title;
    this.txt_name.text = (row && levelRow(row.id)?.name) || row?.name || '';
    this.txt_get.html = isOwned || (js_gameVars.WXGS && js_gameVars.isIOS) ? '' : row?.showText;
    this.img_limited.visible = left > 0 && left < DAY;
    this.btn_put_take.visible = isOwned;
    this.bit_biticon.visible = !!cm.attgrowup[row?.growupId ?? 0];
    this.showBuff();
  }

  private showAtt(): void {
    this.list_attrs.data = this.titlecfg ? lookGains(this.titlecfg) : [];
  }

  private showHints(): void {
    for (const cell of this.list_looks.cells as FashionItem[]) cell.updateRedHint();
    this.updateHint(this.up_level, gd.angler.cosPlayRedHit[this.type ?? -1]?.includes(this.selectId), this.up_level.width - 8);
  }

  // Wearing

  private onClickBtn(): void {
    const { titlecfg: row } = this;
    if (!row) return;
    const title = TitleModel.ins();
    if (this.isOn) return title.send8(row.id);
    if (row.type === title_type.title) return titleSlots(this.selectBoby).count === 1 ? title.send20(1, row.id) : title.send18(row.id);
    title.send6(row.id);
    // A mount and a flying sword don't carry the player together.
    const other = { [title_type.zuoqi]: title_type.flying, [title_type.flying]: title_type.zuoqi }[row.type];
    if (other && wornLook(other)) title.send8(wornLook(other));
  }

  /** Of titles only the slots say who is worn; a new one may count as worn already while it stands in none. */
  private get isOn(): boolean {
    const { titlecfg: row } = this;
    if (row?.type === title_type.title) return row.id in titleSlots(this.selectBoby).worn;
    return !!row && isWear(row, this.selectBoby);
  }
  private showSlots(): void {
    this.btn_put_take.label = this.isOn ? TAKE_OFF : WEAR;
    const isTitle = this.type === title_type.title;
    const { count, taken, level } = titleSlots(this.selectBoby);
    this.btn_th.visible = isTitle && this.isOwned && count > 1 && taken().length === count;
    this.grp_cao0.visible = isTitle && level > 0;
    this.updateHint(this.grp_cao0, gd.fame.checkTitleCaoAngle(this.selectBoby === HERO ? HERO : 1), 34, -2);
  }

  /** All slots are taken: the player says which title gives way. */
  private replaceTitle(): void {
    const { selectId: titleId } = this;
    const { worn, taken } = titleSlots(this.selectBoby);
    const titleOldIndex = worn[titleId]?.index;
    const others = taken(titleOldIndex);
    if (others.length === 0) return TitleModel.ins().send20(1, titleId);
    const choice = new Cos_selectData(
      others.map(slot => `替换${slot}称号`),
      others.map(() => 'Button20Skin'),
    );
    choice.p = this.btn_th.localToGlobal(this.btn_th.width, 0);
    choice.otherData = { type: 'changeTitle', titleOldIndex, ...(!titleOldIndex && { titleId }) };
    tips.showTips(Tip.choice, choice);
  }

  // Growing

  private showLevelButton(): void {
    const { titlecfg: row } = this;
    this.up_level.visible = !!row?.fslevelup && this.isOwned && !row.useparam2 && !isCapped(row.id);
    this.showHints();
  }

  private tellGrowth({ stageX, stageY }: Touch): void {
    const data = { itemId: this.selectId, cosId: this.titlecfg?.growupId };
    const at = Capability.mobileUI ? [] : [stageX, stageY]; // a finger would cover it
    tips.showTips(Tip.growth, { data, selectBoby: this.selectBoby }, 2, ...at);
  }

  /** The row of the present level, also where the table begins with 0. */
  private get risen(): FashionlevelRow | undefined {
    return cm.fashionlevel[this.selectId]?.[gd.fame.getFashionLevel(this.selectId)];
  }
  /** Flying swords gain a buff at some level. */
  private get levelBuff(): { level: number; id: number } | undefined {
    if (this.type !== title_type.flying || !this.risen) return undefined;
    const [level, row] = entriesOf(cm.fashionlevel[this.selectId]).find(([, { buff2 }]) => buff2) ?? [];
    return row && { level: Number(level), id: splitNum(row.buff2)[0] ?? 0 };
  }
  private showBuff(): void {
    const buff = this.levelBuff;
    const isActive = !!this.risen?.buff2;
    this.buff_icon_shenJi.visible = !!buff;
    this.lab_buff.text = buff && !isActive ? `${buff.level}级激活` : '';
    if (buff) this.buff_icon_shenJi.source = ResUrl.url(cm.buff[buff.id]?.icon ?? '', SKILL_ICON);
    this.buff_icon_shenJi.filter = isActive ? null : 'grey';
  }
  private tellBuff({ stageX, stageY }: Touch): void {
    const text = cm.buff[this.levelBuff?.id ?? 0]?.tipstxt;
    if (text) tips.showTips(Tip.text, Html.str(text, 0x00ffff), TEXT_STYLE, stageX, stageY);
  }

  /** The later one wins where an appearance has several. */
  private get special(): Special | undefined {
    const row = this.titlecfg;
    if (gd.fame.getTitleSpecial(this.selectId, REWARD)) return 'reward';
    if (gd.fame.titleDic[this.selectId]?.attrFloor) return 'floors';
    return row?.devour ? 'devour' : undefined;
  }
  /** How much is ready to be spent or claimed. */
  private get ready(): number {
    const { titleRewards, titleDic, TunShiGrowUp } = gd.fame;
    if (this.special === 'reward') return titleRewards[this.selectId] ?? 0;
    return (this.special === 'floors' ? titleDic[this.selectId]?.attrFloor?.hasFloor : TunShiGrowUp.count) ?? 0;
  }

  private showSpecial(): void {
    const { special, grow, reward } = this;
    this.btn_wuxian.visible = !!special;
    this.updateHint(this.btn_wuxian, special && this.ready > 0, 34, 0);
    if (reward.visible) reward.show(this.selectId);
    if (grow.visible) grow.show(special === 'floors' ? this.floors() : this.devouring());
  }
  private openSpecial(): void {
    const panel = this.special === 'reward' ? this.reward : this.grow;
    panel.visible = true;
    this.showSpecial();
  }

  private costText(one: string, short: number): string {
    return `消耗：${Html.str(`${this.ready} 层`, this.ready > 0 ? ink.good : short)} / ${one}`;
  }
  private floors() {
    const { curFloor = 0 } = gd.fame.titleDic[this.selectId]?.attrFloor ?? {};
    const each = cm.titleSpecial[this.selectId]?.value2;
    const at = (floor: number) => (each && floor > 0 ? gainLines(CommonUtils.getNewAttrMap(each, floor)) : '');
    const cost = this.costText('1层', Html.New106);
    return { title: '称号层数', action: '提 升', level: curFloor, now: at(curFloor), none: '还没有提升', next: at(curFloor + 1), cost };
  }
  private devouring() {
    const { level = 0 } = gd.fame.TunShiGrowUp;
    const own = gd.fame.getFashionLevel(this.selectId) || 1;
    const at = (times: number) => (times > 0 ? gainLines(devourGain(this.selectId, times * own)) : '');
    const cost = this.costText('1 层', ink.bad);
    return { title: '外观吞噬', action: '吞 噬', level, now: at(level), none: '还没有吞噬', next: at(level + 1), cost };
  }

  /** Spends one layer. */
  private doUpgrade(): void {
    if (this.ready <= 0) return ncm.err('消耗不足');
    if (this.special === 'floors') TitleModel.ins().send28(this.selectId);
    else FashiondevourModel.ins().send1(this.selectId);
  }
}
