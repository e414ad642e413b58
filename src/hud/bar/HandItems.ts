import type { ItemEntry } from '../../bag/BagData';
import { BigType, Item } from '../../config/item';
import { Capability } from '../../core/Capability';
import { GameEvent } from '../../core/GameEventCenter';
import { type Key, keyboard, PcKeyCode } from '../../core/keyboard';
import { cm, gd } from '../../core/live';
import { clock } from '../../engine/clock';
import type { DisplayObject, Point } from '../../engine/DisplayObject';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import type { Part, PartsOf } from '../../engine/skin';
import { BagModel } from '../../net/modules/BagModel';
import { type DragEventData, DragManager, QUICK_BAR } from '../../ui/DragManager';
import { homePlaces } from '../../ui/homePlaces';
import { itemIcon } from '../../ui/item/itemTip';
import { fightKeys } from '../../ui/onePress';
import type { UIBase } from '../../ui/UIBase';
import { CooldownView } from '../keys/CooldownView';
import { from, onEach, type WindowPart } from '../WindowPart';

const SIDE = 42;
const GAP = 4;
/** Five places. */
const BAR = { x: 0, y: 0, width: 5 * (SIDE + GAP) - GAP, height: SIDE };
const BAG = 1;
/** Things of the bag that are used. */
const canLie = ({ from, targetData }: DragEventData): boolean =>
  (from === BAG || from === QUICK_BAR) && cm.item[targetData.id]?.[Item.bigType] === BigType.item;
const TELEPORT_STONE = 405;

/** A place of the bar, with what lies there. */
interface Place {
  entry: ItemEntry | undefined;
  /** Something is carried that can lie here. */
  isWanted: boolean;
}

/** A round key with an item of the quick bar: a tap uses it, and it can be pulled off. A free one shows only while it is wanted. */
class HandItemKey extends ItemRenderer<Place> {
  /** What is seen: a free place stays, so that the others keep theirs. */
  private readonly body = new Group();
  private readonly icon = new Image(null, 26, 26);
  private readonly count = new Label({ size: 12, exact: true, bold: true, color: '#FFFFFF', stroke: 1.6, align: 'center' });
  private readonly key = new Label({ size: 12, bold: true, color: '#E1DAC0', stroke: 1.5 });
  private readonly cooldown = new CooldownView(SIDE / 2 - 2);

  protected override createChildren(): void {
    this.setSize(SIDE, SIDE);
    fightKeys.add(this);
    const { body } = this;
    this.addChild(body).setSize(SIDE, SIDE);
    body.addChild(new Image('ui:skill.off', SIDE, SIDE));
    body.addChild(this.icon).setPosition(8, 6);
    body.addChild(this.count).setPosition(0, 28).setSize(SIDE, 14);
    body.addChild(this.cooldown).setPosition(SIDE / 2, SIDE / 2);
    body.addChild(this.key).setPosition(3, 0);
    body.on('begin', () => {
      const { itemId = 0, lid, count } = this.data?.entry ?? {};
      if (lid) DragManager.instance.on(this, { type: 2, id: itemId, lid, count }, QUICK_BAR, this.icon.source, false);
    });
  }

  protected override dataChanged(): void {
    const { entry, isWanted } = this.data ?? {};
    const { itemId = 0, count = 0 } = entry ?? {};
    this.body.visible = this.touchEnabled = this.touchChildren = !!entry || !!isWanted;
    this.icon.source = itemIcon(itemId);
    this.count.text = count || '';
    this.cooldown.start(gd.bag.itemCDs[itemId] ?? clock.now);
    this.key.text = Capability.mobileUI ? '' : PcKeyCode.getStrByCode(gd.player.handItemKeys[this.itemIndex] ?? 0);
  }
}

export const handItemParts = {
  list_handItems: { cell: HandItemKey, layout: horizontal({ gap: GAP }), at: [262, -46], h: SIDE, in: 'grp_bottom_c' },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof handItemParts>;

/** The potions and scrolls that the player keeps at hand. */
export class HandItems implements WindowPart {
  private isWanted = false;

  readonly hears = [
    from(gd.bag, { items: () => this.updateHandItems() }),
    from(
      gd.player,
      onEach(['cooldowns', 'buffTime'], () => this.bar.list_handItems.redraw()),
    ),
    from(gd.player, { windowClosed: () => this.updateHandItems() }),
  ];

  private readonly place: Point;

  constructor(private readonly bar: Bar) {
    this.place = { x: bar.list_handItems.x, y: bar.list_handItems.y };
    bar.listen(bar.list_handItems, 'itemTap', ({ item }) => this.use(item));
    bar.hearEvent(GameEvent.DRAG_START, (drag: DragEventData) => this.showRoom(canLie(drag)));
    bar.hearEvent(GameEvent.DRAG_END, (drag: DragEventData) => this.lay(drag));
    if (!Capability.mobileUI) keyboard.take(bar.list_handItems, key => this.press(key));
  }

  /** A key that is held uses one thing, not the whole stack. */
  private press({ keyCode, repeat }: Key): boolean {
    const place = this.bar.list_handItems.data.getItemAt(gd.player.handItemKeys.indexOf(keyCode));
    if (place && !repeat) this.use(place);
    return !!place?.entry;
  }

  refr(): void {
    this.updateHandItems();
  }

  /** Each thing keeps its place, and so its key. */
  private updateHandItems(): void {
    const { handItems, handItemCount, handItemGridStartIndex: first } = gd.bag;
    const { isWanted } = this;
    const places = Array.from({ length: handItemCount }, (_, at) => ({ entry: handItems[first + at], isWanted }));
    this.bar.list_handItems.data = places;
    this.stand(places.some(({ entry }) => entry || isWanted));
  }
  /** Beside the windows: things come from the bag, which would lie over the bar. */
  private stand(isSeen: boolean): void {
    const { list_handItems: list } = this.bar;
    const own = () => list.parent!.localToGlobal(this.place.x, this.place.y);
    if (isSeen) homePlaces.stand(list, { wish: own, buttons: BAR, above: true });
    else homePlaces.leave(list);
  }
  private showRoom(on: boolean): void {
    this.isWanted = on;
    this.updateHandItems();
  }

  /** What is let go over another place moves there. */
  private lay(drag: DragEventData): void {
    const { cells } = this.bar.list_handItems;
    const place = this.isWanted ? cells.findIndex((cell: DisplayObject) => drag.isOver(cell)) : -1;
    this.showRoom(false);
    const { lid } = drag.targetData;
    if (place >= 0 && lid && drag.targetObj !== cells[place]) BagModel.ins().send33(lid, gd.bag.handItemGridStartIndex + place);
  }

  /** The stone ends a cruise: the character goes somewhere else. */
  private use({ entry }: Place): void {
    DragManager.instance.stopEvent(); // a click uses the thing, and doesn't pick it up
    if (!entry || !cm.item[entry.itemId]?.[Item.name]) return;
    gd.bag.useItem({ ...entry, config: cm.item[entry.itemId] }); // boxes show what they hold
    if (entry.itemId === TELEPORT_STONE) gd.xunhang.endXunHang();
  }
}
