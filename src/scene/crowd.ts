import { Container, Sprite, type Texture } from 'pixi.js';
import { rowsOf } from '../config/cm';
import { Item } from '../config/item';
import { drawn, type Renderer, type Texture as SomeTexture, type View } from '../engine/view';
import type { Entity } from './Entity';
import type { GameObject } from './GameObject';

const MAP = 1002;
const FRAME = 16;
/** Everybody goes there and back in so many frames. */
const FRAMES = 120;
const WAY = FRAMES / 2;

interface Crowd {
  players: number;
  monsters: number;
  drops: number;
}

let opened: ReturnType<typeof openWorld> | undefined;

/** The game on an empty map; it draws when the case says so. */
async function openWorld() {
  document.getElementById('player')!.id = 'stage';
  const { startGame } = await import('../../gallery/game');
  // Sheets stay: the scene by hand shows them, too.
  const { Capability } = await import('../core/Capability');
  Capability.SKIN_TIME_OUT = Number.POSITIVE_INFINITY;
  const stage = await startGame();
  stage.frameRate = 0.001;
  // The graphics card rests: only the time of the program counts.
  WebGL2RenderingContext.prototype.drawElements = () => {};
  const [{ cm, emIns, gd, goLive }, { clock }, { renderer }, { Long }, { GameSceneManager }, objects, { ActionLoader }, { EntityMoveFsm }] =
    await Promise.all([
      import('../core/live'),
      import('../engine/clock'),
      import('../engine/view'),
      import('../net/Long'),
      import('../map/GameSceneManager'),
      import('./GameObject'),
      import('./ActionLoader'),
      import('./fsm'),
    ]);
  const apart = keepApart(renderer);
  clock.freeze(clock.now, clock.wall);
  for (const key of [1131, 1171, 1192, 1195]) gd.player.settingDic[key] = { key, state: true, state1: false, value: 0, value2: 0 };
  goLive({ arpgControl: { curInstance: null, Tick() {}, stopDelayFindPath() {} } });
  return { stage, cm, clock, renderer, apart, Long, scene: GameSceneManager.Instance, emIns, objects, ActionLoader, EntityMoveFsm };
}

/** Gives a texture as the renderer makes it by itself: each picture has one of its own. */
type Apart = (texture: Texture) => Texture;

function keepApart(renderer: Renderer): Apart {
  const own = new Map<SomeTexture, () => SomeTexture>();
  const { share, cut } = renderer;
  const apart = (texture: SomeTexture): SomeTexture => {
    const made = own.get(texture)?.() ?? texture;
    own.set(texture, () => made);
    return made;
  };
  renderer.share = (picture, resolution) => {
    const made = share(picture, resolution);
    own.set(made, () => renderer.texture(drawn(picture), resolution));
    return made;
  };
  renderer.cut = (whole, ...box) => {
    const made = cut(whole, ...box);
    own.set(made, () => cut(apart(whole), ...box));
    return made;
  };
  return texture => apart(texture as SomeTexture) as Texture;
}

