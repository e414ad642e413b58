import { mStage } from '../core/live';
import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import { Group } from '../engine/Group';
import { Input } from '../engine/Input';

const fieldsIn = (part: DisplayObject): Input[] =>
  part instanceof Input ? [part] : part instanceof Group ? part.children.flatMap(fieldsIn) : [];

/** Fills a view anew and leaves what somebody has written there, also where its fields are made anew. Who is just writing comes first. */
export function keepWritten(view: Group, fill: () => void): void {
  const fields = fieldsIn(view);
  const busy = fields.find(({ focused }) => focused);
  // What he does after the last word belongs to it.
  if (busy) return void busy.once('blur', () => clock.after(0, () => view.stage && keepWritten(view, fill)));
  const texts = fields.map(({ text }) => text);
  fill();
  if (texts.length) mStage.settle(); // fields in lists are filled with the next picture
  for (const [at, field] of fieldsIn(view).entries()) if (field.text !== (texts[at] ?? field.text)) field.write(texts[at]!);
}
