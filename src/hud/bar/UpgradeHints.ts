import { agreed, ticked } from '../../core/Answer';
import { cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { Button } from '../../engine/Button';
import { clock } from '../../engine/clock';
import { Collection, ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import type { Part, PartsOf } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import type { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { from, type WindowPart } from '../WindowPart';
import { foldsAway } from './foldsAway';
import { UPGRADES, type UpgradeRow } from './upgradeTable';

const ROW = 37;
const GAP = 3;
const EDGE = 4;
const SEEN_AT_ONCE = 3;
const WIDTH = 120;

/** One upgrade in the list. */
type UpgradeLink = Pick<UpgradeRow, 'name' | 'link' | 'ask'>;

/** Leads to the place of an upgrade, and asks first when that takes the character away from its map. */
class H5UpgradeLinkBtn extends ItemRenderer<UpgradeLink> {
  /** False once the player wants to hear no more of it. */
  private static showAlert = true;
  private readonly btn_link = new Button({ w: WIDTH, h: ROW });

  protected override createChildren(): void {
    this.addChild(this.btn_link).on('tap', this.follow, this);
  }

  protected override dataChanged(): void {
    this.btn_link.setLook(this.data.name === '等级直升' ? 'main' : 'next');
    this.btn_link.label = this.data.name;
  }

  private follow(): void {
    const { link = '', ask } = this.data ?? {};
    gd.angler.isTipOpen = true;
    if (!ask || !H5UpgradeLinkBtn.showAlert || isHere(Number(link.split('#')[1]))) return Logic.checkLinkOpen2(link);
    ask.answered(choice => {
      if (!agreed(choice)) return;
      H5UpgradeLinkBtn.showAlert = !ticked(choice);
      Logic.checkLinkOpen2(link);
    });
  }
}

/** Whether a delivery leads to somebody on the present map. */
function isHere(deliverId: number): boolean {
  const row = cm.deliver[deliverId];
  const here = gd.map.curMapId;
  return !!row && (row.toMapId === here || cm.mapnpc[row.toNpcId ?? 0]?.mapid === here);
}

export const upgradeParts = {
  grp_up: { w: 44, h: 44, visible: false, in: 'grp_btn11' },
  btn_upgrade: { look: 'hudLit', icon: 'ui:up.on', iconSize: 24, in: 'grp_up' },
  grp_upgradeBtn: { w: WIDTH + 2 * EDGE, right: 322, bottom: 186, visible: false },
  upgradeGround: { kind: 'image', source: 'ui:glass', left: 0, right: 0, top: 0, bottom: 0, in: 'grp_upgradeBtn' },
  scroller1: { kind: 'scroller', at: [EDGE, EDGE], w: WIDTH, in: 'grp_upgradeBtn' },
  list_upgrade: { cell: H5UpgradeLinkBtn, layout: vertical({ gap: GAP }), in: 'scroller1' },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof upgradeParts>;

/** Red dots change in bursts: the list is made this long after the first of them, or after the last. */
interface Calm {
  ms: number;
  after: 'first' | 'last';
}

/** A flashing button while something of the character can grow, and the list of what it is. */
export class UpgradeHints implements WindowPart {
  private readonly listUpgradeData = new Collection<UpgradeLink>();
  private showUpgradeBtnsFlag = false;
  private updateTimer = 0;
  private firstLook = true;
  private possible: readonly UpgradeLink[] = [];

  readonly hears = [from(gd.angler, { hints: () => this.schedule() })];

  constructor(
    private readonly bar: Bar,
    private readonly rows: readonly UpgradeRow[] = UPGRADES,
    private readonly calm: Calm = { ms: 1500, after: 'first' },
  ) {
    bar.list_upgrade.data = this.listUpgradeData;
    bar.addAutoEventListener(() => {
      this.showUpgradeBtnsFlag = !this.showUpgradeBtnsFlag;
      this.updateUpgradableInfo();
    }, bar.btn_upgrade);
    const fold = () => {
      this.showUpgradeBtnsFlag = false;
      this.updateUpgradableInfo();
    };
    foldsAway(bar, bar.grp_upgradeBtn, bar.btn_upgrade, () => this.showUpgradeBtnsFlag, fold);
  }

  refr(): void {
    this.schedule();
  }

  private schedule(): void {
    const { ms, after } = this.calm;
    if (js_gameVars.WXGS || (this.updateTimer && after === 'first')) return;
    clock.cancel(this.updateTimer);
    this.updateTimer = this.bar.after(ms, () => {
      this.updateTimer = 0;
      this.checkUpgradableInfo();
    });
  }

  private checkUpgradableInfo(): void {
    const possible = this.rows.filter(row => row.possible(gd.angler, this.firstLook));
    this.possible = possible.map(({ name, link, ask }) => ({ name, link, ask }));
    this.firstLook = false;
    this.updateUpgradableInfo();
    const { grp_up, btn_upgrade } = this.bar;
    const on = this.possible.length > 0;
    if (grp_up.visible === on) return;
    grp_up.visible = on;
    stopTweens(btn_upgrade);
    btn_upgrade.alpha = 0;
    if (on) tween<Button>(btn_upgrade, { loop: true }).to({ alpha: 1 }, 600).wait(500).to({ alpha: 0 }, 600).wait(500);
  }

  private updateUpgradableInfo(): void {
    const { grp_upgradeBtn, scroller1 } = this.bar;
    const rows = this.showUpgradeBtnsFlag ? this.possible : [];
    const seen = Math.min(SEEN_AT_ONCE, rows.length);
    if (!seen) this.showUpgradeBtnsFlag = false;
    this.listUpgradeData.replaceAll(rows);
    grp_upgradeBtn.visible = seen > 0;
    scroller1.scrollV = 0;
    scroller1.height = ROW * seen + GAP * Math.max(0, seen - 1);
    grp_upgradeBtn.height = scroller1.height + 2 * EDGE;
  }
}
