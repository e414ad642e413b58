import { defineControl, keep, notif } from '../../control/defineControl';
import { nestResult } from '../../core/doors';
import { gd } from '../../core/live';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import type { In } from '../../net/records';

/** Nests and their teams. */
export const NestControl = defineControl('NestControl', {
  83002: [r => gd.nest.setKillList(r), notif('angler', 'hints')],
  83004: r => gd.nest.setTeamList(r),
  83006: r => gd.nest.setTeamInfo(r),
  83012: () => gd.nest.leaveTeam(),
  83015: [() => gd.nest.leaveTeam(), () => DuplicateModel.ins().send3()],
  83016: [r => gd.nest.endRun(r), (record: In<83016>) => nestResult.open(record, gd.map.config?.cls, 1)],
  83017: [keep('nest', 'wave')],
  83018: r => gd.nest.setBoost(r),
  83020: r => gd.nest.setRanks(r),
  83021: [keep('nest', 'nestTeamHurtData')],
  83024: r => gd.nest.setSingleRewardInfo(r),
});
