import { number as amount, setting } from '../../config/setting';
import { Capability } from '../../core/Capability';
import { gd } from '../../core/live';
import type { PlayerNews } from '../../data/player/news';
import type { Group } from '../../engine/Group';
import { type Part, skin, withSkin } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import type { Long } from '../../net/Long';
import { homePlaces } from '../../ui/homePlaces';
import { UIBase } from '../../ui/UIBase';

/** Seconds that the count of the day's money or ingots stays on the screen once it has grown. */
const shown = setting(340005, amount());
/** Whether a line goes once its cap is reached. */
const HIDE_FULL = 2040;
const Cap = { money: 2018, ingots: 266, coins: 1008 } as const;
const LARGE = 1_000_000;
const SCALE = 0.75;
const POP = 1.2 * SCALE;

/** Above a million in ten thousands, with two digits that are cut, not rounded. */
export const bigNumShow = (value: number): string => {
  if (value <= LARGE) return String(value);
  const [whole, digits = ''] = String(value / 10_000).split('.');
  return `${whole}${digits && `.${digits.slice(0, 2)}`}w`;
};

const number = (value: Long | undefined): number => value?.toNumber() ?? 0;

/** Counts over the home screen what was gained today. It goes a while after the last change, and comes back with the next one. */
class PickupCounter extends UIBase {
  showtime = 0;
  autotime = 0;
  /** The height on phones and what tells that something was gained. */
  protected readonly phoneY: number = 0;
  protected readonly counted: PlayerNews = 'dailyMoney';

  protected override myCreated(): void {
    this.hear(gd.player, { [this.counted]: this.showCount });
    this.showtime = shown();
    this.every(1000, () => this.checkTime());
  }
  override refr(): void {
    this.showCount();
  }

  showCount(): void {
    this.visible = true;
    this.autotime = this.showtime;
  }
  protected pop(line: Group): void {
    stopTweens(line);
    line.scale = SCALE;
    tween(line).to({ scale: POP }, 200).set({ scale: SCALE });
  }
  private checkTime(): void {
    this.autotime = Math.max(0, this.autotime - 1);
    if (!this.autotime) this.visible = false;
  }

  override onResize(width: number): void {
    if (!Capability.mobileUI) return void this.setPosition(width - this.width - 350, 160);
    const inset = homePlaces.left;
    this.setPosition(240 + inset + 30, this.phoneY);
  }
}

const line = { kind: 'group', w: 200, h: 36 } as const;
const ground = (holder: string) => ({ kind: 'image', source: 'ui:toast', in: holder, w: 200, h: 34 }) as const satisfies Part;
const icon = (holder: string, source: string) => ({ kind: 'image', source, in: holder, at: [34, 4], w: 26, h: 26 }) as const satisfies Part;
const count = (holder: string) =>
  ({ kind: 'label', size: 22, font: 'title', color: '#FFF0C4', stroke: 1.4, in: holder, at: [68, 4] }) as const satisfies Part;

const DailyMoneyPopSkin = skin('DailyMoneyPopSkin', {
  w: 200,
  h: 36,
  parts: { yb_grp: line, bg: ground('yb_grp'), icon0: icon('yb_grp', 'ui:icon:coins:FFF0C4:D08F32'), txt_show: count('yb_grp') },
});

/** Money that was picked up today. */
export class DailyMoneyPop extends withSkin(PickupCounter, DailyMoneyPopSkin) {
  protected override readonly phoneY = 330;

  override showCount(): void {
    super.showCount();
    const money = number(gd.player.dailyMoneyCount);
    this.yb_grp.visible = money > 0 && money < (gd.player.attribute[Cap.money] ?? 0);
    this.txt_show.text = bigNumShow(money);
    this.pop(this.yb_grp);
  }
}

const DaoDaoPopSkin = skin('DaoDaoPopSkin', {
  w: 200,
  h: 76,
  parts: {
    group_total: { w: 200, h: 76 },
    grp_ingots: { ...line, in: 'group_total' },
    bg1: ground('grp_ingots'),
    icon1: icon('grp_ingots', 'ui:icon:gold-bar:FFF0C4:D08F32'),
    txt_show1: count('grp_ingots'),
    grp_coins: { ...line, in: 'group_total', at: [0, 40] },
    bg0: ground('grp_coins'),
    icon0: icon('grp_coins', 'ui:icon:coins:FFF0C4:D08F32'),
    txt_show0: count('grp_coins'),
  },
});

/** What the blows of today have earned. */
export class DaoDaoPop extends withSkin(PickupCounter, DaoDaoPopSkin) {
  protected override readonly phoneY = 246;
  protected override readonly counted = 'blades';

  override showCount(): void {
    super.showCount();
    const { daodaoToday, attribute } = gd.player;
    const hidesFull = gd.player.getSetState(HIDE_FULL) === true;
    const isShown = (value: number, cap = 0): boolean => value !== 0 && !(hidesFull && value >= cap);
    const ingots = number(daodaoToday?.YuanBaoCount);
    const coins = number(daodaoToday?.DUDCount);
    this.grp_ingots.visible = isShown(ingots, attribute[Cap.ingots]);
    this.grp_coins.visible = isShown(coins, attribute[Cap.coins]);
    this.txt_show1.text = bigNumShow(ingots);
    this.txt_show0.text = bigNumShow(coins);
    this.pop(this.group_total);
  }
}
