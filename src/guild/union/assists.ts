import { FIGHTS } from '../../core/autoFight';
import { invincibility, smeltedGains } from '../../core/doors';
import { cm, emIns, gd, ncm } from '../../core/live';
import { present } from '../../core/present';
import type { In } from '../../net/records';
import { Html } from '../../util/Html';
import { assistCall } from '../doors';
import type { UnionData } from './UnionData';

declare module '../../config/rows' {
  interface MapRow {
    /** Calls for help are shown here at once. */
    convene?: number;
    /** The leader can summon the guild from here. */
    convene2?: number;
  }
}
/** Role setting: calls for help open the prompt by themselves. */
const PROMPTS = 1225;
const SUMMONS = 11;
const BOSS = 1;
const Change = { added: 1, gone: 2 } as const;

const countsOf = (list: In<23087>['renownList']) =>
  Object.fromEntries(present(list).map(({ assistType, AlreadyCount }) => [assistType, { AlreadyCount }]));
const prompts = (): boolean => !!gd.player.settingDic[PROMPTS]?.state;

/** Calls for help within the guild, and what the guild's lord and the castle's treasures report. */
export const assists = {
  setAssistInfo({ infos, renownList }: In<23087>): void {
    this.assistList = present(infos);
    this.renownList = countsOf(renownList);
    this.tell('assists', this.assistList.length > 0);
    this.tell('calls');
  },

  updateSingleAssistInfo({ type, infos: call }: In<23091>): void {
    if (!call) return;
    const isOwn = !!gd.player.uid?.equals(call.seekerId);
    if (call.assistType === SUMMONS) {
      if (gd.map.config?.convene2 === 1 && !isOwn && type !== Change.gone) assistCall.open(call);
      return;
    }
    if (type === Change.added) {
      this.assistList.push(call);
      if (!isOwn) this.announceCall(call);
    } else if (this.assistList.some(({ recordId }) => recordId.equals(call.recordId))) {
      if (type === Change.gone) this.forgetCall(call);
      const others = this.assistList.filter(({ recordId }) => !recordId.equals(call.recordId));
      this.assistList = type === Change.gone ? others : this.assistList.map(one => (one.recordId.equals(call.recordId) ? call : one));
      this.tell('assists', this.assistList.length > 0);
    }
    this.tell('calls');
  },
  announceCall(call: NonNullable<In<23091>['infos']>): void {
    this.nowass = call;
    if (gd.map.config?.convene === 1) {
      if (prompts()) assistCall.open(call);
      else this.hintAssist(true);
    }
    this.tell('assists', true);
  },
  forgetCall({ recordId }: NonNullable<In<23091>['infos']>): void {
    if (!this.nowass?.recordId.equals(recordId)) return;
    this.nowass = undefined;
    if (prompts()) assistCall.close();
    else this.hintAssist(false);
  },
  hintAssist(on: boolean): void {
    this.assistHint = on;
    this.tell('assistDot');
  },

  /** The player helps somebody: it sets out at once, or fights where it stands. */
  updateAssistState({ seekerId, seekerName, recordId, renownList, assistType }: In<23089>): void {
    gd.player.iAssistPlayer = seekerId;
    this.myAssistPlayerName = seekerName;
    this.assRecordId = recordId;
    this.renownList = countsOf(renownList);
    const call = this.assistList.find(one => one.recordId.equals(recordId) && one.assistMapId === gd.map.curMapId);
    const { firstPlayer } = emIns;
    if (seekerName && call && firstPlayer) {
      const { x, y, assistMapId, assistMonsterId: monster } = call;
      const path = gd.map.findPath(firstPlayer.gridX, firstPlayer.gridY, x, y);
      if (path.length) gd.map.gotoStagePoint(x, y, assistMapId, { monster });
      else {
        gd.way.setOut({ monster });
        gd.arpgInst.setAutoFight(FIGHTS);
      }
    }
    if (seekerName && assistType === BOSS) ncm.err(Html.safe`开始协助${seekerName}，攻击BOSS的伤害将计入到他的伤害中`);
    this.tell('calls');
  },
  updateAssisterList(list: In<23109>): void {
    gd.player.playerAssistMe = present(list);
    this.tell('calls');
  },
  setMyAssData(call: In<23110>): void {
    this.myCall = call ?? undefined;
    this.tell('calls');
  },

  checkShowUnionLzInvincible(seconds: In<157004>): void {
    if (seconds <= 0) invincibility.close();
    else if (invincibility.window) this.tell('invincible', seconds);
    else invincibility.open(seconds);
  },
  setUnionLzInfo({ lid, maxHp }: In<157008>): void {
    this.unionBosslidDic = { [lid.toString()]: { maxHp: maxHp.toNumber() } };
  },
  checkIsUnionLzBoss(id: { toString(): string }): boolean {
    return id.toString() in this.unionBosslidDic;
  },
  /** The bar of the guild's lord shows the life that the zone has told. */
  getUnionBossTrueHp(most: number): number {
    return Object.values(this.unionBosslidDic)[0]?.maxHp || most;
  },

  /** Treasures of the castle that were gathered are gone from the map. */
  updateSCMBInfo({ count, collectedMid }: In<335002>): void {
    this.scmbcjCount = count;
    this.scmbcjId = collectedMid;
    this.tell('secretTreasures');
    for (const lid of collectedMid) emIns.destoryEntity(lid.toString());
  },
  updateSCMBReward(list: In<335003>): void {
    const gains: Record<number, number> = {};
    for (const { itemId, count } of present(list)) gains[itemId] = (gains[itemId] ?? 0) + count;
    smeltedGains.open(gains);
  },

  GetCall(place: In<23052>): void {
    if (cm.map[place.mapId]) assistCall.open(place);
  },
  updateBeInvitedInfo(invitation: In<23057>): void {
    this.invitation = invitation;
    this.inviteBool = true;
    this.tell('guild');
  },
} satisfies ThisType<UnionData>;
