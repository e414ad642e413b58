import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PopCommon, page } from '../../ui/PopCommon';

export const ZuoQiPopRadio = { zhanGu: 0, awake: 1 } as const;

/** The pages by their number: who opens the window says which. There are no tabs. */
const PAGES: Readonly<Record<number, readonly [title: string, page: string]>> = {
  [ZuoQiPopRadio.zhanGu]: ['战鼓', 'ZhanGuPanel'],
  [ZuoQiPopRadio.awake]: ['觉醒', 'RolePop_awake'],
};

const ZuoQiPopSkin = skin('ZuoQiPopSkin', {
  frame: 'window',
  w: 636,
  h: 560,
  parts: {
    topBg: { kind: 'image' },
    txt_title: {},
    btn_close: {},
    group_page: { left: 16, right: 16, top: 60, bottom: 16 },
  },
});

/** What belongs to the mounts: the war drum, and the awakening of their equipment. */
export class ZuoQiPop extends withSkin(PopCommon, ZuoQiPopSkin) {
  override refr(): void {
    super.refr();
    this.bindSubject(gd.angler);
  }
  protected override onRadioSelected(value: number): void {
    const [title, name] = PAGES[value] ?? PAGES[0]!;
    this.changePage(page(name), title);
    super.onRadioSelected(value);
  }
}
