import { Item, type ItemRow } from '../../config/item';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { Touch } from '../../engine/events';
import { ItemRenderer } from '../../engine/List';
import { places } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { QianghuaModel } from '../../net/modules/QianghuaModel';
import { ShownClip } from '../../ui/figures/ShownClip';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { GrowthPage, growthParts } from '../../ui/GrowthPage';
import { PAGE } from '../../ui/growthSlots';
import { covered } from '../../ui/hints/steps';
import { EquipItemRender, OWN_WORN } from '../../ui/item/EquipItemRender';
import { tellOfWorn } from '../../ui/item/WornTaps';
import { rowAt, slotRecord } from '../../ui/item/wornPieces';
import { TextPanel } from '../../ui/TextPanel';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { NameMovieClipResManager, playOnce } from '../../util/NameMovieClip';

const FIRST = 3081;
const SLOTS = Array.from({ length: 10 }, (_, at) => FIRST + at);
/** The first two slots are a suit with skills, the others one without. */
const SUITS = { 1: SLOTS.slice(2), 2: SLOTS.slice(0, 2) } as const;
/** What stands for an empty slot when its skill is told, and the words above it. */
const SKILLS: Readonly<Record<number, readonly [item: number, title: string]>> = {
  3081: [14_000_001, '神剑技能'],
  3082: [14_100_001, '神甲技能'],
};

const levelOf = (slot: number): number => gd.forge.mineStrength?.list[slot]?.level ?? 0;
const nextOf = (slot: number) => cm.strengthen[slot]?.[levelOf(slot) + 1];
/** Each slot has a condition of its own for a level. */
const conditionOf = (slot: number): string | undefined => {
  const next = nextOf(slot);
  return next && gd.forge.getDouKaiQhCondition(slot, next);
};
const canRise = (slot: number): boolean => {
  const next = nextOf(slot);
  return !!rowAt(slot, OWN_WORN) && !!next && Logic.checkCondition(conditionOf(slot)) && covered(next.cost);
};

