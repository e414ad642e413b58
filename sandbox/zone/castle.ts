import { gain } from './bag';
import { guildOf } from './guild';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

const INGOTS = 2;
const LISTED = 5;
const OFFICERS = 3;

/** What everybody has given for the castle, the most first. */
const donors = ({ zone }: Player) =>
  zone.characters.everybody
    .flatMap(({ name: roleName, donated = 0 }) => (donated ? [{ roleName, donateNum: donated }] : []))
    .sort((one, other) => other.donateNum - one.donateNum)
    .map((donor, at) => ({ rank: at + 1, ...donor }))
    .slice(0, LISTED);

const sendDonors = (player: Player): void =>
  player.send(40019, { myHistoryDonateNum: player.character.donated ?? 0, personDonateInfos: donors(player) });

/** The map of the siege between servers, its points, and the guilds that came from elsewhere. */
const SIEGE = 75;
const POINTS = 3;
const ALLIANCE = '火龙盟';
const RIVALS = ['云海阁', '长风盟', '断桥残雪堂', '不夜城'];

/** Tells somebody on the map how the siege between servers stands. Nobody fights there: the others hold what they took. */
function showSiege(player: Player): void {
  const play = player.zone.content.tables.mapPlay[player.world.id] as { mapType?: number } | undefined;
  if (play?.mapType !== SIEGE) return;
  const own = guildOf(player.zone, player.lid)?.name;
  const guilds = [...RIVALS, ...(own ? [own] : [])];
  player.send(84010, { points: Array.from({ length: POINTS }, (_, at) => ({ index: at + 1, unionName: RIVALS[at] ?? '' })) });
  player.send(84011, { list: guilds.map((unionName, at) => ({ rank: at + 1, unionName, score: 100 * (guilds.length - at - 1) })) });
  const lord = (name: string, at: number) => ({ name, unionName: RIVALS[0]!, career: at + 1, sex: 1 + (at % 2) });
  const [leaderBean, secondBean, thirdBean] = ['一剑霜寒', '月下听蝉', '山中人'].map(lord);
  player.send(40009, { unionName: ALLIANCE });
  player.send(84012, { allyName: ALLIANCE, leaderBean, secondBean, thirdBean });
}

export const castleHandlers: Handlers = {
  40018(player, [amount]: [number]) {
    const { character } = player;
    if (!(amount > 0) || (character.coins[INGOTS] ?? 0) < amount) return;
    gain(player, INGOTS, -amount);
    character.donated = (character.donated ?? 0) + amount;
    sendDonors(player);
  },
  40020: sendDonors,
  /** Nobody fights for the castle here: it is the guild's of whoever asks. */
  40023(player) {
    const { zone, lid } = player;
    const guild = guildOf(zone, lid);
    const officers = [...(guild?.members ?? [])].sort((one, other) => other.position - one.position).slice(0, OFFICERS);
    const ladderList = officers
      .flatMap(({ id }) => zone.characters.get(id) ?? [])
      .map(({ name, sex, worn }) => ({
        name,
        sex,
        equipList: Object.entries(worn).map(([slot, { itemId }]) => ({ index: Number(slot), subtype: 0, itemId })),
        showFashion: [],
      }));
    player.send(40016, guild ? [`${guild.name} 占领了沙城`] : []);
    player.send(40022, { unionName: guild?.name ?? '', ladderList });
  },
  /** Nobody has killed anybody. */
  40024: player => player.send(40025, []),
};

export const castleMoments: Moments = { arrives: showSiege };
