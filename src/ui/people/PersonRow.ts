import type { Touch } from '../../engine/events';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import type { Long } from '../../net/Long';
import { BlueVipComponent, type Membership } from '../../scene/info/BlueVipComponent';
import { knownPerson } from './knownPerson';

/** What a button of a row does. */
export interface Act {
  text: string;
  look?: 'main' | 'next' | 'quiet';
  run(touch: Touch): void;
}

/** The answers to somebody who asks. */
export const yesOrNo = (answer: (yes: boolean) => void): Act[] => [
  { text: '同意', look: 'main', run: () => answer(true) },
  { text: '拒绝', run: () => answer(false) },
];

/** How somebody is shown in a row. */
export interface Person {
  name: string;
  /** Who it is, where the record doesn't tell his looks. */
  id?: Long;
  /** Without a career and an id it is a group. */
  career?: number;
  sex?: number;
  note?: string;
  state?: string;
  /** The state is lit: the person is there. */
  here?: boolean;
  /** Membership of the platform: a badge behind the name. */
  membership?: Membership | null;
  /** Up to two, the first on the right. */
  acts?: readonly Act[];
  /** Nobody in the list can be acted on: without its plate a row doesn't look like a button. */
  isPlain?: boolean;
}

const STRANGER = 'ui:face:0';
const GROUP = 'ui:icon:three-friends:F4EAD3:D08F32';
const H = 56;
const NOTE = 250;
const GAP = 8;
/** Pages are so wide. */
export const PAGE_ROW = 592;
const BUTTON = { w: 84, h: 36, at: [0, 10] } as const;

const PersonRowSkin = skin('PersonRowSkin', {
  frame: 'row',
  w: PAGE_ROW,
  h: H,
  parts: {
    img_face: { at: [10, 7], w: 42, h: 42 },
    txt_name: { at: [62, 9], w: 170, size: 16, color: '#F4EAD3' },
    txt_note: { at: [62, 32], w: NOTE, style: 'small' },
    txt_state: { at: [0, 0], right: 0, w: 110, h: H, size: 14, align: 'right', valign: 'middle' },
    btn_first: { ...BUTTON, right: 10 },
    btn_second: { ...BUTTON, right: 100 },
  },
});

/** A row about somebody, with what can be done about him: friends, members, applicants and groups all look like this. */
export abstract class PersonRow<T> extends withSkin(ItemRenderer<unknown>, PersonRowSkin) {
  private acts: readonly Act[] = [];
  private readonly badge = new BlueVipComponent();

  /** What a record says. */
  protected abstract facts(record: T): Person;
  /** It fills its list. */
  protected get wide(): number {
    return this.parent?.askedWidth || PAGE_ROW;
  }

  protected override createChildren(): void {
    this.width = this.wide;
    this.addChild(this.badge);
    for (const [at, button] of [this.btn_first, this.btn_second].entries())
      button.on('tap', touch => {
        touch.stop();
        this.acts[at]?.run(touch);
      });
  }

  protected override dataChanged(): void {
    if (this.data === undefined) return;
    const { name, id, career, sex = 1, note = '', state = '', here, membership, acts = [], isPlain = false } = this.facts(this.data as T);
    this.acts = acts;
    if (this.rowPlate) this.rowPlate.visible = !isPlain;
    const look = career ? { career, sex } : id && knownPerson(id);
    const drawn = id ? STRANGER : GROUP;
    this.img_face.source = look ? `ui:face:${look.career}:${look.sex}` : drawn;
    this.txt_name.text = name;
    this.txt_note.text = note;
    this.badge.show(membership);
    this.badge.setPosition(this.txt_name.x + this.txt_name.textWidth + 6, 6);
    this.txt_state.text = state;
    this.txt_state.color = here ? '#62E06A' : '#9AA7A3';
    for (const [at, button] of [this.btn_first, this.btn_second].entries()) {
      button.visible = at < acts.length;
      button.label = acts[at]?.text ?? '';
      button.setLook(acts[at]?.look ?? 'quiet');
    }
    const taken = 16 + 90 * acts.length;
    this.txt_state.right = taken;
    const room = this.width - taken - this.txt_note.x - (state ? this.txt_state.textWidth + GAP : 0);
    this.txt_note.width = Math.min(NOTE, room);
  }
}
