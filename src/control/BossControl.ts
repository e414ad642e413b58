import { gd, ncm, uim } from '../core/live';
import { toStore } from '../core/toStore';
import { UIData } from '../core/UIData';
import type { In } from '../net/records';
import { defineControl, openWith, to } from './defineControl';

/** Whether the player hears that a boss has come back: only on plain maps, and as the player wishes. */
function wantsToKnow(mapId: number): boolean {
  const { boss, player, inst, map } = gd;
  const info = boss.arpgBossInfoDic[mapId];
  const free = player.mainUIState === 3 || (player.mainUIState === 0 && inst.operateBool !== 2);
  if (!info || !free || map.config?.cls !== 1 || !boss.isbossRemin) return false;
  const { mapType } = info.mapcfg;
  if (boss.popMPTypeArr.includes(mapType) || mapType === 3 || mapType === 15) return false;
  if (mapType === 35 && info.surplusNum < 1) return false;
  if (mapType === 39 && info.ownerDropCount < 1 && info.helperDropCount < 1) return false;
  return toStore('boss', 'checkCanShowDialog', mapId) === true;
}

function bossIsBack(record: In<73016>): void {
  const info = gd.boss.arpgBossInfoDic[record.mapId];
  if (info) info.dieState = 0;
  if (wantsToKnow(record.mapId)) uim.show(854, new UIData(record, gd.boss.Play_Arpg));
}

function bossDied(mapId: In<73019>): void {
  const info = gd.boss.arpgBossInfoDic[mapId];
  if (info) info.dieState = 1;
  if (gd.boss.mapPlayId === mapId) uim.hide(854);
}

/** Bosses of maps and instances. */
export const BossControl = defineControl('BossControl', {
  73010: to('boss', 'updateARPGBoss'),
  73015: to('boss', 'setArpgBossSetInfo'),
  73026: (record: In<73026>) => ncm.showkfyjTime(record),
  73016: bossIsBack,
  73019: bossDied,
  73022: to('boss', 'unionZhaohuan'),
  73021: to('boss', 'updateCount'),
  73025: to('boss', 'updateBossHp'),
  162001: to('boss', 'updateWorldGardenBossNum'),
  162003: to('boss', 'setWorldGardenBossInfo'),
  162004: to('boss', 'setWorldGardenInfo'),
  162005: to('boss', 'updateWorldGardenInfo'),
  162009: to('boss', 'setWorldGardenBossGroup'),
  162011: to('boss', 'setWorldGardenBossDoubleState'),
  73038: to('boss', 'teamZhaoHuan'),
  174001: to('boss', 'setTianGuanData'),
  174004: [to('boss', 'dealTianGuanBossDrop'), openWith(623)],
  30003: to('boss', 'setAllBossDropCount'),
  30004: to('boss', 'updateBossDropCount'),
  30005: to('boss', 'setAllBossAddDropCount'),
  30006: to('boss', 'updateAllBossAddDropCount'),
  314001: to('boss', 'setBossHurtRank'),
  30016: to('boss', 'updateBossFirstKillInfo'),
  15002: to('boss', 'changeGoalDic'),
  73056: to('boss', 'updateMapPlayBoss'),
  326001: to('boss', 'setQunXingData'),
  326004: to('boss', 'dealQunXingBossDrop'),
  326005: to('boss', 'setQunXingBossInfo'),
  326007: to('boss', 'setQunXingRankData'),
});
