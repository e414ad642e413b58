import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

const GoalDataBean = rec({ goalId: 'v', curCount: 'v' });
const TaskDataBean = rec({ taskId: 'v', state: 'v', goalDataList: list(GoalDataBean) });

/** Tasks of every kind and how far they are. The requests 2 to 11 are ours. */
export const TaskModel = defineModel('TaskModel', 102, {
  in: {
    102001: opt(TaskDataBean), // a task has changed; `taskId` -1: the story is over
    // all tasks of the role, when it enters
    102003: { mainTaskData: opt(TaskDataBean), otherTaskDataList: list({ taskType: 'v', taskDataBean: opt(TaskDataBean) }) },
    102005: { taskType: 'v', state: 'v' },
    102007: { taskList: list(TaskDataBean), leftAcceptCount: 'v', leftFreeRefreshCount: 'v' },
    102014: { taskBean: opt(TaskDataBean), leftAcceptCount: 'v', giveUpCounts: 'v' },
    102015: list(TaskDataBean),
    102016: { taskBean: opt(TaskDataBean), leftAcceptCount: 'v' },
    102018: 'v',
    102019: { curCount: 'v', curWheel: 'v', hasTask: 'b' },
    102020: { completeCount: 'v', selfCount: 'v', crystalDataList: list({ cfgId: 'v', isComplete: 'b', index: 'v' }), refreshCount: 'v' },
    102026: { taskBean: list(TaskDataBean), doneTaskCnt: 'v' },
  },
  out: {
    2: ['v', 'v'], // hands in a finished task: its id, 1
    4: ['v', 'v', 'v'], // wants to be taken there: id of the goal or task; 0 to the goal, 1 to who takes the task, 2 to who gives it; task id
    6: ['v'], // task kind
    8: ['v'], // accepts a bounty: task id
    10: ['v'], // draws new bounties; those that were accepted stay
    11: ['v'], // ends an accepted bounty at once, for a price: task id
    21: ['v', 'v'],
    22: [],
    23: [],
    24: [],
    25: [],
  },
});
