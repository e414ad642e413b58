import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import { List } from '../engine/List';
import { tile } from '../engine/layouts';
import { ProgressBar } from '../engine/ProgressBar';
import { addresses } from '../engine/resources';
import { Scroller } from '../engine/Scroller';
import { UISceneEffectAnimation } from '../scene/preview/UISceneEffectAnimation';
import { gameHeight } from '../ui/gameHeight';
import { BagEquipRender } from '../ui/item/BagEquipRender';
import type { CellRecord } from '../ui/item/CellRecord';
import { TimeLeft } from './TimeLeft';

/** A piece of a tooltip. What it leaves out takes no room, and without anything below its title it isn't shown. */
export interface Section {
  title?: string;
  /** Beside the title, as a rich text: a level or a count. */
  note?: string;
  text?: string;
  /** Stands before the text. */
  icon?: string;
  /** How far something has come. */
  bar?: readonly [value: number, limit: number];
  /** So many stars, and their picture. */
  stars?: readonly [count: number, picture: string];
  cells?: readonly CellRecord[];
  /** It lasts until then, in seconds of the server's time. */
  until?: number;
}

/** One framed column of a tooltip. */
export interface Panel {
  width: number;
  /** It becomes narrower when its texts are short. */
  fits?: boolean;
  /** Lights its head. */
  quality?: number;
  head?: Group;
  sections: readonly (Section | null | undefined)[];
  /** Stands below everything and never scrolls: buttons. */
  foot?: Group;
  /** Scrolls from this height on, not only when the stage ends. */
  highest?: number;
  /** Plays on the panel. */
  effect?: number;
  /** A link in a text was tapped. */
  onLink?: (href: string) => void;
}

const SIDE = 14;
const PITCH = 21;
const BETWEEN = 10;
const ICON = 26;
const STAR = 18;
const MORE = 18;
const FADE = 20;
/** Room that a panel leaves above and below itself. */
const FREE = 40;
/** Files of effects have room around them. */
const EFFECT = { x: 715, y: 704 };

function richText(text: string, width: number, onLink: Panel['onLink']): Label {
  const label = new Label({ wrap: true, pitch: PITCH, color: '#E1DAC0' });
  label.width = width;
  label.html = text.replace(/(<br>|\n)+$/, '');
  if (onLink) label.on('link', ({ href }) => onLink(href));
  return label;
}

function heading(title: string, note: string, width: number): Group {
  const group = new Group();
  const words = new Label({ text: title, font: 'title', size: 17, color: '#FFF0C4' });
  const beside = new Label({ size: 15 });
  beside.html = note;
  const signs = Math.ceil((words.textWidth + (note ? beside.textWidth + 6 : 0)) / 17);
  group.addChild(new Image(`ui:heading.${signs}`, width, 20));
  group.addChild(words).setPosition(17, -3);
  group.addChild(beside).setPosition(23 + words.textWidth, 0);
  group.setSize(width, 25);
  return group;
}

function starRow([count, picture]: NonNullable<Section['stars']>, width: number): Group {
  const row = new Group();
  const lit = addresses.of(picture) ? picture : 'ui:star.on';
  for (let i = 0; i < count; i++) row.addChild(new Image(lit, STAR, STAR)).x = i * (STAR + 4);
  row.setSize(width, STAR + 4);
  return row;
}

/** The parts of a section from the top down; each gives a height to the column. */
function* partsOf({ title, note = '', text, icon, bar, stars, cells, until }: Section, width: number, onLink: Panel['onLink']) {
  if (title) yield heading(title, note, width);
  if (stars) yield starRow(stars, width);
  if (bar) {
    const progress = new ProgressBar({ w: width, h: 14, text: bar.join('/') });
    progress.value = bar[0] / bar[1];
    yield progress;
  }
  if (cells) {
    const list = new List<CellRecord>(BagEquipRender, tile({ columns: Math.floor((width + 4) / 64), gap: 4 }));
    list.data = [...cells];
    yield list;
  }
  if (text && icon) {
    const group = new Group();
    group.addChild(new Image(icon, ICON, ICON));
    const label = group.addChild(richText(text, width - ICON - 8, onLink)).setPosition(ICON + 8, 1);
    group.setSize(width, Math.max(ICON, label.height) + 2);
    yield group;
  } else if (text) yield richText(text, width, onLink);
  if (until) yield new TimeLeft(until);
}

/** How wide the texts are when nothing breaks them. */
function widthOf(sections: Panel['sections']): number {
  const measure = new Label();
  const widths = sections.flatMap(section => {
    if (!section) return [];
    const { title = '', text = '', until } = section;
    measure.html = text;
    return [measure.textWidth, title && 17 * title.length + 60, until ? 150 : 0].map(Number);
  });
  measure.dispose();
  return Math.max(0, ...widths);
}

/** A column without a head needs something to tell. */
export const hasContent = ({ head, sections }: Panel): boolean => Boolean(head) || sections.some(section => section && tells(section));

const tells = ({ text, bar, stars, cells, until }: Section): boolean => Boolean(text || bar || stars || cells || until);

/** A framed column: a head, and sections that scroll when they are taller than the stage. */
export class TipPanel extends Group {
  private readonly scroller: Scroller;

  constructor({ width, fits, quality = 0, head, sections, foot, highest = Number.POSITIVE_INFINITY, effect, onLink }: Panel) {
    super();
    const ground = this.addChild(new Image(`ui:tip.${quality}`));
    if (head) this.addChild(head);
    const top = head ? head.height : SIDE - 2;
    const column = new Group();
    const most = width - 2 * SIDE;
    const inner = fits ? Math.min(most, widthOf(sections)) : most;
    let y = 0;
    for (const section of sections) {
      if (!section || !tells(section)) continue;
      if (y > 0) y += BETWEEN;
      for (const part of partsOf(section, inner, onLink)) {
        column.addChild(part).y = y;
        y += part.height;
      }
    }
    const below = foot ? foot.height + BETWEEN : 0;
    const room = Math.min(highest, gameHeight() - FREE) - top - below - SIDE;
    const shown = y > room ? room - MORE : y;
    column.setSize(inner, y);
    this.scroller = this.addChild(new Scroller(column));
    this.scroller.setPosition(SIDE, top).setSize(inner, shown);
    this.setSize(inner + 2 * SIDE, top + shown + (y > shown ? MORE : 0) + below + (y > 0 ? SIDE - 2 : 0));
    if (foot) this.addChild(foot).setPosition(SIDE, this.height - foot.height - SIDE + 2);
    ground.setSize(this.width, this.height);
    if (y > shown) this.pointDown();
    if (effect) new UISceneEffectAnimation().setPosition(EFFECT.x, EFFECT.y).init(this, effect);
  }

  /** Reads on or back by so many pixels. */
  roll(delta: number): void {
    const { scroller } = this;
    scroller.scrollV = Math.max(0, Math.min(scroller.maxV, scroller.scrollV + delta));
  }

  /** While there is more to read, the last line fades out, and an arrow stands below it. */
  private pointDown(): void {
    const { scroller } = this;
    const end = scroller.y + scroller.height;
    const foot = this.addChild(new Image('ui:tipFoot', scroller.width, FADE)).setPosition(scroller.x, end - FADE);
    const arrow = this.addChild(new Image('ui:arrow.down', MORE, MORE)).setPosition((this.width - MORE) / 2, end + 1);
    foot.touchEnabled = arrow.touchEnabled = false;
    scroller.on('scroll', () => {
      foot.visible = arrow.visible = scroller.scrollV < scroller.maxV - 2;
    });
  }
}