/** A crowd that walks: one frame of it, and the same by hand. */
export async function gather({ players, monsters, drops }: Crowd): Promise<{ frame(): void; bareFrame(): void }> {
  opened ??= openWorld();
  const { stage, cm, clock, renderer, apart, Long, scene, emIns, objects, ActionLoader, EntityMoveFsm } = await opened;
  scene.changeMap(MAP);
  let count = 0;
  /** Everybody stands somewhere in the first view of the map. */
  const put = (type: number, object: GameObject, more: object) => {
    const id = Long.fromString(String(++count));
    const [gridX, gridY] = [1 + (count % 21), 2 + (Math.floor(count / 21) % 15)];
    Object.assign(object, { id, uid: id.toString(), type, gridX, gridY, dir: count % 8, ...more });
    const entity = emIns.createEntity(type, id, object)!;
    entity.standOn(gridX, gridY);
    return entity;
  };
  const walkers: Entity[] = [];
  const life = { truehp: 60, maxHp: 100 };
  for (let i = 0; i < players; i++) {
    const worn = { career: 1 + (i % 3), sex: 1 + (i % 2), clothModel: 91100 + (i % 6), weaponModel: 92100 + (i % 6) };
    walkers.push(put(6, new objects.PlayerObject(), { name: `侠客${i}`, ...worn, ...life }));
  }
  const species = rowsOf(cm.monster).filter(row => row.type === 9);
  for (let i = 0; i < monsters; i++) {
    const config = species[i % species.length]!;
    walkers.push(put(4, new objects.MonsterObject(), { name: config.name, config, monsterid: config.id, ...life }));
  }
  for (const dropdata of rowsOf(cm.item).slice(0, drops))
    put(3, new objects.DropObject(), { dropdata, name: dropdata[Item.name], ownerId: Long.Zero });

  let at = 0;
  const frame = () => {
    // Everybody goes to and fro, and turns at a moment of his own.
    for (let i = at % WAY; i < walkers.length; i += WAY) {
      const walker = walkers[i]!;
      walker.prepareToMove(walker.gridX + (Math.floor(at / WAY) % 2), walker.gridY, 1);
      walker.changeFSMState(EntityMoveFsm);
    }
    at++;
    clock.advance(FRAME, FRAME);
    stage.settle(0);
    renderer.render(stage.view);
  };
  const repeat = (times: number, run: () => void) => {
    for (let i = 0; i < times; i++) run();
  };
  scene.enter();
  repeat(FRAMES, frame);
  for (let i = 0; i < 2000 && (i < 20 || ActionLoader.Instance.waiting > 0); i++) {
    clock.advance(FRAME, FRAME);
    stage.settle(50);
    await new Promise(done => setTimeout(done));
  }
  const bare = bareScene(scene.root.view as unknown as Container, apart);
  repeat(FRAMES, () => {
    frame();
    bare.record();
  });
  let shown = 0;
  const bareFrame = () => {
    bare.play(shown++ % FRAMES);
    renderer.render(bare.root as unknown as View);
  };
  // A game runs for longer than a second: both sides are measured warm.
  repeat(10 * FRAMES, frame);
  repeat(10 * FRAMES, bareFrame);
  return { frame, bareFrame };
}

/**
 * How long the frames of a crowd take, in relation to the same by hand: all of them, and the slowest. Everything comes again after so
 * many frames; what else the machine does hits each only now and then, so its best time counts.
 */
export async function compareFrames(crowd: Crowd): Promise<{ all: number; slowest: number }> {
  const [ours, bare] = Object.values(await gather(crowd)).map(run => {
    const times = Array<number>(7 * FRAMES).fill(Number.POSITIVE_INFINITY);
    for (let round = 0; round < 7; round++)
      for (let i = 0; i < times.length; i++) {
        const start = performance.now();
        run();
        times[i] = Math.min(times[i], performance.now() - start);
      }
    return { all: times.reduce((sum, time) => sum + time), slowest: Math.max(...times) };
  });
  return { all: ours.all / bare.all, slowest: ours.slowest / bare.slowest };
}

/** What is drawn, made with the renderer alone. It shows again what has changed from frame to frame, and does nothing else. */
function bareScene(from: Container, apart: Apart) {
  const frames: (() => void)[][] = [];
  const below = (view: Container): Container[] => [view, ...view.children.filter(child => child.visible).flatMap(below)];
  const views = below(from);
  // In the order in which the game has made them: it decides how they lie in memory.
  const copies = new Map(
    views.toSorted((a, b) => a.uid - b.uid).map(view => [view, view instanceof Sprite ? new Sprite(apart(view.texture)) : new Container()]),
  );
  const pairs = views.map(view => ({ view, made: copies.get(view)! }));
  for (const { view, made } of pairs) {
    made.scale.copyFrom(view.scale);
    made.blendMode = view.blendMode;
    if (view !== from) copies.get(view.parent!)!.addChild(made);
  }
  const root = copies.get(from)!;
  const show = (made: Container, texture: Texture | null, x: number, y: number, pivotX: number, pivotY: number) => () => {
    if (texture) (made as Sprite).texture = texture;
    made.position.set(x, y);
    made.pivot.set(pivotX, pivotY);
  };
  return {
    root,
    record: (): void => {
      const changed: (() => void)[] = [];
      for (const { view, made } of pairs) {
        const { x, y, pivot } = view;
        const texture = view instanceof Sprite ? apart(view.texture) : null;
        if (
          texture === ((made as Sprite).texture ?? null) &&
          x === made.x &&
          y === made.y &&
          pivot.x === made.pivot.x &&
          pivot.y === made.pivot.y
        )
          continue;
        const run = show(made, texture, x, y, pivot.x, pivot.y);
        run();
        changed.push(run);
      }
      frames.push(changed);
    },
    play(frame: number): void {
      for (const run of frames[frame]!) run();
    },
  };
}
