import { rowsOf } from '../../config/cm';
import type { ActivityRow } from '../../config/rows';
import { activities, activityPage } from '../../core/doors';
import { cm, gd, platform } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { RadioGroup } from '../../engine/Button';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { checkAcitvityAngler } from '../../hud/activity/groupDots';
import { PopCommon } from '../../ui/PopCommon';
import type { TabCell } from '../../ui/tabs';
import { leftOf } from '../../util/conditions/purchase';
import { Logic } from '../../util/Logic';
import { pageOf } from './ActivityPages';
import { ActivityRadio, COMBINED } from './ActivityRadio';
import { areTabs, askForGroup, countOpening, joinedGroups, openTabs } from './groupTabs';
import { getActiveId } from './homeButton';
import { fundDot, tabDot } from './tabDots';
import { vipGround } from './vipGround';

/** With this in place of an activity the next argument names the kind of activity to show first. */
const SPECIAL_TYPE = 999;

/** Groups that show one page, and those that list their activities at the side instead of in the menu. */
const SINGLE = [21, 401];
const ASIDE = [140, 20];
const FUNDS = 140;
/** The kind of resource of their tabs' pictures. */
const TAB_PICTURES = 52;
/** Kinds of pages that have no button, and that ask more of a tab. */
const Page = { firstBuy: 47, packs: 46 };
/** Packs whose tab goes once everything is bought. */
const SELLS_OUT = [317_002, 46_473];
/** Payments of several steps share one tab. */
const PAYMENTS = 85;
const COMBINED_TABS: Readonly<Record<number, string>> = { 5: '开服累充', 28: '合服累充' };

const TITLES: Readonly<Record<number, string>> = {
  28: '合服活动',
  83: '盛世狂欢',
  52: '幸运转盘',
  4: '周末狂欢',
  96: '区服冠名',
  124: '神秘商城',
  125: '神秘商城',
  126: '至臻宝库',
  127: '秘宝商城',
  197: '无敌魔神',
  210: '超值基金',
  400: '无忧礼包',
  315: '节日活动',
  97: '仙灵狂欢',
};
const NAMED_BY_PAGE = [8, 9];

/** What is shown first: an activity or a kind of activity, and what its page is told. */
interface First {
  actid?: number;
  acttype?: number;
  sub?: number;
  /** The activity is on show: it stays there also in groups that begin with their first one. */
  stays?: boolean;
}

const ActivityPopSkin = skin('ActivityPopSkin', {
  frame: 'tabbed',
  w: 806,
  h: 560,
  parts: {
    topBg: { kind: 'image' },
    txt_title: {},
    btn_close: {},
    img_menu: { source: 'ui:inset', at: [12, 58], w: 124, h: 488 },
    scro_menu: { at: [16, 62], w: 120, h: 480 },
    grp_menu: { in: 'scro_menu', layout: vertical({ gap: 7 }) },
    img_page: { at: [142, 60], w: 604, h: 484, touch: false },
    group_page: { at: [142, 60], w: 604, h: 484 },
  },
});
const MENU_X = 142;
const EDGE_X = 16;

const isSoldOut = ({ id }: ActivityRow): boolean => {
  const packs = rowsOf(cm.purchase[id]);
  return packs.length > 0 && packs.every(pack => leftOf(pack) <= 0);
};

/** The open activities of a group: a menu on the left, and the page of the chosen one beside it. */
export class ActivityPop extends withSkin(PopCommon, ActivityPopSkin) {
  group = 1;
  timesArr: ActivityRow[] = [];
  /** Tab buttons by activity. */
  radioDic = new Map<number, ActivityRadio>();
  actmsg: ActivityRow | null = null;
  private menu = new RadioGroup();
  /** The activities that share a tab. While one of them is chosen, tabs of their own stand below it. */
  private steps: ActivityRow[] = [];
  private readonly stepMenu = new RadioGroup();
  /** Groups stand in a column at the side. */
  private hasColumn = false;

  protected override myCreated(): void {
    super.myCreated();
    for (const menu of [this.menu, this.stepMenu]) this.listen(menu, 'change', chosen => this.changeTab(Number(chosen.value)));
    platform.onUserViewSPView(2);

    this.hear(gd.activity, {
      hints: this.updaRedHint,
      rebuild: (data: First | undefined) => {
        if (!this.showActivityTab(this.group, data ?? {})) this.closeEmpty();
      },
    });
  }

