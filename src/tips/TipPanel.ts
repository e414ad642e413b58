import { mStage } from '../core/live';
import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import { Scroller } from '../engine/Scroller';
import { Html } from '../util/Html';

/** A piece of a tooltip: a heading, and a rich text below it. Either may be left out. */
export interface Section {
  title?: string;
  text?: string;
}

const SIDE = 14;
const PITCH = 21;
const BETWEEN = 10;
/** Room that a panel leaves above and below itself. */
const FREE = 40;

function heading(title: string, width: number): Group {
  const group = new Group();
  group.addChild(new Image(`ui:heading.${[...title].length}`, width, 20));
  group.addChild(new Label({ text: title, font: 'title', size: 17, color: '#FFF0C4' })).setPosition(17, -3);
  group.setSize(width, 25);
  return group;
}

/** One framed column of a tooltip: a head, and sections that scroll when they are taller than the stage. */
export class TipPanel extends Group {
  private readonly ground = this.addChild(new Image());

  constructor(private readonly wide: number) {
    super();
    this.ground.touchEnabled = false;
  }

  /** Builds the panel anew. `quality` lights its head; a tapped link in a text goes to `onLink`. */
  fill(sections: readonly (Section | null | undefined)[], { quality = 0, head = null, onLink }: PanelOptions = {}): this {
    for (const child of this.children.slice(1)) child.dispose();
    if (head) this.addChild(head);
    const top = head ? head.height : SIDE;
    const column = new Group();
    const width = this.wide - 2 * SIDE;
    let y = 0;
    for (const section of sections) {
      if (!section?.text && !section?.title) continue;
      if (y > 0) y += BETWEEN;
      if (section.title) y += this.put(column, heading(section.title, width), y);
      if (!section.text) continue;
      const label = new Label({ wrap: true, pitch: PITCH, color: '#E1DAC0' });
      label.width = width;
      label.runs = Html.toEle(section.text.replace(/(<br>|\n)+$/, ''));
      if (onLink) label.on('link', ({ href }) => onLink(href));
      y += this.put(column, label, y);
    }
    column.setSize(width, y);
    const shown = Math.min(y, mStage.stageHeight - FREE - top - SIDE);
    const scroller = new Scroller(column);
    scroller.setPosition(SIDE, top).setSize(width, shown);
    this.addChild(scroller);
    this.setSize(this.wide, top + shown + SIDE);
    this.ground.source = `ui:tip.${quality}`;
    this.ground.setSize(this.wide, this.height);
    return this;
  }

  private put(column: Group, part: Group | Label, y: number): number {
    column.addChild(part).y = y;
    return part.height;
  }
}

interface PanelOptions {
  quality?: number;
  head?: Group | null;
  onLink?: (href: string) => void;
}
