import { PlainPop } from '../../ui/PlainPop';
import { page } from '../../ui/PopCommon';

const ZuoQiPopRadio = { zhanGu: 0, awake: 1 } as const;

/** The pages by their number: who opens the window says which. */
const PAGES: Readonly<Record<number, readonly [title: string, page: string]>> = {
  [ZuoQiPopRadio.zhanGu]: ['战鼓', 'ZhanGuPanel'],
  [ZuoQiPopRadio.awake]: ['觉醒', 'RolePop_awake'],
};

/** What belongs to the mounts: the war drum, and the awakening of their equipment. */
export class ZuoQiPop extends PlainPop {
  protected override onRadioSelected(value: number): void {
    const [title, name] = PAGES[value] ?? PAGES[0]!;
    this.changePage(page(name), title);
    super.onRadioSelected(value);
  }
}
