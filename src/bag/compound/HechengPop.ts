import { hubPage } from '../../core/doors';
import { gd } from '../../core/live';
import type { UIData } from '../../core/UIData';
import type { RadioButton } from '../../engine/Button';
import { skin, withSkin } from '../../engine/skin';
import { PopCommon, page } from '../../ui/PopCommon';
import { tabbedParts } from '../../ui/tabbedParts';
import { LowTab } from '../../ui/tabs';

const parts = {
  ...tabbedParts({ left: 16, right: 60, top: 62, bottom: 16 }),
} as const;
const size = { frame: 'tabbed', w: 820, h: 558 } as const;
const HechengSkin = skin('HechengPopSkin', { ...size, parts });
const AscensionSkin = skin('ZMCompoundPopSkin', { ...size, title: '飞升', parts });

/** The tabs: their name, their page, and the page of recipes that it shows. */
const TABS: Record<number, [name: string, page: string, recipes?: number]> = {
  0: ['合成', 'BagPopCompound'],
  2: ['锻造', 'NewCompound', 202],
  3: ['锻造', 'NewCompound', 309],
  4: ['铸造', 'NewRefineEquip2', 3],
  5: ['分解', 'ResolvePop'],
  6: ['熔炼', 'CloudTraderPanel'],
  7: ['融合', 'StarArmBuild'],
  8: ['拆分', 'StarArmDisassemble'],
};

/** The red dots of the tabs, and the yellow one behind them. */
const redDot: Record<number, () => unknown> = {
  0: () => gd.angler.forgeCompound === 1,
  2: () => gd.angler.duanzao === 1,
  3: () => gd.angler.duanzao2 === 1,
  4: () => gd.angler.shengxiao === 1,
  5: () => gd.angler.resolveRed === 1,
  7: () => gd.angler.starArmBuild || gd.angler.herostarArmBuild || gd.angler.bagstarArmBuild,
};

/** Everything that is made of other things, taken apart or melted down, in one window. */
export class HechengPop extends withSkin(PopCommon, HechengSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.tabButtonRender = LowTab;
    this.comVerticalGap = -40;
    for (const [tab, [name]] of Object.entries(TABS)) this.radioName[Number(tab)] = name;
  }

  override refr(): void {
    super.refr();
    this.updaRedHint();
  }

  protected override onRadioSelected(tab: number): void {
    const [name = '', pageName] = TABS[tab] ?? [];
    this.changePage(pageName ? page(pageName) : null, name);
    super.onRadioSelected(tab);
  }
  protected override toPage(tab: number): UIData | null {
    const [, , recipes] = TABS[tab] ?? [];
    return recipes ? hubPage.tell(undefined, recipes) : super.toPage(tab);
  }

  protected override showBtnHint(radio: RadioButton): void {
    const tab = Number(radio.value);
    const red = redDot[tab]?.();
    const yellow = tab === 3 && gd.angler.forgeCompoundYellow === 1;
    this.updateHint(radio, red || yellow, 21, 0, red ? 'h_hint' : 'h_yellow');
  }
}

const ASCENSION = 488;

/** The forge of the ascended. */
export class ZMCompoundPop extends withSkin(PopCommon, AscensionSkin) {
  protected override onRadioSelected(tab: number): void {
    this.changePage(page('NewCompound'));
    super.onRadioSelected(tab);
  }
  protected override toPage(): UIData {
    return hubPage.tell(undefined, ASCENSION);
  }
}
