import { defineControl, notif, notifWith } from '../../control/defineControl';
import { nestResult } from '../../core/doors';
import { gd } from '../../core/live';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import type { In } from '../../net/records';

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
