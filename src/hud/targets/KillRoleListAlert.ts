import { emIns, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { RadioGroup } from '../../engine/Button';
import { clock } from '../../engine/clock';
import { skin, withSkin } from '../../engine/skin';
import { homePlaces } from '../../ui/homePlaces';
import { UIBase } from '../../ui/UIBase';
import { monstersNear, playersNear, TargetList, WIDTH } from './TargetList';

/** The list is brought up to date so often; slower where the host is. */
const timeOut = (): number => (js_gameVars.isWX ? 2000 : 1000);

const choice = { kind: 'radio', look: 'hudTab', w: 64, h: 32, visible: false } as const;
const KillRoleListAlertSkin = skin('KillRoleListAlertSkin', {
  parts: {
    ground: { kind: 'image', source: 'ui:glass', w: WIDTH, visible: false },
    btn_role: { ...choice, text: '玩家', value: 1, at: [18, 0] },
    btn_hero: { ...choice, text: '英雄', value: 2, at: [96, 0] },
  },
});

/** Whom the own character can attack: players or monsters nearby. The left panel and the floating window show it. */
export class KillRoleListAlert extends withSkin(UIBase, KillRoleListAlertSkin) {
  private readonly targets = this.addChild(new TargetList());
  private timer = 0;
  private monsters = false;
  private readonly choice = new RadioGroup();
  /** Players and their heroes are listed apart. */
  private isParted = false;

  protected override myCreated(): void {
    this.addChildAt(this.ground, 0); // the list is made before the parts of the skin
    homePlaces.spare(this.targets);
  }

  /** Lets the player choose between players and heroes. */
  partHeroes(): this {
    this.isParted = true;
    for (const button of [this.btn_role, this.btn_hero]) button.group = this.choice;
    this.btn_role.selected = true;
    this.choice.on('change', () => this.choose(false));
    return this;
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
    const hasChoice = this.isParted && !monsters;
    this.btn_role.visible = this.btn_hero.visible = hasChoice;
    this.targets.y = this.targets.above = hasChoice ? choice.h : 0;
    this.targets.reset();
    this.refill();
    clock.cancel(this.timer);
    this.timer = this.every(timeOut(), () => this.refill());
  }

  private refill(): void {
    if (!emIns.firstPlayer || !this.visible) return;
    const { targets, ground } = this;
    const near = this.monsters ? monstersNear() : playersNear(this.isParted ? this.btn_hero.selected : undefined);
    targets.fill(near);
    // Rows have a ground of their own; the choice and the words that nobody is there don't.
    ground.height = targets.above + (near.length ? 0 : targets.height);
    ground.visible = ground.height > 0;
  }
}
