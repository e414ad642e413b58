import { type Cell, rowsOf } from '../../config/cm';
import type { ZhanchongRow } from '../../config/rows';
import { companionLooks } from '../../core/doors';
import { cm, gd } from '../../core/live';
import type { Touch } from '../../engine/events';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ServantModel } from '../../net/modules/ServantModel';
import { UIMonsterAnimation } from '../../scene/preview/UIMonsterAnimation';
import { poseCreature } from '../../ui/figures/BossFigure';
import { COST, costLine, numbered, PAGE, slots } from '../../ui/growthSlots';
import { buffIcon, buffWords, tellOnTap } from '../../ui/tellOnTap';
import { UIBase } from '../../ui/UIBase';
import { gainLines } from '../../util/gains';
import { STARS, ZhanChongItem } from './ZhanChongItem';

declare module '../../config/rows' {
  interface ZhanchongRow {
    group: number;
    monsters: number;
    attribute?: Cell;
    percentage?: Cell;
    /** The skill of the pet. */
    buff?: number;
  }
}

const X = 140;
const STAGE = { w: 214, h: 400 };

const ZhanChongPanelSkin = skin('ZhanChongPanelSkin', {
  ...PAGE,
  parts: {
    showList: { kind: 'list', w: 134, h: 400, scroll: 'down', cell: ZhanChongItem, layout: vertical({ gap: 6 }) },
    img_stage: { ...slots.stage, at: [X, 0], ...STAGE },
    lab_name: { ...slots.title, at: [X, 16], w: STAGE.w },
    ...numbered('star', STARS, star => ({ kind: 'image', at: [X + 22 + (star - 1) * 36, 50], w: 26, h: 26 })),
    grp_model: { at: [X + STAGE.w / 2 - 125, 76], touch: false },
    img_huanhua: { source: 'zc_state2', at: [X + 67, 348], w: 80, h: 30 },
    btn_huanhua: { at: [X + 52, 340], text: '出 战', look: 'next', w: 110 },
    img_side: slots.side,
    txt_now: { ...slots.nowHeading, text: '属性' },
    cur_att: { ...slots.gains, h: 190 },
    txt_skill: { ...slots.nextHeading, at: [376, 256], text: '技能' },
    skill: { at: [376, 288], w: 204, h: 52 },
    icon: { kind: 'image', in: 'skill', w: 52, h: 52 },
    skill_txt: { kind: 'label', in: 'skill', at: [64, 0], w: 140, h: 52, valign: 'middle', style: 'strong' },
    btn_fashion: { at: [376, 352], text: '幻化', look: 'quiet', w: 96, h: 36 },
    img_rule: slots.rule,
    btn_up: slots.button,
  },
});
/** Where the pet stands in its group. */
const ROOM = { x: 125, y: 250, w: 168, h: 190 };

/** The war pets: each group rises to five stars, and one of them goes out with its master. */
export class ZhanChongPanel extends withSkin(UIBase, ZhanChongPanelSkin) {
  private readonly figure = new UIMonsterAnimation();

  protected override myCreated(): void {
    this.skill.touchArea = true;
    this.listen(this.showList, 'change', () => this.fill());
    this.addAutoEventListener(() => ServantModel.ins().send9(this.group), this.btn_up);
    this.addAutoEventListener(() => ServantModel.ins().send11(this.group), this.btn_huanhua);
    this.addAutoEventListener(() => companionLooks.toggle(), this.btn_fashion);
    this.addAutoEventListener((touch: Touch) => tellOnTap(touch, buffWords(this.seen?.buff ?? 0)), this.skill);

    this.hear(gd.zhanchong, {
      pets: () => {
        this.showList.redraw();
        this.fill();
      },
    });
    this.hear(gd.angler, { hints: this.showHint });
    this.hear(gd.bag, { items: this.showHint });
    this.followBag(this.showList);
  }

  override refr(): void {
    this.showList.data = rowsOf(cm.zhanchong).flatMap(levels => levels[1] ?? []);
    // A pet whose item was just used is the one to see.
    this.showList.selectedIndex = Math.max(0, gd.bag.useZhanChongItem - 1);
    gd.bag.useZhanChongItem = 0;
    this.fill();
  }
  private showHint(): void {
    this.updateHint(this.btn_fashion, gd.angler.ishlsCosPlayUpHit);
    this.updateHint(this.btn_up, gd.angler.checkFinishByCost(this.rowAt(1)?.cost));
  }

  private get group(): number {
    return this.showList.selectedItem?.group ?? 0;
  }
  private rowAt(step: number): ZhanchongRow | undefined {
    return cm.zhanchong[this.group]?.[(gd.zhanchong.battlePets[this.group] ?? 0) + step];
  }
  /** What the pet is, or what it would be once it is activated. */
  private get seen(): ZhanchongRow | undefined {
    return this.rowAt(0) ?? this.rowAt(1);
  }

  private fill(): void {
    const { group, seen } = this;
    const level = gd.zhanchong.battlePets[group] ?? 0;
    const isOut = group === gd.zhanchong.nowGroup;
    for (const star of STARS) this[`star${star}`].source = star <= level ? 'zc_star2' : 'zc_star1';
    this.img_huanhua.visible = isOut && level > 0;
    this.btn_huanhua.visible = !isOut && level > 0;
    this.lab_name.text = cm.getMonsterConfig(seen?.monsters ?? 0)?.name;
    const pet = cm.monster[seen?.monsters ?? 0];
    if (pet) poseCreature(this.figure, this.grp_model, { name: pet.name, model: Number(pet.model) || 0 }, ROOM);
    else this.figure.dispose();
    this.cur_att.tell(gainLines(seen?.attribute, seen?.percentage), '');
    this.skill.visible = this.txt_skill.visible = !!seen?.buff;
    this.skill_txt.text = cm.buff[seen?.buff ?? 0]?.buffName;
    this.icon.source = buffIcon(seen?.buff ?? 0);
    this.icon.filter = level ? null : 'grey';
    this.showCost(level, this.rowAt(1));
  }
  private showCost(level: number, next: ZhanchongRow | undefined): void {
    this.btn_up.label = next ? (level ? '升 级' : '激 活') : '已满级';
    this.btn_up.enabled = !!next;
    this.addUseConsumption(costLine(next?.cost), COST.x, COST.y);
    this.showHint();
  }
}
