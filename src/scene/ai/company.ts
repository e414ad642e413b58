import { number, setting } from '../../config/setting';
import { splitCosts } from '../../config/split';
import { FIGHTS } from '../../core/autoFight';
import { Capability } from '../../core/Capability';
import { phoneBar } from '../../core/doors';
import { GameDefine } from '../../core/GameDefine';
import { cm, emIns, gd, sounds } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { TradeModel } from '../../net/modules/TradeModel';
import type { Entity } from '../Entity';
import { HIDDEN_NPC } from '../GameObject';
import { checkClose } from './ArpgAI';

const TOMB = 48;
/** How near to the tomb of a boss, in cells, a player is offered to call it back. */
const tombReach = setting(240009, number());

/** NPCs and tombs that the character has come to. True when a dialog has opened. */
export function checkCompany(entity: Entity): boolean {
  checkTrade();
  checkPanel2();
  const meets = checkGoal(entity) || checkTombs(entity);
  gd.way.check(); // whom he was sent to speaks first
  return meets;
}

function checkTrade(): void {
  const partner = (gd.trade as { tradeTargetUid?: { toString(): string } | null }).tradeTargetUid;
  if (!partner || emIns.getEntity(partner.toString())) return;
  Object.assign(gd.trade, { tradeTargetUid: null });
  TradeModel.ins().send6(5);
}

/** The NPC that it was sent to. */
function checkGoal(entity: Entity): boolean {
  const wanted = gd.way.to.npc;
  if (!wanted) return false;
  const near = GameDefine.NPC_PANEL_DIR;
  const npc = Object.values(emIns.getAllNpc()).find(
    one => one.mapnpcid === wanted && checkClose(one.gridX, one.gridY, entity.gridX, entity.gridY, near),
  );
  if (!npc) return false;
  const { by, isDue } = gd.way;
  gd.way.meet();
  gd.arpgInst.closeNPCDialog();
  const goesOn = isDue || gd.task.isAsking;
  if (by === 'story' && goesOn && !gd.task.isAbout(wanted)) return false; // the zone has given him the task by now
  gd.arpgInst.openNPCDialog(npc);
  if (npc.npcObject.config.sound) sounds?.playSound(npc.npcObject.config.sound, 1);
  emIns.selectEntity();
  return true;
}

/** The character was sent to somebody and has come: who isn't in view yet will be in a moment, and while they speak it stays. */
export function isCalling({ gridX, gridY }: Entity): boolean {
  const { speaks, mDialogNPC: partner } = gd.arpgInst;
  const isPartner = partner && (speaks || gd.task.isAbout(partner.mapnpcid));
  const host = cm.mapnpc[gd.way.to.npc ?? (isPartner ? partner.mapnpcid : 0)];
  return host?.mapid === gd.map.curMapId && checkClose(host.x, host.y, gridX, gridY, GameDefine.NPC_PANEL_DIR);
}

/** The character has left the tomb, or the tomb is gone: then its boss is about to come, and is remembered until it does. */
export function leaveTomb(): void {
  const { boss } = gd;
  if (!boss.showBossSummon) return;
  if (emIns.getEntity(boss.showBossSummon.toString())) boss.bossSummonData = undefined;
  boss.showBossSummon = undefined;
  gd.player.nearTomb(false);
}

/** Beside the tomb of a boss the player may call it back. */
function checkTombs(entity: Entity): boolean {
  const { boss, player, arpgInst } = gd;
  const npcs = emIns.getAllNpc();
  const near = (one: Entity) => checkClose(one.gridX, one.gridY, entity.gridX, entity.gridY, tombReach());
  const shown = boss.showBossSummon && npcs[boss.showBossSummon.toString()];
  if (shown && near(shown)) return false;
  leaveTomb();
  for (const npc of Object.values(npcs)) {
    const { npcid, mid } = npc.npcObject;
    const [cost] = npcid === TOMB && near(npc) ? splitCosts(cm.getMonsterConfig(mid)?.summonCost) : [];
    if (!cost) continue;
    if (gd.bag.getCount(cost[0], true) >= cost[1]) {
      Object.assign(boss, { bossSummonData: npc.npcObject, showBossSummon: npc.realUid });
      player.nearTomb(true);
      return true;
    }
    if (!arpgInst.autoSummonBoss) continue;
    arpgInst.autoSummonBoss = false;
    arpgInst.setAutoFight(FIGHTS);
  }
  return false;
}

/** On phones the home screen offers to talk to whom one stands next to. */
function checkPanel2(): void {
  const home = phoneBar.window as { showNpcBtnTips?(npc: object): void; hideNpcBtnTips?(): void } | undefined;
  const { firstPlayer } = emIns;
  if (!Capability.mobileUI || !home || !firstPlayer || gd.operData.checkIsHeZi()) return;
  const npc = Object.values(emIns.getAllNpc()).find(
    one =>
      checkClose(one.gridX, one.gridY, firstPlayer.gridX, firstPlayer.gridY, 2) &&
      !(js_gameVars.channelDrumlin && one.mapnpcid === HIDDEN_NPC),
  );
  if (npc) home.showNpcBtnTips?.(npc);
  else home.hideNpcBtnTips?.();
}
