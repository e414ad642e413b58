import { hubPage } from '../../core/doors';
import { gd } from '../../core/live';
import type { RadioButton } from '../../engine/Button';
import { PopCommon, page } from '../../ui/PopCommon';

/** Pages of the window with their titles. */
const TABS = [
  ['GodTowerPage', '封神塔'],
  ['NestPop', '组队'],
  ['BossShendianPop', '五行之塔'],
] as const;
const NEST = 1;

/** The towers: the climb, the nests for groups, and the tower of the five elements. */
export class GodTowerPop extends PopCommon {
  protected override myCreated(): void {
    super.myCreated();
    this.radioName = ['', TABS[NEST][1], ''];
  }
  /** The climb has no tab of its own. */
  protected override firstTab(): number {
    return 0;
  }
  protected override onRadioSelected(value: number): void {
    const [name, title] = TABS[value] ?? TABS[0];
    this.changePage(page(name), title);
    if (!this.page) return;
    const [, , part = 0] = hubPage.toldTo(this);
    this.group_page.addChild(this.page);
    this.page.show(hubPage.tell(undefined, part));
  }

  protected override showBtnHint(radio: RadioButton): void {
    const { red_godTower, wuxingHint } = gd.angler;
    this.updateHint(radio, [red_godTower, gd.nest.isSingleRewardHint, wuxingHint][Number(radio.value)]);
  }
}
