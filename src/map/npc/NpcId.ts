/** NPCs with a service of their own, by their row. */
export const NpcId = {
  /** The castle siege: its palace, the campaign across servers, the way in, the castle itself. */
  sbkhg: 55,
  kuafuqxzl: 97,
  SBKEntrance: 98,
  sbk: 99,
  tujianNpc: 15200,
  sfmz: 400012,
} as const;

/** NPCs of window 861 whose one button starts their function. The numbers are ours. */
export const NpcFunction = {
  biqi: 8601,
  qmxbsz: 8602,
  yabiao: 8603,
  yabiaoKF: 8604,
  banghui: 8605,
  shenlong: 8606,
  npcstore: 8607,
} as const;
