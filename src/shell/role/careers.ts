import type { IconName } from '../../art/icons/icons';

interface Calling {
  icon: IconName;
  ways: string;
  tag: string;
  text: string;
  /** Attack, life, control, handling, from 0 to 1. */
  strengths: readonly [number, number, number, number];
  skills: readonly [IconName, IconName, IconName, IconName];
}

/** What a newcomer wants to know of the three callings. */
export const CALLINGS: Record<number, Calling> = {
  1: {
    icon: 'crossed-swords',
    ways: '近战 · 坚韧',
    tag: '易上手',
    text: '持重剑，披坚甲，于万军中取敌首级。血厚能抗，适合初入江湖的侠客。',
    strengths: [0.85, 0.95, 0.5, 0.3],
    skills: ['sword-slice', 'lightning-slashes', 'flaming-claw', 'whirlwind'],
  },
  2: {
    icon: 'fire-ring',
    ways: '远程 · 群攻',
    tag: '爆发',
    text: '执杖引雷火，挥手焚尽千军。身躯单薄，胜在距离，适合一击制胜的侠客。',
    strengths: [0.98, 0.4, 0.7, 0.65],
    skills: ['fire-ring', 'flaming-claw', 'lightning-slashes', 'whirlwind'],
  },
  3: {
    icon: 'healing',
    ways: '召唤 · 持久',
    tag: '全能',
    text: '一剑一符，召灵相伴，愈战愈久。攻守皆通，独行从容，适合心细的侠客。',
    strengths: [0.6, 0.75, 0.85, 0.8],
    skills: ['healing', 'sword-slice', 'whirlwind', 'flaming-claw'],
  },
};

export const STRENGTHS = [
  ['输出', 'FF7A5C'],
  ['生存', '6FD77A'],
  ['控制', '74D6F5'],
  ['操作', 'F4C566'],
] as const;
