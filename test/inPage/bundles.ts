/*
 * Compares two ways of drawing the same scene: ordinary groups with a texture for each picture,
 * and bundles whose pictures share textures. Both sides are built alike on renderers of their own,
 * then get the same random changes step by step. After each step both are rendered and their
 * pixels compared; steps that leave a difference are reported with the names of their changes. The
 * random numbers are repeatable, so a reported step comes back in the next run with the same code.
 */
import { pixiRenderer } from '../../src/engine/pixi';
import type { SpriteView, Texture, View } from '../../src/engine/view';

const [WIDE, HIGH] = [400, 240];
/** So many values may differ where the edge of a tilted picture is rounded the other way. */
const ROUNDED = 60;
const PICTURES = 40;

/** A picture with an empty edge, and so many more empty pixels around it. */
function paint(at: number, edge: number): HTMLCanvasElement {
  // Sizes vary with the number: picture 7 is 10 + 2 × 4 = 18 wide and 12 + 1 × 6 = 18 high.
  const [width, height] = [10 + (at % 5) * 4, 12 + (at % 3) * 6];
  const source = Object.assign(document.createElement('canvas'), { width: width + 2 * edge, height: height + 2 * edge });
  const g = source.getContext('2d')!;
  g.fillStyle = `hsl(${at * 47} 80% 50%)`;
  g.fillRect(edge + 1, edge + 1, width - 2, height - 2);
  // A hole makes a picture that is mirrored or shifted by a pixel show. Even the smallest, 10 ×
  // 12, has room for it.
  g.clearRect(edge + 3, edge + 3, 4, 4);
  return source;
}

/**
 * Does the same to ordinary groups of pictures with textures of their own, and to bundles of pictures that share textures,
 * at random, and reports the first steps after which they look different.
 */
