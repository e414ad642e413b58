import { assistResult } from '../../core/doors';
import { cm } from '../../core/live';
import { present } from '../../core/present';
import { clock } from '../../engine/clock';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { loop } from '../../hud/loop';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';

const SECONDS = 3;

const FightUnionAssistResultPopSkin = skin('FightUnionAssistResultPopSkin', {
  frame: 'dialog',
  title: '协助奖励',
  w: 420,
  h: 220,
  parts: {
    img_light: { source: 'ui:light:F4C566', at: [30, 50], w: 360, h: 124, touch: false },
    grp_effect: { at: [62, -74], touch: false },
    list_items: { at: [20, 82], cell: BagEquipRender, layout: tile({ columns: 5, gap: 14 }), horizontalCenter: 0 },
    txt_time: { style: 'dim', at: [20, 176], w: 380, align: 'center' },
  },
});

/** What helping a member of the guild has paid. It goes by itself. */
export class FightUnionAssistResultPop extends withSkin(PopUpBase, FightUnionAssistResultPopSkin) {
  private secondsLeft = SECONDS;
  private timer = 0;

  protected override myCreated(): void {
    loop(this.grp_effect, 'shine_eff', [0, 0], [148, 184]).additive = true;
  }

  override refr(): void {
    const [record] = assistResult.toldTo(this);
    this.list_items.data = present(record?.itemBean).map(({ itemId, count }) => ({ itemId, count, config: cm.item[itemId] }));
    clock.cancel(this.timer);
    this.secondsLeft = SECONDS;
    this.txt_time.text = `(${SECONDS})`;
    this.timer = this.every(1000, () => this.count());
  }

  /** The label tells the number that is then lowered, so the window stays a second longer than it says. */
  private count(): void {
    this.txt_time.text = `(${this.secondsLeft})`;
    if (--this.secondsLeft < 0) this.closeUI();
  }
}
