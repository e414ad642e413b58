import { daily } from '../../core/doors';
import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { showFeatureIcon } from '../../ui/featureIcon';

const DAILY = { previews: 9 } as const;
const SIZE = { w: 84, h: 92 } as const;

/** An activity that is yet to come: its icon, and the day of the server on which it begins. */
export interface Preview {
  overTime: number;
  button: number;
}

/** Says in how many days an activity begins, and leads to the previews. */
export class RightAdvanceItem extends withSkin(
  ItemRenderer<Preview>,
  skin('H5RightActiveAdvanceSkin', {
    ...SIZE,
    parts: {
      img_bg: { source: 'ui:glass', ...SIZE, touch: true },
      img_icon: { at: [10, 4], w: 64, h: 64, touch: false },
      startTime: { kind: 'label', size: 13, color: '#FFF0C4', stroke: 1, align: 'center', at: [2, 70], w: 80, touch: false },
    },
  }),
) {
  protected override createChildren(): void {
    this.img_bg.on('tap', () => this.data && daily.open(null, DAILY.previews));
  }
  protected override dataChanged(): void {
    if (!this.data) return;
    const days = this.data.overTime - gd.serv.openDay;
    if (days > 0) this.startTime.text = days === 1 ? '明天开启' : `${days}天后开启`;
    showFeatureIcon(this.img_icon, this.data);
  }
}
