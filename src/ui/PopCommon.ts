import { Capability } from '../core/Capability';
import { hubPage, waysToGet } from '../core/doors';
import { featured } from '../core/features';
import { cm, gd, ncm, tips } from '../core/live';
import { js_gameVars } from '../core/settings';
import type { UIData } from '../core/UIData';
import { specialUI } from '../core/windowTypes';
import { Button, type RadioButton, RadioGroup } from '../engine/Button';
import type { DisplayObject } from '../engine/DisplayObject';
import type { List } from '../engine/List';
import { skin, withSkin } from '../engine/skin';
import { Logic } from '../util/Logic';
import { isQuickGame, PopUpBase } from './PopUpBase';
import { tabbedParts } from './tabbedParts';
import { stackTabs, type TabCell, type TabRecord } from './tabs';
import type { UIBase } from './UIBase';

const PopCommonSkin = skin('PopCommonSkin', {
  frame: 'tabbed',
  w: 680,
  h: 560,
  parts: {
    ...tabbedParts({ left: 16, right: 60, top: 60, bottom: 16 }),
  },
});

/** So little below its end isn't worth an arrow. */
const SLACK = 8;

/** A page by its class name, as its feature announced it: a window may show pages of other features. */
export function page(name: string): UIBase | null {
  const Page = featured('pages')[name] as (new () => UIBase) | undefined;
  if (!Page) console.warn(`no page is called "${name}"`);
  return Page ? new Page() : null;
}

/** A window with several pages, of which one is shown, and a tab button for each. */
export class PopCommon extends withSkin(PopUpBase, PopCommonSkin) {
  /** The value of the chosen tab. */
  currSelectRadioIndex = 0;
  radioRender = false;
  /** Captions by tab index; an empty or missing one means no tab. */
  radioName: string[] = [];
  radioLongName: string[] = [];
  radioBtnName: string[] = [];
  radioImage: unknown[] = [];
  /** 0 a column on the right, 1 on the left, 2 a row at the top. */
  radioDire = 0;
  heroRadioIndex = 1;
  page: UIBase | null = null;
  radioList: List<TabRecord> | null = null;
  occupation: RadioGroup | null = null;
  /** The place of the last accepted tab in the strip. */
  realIndex = 0;
  private readonly more = new Button({ look: 'bare', icon: 'ui:arrow.down', iconSize: 20, w: 46, h: 28 });
  /** The strip that has its end. */
  private ended: unknown;
  /** Where the last tab of a strip ends that is longer than its place, else 0. */
  private stripEnd = 0;
  private isCovered = false;
  /** The player hasn't tapped a tab yet. */
  protected isFresh = true;

  override show(data?: UIData | null): void {
    this.isFresh = true;
    super.show(data);
  }

  protected override myCreated(): void {
    this.dropimg = this.topBg;
    this.hear(gd.angler, { hints: this.updaRedHint });
    this.hear(gd.player, { risen: this.showRadio });
    this.addAutoEventListener(() => this.scro?.glideTo({ v: this.scro.maxV }), this.more);
    if (Capability.mobileUI && !specialUI(this.uiType)) this.closeWithTap();
  }

  protected override showRadio(): void {
    this.occupation?.off('change');
    const group = new RadioGroup();
    this.occupation = group;
    const records = this.radioName.flatMap((showDesc, value): TabRecord[] =>
      showDesc && Logic.checkShowPageBtn(this.uiType, value)
        ? [
            {
              index: 0,
              group,
              value,
              showDesc,
              name: this.radioBtnName[value],
              open: Logic.checkOpenLevel(this.uiType, value),
              isSelect: value === this.currSelectRadioIndex,
            },
          ]
        : [],
    );
    records.forEach((record, index) => {
      record.index = index;
    });
    group.on('change', this.radioChangeHandler, this);
    this.radioList = this.createRadio(records, this.radioDire);
    this.radioList.draw();
    this.onRadioRender();
  }

  override refr(): void {
    const [, tab, part] = hubPage.toldTo(this);
    this.currSelectRadioIndex = Number(tab) || this.firstTab();
    this.heroRadioIndex = Number(part) || 1;
    this.onRadioSelected(this.currSelectRadioIndex);
    // A link of the operator may name a tab that there isn't.
    if (!this.page && this.radioName.length > 0 && !this.radioName[this.currSelectRadioIndex]) {
      this.currSelectRadioIndex = this.firstTab();
      this.onRadioSelected(this.currSelectRadioIndex);
    }
    this.onRadioRender();
  }

  /** The tab that the player has chosen stays; the day may bring others. */
  override newDay(): void {
    this.showRadio();
    this.page?.newDay();
  }

  /** Where the window begins unless its argument says it. */
  protected firstTab(): number {
    const firstOpen = this.radioName.findIndex(
      (name, i) => name && Logic.checkShowPageBtn(this.uiType, i) && Logic.checkOpenLevel(this.uiType, i),
    );
    return Math.max(0, firstOpen);
  }

  /** Shows the page that the host prepared. Hosts override it, put the new page into `page` and call this last. */
  protected onRadioSelected(_value: number): void {
    if (!this.page) return;
    this.group_page.addChild(this.page);
    this.page.show(this.toPage(this.currSelectRadioIndex));
    if ((waysToGet.window as UIBase | undefined)?.isInit()) waysToGet.close();
  }

  /** What the page of a tab is told. What the window was opened with is meant for the tab on which it opens. */
  protected toPage(_tab: number): UIData | null {
    return this.isFresh ? this.opd : null;
  }

  /** How wide its page can be: the layout may not have told the group yet. */
  private get room(): number {
    const { left, right, width } = this.group_page;
    return left === undefined || right === undefined ? width : this.width - left - right;
  }

