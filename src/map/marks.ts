import { emIns, gd } from '../core/live';
import { present } from '../core/present';
import { Long } from '../net/Long';
import type { In } from '../net/records';
import type { Monster } from '../scene/Monster';
import type { ARPGInstanceBase } from './ARPGInstanceBase';
import { find, findFighter, findPlayer } from './find';

const HELPS = 1;

/** What the zone tells about a player's guild, deeds and company. Players that aren't on the map are left out. */
export const marks = {
  /** One player helps another, who has asked for it. */
  updatePlayerAssistInfo({ lid, state, assistTargetId }: In<67059>): void {
    const { player: role } = gd;
    const player = findPlayer(lid);
    if (!player) return;
    Object.assign(player.playerObject, { assistState: state, assistTargetId });
    if (!role.uid?.equals(lid)) return player.updateAssist();
    role.iAssistPlayer = state === HELPS ? assistTargetId : Long.Zero;
    if (state <= HELPS) role.playerAssistMe = [];
    for (const one of Object.values(emIns.getAllPlayer())) one.updateAssist();
  },

  /** Crimes colour the name. */
  updatePlayerPunishment(this: ARPGInstanceBase, { rid, curNum, isGray }: In<67068>): void {
    const player = findPlayer(rid);
    if (!player) return;
    Object.assign(player.playerObject, { punishmentNum: curNum, criminal: isGray });
    this.nameAnew(player);
    player.updateZuiEValue();
    if (gd.player.uid?.equals(rid)) gd.player.punishmentNum = curNum;
  },

  updateMonsterPickState({ lid, canSearchCorpse }: In<67072>): void {
    const fighter = findFighter(lid)?.fighterObject;
    if (fighter) fighter.canSearchCorpse = canSearchCorpse;
    (find(lid) as Partial<Monster> | undefined)?.showCaijiEff?.();
  },

  updateUnion(this: ARPGInstanceBase, { lid, unionId, unionName, unionPosition }: In<67024>): void {
    const player = findPlayer(lid);
    if (!player) return;
    Object.assign(player.playerObject, { unionId, unionPosition });
    player.updateUnionName(unionName);
    this.nameAnew(player);
    if (player.isFirst) this.updateFightMode();
  },

  updateAsuram(this: ARPGInstanceBase, { lid, allianceId, allianceGroup }: In<67038>): void {
    const player = findPlayer(lid);
    if (!player) return;
    Object.assign(player.playerObject, { asuramId: allianceId, allianceGroup });
    if (player.isFirst) gd.player.asuramid = allianceId;
    this.nameAnew(player);
    if (player.isFirst) this.updateFightMode();
  },

  updateChuanshuo({ lid, chuanShuo }: In<67049>): void {
    const player = findPlayer(lid);
    if (player) player.playerObject.chuanshuoInfo = chuanShuo ?? undefined;
  },

  updatePlayerInvisibale({ lid, invisible }: In<67063>): void {
    findPlayer(lid)?.setInvisible(invisible);
  },

  updateSoulPetSay({ lid, text }: In<46003>): void {
    find(lid)?._entityInfo?.rolespeak(text);
  },

  /** NPCs that stand for the best of a list bear their names. */
  updateNpcNameByRank({ rankDataBean, rankType }: In<26002>): void {
    const [first] = present(rankDataBean);
    if (!first) return;
    for (const npc of Object.values(emIns.getAllNpc())) if (npc.npcObject.config.rankType === rankType) npc.updateName(first.name);
  },

  /** Friends and foes have changed: with the mode, or with the own guild and its wars. */
  updateFightMode(this: ARPGInstanceBase): void {
    for (const player of Object.values(emIns.getAllPlayer())) this.nameAnew(player);
  },
};
