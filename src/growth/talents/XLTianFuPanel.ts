import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PAGE } from '../../ui/growthSlots';
import { TalentGraph } from './TalentGraph';
import { TalentPage, talentParts } from './TalentPage';
import { CHAIN_PAGE, CHAIN_PANEL } from './TianFuIcon';

const CHAIN = { w: 2780, h: 372 };

const XLTianFuPanelSkin = skin('XLTianFuPanelSkin', {
  ...PAGE,
  parts: {
    ...talentParts,
    img_ground: { source: 'ui:inset', w: PAGE.w, h: 384, touch: false },
    s1: { kind: 'scroller', at: [4, 4], w: PAGE.w - 8, h: 376, sideways: true },
    grp_chain: { in: 's1', ...CHAIN },
    grp_line: { in: 'grp_chain', ...CHAIN, touch: false },
    grp_icon: { in: 'grp_chain', ...CHAIN },
  },
});

/** The view follows the front of the chain from here on, as far as its end. */
const FIRST_SCREEN = 22;
const BEFORE = 110;
const LAST_PAIR = [53, 54];

/** The awakening: one long chain of talents. */
export class XLTianFuPanel extends withSkin(TalentPage, XLTianFuPanelSkin) {
  protected override readonly tfItemId = 6296;
  protected override readonly panels = [CHAIN_PANEL];
  private graph!: TalentGraph;

  protected override myCreated(): void {
    super.myCreated();
    this.graph = new TalentGraph(this.grp_icon, this.grp_line);
  }
  protected override get currCls(): number {
    return CHAIN_PAGE;
  }
  protected override get hasRows(): boolean {
    return this.grp_icon.numChildren > 0;
  }
  protected override showHints(): void {
    this.graph.showHints();
  }
  protected override showTree(): void {
    this.graph.draw(CHAIN_PAGE, CHAIN_PANEL);
    const last = gd.tianf.getClsMaxGroup(CHAIN_PAGE, CHAIN_PANEL);
    const front = (LAST_PAIR.includes(last) && gd.tianf.getClsFirstGroup(CHAIN_PAGE, CHAIN_PANEL)) || last;
    if (front === 0) this.s1.scrollH = 0;
    else if (front > FIRST_SCREEN) this.s1.scrollH = Math.min(this.s1.maxH, gd.tianf.tianfuDianPos[front - 1]![0] - BEFORE);
  }
}
