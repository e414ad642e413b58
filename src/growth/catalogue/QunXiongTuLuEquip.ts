import { rowsOf } from '../../config/cm';
import { Capability } from '../../core/Capability';
import { cm, gd, tips } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import type { TuluRow } from '../../dungeon/cards/cards';
import type { Touch } from '../../engine/events';
import { horizontal, tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { TuluModel } from '../../net/modules/TuluModel';
import { ShownClip } from '../../ui/figures/ShownClip';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { numbered, PAGE, slots } from '../../ui/growthSlots';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { cataloguePiece } from '../doors';
import { byRank, HERO, KINDS, pictureOf, QunXiongTuLuItemRender, QunXiongTuLuTypeRender, ROW, seeHero } from './heroes';
import { SLOTS, suitText } from './suits';

const ITEMS = 8;
const TIP = { kind: 8, mode: 3 } as const;

/** A hero, red when a piece of his can be raised. */
class QunXiongTuLuItemRender2 extends QunXiongTuLuItemRender {
  protected override calls(id: number): boolean {
    return gd.tuluData.checkTuLuEquipHint(id);
  }
}
class QunXiongTuLuTypeRender2 extends QunXiongTuLuTypeRender {
  protected override calls(type: number): boolean {
    return gd.tuluData.checkTuLuEquipHintByType(type);
  }
}

const TOP = 50;
const STAGE = { x: 204, w: 248, h: PAGE.h - TOP } as const;
const PIECE = { x: 460, w: 144, h: 140, pitch: 147 } as const;
const top = (slot: number): number => TOP + (slot - 1) * PIECE.pitch;

const QunXiongTuLuEquipSkin = skin('QunXiongTuLuEquipSkin', {
  ...PAGE,
  parts: {
    typeList: { kind: 'list', cell: QunXiongTuLuTypeRender2, layout: horizontal({ gap: 4 }) },
    btn_suit: { at: [500, 2], look: 'quiet', text: '套装', w: 104, h: 38 },
    s1: { kind: 'scroller', at: [0, TOP], w: 194, h: 434 },
    list_tulu: { in: 's1', cell: QunXiongTuLuItemRender2, layout: tile({ columns: 2, gap: 8, rowGap: ROW - HERO.h }) },
    img_stage: { ...slots.stage, at: [STAGE.x, TOP], w: STAGE.w, h: STAGE.h },
    grp_ground: { at: [STAGE.x + 76, TOP - 43], touch: false },
    img_hero: { at: [STAGE.x + 64, TOP + 122], w: 120, h: 120, touch: false },
    grp_hero: { at: [STAGE.x, TOP], touch: false },
    txt_hero: { at: [STAGE.x, TOP + 16], w: STAGE.w, align: 'center', size: 19, font: 'title', stroke: 1.5 },
    ...numbered('ground', SLOTS, slot => ({
      kind: 'image',
      source: 'ui:plate',
      at: [PIECE.x, top(slot)],
      w: PIECE.w,
      h: PIECE.h,
      touch: true,
    })),
    ...numbered('icon', SLOTS, slot => ({ kind: 'image', at: [PIECE.x + 36, top(slot) + 18], w: 72, h: 72, touch: false })),
    ...numbered('txt_name', SLOTS, slot => ({ at: [PIECE.x + 6, top(slot) + 104], w: PIECE.w - 12, align: 'center', size: 15 })),
    ...numbered('hint', SLOTS, slot => ({ kind: 'image', source: 'ui:dot', at: [PIECE.x + PIECE.w - 14, top(slot) + 2], w: 12, h: 12 })),
  },
});

/** The pieces of each hero: three that are raised one by one, and what they give together. */
export class QunXiongTuLuEquip extends withSkin(UIBase, QunXiongTuLuEquipSkin) {
  private hero?: TuluRow;
  private ground!: ShownClip;
  private figure!: ShownEffect;

  protected override myCreated(): void {
    this.ground = new ShownClip(this.grp_ground, { x: 0, y: 0, scale: 0.8 });
    this.figure = new ShownEffect(this.grp_hero, STAGE.w / 2, 230);
    this.listen(this.typeList, 'change', () => {
      this.hero = undefined;
      this.showType();
    });
    this.listen(this.list_tulu, 'change', hero => this.showHero(hero));
    for (const slot of SLOTS) this.addAutoEventListener(() => cataloguePiece.open(slot, this.hero), this[`ground${slot}`]);
    this.addAutoEventListener(touch => this.tellSuit(touch), this.btn_suit);

    const changed = () => {
      this.showType();
      this.typeList.redraw();
    };
    this.hear(gd.tuluData, { equipment: changed, slot: changed });
    this.hear(gd.bag, { items: this.showHints });
    this.followBag(this.typeList, this.list_tulu);
  }
  override refr(): void {
    const types = Object.keys(KINDS).map(Number);
    this.typeList.data = types.filter(type => this.heroesOf(type).length > 0);
    this.typeList.selectedIndex = Math.max(0, this.typeList.data.items.indexOf(this.hero?.type ?? 0));
    this.showType();
  }

  private heroesOf(type: number): TuluRow[] {
    return rowsOf(cm.tulu).filter(row => row.type === type && Logic.checkCondition(row.zwcondition));
  }
  /** The chosen hero stays; of another kind the first one is chosen. */
  private showType(): void {
    const type = this.typeList.selectedItem as number;
    const ground = KINDS[type]?.[1];
    if (ground) this.ground.show(ground);
    const heroes = this.heroesOf(type).sort(byRank);
    const at = Math.max(
      0,
      heroes.findIndex(({ id }) => id === this.hero?.id),
    );
    this.list_tulu.data = heroes;
    this.list_tulu.selectedIndex = at;
    this.list_tulu.draw();
    seeHero(this.s1, at, heroes.length);
    if (heroes[at]) this.showHero(heroes[at]);
  }

  private showHero(hero: TuluRow): void {
    this.hero = hero;
    this.txt_hero.text = hero.name;
    this.img_hero.source = pictureOf(hero);
    this.img_hero.visible = !this.figure.show(hero.model);
    for (const slot of SLOTS) {
      const level = gd.tuluData.getTuLuEquipLevel(hero.id, slot);
      const rows = cm.tuluEquip[hero.id]?.[slot];
      const row = rows?.[level || 1];
      const icon = this[`icon${slot}`];
      icon.source = row ? ResUrl.url(String(row.icon ?? ''), ITEMS) : null;
      icon.filter = level > 0 ? null : 'grey';
      this[`txt_name${slot}`].text = row?.typename;
    }
    this.showHints();
    TuluModel.ins().send11(hero.id);
  }
  /** Which pieces the bag pays for. */
  private showHints(): void {
    const { id = 0 } = this.hero ?? {};
    for (const slot of SLOTS) {
      const next = cm.tuluEquip[id]?.[slot]?.[gd.tuluData.getTuLuEquipLevel(id, slot) + 1];
      this[`hint${slot}`].visible = !!next && Logic.checkCostItems(next.cost);
    }
  }
  private tellSuit(touch: Touch): void {
    if (!this.hero) return;
    tips.showTips(TIP.kind, suitText(this.hero.id), TIP.mode, touch.stageX, touch.stageY);
    if (Capability.mobileUI) touch.stop();
  }
}
