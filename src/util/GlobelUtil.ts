const RINGS = { 408: '特戒', 409: '特戒', 410: '特戒', 411: '特戒', 412: '特戒', 413: '特戒' };

/** What the equipment slots are called. */
const SLOT_NAMES: Readonly<Record<number, string>> = {
  1: '武器',
  2: '左戒',
  3: '左镯',
  4: '头盔',
  5: '衣服',
  6: '鞋子',
  7: '腰带',
  8: '项链',
  9: '右戒',
  10: '右镯',
  401: '虚空Orvane',
  402: '圣光Orvane',
  403: '半神',
  404: '羽翼',
  405: '治疗宝珠',
  406: '面纱',
  ...RINGS,
  414: '斗笠',
  415: '盾牌',
  452: '剑魂',
  561: '头盔',
  562: '项链',
  563: '左镯',
  564: '右镯',
  565: '左戒',
  566: '右戒',
  567: '腰带',
  568: '靴子',
  569: '神剑',
  570: '神甲',
  601: '光明纹章',
  602: '虚空纹章',
  603: '混沌纹章',
  604: '秩序纹章',
  610: '火之纹章',
  611: '地之纹章',
  612: '水之纹章',
  613: '风之纹章',
  723: 'Orvane宝珠',
  3017: '天戮诛杀卷·战',
  3018: '天戮诛杀卷·法',
  3019: '天戮诛杀卷·道',
  3020: '天戮诛杀卷·全',
  3021: '不灭玄甲轴·战',
  3022: '不灭玄甲轴·法',
  3023: '不灭玄甲轴·道',
  3024: '不灭玄甲轴·全',
};

const slotName = (slot: number): string => SLOT_NAMES[slot] ?? '';

export const GlobelUtil = {
  /** The name of an equipment slot; empty for slots without one. */
  getNameBySubtype: slotName,
  getPosName: slotName,

  /** Where on the stage the icons of gained items fly to, by the name of the target. */
  pointsDic: {} as Record<string, { x: number; y: number } | undefined>,
};
