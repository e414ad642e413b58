import { itemPicture } from '../../art/names';
import type { LeishenRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import type { Group } from '../../engine/Group';
import { ItemRenderer } from '../../engine/List';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { hasFiles } from '../../scene/effects/playEffect';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import { iconOf } from '../../ui/item/itemTip';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import type { PartRecord } from './steps';

/** How large the effects of a series are shown, in percent. */
const SCALES: Readonly<Record<number, number | undefined>> = { 1: 60, 2: 25, 3: 30, 4: 25, 5: 30 };
/** Pictures of models. */
const STILL = 79;
/** Of parts that no piece stands for. */
const QUALITY = 6;

/** Where the rank stands, and the name: below it, or in its place. */
const [RANK, BELOW_RANK] = [39, 57];

const ThorItemSkin = skin('ThorEquipItemSkin', {
  w: 76,
  h: 78,
  parts: {
    img_ground: { at: [18, 0], source: 'ui:disc.off', w: 40, h: 40 },
    img_sel: { at: [17, -1], source: 'ui:ring:FFF0C4', w: 42, h: 42, visible: false, touch: false },
    bit_icon: { at: [24, 6], w: 28, h: 28 },
    group_eff: { at: [38, 20], touch: false },
    img_lv: { at: [2, RANK], source: 'ui:toast', w: 72, h: 18 },
    lab_lv: { at: [14, RANK], w: 48, h: 18, align: 'center', valign: 'middle', size: 13, color: '#62E06A', stroke: 1 },
    txt_desc: { at: [0, BELOW_RANK], w: 76, h: 18, valign: 'middle', align: 'center', size: 13, stroke: 1 },
    bit_hint: { at: [49, 0], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

/** A part of a thunder-god series: grey until it is active. */
export class ThorEquipItem extends withSkin(ItemRenderer<PartRecord>, ThorItemSkin) {
  private isBare = false;
  private effect: UISceneEffectAnimation | null = null;
  private effectId = 0;
  private plays = false;
  /** The operator's picture of the effect, for as long as that loads. */
  private still: string | null = null;

  /** Shows the picture alone, and larger: name and rank of the chosen part stand below it. */
  enlarge(): this {
    this.isBare = true;
    this.touchEnabled = this.touchChildren = false;
    this.scale = 2.2;
    return this;
  }
  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    const { group, part, info, bshow } = data;
    const row = gd.thor.getCfgByPartLevel(group, part, info?.level || 1);
    const item = cm.item[splitNum(row?.costup)[0] ?? 0];
    this.showEffect(row);
    const drawn = item ? iconOf(item) : itemPicture({ icon: String(part), slot: part, quality: QUALITY });
    this.bit_icon.source = this.still ?? drawn;
    this.bit_icon.filter = this.group_eff.filter = this.img_ground.filter = info ? null : 'grey';
    this.img_ground.source = info ? 'ui:disc.on' : 'ui:disc.off';
    this.txt_desc.color = getCol(info ? 36 : 46);
    this.txt_desc.text = row?.name;
    this.txt_desc.y = info ? BELOW_RANK : RANK;
    this.lab_lv.text = info ? this.rankText(data) : '';
    this.img_lv.visible = this.lab_lv.visible = !!info && !this.isBare;
    this.txt_desc.visible = !this.isBare;
    this.bit_hint.visible = bshow;
  }
  /** The picture stands until the operator's effect plays, and where he has none. */
  private showEffect(row: LeishenRow | undefined): void {
    const id = row ? this.effectOf(row) : 0;
    this.bit_icon.visible = id !== this.effectId || !this.plays;
    if (id === this.effectId) return;
    this.effect?.die();
    this.effect = null;
    this.plays = false;
    this.effectId = id;
    this.still = null;
    const effect = cm.effect?.[id];
    if (!effect || !hasFiles(effect)) return;
    const picture = ResUrl.url(effect.model, STILL);
    if (addresses.of(picture)) this.still = picture;
    this.effect = new UISceneEffectAnimation();
    this.effect.init(this.group_eff as Group, id, SCALES[this.data!.group]);
    this.effect.animal!.resLoadComplete = () => {
      this.plays = true;
      this.bit_icon.visible = false;
    };
  }
  protected effectOf({ effects = 0 }: LeishenRow): number {
    return effects;
  }

  protected rankText({ info }: PartRecord): string {
    return `${Logic.SectionToChinese(info?.level ?? 0)}阶`;
  }
  protected override selectedChanged(): void {
    this.img_sel.visible = this.selected;
  }
}
