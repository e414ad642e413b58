import { Button, CheckBox, RadioButton, Toggle } from './Button';
import { Component } from './Component';
import type { DisplayObject } from './DisplayObject';
import { Group } from './Group';
import { Image } from './Image';
import { Input } from './Input';
import { Label, type LabelOptions } from './Label';
import { type ItemRenderer, List } from './List';
import type { Layout } from './layouts';
import { ProgressBar } from './ProgressBar';
import { rowsLayout } from './rows';
import { Scroller } from './Scroller';
import { Rect } from './Shape';
import { Slider } from './Slider';
import { textStyles } from './theme';

/** The kinds of parts a skin can hold. Other folders add theirs: declare the type here by merging, the maker in `partKinds`. */
export interface Kinds {
  button: Button;
  toggle: Toggle;
  check: CheckBox;
  radio: RadioButton;
  label: Label;
  image: Image;
  input: Input;
  // biome-ignore lint/suspicious/noExplicitAny: the rows of a list are typed where the list is filled
  list: List<any>;
  group: Group;
  scroller: Scroller;
  progress: ProgressBar;
  slider: Slider;
  rect: Rect;
}

/** One part of a skin. Only what differs from the theme is written down. */
export interface Part extends Omit<LabelOptions, 'text'> {
  /** Needed only where the name's beginning does not tell it. */
  kind?: keyof Kinds;
  /** Upper left corner, from the skin's corner or the group it is in. Parts without stand in `rows`. */
  at?: readonly [number, number];
  /** Name of the group part that holds this one. */
  in?: string;
  w?: number;
  h?: number;
  text?: string;
  /** A row of `buttonLooks`. */
  look?: string;
  /** A row of `textStyles`. */
  style?: string;
  source?: string;
  icon?: string;
  iconSize?: number;
  /** Groups: parts placed line by line. */
  rows?: string;
  layout?: Layout;
  /** Lists: the class of the cells. */
  // biome-ignore lint/suspicious/noExplicitAny: any cell class fits
  cell?: new () => ItemRenderer<any>;
  /** Lists: said while there is no row, with the next step where there is one. */
  empty?: string;
  prompt?: string;
  digits?: boolean;
  password?: boolean;
  maxChars?: number;
  /** Fields: so much at their end is for a control that lies there. */
  spare?: number;
  bare?: boolean;
  minimum?: number;
  maximum?: number;
  /** Radio buttons: what the group's selection gives. */
  value?: unknown;
  /** Progress bars: RRGGBB of the fill. */
  fill?: string;
  /** Rectangles. */
  opacity?: number;
  visible?: boolean;
  alpha?: number;
  /** False: touches go through the part. True: the whole box takes them, also of a group. */
  touch?: boolean;
  /** Scrollers: also or only sideways. */
  sideways?: boolean;
  /** Lists: seen and moved through a window, to which the place and the size belong. */
  scroll?: 'down' | 'sideways';
  /** Distances to the edges of the skin or group. */
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
  horizontalCenter?: number;
  verticalCenter?: number;
}

/** The frame around the content; its look comes from the theme. */
export type Frame = 'window' | 'tabbed' | 'dialog' | 'drawer' | 'panel' | 'glass' | 'tip' | 'row';

export interface SkinSpec<P> {
  frame?: Frame;
  title?: string;
  w?: number;
  h?: number;
  parts: P;
  /** Parts line by line; "~" takes the free room of a line. */
  rows?: string;
}

export interface Skin<P> extends SkinSpec<P> {
  name: string;
}

/** What the beginnings of part names say about their kind. */
const PREFIXES: readonly (readonly [prefix: string, kind: keyof Kinds])[] = [
  ['btn_', 'button'],
  ['txt_', 'label'],
  ['lab_', 'label'],
  ['img_', 'image'],
  ['bit_', 'image'],
  ['list_', 'list'],
  ['grp_', 'group'],
  ['gro_', 'group'],
  ['group_', 'group'],
  ['scro_', 'scroller'],
  ['radio_', 'radio'],
  ['check_', 'check'],
  ['input_', 'input'],
  ['bar_', 'progress'],
];

type KindByName<N> = N extends `btn_${string}`
  ? 'button'
  : N extends `txt_${string}` | `lab_${string}`
    ? 'label'
    : N extends `img_${string}` | `bit_${string}`
      ? 'image'
      : N extends `list_${string}`
        ? 'list'
        : N extends `grp_${string}` | `gro_${string}` | `group_${string}`
          ? 'group'
          : N extends `scro_${string}`
            ? 'scroller'
            : N extends `radio_${string}`
              ? 'radio'
              : N extends `check_${string}`
                ? 'check'
                : N extends `input_${string}`
                  ? 'input'
                  : N extends `bar_${string}`
                    ? 'progress'
                    : 'group';

