import type { Cell } from '../../config/cm';
import type { FabaoJlRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { FashenModel } from '../../net/modules/FashenModel';
import { GrowthPage, growthParts } from '../../ui/GrowthPage';
import { numbered, PAGE } from '../../ui/growthSlots';
import { LingbaoGridItemRender, OWN_WORN } from '../../ui/item/EquipItemRender';
import { tellOfWorn } from '../../ui/item/WornTaps';
import { slotRecord } from '../../ui/item/wornPieces';
import { bonusLines, gainText } from '../../util/gains';

declare module '../../config/rows' {
  interface FabaoJlRow {
    typename?: string;
    /** The stage; ten levels make one. */
    group?: number;
    attribute?: Cell;
    attributeAdd?: Cell;
    showeffect?: number;
  }
}

/** The treasures: the first of their four slots, and what stands for them while the operator has no effect. */
const TREASURES = {
  1: { slot: 3017, picture: 'ui:subject:shinto-shrine-mirror:FFE066' },
  2: { slot: 3021, picture: 'ui:subject:dragon-orb:74D6F5' },
  3: { slot: 3025, picture: 'ui:subject:paper-lantern:FF9A4A' },
} as const;
type Treasure = keyof typeof TREASURES;
const TYPES = [1, 2, 3] as const;
const SLOTS_EACH = 4;

const POINTS = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9] as const;
const THREADS = [0, 1, 2, 3, 4, 5, 6, 7, 8] as const;
const PITCH = 34;
const TOP = 46;
const STAGE = { w: 350, h: 400 - TOP };

const NewFabaoPanelSkin = skin('NewFabaoPanelSkin', {
  ...PAGE,
  parts: {
    ...growthParts,
    ...numbered('btn', TYPES, type => ({ kind: 'radio', at: [(type - 1) * 118, 0], look: 'topTabWide', w: 114, value: type })),
    img_stage: { ...growthParts.img_stage, at: [0, TOP], ...STAGE },
    img_picture: { ...growthParts.img_picture, at: [105, TOP + 80], w: 140, h: 140 },
    txt_title: { ...growthParts.txt_title, at: [0, TOP + 14] },
    ...numbered('xian', THREADS, at => ({ kind: 'image', at: [32 + at * PITCH, TOP + 249], w: PITCH - 14, h: 4 })),
    ...numbered('hollow', POINTS, at => ({ kind: 'image', at: [12 + at * PITCH, TOP + 241], source: 'ui:lamp.off', w: 20, h: 20 })),
    ...numbered('dian', POINTS, at => ({ kind: 'image', at: [12 + at * PITCH, TOP + 241], source: 'ui:lamp.on', w: 20, h: 20 })),
    list_equip: { at: [47, TOP + 284], cell: LingbaoGridItemRender, layout: horizontal({ gap: 14 }) },
  },
});
const PLAIN = 0xf1f1f1;

const words = (row: FabaoJlRow | undefined, now: boolean): string =>
  row ? gainText({ attribute: row.attribute }, now, ...bonusLines(row.attributeAdd, PLAIN, PLAIN)) : '';

/** Three magic treasures: each rises in stages of ten levels and has four pieces of its own. */
export class NewFabaoPanel extends withSkin(GrowthPage, NewFabaoPanelSkin) {
  private readonly types = new RadioGroup();

  protected override myCreated(): void {
    super.myCreated();
    for (const type of TYPES) this[`btn${type}`].group = this.types;
    this.list_equip.selectable = false;
    this.types.on('change', () => this.initStyle(), this);
    this.listen(this.list_equip, 'itemTap', ({ item }) => tellOfWorn(item));
    this.addAutoEventListener(() => FashenModel.ins().send11(this.type), this.btn_up);
    gd.angler.updateFaBaoJlred();
    this.types.selectedValue = TYPES.find(type => gd.angler.fabaoJlreds[type]) ?? 1;

    this.hear(gd.fashen, { treasure: this.initStyle });
    this.hear(gd.angler, { hints: this.updateRed });
  }
  override refr(): void {
    for (const type of Object.keys(TREASURES)) this[`btn${Number(type) as Treasure}`].label = cm.fabao_jl[type]?.[0]?.typename ?? '';
    this.initStyle();
    gd.angler.updateFaBaoJlred();
  }

  private get type(): Treasure {
    return this.types.selectedValue as Treasure;
  }

  private initStyle(): void {
    const { type } = this;
    const level = gd.fashen.fabaoData[type]?.lv ?? 0;
    const [now, next] = [cm.fabao_jl[type]?.[level], cm.fabao_jl[type]?.[level + 1]];
    const lit = level % POINTS.length || (level && POINTS.length);
    for (const point of POINTS) this[`dian${point}`].visible = point < lit;
    for (const thread of THREADS) this[`xian${thread}`].source = thread < lit ? 'fabao_jl_xian' : 'fabao_jl_xian1';
    this.img_picture.source = TREASURES[type].picture;
    this.tell({
      title: cm.fabao_jl[type]?.[0]?.typename ?? '',
      rank: `${now?.group ?? 0}阶`,
      now: words(now, true),
      next: words(next, false),
      hasNext: !!next,
      cost: next && now?.cost,
      effect: now?.showeffect,
      canRise: false,
    });
    this.updateEquip();
    this.updateRed();
  }

  private updateEquip(): void {
    const { slot } = TREASURES[this.type];
    this.list_equip.data = Array.from({ length: SLOTS_EACH }, (_, i) => ({ ...slotRecord(slot + i, OWN_WORN), heroType: this.heroType }));
  }
  private updateRed(): void {
    const { fabaoJlreds } = gd.angler;
    this.updateHint(this.btn_up, fabaoJlreds[this.type]);
    for (const type of TYPES) this.updateHint(this[`btn${type}`], fabaoJlreds[type]);
  }
}