  protected override showRadio(): void {}

  override refr(): void {
    const [, group = 1, first, second = 0, third = 0] = activities.toldTo(this);
    const byKind = first === SPECIAL_TYPE;
    this.scro?.dispose();
    this.scro = null;
    this.hasColumn = joinedGroups().some(([id]) => Number(id) === (group || 1));
    this.buildGroup(group || 1, byKind ? { acttype: second, sub: third } : { actid: first, sub: second });
    if (this.hasColumn) this.showGroupColumn(group || 1);
    this.endStrip();
  }

  /** Shows a group of activities; one without any closes the window. */
  protected buildGroup(group: number, first: First = {}): void {
    this.group = group;
    askForGroup(group);
    if (!this.showActivityTab(group, first)) return this.closeEmpty();
    countOpening(group, this.uiType);
    this.setLabelTitle(NAMED_BY_PAGE.includes(group) ? (this.actmsg?.name ?? '') : (TITLES[group] ?? '开服活动'));
  }

  /** Other activities may run on the new day. */
  override newDay(): void {
    if (areTabs(openTabs(this.group), this.timesArr)) super.newDay();
    else this.buildGroup(this.group, { actid: this.actmsg?.id, stays: true });
  }

  private closeEmpty(): void {
    const { group } = this;
    this.closeUI();
    gd.angler.checkActivityAngler(true, group);
  }

  /** Builds the tabs anew and shows the first page. False when the group has none. */
  protected showActivityTab(group: number, { actid = 0, acttype = 0, sub = 0, stays = false }: First): boolean {
    const tabs = openTabs(group);
    const [start] = tabs;
    if (!start) return false;
    this.timesArr = tabs;
    for (const tab of this.radioDic.values()) tab.dispose();
    this.radioDic.clear();
    this.steps = [];
    const hasMenu = !SINGLE.includes(group) && !this.isAside(group);
    this.placeMenu(hasMenu);
    if (hasMenu) for (const row of tabs) this.addTab(row);
    const isStep = (id: number) => this.steps.some(step => step.id === id);
    const ofKind = tabs.findLast(row => row.activityType === acttype && (isStep(row.id) || this.radioDic.get(row.id)?.parent));
    const isThere = stays ? tabs.some(({ id }) => id === actid) : this.radioDic.has(actid) || isStep(actid);
    const first = isThere ? actid : (acttype && ofKind?.id) || start.id;
    if (this.isAside(group)) this.showAside(first);
    this.changeTab(first, sub);
    this.showChosenActivity();
    this.updaRedHint();
    return true;
  }

  /** Of many tabs the chosen one may stand beyond an end of the menu. */
  private showChosenActivity(): void {
    const chosen = this.menu.selection;
    if (!chosen) return;
    this.grp_menu.arrange();
    this.scro_menu.reveal(chosen.y, chosen.height);
  }

  protected placeMenu(shown: boolean): void {
    this.img_menu.visible = this.scro_menu.visible = shown;
    this.img_page.x = this.group_page.x = shown ? MENU_X : EDGE_X;
  }

  private addTab(row: ActivityRow): void {
    const combined = row.activityType === PAYMENTS ? COMBINED_TABS[this.group] : undefined;
    const id = combined ? COMBINED : row.id;
    if (combined) this.steps.push(row);
    if (row.showType === Page.firstBuy || this.radioDic.has(id)) return;
    const tab = new ActivityRadio(row, this.menu, combined);
    this.radioDic.set(id, tab);
    if (row.showType !== Page.packs || !SELLS_OUT.includes(row.id) || !isSoldOut(row)) this.grp_menu.addChild(tab);
  }

  /** Some groups have their activities at the side, unless the groups themselves stand there. */
  private isAside(group: number): boolean {
    return ASIDE.includes(group) && !this.hasColumn;
  }

  /** The activities in a column at the side, for groups without a menu. */
  private showAside(first: number): void {
    this.occupation?.off('change');
    const group = new RadioGroup();
    this.occupation = group;
    this.currSelectRadioIndex = first;
    group.on('change', this.radioChangeHandler, this);
    const pictureOf = (name: string) => ResUrl.url(name, TAB_PICTURES);
    const tabs = this.timesArr.map(({ id, name, picture }, index) => ({
      index,
      group,
      value: id,
      isSelect: id === first,
      showDesc: name,
      open: Logic.checkOpenLevel(this.uiType, id),
      ...(this.group === FUNDS && { image: [pictureOf(`jbp_${picture}_0`), pictureOf(`jbp_${picture}_1`)] as const }),
    }));
    this.radioList = this.createRadio(tabs);
    this.radioList.draw();
    this.endStrip();
  }

