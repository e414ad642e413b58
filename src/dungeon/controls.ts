import { defineControl, notif, notifWith } from '../control/defineControl';
import { nestResult } from '../core/doors';
import { gd } from '../core/live';
import { DuplicateModel } from '../net/modules/DuplicateModel';
import type { In } from '../net/records';
import { towerResult } from './doors';

export const GodTowerControl = defineControl('GodTowerControl', {
  215002: r => gd.godTower.setTowerInfo(r),
  215003: r => gd.godTower.setRankInfo(r),
  215006: ({ isSuccess, size, isSwap }: In<215006>) => isSuccess && towerResult.open({ level: size, success: true, isQuick: isSwap }),
});

export const LayEggsControl = defineControl('LayEggsControl', { 208002: r => gd.layeggs.setLayEggsInfo(r) });

export const LayEggsControlTJ = defineControl('LayEggsControlTJ', {
  76001: r => gd.layeggs.initIllustration(r),
  76003: r => gd.layeggs.updateIllustration(r),
  76005: r => void (gd.layeggs.monsterId = r),
});

/** Nests and their teams. */
export const NestControl = defineControl('NestControl', {
  83002: [r => gd.nest.setKillList(r), notif('angler', 'hints')],
  83004: r => gd.nest.setTeamList(r),
  83006: r => gd.nest.setTeamInfo(r),
  83012: [() => void (gd.nest.teamData = undefined), notif('nest', 'left')],
  83015: [() => void (gd.nest.teamData = undefined), () => DuplicateModel.ins().send3()],
  83016: [r => gd.nest.endRun(r), (record: In<83016>) => nestResult.open(record, gd.map.config?.cls, 1), notifWith('nest', 'lastWave')],
  83017: [r => void (gd.nest.wave = r), notifWith('nest', 'wave')],
  83018: [
    r => void (gd.nest.rewardinfo = r.myCount),
    r => void (gd.nest.highestLayer = r.highestLayer),
    r => void (gd.nest.monsterDamageBoost = r.monsterDamageBoost),
    notif('nest', 'boost'),
  ],
  83020: [
    r => void (gd.nest.nestTeamRankData = r.SpiritRankList),
    r => void (gd.nest.nestSelfRankData = r.personBean ?? undefined),
    notif('nest', 'ranks'),
  ],
  83021: [r => void (gd.nest.nestTeamHurtData = r), notif('nest', 'damage')],
  83024: r => gd.nest.setSingleRewardInfo(r),
});
