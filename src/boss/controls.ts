import { defineControl } from '../control/defineControl';
import { bossPrompt, gateResult } from '../core/doors';
import { gd, ncm } from '../core/live';
import type { In } from '../net/records';

/** Bounties. */
export const XuanShangControl = defineControl('XuanShangControl', {
  108001: r => gd.xuanShang.setXuanShangData(r),
  108004: r => gd.xuanShang.setMapMonsterNumber(r),
  108005: r => gd.xuanShang.setMapMonsterTime(r),
  108007: r => gd.xuanShang.setAllCsNumData(r),
  108009: r => gd.xuanShang.setshoulingtop(r),
  108012: r => gd.xuanShang.setType4BossData(r),
  108014: r => gd.xuanShang.setXuanShangGoals(r),
  108016: r => gd.xuanShang.setXuanShangBtnTime(r),
});

/** Whether the player hears that a boss has come back: only on plain maps, and as the player wishes. */
function wantsToKnow(mapId: number): boolean {
  const { boss, map } = gd;
  const info = boss.arpgBossInfoDic[mapId];
  if (!info || map.config?.cls !== 1 || !boss.isbossRemin) return false;
  const { mapType } = info.mapcfg;
  if (boss.popMPTypeArr.includes(mapType) || mapType === 3 || mapType === 15) return false;
  if (mapType === 35 && info.surplusNum < 1) return false;
  if (mapType === 39 && info.ownerDropCount < 1 && info.helperDropCount < 1) return false;
  return gd.boss.checkCanShowDialog(mapId) === true;
}

function bossIsBack(record: In<73016>): void {
  gd.boss.setDead(record.mapId, false);
  if (wantsToKnow(record.mapId)) bossPrompt.open(record, gd.boss.Play_Arpg);
}

function bossDied(mapId: In<73019>): void {
  gd.boss.setDead(mapId, true);
  if (gd.boss.mapPlayId === mapId) bossPrompt.close();
}

/** Bosses of maps and instances. */
export const BossControl = defineControl('BossControl', {
  73010: r => gd.boss.updateARPGBoss(r),
  73015: r => gd.boss.setArpgBossSetInfo(r),
  73026: () => ncm.showkfyjTime(),
  73016: bossIsBack,
  73019: bossDied,
  73022: r => gd.boss.unionZhaohuan(r),
  73021: r => gd.boss.updateCount(r),
  73025: r => gd.boss.updateBossHp(r),
  162001: r => gd.boss.updateWorldGardenBossNum(r),
  162003: r => gd.boss.setWorldGardenBossInfo(r),
  162004: r => gd.boss.setWorldGardenInfo(r),
  162005: r => gd.boss.updateWorldGardenInfo(r),
  162009: r => gd.boss.setWorldGardenBossGroup(r),
  162011: r => gd.boss.setWorldGardenBossDoubleState(r),
  73038: r => gd.boss.teamZhaoHuan(r),
  174001: r => gd.boss.setTianGuanData(r),
  174004: [r => gd.boss.dealTianGuanBossDrop(r), () => gateResult.open()],
  30003: r => gd.boss.setAllBossDropCount(r),
  30004: r => gd.boss.updateBossDropCount(r),
  30005: r => gd.boss.setAllBossAddDropCount(r),
  30006: r => gd.boss.updateAllBossAddDropCount(r),
  314001: r => gd.boss.setBossHurtRank(r),
  30016: r => gd.boss.updateBossFirstKillInfo(r),
  15002: r => gd.boss.changeGoalDic(r),
  73056: r => gd.boss.updateMapPlayBoss(r),
  326001: r => gd.boss.setQunXingData(r),
  326004: r => gd.boss.dealQunXingBossDrop(r),
  326005: r => gd.boss.setQunXingBossInfo(r),
  326007: r => gd.boss.setQunXingRankData(r),
});
