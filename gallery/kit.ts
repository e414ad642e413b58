/*
 * Shows samples of the engine's widgets on one stage, grouped by kind. Each call of box stacks its
 * parts in a column and adds it to the shared sheet, which tiles the columns in the order of the
 * calls.
 */
import { installArt } from '../src/art/install';
import { Button, CheckBox, RadioButton, Toggle } from '../src/engine/Button';
import { Group } from '../src/engine/Group';
import { Image } from '../src/engine/Image';
import { Input } from '../src/engine/Input';
import { Label } from '../src/engine/Label';
import { tile, vertical } from '../src/engine/layouts';
import { ProgressBar } from '../src/engine/ProgressBar';
import { openStage } from '../src/engine/page';
import { Slider } from '../src/engine/Slider';

// Awaited before anything is built, since the widgets below name their art by key, such as
// ui:cell.5.
await installArt();
const stage = await openStage(document.getElementById('stage')!);
const sheet = stage.addChild(new Group());
sheet.layout = tile({ columns: 4, gap: 24, columnWidth: 250 });
sheet.setPosition(24, 24);
const box = (...parts: ConstructorParameters<typeof Group>[] | unknown[]) => {
  const group = new Group();
  group.layout = vertical({ gap: 10 });
  for (const part of parts as Group[]) group.addChild(part);
  sheet.addChild(group);
};
box(
  ...['main', 'next', 'quiet'].map(look => new Button({ look, text: '领取' })),
  Object.assign(new Button({ text: '领取' }), { enabled: false }),
);
box(
  new Toggle({ look: 'switch' }),
  new CheckBox({ text: '自动购买' }),
  Object.assign(new CheckBox({ text: '已勾选' }), { selected: true }),
  new RadioButton({ text: '单选' }),
);
// The bar's text is a fixed string beside its value: 0.642 is written by hand as 64.2%, so change
// both together.
box(
  new Input({ prompt: '请输入名字' }),
  new Slider({ w: 240 }),
  Object.assign(new ProgressBar({ w: 240, h: 16, text: '64.2%' }), { value: 0.642 }),
);
box(
  new Label({ text: '普通文字 14' }),
  new Label({ text: '标题文字', font: 'title', size: 25, color: '#FFF0C4' }),
  new Image('ui:cell.5', 60, 60),
  new Image('h_hint', 12, 12),
);
