import { Item } from '../../config/item';
import { splitCosts, splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { CompoundRow } from '../../data/player/prompts';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { CompoundModel } from '../../net/modules/CompoundModel';
import type { NpcRow } from '../../scene/rows';
import { tellsAbout } from '../../ui/item/itemTip';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { NpcPanel, panelSkin, WIDTH } from './NpcPanel';

const LINK = 194;
/** Colours of what is there in full, and of what lacks. */
const [ENOUGH, SHORT] = [50, 49];

const NpcJewelForgeRenderSkin = skin('NpcJewelForgeRenderSkin', {
  frame: 'row',
  w: WIDTH,
  h: 112,
  parts: {
    txt_get: { at: [12, 8], w: 180, h: 26, size: 16, valign: 'middle', touch: true },
    txt_cost: { at: [12, 34], w: 184, h: 74, size: 13, pitch: 18, wrap: true },
    txt_forge: { at: [196, 0], w: 80, h: 112, size: 17, align: 'center', valign: 'middle', touch: true },
  },
});

/** A jewel that can be forged: its name tells about it, the other link makes one. */
export class NpcJewelForgeRender extends withSkin(ItemRenderer<CompoundRow>, NpcJewelForgeRenderSkin) {
  protected override createChildren(): void {
    this.txt_forge.html = Html.str('打造', getCol(LINK), true);
    this.txt_forge.on('tap', () => void (this.data && CompoundModel.ins().send3(this.data.id, 1, false)));
    tellsAbout(this.txt_get, () => this.product);
  }

  private get product(): number {
    return splitNum(this.data?.product)[0] ?? 0;
  }

  protected override dataChanged(): void {
    const row = cm.item[this.product];
    this.txt_get.html = Html.str(row?.[Item.name] ?? '', Html.getItemColor(row?.[Item.quality] ?? 0), true);
    const parts = splitCosts(this.data?.itemid1).map(([item, needed]) => {
      const held = gd.bag.getCount(item, true);
      return `${cm.item[item]?.[Item.name]} ${Html.str(`${held}/${needed}`, getCol(held >= needed ? ENOUGH : SHORT))}`;
    });
    this.txt_cost.html = parts.join('\n');
  }
}

/** The recipes that an NPC's row lists. */
export const recipesOf = (npc: NpcRow | undefined): CompoundRow[] => splitNum(npc?.param).flatMap(id => cm.compound_id[id] ?? []);

const NpcJewelForgeDialogSkin = panelSkin('NpcJewelForgeDialogSkin', ['scro_forge'], {
  scro_forge: {},
  list_forge: { in: 'scro_forge', cell: NpcJewelForgeRender, layout: vertical({ gap: 12 }) },
});

/** Forges jewels: the recipes that the NPC's row lists. */
export class NpcJewelForgeDialog extends withSkin(NpcPanel, NpcJewelForgeDialogSkin) {
  protected override initBase(): void {
    super.initBase();
    this.hear(gd.bag, { items: this.offer });
  }

  protected override offer(): void {
    this.list_forge.data = recipesOf(this.npcCfg);
  }
}
