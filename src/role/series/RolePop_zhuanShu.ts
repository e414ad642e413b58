import { condition, setting } from '../../config/setting';
import { gd } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { places } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { AnimationType } from '../../scene/AnimationType';
import { OWN_WORN } from '../../ui/item/EquipItemRender';
import { Logic } from '../../util/Logic';
import { heavenlyBook, preciousPieces } from '../doors';
import { PlainFigure } from '../figures';
import { SeriesPage, type WayIn } from './SeriesPage';
import { PAGE, slots, stageParts, strip, wayIn } from './seriesSkins';

/** The sets as they stand around the figure, five cells a row; 0 is a hole. */
const SETS: readonly (readonly number[])[] = [
  [
    ...[5071, 0, 0, 0, 3053],
    ...[3037, 0, 0, 0, 3054],
    ...[3055, 0, 0, 0, 3056],
    ...[3059, 0, 0, 0, 3060],
    ...[3057, 3051, 3036, 3052, 3058],
  ],
  [...[0, 0, 0, 0, 0], ...[3311, 0, 0, 0, 3312], ...[3313, 0, 0, 0, 3314], ...[3315, 3319, 0, 3320, 3316], ...[3317, 3321, 0, 3322, 3318]],
  [...[569, 0, 0, 0, 570], ...[561, 0, 0, 0, 562], ...[563, 0, 0, 0, 564], ...[565, 0, 0, 0, 566], ...[567, 110, 0, 111, 568]],
];
/** The settings whose conditions open a set; the first is always there. */
/** Who sees the second set of exclusive pieces. */
const secondSet = setting(431027, condition);
/** Who sees the third set of exclusive pieces. */
const thirdSet = setting(431022, condition);
const OPENS = [null, secondSet, thirdSet];
const BLOOD = 1;
const DRAGON = 2;
/** What the second set is shown on. */
const BLOOD_MODELS = { body: [91418, 91419], weapon: 91609 } as const;
const DRAGON_POWER = 157;
const BOOK = { window: heavenlyBook.type, fromDay: 35 };
/** Who sees the way to the precious pieces. */
const treasureOpen = setting(431030, condition);

const grid = places(Array.from({ length: 25 }, (_, i) => [16 + (i % 5) * 134, 16 + Math.floor(i / 5) * 77] as const));
const set = { kind: 'radio', look: 'row', w: 84, h: 44 } as const;

const RolePop_zhuanShuSkin = skin('RolePop_zhuanShuSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    equipItems: { ...slots, layout: grid },
    huaShenLevel: { kind: 'label', style: 'heading', at: [114, 22], w: 400, align: 'center', stroke: 1.5 },
    group_strip: { ...strip, rows: 'set0 set1 set2 ~ btn_ts btn_bw' },
    set0: { ...set, text: '专属', value: 0 },
    set1: { ...set, text: '热血', value: 1 },
    set2: { ...set, text: '屠龙', value: 2 },
    btn_ts: { ...wayIn, text: '天书' },
    btn_bw: { ...wayIn, text: '宝物' },
  },
});

/** Equipment of one owner only, in three sets. */
export class RolePop_zhuanShu extends withSkin(SeriesPage, RolePop_zhuanShuSkin) {
  /** The set that is shown. */
  btnIndex = 0;
  private readonly sets = new RadioGroup();

  protected override shown() {
    return [[this.equipItems, SETS[this.btnIndex]!]] as const;
  }
  protected override waysIn(): WayIn[] {
    return [
      { button: this.btn_ts, window: BOOK.window, isOpen: () => gd.serv.openDay >= BOOK.fromDay },
      { button: this.btn_bw, window: preciousPieces.type, isOpen: () => Logic.checkCondition(treasureOpen()) },
    ];
  }

  protected override createFigure(): PlainFigure {
    return new PlainFigure(this.roleGro, this.wearer, 1, true);
  }
  protected override showFigure(): void {
    super.showFigure();
    if (this.btnIndex !== BLOOD) return;
    const { animal, sex } = this.figure as PlainFigure;
    animal.changeModel(BLOOD_MODELS.body[sex === 1 ? 0 : 1], AnimationType.Body, 1);
    animal.changeModel(BLOOD_MODELS.weapon, AnimationType.Weapon, 1);
  }

  protected override myCreated(): void {
    super.myCreated();
    for (const button of [this.set0, this.set1, this.set2]) button.group = this.sets;
    this.sets.selectedValue = 0;
    this.listen(this.sets, 'change', button => this.onSelectBtn(Number(button.value)));

    this.hear(gd.player, { attributes: this.updateHuaShenLevel });
  }
  protected override showWorn(changes: unknown): void {
    this.showSeen(changes);
  }

  override refr(): void {
    for (const [at, button] of [this.set0, this.set1, this.set2].entries())
      button.visible = button.includeInLayout = Logic.checkCondition(OPENS[at]?.());
    super.refr();
  }

  private onSelectBtn(index: number): void {
    this.btnIndex = index;
    this.fill();
    this.showFigure();
  }

  protected override fill(): void {
    super.fill();
    this.updateHuaShenLevel();
  }
  private updateHuaShenLevel(): void {
    const attributes = this.wearer === OWN_WORN ? gd.player.attribute : gd.player.otherPlayerAttribute;
    this.huaShenLevel.text = this.btnIndex === DRAGON ? `屠龙之力：${attributes?.[DRAGON_POWER] ?? 0}` : '';
  }
}
