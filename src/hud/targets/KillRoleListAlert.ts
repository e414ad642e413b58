import { emIns, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { clock } from '../../engine/clock';
import { UIBase } from '../../ui/UIBase';
import { monstersNear, playersNear, TargetList } from './TargetList';

/** The list is brought up to date so often; slower where the host is. */
const timeOut = (): number => (js_gameVars.isWX ? 2000 : 1000);

/** Whom the own character can attack: players or monsters nearby. The left panel and the floating window show it. */
export class KillRoleListAlert extends UIBase {
  private readonly targets = this.addChild(new TargetList());
  private timer = 0;
  private monsters = false;

  protected override createChildren(): void {
    super.createChildren();
    this.wearSkin(() => {});
  }

  showRoleInfo(): void {
    this.choose(false);
  }
  showMonsterInfo(): void {
    this.choose(true);
  }

  /** The choice is kept for the next time. */
  private choose(monsters: boolean): void {
    gd.player.killMonsterSet = this.monsters = monsters;
    this.targets.reset();
    this.refill();
    clock.cancel(this.timer);
    this.timer = this.every(timeOut(), () => this.refill());
  }

  private refill(): void {
    if (emIns.firstPlayer && this.visible) this.targets.fill(this.monsters ? monstersNear() : playersNear());
  }
}
