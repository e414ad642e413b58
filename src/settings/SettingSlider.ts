import type { Slider } from '../engine/Slider';
import type { UIBase } from '../ui/UIBase';
import { amountOf, change } from './roleSettings';

/** A slider that sets the value of a role setting. It stays under the finger while answers of the zone come in. */
export class SettingSlider {
  /** `when`: whether the zone hears every step, or only where the finger lets go. */
  constructor(
    page: UIBase,
    private readonly slider: Slider,
    private readonly key: number,
    when: 'change' | 'complete' = 'change',
  ) {
    slider.rounding = Math.floor;
    page.listen(slider, when, value => change.threshold(key, value as number));
  }

  show(): void {
    if (!this.slider.isPulled) this.slider.value = amountOf(this.key);
  }
}