export async function compareBundles(steps: number): Promise<string[]> {
  const started = [0, 1].map(async () => {
    const canvas = document.createElement('canvas');
    const renderer = await pixiRenderer(canvas);
    renderer.resize(WIDE, HIGH, 1);
    return { canvas, renderer };
  });
  // Both canvases are copied onto this one to be read in the same way.
  const paper = new OffscreenCanvas(WIDE, HIGH).getContext('2d', { willReadFrequently: true })!;
  let seed = 7;
  // A Lehmer generator. The product stays below 2 to the power of 47, so it is exact as a number.
  // From seed 7 comes 7 × 48271 = 337897, and the first `pick(3)` gives 1.
  const pick = (below: number) => (seed = (seed * 48271) % 0x7fffffff) % below;
  /** Both sides: a stage, a layer, five groups in it, each with four pictures, the last in a group of its own. */
  const sides = (await Promise.all(started)).map(({ canvas, renderer }, side) => {
    const make = side ? renderer.bundle : renderer.group;
    // The shared pictures get one more empty pixel around them, and `share` is told of it; the
    // separate ones get none.
    const show = (at: number) => (side ? renderer.share(paint(at, 1), 1) : renderer.texture(paint(at, 0), 1));
    const painted: Texture[] = Array.from({ length: PICTURES }, (_, at) => show(at));
    const root = renderer.group();
    const layer = renderer.group();
    root.addChildAt(layer, 0);
    renderer.isolate(layer);
    const groups = Array.from({ length: 5 }, () => make());
    const sprites = groups.map(() => Array.from({ length: 4 }, () => renderer.sprite()));
    const inner = groups.map(() => renderer.group());
    for (const [i, group] of groups.entries()) {
      layer.addChildAt(group, i);
      group.addChildAt(inner[i], 0);
      // Each sprite goes in at 0, so they end up in reverse order with the inner group last, above
      // them. The fourth goes into that inner group.
      for (const [j, sprite] of sprites[i].entries()) (j === 3 ? inner[i] : group).addChildAt(sprite, 0);
    }
    return { canvas, renderer, root, layer, groups, sprites, inner, painted, show };
  });
  type Side = (typeof sides)[number];

  // A change works in two halves: the outer function draws the random numbers once, and the
  // function it returns applies them to one side after the other.
  const changes: Record<string, () => (side: Side) => void> = {
    'a group moves': () => {
      const [i, x, y] = [pick(5), pick(330), pick(190)];
      return ({ groups }) => void Object.assign(groups[i], { x, y });
    },
    'a picture changes': () => {
      const [i, j, at, x] = [pick(5), pick(4), pick(PICTURES), pick(50)];
      return ({ sprites, painted }) => void Object.assign(sprites[i][j] as SpriteView, { texture: painted[at], x });
    },
    'a picture is painted anew': () => {
      const [at, other] = [pick(PICTURES), pick(99)];
      return ({ sprites, painted, show }) => {
        const old = painted[at];
        painted[at] = show(other);
        // Every sprite that shows the old texture gets the new one before the old is destroyed;
        // otherwise a destroyed texture would be drawn.
        for (const sprite of sprites.flat() as SpriteView[]) if (sprite.texture === old) sprite.texture = painted[at];
        old.destroy(true);
      };
    },
    'a picture turns round': () => {
      // Gives -1 or 1: the picture is mirrored or stands as painted.
      const [i, j, scale] = [pick(5), pick(4), pick(2) * 2 - 1];
      return ({ sprites }) => sprites[i][j].scale.set(scale, 1);
    },
    'a picture is tilted': () => {
      const [i, j, rotation] = [pick(5), pick(4), pick(3) ? 0 : 0.4];
      return ({ sprites }) => void (sprites[i][j].rotation = rotation);
    },
    'something fades': () => {
      const [i, j, alpha] = [pick(5), pick(4), 1 / (1 + pick(3))];
      // This `pick` runs once for each side, and agrees only because the loop below sets the seed
      // back.
      return ({ groups, sprites }) => void ((pick(2) ? groups[i] : sprites[i][j]).alpha = alpha);
    },
    'something hides or shows': () => {
      const [i, j, whole, visible] = [pick(5), pick(4), pick(2), pick(3) > 0];
      return ({ groups, sprites }) => void ((whole ? groups[i] : sprites[i][j]).visible = visible);
    },
    'the layer hides or shows': () => {
      const visible = pick(4) > 0;
      return ({ layer }) => void (layer.visible = visible);
    },
    'the layer moves': () => {
      const x = pick(60);
      return ({ layer }) => void (layer.x = x);
    },
    'a picture shines': () => {
      const [i, j, blendMode] = [pick(5), pick(4), pick(2) ? 'add' : 'inherit'];
      return ({ sprites }) => void (sprites[i][j].blendMode = blendMode);
    },
    'a colour changes': () => {
      const [i, j, red] = [pick(5), pick(4), !pick(3)];
      // With j at 0 the whole group gets the filter, otherwise one of its sprites 1 to 3.
      return ({ renderer, groups, sprites }) => void ((j ? sprites[i][j] : groups[i]).filters = red ? [renderer.filter('red')] : []);
    },
    'a group grows': () => {
      const [i, scale] = [pick(5), 1 + pick(2)];
      return ({ groups }) => groups[i].scale.set(scale, scale);
    },
    'groups change their order': () => {
      // Shuffled once, outside the returned function, so both sides get the same order.
      const order = [0, 1, 2, 3, 4].sort(() => pick(3) - 1);
      return ({ renderer, layer, groups }) =>
        renderer.order(
          layer,
          order.map(i => groups[i]),
        );
    },
    'a picture leaves and comes back': () => {
      const i = pick(5);
      return ({ groups, sprites }) => {
        const at = groups[i] as View & { children: readonly View[] };
        // Asks the group itself whether the picture is in it, so the change undoes itself when it
        // comes up again.
        if (at.children.includes(sprites[i][0])) at.removeChild(sprites[i][0]);
        else at.addChildAt(sprites[i][0], 0);
      };
    },
  };

  const names = Object.keys(changes);
  const different: string[] = [];
  // Stops early after five differences, as one fault tends to show in many later steps.
  for (let step = 0; step < steps && different.length < 5; step++) {
    // One to three changes, among which the same may come twice.
    const done = Array.from({ length: 1 + pick(3) }, () => names[pick(names.length)]);
    for (const name of done) {
      const change = changes[name]();
      const before = seed;
      for (const side of sides) {
        // Both sides start from the same seed, and leave it equally far on for the next change.
        seed = before;
        change(side);
      }
    }
    const [plain, bundled] = sides.map(side => {
      // Rendered and copied without a pause between, while the canvas still holds the frame.
      side.renderer.render(side.root);
      paper.drawImage(side.canvas, 0, 0);
      return paper.getImageData(0, 0, WIDE, HIGH).data;
    });
    // Counts single colour values, four to a pixel, and lets each be off by 2. The 60 allowed
    // values are thus 15 pixels that differ in all four.
    const others = plain.reduce((sum, value, at) => sum + (Math.abs(value - bundled[at]) > 2 ? 1 : 0), 0);
    if (others > ROUNDED) different.push(`${step}: ${done.join(', ')} (${others})`);
  }
  return different;
}
