import { splitNum } from '../../src/config/split';
import { CHARMS, pay } from './bag';
import { mondayOf } from './calendar';
import { castleHolder } from './guild';
import { enclosed } from './mail';
import type { Moments } from './moments';
import type { Player } from './Player';
import { closeRound } from './rankings';
import type { Handlers } from './Session';
import type { Zone } from './Zone';

const LISTED = 5;
const OFFICERS = 3;
/** What the first donors get. */
const THANKS = 135_318;

/** Who has given most for the castle. */
const donors = ({ characters }: Zone) =>
  characters.everybody
    .flatMap(character => (character.donated ? [{ character, donateNum: character.donated }] : []))
    .sort((one, other) => other.donateNum - one.donateNum)
    .slice(0, LISTED);

/** They are thanked every week, after the siege. */
function thankDonors(zone: Zone): void {
  const boxes = splitNum((zone.content.tables.global[THANKS] as { value: string }).value, '&');
  closeRound(zone, '沙城捐赠奖励', mondayOf(zone.now), () =>
    donors(zone).map(({ character }, at) => ({
      character,
      words: `你的捐赠名列第 ${at + 1}，沙城感谢你。`,
      goods: enclosed(zone, boxes[at]),
    })),
  );
}

const sendDonors = (player: Player): void =>
  player.send(40019, {
    myHistoryDonateNum: player.character.donated ?? 0,
    personDonateInfos: donors(player.zone).map(({ character: { name: roleName }, donateNum }, at) => ({
      rank: at + 1,
      roleName,
      donateNum,
    })),
  });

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

export const castleMoments: Moments = { goesOn: thankDonors };