  /** The window is as wide as its page asks for, but no narrower than usual, unless it says so. The tabs stay at the right edge. */
  fit(): void {
    const { room } = this;
    const usual = room - this.wider;
    const asked = this.page?.askedWidth || usual;
    const by = (this.narrows ? asked : Math.max(usual, asked)) - room;
    if (!by) return;
    this.wider += by;
    this.width += by;
    if (this.room === room) this.group_page.width += by;
    if (this.scro?.vertical) for (const part of [this.scro, this.more]) part.x += by;
    this.takePlace();
  }
  /** By so much it is wider than usual now. */
  private wider = 0;
  protected get narrows(): boolean {
    return false;
  }

  /** Ends the page that is shown and makes place for the next one. */
  protected changePage(next: UIBase | null, title?: string): void {
    this.page?.removeSelf();
    this.page?.hide();
    this.page?.preDis();
    this.page = next;
    if (title !== undefined) this.setLabelTitle(title);
  }

  /** The strip stands: the chosen tab is lit and the red dots come. */
  protected onRadioRender(): void {
    this.radioRender = true;
    if (this.occupation) this.occupation.selectedValue = this.currSelectRadioIndex;
    if (this.radioList) stackTabs(this.radioList);
    this.endStrip();
    this.showChosenTab();
    this.updaRedHint();
  }
  /** A strip that goes on below ends with a whole tab, and with an arrow that leads on until the last one is in view. */
  protected endStrip(): void {
    const { scro, radioList } = this;
    if (this.ended === scro) return;
    this.ended = scro;
    this.stripEnd = 0;
    this.showStrip();
    if (!scro) return;
    radioList?.arrange();
    const cells = (radioList?.cells ?? []) as readonly TabCell[];
    const [first, second] = cells;
    const tab = first?.radio.height ?? 0;
    const end = (cells.at(-1)?.y ?? 0) + tab;
    if (!scro.vertical || !second || end <= scro.height + SLACK) return;
    const pitch = second.y - first!.y;
    scro.height = Math.floor((scro.height - tab) / pitch) * pitch + tab;
    this.addChild(this.more).setPosition(scro.x, scro.y + scro.height);
    this.stripEnd = end - SLACK;
    this.listen(scro, 'scroll', this.showStrip);
    this.showStrip();
  }
  private showStrip(): void {
    const { scro, more, stripEnd } = this;
    if (scro) scro.visible = !(this.isCovered && scro.vertical);
    more.visible = !!scro?.visible && scro.scrollV + scro.height < stripEnd;
  }
  /** On a phone another full window lies over this one, or no longer: the tabs below would look like those of that window. */
  cover(isCovered: boolean): void {
    if (this.isCovered === isCovered) return;
    this.isCovered = isCovered;
    this.showStrip();
  }
  /** Of many tabs the chosen one may stand beyond an end of the strip. */
  private showChosenTab(): void {
    const { scro, radioList } = this;
    const cell = (radioList?.cells as readonly TabCell[] | undefined)?.find(({ radio }) => radio.selected);
    if (!scro?.vertical || !cell) return;
    radioList!.arrange();
    scro.reveal(cell.y, cell.radio.height);
  }

  /** The player tapped a tab: a closed one is refused, with the reason as a red line, and the page stays. */
  protected radioChangeHandler(event: unknown): void {
    tips?.closeTip();
    const button = event as RadioButton;
    const value = Number(button.value);
    if (this.opens(value)) {
      this.isFresh = false;
      this.currSelectRadioIndex = value;
      this.realIndex = this.radioList?.cells.findIndex(cell => (cell as TabCell).radio === button) ?? 0;
      this.onRadioSelected(value);
    } else {
      if (Logic.isClosedPlatform(this.uiType, value)) ncm.err('敬请期待');
      if (this.occupation) this.occupation.selectedValue = this.currSelectRadioIndex;
    }
    if (this.radioList) stackTabs(this.radioList);
    this.showChosenTab();
  }

  /** A tab opens for the role or for the second character; a row without a condition for the latter leaves it to the role. */
  private opens(tab: number): boolean {
    const hero = this.page?.heroType ?? this.heroType;
    const hasOther = Boolean(cm.open_level[this.uiType]?.[tab]?.openCondition1);
    const forRole = Logic.checkOpenLevel(this.uiType, tab, 0, hero === 1 || !hasOther, false);
    return forRole || (hasOther && Logic.checkOpenLevel(this.uiType, tab, 0, hero === 2, true));
  }

  updaRedHint(): void {
    if (!this.radioRender) return;
    for (const cell of (this.radioList?.cells ?? []) as readonly TabCell[]) {
      if (cell.isPageBtn) this.showBtnHint(cell.radio);
      else this.updateHint(cell.radio, false);
    }
  }

  /** Sets the red dot of one tab by its value. */
  protected showBtnHint(_radio: RadioButton): void {}

  override updateHint(target: DisplayObject, show: unknown, x = 21, y = 0, image = 'h_hint'): void {
    super.updateHint(target, show, x, y, image);
  }

  override onResize(width: number, height: number): void {
    const notch = Number.parseInt(String(js_gameVars.adaptationBang ?? 0), 10) || 0;
    const x = (Math.trunc(width - notch - this.width) >> 1) + notch;
    const y = Math.trunc(height - this.height) >> 1;
    this.setPosition(isQuickGame() ? x - 25 : x, isQuickGame() ? y + 35 : y);
  }

  setLabelTitle(text: string): void {
    this.txt_title.text = text;
  }

  override dispose(): void {
    this.occupation?.off('change');
    this.changePage(null);
    super.dispose();
  }
}

declare module '../core/settings' {
  interface StartSettings {
    /** Width of the notch on the left. */
    adaptationBang?: number | string;
  }
}
