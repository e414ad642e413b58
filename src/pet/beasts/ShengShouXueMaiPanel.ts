import { Item } from '../../config/item';
import type { FashenlvRow } from '../../config/rows';
import { numbers, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { Touch } from '../../engine/events';
import { horizontal, places } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { FashenModel } from '../../net/modules/FashenModel';
import { ShownClip } from '../../ui/figures/ShownClip';
import { COST, costLine, numbered, PAGE, slots } from '../../ui/growthSlots';
import { EquipItemRender, OWN_WORN } from '../../ui/item/EquipItemRender';
import { WornTaps } from '../../ui/item/WornTaps';
import { slotRecord } from '../../ui/item/wornPieces';
import { SideTab, type SideTabRecord } from '../../ui/SideTab';
import { buffIcon, buffWords, tellOnTap } from '../../ui/tellOnTap';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { gainLines } from '../../util/gains';
import { ink } from '../../util/logic/colours';
import { Constellation } from './Constellation';

const BEASTS = [0, 1, 2, 3] as const;
const TOP = 58;
const STAGE = { w: 350, h: 342 };
const CELL = { left: 12, right: 278, top: 66, step: 72 };
/** Three pieces on each side; the last two slots of a beast come first. */
const SLOT_ORDER = [4, 5, 0, 1, 2, 3];
const sides = SLOT_ORDER.map((_, i) => [i % 2 ? CELL.right : CELL.left, CELL.top + Math.floor(i / 2) * CELL.step] as const);

const ShengShouXueMaiPanelSkin = skin('ShengShouXueMaiPanelSkin', {
  ...PAGE,
  parts: {
    itemList: { kind: 'list', cell: SideTab, layout: horizontal({ gap: 8 }) },
    img_stage: { ...slots.stage, source: 'ui:stage.stars.far', at: [0, TOP], ...STAGE },
    grp_eff: { at: [0, TOP], ...STAGE, touch: false },
    txt_bg: { kind: 'image', at: [80, TOP + 10], w: 110, h: 30, touch: false },
    txt_grade: { ...slots.title, at: [194, TOP + 13], w: 80, align: 'left' },
    ...numbered('page_', BEASTS, () => ({ kind: 'group', at: [91, TOP + 84], touch: false })),
    list_equip: { at: [0, TOP], cell: EquipItemRender, layout: places(sides) },
    img_buff: { at: [151, TOP + 282], w: 48, h: 48 },
    lab_tip: { at: [205, TOP + 296], size: 13, stroke: 1, color: '#FF7A66', text: '未激活' },
    img_side: { ...slots.side, at: [362, TOP], h: STAGE.h },
    txt_now: { ...slots.gainsHeading, at: [376, TOP + 12] },
    txt_gains: { ...slots.gains, at: [376, TOP + 46], h: STAGE.h - 58 },
    img_rule: slots.rule,
    btn_up: slots.button,
  },
});

/** The growth tracks of the beasts, and the first slot of the pieces of each. */
const FsTypeList = [16, 17, 18, 19];
const subTypeStartList = [2100, 2110, 2120, 2130];
/** The suit that the bloodline pieces of each holy beast can form: rows of `equipsuit2`. */
const beastSuits = setting(630002, numbers());

interface BeastTab extends SideTabRecord {
  index: number;
}

/** The blood of the holy beasts: each rises star by star, and wears six pieces that make a suit. */
export class ShengShouXueMaiPanel extends withSkin(UIBase, ShengShouXueMaiPanelSkin) {
  private readonly skies: Constellation[] = [];
  private clip!: ShownClip;
  private buff = 0;

  protected override myCreated(): void {
    this.clip = new ShownClip(this.grp_eff);
    for (const beast of BEASTS) this.skies.push(new Constellation(this[`page_${beast}`], beast));
    new WornTaps(this).onLists(this.list_equip);
    this.img_buff.touchEnabled = true;
    this.addAutoEventListener((touch: Touch) => tellOnTap(touch, buffWords(this.buff)), this.img_buff);
    this.addAutoEventListener(() => FashenModel.ins().send1(FsTypeList[this.beast]!), this.btn_up);
    this.listen(this.itemList, 'change', () => {
      this.showBlood();
      this.showPieces();
    });

    this.hear(gd.fashen, {
      levels: () => {
        this.showBeasts();
        this.showBlood();
      },
    });
    this.hear(gd.player, { worn: this.showPieces });
    this.hear(gd.bag, {
      items: () => {
        this.showBeasts();
        this.showHint();
      },
    });
  }

  override refr(): void {
    this.showBeasts();
    this.showBlood();
    this.showPieces();
  }

  private get beast(): number {
    return Math.max(0, this.itemList.selectedIndex);
  }
  private starOf(beast: number): number {
    return gd.fashen.shengShouList[FsTypeList[beast]!]?.star ?? 0;
  }
  private rowAt(beast: number, step = 0): FashenlvRow | undefined {
    return cm.fashenlv[FsTypeList[beast]!]?.[this.starOf(beast) + step];
  }

  /** Lists the beasts; at first the one that can rise is chosen. */
  private showBeasts(): void {
    const index = this.itemList.selectedIndex;
    const tabs = BEASTS.map(
      (beast): BeastTab => ({ index: beast, title: gd.boss.ssNames[beast], red: gd.angler.checkFinishByCost(this.rowAt(beast)?.cost) }),
    );
    this.itemList.data = tabs;
    this.itemList.selectedIndex =
      index >= 0
        ? index
        : Math.max(
            0,
            tabs.findIndex(({ red }) => red),
          );
  }

  private showBlood(): void {
    const { beast } = this;
    const star = this.starOf(beast);
    const [now, next] = [this.rowAt(beast), this.rowAt(beast, 1)];
    this.clip.show(`shengshouxuemai${beast}`);
    for (const one of BEASTS) this[`page_${one}`].visible = one === beast;
    // A full round stays lit until the next star.
    this.skies[beast]!.light(star && (star % 10 || 10));
    this.txt_bg.source = now?.group ? `shengShou_name_${beast}` : null;
    this.txt_grade.text = now?.group ? `${now.group}阶` : '';
    this.txt_gains.tellStep(
      now?.attribute ? gainLines(now.attribute, now.attributeAdd) : '',
      next?.attribute ? gainLines(next.attribute, next.attributeAdd, ink.plain, ink.good) : undefined,
    );
    this.btn_up.visible = !!now?.cost;
    this.addUseConsumption(costLine(now?.cost), COST.x, COST.y);
    this.showHint();
  }
  private showHint(): void {
    this.updateHint(this.btn_up, gd.angler.checkFinishByCost(this.rowAt(this.beast)?.cost));
  }

  private showPieces(): void {
    const first = subTypeStartList[this.beast]!;
    this.list_equip.data = SLOT_ORDER.map(place => slotRecord(first + place, OWN_WORN));
    this.showSuit();
  }
  /** Enough pieces of the family bring the buff of the suit that the last one belongs to. */
  private showSuit(): void {
    const suit = beastSuits()[this.beast] ?? 0;
    const row = cm.equipsuit2[suit];
    const family: number[] = [];
    CommonUtils.getRoundID(suit, family);
    const worn = splitNum(row?.subType).map(slot => splitNum(cm.item[gd.player.equipInfo[slot]?.itemId ?? 0]?.[Item.suits]).slice(0, 2));
    const pieces = worn.filter(suits => suits.some(id => family.includes(id)));
    const isWhole = pieces.length >= (row?.num || 1);
    const reached = isWhole ? family[family.indexOf(pieces.at(-1)?.[0] ?? 0)] : suit;
    if (reached === undefined) return;
    this.buff = Number(cm.equipsuit2[reached]?.buffid) || 0;
    this.img_buff.source = buffIcon(this.buff);
    this.img_buff.filter = isWhole ? null : 'grey';
    this.lab_tip.visible = !isWhole && this.buff > 0;
  }
}
