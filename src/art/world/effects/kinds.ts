import type { Canvas } from '../../brush';
import type { Box, Figure, Model } from '../figures';
import { drawTargetRing } from '../marks';
import { pick, spread, wave } from '../parts';
import { fire, ice, thunder } from './elements';
import { burst, sigil, slash } from './light';
import { bullet, heal, levelUp, sparkle, whirlwind } from './magic';

interface Effect {
  box: Box;
  /** Paper with a soft light; the others are nothing but light. */
  paper?: boolean;
  /** Signs in a name that call for it. */
  signs: string;
  draw(g: Canvas, t: number, color: string): void;
}

/** The first one that a name calls for counts: a fire ball is a ball, and its fire gives it the colour. */
const EFFECTS: Readonly<Record<string, Effect>> = {
  bullet: { box: { side: 70, above: 30, below: 30 }, signs: '弹球箭矢镖飞', draw: bullet },
  fire: { box: { side: 70, above: 150, below: 36 }, paper: true, signs: '火炎焰烈灼焚', draw: (g, t) => fire(g, t) },
  ice: { box: { side: 106, above: 104, below: 30 }, paper: true, signs: '冰霜寒雪冻', draw: (g, t) => ice(g, t) },
  thunder: { box: { side: 106, above: 200, below: 42 }, signs: '雷电霆', draw: (g, t) => thunder(g, t) },
  whirlwind: { box: { side: 60, above: 116, below: 22 }, signs: '风旋岚', draw: whirlwind },
  heal: { box: { side: 60, above: 106, below: 24 }, signs: '治疗愈春回复', draw: heal },
  levelUp: { box: { side: 108, above: 200, below: 46 }, signs: '升', draw: levelUp },
  slash: { box: { side: 50, above: 76, below: 4 }, signs: '剑斩刀刺杀砍', draw: (g, t, color) => slash(g, 0, -38, 3, t, color) },
  select: {
    box: { side: 42, above: 22, below: 22 },
    paper: true,
    signs: '选',
    draw(g, t) {
      const size = 1 + 0.05 * wave(t);
      g.scale(size, size);
      drawTargetRing(g);
    },
  },
  sigil: {
    box: { side: 84, above: 40, below: 40 },
    signs: '阵环印盾甲符咒',
    draw(g, t, color) {
      g.scale(1, 0.46);
      // It breathes in place: a turn would jump where the loop begins again.
      g.globalAlpha *= 0.85 + 0.15 * wave(t);
      sigil(g, 0, 0, 41 + wave(t), 0, color);
    },
  },
  sparkle: { box: { side: 46, above: 66, below: 12 }, signs: '采闪光星宝', draw: sparkle },
  burst: { box: { side: 92, above: 82, below: 56 }, signs: '击中奖爆现', draw: (g, t, color) => burst(g, t, color, 62) },
};
const KINDS = Object.keys(EFFECTS);
/** Where the name says nothing: light that fits anywhere. */
const ANY = ['burst', 'sparkle', 'sigil'] as const;

/** Colours of light, and the signs that call for them. */
const LIGHTS: readonly (readonly [color: string, signs: string])[] = [
  ['#FFE9A8', '金光剑升'],
  ['#8FD9FF', '冰霜寒雪水'],
  ['#FF8A3A', '火炎焰烈'],
  ['#8FF0AC', '治疗愈春木毒'],
  ['#BFA8FF', '雷电魔幽'],
  ['#8FF0DC', '风岚玉'],
  ['#FF9A8A', '血赤红'],
];

/** An effect looks like its name; the model decides where the name says nothing. */
export function effectFigure({ name = '', model }: Model): Figure {
  const said = (signs: string) => [...signs].some(sign => name.includes(sign));
  const kind = KINDS.find(key => said(EFFECTS[key]!.signs)) ?? pick(ANY, spread(model));
  const { box, paper, draw } = EFFECTS[kind]!;
  const [color] = LIGHTS.find(([, signs]) => said(signs)) ?? pick(LIGHTS, spread(model >> 3));
  return {
    key: `${kind}-${color}`,
    box,
    additive: !paper,
    // Each frame shows the middle of its time: nothing has happened yet at the very start.
    draw: (g, _action, t) => draw(g, t + 1 / 16, color),
  };
}
