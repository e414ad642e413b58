import { Button } from '../../engine/Button';
import type { Touch } from '../../engine/events';

/** A few actions on one thing, at a point of the stage. */
export interface ActionList {
  readonly btnNames: readonly string[];
  p?: { x: number; y: number };
}

const EDGE = 10;
const PITCH = 37;
const HEIGHT = 34;
const LETTER = 16;

/** A button for each action, one below the other. */
export function actionButtons({ btnNames }: ActionList, chosen: (button: Button, touch: Touch) => void): Button[] {
  const width = 28 + LETTER * Math.max(...btnNames.map(name => name.length));
  return btnNames.map((name, i) => {
    const button = new Button({ text: name, look: 'quiet', w: width, h: HEIGHT });
    button.setPosition(EDGE, EDGE + PITCH * i);
    button.on('tap', touch => chosen(button, touch));
    return button;
  });
}
