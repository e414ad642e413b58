import { guildFightResult } from '../../core/doors';
import { gd } from '../../core/live';
import { present } from '../../core/present';
import { ownGuild } from '../../ui/figures/BossFight';
import { cellRecord } from '../../ui/item/CellRecord';
import { RankingDialog } from '../../ui/ranking/RankingDialog';
import type { Place } from '../../ui/ranking/RankRow';
import { getBiqiRewardByRank } from '../../util/logic/lookups';

/** How the melee has ended: which camp has won, and what each place is paid. */
export class BiqiOverDialog extends RankingDialog {
  override refr(): void {
    const { biqiEndPanel, biqiMyGroup } = gd.arpgInst;
    if (!biqiEndPanel) return;
    const { winCamp, rankList } = biqiEndPanel;
    this.txt_title.text = !winCamp ? '战斗结束' : winCamp === biqiMyGroup ? '我方胜利' : '我方落败';
    const ranked = present(rankList);
    const places = ranked.map(({ rank, name, score }): Place => ({ place: rank, name, value: score, goods: getBiqiRewardByRank(rank) }));
    this.showRanking(places, places[ranked.findIndex(({ self }) => self === 1)] ?? { name: gd.player.roleName });
  }
}

/** How the fight of the guilds has ended, and what the player is paid. */
export class GangFightingWNFCResultPop extends RankingDialog {
  override refr(): void {
    const [{ rankList, itemBean } = { rankList: [], itemBean: [] }] = guildFightResult.toldTo(this);
    this.txt_title.text = '行会争霸';
    this.cap_name.text = '行会';
    const guilds = present(rankList);
    const places = guilds.map(({ rank, unionName, score }): Place => ({ place: rank, name: unionName, value: score }));
    const own = places[guilds.findIndex(({ unionId }) => unionId.toString() === ownGuild())];
    const goods = present(itemBean).map(({ itemId, count }) => cellRecord(itemId, count));
    this.showRanking(places, { name: gd.union.unionName || '无行会', ...own, goods });
  }
}