const CELL = 62;
/** Plays once on each slot. */
const APPEARS = 'doukaiItemEff';
const DoukaiEquipItemSkin = skin('DoukaiEquipItemSkin', {
  w: CELL,
  h: CELL,
  parts: {
    img_sel: { at: [-3, -3], source: 'ui:plate.lit', w: CELL + 4, h: CELL + 4, visible: false },
    item: { kind: 'item', cell: EquipItemRender, touch: false },
    txt_level: { at: [5, 42], size: 13, stroke: 1.5, color: '#62E06A' },
    img_red: { at: [48, 0], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

/** A slot of the armour with the level of its piece. */
class DoukaiEquipItem extends withSkin(ItemRenderer<number>, DoukaiEquipItemSkin) {
  protected override createChildren(): void {
    if (NameMovieClipResManager.Instance.hasFile(APPEARS)) playOnce(APPEARS, this, 0, 0);
  }
  protected override dataChanged(): void {
    const slot = this.data ?? 0;
    this.item.data = { ...slotRecord(slot, OWN_WORN), hideGridEff: true };
    this.txt_level.text = levelOf(slot) ? `+${levelOf(slot)}` : '';
    this.img_red.visible = canRise(slot);
  }
  protected override selectedChanged(): void {
    this.img_sel.visible = this.selected;
  }
}

const low = { look: 'quiet', w: 92, h: 34 } as const;
const DoukaiPanelSkin = skin('DoukaiPanelSkin', {
  ...PAGE,
  parts: {
    ...growthParts,
    grp_model: { w: 350, h: 400, touch: false },
    list_slots: {
      w: 350,
      h: 400,
      cell: DoukaiEquipItem,
      layout: places(SLOTS.map((_, at) => [at % 2 ? 276 : 12, 14 + Math.floor(at / 2) * 76] as const)),
    },
    btn_suit1: { at: [80, 356], text: '斗铠套装', ...low },
    btn_suit2: { at: [180, 356], text: '神兵套装', ...low },
  },
});
const EFFECTS: Readonly<Record<number, readonly string[]>> = { 1: ['qhSuccessEff', 'qhSuccessEff1'], 2: ['qhFailEff', 'qhFailEff1'] };
const RED = 0xff0500;
const YELLOW = 0xebeb00;
const GREY = 0xb2b2b2;

/** The armour of the warrior soul: ten pieces, each strengthened by itself. */
export class DoukaiPanel extends withSkin(GrowthPage, DoukaiPanelSkin) {
  protected override readonly picture = '';
  private readonly suit = new TextPanel(320, 370);
  private lastTapped = FIRST;

  protected override myCreated(): void {
    super.myCreated();
    new ShownClip(this.grp_eff).show('doukaibgEff');
    new StandingFigure(this.grp_model, 175, 310).showWorn();
    this.addChild(this.suit).setPosition(15, 14);
    this.listen(this.list_slots, 'itemTap', ({ item }) => this.tapped(item));
    this.listen(this.list_slots, 'change', () => this.showSlot());
    this.addAutoEventListener(() => QianghuaModel.ins().send3(this.slot, 1), this.btn_up);
    this.addAutoEventListener(
      (touch: Touch) => this.tellSuit(touch.currentTarget === this.btn_suit2 ? 2 : 1),
      this.btn_suit1,
      this.btn_suit2,
    );

    this.hear(gd.player, { worn: this.showSlot });
    this.hear(gd.bag, { items: () => this.updateHint(this.btn_up, canRise(this.slot)) });
    this.followBag(this.list_slots);
    this.hear(gd.forge, {
      strengthened: (data: unknown) => {
        const { result } = data as { result: number };
        if (result === 1) this.refr();
        this.celebrate(...(EFFECTS[result] ?? []));
      },
    });
  }

  private get slot(): number {
    return SLOTS[this.list_slots.selectedIndex] ?? FIRST;
  }
  /** A second tap on a slot tells about its piece. */
  private tapped(slot: number): void {
    if (slot === this.lastTapped) tellOfWorn(slotRecord(slot, OWN_WORN));
    this.lastTapped = slot;
  }

  /** The lowest piece that can rise, else the lowest one. */
  override refr(): void {
    const worn = SLOTS.filter(slot => rowAt(slot, OWN_WORN));
    const lowest = (slots: number[]) => slots.reduce((low, slot) => (levelOf(slot) < levelOf(low) ? slot : low), slots[0] ?? FIRST);
    const rising = worn.filter(canRise);
    this.lastTapped = lowest(rising.length > 0 ? rising : worn);
    this.list_slots.data = SLOTS;
    this.list_slots.selectedIndex = SLOTS.indexOf(this.lastTapped);
    this.showSlot();
  }

  private showSlot(): void {
    const { slot } = this;
    const piece = rowAt(slot, OWN_WORN);
    const [now, next] = [cm.strengthen[slot]?.[levelOf(slot)], nextOf(slot)];
    const isOpen = Logic.checkCondition(conditionOf(slot));
    const gains = (attribute: unknown, isNow: boolean) =>
      CommonUtils.getUIShowAttr(CommonUtils.getNewAttr([attribute as string, piece?.[Item.attributes]]), isNow);
    const closed = Html.str(Logic.getConditionShow(Logic.returnCondition(conditionOf(slot)) || 0), RED);
    this.list_slots.redraw();
    this.tell({
      title: piece?.[Item.name] ?? '',
      rank: levelOf(slot) ? `+${levelOf(slot)}` : '',
      now: piece && now ? gains(now.attribute, true) : '',
      next: piece && next ? (isOpen ? gains(next.attribute, false) : closed) : '',
      hasNext: !!piece && !!next,
      highest: piece ? undefined : '',
      cost: piece && isOpen ? next?.cost : undefined,
      canRise: false,
    });
    this.updateHint(this.btn_up, canRise(slot));
    this.btn_suit1.visible = SUITS[1].some(one => rowAt(one, OWN_WORN));
    this.btn_suit2.visible = SUITS[2].some(one => rowAt(one, OWN_WORN));
  }

  /** The suit of the piece with the lowest step, and the skills of the first two slots. */
  private tellSuit(suit: 1 | 2): void {
    const pieces = SUITS[suit].map(slot => rowAt(slot, OWN_WORN)).filter(row => row !== undefined);
    const [first] = pieces;
    if (!first) return;
    const lowest = pieces.reduce((low, row) => ((row[Item.step] ?? 0) < (low[Item.step] ?? 0) ? row : low), first);
    const skills = suit === 2 ? SUITS[2].map(skillWords) : [];
    this.suit.show('套装效果', [CommonUtils.getSuitShow(splitNum(lowest[Item.suits])), ...skills].filter(Boolean).join('\n\n'));
  }
}

function skillWords(slot: number): string {
  const [standIn, title] = SKILLS[slot]!;
  const worn = rowAt(slot, OWN_WORN);
  const row: ItemRow | undefined = worn ?? cm.item[standIn];
  const text = cm.buff[Number(row?.[Item.buffs])]?.tipstxt;
  if (!text) return '';
  const careers = splitText(text, '|');
  const words = careers.length === 3 ? careers[gd.player.career - 1]! : text;
  return `${Html.str(title, YELLOW)}\n${worn ? words : Html.inOneColor(words, GREY)}`;
}
