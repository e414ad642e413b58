import { defineModel, open } from './defineModel';
import { list, opt } from './schema';

export const TaskModel = defineModel('TaskModel', 102, {
  in: {
    102001: opt({ taskId: 'v', state: 'v', goalDataList: list({ goalId: 'v', curCount: 'v' }) }),
    102003: {
      mainTaskData: opt({ taskId: 'v', state: 'v', goalDataList: list({ goalId: 'v', curCount: 'v' }) }),
      otherTaskDataList: list({
        taskType: 'v',
        taskDataBean: opt({ taskId: 'v', state: 'v', goalDataList: list({ goalId: 'v', curCount: 'v' }) }),
      }),
    },
    102005: { taskType: 'v', state: 'v' },
    102007: {
      taskList: list({ taskId: 'v', state: 'v', goalDataList: list({ goalId: 'v', curCount: 'v' }) }),
      leftAcceptCount: 'v',
      leftFreeRefreshCount: 'v',
    },
    102014: {
      taskBean: opt({ taskId: 'v', state: 'v', goalDataList: list({ goalId: 'v', curCount: 'v' }) }),
      leftAcceptCount: 'v',
      giveUpCounts: 'v',
    },
    102015: list({ taskId: 'v', state: 'v', goalDataList: list({ goalId: 'v', curCount: 'v' }) }),
    102016: { taskBean: opt({ taskId: 'v', state: 'v', goalDataList: list({ goalId: 'v', curCount: 'v' }) }), leftAcceptCount: 'v' },
    102018: 'v',
    102019: { curCount: 'v', curWheel: 'v', hasTask: 'b' },
    102020: { completeCount: 'v', selfCount: 'v', crystalDataList: list({ cfgId: 'v', isComplete: 'b', index: 'v' }), refreshCount: 'v' },
    102026: { taskBean: list({ taskId: 'v', state: 'v', goalDataList: list({ goalId: 'v', curCount: 'v' }) }), doneTaskCnt: 'v' },
  },
  out: {
    2: open(),
    4: open(),
    6: open(),
    8: open(),
    10: open(),
    11: open(),
    21: ['v', 'v'],
    22: [],
    23: [],
    24: [],
    25: [],
  },
});
