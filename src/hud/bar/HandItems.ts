import { Item } from '../../config/item';
import { Capability } from '../../core/Capability';
import { type Key, keyboard, PcKeyCode } from '../../core/keyboard';
import { cm, gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { Collection, ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import type { Part, PartsOf } from '../../engine/skin';
import { iconOf } from '../../ui/item/itemTip';
import { fightKeys } from '../../ui/onePress';
import type { UIBase } from '../../ui/UIBase';
import { CooldownView } from '../keys/CooldownView';
import { from, onEach, type WindowPart } from '../WindowPart';

const SIDE = 42;
const TELEPORT_STONE = 405;

interface HandItem {
  itemId: number;
  count: number;
}

/** A round key with an item of the quick bar: a tap uses it. */
class HandItemKey extends ItemRenderer<HandItem> {
  private readonly icon = new Image(null, 26, 26);
  private readonly count = new Label({ size: 12, exact: true, bold: true, color: '#FFFFFF', stroke: 1.6, align: 'center' });
  private readonly key = new Label({ size: 12, bold: true, color: '#E1DAC0', stroke: 1.5 });
  private readonly cooldown = new CooldownView(SIDE / 2 - 2);

  protected override createChildren(): void {
    super.createChildren();
    this.setSize(SIDE, SIDE);
    this.touchArea = true;
    fightKeys.add(this);
    this.addChild(new Image('ui:skill.off', SIDE, SIDE));
    this.addChild(this.icon).setPosition(8, 6);
    this.addChild(this.count).setPosition(0, 28).setSize(SIDE, 14);
    this.addChild(this.cooldown).setPosition(SIDE / 2, SIDE / 2);
    this.addChild(this.key).setPosition(3, 0);
  }

  protected override dataChanged(): void {
    const { itemId = 0, count = 0 } = this.data ?? {};
    const row = cm.item[itemId];
    this.icon.source = row ? iconOf(row) : null;
    this.count.text = count || '';
    this.cooldown.start(gd.bag.itemCDs[itemId] ?? clock.now);
    this.key.text = Capability.mobileUI ? '' : PcKeyCode.getStrByCode(gd.player.handItemKeys[this.itemIndex] ?? 0);
  }
}

export const handItemParts = {
  list_handItems: { cell: HandItemKey, layout: horizontal({ gap: 4 }), at: [262, -46], h: SIDE, in: 'grp_bottom_c' },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof handItemParts>;

/** The potions and scrolls that the player keeps at hand. */
export class HandItems implements WindowPart {
  private readonly rows = new Collection<HandItem>();

  readonly hears = [
    from(gd.bag, { items: () => this.updateHandItems() }),
    from(
      gd.player,
      onEach(['cooldowns', 'buffTime'], () => this.updateHandItems()),
    ),
  ];

  constructor(bar: Bar) {
    bar.list_handItems.data = this.rows;
    bar.listen(bar.list_handItems, 'itemTap', ({ item }) => this.use(item));
    if (!Capability.mobileUI) keyboard.take(bar.list_handItems, key => this.press(key));
  }

  private press({ keyCode }: Key): boolean {
    const item = this.rows.getItemAt(gd.player.handItemKeys.indexOf(keyCode));
    if (item) this.use(item);
    return !!item;
  }

  refr(): void {
    this.updateHandItems();
  }

  private updateHandItems(): void {
    this.rows.replaceAll(Object.values(gd.bag.handItems) as HandItem[]);
  }

  /** The stone ends a cruise: the character goes somewhere else. */
  private use(item: HandItem): void {
    if (!cm.item[item.itemId]?.[Item.name]) return;
    gd.bag.useItem(item);
    if (item.itemId === TELEPORT_STONE) gd.xunhang.endXunHang();
  }
}
