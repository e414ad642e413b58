import { Emitter, type Events, type Touch } from './events';
import { Group } from './Group';
import { Image } from './Image';
import { Label } from './Label';
import { type ButtonLook, buttonLooks } from './theme';
import { ease, stopTweens, tween } from './tween';

/** A word of some letters. */
const LETTERS = /^[a-z]{3,}$/i;

export interface ButtonOptions {
  text?: string;
  /** A row of `buttonLooks`. */
  look?: string;
  w?: number;
  h?: number;
  /** A picture on the button. */
  icon?: string;
  iconSize?: number;
}

/** A button with words or a picture on it. Its parts can be reached and changed by code. */
export class Button extends Group {
  readonly ground = new Image();
  readonly labelDisplay: Label;
  icon: Image | null = null;
  private look: ButtonLook;
  private _enabled = true;
  private _selected = false;

  constructor({ text = '', look = 'quiet', w, h, icon, iconSize = 30 }: ButtonOptions = {}) {
    super();
    this.look = buttonLooks[look] ?? buttonLooks.quiet;
    this.handCursor = true;
    // The whole button is one thing for the finger.
    this.touchArea = true;
    this.touchChildren = false;
    this.labelDisplay = new Label({ align: this.look.beside ? 'left' : 'center', valign: 'middle', ...this.look.text });
    this.addChild(this.ground);
    this.addChild(this.labelDisplay);
    if (w !== undefined) this.width = w;
    if (h !== undefined) this.height = h;
    this.label = text;
    if (icon) this.setIcon(icon, iconSize);
    this.on('begin', this.press, this).on('end', this.lift, this).on('cancel', this.lift, this);
    this.refresh();
  }

  get label(): string {
    return this.labelDisplay.text;
  }
  set label(text: string) {
    this.labelDisplay.text = text;
    this.refresh();
  }

  /** It does what its window is for. */
  get isMain(): boolean {
    return this.look === buttonLooks.main;
  }

  get enabled(): boolean {
    return this._enabled;
  }
  set enabled(on: boolean) {
    this._enabled = on;
    this.handCursor = on;
    this.refresh();
  }

  get selected(): boolean {
    return this._selected;
  }
  set selected(on: boolean) {
    this._selected = on;
    this.refresh();
  }

  /** Takes another row of `buttonLooks`, or a look of its own. */
  setLook(look: string | ButtonLook): void {
    this.look = typeof look === 'string' ? (buttonLooks[look] ?? this.look) : look;
    this.refresh();
  }

  /** Shows other pictures for the states; the words keep their look. */
  setPictures(up: string, on = up): void {
    this.setLook({ ...this.look, up, on });
  }

  setIcon(source: string, size = 30): void {
    this.icon ??= this.addChildAt(new Image(null, size, size), 1);
    this.icon.source = source;
    this.icon.setSize(size, size);
    this.refresh();
  }

  protected override measureWidth(): number {
    const { look, labelDisplay } = this;
    if (look.beside) return look.width! + (labelDisplay.text ? 8 + labelDisplay.textWidth : 0);
    return look.width ?? Math.max(84, labelDisplay.textWidth + 40);
  }
  protected override measureHeight(): number {
    return this.look.height;
  }
  protected override sizeChanged(): void {
    super.sizeChanged();
    this.refresh();
  }

  /** Brings pictures and words in line with state and size. */
  private refresh(): void {
    const { look, labelDisplay } = this;
    if (!look) return;
    const high = this.height;
    if (!look.text?.size) labelDisplay.style({ size: high >= 54 ? 27 : high >= 44 ? 21 : high >= 36 ? 18 : 15 });
    const wide = this.width; // words of this size may ask for more
    const lit = this._selected && look.on !== undefined;
    this.showPictures(wide, high, lit);
    this.showWords(wide, high, lit);
  }

  private showPictures(wide: number, high: number, lit: boolean): void {
    const { look, ground } = this;
    ground.source = (!this._enabled && look.off) || (lit ? look.on! : look.up);
    // One without a picture for it is dimmed.
    const strength = this._enabled || look.off ? 1 : 0.45;
    for (const part of [ground, this.labelDisplay, this.icon]) if (part) part.alpha = strength;
    const room = look.beside ? look.width! : wide;
    ground.setSize(room, look.beside ? look.height : high);
    ground.y = look.beside ? (high - look.height) / 2 : 0;
    if (look.knob) {
      this.icon ??= this.addChildAt(new Image(null, look.height - 4, look.height - 4), 1);
      this.icon.source = `${look.knob}.${lit ? 'on' : 'off'}`;
      this.icon.setPosition(lit ? room - look.height + 2 : 2, (high - look.height) / 2 + 2);
    } else this.icon?.setPosition((room - this.icon.width) / 2, (high - this.icon.height) / 2);
  }

