import type { Canvas } from '../brush';
import { CAREERS } from './careers';
import type { CreatureKind } from './creatures/kinds';
import { CREATURES, creatureKind, skinNumber, skinOf } from './creatures/kinds';
import { sigil, slash } from './effects/light';
import { cloakParts, hatParts, paintWeaponGlow, shieldParts, veilParts, weaponParts, wingParts } from './gear';
import { cloudParts, mountNumber, riderParts, seatOf } from './mounts';
import { drawParts } from './paper';
import type { Part } from './parts';
import { ease, spread } from './parts';
import type { Look } from './person';
import { bodyParts } from './person';
import type { Pose } from './pose';
import { ACTION, poseOf } from './pose';

/** Room around the foot point of a figure. */
export interface Box {
  side: number;
  above: number;
  below: number;
}

/** Something that stands in the world and can be drawn in every action, at every moment of it, from every side. */
export interface Figure {
  /** What tells its pictures from those of others. */
  key: string;
  box: Box;
  additive?: boolean;
  /** Half the width of its shadow. */
  shadow?: number;
  /** How much higher a rider sits than a person stands, and a great creature reaches than others. */
  seat?: number;
  /** Draws it with its foot point at 0 0, seen from a facing of 0 to 4. */
  draw(g: Canvas, action: number, t: number, facing: number): void;
}

/** Whose figure is asked for; the name says what a creature or a mount is. */
export interface Model {
  model: number;
  name?: string;
  career?: number;
  sex?: number;
}

const PERSON: Box = { side: 88, above: 124, below: 28 };
const CREATURE: Box = { side: 80, above: 104, below: 32 };
const RIDER: Box = { side: 120, above: 160, below: 40 };
/** So tall, a person's head stays clear of the life bar 80 px above the foot point. */
const PERSON_SCALE = 0.93;

/** Models whose numbers differ by a multiple of this look the same and share their pictures. */
const variantOf = (model: number): number => Math.abs(Math.trunc(model) || 0) % 7;

/** Career and sex; the model decides where they aren't given: odd ones are women. */
const lookOf = ({ model, career = 0, sex = 0 }: Model): Look => ({
  career: CAREERS[career] ? career : 1 + (spread(model) % 3),
  sex: sex === 1 || sex === 2 ? sex : 1 + variantOf(model % 2),
});

/** One layer of a person: the layers have one box and one pose, so that they can be laid over each other. */
function layer(
  name: string,
  request: Model,
  parts: (pose: Pose, model: number, look: Look, t: number) => Part[],
  light?: (g: Canvas, pose: Pose, t: number, facing: number) => void,
): Figure {
  const look = lookOf(request);
  const model = variantOf(request.model);
  return {
    key: `${name}-${look.career}-${look.sex}-${model}`,
    box: PERSON,
    draw(g, action, t, facing) {
      const pose = poseOf(action, t, CAREERS[look.career]!.hold);
      g.scale(PERSON_SCALE, PERSON_SCALE);
      if (pose.fall) lieDown(g, pose.fall, t);
      drawParts(g, parts(pose, model, look, t), facing);
      light?.(g, pose, t, facing);
    },
  };
}

function lieDown(g: Canvas, fall: number, t: number): void {
  g.translate(-26 * fall, -6 * fall);
  g.rotate(1.42 * fall);
  g.globalAlpha *= 1 - Math.max(0, t - 0.8) * 2;
}

/** Not everything that has something to say is a person. */
const STONES = /碑|阵眼/;

function npc(request: Model): Figure {
  if (STONES.test(request.name ?? '')) return creature('tablet', request);
  const look = { career: 1 + (spread(request.model) % 3), sex: /[女娘姑婆妹姐仙妃]/.test(request.name ?? '') ? 2 : 1 };
  const model = variantOf(request.model);
  return {
    key: `npc-${look.career}-${look.sex}-${model}`,
    box: PERSON,
    shadow: 19,
    draw(g, action, t, facing) {
      const pose = poseOf(action, t);
      const cloak = cloakParts(pose, model, look);
      const rest = [bodyParts(pose, model, look), hatParts(pose, model, look)];
      g.scale(PERSON_SCALE, PERSON_SCALE);
      // From behind the cloak hides the back.
      for (const parts of facing < 2 ? [...rest, cloak] : [cloak, ...rest]) drawParts(g, parts, facing);
    },
  };
}

