import { wardrobe } from '../../core/doors';
import { title_type } from '../../core/title_type';
import type { UIData } from '../../core/UIData';
import { skin, withSkin } from '../../engine/skin';
import { PopCommon, page } from '../../ui/PopCommon';
import { tabbedParts } from '../../ui/tabbedParts';

const FormsSkin = skin('CompanionFormsSkin', {
  frame: 'window',
  w: 856,
  h: 584,
  parts: {
    ...tabbedParts({ left: 16, right: 16, top: 60, bottom: 16 }),
  },
});

/** The page of all appearances, with one kind of them. */
class FormsPop extends withSkin(PopCommon, FormsSkin) {
  protected readonly kind: number = title_type.bingLong;

  protected override onRadioSelected(value: number): void {
    this.changePage(page('Cosplay_zb'), '幻化');
    super.onRadioSelected(value);
  }
  protected override toPage(): UIData {
    return wardrobe.tell(undefined, this.kind);
  }
}

/** The forms of the ranger. */
export class XianLingCosPop extends FormsPop {}

/** The forms of the war pets. */
export class ZhanChongCosPop extends FormsPop {
  protected override readonly kind = title_type.huolongshen;
}
