import { gd } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { NpcBoard } from './NpcBoard';
import { NpcJewelForgeRender, recipesOf } from './NpcJewelForgeDialog';
import { WIDTH } from './NpcPanel';

const GAP = 12;
const W = 2 * WIDTH + GAP;

const NpcJewelForgePanelSkin = skin('NpcJewelForgePanelSkin', {
  frame: 'dialog',
  w: W + 40,
  parts: {
    txt_title: {},
    txt_desc: { w: W, wrap: true, size: 17, pitch: 26, style: 'strong' },
    scro_forge: { w: W, h: 300 },
    list_forge: { in: 'scro_forge', cell: NpcJewelForgeRender, layout: tile({ columns: 2, gap: GAP }) },
  },
  rows: `txt_desc
         scro_forge`,
});

/** The bench of a gem cutter: many recipes side by side. */
export class NpcJewelForgePanel extends withSkin(NpcBoard, NpcJewelForgePanelSkin) {
  protected override myCreated(): void {
    this.hear(gd.bag, { items: this.offer });
  }

  protected override offer(): void {
    this.list_forge.data = recipesOf(this.npc);
  }
}