type KindOf<N, S> = S extends { kind: infer K extends keyof Kinds } ? K : KindByName<N>;

/** The parts of a skin as fields of its window. */
export type PartsOf<P> = { readonly [N in keyof P]: KindOf<N, P[N]> extends 'list' ? List<RowOf<P[N]>> : Kinds[KindOf<N, P[N]>] };
/** A list takes the rows that its cells show. */
// biome-ignore lint/suspicious/noExplicitAny: without a cell of its own it shows whatever its window fills in
type RowOf<P> = P extends { cell: new () => ItemRenderer<infer Row> } ? Row : any;

const kindOf = (name: string, part: Part): keyof Kinds => part.kind ?? PREFIXES.find(([prefix]) => name.startsWith(prefix))?.[1] ?? 'group';

/** How the words of a part look. */
export const wordsOf = ({ style, ...part }: Part): LabelOptions => ({ ...textStyles[style ?? 'normal'], ...labelOnly(part) });
const LABEL_KEYS = [
  'text',
  'size',
  'color',
  'font',
  'bold',
  'stroke',
  'strokeColor',
  'letterSpacing',
  'pitch',
  'exact',
  'align',
  'valign',
  'wrap',
  'upright',
] as const;
const labelOnly = (part: Part): LabelOptions =>
  Object.fromEntries(LABEL_KEYS.filter(key => part[key] !== undefined).map(key => [key, part[key]]));

/** How each kind of part is made. */
export const partKinds: { [K in keyof Kinds]?: (part: Part, name: string) => Kinds[K] } = {
  button: part => new Button(part),
  toggle: part => new Toggle(part),
  check: part => new CheckBox(part),
  radio: part => {
    const button = new RadioButton(part);
    button.value = part.value;
    return button;
  },
  label: part => new Label(wordsOf(part)),
  image: part => Object.assign(new Image(part.source ?? null), { caption: part.text ?? '' }),
  input: part => new Input({ ...part, align: part.align }),
  list: part => Object.assign(new List(part.cell, part.layout), { empty: part.empty ?? '' }),
  group: part => {
    const group = new Group();
    group.layout = part.layout ?? null;
    return group;
  },
  scroller: part => {
    const scroller = new Scroller();
    scroller.horizontal = part.sideways ?? false;
    scroller.vertical = !part.sideways;
    return scroller;
  },
  progress: part => new ProgressBar({ ...part, color: part.fill }),
  slider: part => new Slider(part),
  rect: part => new Rect(part.w ?? Number.NaN, part.h ?? Number.NaN, Number(part.color ?? 0), part.opacity ?? 1),
};

const EDGES = ['left', 'right', 'top', 'bottom', 'horizontalCenter', 'verticalCenter'] as const;

function makePart(name: string, part: Part): DisplayObject {
  const make = partKinds[kindOf(name, part)];
  if (!make) throw new Error(`nothing makes parts of the kind "${kindOf(name, part)}"`);
  const made = make(part, name) as DisplayObject;
  made.name = name;
  if (!part.scroll) return put(made, part);
  // Its size comes first: an empty list says so in the middle of it.
  const window = put(new Scroller(), part);
  window.horizontal = part.scroll === 'sideways';
  window.vertical = !window.horizontal;
  window.viewport = made as Group;
  return made;
}

/** What stands in the skin for a part: the window through which it is seen, or the part itself. */
const outer = (made: DisplayObject, part: Part | undefined): DisplayObject => (part?.scroll && made.parent) || made;

function put<Made extends DisplayObject>(made: Made, part: Part): Made {
  if (part.w !== undefined) made.width = part.w;
  if (part.h !== undefined) made.height = part.h;
  if (part.at) made.setPosition(...part.at);
  if (part.visible === false) made.visible = false;
  if (part.alpha !== undefined) made.alpha = part.alpha;
  if (part.touch !== undefined) {
    made.touchEnabled = part.touch;
    if (made instanceof Group) {
      made.touchChildren = part.touch;
      made.touchArea ||= part.touch;
    }
  }
  for (const edge of EDGES) if (part[edge] !== undefined) made[edge] = part[edge];
  return made;
}

/** What a theme does for a frame: adds its ground and gives the box that is left for the content. */
export interface FrameLook {
  padding: readonly [left: number, top: number, right: number, bottom: number];
  dress(host: Group, skin: SkinSpec<Record<string, Part>>, parts: Record<string, DisplayObject>): void;
}
export const frameLooks: Partial<Record<Frame, FrameLook>> = {};

const names = new Set<string>();