  /** One at the side was tapped, and may be opened. */
  protected override onRadioSelected(id: number): void {
    this.changeTab(id);
  }

  /** The groups that belong together, in a column at the side. */
  private showGroupColumn(opened: number): void {
    const group = new RadioGroup();
    group.on('change', chosen => this.buildGroup(Number(chosen.value)), this);
    const tabs = joinedGroups()
      .map(([id, showDesc]) => ({ value: Number(id), showDesc }))
      .filter(({ value }) => openTabs(value).length > 0)
      .sort((one, other) => one.value - other.value)
      .map((tab, index) => ({ ...tab, index, group, isSelect: tab.value === opened }));
    this.radioList = this.createRadio(tabs);
    this.radioList.draw();
    this.updaRedHint();
  }

  /** Shows the page of an activity. */
  changeTab(id: number, sub = 0): void {
    const row = id === COMBINED ? (this.steps.find(tabDot) ?? this.steps[0]) : cm.activitys[id];
    if (!row) return;
    this.actmsg = row;
    const Page = pageOf(row);
    this.changePage(Page ? new Page() : null);
    this.showSteps(row);
    this.img_page.source = row.pageIcon ? `resource/jpg/pageIcon${row.pageIcon}.png` : null;
    if (!this.page) return;
    this.group_page.addChild(this.page);
    this.page.show(activityPage.tell(row, sub));
  }

  /** Unfolds the tabs below the shared one, or folds them away. */
  private showSteps(chosen: ActivityRow): void {
    const isStep = this.steps.includes(chosen);
    const shared = this.radioDic.get(COMBINED);
    for (const [at, step] of this.steps.entries()) {
      const known = this.radioDic.get(step.id);
      if (isStep === (known !== undefined)) continue;
      known?.dispose();
      this.radioDic.delete(step.id);
      if (!isStep || !shared) continue;
      const tab = new ActivityRadio(step, this.stepMenu);
      this.radioDic.set(step.id, tab);
      this.grp_menu.addChildAt(tab, this.grp_menu.children.indexOf(shared) + 1 + at);
    }
    this.menu.selectedValue = isStep ? COMBINED : chosen.id;
    this.stepMenu.selectedValue = chosen.id;
    if (isStep) this.updaRedHint();
  }

  override updaRedHint(): void {
    for (const [id, tab] of this.radioDic) {
      const row = cm.activitys[id];
      if (id === COMBINED) tab.hint.visible = this.steps.some(tabDot);
      else if (row) tab.hint.visible = tabDot(row) ?? tab.hint.visible;
    }
    const column = this.radioList?.disposed === false ? this.radioList.cells : [];
    for (const { radio } of column as readonly TabCell[]) this.updateHint(radio, this.columnDot(Number(radio.value)));
  }

  /** The column at the side holds activities, or groups. */
  private columnDot(id: number): boolean | undefined {
    if (!this.isAside(this.group)) return checkAcitvityAngler(id);
    return this.group === FUNDS ? fundDot(id) : tabDot(cm.activitys[id]!);
  }

  /** The button at home stops glowing once nothing waits here. */
  protected override closed(): void {
    const waits = this.timesArr.some(({ group, id, remind }) => remind === 1 && gd.angler.activity_groups[group]?.[id] === 1);
    const id = getActiveId(this.group, this.uiType);
    if (!waits && id) gd.player.endButtonEffect(id);
  }
}

/** The width of the window without the menu. */
const ALONE = 680;

/** One page of packs that are bought at once, without the menu. */
export class ZhiGouLiBaoPop extends ActivityPop {
  protected override placeMenu(): void {
    super.placeMenu(false);
    this.width = ALONE;
  }

  override changeTab(id: number, sub = 0): void {
    super.changeTab(id, sub);
    this.setLabelTitle(this.actmsg?.name ?? '');
    if (this.actmsg?.showType === 21_001) vipGround(this.topBg);
  }
}
