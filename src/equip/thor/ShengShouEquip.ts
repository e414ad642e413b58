import type { LeishenRow } from '../../config/rows';
import { numbers, setting } from '../../config/setting';
import { thunderParts } from '../../config/sharedSettings';
import { cm, gd } from '../../core/live';
import { Group } from '../../engine/Group';
import { horizontal, places } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { Long } from '../../net/Long';
import { LeishenequipModel } from '../../net/modules/LeishenequipModel';
import { ShownClip } from '../../ui/figures/ShownClip';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { COST, chosenIn, costLine, PAGE, slots, titleLine } from '../../ui/growthSlots';
import { SideTab, type SideTabRecord } from '../../ui/SideTab';
import { TextPanel } from '../../ui/TextPanel';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { gainLines } from '../../util/gains';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import { type PartRecord, partRecord } from './steps';
import { thorSuitText } from './suit';
import { ThorEquipItem } from './ThorEquipItem';

const TOP = 58;
const STAGE = { w: 350, h: 342 };
/** Ten parts on both sides of the beast. */
const SIDES = Array.from({ length: 10 }, (_, i) => [i < 5 ? 4 : 270, 8 + (i % 5) * 66] as const);

/** Ground, frame and icon lie below the effect of a part, its words above. */
const ABOVE_ICON = 3;

/** A rank is told as a level here, and the name beside the list. */
class ShengShouEquipItem extends ThorEquipItem {
  private readonly figure = this.addChildAt(Object.assign(new Group(), { x: 38, y: 28, touchEnabled: false }), ABOVE_ICON);
  private readonly shown = new ShownEffect(this.figure);

  protected override dataChanged(): void {
    super.dataChanged();
    this.txt_desc.visible = false;
    const { group = 0, part = 0, info } = this.data ?? {};
    this.bit_icon.visible = !this.shown.show(Number(gd.thor.getCfgByPartLevel(group, part, info?.level || 1)?.effects) || 0);
    this.figure.filter = info ? null : 'grey';
  }
  protected override rankText({ info }: PartRecord): string {
    return info?.level ? `LV.${info.level}` : '';
  }
}

const SIDE = 376;
const chosen = chosenIn(SIDE, TOP + 14, 214, 320);

const ShengShouEquipSkin = skin('ShengShouEquipSkin', {
  ...PAGE,
  parts: {
    itemList: { kind: 'list', cell: SideTab, layout: horizontal({ gap: 8 }) },
    img_stage: { ...slots.stage, at: [0, TOP], ...STAGE },
    grp_eff: { at: [0, TOP], ...STAGE, touch: false },
    list_parts: { at: [0, TOP], cell: ShengShouEquipItem, layout: places(SIDES) },
    btn_suit: { at: [123, TOP + 294], look: 'quiet', text: '套装', w: 104, h: 36 },
    img_side: { ...slots.side, at: [362, TOP], h: STAGE.h },
    txt_name: chosen.name,
    txt_now: chosen.heading,
    txt_next: chosen.note,
    txt_cur: chosen.rows,
    img_rule: slots.rule,
    btn_up: slots.button,
  },
});

/** The series of the beasts, and the row of `global` that names the parts of the page. */
const groups = [7, 8, 9, 10];
/** The ten parts of a holy beast's equipment, in the order of its page. */
const beastParts = setting(630004, numbers());
const ROLE = 1;
const BY_COST = 2;
const AURA = 85_432;
const Color = { name: 47, bonus: 0x00ffff } as const;

const gainsOf = ({ attribute, percentage, baseaddtext }: LeishenRow): string =>
  [gainLines(attribute, null, getCol(Color.name)), gainLines(null, percentage, Color.bonus), baseaddtext].filter(Boolean).join('\n');

interface Beast extends SideTabRecord {
  index: number;
  group: number;
}

/** The equipment of the holy beasts: ten parts each, which are activated and raised. */
export class ShengShouEquip extends withSkin(UIBase, ShengShouEquipSkin) {
  private readonly suit = new TextPanel(STAGE.w, STAGE.h);
  private clip!: ShownClip;
  /** The chosen part, larger. */
  private readonly chosen = new ShengShouEquipItem();
  /** The place that the player touched last; it counts for all beasts. */
  private touched = -1;

