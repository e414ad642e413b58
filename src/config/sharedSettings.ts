import { condition, lists, named, number, numbers, setting, texts } from './setting';

/** The row of `deliver` that brings players home from the boss fields between servers; these have no other way out. */
export const wayHome = setting(35301, number());
/** Up to this level players are new: a buff says that they are protected, and a word of comfort follows a death. */
export const newcomerLevel = setting(20001, number());
/**
 * Up to which step of the treasure road a hand points to what comes next there, and to the map of the main task (240004). Without it the
 * road has no hand, and the one to the map stays.
 */
export const guidedRoad = setting(100012, number());

/** The row of `duplicate` in which the matches of the ladder are played; its `limitTimes` tells how many there are a day. */
export const ladder = setting(177, number());
/** The ten parts of a thunder-god series, in the order of its page; the suit of the infused devil souls counts the slots with these numbers. */
export const thunderParts = setting(15202, numbers());
/** The first and the last slot of each set of pieces that the immortal companion wears. */
export const companionSlots = setting(135636, lists('|', named('first#last', numbers())));

/** Who can let things be resolved by themselves in the bag; their red dot is off for him. */
export const resolvesUnasked = setting(39104, condition);
/** The slots whose pieces can be inscribed. */
export const inscribedSlots = setting(36702, numbers());
/** The slots whose pieces can take in a star-arm. */
export const starSlots = setting(80101, numbers());

/** The potions that players choose in their settings for drinking by itself, in the order of these settings. */
export const potions = setting(990101, named('item#item#item', lists('|', numbers())));
/** Seconds between two potions that are drunk by themselves. */
export const potionPause = setting(990102, number());
/** The pause of each career after skills with `commonCd`, in milliseconds. */
export const skillPauses = setting(990108, numbers());
/** The platforms with pictures of their own behind the welcome (`gameMemory1`) and the page of what was gained while away (`bg_fuli_03`). */
export const picturePlatforms = setting(990117, texts());

/** What helping others in the guild pays: a kind of help (`xiezhu`), the item, and how often a day it is given. */
export const helpRewards = setting(16803, lists('&', named('kind#item#times', numbers())));
/** The second number: how many rewards a day the nests give a player. Once he has them, they leave his list of tasks. */
export const nestRewards = setting(17406, numbers());

/** The treasure palaces and their lords: a palace shows how often its lord still pays today. */
export const palaces = setting(19001, lists('|', named('map&monster', lists('&', numbers()))));
/** The maps on which an activity lets players compete for the bosses, with up to five of these. */
const mapBosses = setting(142001, lists('&', named('map#monster#monster…', numbers())));
export const bossesOfMap = (mapId: number): readonly number[] => (mapBosses().find(([id]) => id === mapId) ?? []).slice(1);
/** The first item: the token for the boss of all servers, which the boss's window offers to activate. */
export const worldBossToken = setting(42709, numbers('&'));
/** The second item: the token for the king contest. */
export const kingContestToken = setting(42901, numbers('&'));

/** How much 降妖值 a player has a day. The sleeping dragon calls it 神龙元力, the demon-sealing realm 封印值. Attribute 1035 adds to it. */
export const sealOfDay = setting(222001, number());
/** How much 体力值 a player has a day for the sealed realms (`duplicateType` 78). */
export const realmStamina = setting(222003, number());
/** How much 体力 a player has for the bosses of the demon world, and in how many seconds a point comes back. Attribute 4104 adds to it. */
export const demonStamina = setting(422012, named('most#seconds', numbers()));
/** Who is offered the fund of the star-group trial. */
export const trialFund = setting(135334, condition);

/** What players get that come from the sidebar of the mini-game host: a box for the first time, then one for each day on which they do so. */
export const sidebarBoxes = setting(200801, texts());
/** The customer group on a channel's chat: where the game gets a link to the group, and where it asks whether the player has joined. */
export const chatServices = setting(370301, lists('|', named('channel&application&key&address for links&address for members', texts('&'))));