  private showWords(wide: number, high: number, lit: boolean): void {
    const { look, labelDisplay } = this;
    const { text: words = {} } = look;
    // Letters would run out of an upright tab: such a word lies on its side, as in books.
    const isTurned = !!words.upright && LETTERS.test(labelDisplay.text);
    const isUpright = !!words.upright && !isTurned;
    const signs = [...labelDisplay.text].length;
    const two = signs === 2 && wide > 80 && look.height >= 36 && !words.upright;
    labelDisplay.style({
      color: this._enabled ? (lit ? (look.onInk ?? look.ink) : look.ink) : (look.offInk ?? look.ink),
      letterSpacing: two ? 5 : 0,
      upright: isUpright,
      ...(words.upright && (signs > 2 ? { size: 14, pitch: signs > 3 ? 14 : 15 } : { size: words.size, pitch: words.pitch })),
    });
    const edge = Math.min(9, wide * 0.08);
    const x = look.beside ? look.width! + 8 : edge;
    // Four upright signs need all of the height.
    const y = isUpright && signs > 3 ? 0 : 1 - (look.lift ?? 0);
    const room = Math.max(1, wide - x - (look.beside ? 0 : edge));
    labelDisplay.rotation = isTurned ? 90 : 0;
    if (isTurned) labelDisplay.setPosition(wide - edge, edge).setSize(high - 4 * edge, room);
    else labelDisplay.setPosition(x, y).setSize(room, high);
  }

  private press(): void {
    if (this._enabled) this.swell(0.95, 60);
  }
  private lift(): void {
    this.swell(1, 80);
  }

  private swell(zoom: number, ms: number): void {
    stopTweens(this);
    tween<Button>(this).to({ zoom }, ms, ease.quad.out);
  }

  /** A disabled button swallows its taps. */
  override emit<K extends keyof Events>(type: K, event: Events[K]): void {
    if (type === 'tap' && !this._enabled) (event as Touch).stop();
    else super.emit(type, event);
  }
}

/** A button that stays chosen until it is tapped again. `change` tells of the player's taps only. */
export class Toggle extends Button {
  declare readonly heard: Events & { change: boolean };
  constructor(options: ButtonOptions = {}) {
    super(options);
    this.on('tap', this.toggle, this);
  }

  protected toggle(): void {
    this.selected = !this.selected;
    this.emit('change', this.selected);
  }
}

export class CheckBox extends Toggle {
  constructor(options: ButtonOptions = {}) {
    super({ look: 'check', ...options });
  }
}

/** Buttons of which one is chosen. `change` is raised for the player's own choice only, never for one by code. */
export class RadioGroup extends Emitter {
  declare readonly heard: Events & { change: RadioButton };
  private readonly members: RadioButton[] = [];

  get numRadioButtons(): number {
    return this.members.length;
  }
  getRadioButtonAt(index: number): RadioButton | undefined {
    return this.members[index];
  }
  get selection(): RadioButton | undefined {
    return this.members.find(one => one.selected);
  }
  get selectedValue(): unknown {
    return this.selection?.value;
  }
  /** Nothing is chosen by a value that isn't there yet. */
  set selectedValue(value: unknown) {
    for (const one of this.members) one.selected = value !== undefined && one.value === value;
  }

  join(button: RadioButton): void {
    if (!this.members.includes(button)) this.members.push(button);
  }
  leave(button: RadioButton): void {
    const at = this.members.indexOf(button);
    if (at >= 0) this.members.splice(at, 1);
  }

  /** The player chose this one. */
  choose(button: RadioButton): void {
    if (button.selected) return;
    for (const one of this.members) one.selected = one === button;
    this.emit('change', button);
  }
}

/** One of several buttons that share a group. */
export class RadioButton extends Button {
  value: unknown = null;
  private _group: RadioGroup | null = null;

  constructor(options: ButtonOptions = {}) {
    super({ look: 'radio', ...options });
    this.on('tap', () => this._group?.choose(this));
  }

  get group(): RadioGroup | null {
    return this._group;
  }
  set group(group: RadioGroup | null) {
    if (group === this._group) return;
    this._group?.leave(this);
    this._group = group;
    group?.join(this);
  }

  override dispose(): void {
    this.group = null;
    super.dispose();
  }
}
