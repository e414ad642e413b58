import { npcWindow } from '../../core/doors';
import { skin, withSkin } from '../../engine/skin';
import type { NpcRow } from '../../scene/rows';
import { sayIn } from '../../ui/fitHeight';
import { PopUpBase } from '../../ui/PopUpBase';

/** A window in the middle of the screen in which an NPC speaks and offers something. */
export class NpcBoard extends withSkin(PopUpBase, skin('NpcBoardSkin', { parts: { txt_title: {}, txt_desc: {} } })) {
  /** Where the words have no height of their own, the window grows with them. */
  private grows?: boolean;

  override refr(): void {
    const { npc } = this;
    if (!npc) return;
    this.txt_title.text = npc.title || npc.name;
    this.grows ??= !this.txt_desc.hasOwnHeight;
    if (this.grows) sayIn(this, this.txt_desc, npc.depiction ?? '');
    else this.txt_desc.html = npc.depiction;
    this.offer(npc);
  }

  protected get npc(): NpcRow | undefined {
    return npcWindow.toldTo(this)[0];
  }
  /** Fills what stands below the words. */
  protected offer(_npc: NpcRow): void {}
}
