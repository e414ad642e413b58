import { Button } from '../engine/Button';
import type { DisplayObject } from '../engine/DisplayObject';
import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import { ItemRenderer } from '../engine/List';
import { type Frame, type FrameLook, frameLooks } from '../engine/skin';
import { rowPlates, textStyles } from '../engine/theme';

/** The parts of a window that its frame places, when the skin names them. */
const TITLE_HEIGHT = 50;
const TABS = 44;

function ground(host: Group, source: string, part?: DisplayObject, right = 0): Image {
  const image = part instanceof Image ? part : new Image();
  image.source ??= source;
  Object.assign(image, { left: 0, right, top: 0, bottom: 0 });
  host.addChildAt(image, 0);
  return image;
}

/** The title in the middle of its bar, with a lamp behind it and a flourish on both sides. */
function titleBar(title: Label): Group {
  const bar = new Group();
  const lamp = new Image('ui:titleGlow', 380, 70);
  const sides = [new Image('ui:flourish.left', 74, 10), new Image('ui:flourish.right', 74, 10)];
  for (const part of [lamp, ...sides, title]) bar.addChild(part);
  bar.touchChildren = false;
  bar.height = TITLE_HEIGHT;
  bar.layout = {
    measure: () => ({ width: 0, height: TITLE_HEIGHT }),
    place(_parts, width) {
      const side = Math.max(36, Math.min(100, (width - 300) / 2)); // the close button bites the corner
      const half = Math.min(title.textWidth, width - 2 * side) / 2;
      title.setPosition(side, 0);
      title.stretch(width - 2 * side, TITLE_HEIGHT);
      lamp.width = Math.min(380, width - 12);
      lamp.x = (width - lamp.width) / 2;
      sides[0].setPosition(width / 2 - half - 12 - 74, TITLE_HEIGHT / 2 - 5);
      sides[1].setPosition(width / 2 + half + 12, TITLE_HEIGHT / 2 - 5);
      for (const side of sides) side.visible = title.text !== '' && width > 2 * half + 220;
    },
  };
  return bar;
}

/**
 * A framed window: `bg` or `topBg` is the frame, `txt_title` the title, `btn_close` bites the upper right corner. Skins name only those that
 * their windows use.
 */
const framed = (padding: FrameLook['padding'], tabs = 0): FrameLook => ({
  padding,
  dress(host, skin, parts) {
    ground(host, 'ui:frame', parts.topBg ?? parts.bg, tabs);
    const title = parts.txt_title instanceof Label ? parts.txt_title : new Label(textStyles.windowTitle);
    title.style({ ...textStyles.windowTitle, valign: 'middle' });
    if (skin.title !== undefined) title.text = skin.title;
    host.addChild(Object.assign(titleBar(title), { left: 0, right: tabs }));
    const close = parts.btn_close instanceof Button ? parts.btn_close : new Button();
    parts.btn_close = close;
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
  /** A window without a title bar, at an edge of the screen. */
  drawer: plain('ui:frame.plain', [16, 16, 16, 16]),
  panel: plain('ui:inset', [12, 12, 12, 12]),
  glass: plain('ui:glass', [12, 12, 12, 12]),
  tip: plain('ui:tip.0', [14, 14, 14, 14]),
  row: {
    padding: [0, 0, 0, 0],
    dress(host) {
      const plate = ground(host, rowPlates.off);
      if (host instanceof ItemRenderer) host.rowPlate = plate;
    },
  },
} satisfies Record<Frame, FrameLook>);
