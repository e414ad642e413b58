import { Button } from '../engine/Button';
import type { DisplayObject } from '../engine/DisplayObject';
import type { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import { type Frame, type FrameLook, frameLooks } from '../engine/skin';
import { textStyles } from '../engine/theme';

/** The parts of a window that its frame places, when the skin names them. */
const TITLE_HEIGHT = 50;
const TABS = 44;

function ground(host: Group, source: string, part?: DisplayObject, right = 0): void {
  const image = part instanceof Image ? part : new Image();
  image.source ??= source;
  Object.assign(image, { left: 0, right, top: 0, bottom: 0 });
  host.addChildAt(image, 0);
}

/** A framed window: `bg` or `topBg` is the frame, `txt_title` the title, `btn_close` bites the upper right corner. */
const framed = (padding: FrameLook['padding'], tabs = 0): FrameLook => ({
  padding,
  dress(host, skin, parts) {
    ground(host, 'ui:frame', parts.topBg ?? parts.bg, tabs);
    const title = parts.txt_title instanceof Label ? parts.txt_title : new Label(textStyles.windowTitle);
    title.style({ ...textStyles.windowTitle, valign: 'middle', fit: true });
    if (skin.title !== undefined) title.text = skin.title;
    Object.assign(title, { left: 120, right: 120 + tabs, y: 0, height: TITLE_HEIGHT });
    host.addChild(title);
    const close = parts.btn_close instanceof Button ? parts.btn_close : new Button();
    close.name = 'btn_close';
    close.setLook('close');
    Object.assign(close, { right: tabs - 11, top: -9 });
    host.addChild(close);
  },
});

const plain = (source: string, padding: FrameLook['padding']): FrameLook => ({
  padding,
  dress: (host, _skin, parts) => ground(host, source, parts.bg),
});

Object.assign(frameLooks, {
  window: framed([16, 60, 16, 16]),
  /** The strip on the right, outside of the frame, belongs to the tabs. */
  tabbed: framed([16, 60, 16 + TABS, 16], TABS),
  dialog: framed([20, 62, 20, 18]),
  panel: plain('ui:inset', [12, 12, 12, 12]),
  tip: plain('ui:tip.0', [14, 14, 14, 14]),
} satisfies Record<Frame, FrameLook>);
