import type { ActivityRow } from '../config/rows';
import { hubPage } from '../core/doors';
import { gd, ncm, tips, uim } from '../core/live';
import type { UIData } from '../core/UIData';
import { type RadioButton, RadioGroup } from '../engine/Button';
import { List } from '../engine/List';
import { vertical } from '../engine/layouts';
import { Scroller } from '../engine/Scroller';
import { skin, withSkin } from '../engine/skin';
import { Logic } from '../util/Logic';
import { PopCommon } from './PopCommon';
import { TabRadioButton1, type TabRecord } from './tabs';
import { UIBase } from './UIBase';

/** The width of a page beside the tabs. */
const ROOM = 432;
const TabCommonSkin = skin('TabCommonSkin', {
  w: 604,
  h: 484,
  parts: { group_page: { at: [172, 0], w: ROOM, h: 484 } },
});

/** A page that has tabs itself, in a column on its left. */
export class TabCommon extends withSkin(UIBase, TabCommonSkin) {
  /** The host's window type, and the host tab that shows this page (0 when it is the host's only page). */
  parentType = 0;
  parentIndex = 0;
  currSelectRadioIndex = 0;
  _openIndex = 0;
  radioName: string[] = [];
  radioBtnName: string[] = [];
  /** By tab index: the cross-server badge. */
  radioKuafu: boolean[] = [];
  radioRender = false;
  page: UIBase | null = null;
  scro: Scroller | null = null;
  radioList: List<TabRecord> | null = null;
  occupation: RadioGroup | null = null;
  /** The player hasn't tapped a tab yet. */
  private isFresh = true;
  /** By so much the present page is wider than others. */
  private wider = 0;

  /** The number under which the tabs stand in the open-level table. */
  protected get funcId(): number {
    return this.parentIndex ? 100 * this.parentType + this.parentIndex : this.parentType;
  }

  /** Whether a tab stands in the list, and whether it opens: who asks for it is told why not. */
  protected isListed(tab: number): boolean {
    return Logic.checkShowPageBtn(this.funcId, tab);
  }
  protected opens(tab: number, tells = false): boolean {
    return Logic.checkOpenLevel(this.funcId, tab, 0, tells);
  }

  /** Adds a tab for the activity that the operator has put on a page of the host, and tells both. */
  protected addActivity(hostTab: number): [tab?: number, activity?: ActivityRow] {
    const [tab, activity] = Logic.getUnActivitycfg(this.parentType, hostTab);
    if (!tab || !activity) return [];
    this.radioName[tab] = Logic.checkOpenLevel(this.parentType, tab) ? (activity.name ?? '') : '';
    return [tab, activity];
  }

  /** The tab for which the window was opened. */
  protected get askedTab(): number {
    return Number(hubPage.toldTo(this)[2]) || 0;
  }

  override show(data?: UIData | null): void {
    this.isFresh = true;
    super.show(data);
  }

  protected override myCreated(): void {
    this.hear(gd.angler, { hints: () => this.radioRender && this.updaRedHint() });
    this.hear(gd.player, { risen: this.showRadio });
  }

  protected override showRadio(): void {
    this.occupation?.off('change');
    const group = new RadioGroup();
    this.occupation = group;
    const start = this.currSelectRadioIndex || this.askedTab;
    const records = this.radioName.flatMap((showDesc, value): TabRecord[] =>
      showDesc && this.isListed(value)
        ? [
            {
              index: 0,
              group,
              value,
              showDesc,
              isSelect: value === start,
              image: ['comJL_btn2', 'comJL_btn2_1'],
              showKuafu: this.radioKuafu[value],
              name: this.radioBtnName[value],
              open: this.opens(value),
            },
          ]
        : [],
    );
    const ordered = [...records.filter(tab => tab.open), ...records.filter(tab => !tab.open)];
    ordered.forEach((tab, index) => {
      tab.index = index;
    });
    group.on('change', this.radioChangeHandler, this);
    this.radioList = this.createRadio(ordered);
    this.radioList.draw();
    this.onRadioRender();
  }

  protected createRadio(records: TabRecord[]): List<TabRecord> {
    this.scro?.dispose();
    const list = new List<TabRecord>(TabRadioButton1, vertical({ gap: 4 }));
    list.selectable = false;
    list.data = records;
    this.scro = this.addChildAt(new Scroller(list), 1);
    this.scro.setPosition(6, 4).setSize(161, 428);
    return list;
  }

  override refr(): void {
    const firstOpen = this.radioName.findIndex((name, i) => name && this.isListed(i) && this.opens(i));
    this.currSelectRadioIndex = this.askedTab || this._openIndex || this.currSelectRadioIndex || Math.max(0, firstOpen);
    this.onRadioSelected(this.currSelectRadioIndex);
    this.onRadioRender();
  }

  override newDay(): void {
    this.showRadio();
    this.page?.newDay();
  }

  protected onRadioRender(): void {
    this.radioRender = true;
    if (this.occupation) this.occupation.selectedValue = this.currSelectRadioIndex;
    this.updaRedHint();
  }

  /** A closed tab is refused and the page stays. */
  protected radioChangeHandler(event: unknown): void {
    tips?.closeTip();
    const value = Number((event as RadioButton).value);
    if (this.opens(value, true)) {
      this.isFresh = false;
      this.onRadioSelected(value);
    } else {
      if (Logic.isClosedPlatform(this.funcId, value)) ncm.err('敬请期待');
      if (this.occupation) this.occupation.selectedValue = this.currSelectRadioIndex;
    }
  }

  /** Shows the page that the subclass prepared. Subclasses put the new page into `page` and call this last. */
  protected onRadioSelected(value: number): void {
    this.currSelectRadioIndex = value;
    if (!this.page) return;
    this.group_page.addChild(this.page);
    this.page.show(this.toPage(value));
  }

  /** What the page of a tab is told. What the window was opened with is meant for the tab on which it opens. */
  protected toPage(_tab: number): UIData | null {
    return this.isFresh ? this.opd : null;
  }

  /** Ends the page that is shown and makes place for the next one. */
  protected changePage(next: UIBase | null, title?: string): void {
    this.page?.removeSelf();
    this.page?.hide();
    this.page?.preDis();
    this.page = next;
    next?.create();
    this.makeRoom(next?.askedWidth || 0);
    if (title !== undefined) this.setTitle(title);
  }

  /** Operators can put activities here, whose pages are made for a window of their own: the host grows with them. */
  private makeRoom(width: number): void {
    const wider = Math.max(0, width - ROOM);
    const by = wider - this.wider;
    if (!by || this.group_page.width - this.wider !== ROOM) return;
    this.wider = wider;
    this.width += by;
    this.group_page.width += by;
    this.host?.fit();
  }

  private get host(): PopCommon | undefined {
    const host = uim.getUI(this.parentType);
    return host instanceof PopCommon ? host : undefined;
  }
  setTitle(text: string): void {
    this.host?.setLabelTitle(text);
  }

  updaRedHint(): void {}

  override dispose(): void {
    this.occupation?.off('change');
    this.changePage(null);
    super.dispose();
  }
}
