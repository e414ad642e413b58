import { rowsOf } from '../../config/cm';
import { heroCatalogue, titleDetail } from '../../core/doors';
import { cm, gd } from '../../core/live';
import type { TuluRow } from '../../dungeon/cards/cards';
import { horizontal, tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { TuluModel } from '../../net/modules/TuluModel';
import { ShownClip } from '../../ui/figures/ShownClip';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { costLine, PAGE, slots } from '../../ui/growthSlots';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { gainText } from '../../util/gains';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { byRank, HERO, KINDS, pictureOf, QunXiongTuLuItemRender, QunXiongTuLuTypeRender, ROW, seeHero } from './heroes';
import type { HeroEntry } from './TuLuData';

const STAGE = { x: 204, w: 194, h: 350 };
const TOP = 50;

const QunXiongTuLuPanelSkin = skin('QunXiongTuLuPanelSkin', {
  ...PAGE,
  parts: {
    list_types: { cell: QunXiongTuLuTypeRender, layout: horizontal({ gap: 4 }) },
    btn_attr: { at: [500, 2], look: 'quiet', text: '总属性', w: 104, h: 38 },
    scro_heroes: { at: [0, TOP], w: 194, h: 434 },
    list_heroes: { in: 'scro_heroes', cell: QunXiongTuLuItemRender, layout: tile({ columns: 2, gap: 8, rowGap: ROW - HERO.h }) },
    img_stage: { ...slots.stage, at: [STAGE.x, TOP], w: STAGE.w, h: STAGE.h },
    grp_ground: { at: [STAGE.x + 50, TOP - 85], touch: false },
    img_hero: { at: [STAGE.x + 47, TOP + 110], w: 100, h: 100, touch: false },
    grp_hero: { at: [STAGE.x, TOP], touch: false },
    txt_hero: { at: [STAGE.x, TOP + 16], w: STAGE.w, align: 'center', size: 19, font: 'title', stroke: 1.5 },
    img_side: { ...slots.side, at: [406, TOP], w: 198, h: STAGE.h },
    txt_now: { ...slots.gainsHeading, at: [418, TOP + 12] },
    txt_gains: { ...slots.gains, at: [418, TOP + 46], w: 176, h: STAGE.h - 58 },
    btn_up: slots.button,
  },
});

/** How the hero that is shown was chosen: by whoever opened the page, by the player, or as the last one that can rise. */
const ChosenBy = { opened: 0, player: 1, automatic: 2 } as const;
type ChosenBy = (typeof ChosenBy)[keyof typeof ChosenBy];
const CYAN = 0x00ffff;
const SUMMARY = 4;

/** The star souls of heroes: called once, then raised level by level. */
export class QunXiongTuLuPanel extends withSkin(UIBase, QunXiongTuLuPanelSkin) {
  private choice: ChosenBy = ChosenBy.automatic;
  private hero?: TuluRow;
  private levelShown = 0;
  private ground!: ShownClip;
  private figure!: ShownEffect;

  protected override myCreated(): void {
    const showPrices = () => {
      for (const list of [this.list_types, this.list_heroes]) list.redraw();
      this.showCost();
    };
    this.hear(gd.bag, { items: showPrices, cards: showPrices });
    this.hear(gd.tuluData, { all: this.showChanges, entry: this.showRise });
    this.ground = new ShownClip(this.grp_ground, { x: 0, y: 0, scale: 0.8 });
    this.figure = new ShownEffect(this.grp_hero, STAGE.w / 2, 190);
    this.listen(this.list_types, 'change', () => this.showType());
    this.listen(this.list_heroes, 'change', () => {
      this.choice = ChosenBy.player;
      this.hero = this.list_heroes.selectedItem;
      this.showHero();
    });
    this.addAutoEventListener(() => this.raise(), this.btn_up);
    this.addAutoEventListener(() => titleDetail.open({ type: SUMMARY }), this.btn_attr);
  }
  override refr(): void {
    this.hero = heroCatalogue.toldTo(this)[0] ?? undefined;
    const types = Object.keys(KINDS)
      .map(Number)
      .filter(type => this.heroesOf(type).length > 0);
    this.list_types.data = types;
    this.list_types.selectedIndex = Math.max(0, types.indexOf(this.hero?.type ?? 0));
    this.choice = this.hero ? ChosenBy.opened : ChosenBy.automatic;
    this.showGround();
    this.fill();
  }
  private showRise(hero: HeroEntry): void {
    if (this.levelShown < hero.level) CommonUtils.showonceEffect('upgradeSuccess', this, STAGE.x + STAGE.w / 2, 220);
    this.showHero();
    this.onceTold(() => this.showChanges());
  }
  private showChanges(): void {
    const isStuck = !this.hero || !gd.tuluData.checkTuLuLevelHint(this.hero.id);
    if (this.choice === ChosenBy.player && isStuck) this.choice = ChosenBy.automatic;
    else if (this.choice === ChosenBy.opened) this.choice = ChosenBy.player;
    this.fill();
    this.list_types.redraw();
  }

  private heroesOf(type: number): TuluRow[] {
    return rowsOf(cm.tulu).filter(row => row.type === type && Logic.checkCondition(row.condition));
  }
  private showType(): void {
    this.hero = undefined;
    this.choice = ChosenBy.automatic;
    this.showGround();
    this.fill();
  }
  /** The last kind has no ground of its own and keeps the one before. */
  private showGround(): void {
    const ground = KINDS[this.list_types.selectedItem as number]?.[1];
    if (ground) this.ground.show(ground);
  }

  private fill(): void {
    const heroes = this.heroesOf(this.list_types.selectedItem as number);
    if (this.choice === ChosenBy.automatic) this.hero = heroes.findLast(({ id }) => gd.tuluData.checkTuLuLevelHint(id)) ?? this.hero;
    heroes.sort(byRank);
    const at = this.hero ? heroes.findIndex(({ id }) => id === this.hero!.id) : 0;
    this.hero = heroes[at];
    this.list_heroes.data = heroes;
    this.list_heroes.selectedIndex = at;
    this.list_heroes.draw();
    if (this.choice !== ChosenBy.player) seeHero(this.scro_heroes, at, heroes.length);
    this.showHero();
  }

  private rowAt(step: 0 | 1) {
    const entry = gd.tuluData.tuluData[this.hero?.id ?? 0];
    return cm.tuluLv[this.hero?.id ?? 0]?.[(entry?.level ?? -1) + step];
  }
  private showHero(): void {
    const { hero } = this;
    const [now, next] = [this.rowAt(0), this.rowAt(1)];
    this.levelShown = gd.tuluData.tuluData[hero?.id ?? 0]?.level ?? 0;
    this.txt_hero.text = hero?.name;
    this.img_hero.source = pictureOf(hero);
    this.img_hero.visible = !this.figure.show(hero?.model ?? 0);
    if (hero) this.txt_gains.tellStep(words(now, true), next && words(next, false), { none: '尚未激活' });
    else this.txt_gains.tell('', '');
    this.btn_up.visible = !!hero;
    this.btn_up.label = now ? '升 级' : '激 活';
    this.showCost();
  }
  private showCost(): void {
    this.addUseConsumption(costLine(this.rowAt(1)?.cost), STAGE.x, 438);
  }

  private raise(): void {
    if (!this.hero) return;
    if (gd.tuluData.tuluData[this.hero.id]) TuluModel.ins().send3(this.hero.id);
    else TuluModel.ins().send5(this.hero.id);
  }
}

type LevelRow = NonNullable<(typeof cm.tuluLv)[number]>[number] & object;

/** What a level gives, and what it gives in the holy domain. */
function words(row: LevelRow | undefined, now: boolean): string {
  if (!row) return '';
  const shares = CommonUtils.getpreceAttr(row.playPercentage, CYAN, CYAN).map(({ name, attribute }) => name + attribute);
  const holy = row.playAttribute
    ? [Html.str('[圣域属性]', CYAN), CommonUtils.getAttr(CommonUtils.spliceSrt(row.playAttribute), true, CYAN, CYAN), ...shares]
    : [];
  return gainText(row, now, ...holy);
}
