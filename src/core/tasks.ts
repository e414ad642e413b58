/** The kinds of tasks: the column `type` of their rows. The task list shows one task of each kind. */
export const TaskType = {
  Main: 1,
  ChuMo: 2,
  RandomBoss: 3,
  Recovery: 4,
  Shenwei: 5,
  ShouHu: 7,
  WdLogin: 8,
  GuildCrystal: 9,
  Guozhan: 10,
  kuafuhuoyun: 95,
  yuansuta: 96,
  huoyun: 97,
  newxuanshang: 98,
  xuanshang: 99,
  WEEKLY_BOSS: 100,
  HejiSkill: 103,
  fishTask: 109,
  storyTask: 999,
} as const;

/** How far a task is, as the zone numbers it. `fangqi` is given up. */
export const TaskState = { NotAccepted: 0, Accepted: 1, Finish: 2, Committed: 3, fangqi: 4 } as const;
