import { gd } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { skin, withSkin } from '../../engine/skin';
import { range, ringParts, SlotWindow } from './SlotWindow';

const TIERS = ['史诗', '传说', '永恒'];
const FIRST = 471;
const EACH = 4;
const TABS = 44;

const RoleKeYinPopSkin = skin('RoleKeYinPopSkin', { frame: 'tabbed', title: '刻印', ...ringParts('wax-seal', EACH, { w: TABS, h: 0 }) });

/** The engravings, one tier at a time. */
export class RoleKeYinPop extends withSkin(SlotWindow, RoleKeYinPopSkin) {
  private tier = 0;

  constructor() {
    super({ slots: [], seen: () => gd.player.otherPlayer?.keYinEquipList });
  }

  protected override get slots(): number[] {
    const first = FIRST + EACH * this.tier;
    return range(first, first + EACH - 1);
  }

  protected override showRadio(): void {
    const group = new RadioGroup();
    this.createRadio(TIERS.map((showDesc, value) => ({ index: value, value, group, showDesc, name: showDesc, isSelect: value === 0 })));
    this.listen(group, 'change', button => {
      this.tier = Number(button.value);
      this.fill();
    });
  }
}
