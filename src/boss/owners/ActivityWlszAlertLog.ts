import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { PAGE } from '../parts/board';
import { BossDropLog } from '../realms/BossDropLog';

/** What bosses dropped on the maps where players compete for them. */
class OwnersDropLog extends BossDropLog {
  protected override readonly log = 3;
}

const ActivityWlszAlertLogSkin = skin('ActivityWlszAlertLogSkin', {
  frame: 'window',
  title: '极品日志',
  w: PAGE.w + 32,
  h: PAGE.h + 76,
  parts: { group_page: { at: [16, 60], ...PAGE } },
});

/** The log in a window of its own. */
export class ActivityWlszAlertLog extends withSkin(PopUpBase, ActivityWlszAlertLogSkin) {
  private readonly page = new OwnersDropLog();

  protected override myCreated(): void {
    super.myCreated();
    this.showRect();
    this.group_page.addChild(this.page);
  }

  override refr(): void {
    super.refr();
    this.page.show();
  }

  protected override closed(): void {
    super.closed();
    this.page.hide();
  }
}