  protected override myCreated(): void {
    this.txt_cur.note = this.txt_next;
    this.addChild(this.chosen.enlarge()).setPosition(SIDE + 23, TOP + 14);
    this.addChild(this.suit).setPosition(0, TOP);
    this.clip = new ShownClip(this.grp_eff, { x: 90, y: 45, scale: 1 });
    new ShownEffect(this.grp_eff, STAGE.w / 2, STAGE.h / 2).show(AURA);
    this.listen(this.itemList, 'change', () => this.showBeast());
    this.listen(this.list_parts, 'itemTap', ({ index }) => {
      this.touched = index;
      this.showPart();
    });
    this.addAutoEventListener(() => this.suit.show('套装属性', this.suitText()), this.btn_suit);
    this.addAutoEventListener(this.rise, this.btn_up);

    this.hear(gd.thor, {
      active: () => {
        CommonUtils.showonceEffect('jihuo_eff', this, 175, 220);
        this.fill();
      },
      risen: () => {
        CommonUtils.showonceEffect('upgradeSuccess', this, 175, 220);
        this.fill();
      },
    });
    this.hear(gd.player, { worn: this.showParts });
    this.hear(gd.bag, { items: this.fill });
  }

  override refr(): void {
    this.itemList.selectedIndex = 0;
    this.fill();
  }

  /** Lists the beasts whose first part is open. */
  private fill(): void {
    const index = this.itemList.selectedIndex;
    this.itemList.data = groups
      .map((group, at): Beast => ({ index: at, group, title: gd.boss.ssNames[at], red: gd.angler.checkOneLeishenHint(ROLE, group) }))
      .filter(({ group }) => cm.leishen[group]?.[1]?.[1] && Logic.checkCondition(cm.leishen[group]![1]![1]!.condition));
    this.itemList.selectedIndex = Math.min(index, this.itemList.data.length - 1);
    this.showBeast();
  }
  private get beast(): Beast | undefined {
    return this.itemList.selectedItem as Beast | undefined;
  }
  private get part(): PartRecord | undefined {
    return this.list_parts.selectedItem;
  }

  private showBeast(): void {
    const { index = 0 } = this.beast ?? {};
    this.img_stage.source = this.clip.show(`shengshou${index}`) ? 'ui:stage' : `ui:home:${gd.boss.ssNames[index]}`;
    this.showParts();
  }
  private showParts(): void {
    const { beast } = this;
    if (!beast) return;
    const parts = beastParts().map(part => partRecord(ROLE, beast.group, part));
    this.list_parts.data = parts;
    const hinted = parts.findIndex(({ bshow }) => bshow);
    this.list_parts.selectedIndex = this.touched >= 0 ? this.touched : Math.max(0, hinted);
    this.showPart();
  }

  private showPart(): void {
    const { part } = this;
    const level = part?.info?.level ?? 0;
    const at = (step: number) => part && gd.thor.getCfgByPartLevel(part.group, part.part, level + step);
    const [now, next] = [at(0), at(1)];
    this.chosen.data = part && { ...part, bshow: false };
    this.txt_name.text = titleLine((now ?? next)?.name ?? '', this.chosen.lab_lv.text);
    this.txt_cur.tellStep(now ? gainsOf(now) : '', next && gainsOf(next), { none: '尚未激活' });
    this.btn_up.label = now ? '升 级' : '激 活';
    this.btn_up.visible = !!next;
    this.addUseConsumption(costLine(next?.cost), COST.x, COST.y);
    this.updateHint(this.btn_up, next && gd.angler.checkFinishByCost(next.cost));
  }
  private rise(): void {
    const { part } = this;
    if (part) LeishenequipModel.ins().send2(part.part, part.group, BY_COST, Long.Zero);
  }

  private suitText(): string {
    const { group = 0, title = '' } = this.beast ?? {};
    const parts = thunderParts().map(part => [gd.thor.getPosName(part), gd.thor.getThorLevel(ROLE, group, part)] as const);
    return thorSuitText({ group, parts, caption: level => `件${title}装备达到Lv.${level}` });
  }
}
