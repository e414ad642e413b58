import { Texture as PixiTexture } from 'pixi.js';
import { pixiRenderer } from '../../src/engine/pixi';
import type { Renderer, ShapeView, SpriteView, Texture, View } from '../../src/engine/view';

const SIDE = 60;
/** Where the picture lies: what is left of another place would move it. */
const [LEFT, TOP, SIZE] = [20, 10, 30];

/** A texture that is gone is missed when a list of what is drawn is made; one without its pixels, when they are drawn. */
const ways: Readonly<Record<string, (gone: PixiTexture) => void>> = {
  texture: gone => PixiTexture.prototype.destroy.call(gone, true),
  pixels: gone => gone.source.destroy(),
};

/** Within what a frame fails: each scene puts a picture into something, and may take a part of it apart. */
const scenes: Readonly<Record<string, (tools: Renderer, picture: SpriteView, window: View) => void>> = {
  nothing: (_, picture, window) => window.addChildAt(picture, 0),
  'a mask': (tools, picture, window) => {
    masked(window, square(tools));
    window.addChildAt(picture, 0);
  },
  'the mask of a picture': (tools, picture, window) => {
    const mask = tools.sprite();
    mask.texture = plain(tools, '#ffffff');
    masked(window, mask);
    window.addChildAt(picture, 0);
  },
  'a filter': (tools, picture, window) => {
    window.filters = [tools.filter('red')];
    window.addChildAt(picture, 0);
  },
  'a mask within a filter': (tools, picture, window) => {
    window.filters = [tools.filter('red')];
    const inner = tools.group();
    window.addChildAt(inner, 0);
    masked(inner, square(tools));
    inner.addChildAt(picture, 0);
  },
  'a filter within a mask': (tools, picture, window) => {
    masked(window, square(tools));
    const inner = tools.group();
    window.addChildAt(inner, 0);
    inner.filters = [tools.filter('red')];
    inner.addChildAt(picture, 0);
  },
  'a bundle': (tools, picture, window) => {
    const bundle = tools.bundle();
    window.addChildAt(bundle, 0);
    bundle.addChildAt(picture, 0);
  },
  'an isolated group': (tools, picture, window) => {
    tools.isolate(window);
    window.addChildAt(picture, 0);
  },
};

function square(tools: Renderer): ShapeView {
  const shape = tools.shape();
  shape.fillRect(0, 0, SIZE, SIZE, 0xffffff, 1);
  return shape;
}

function masked(view: View, mask: View): void {
  view.addChildAt(mask, 0);
  view.mask = mask;
}

function plain(tools: Renderer, color: string): Texture {
  const canvas = Object.assign(document.createElement('canvas'), { width: SIZE, height: SIZE });
  const g = canvas.getContext('2d')!;
  g.fillStyle = color;
  g.fillRect(0, 0, SIZE, SIZE);
  return tools.texture(canvas, 1);
}

/** Lets a frame, or the picture of a window, fail in each scene, and tells where the next frame isn't what it was. */
export async function afterFailures(): Promise<string[]> {
  const canvas = document.createElement('canvas');
  const tools = await pixiRenderer(canvas);
  tools.resize(SIDE, SIDE, 1);
  const paper = new OffscreenCanvas(SIDE, SIDE).getContext('2d', { willReadFrequently: true })!;
  const faults: string[] = [];
  const root = tools.group();
  const look = () => {
    tools.render(root);
    paper.drawImage(canvas, 0, 0);
    return String(paper.getImageData(0, 0, SIDE, SIDE).data);
  };
  const fails = (run: () => unknown): boolean => {
    try {
      run();
      return false;
    } catch {
      return true;
    }
  };
  const empty = look();
  const acts: Record<string, (window: View) => boolean> = {
    frame: () => fails(look),
    snapshot: window => fails(() => tools.snapshot(window, 0, 0, SIZE, SIZE)),
  };
  for (const [act, run] of Object.entries(acts))
    for (const [way, end] of Object.entries(ways))
      for (const [scene, build] of Object.entries(scenes)) {
        const window = tools.group();
        const picture = tools.sprite();
        picture.texture = plain(tools, '#ff0000');
        window.x = LEFT;
        window.y = TOP;
        root.addChildAt(window, 0);
        build(tools, picture, window);
        const before = look();
        tools.snapshot(window, 0, 0, SIZE, SIZE);
        const gone = plain(tools, '#00ff00');
        picture.texture = gone;
        end(gone as PixiTexture);
        const failed = run(window);
        picture.texture = plain(tools, '#ff0000');
        const name = `${act} without its ${way}, within ${scene}`;
        if (before === empty) faults.push(`${name}: showed nothing`);
        if (!failed) faults.push(`${name}: did not fail`);
        if (fails(() => look() !== before && faults.push(`${name}: looks different`))) faults.push(`${name}: fails again`);
        root.removeChild(window);
        if (fails(look)) faults.push(`${name}: fails without it`);
        else if (look() !== empty) faults.push(`${name}: stays`);
      }
  return faults;
}

/** Takes an isolated group off the stage, frees a picture that it has shown, and puts it back. */
export async function shownAgain(): Promise<void> {
  const tools = await pixiRenderer(document.createElement('canvas'));
  const root = tools.group();
  const group = tools.group();
  tools.isolate(group);
  root.addChildAt(group, 0);
  const sprites = ['#ff0000', '#00ff00'].map((color, at) => {
    const sprite = tools.sprite();
    sprite.texture = plain(tools, color);
    group.addChildAt(sprite, at);
    return sprite;
  });
  tools.render(root);
  root.removeChild(group);
  const [{ texture: old }, { texture: kept }] = sprites as [SpriteView, SpriteView];
  sprites[0]!.texture = kept;
  old.destroy(true);
  for (let frames = 0; frames < 100; frames++) tools.render(root);
  root.addChildAt(group, 0);
  tools.render(root);
}
