import type { PaintedSheet } from '../engine/Clip';
import { box, type Canvas, circle, glow, notch } from './brush';
import { eggClip } from './eggs';
import { seal } from './elements/marks';
import { hash } from './icons/families';
import { icon } from './icons/icons';
import { LOOPS } from './motion';
import { COLORS, QUALITY } from './palette';
import { pondClip } from './pond';
import { effectFigure } from './world/effects/kinds';

const FRAMES = 24;
const CELL = 60;
const ROOM = 8;
const TAIL = 12;
/** Radius of an activity button. */
const BUTTON = 25;

/** Two small lights that run round the box of an item cell, or round a button of the home screen. */
function runningLights(color: string, round = false): PaintedSheet {
  const side = CELL + 2 * ROOM;
  const track = () => (round ? circle(0, 0, BUTTON) : notch(2 - CELL / 2, 2 - CELL / 2, CELL - 4, CELL - 4, 6));
  const along = round ? ringPoints : trackPoints(CELL - 4);
  return {
    key: `clip:lights:${color}${round ? ':round' : ''}`,
    frames: FRAMES,
    fps: (FRAMES * 1000) / LOOPS.quality.ms,
    w: side,
    h: side,
    footX: side / 2,
    footY: side / 2,
    additive: true,
    paint(g, frame) {
      g.save();
      g.translate(side / 2, side / 2);
      g.strokeStyle = color;
      g.globalAlpha = 0.35;
      g.lineWidth = 1.5;
      g.stroke(track());
      for (const start of [0, 0.5])
        for (let i = 0; i < TAIL; i++) {
          const [x, y] = along(frame / FRAMES + start - i * 0.011);
          g.globalAlpha = (1 - i / TAIL) * 0.8;
          glow(g, x, y, 7 - i * 0.35, color);
        }
      g.restore();
    },
  };
}

function ringPoints(way: number): [number, number] {
  return [BUTTON * Math.cos(2 * Math.PI * way), BUTTON * Math.sin(2 * Math.PI * way)];
}

/** A point on the edge of a square around the middle, by its way from 0 to 1. */
function trackPoints(side: number): (way: number) => [number, number] {
  const half = side / 2;
  return way => {
    const at = (((way % 1) + 1) % 1) * 4;
    const step = (at % 1) * side - half;
    return (
      [
        [step, -half],
        [half, step],
        [-step, half],
        [-half, -step],
      ] as const
    )[Math.floor(at)]!.slice() as [number, number];
  };
}

/** The stamp on a task whose reward waits, in a light that breathes. The task list squeezes it, so it is painted wider. */
function taskStamp(): PaintedSheet {
  const frames = 12;
  return {
    key: 'clip:taskStamp',
    frames,
    fps: (frames * 1000) / LOOPS.lamp.ms,
    w: 112,
    h: 80,
    footX: -205,
    footY: -28,
    additive: false,
    paint(g, frame) {
      g.save();
      g.scale(1 / 0.75, 1 / 0.8);
      glow(g, 42, 32, 34, COLORS.cinnabar, 0.3 - 0.2 * Math.cos((2 * Math.PI * frame) / frames));
      g.translate(12, 19);
      seal(g, 60, 26, '可交付');
      g.restore();
    },
  };
}

/** Something in a square, with a light behind it that breathes. */
function breathing(key: string, side: number, paint: (g: Canvas, middle: number) => void): PaintedSheet {
  const [frames, middle] = [12, side / 2];
  return {
    key,
    frames,
    fps: (frames * 1000) / LOOPS.lamp.ms,
    w: side,
    h: side,
    footX: middle,
    footY: middle,
    additive: false,
    paint(g, frame) {
      const light = 0.5 - 0.5 * Math.cos((2 * Math.PI * frame) / frames);
      glow(g, middle, middle, middle, COLORS.lamp1, 0.3 + 0.3 * light);
      paint(g, middle);
    },
  };
}

const paperLantern = (): PaintedSheet =>
  breathing('clip:lantern', 96, (g, middle) => {
    g.save();
    box(g, middle - 1, middle - 32, 2, 76, COLORS.gilt);
    g.lineWidth = 1.5;
    for (const [wide, color] of [
      [26, COLORS.cinnabar],
      [16, '#E8674A'],
      [6, COLORS.lamp1],
    ] as const) {
      g.beginPath();
      g.ellipse(middle, middle, wide, 21, 0, 0, 2 * Math.PI);
      g.fillStyle = color;
      g.fill();
      g.strokeStyle = COLORS.ink;
      g.stroke();
    }
    for (const edge of [middle - 25, middle + 19]) box(g, middle - 11, edge, 22, 6, COLORS.gilt);
    g.restore();
  });

