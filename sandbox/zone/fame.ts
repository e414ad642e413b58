import { title_type } from '../../src/core/title_type';
import type { Content } from '../content/Content';
import { gain } from './bag';
import type { Character } from './Character';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

/** The money of which fame consists. */
const FAME = 19;
/** Whoever beats strong monsters is talked about: one point for so many levels. */
const LEVELS = 10;

interface Level {
  level: number;
  needExp: number;
  attribute: string;
}
const levelOf = ({ tables }: Content, { coins }: Character): Level =>
  (Object.values(tables.fame!) as Level[]).findLast(({ needExp }) => needExp <= (coins[FAME] ?? 0))!;

export const fameAttributes = (content: Content, character: Character): string => levelOf(content, character).attribute;

/** Tells the own level, and who is the most famous. */
function tell(player: Player): void {
  const { content, characters } = player.zone;
  const [first] = [...characters.everybody].sort((a, b) => (b.coins[FAME] ?? 0) - (a.coins[FAME] ?? 0));
  const { name, sex, worn, looks = {} } = first!;
  player.send(33001, {
    level: levelOf(content, player.character).level,
    roleName: name,
    firstRoleLevel: levelOf(content, first!).level,
    sex,
    equipmentList: Object.values(worn).map(({ itemId }) => itemId),
    fashionCloth: looks[title_type.cloth],
    fashionWeapon: looks[title_type.weapon],
    petFashion: looks[title_type.petFashion],
  });
}

function earn(player: Player, levels: number): void {
  const { content } = player.zone;
  const before = levelOf(content, player.character);
  gain(player, FAME, Math.ceil(levels / LEVELS));
  if (levelOf(content, player.character) === before) return;
  player.refresh();
  tell(player);
}

export const fameHandlers: Handlers = { 33002: tell };

export const fameMoments: Moments = { slays: (player, { facts }) => earn(player, facts.level) };
