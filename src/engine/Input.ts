import { Component } from './Component';
import { clock } from './clock';
import type { DisplayObject } from './DisplayObject';
import { readableSize } from './device';
import { Group } from './Group';
import { Image } from './Image';
import { Label } from './Label';
import { Scroller } from './Scroller';
import type { Stage } from './Stage';
import { canPaint } from './view';

export interface InputOptions {
  w?: number;
  h?: number;
  text?: string;
  prompt?: string;
  /** Takes digits only. */
  digits?: boolean;
  maxChars?: number;
  password?: boolean;
  multiline?: boolean;
  align?: 'left' | 'center' | 'right';
  size?: number;
  /** No ground of its own. */
  bare?: boolean;
  /** So much at its end is for a control that lies there. */
  spare?: number;
}

/** Who presses Enter twice out of habit means the field that he was in. */
const SOON = 400;

const fieldsIn = (view: DisplayObject): Input[] => {
  if (!view.visible) return [];
  if (view instanceof Input) return view.touchEnabled ? [view] : [];
  return view instanceof Group ? view.children.flatMap(fieldsIn) : [];
};

/** A text field. While it has the cursor a real field of the page lies over it, so that Chinese can be typed. */
export class Input extends Group {
  readonly textDisplay: Label;
  readonly promptDisplay: Label;
  readonly ground = new Image('ui:input');
  private field: HTMLInputElement | HTMLTextAreaElement | null = null;
  private typedOn: Stage | null = null;
  /** They carry it along, but not the page's field. */
  private scrollers: Scroller[] = [];
  private _text = '';
  /** When Enter has led here, as long as nothing is typed. */
  private ledAt = Number.NEGATIVE_INFINITY;

  constructor(readonly options: InputOptions = {}) {
    super();
    const { w = 160, h = 36, text = '', prompt = '', align = 'left', size = 16, multiline, bare } = options;
    const look = { size, align, valign: multiline ? 'top' : 'middle', wrap: multiline } as const;
    this.touchArea = true;
    this.textDisplay = new Label({ ...look, color: '#F4EAD3' });
    this.promptDisplay = new Label({ ...look, color: '#84949A', text: prompt });
    for (const part of bare ? [this.promptDisplay, this.textDisplay] : [this.ground, this.promptDisplay, this.textDisplay])
      this.addChild(part);
    this.setSize(w, h);
    this.text = text;
    this.on('tap', () => this.setFocus());
  }

  get text(): string {
    return this.field?.value ?? this._text;
  }
  set text(text: string | number) {
    const { field } = this;
    this._text = this.clean(String(text ?? ''));
    if (field && field.value !== this._text) {
      const isChosen = field.selectionStart === 0 && field.selectionEnd === field.value.length;
      field.value = this._text;
      if (isChosen) field.select(); // what is typed next still takes its place
    }
    this.show();
  }
  /** Sets the text as if somebody had typed it and had gone on to something else. */
  write(text: string): void {
    this.text = text;
    this.emit('change', this._text);
    this.emit('blur', undefined);
  }
  /** A sign that was meant for the field, though the cursor was elsewhere: it takes the place of the text. */
  type(sign: string): void {
    this.text = sign;
    this.emit('change', this._text);
    this.setFocus();
    this.field?.setSelectionRange(this._text.length, this._text.length);
  }

  /** The typed number; a field that holds none counts as `otherwise`. */
  numberOr(otherwise: number): number {
    const value = Number.parseInt(this.text, 10);
    return Number.isNaN(value) ? otherwise : value;
  }

  set prompt(text: string) {
    this.promptDisplay.text = text;
  }

  override get mouseShape(): string {
    return 'text';
  }

  get isNumber(): boolean {
    return !!this.options.digits;
  }

  get focused(): boolean {
    return this.field !== null;
  }
  /** It has or had the cursor. */
  get wasUsed(): boolean {
    return this.typedOn !== null;
  }

  /** What the field stands in, from the inside to the outside. */
  private around<Kind extends Group>(kind: new (...options: never[]) => Kind): Kind[] {
    const groups: Kind[] = [];
    for (let at = this.parent; at; at = at.parent) if (at instanceof kind) groups.push(at);
    return groups;
  }
  /** The next field of the same window, or the one before: who has typed how many goes on to the price, and only the last one confirms. */
  private beside(step: 1 | -1): Input | undefined {
    const window = this.around(Component).at(-1);
    const fields = window ? fieldsIn(window) : [];
    return fields[fields.indexOf(this) + step];
  }
  /** Where Enter leads. A field whose line is heard by itself stands alone. */
  private get next(): Input | undefined {
    return this.hears('complete') ? undefined : this.beside(1);
  }

  private clean(text: string): string {
    const { digits, maxChars, multiline } = this.options;
    if (digits) text = text.normalize('NFKC').replace(/\D/g, ''); // input methods write them as wide as signs
    if (!multiline) text = text.replace(/[\r\n]/g, '');
    return maxChars ? [...text].slice(0, maxChars).join('') : text;
  }

  private show(): void {
    const shown = this.options.password ? '•'.repeat([...this._text].length) : this._text;
    this.textDisplay.text = this.focused ? '' : shown;
    this.promptDisplay.visible = !this.focused && !this._text;
  }

