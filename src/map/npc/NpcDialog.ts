import { DirectionType } from '../../core/DirectionType';
import { skin, withSkin } from '../../engine/skin';
import { Action } from '../../scene/AnimationType';
import { UIMonsterAnimation } from '../../scene/preview/UIMonsterAnimation';
import type { NpcRow } from '../../scene/rows';
import { NpcBoard } from './NpcBoard';
import { NpcCommonRender, openPlaces } from './NpcCommonDialog';

const NpcDialogSkin = skin('NpcDialogSkin', {
  frame: 'dialog',
  w: 620,
  h: 330,
  parts: {
    txt_title: {},
    img_stage: { at: [20, 62], source: 'ui:stage', w: 220, h: 248, touch: false },
    grp_npc: { at: [130, 288], touch: false },
    txt_desc: { at: [260, 70], w: 340, h: 74, wrap: true, size: 16, pitch: 25, style: 'strong' },
    list_deliver: { at: [272, 150], w: 312, h: 160, scroll: 'down', cell: NpcCommonRender },
  },
});

/** What an NPC without a service says. */
export class NpcDialog extends withSkin(NpcBoard, NpcDialogSkin) {
  private readonly figure = new UIMonsterAnimation();

  protected override offer(npc: NpcRow): void {
    this.figure.init2(this.grp_npc, Number(npc.model) || 0, Action.SHOW, DirectionType.DOWN, undefined, { as: 'npc', name: npc.name });
    const places = openPlaces(npc.deliver);
    this.list_deliver.data = places;
    if (!places.length) this.txt_desc.style({ valign: 'middle' }).height = 232;
  }

  /** A window that had opened over this one gives the place back. */
  setVisible(visible: boolean): void {
    this.visible = visible;
  }
}
