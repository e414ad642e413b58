import type { Cell } from '../config/cm';
import { Door } from '../core/door';
import type { NpcRow } from '../scene/rows';
import type { Purchase } from './dialogs/StoreBuyItemAlert';

/** Explains a page: by the number of a text, and what is filled in there; or with the text itself behind a 0. */
export const rules = new Door<[text: number, ...filledIn: unknown[]]>(749);

/** Asks how many pieces of a row of a store to buy. */
export const purchase = new Door<[what: Purchase, more?: number]>(711);
/** What a merchant sells: its row. */
export const merchant = new Door<[npc: NpcRow]>(779);
/** Equipment is melted into points. */
export const smelting = new Door(589);

/** Pages that the fixed tabs of their subject's window have no place for. The numbers are ours. */
export const spiritGathering = new Door(5775);
export const divineSelection = new Door(5776);
export const killGoals = new Door(5777);
/** Worn equipment is refined. */
export const refining = new Door(537);
/** The thunder-god series of the player who is looked at. */
export const othersThunder = new Door<[value: null, tab: number]>(480);
/** When the bosses of the star palace are back. */
export const starPalace = new Door(548);

/** Counts the seconds until a battle of teams begins. */
export const battleCountdown = new Door(7881);
/** How the siege between servers stands. */
export const crossSiege = new Door(7882);

export const guildQuiz = new Door(578);
/** The bosses of the field on which the character stands. */
export const fieldBosses = new Door(838);

/** Says where an item can be had. */
export const waysToGet = new Door<[anItem: unknown, itemId?: Cell]>(792);

/** Packs: of an offer, or all of a group. */
export const packs = new Door<[offer?: unknown, group?: number]>(488);

/** The shop, on a tab and one of its pages. */
export const store = new Door<[page?: unknown, tab?: number]>(520);

/** Sponsors and their privileges. */
export const sponsors = new Door<[nothing?: null, tab?: number]>(546);

/** The hub of the activities, on a group and one of its activities. */
export const activities = new Door<[nothing: null, group?: number, activity?: number]>(536);

/** The map of the area. */
export const areaMap = new Door<[withPlaces?: unknown]>(547);

/** What is on today. */
export const daily = new Door<[nothing?: null, tab?: number]>(604);

/** Shows what was gained: counts by item, or the items themselves, and how they come. */
export const gained = new Door<[gains: unknown, more?: unknown]>(337);

/** The chat, on a channel; private lines go to somebody. */
export const chatBox = new Door<[nothing?: null, channel?: number, uid?: unknown, name?: string]>(302);

/** Rewards of the platform. */
export const platformReward = new Door(448);
