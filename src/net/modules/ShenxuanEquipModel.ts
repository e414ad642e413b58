import { defineModel } from '../defineModel';
import { list, rec } from '../schema';

const Task = rec({ taskId: 'v', state: 'v', goalDataList: list({ goalId: 'v', curCount: 'v' }) });

/** God-xuan equipment. The messages 169001 and 169002 are ours. */
export const ShenxuanEquipModel = defineModel('ShenxuanEquipModel', 169, {
  in: {
    169001: { nowTaskId: 'v', taskList: list(Task) },
    169002: Task,
    169007: { level: 'v', fightPower: 'v' },
    169009: { level: 'v', fightPower: 'v' },
    169011: list({ group: 'v', level: 'v' }),
  },
  out: {
    8: [],
    10: ['v'], // slot index
  },
});