function mount(request: Model): Figure {
  const number = mountNumber(request.name ?? '', request.model);
  const look = lookOf(request);
  const model = variantOf(request.model);
  return {
    key: `mount-${number}-${look.career}-${look.sex}-${model}`,
    box: RIDER,
    shadow: 26,
    seat: Math.round(seatOf(number) * PERSON_SCALE),
    draw(g, action, t, facing) {
      g.scale(PERSON_SCALE, PERSON_SCALE);
      drawParts(g, riderParts(number, model, look, action, t), facing);
    },
  };
}

function creature(kind: CreatureKind, { name = '', model }: Model, size = 1, only = (parts: readonly Part[]) => parts): Figure {
  const { parts, scale = 1, shadow = 22, box = CREATURE } = CREATURES[kind];
  const skin = skinNumber(name, model);
  return {
    key: `${kind}-${skin}-${size}`,
    box: { side: Math.ceil(box.side * size), above: Math.ceil(box.above * size), below: Math.ceil(box.below * size) },
    shadow: Math.round(shadow * scale * size),
    // Names stand over those that tower above the others, not on them.
    seat: Math.max(0, Math.ceil(box.above * size) - CREATURE.above),
    draw(g, action, t, facing) {
      g.scale(scale * size, scale * size);
      if (action === ACTION.die) foldDown(g, t);
      drawParts(g, only(parts(action, t, skinOf(skin))), facing);
    },
  };
}

/** The eyes and runes of a creature: at night they are shown once more, above the darkness. */
function eyes(request: Model): Figure {
  const kind = creatureKind(request.name ?? '', request.model);
  const lit = (parts: readonly Part[]) => parts.filter(part => 'draw' in part && part.lit);
  const figure = creature(kind, request, 1, lit);
  return { ...figure, key: `eyes-${figure.key}`, additive: true, shadow: 0 };
}

/** Creatures fold down like paper. */
function foldDown(g: Canvas, t: number): void {
  const folded = ease(Math.min(1, t * 1.2));
  g.globalAlpha *= 1 - folded * 0.75;
  g.scale(1 + folded * 0.25, 1 - folded * 0.8);
}

/** Pets are small creatures; a fox or a rabbit where the name says nothing. */
function pet(request: Model): Figure {
  const kind = request.name ? creatureKind(request.name, request.model) : spread(request.model) % 2 ? 'rabbit' : 'fox';
  return creature(kind, request, kind === 'rabbit' ? 0.75 : 0.5);
}

/** Everything that an action sheet can show. */
export const FIGURES = {
  body: request => ({
    ...layer('body', request, bodyParts, (g, pose, t) => {
      if (pose.orb) sigil(g, 0, -84, 11 * pose.orb, t);
    }),
    shadow: 19,
  }),
  hat: request => layer('hat', request, hatParts),
  weapon: request =>
    layer('weapon', request, weaponParts, (g, pose, t, facing) => {
      if (pose.cut !== undefined) slash(g, 0, -38, facing, (t - 0.34) / 0.5);
    }),
  glow: request => ({
    ...layer(
      'glow',
      request,
      () => [],
      (g, pose, t, facing) => paintWeaponGlow(g, pose, variantOf(request.model), facing, t),
    ),
    additive: true,
  }),
  wing: request => layer('wing', request, (pose, model, _look, t) => wingParts(pose, model, t)),
  cloak: request => layer('cloak', request, cloakParts),
  veil: request => layer('veil', request, veilParts),
  shield: request => layer('shield', request, shieldParts),
  flight: request => layer('flight', request, (_pose, model, _look, t) => cloudParts(t, model)),
  mount,
  npc,
  monster: request => creature(creatureKind(request.name ?? '', request.model), request),
  eyes,
  pet,
} satisfies Record<string, (request: Model) => Figure>;
