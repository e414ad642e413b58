import { gd } from '../../core/live';
import { present } from '../../core/present';
import type { In } from '../../net/records';
import { UNION_FHZ } from './positions';
import type { UnionData } from './UnionData';

/** The player's own guild, and the list of all. */
export const own = {
  updateUnionList({ type, unionInfo }: In<23003>): void {
    this.unionList = present(unionInfo);
    this.tell('guilds', type);
  },
  /** The player has applied to a guild, or the application is over. */
  updateUnionListState({ unionId, applyState }: In<23002>): void {
    for (const union of this.unionList ?? []) if (union.unionId.equals(unionId)) union.applyState = applyState;
    this.tell('guilds');
  },
  updateKuaFuUnionList(list: In<23127>): void {
    this.unionList = present(list);
    this.tell('guilds');
  },

  updateUnionInfo(record: In<23005>): void {
    const { unionInfo, memberList, logList, settingList } = record;
    if (!unionInfo) return this.clearUnionInfo();
    this.unionInfo = unionInfo;
    this.haveUnion = true;
    this.unionName = unionInfo.unionName;
    this.unionLevel = unionInfo.unionLevel;
    gd.player.unionid = unionInfo.unionId;
    this.unionMemberList = present(memberList);
    this.unionLogList = present(logList);
    this.unionSettingDic = Object.fromEntries(present(settingList).map(({ key, ...setting }) => [key, setting]));
    this.contribution = record.contribution;
    this.contributionHistory = record.contributionHistory;
    this.leftItemDonateCount = record.leftItemDonateCount;
    // Whoever decides about applications no longer isn't reminded of them.
    if (this.getUnionPosition() < UNION_FHZ) gd.angler.union_apply = 0;
    this.tell('guild');
    this.tell('members');
  },
  /** The challenge of the guild, its ranking and its first reward, as they were told last. */
  changeUnionChallenget(record: In<23030>): void {
    this.challenge = record;
    this.tell('guild');
  },
  changeUnionChallengetRank(record: In<23033>): void {
    this.challengeRank = record;
    this.tell('guild');
  },
  setFirstRewardId(record: In<23043>): void {
    this.firstReward = record;
    this.tell('guild');
  },
  /** Maps that the guild holds. */
  setUnionOwnMapInfo(record: In<23115>): void {
    this.unionOwnMapInfo = record;
  },
  clearUnionInfo(): void {
    const { player } = gd;
    Object.assign(this, { haveUnion: false, unionName: '', unionLevel: 0, unionRedPackList: [], unionAffairApply: [] });
    Object.assign(this, { unionInfo: undefined, unionMemberList: undefined, unionLogList: undefined });
    Object.assign(this, { unionWarList: {}, unionAllianceList: {}, unionBossDic: {}, assistList: [], applicants: [], assistHint: false });
    player.unionid = undefined;
    gd.angler.union_apply = 0;
    gd.angler.checkUnionDonateHint();
    gd.angler.checkUnionBossHint();
    this.tell('assistDot');
    this.tell('calls');
    this.tell('redPackets');
    this.tell('affairs');
    this.tell('members');
  },
  /** The guild has another name, or the player another guild: whoever shows it looks again. */
  changeUnionName(): void {
    this.tell('members');
  },
  updateUnionAnnounce(text: In<23016>): void {
    if (this.unionInfo) this.unionInfo.announcement = text;
    this.tell('guild');
  },
  changeMemberPosition({ id, position }: In<23017>): void {
    const member = this.unionMemberList?.find(one => one.id.equals(id));
    if (member) member.position = position;
    this.tell('members');
  },
  /** 1 while somebody waits for an answer. */
  setApplicationState(state: In<23026>): void {
    gd.angler.union_apply = state;
  },
  changeUnionApplyList(list: In<23012>): void {
    this.applicants = present(list);
    gd.angler.union_apply = Number(this.applicants.length > 0);
    this.tell('guild');
  },
  changeUnionSettingInfo({ key, value, extraParam }: In<23024>): void {
    this.unionSettingDic[key] = { value, extraParam };
    this.tell('guild');
  },
  changeUnionActiveInfo(list: In<23021>): void {
    this.unionActiveInfo = present(list);
    this.tell('guild');
  },
  /** A new day: donations count from the beginning. */
  updateZeroUnionDonate({ leftItemDonateCount }: In<23034>): void {
    this.leftItemDonateCount = leftItemDonateCount;
    this.tell('guild');
  },
  setRedPackInfo({ unionRedPackList, todayCount, todayMoney }: In<23040>): void {
    this.unionRedPackList = present(unionRedPackList);
    this.todayCount = todayCount;
    this.todayMoney = todayMoney;
    this.tell('redPackets');
  },

  setStorage({ itemList }: In<23062>): void {
    this.storageItems = Object.fromEntries(present(itemList).map(item => [item.lid.toString(), item]));
    this.tell('storage');
  },
  /** Items came into the storage, were taken out or destroyed. */
  updateStorage(_kind: number, { itemList, removedIdList }: In<23064>): void {
    for (const item of present(itemList)) this.storageItems[item.lid.toString()] = item;
    for (const lid of removedIdList) delete this.storageItems[lid.toString()];
    this.tell('storage');
  },
  setStorageLog(list: In<23070>): void {
    this.storageLog = present(list);
    this.tell('storage');
  },

  setUnionRelation({ warList, allianceList }: In<23125>): void {
    const byGuild = (list: In<23125>['warList']) =>
      Object.fromEntries(present(list).map(({ unionId, time }) => [unionId.toString(), { time }]));
    this.unionWarList = byGuild(warList);
    this.unionAllianceList = byGuild(allianceList);
    this.tell('guilds');
  },
  setUnionAffairApply(list: In<23122>): void {
    this.unionAffairApply = present(list);
    this.tell('affairs');
  },

  changeUnionBossList(list: In<23028>): void {
    this.unionBossDic = Object.fromEntries(present(list).map(beast => [beast.monsterId, beast]));
    this.tell('beasts');
  },
  updateUnionBossInfo(beast: In<23074>): void {
    this.unionBossDic[beast.monsterId] = beast;
    this.tell('beasts');
  },
  zhaoHuanUnionBoss(beast: In<23076>): void {
    this.updateUnionBossInfo(beast);
  },
  setTutengInfo(list: In<23053>): void {
    this.tutengDic = Object.fromEntries(present(list).map(totem => [totem.id, totem]));
  },
  changeTutengInfo(totem: In<23055>): void {
    this.tutengDic[totem.id] = totem;
  },
} satisfies ThisType<UnionData>;
