import { hubPage } from '../../core/doors';
import { gd } from '../../core/live';
import type { UIData } from '../../core/UIData';
import { skin, withSkin } from '../../engine/skin';
import { page } from '../../ui/PopCommon';
import { TabCommon } from '../../ui/TabCommon';
import { Logic } from '../../util/Logic';
import { places as roads } from '../escort/carts';
import { smallWindow } from './bossWindow';
import { pageWindow, withPages } from './pageWindow';

const HUB = 766;
const ANCIENT = 1;

const places = {
  0: { name: '遗迹', page: 'NewJinDiPanel' },
  1: { name: '上古', page: 'CrossServerExpressTab' },
  5: { name: '密藏', page: 'MiZangPanel' },
  6: { name: '商店', page: 'ZhanChangStore' },
  7: { name: '试炼', page: 'XdslBossPop' },
  8: { name: '任务', page: 'GuildTaskPanelTab' },
};
const ancient = {
  0: { name: '护送物资', page: 'CrossServerExpress' },
  1: { name: '天宫秘宝', page: 'ActivityTwoBox' },
  2: { name: '上古战魂', page: 'TianZaiBoss1' },
  3: { name: '五大真灵', page: 'TianZaiBoss2' },
  4: { name: '上古魔龙', page: 'TianZaiBoss3' },
  5: { name: '跨服入侵', page: 'HunShouRuQin' },
  6: { name: '兽神降临', page: 'ShouShenJiangLin' },
  7: { name: '灵界战场', page: 'ZhBossPanel' },
};

/** What several servers share, a place at a time: each is opened by its own button. */
export class CrossServerPop extends pageWindow(smallWindow('CrossServerPopSkin'), places) {
  protected override showRadio(): void {}
  /** Most pages of the ancient places are narrower than others, and so is the window around them. */
  protected override get narrows(): boolean {
    return this.currSelectRadioIndex === ANCIENT;
  }
  /** Where carts set out it begins with them. */
  protected override firstTab(): number {
    return Object.values(roads).some(({ map }) => map === gd.map.curMapId) ? ANCIENT : super.firstTab();
  }
  protected override toPage(tab: number): UIData | null {
    const [nothing, , ...more] = hubPage.toldTo(this);
    return hubPage.tell(nothing, tab, ...more);
  }
}

/** The ancient places. */
export class CrossServerExpressTab extends withSkin(
  TabCommon,
  skin('CrossServerExpressTabSkin', { w: 432, h: 484, parts: { group_page: { at: [0, 0], w: 432, h: 484 } } }),
) {
  private readonly places = withPages(ancient);

  protected override myCreated(): void {
    super.myCreated();
    this.parentType = HUB;
    this.parentIndex = 1;
  }
  protected override showRadio(): void {}
  override refr(): void {
    const [, , place = 0] = hubPage.toldTo(this);
    this.onRadioSelected(place);
  }
  protected override onRadioSelected(value: number): void {
    const place = this.places[value];
    this.changePage(place ? page(place.page) : null, place && Logic.checkOpenLevel(this.funcId, value) ? place.name : '');
    super.onRadioSelected(value);
  }
}
