import { Container, NineSliceSprite, Sprite, Text } from 'pixi.js';
import type { DisplayObject } from '../engine/DisplayObject';
import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import { pictureCount } from '../engine/pictures';
import { renderer } from '../engine/view';

const HOST = 9999;

/** Everything drawn below an object, as somebody would make it who uses the renderer alone. */
function recipes(object: DisplayObject): (() => Container)[] {
  if (!object.visible) return [];
  if (object instanceof Group) return object.children.flatMap(recipes);
  const view = object.view as unknown as Container;
  const { x, y } = object.localToGlobal(0, 0);
  const { scale, pivot } = { scale: view.scale.clone(), pivot: view.pivot.clone() };
  const place = <T extends Container>(made: T): T => Object.assign(made, { x, y, scale, pivot });
  if (object instanceof Label) {
    const { text, size, color } = object;
    const style = { fontFamily: 'sans-serif', fontSize: size, fill: color };
    return text ? [() => place(new Text({ text, style, resolution: 2 }))] : [];
  }
  if (view instanceof NineSliceSprite) {
    const { texture, leftWidth, topHeight, rightWidth, bottomHeight, width, height } = view;
    return [() => place(new NineSliceSprite({ texture, leftWidth, topHeight, rightWidth, bottomHeight, width, height }))];
  }
  if (object instanceof Image && view instanceof Sprite) {
    const { texture } = view;
    return [() => place(new Sprite(texture))];
  }
  return [];
}

/** Opens a tabbed window with a hundred item cells, draws it and closes it; by hand the same sprites and texts. */
export async function openingAWindow(): Promise<{ run(): void; byHand(): void; limit: number }> {
  document.getElementById('player')!.id = 'stage';
  const { startGame } = await import('../../gallery/game');
  await import('../../gallery/samples/host');
  const stage = await startGame();
  const { uim } = await import('../core/live');
  const { clock } = await import('../engine/clock');
  clock.freeze(clock.now, clock.wall);
  stage.frameRate = 0.001; // draws when the case says so

  const open = () => {
    uim.show(HOST);
    clock.advance(40, 20);
    stage.settle(1000);
    renderer.render(stage.view);
  };
  const close = () => {
    uim.getUI(HOST)!.visible = false; // or it would be drawn once more, to fade
    uim.hide(HOST);
  };
  open();
  while (pictureCount().waiting > 0) {
    stage.settle(1000);
    await new Promise(done => setTimeout(done));
  }
  const parts = recipes(uim.getUI(HOST) as unknown as DisplayObject);
  close();
  return {
    run() {
      open();
      close();
    },
    byHand() {
      const root = (stage.view as unknown as Container).addChild(new Container());
      for (const make of parts) root.addChild(make());
      renderer.render(stage.view);
      root.destroy({ children: true });
    },
    limit: 1.5,
  };
}
