import { DirectionType } from '../../core/DirectionType';
import { cm, gd } from '../../core/live';
import { title_type } from '../../core/title_type';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { Action } from '../../scene/AnimationType';
import { UIMonsterAnimation } from '../../scene/preview/UIMonsterAnimation';
import { UIPlayerAnimation } from '../../scene/preview/UIPlayerAnimation';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import { Logic } from '../../util/Logic';

const WIDTH = 260;
const HEIGHT = 383;
/** A figure's preview point is the corner of its picture. */
const FIGURE = { x: -99, y: 30 };
const FEET = { x: WIDTH / 2, y: 300 };
/** Files of entrances have room around them. */
const ENTRANCE = { x: 606, y: 582 };
const KEY = { w: 44, h: 44, gap: 8 };

/** Kinds that a character wears; all others stand by themselves. */
const WORN: readonly number[] = [
  ...[title_type.cloth, title_type.weapon, title_type.zuoqi, title_type.matrix, title_type.shouhu],
  ...[title_type.dun, title_type.chibang],
];

/** The picture area of an appearance: how it looks on the player, or by itself. Looks with an entrance come for both sexes. */
export class LookPreview extends Group {
  private readonly row;
  private readonly scene = new Group();
  private readonly other = new Image(null, KEY.w, KEY.h);
  private showSex: number = gd.player.sex;
  private shown: { dispose(): void }[] = [];

  constructor(private readonly titleId: number) {
    super();
    this.row = cm.title[titleId];
    this.addChild(new Image('ui:stage', WIDTH - 16, HEIGHT - 16)).setPosition(8, 8);
    this.addChild(this.scene).touchChildren = false;
    this.setSize(WIDTH, HEIGHT);
    if (this.row?.entermodel) {
      this.addChild(this.other).setPosition(WIDTH - KEY.w - KEY.gap - 8, HEIGHT - KEY.h - KEY.gap - 8);
      this.other.on('tap', touch => {
        touch.stop();
        this.showSex = 3 - this.showSex;
        this.enter();
      });
    }
    this.enter();
  }

  /** A look with an entrance makes it first. */
  private enter(): void {
    this.empty();
    this.other.source = `ui:face:${gd.player.career}:${3 - this.showSex}`;
    const entrance = this.row?.entermodel ? Logic.getEnterAnimModel(this.titleId, this.showSex) : 0;
    if (!cm.effect[entrance]) return this.showModel();
    const effect = new UISceneEffectAnimation().setPosition(ENTRANCE.x, ENTRANCE.y);
    this.shown.push(effect);
    effect.init(this.scene, entrance, 100, -1, 1, 1, () => this.showModel());
  }

  private showModel(): void {
    const { row, scene } = this;
    if (!row) return;
    const model = Logic.getModleBySex(this.showSex, row.model);
    if (WORN.includes(row.type)) this.showWorn(row.type);
    else if (model) {
      const animal = new UIMonsterAnimation();
      animal.init2(scene, model, Action.SHOW, DirectionType.DOWN, undefined, { name: row.name });
      this.shown.push(Object.assign(animal, FEET));
    } else {
      const name = new Label({ text: row.name ?? '', font: 'title', size: 27, color: '#FFF0C4', stroke: 2, align: 'center' });
      name.width = WIDTH;
      this.shown.push(scene.addChild(name).setPosition(0, HEIGHT / 2 - 40));
    }
    if (!row.specially) return;
    const effect = new UISceneEffectAnimation().setPosition(FEET.x, HEIGHT / 2);
    effect.init(scene, row.specially);
    this.shown.push(effect);
  }

  private showWorn(type: number): void {
    const { titleId } = this;
    const { equipInfo, fashionId, weaponId } = gd.player;
    const at = (slot: number): number => Logic.getStarItemIdByEquip(equipInfo[slot]);
    const as = (kind: number, otherwise = 0): number => (type === kind ? titleId : otherwise);
    const doll = new UIPlayerAnimation(this.scene);
    const clothes = as(title_type.cloth, fashionId);
    const looks = [clothes, as(title_type.weapon, weaponId)] as const;
    const [wing, mount, formation, shield] = [title_type.chibang, title_type.zuoqi, title_type.matrix, title_type.dun].map(kind =>
      as(kind),
    );
    const guard = type === title_type.shouhu ? Logic.getShouHuModel(titleId) : 0;
    const hat = at(414) || at(4);
    doll.init2(this.showSex, at(1), at(5), at(415), hat, at(406), ...looks, 1, 0, 1, wing, mount, 0, formation, 0, shield, false, 0, guard);
    this.shown.push(Object.assign(doll, FIGURE));
  }

  private empty(): void {
    for (const one of this.shown.splice(0)) one.dispose();
  }

  override dispose(): void {
    this.empty();
    super.dispose();
  }
}
