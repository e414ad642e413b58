import type { Canvas } from '../../brush';
import type { Box, Figure, Model } from '../figures';
import { spread, wave } from '../parts';
import { fire, ice, thunder } from './elements';
import { burst, sigil, slash } from './light';

interface Effect {
  box: Box;
  /** Paper with a soft light; the others are nothing but light. */
  paper?: boolean;
  /** Signs in a name that call for it. */
  signs: string;
  draw(g: Canvas, t: number, color: string): void;
}

const EFFECTS: Readonly<Record<string, Effect>> = {
  fire: { box: { side: 70, above: 150, below: 36 }, paper: true, signs: '火炎焰烈灼焚', draw: (g, t) => fire(g, t) },
  ice: { box: { side: 106, above: 104, below: 30 }, paper: true, signs: '冰霜寒雪冻', draw: (g, t) => ice(g, t) },
  thunder: { box: { side: 115, above: 208, below: 42 }, signs: '雷电霆', draw: (g, t) => thunder(g, t) },
  slash: {
    box: { side: 50, above: 76, below: 4 },
    signs: '剑斩刀刺杀砍',
    draw: (g, t, color) => slash(g, 0, -38, 3, t, color),
  },
  burst: { box: { side: 92, above: 82, below: 56 }, signs: '击中奖升爆', draw: (g, t, color) => burst(g, t, color, 62) },
  sigil: {
    box: { side: 84, above: 40, below: 40 },
    signs: '阵环印盾甲光治疗愈符咒',
    draw(g, t, color) {
      g.scale(1, 0.46);
      // It breathes in place: a turn would jump where the loop begins again.
      g.globalAlpha *= 0.85 + 0.15 * wave(t);
      sigil(g, 0, 0, 41 + wave(t), 0, color);
    },
  },
};
/** Colours of light for effects that have none of their own. */
const LIGHTS = ['#FFE9A8', '#8FF0DC', '#8FD9FF', '#FFC061', '#E0A8FF', '#FF9A7A'] as const;
const KINDS = Object.keys(EFFECTS);

/** An effect looks like its name; the model decides where the name says nothing, and gives the colour. */
export function effectFigure({ name = '', model }: Model): Figure {
  const kind = KINDS.find(key => [...EFFECTS[key]!.signs].some(sign => name.includes(sign))) ?? KINDS[spread(model) % KINDS.length]!;
  const { box, paper, draw } = EFFECTS[kind]!;
  const light = spread(model >> 3) % LIGHTS.length;
  return {
    key: `${kind}-${light}`,
    box,
    additive: !paper,
    // Each frame shows the middle of its time: nothing has happened yet at the very start.
    draw: (g, _action, t) => draw(g, t + 1 / 16, LIGHTS[light]!),
  };
}