/** A thing that shines: a chest that can be opened, for example. */
const shiningThing = (name: string): PaintedSheet =>
  breathing(`clip:thing:${name}`, 120, (g, middle) => icon(g, name, middle, middle, 76, COLORS.lamp0, COLORS.lamp2));

/** A small flame on a lit point. */
function flame(): PaintedSheet {
  const [frames, w, h] = [12, 56, 64];
  return {
    key: 'clip:flame',
    frames,
    fps: 12,
    w,
    h,
    footX: w / 2,
    footY: h - 24,
    additive: false,
    paint(g, frame) {
      const turn = (2 * Math.PI * frame) / frames;
      const [x, foot, lean] = [w / 2, h - 14, 2.5 * Math.sin(turn)];
      glow(g, x, foot - 12, 26, COLORS.lamp1, 0.5 + 0.12 * Math.cos(turn));
      for (const [wide, high, color] of [
        [10, 32 + 3 * Math.cos(2 * turn), COLORS.lamp2],
        [7, 23, COLORS.lamp1],
        [4, 13, COLORS.lamp0],
      ] as const) {
        g.beginPath();
        g.moveTo(x + lean, foot - high);
        g.bezierCurveTo(x + wide * 0.4, foot - high * 0.6, x + wide * 1.3, foot - high * 0.3, x, foot);
        g.bezierCurveTo(x - wide * 1.3, foot - high * 0.3, x - wide * 0.4, foot - high * 0.6, x + lean, foot - high);
        g.fillStyle = color;
        g.fill();
      }
    },
  };
}

/** Names that don't say what they show: the signs that choose the effect. */
const MEANINGS: readonly (readonly [RegExp, string])[] = [
  [/start|create|shine|hero|dragon|attack/i, '阵金'],
  [/fire|kuangbao|yan/i, '火'],
  [/lei|thunder|thor/i, '雷'],
  [/ice|bing/i, '冰'],
  [/complete|success|gold|reward|gift|egg|card|open_box/i, '奖金'],
  [/long$/i, '阵火'],
  [/zhan$/i, '剑金'],
  [/fa$/i, '阵雷'],
  [/dao$/i, '阵风'],
];

/** How a named animation of the interface is painted. The same name gives the same animation each time. */
export function clipPainting(name: string): PaintedSheet {
  if (name === 'y_task_complete') return taskStamp();
  if (name.startsWith('egg_state_')) return eggClip(name.endsWith('1'));
  const pond = /^fish(Bg|Start|Hold|End)Eff$/.exec(name)?.[1];
  if (pond) return pondClip(pond);
  if (name === 'dengLongAni') return paperLantern();
  if (name === 'feishengfire') return flame();
  if (/zgbox|^BaiBaoXaing/.test(name)) return shiningThing('open-treasure-chest');
  const quality = /qualitys(\d+)$/.exec(name)?.[1];
  if (quality) return runningLights(QUALITY[1 + (Number(quality) % 6)]!.text);
  if (
    /^(act_effect|activeButtonEff|tg_effect|superGiftEff|hongBaoAni|autoFightEff|fishEnter|feishengfire1|tianf_dian\d*|bet_time_eff|expbuff2)$/.test(
      name,
    )
  )
    return runningLights(COLORS.lamp1, true);
  if (/SelEff|Circle/.test(name)) return runningLights(COLORS.lamp1);
  const signs = MEANINGS.find(([test]) => test.test(name))?.[1] ?? '';
  const { key, box, additive = false, draw } = effectFigure({ name: signs, model: hash(name) });
  const [w, h] = [2 * box.side, box.above + box.below];
  return {
    key: `clip:${key}`,
    frames: 12,
    fps: 12,
    w,
    h,
    footX: box.side,
    footY: box.above,
    additive,
    paint(g, frame) {
      g.save();
      g.translate(box.side, box.above);
      draw(g, 0, frame / 12, 4);
      g.restore();
    },
  };
}
