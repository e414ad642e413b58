import { gd } from '../../core/live';
import { RankingDialog } from '../../ui/ranking/RankingDialog';
import type { Place } from '../../ui/ranking/RankRow';

/** The name of a battle, and how it has ended. */
const ended = (name: string, hasWon?: boolean): string => (hasWon === undefined ? name : `${name} · ${hasWon ? '胜' : '败'}`);

const guildName = (): string => gd.union.unionName;

/** Makes the window with the ranking of a battle, of players or of guilds. */
const battleRanking = (title: () => string, places: () => Place[], ownName = () => gd.player.roleName) =>
  class extends RankingDialog {
    protected override myCreated(): void {
      super.myCreated();
      this.hear(gd.honourbattle, () => this.showPlaces());
    }

    override refr(): void {
      super.refr();
      if (ownName === guildName) this.cap_name.text = '行会';
      this.showPlaces();
    }
    private showPlaces(): void {
      this.txt_title.text = title();
      const rows = places();
      const name = ownName();
      this.showRanking(rows, rows.find(one => one.name === name) ?? { name });
    }
  };

/** Whoever has the most points in the canyon comes first. */
const strongholdPlaces = (): Place[] =>
  Object.values(gd.honourbattle.qzjdrolearr)
    .sort((one, other) => other.score - one.score)
    .map(({ roleName, score }, at) => ({ place: at + 1, name: roleName, value: score }));

/** Guilds with their points, the best first. */
export const guildPlaces = (): Place[] =>
  [...gd.honourbattle.qxzlMatchTeamArr]
    .sort((one, other) => other.score - one.score)
    .map(({ unionName, score }, at) => ({ place: at + 1, name: unionName, value: score }));

export const KuafuHonourBattleRank = battleRanking(
  () => ended('决战海岛', gd.honourbattle.hasWon.island),
  () =>
    gd.honourbattle.RankArr.map(({ rank, roleName, serverName, score }) => ({
      place: rank,
      name: roleName,
      server: serverName,
      value: score,
    })),
);
export const KuafuCaptureStrongholdRank = battleRanking(() => ended('勇者峡谷', gd.honourbattle.hasWon.canyon), strongholdPlaces);
export const H5KuafuQxzlCtrlRank = battleRanking(() => '群雄逐鹿', guildPlaces, guildName);
