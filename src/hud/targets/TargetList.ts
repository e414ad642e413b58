import { FIGHTS } from '../../core/autoFight';
import { emIns, gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { Label } from '../../engine/Label';
import { ItemRenderer, List } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { Scroller } from '../../engine/Scroller';
import { skin, withSkin } from '../../engine/skin';
import type { FighterObject } from '../../scene/GameObject';
import { fightKeys } from '../../ui/onePress';

/** Somebody who can be attacked: what the list shows of him, and his key on the map. */
export interface Target {
  key: string;
  fighter: FighterObject;
}

export const WIDTH = 212;
const ROW = 34;
/** So high the list grows before it scrolls. */
const HIGHEST = 7 * ROW;

const ItemSkin = skin('KillRoleItemSkin', {
  w: WIDTH,
  h: ROW,
  parts: {
    ground: { kind: 'image', source: 'ui:task.open:CF4330', w: WIDTH, h: ROW - 1 },
    txt_name: { size: 14, stroke: 1, at: [10, 1], w: 118, h: ROW, valign: 'middle' },
    bar_life: { fill: 'CF4330', at: [134, 12], w: 68, h: 8 },
  },
});

/** One target with its life. */
class KillRoleItem extends withSkin(ItemRenderer<Target>, ItemSkin) {
  protected override dataChanged(): void {
    const { fighter } = this.data!;
    this.txt_name.text = fighter.name;
    this.bar_life.value = fighter.maxHp ? fighter.delayhp / fighter.maxHp : 0;
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.ground.source = `ui:task.${this.selected ? 'now' : 'open'}:CF4330`;
  }
}

const DOUBLE_TAP = 400;

/** Players nearby that the own character may attack: neither dead nor its own. Their heroes are among them, or apart where that is asked for. */
export function playersNear(heroes?: boolean): Target[] {
  const own = emIns.firstPlayer?.id;
  return Object.entries(emIns.getAllPlayer())
    .map(([key, { playerObject }]) => ({ key, fighter: playerObject }))
    .filter(({ key, fighter }) => fighter && !fighter.isDead && fighter.truehp !== 0 && key !== own && fighter.userId?.toString() !== own)
    .filter(
      ({ key, fighter: { userId } }) => heroes === undefined || heroes === (!!userId && !userId.isZero() && userId.toString() !== key),
    );
}

export function monstersNear(): Target[] {
  return Object.entries(emIns.getAllMonster())
    .map(([key, { monsterObject }]) => ({ key, fighter: monsterObject }))
    .filter(({ fighter }) => fighter && !fighter.isDead && fighter.truehp !== 0);
}

/** Targets nearby. A tap chooses one, a second tap soon after it begins the fight. */
export class TargetList extends Scroller {
  private readonly list = new List<Target>(KillRoleItem, vertical({ gap: 0 }));
  /** What stands above the list takes its room from it. */
  above = 0;
  private curUid?: string;
  private clickId?: string;
  private clickTimer = 0;

  constructor() {
    super();
    this.width = WIDTH;
    this.list.empty = '附近没有目标';
    this.list.on('drawn', () => {
      // Behind the words that nobody is there lies the map, not a dark pane.
      const [words] = this.list.children;
      if (words instanceof Label) Object.assign(words, { color: '#F4EAD3', stroke: 1 });
    });
    this.viewport = this.list;
    this.list.on('itemTap', ({ item }) => this.choose(item.key));
    fightKeys.add(this);
  }

  /** Fills the list; whom the player has chosen stays chosen. */
  fill(targets: readonly Target[]): void {
    this.list.data = targets;
    this.list.selectedIndex = targets.findIndex(({ key }) => key === this.curUid);
    const most = Math.floor((HIGHEST - this.above) / ROW);
    this.height = targets.length > 0 ? ROW * Math.min(most, targets.length) : this.list.height;
    this.scrollV = Math.min(this.scrollV, this.maxV);
  }

  /** Begins anew: another kind of targets. */
  reset(): void {
    this.curUid = undefined;
    this.scrollV = 0;
  }

  private choose(key: string): void {
    this.curUid = key;
    emIns.selectEntity(key);
    clock.cancel(this.clickTimer);
    const again = this.clickId === key;
    this.clickId = again ? undefined : key;
    if (again) gd.arpgInst.setAutoFight(FIGHTS);
    else
      this.clickTimer = this.after(DOUBLE_TAP, () => {
        this.clickId = undefined;
      });
  }
}
