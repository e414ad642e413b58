import { gd } from '../../../core/live';
import { present } from '../../../core/present';
import { RankingDialog } from '../../../ui/ranking/RankingDialog';
import type { Place } from '../../../ui/ranking/RankRow';
import { raceRanking } from '../../doors';
import { measureOf } from './rankWords';

/** Everybody in the ranking of a race, and below them the player with what he has reached. */
export class ActivityGradeRankDialog extends RankingDialog {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.activity, { ranks: this.refr, ownRank: this.refr });
  }

  override refr(): void {
    const [race] = raceRanking.toldTo(this);
    if (!race) return;
    const { caption, own, of } = measureOf(race);
    this.txt_title.text = race.name;
    this.cap_value.text = caption.replace('：', '');
    const places = present(gd.activity.activityranks[race.group]?.[race.id]?.rankInfoList).map(
      ({ rank, roleName, param, level }): Place => ({ place: rank, name: roleName, value: of?.(param, level) }),
    );
    const { roleName } = gd.player;
    this.showRanking(places, { place: places.find(({ name }) => name === roleName)?.place, name: roleName, value: own(race) });
  }
}
