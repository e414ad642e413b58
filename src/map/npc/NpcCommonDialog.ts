import type { DeliverRow } from '../../config/rows';
import { npcDialog } from '../../core/doors';
import { gd } from '../../core/live';
import { withSkin } from '../../engine/skin';
import { Logic } from '../../util/Logic';
import { NpcDialogItem } from './NpcDialogItem';
import { NpcPanel, panelSkin, placeName, placesOf } from './NpcPanel';

/** A place in the list of a teleporter. */
export class NpcCommonRender extends NpcDialogItem<DeliverRow> {
  protected override dataChanged(): void {
    if (this.row) this.say(placeName(this.row));
  }
  protected override touchevt(): void {
    if (Logic.deliverToFindNpc(this.row.id, true)) npcDialog.close();
  }
}

/** The places of an NPC's list that the player knows of. */
export const openPlaces = (deliver: unknown): DeliverRow[] =>
  placesOf(deliver).filter(({ showCondition }) => Logic.checkCondition(showCondition));

const NpcCommonDialogSkin = panelSkin('NpcCommonDialogSkin', ['scro_deliver'], {
  scro_deliver: {},
  list_deliver: { in: 'scro_deliver', cell: NpcCommonRender },
});

/** Says something and offers the places that the player may be sent to. */
export class NpcCommonDialog extends withSkin(NpcPanel, NpcCommonDialogSkin) {
  protected override initBase(): void {
    super.initBase();
    // All that may open further places.
    this.hear(gd.player, { experienceAndLevel: this.offer, rebirthLevel: this.offer, privilege: this.offer });
  }

  protected override offer(): void {
    this.list_deliver.data = openPlaces(this.npcCfg.deliver);
  }
}
