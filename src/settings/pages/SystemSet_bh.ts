import { Item } from '../../config/item';
import { potions } from '../../config/sharedSettings';
import { cm, gd } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { UIBase } from '../../ui/UIBase';
import { GuaJiZhanDouItem, type Option } from '../GuaJiZhanDouItem';
import { amountOf, change, isOn } from '../roleSettings';
import { SettingSlider } from '../SettingSlider';

const row = (line: number) => 30 + line * 58;
const ground = (line: number) => ({ kind: 'image', source: 'ui:plate', at: [0, row(line)], w: 604, h: 54 }) as const;
const check = (line: number) => ({ kind: 'check', at: [16, row(line) + 15] }) as const;
const text = (line: number) => ({ kind: 'label', at: [52, row(line)], w: 272, h: 54, valign: 'middle', size: 15 }) as const;
const slider = (line: number) => ({ kind: 'slider', at: [330, row(line) + 5], w: 257 }) as const;

const ProtectionSkin = skin('guajiSkinrenderbaohu', {
  w: 604,
  h: 484,
  parts: {
    img_heading: { at: [0, 2], source: 'ui:heading.4', w: 604, h: 20 },
    txt_heading: { at: [17, 2], style: 'heading', text: '危急时刻' },
    ground1: ground(0),
    jbcheck3: check(0),
    sliTxt1: text(0),
    slider1: slider(0),
    ground2: ground(1),
    jbcheck4: check(1),
    sliTxt2: text(1),
    slider2: slider(1),
    ground4: ground(2),
    jbcheck8: check(2),
    sliTxt4: text(2),
    slider4: slider(2),
    ground5: ground(3),
    jbcheck9: check(3),
    sliTxt5: text(3),
    slider5: slider(3),
    img_heading1: { at: [0, 268], source: 'ui:heading.4', w: 604, h: 20 },
    txt_heading1: { at: [17, 268], style: 'heading', text: '允许使用' },
    list_potions: { at: [0, 296], cell: GuaJiZhanDouItem, layout: tile({ columns: 2, gap: 8, rowGap: 1 }) },
  },
});

/** Potions that may be drunk: the first are named by the values of the operator, the others only the zone knows. */
const POTIONS = 1230;
const OTHERS = ['红药', '蓝药', '太阳水', '疗伤药', '万年雪霜'];
const NAMED = 3;

/** When the character saves itself: below which share of life or mana it drinks or flees. */
export class SystemSet_bh extends withSkin(UIBase, ProtectionSkin) {
  private thresholds: (() => void)[] = [];

  protected override myCreated(): void {
    this.list_potions.selectable = false;
    this.listen(this.list_potions, 'itemTap', ({ item }) => change.toggleWithValue(item.id));
    const { jbcheck3, jbcheck4, jbcheck8, jbcheck9, slider1, slider2, slider4, slider5, sliTxt1, sliTxt2, sliTxt4, sliTxt5 } = this;
    const rows = [
      { key: 1140, check: jbcheck3, slider: slider1, label: sliTxt1, below: '角色生命低于', act: ', 自动使用随机石' },
      { key: 1170, check: jbcheck4, slider: slider2, label: sliTxt2, below: '角色生命低于', act: ', 自动使用回城石' },
      { key: 1187, check: jbcheck8, slider: slider4, label: sliTxt4, below: '角色生命低于', act: ', 使用瞬回药' },
      { key: 1188, check: jbcheck9, slider: slider5, label: sliTxt5, below: '角色魔法低于', act: ', 使用瞬回药' },
    ];
    this.thresholds = rows.map(({ key, check, slider, label, below, act }) => {
      const bound = new SettingSlider(this, slider, key);
      this.listen(check, 'change', () => {
        change.toggleWithValue(key);
        check.selected = isOn(key); // until the zone answers
      });
      return () => {
        bound.show();
        check.selected = isOn(key);
        label.text = `${below}${amountOf(key)}%${act}`;
      };
    });

    this.hear(gd.player, { setting: this.showSystem });
  }

  override refr(): void {
    this.showSystem();
  }

  private showSystem(): void {
    for (const show of this.thresholds) show();
    const named = Array.from({ length: NAMED }, (_, at) => cm.item[potions()[0]?.[at] ?? 0]?.[Item.name] ?? '');
    this.list_potions.data = [...named, ...OTHERS].map((str, at): Option => ({ str, id: POTIONS + at }));
  }
}
