import { Door } from '../core/door';

export const invincibility = new Door<[data: number]>(233);
export const smeltedGains = new Door<[data: unknown]>(340);
export const guildShop = new Door(514);
export const teamInvitation = new Door(657);
export const searchFriends = new Door(659);
export const escortResult = new Door<[data: unknown]>(665);
export const guildDonation = new Door(675);
export const guildDonations = new Door(676);
export const guildDismissals = new Door(813);
export const guildApplications = new Door(814);
export const assistRewards = new Door(833);
export const assistCall = new Door<[data: unknown]>(834);
export const castleHolderTip = new Door<[data: unknown]>(3003);
export const ascension = new Door(3074);
