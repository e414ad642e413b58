import { Door } from '../core/door';
import type { Gains } from '../ui/dialogs/GetItemShowAlert';
import type { Summons } from './union/assistKinds';
import type { HelpCall } from './union/UnionData';

export const smeltedGains = new Door<[gains: Gains]>(340);
export const guildShop = new Door(514);
export const teamInvitation = new Door(657);
export const searchFriends = new Door(659);
export const guildDonation = new Door(675);
export const guildDonations = new Door(676);
export const guildDismissals = new Door(813);
export const guildApplications = new Door(814);
export const assistRewards = new Door(833);
export const assistCall = new Door<[call: HelpCall | Summons]>(834);
export const castleHolderTip = new Door(3003);
export const ascension = new Door(3074);
