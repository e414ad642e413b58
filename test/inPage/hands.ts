import { Button } from '../../src/engine/Button';
import { Component } from '../../src/engine/Component';
import type { DisplayObject } from '../../src/engine/DisplayObject';
import { Group } from '../../src/engine/Group';
import { Input, type InputOptions } from '../../src/engine/Input';
import { openStage } from '../../src/engine/page';
import { Scroller } from '../../src/engine/Scroller';
import { Rect } from '../../src/engine/Shape';

const stage = await openStage(document.getElementById('player')!);
const log: string[] = [];

const put = <Part extends DisplayObject>(part: Part, x: number, y: number): Part => {
  stage.addChild(part).setPosition(x, y);
  return part;
};
const button = (name: string, x: number, y: number): Button =>
  put(new Button({ text: name, w: 100, h: 50 }), x, y).on('tap', () => void log.push(name));
const field = (x: number, y: number, options: InputOptions) => put(new Input({ w: 300, h: 50, ...options }), x, y);
const heard = (input: Input) => input.on('complete', () => void log.push(`sent ${input.text}`));

const ground = put(new Rect(1136, 640, 0x23424a), 0, 0);
stage.on('keyDown', ({ key }) => void log.push(`key ${key}`));
const count = heard(field(100, 500, { digits: true, text: '1' }));
const line = heard(field(100, 300, { maxChars: 6 }));
const more = button('more', 420, 500);
const buy = button('buy', 420, 570);
const rows = new Group();
rows.addChild(new Rect(200, 2000, 0x335555));
const across = Object.assign(new Scroller(new Group().setSize(900, 50) as Group), { horizontal: true, vertical: false });
rows.addChild(across).setSize(200, 50).setPosition(0, 120);
const list = put(new Scroller(rows), 800, 100).setSize(200, 300) as Scroller;

/** Only the first two of its fields are in sight. */
const form = new Group();
const [many, price, note] = [{ digits: true }, { digits: true }, {}].map((options, at) =>
  form.addChild(field(100 * at, 0, { w: 90, ...options })),
);
const fields = Object.assign(new Scroller(form), { horizontal: true, vertical: false });
put(new Component(), 500, 20).addChild(fields).setSize(190, 50);

const parts: Record<string, DisplayObject> = {
  ground,
  count,
  line,
  more,
  buy,
  list,
  across,
  many: many!,
  price: price!,
  note: note!,
  fields,
};
/** The middle of a part on the page, wherever that has moved. */
function at(name: string) {
  const part = parts[name]!;
  const { x, y } = part.localToGlobal(part.width / 2, part.height / 2);
  const { left, top } = stage.canvas!.getBoundingClientRect();
  return { x: left + x * stage.pageScale, y: top + y * stage.pageScale };
}

Object.assign(globalThis, { hands: { ...parts, stage, log, at } });
