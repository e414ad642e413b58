import { gd } from '../../core/live';
import { present } from '../../core/present';
import { RankModel } from '../../net/modules/RankModel';
import type { In } from '../../net/records';
import { RankingDialog } from '../../ui/ranking/RankingDialog';
import type { Place } from '../../ui/ranking/RankRow';
import { attributeRanking } from '../doors';

const RANKING = 26011;

/** Who on this server resists a kind of relic best. */
export class AttTypeRankDialog extends RankingDialog {
  private get attribute(): readonly [name: string, id: number] {
    return attributeRanking.toldTo(this)[0] ?? ['', 0];
  }
  protected override myCreated(): void {
    super.myCreated();
    this.hear(RankModel.ins(), { [RANKING]: this.hearRanking });
  }

  override refr(): void {
    const [name, id] = this.attribute;
    this.txt_title.text = `${name}排行`;
    this.cap_value.text = name;
    this.showPlaces([]);
    RankModel.ins().send10(id);
  }
  private hearRanking({ attribute, ranks }: In<typeof RANKING>): void {
    if (attribute === this.attribute[1]) this.showPlaces(present(ranks));
  }
  private showPlaces(ranks: NonNullable<In<typeof RANKING>['ranks'][number]>[]): void {
    const places = ranks.map(({ name, value }, at): Place => ({ place: at + 1, name, value }));
    const own = places[ranks.findIndex(({ uid }) => gd.player.uid?.equals(uid))];
    this.showRanking(places, { place: own?.place, name: gd.player.roleName, value: gd.player.attribute[this.attribute[1]] ?? 0 });
  }
}