  /** Puts the cursor into the field. Where it came unasked, Esc is meant for the window until something is typed. */
  setFocus(unasked = false): void {
    const { stage } = this;
    const canvas = stage?.canvas;
    if (!canvas || !canPaint) return;
    if (this.field) return this.field.focus(); // the page had lost the focus
    this.scrollers = this.around(Scroller);
    for (const scroller of this.scrollers) scroller.revealPart(this);
    const field = document.createElement(this.options.multiline ? 'textarea' : 'input');
    this.field = field;
    field.setAttribute('data-stage-input', '');
    if (this.options.password) field.setAttribute('type', 'password');
    if (this.options.digits) field.inputMode = 'numeric';
    if (this.next) field.enterKeyHint = 'next';
    const { size = 16, align = 'left' } = this.options;
    field.style.cssText = `position:absolute;left:0;top:0;transform-origin:0 0;
      width:${this.textWidth}px;height:${this.height}px;border:0;padding:0;margin:0;outline:0;background:none;resize:none;
      color:#F4EAD3;caret-color:#F4C566;font:${readableSize(size)}px sans-serif;text-align:${align};user-select:text`;
    this.place();
    const before = this._text;
    field.value = before;
    canvas.parentElement?.append(field);
    let composing = false;
    field.addEventListener('compositionstart', () => (composing = true));
    field.addEventListener('compositionend', () => {
      composing = false;
      this.typed();
    });
    field.addEventListener('input', () => composing || this.typed());
    field.addEventListener('keydown', event => {
      const { key, shiftKey, repeat } = event as KeyboardEvent;
      // The field goes with the key: nobody else may take it for one of theirs.
      event.stopPropagation();
      // Safari ends the composition before it tells of the key that did it.
      if (composing || (event as KeyboardEvent).keyCode === 229) return;
      if (key === 'Tab') {
        event.preventDefault(); // it would leave the page
        this.beside(shiftKey ? -1 : 1)?.setFocus();
      }
      if (key === 'Enter' && !this.options.multiline) {
        if (repeat || clock.now - this.ledAt < SOON) return;
        const { next } = this;
        if (next) {
          next.ledAt = clock.now;
          return next.setFocus();
        }
        const { stage } = this;
        const heard = this.hears('complete');
        this.enter();
        if (!heard) stage?.emit('keyDown', event as KeyboardEvent);
      }
      if (key === 'Escape') {
        const { stage } = this;
        this.leave();
        if (unasked && this._text === before) stage?.emit('keyDown', event as KeyboardEvent);
      }
    });
    // When the page loses the focus the field stays the active one, and who comes back types on.
    field.addEventListener('blur', () => document.activeElement === field || this.leave());
    field.focus();
    if (this.options.digits) field.select(); // another number takes its place
    this.typedOn = stage;
    for (const scroller of this.scrollers) scroller.on('scroll', this.leave, this);
    stage.field = { element: field, place: () => this.place(), leave: () => this.leave() };
    stage.showField();
    this.show();
    this.emit('focus', undefined);
  }

  /** Lays the page's field over this one, also after the window has grown into its place. */
  place(): void {
    const canvas = this.stage?.canvas;
    if (!this.field || !canvas) return;
    const { x, y } = this.localToGlobal(8, 0);
    // It shares the canvas's transform, so that it turns and scales with the stage.
    this.field.style.transform = `${canvas.style.transform} translate(${x}px,${y}px)`;
  }

  private typed(): void {
    const { field } = this;
    if (!field) return;
    const { value } = field;
    if (this.clean(value) !== value) {
      // What doesn't fit is what was typed last, before the cursor.
      const at = field.selectionStart ?? value.length;
      const after = this.clean(value.slice(at));
      const before = this.clean(value.slice(0, at));
      const room = (this.options.maxChars || Number.POSITIVE_INFINITY) - [...after].length;
      const kept = [...before].slice(0, Math.max(0, room)).join('');
      field.value = kept + after;
      field.setSelectionRange(kept.length, kept.length);
    }
    this._text = field.value;
    this.ledAt = Number.NEGATIVE_INFINITY;
    this.emit('change', this._text);
  }

  private enter(): void {
    this.leave();
    this.emit('complete', this._text);
  }

  /** Takes the cursor away and keeps what was typed. */
  leave(): void {
    const { field } = this;
    if (!field) return;
    this._text = this.clean(field.value);
    this.field = null;
    field.remove();
    this.typedOn?.fieldLeft();
    for (const scroller of this.scrollers) scroller.off('scroll', this.leave, this);
    this.show();
    this.emit('blur', undefined);
  }

  private get textWidth(): number {
    return this.width - 16 - (this.options?.spare ?? 0);
  }
  protected override sizeChanged(): void {
    super.sizeChanged();
    const { width, height } = this;
    this.ground.setSize(width, height);
    for (const label of [this.textDisplay, this.promptDisplay])
      label?.setPosition(8, this.options?.multiline ? 6 : 0).setSize(this.textWidth, height);
  }

  protected override onRemoved(): void {
    this.leave();
  }
}
