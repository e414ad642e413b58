import { Container, Sprite, type Texture } from 'pixi.js';
import { rowsOf } from '../config/cm';
import { Item } from '../config/item';
import type { View } from '../engine/view';
import type { Entity } from './Entity';
import type { GameObject } from './GameObject';

const MAP = 1002;
const FRAME = 16;
/** A second of frames, so that every figure goes through its round. */
const FRAMES = 60;
const PLAYERS = 60;
const MONSTERS = 100;
const DROPS = 50;

/** One frame of the world with a crowd in view: everybody walks to and fro, with names and life bars. By hand the same sprites and texts. */
export async function crowdedFrame(): Promise<{ run(): void; byHand(): void; limit: number }> {
  document.getElementById('player')!.id = 'stage';
  const { startGame } = await import('../../gallery/game');
  const stage = await startGame();
  stage.frameRate = 0.001; // draws when the case says so
  const [{ cm, gd }, { clock }, { renderer }, { Long }, { GameSceneManager }, { entities }, objects, { ActionLoader }, { EntityMoveFsm }] =
    await Promise.all([
      import('../core/live'),
      import('../engine/clock'),
      import('../engine/view'),
      import('../net/Long'),
      import('../map/GameSceneManager'),
      import('./layers'),
      import('./GameObject'),
      import('./ActionLoader'),
      import('./fsm'),
    ]);
  clock.freeze(clock.now, clock.wall);
  const scene = GameSceneManager.Instance;
  for (const key of [1131, 1171, 1192, 1195]) gd.player.settingDic[key] = { key, state: true, state1: false, value: 0, value2: 0 };
  scene.initCompnents();
  scene.changeMap(MAP);

  const species = rowsOf(cm.monster).filter(row => row.type === 9);
  let count = 0;
  /** Everybody stands somewhere in the first view of the map. */
  const put = (type: number, object: GameObject, more: object) => {
    const id = Long.fromString(String(++count));
    const [gridX, gridY] = [1 + (count % 21), 2 + (Math.floor(count / 21) % 15)];
    Object.assign(object, { id, uid: id.toString(), type, gridX, gridY, dir: count % 8, ...more });
    const entity = entities().createEntity(type, id, object)!;
    entity.setPosition(gridX, gridY);
    entity.setPixelPosition(gridX * 48 + 24, gridY * 32 + 16);
    return entity;
  };
  const walkers: Entity[] = [];
  const life = { truehp: 60, maxHp: 100 };
  for (let i = 0; i < PLAYERS; i++) {
    const worn = { career: 1 + (i % 3), sex: 1 + (i % 2), clothModel: 91100 + (i % 6), weaponModel: 92100 + (i % 6) };
    walkers.push(put(6, new objects.PlayerObject(), { name: `侠客${i}`, ...worn, ...life }));
  }
  for (let i = 0; i < MONSTERS; i++) {
    const config = species[i % species.length]!;
    walkers.push(put(4, new objects.MonsterObject(), { name: config.name, config, monsterid: config.id, ...life }));
  }
  const items = rowsOf(cm.item).slice(0, DROPS);
  for (const dropdata of items) put(3, new objects.DropObject(), { dropdata, name: dropdata[Item.name], ownerId: Long.Zero });

  const frame = () => {
    clock.advance(FRAME, FRAME);
    stage.settle(0);
    renderer.render(stage.view);
  };
  let side = 0;
  const second = (each: (frame: number) => void) => {
    side = 1 - side;
    for (const walker of walkers) {
      walker.prepareToMove(walker.gridX + side, walker.gridY, 1);
      walker.changeFSMState(EntityMoveFsm);
    }
    for (let i = 0; i < FRAMES; i++) {
      frame();
      each(i);
    }
  };
  scene.enter();
  second(() => {});
  for (let i = 0; i < 2000 && (i < 20 || ActionLoader.Instance.waiting > 0); i++) {
    clock.advance(FRAME, FRAME);
    stage.settle(50);
  }
  // A small canvas: what counts is the time of the program, not that of the graphics card.
  renderer.resize(64, 36, 1);
  const bare = bareScene(scene.root.view as unknown as Container);
  second(bare.record);
  console.log(`${count} figures, ${bare.pictures} sprites and texts, ${bare.changes / FRAMES} changes a frame`);
  return {
    run: () => second(() => {}),
    byHand() {
      for (let i = 0; i < FRAMES; i++) {
        bare.play(i);
        renderer.render(bare.root as unknown as View);
      }
    },
    limit: 1.5,
  };
}

/** What is drawn, made with the renderer alone. It shows again what has changed from frame to frame, and does nothing else. */
function bareScene(from: Container) {
  const pairs: { view: Container; made: Container }[] = [];
  const frames: (() => void)[][] = [];
  const copy = (view: Container): Container => {
    const made = view instanceof Sprite ? new Sprite(view.texture) : new Container();
    made.scale.copyFrom(view.scale);
    pairs.push({ view, made });
    for (const child of view.children) if (child.visible) made.addChild(copy(child as Container));
    return made;
  };
  const root = copy(from);
  const show = (made: Container, texture: Texture | null, x: number, y: number, pivotX: number, pivotY: number) => () => {
    if (texture) (made as Sprite).texture = texture;
    made.position.set(x, y);
    made.pivot.set(pivotX, pivotY);
  };
  return {
    root,
    get pictures(): number {
      return pairs.filter(({ made }) => made instanceof Sprite).length;
    },
    get changes(): number {
      return frames.reduce((sum, { length }) => sum + length, 0);
    },
    record: (): void => {
      const changed: (() => void)[] = [];
      for (const { view, made } of pairs) {
        const { x, y, pivot } = view;
        const texture = view instanceof Sprite ? view.texture : null;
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
