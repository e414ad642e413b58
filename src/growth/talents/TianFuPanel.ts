import { hubPage } from '../../core/doors';
import { cm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PAGE } from '../../ui/growthSlots';
import { TalentGraph } from './TalentGraph';
import { TalentPage, talentParts } from './TalentPage';
import { CHAIN_PAGE, CHAIN_PANEL, talentPicture } from './TianFuIcon';

const TianFuCardRenderSkin = skin('TianFuCardRenderSkin', {
  w: PAGE.w,
  h: 188,
  parts: {
    img_ground: { source: 'ui:inset', w: PAGE.w, h: 188, touch: false },
    img_name: { at: [12, 8], w: 72, h: 26, touch: false },
    grp_line: { at: [-14, 38], touch: false },
    grp_icon: { at: [-14, 38] },
  },
});

/** One panel of a page of talents. */
class TianFuCard extends withSkin(ItemRenderer<{ cls: number; classify: number }>, TianFuCardRenderSkin) {
  private graph?: TalentGraph;

  protected override dataChanged(): void {
    const { cls, classify } = this.data;
    const [first] = Object.values(cm.tianf[cls]?.[classify] ?? {});
    this.img_name.caption = first?.[0]?.name ?? '';
    this.img_name.source = talentPicture(first?.[0]?.icon1);
    this.graph ??= new TalentGraph(this.grp_icon, this.grp_line);
    this.graph.draw(cls, classify);
  }
  showHints(): void {
    this.graph?.showHints();
  }
}

const TianFuPanelSkin = skin('TianFuPanelSkin', {
  ...PAGE,
  parts: {
    ...talentParts,
    list_tf: { w: PAGE.w, h: 384, scroll: 'down', cell: TianFuCard, layout: vertical({ gap: 8 }) },
  },
});

/** A page of the talent tree, panel by panel. */
export class TianFuPanel extends withSkin(TalentPage, TianFuPanelSkin) {
  protected override readonly tfItemId = 11_000;
  protected override readonly panels = [1, 2];

  protected override myCreated(): void {
    super.myCreated();
    this.list_tf.selectable = false;
  }
  protected override get currCls(): number {
    return hubPage.toldTo(this)[1] || 1;
  }
  protected override get hasRows(): boolean {
    return this.list_tf.data.length > 0;
  }
  protected override showTree(): void {
    const cls = this.currCls;
    const panels = Object.keys(cm.tianf[cls] ?? {}).map(Number);
    this.list_tf.data = panels.filter(panel => cls !== CHAIN_PAGE || panel !== CHAIN_PANEL).map(classify => ({ cls, classify }));
  }
  protected override showHints(): void {
    for (const card of this.list_tf.cells) (card as TianFuCard).showHints();
  }
}
