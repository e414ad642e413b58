import { pay } from './bag';
import { castleHolder } from './guild';
import type { Player } from './Player';
import type { Handlers } from './Session';

const CHARMS = 2;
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

export const castleHandlers: Handlers = {
  40018(player, [amount]: [number]) {
    const { character } = player;
    if (!(amount > 0) || !pay(player, `${CHARMS}#${amount}`)) return;
    character.donated = (character.donated ?? 0) + amount;
    sendDonors(player);
  },
  40020: sendDonors,
  /** Who rules the castle. */
  40023(player) {
    const { zone } = player;
    const guild = castleHolder(zone);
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
};