/** Describes a skin: its parts by name, and where they stand. */
export function skin<const P extends Record<string, Part>>(name: string, spec: SkinSpec<P>): Skin<P> {
  if (names.has(name)) console.warn(`two skins are called "${name}"`);
  names.add(name);
  return { name, ...spec };
}

/** Builds the parts of a skin into a component and gives each to its field. */
function applySkin(host: Group, skin: Skin<Record<string, Part>>): void {
  const parts: Record<string, DisplayObject> = {};
  for (const [name, part] of Object.entries(skin.parts)) parts[name] = makePart(name, part);
  if (skin.w !== undefined) host.width = skin.w;
  if (skin.h !== undefined) host.height = skin.h;
  const look = skin.frame && frameLooks[skin.frame];
  if (host instanceof Component) host.framed = skin.frame;
  look?.dress(host, skin, parts);

  const body = new Group();
  const [left, top, right, bottom] = look?.padding ?? [0, 0, 0, 0];
  const rowed = new Set<string>();
  const place = (group: Group, rows: string) => {
    const lines = rows
      .trim()
      .split('\n')
      .map(line => line.trim().split(/\s+/));
    for (const name of lines.flat()) {
      if (name === '~') continue;
      if (!parts[name]) throw new Error(`skin "${skin.name}": its rows name "${name}", which is no part`);
      rowed.add(name);
      group.addChild(outer(parts[name], skin.parts[name]));
    }
    group.layout = rowsLayout(lines.map(line => line.map(name => (name === '~' ? null : outer(parts[name], skin.parts[name])))));
  };
  for (const [name, part] of Object.entries(skin.parts)) if (part.rows) place(parts[name] as Group, part.rows);
  if (skin.rows) {
    Object.assign(body, { left, top });
    if (skin.w !== undefined) body.right = right;
    if (skin.h !== undefined) body.bottom = bottom;
    place(body, skin.rows);
  }
  for (const [name, part] of Object.entries(skin.parts)) {
    const made = outer(parts[name], part);
    if (rowed.has(name) || made.parent) continue;
    const holder = part.in ? parts[part.in] : host;
    if (!(holder instanceof Group)) throw new Error(`skin "${skin.name}": "${part.in}" can't hold "${name}"`);
    if (holder instanceof Scroller && made instanceof Group) holder.viewport = made;
    else holder.addChild(made);
  }
  if (skin.rows) {
    host.addChild(body);
    // Without a size of its own the component is as large as its rows.
    if (skin.w === undefined) host.width = body.width + left + right;
    if (skin.h === undefined) host.height = body.height + top + bottom;
  }
  for (const [name, made] of Object.entries(parts)) (host as unknown as Record<string, DisplayObject>)[name] = made;
}

declare const SKIN: unique symbol;
// biome-ignore lint/suspicious/noExplicitAny: the compiler takes only this form for a mixin
type Ctor<T> = new (...args: any[]) => T;
type SkinOf<I> = I extends { readonly [SKIN]: infer P } ? P : unknown;
/** Parts that are called like a member of the base, change the kind of a part below, or are missing. */
type Wrong<I, P> = {
  [N in (keyof SkinOf<I> | (keyof I & keyof P)) & string]: N extends keyof SkinOf<I>
    ? N extends keyof P
      ? PartsOf<P>[N] extends I[N & keyof I]
        ? never
        : N
      : N
    : N;
}[(keyof SkinOf<I> | (keyof I & keyof P)) & string];
type Check<I, P> = [Wrong<I, P>] extends [never] ? unknown : { 'parts that clash with the base or are missing': Wrong<I, P> };

/** The skin that a component wears: that of the last class which names one. */
const WORN = Symbol('worn skin');
interface Wearer extends Group {
  readonly [WORN]: Skin<Record<string, Part>>;
}

/**
 * A base class whose parts come from a skin: `class BuyDialog extends withSkin(PopUpBase, BuySkin)`. A base that wears a
 * skin already takes the new one instead, which therefore has all of its parts.
 */
export function withSkin<B extends Ctor<Component>, P>(
  Base: B,
  made: Skin<P> & Check<InstanceType<B>, P>,
): B & Ctor<PartsOf<P> & { readonly [SKIN]: P }> {
  const Plain = Base as unknown as new () => Component;
  class Skinned extends Plain {
    get [WORN](): Skin<Record<string, Part>> {
      return made as unknown as Skin<Record<string, Part>>;
    }
  }
  if (WORN in Base.prototype) return Skinned as unknown as B & Ctor<PartsOf<P> & { readonly [SKIN]: P }>;
  class Wearing extends Skinned {
    protected override putOnSkin(): void {
      this.wearSkin(() => applySkin(this, (this as unknown as Wearer)[WORN]));
    }
  }
  return Wearing as unknown as B & Ctor<PartsOf<P> & { readonly [SKIN]: P }>;
}
