import type { Cell } from '../../config/cm';
import type { DujieRow } from '../../config/rows';
import { splitCosts } from '../../config/split';
import { cm, gd } from '../../core/live';
import { Image } from '../../engine/Image';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { ShownClip } from '../../ui/figures/ShownClip';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { numbered, PAGE, slots } from '../../ui/growthSlots';
import { TextPanel } from '../../ui/TextPanel';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { quickGetItem } from '../../util/quickGetItem';

declare module '../../config/rows' {
  interface DujieRow {
    reinLevel?: number;
    /** Balls that burn within the level. */
    pointLevel?: number;
    attribute?: Cell;
    /** Stands in place of the button while the step is closed, and the way to open it. */
    txt?: string;
    deliver?: Cell;
  }
}

const BALLS = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9] as const;
const BALL = 48;
const STAGE = { w: PAGE.w, h: 400 };
const FEET = { x: 302, y: 276 };
/** The balls hang in a ring around the character, the first one on top. */
function place(ball: number): [x: number, y: number] {
  const angle = (ball / BALLS.length) * 2 * Math.PI - Math.PI / 2;
  return [Math.round(302 + 220 * Math.cos(angle)) - BALL / 2, Math.round(176 + 134 * Math.sin(angle)) - BALL / 2];
}
/** Where the operator's animation of a ball lies from its corner. */
const BALL_CLIP = { x: -55, y: -50, scale: 1 };

const DuJiePanelSkin = skin('DuJiePanelSkin', {
  ...PAGE,
  parts: {
    img_stage: { ...slots.stage, ...STAGE },
    group_cloud: { at: [302, 186], touch: false },
    group_figure: { ...STAGE, touch: false },
    ...numbered('ball', BALLS, ball => ({ kind: 'group', at: place(ball), w: BALL, h: BALL, touch: false })),
    txt_level: { ...slots.title, at: [202, 346], w: 200 },
    txt_point: { at: [202, 374], w: 200, align: 'center', style: 'strong', stroke: 1.5 },
    btn_attr: { at: [508, 12], look: 'quiet', text: '属性', w: 84, h: 36 },
    img_rule: slots.rule,
    txt_condition: { at: [0, 438], w: 470, h: 32, valign: 'middle', size: 15 },
    group_progress: { at: [0, 424], w: 330, h: 48 },
    txt_xiuwei: { in: 'group_progress', w: 330 },
    bar_xiuwei: { in: 'group_progress', at: [0, 28], w: 330, h: 12 },
    txt_get: { at: [346, 444], w: 120, size: 15 },
    btn_up: { ...slots.button, text: '渡 劫' },
  },
});

/** The tribulation: ten balls a level, each for cultivation that the player has gathered. */
export class DuJiePanel extends withSkin(UIBase, DuJiePanelSkin) {
  private readonly bubble = new TextPanel(320, 340);

  protected override myCreated(): void {
    this.addChild(this.bubble).setPosition(142, 30);
    this.txt_get.html = Html.str('获取修为', ink.good, true);
    new ShownClip(this.group_cloud).show('dj_cloud');
    new StandingFigure(this.group_figure, FEET.x, FEET.y).showWorn();
    for (const ball of BALLS) {
      const group = this[`ball${ball}`];
      if (!new ShownClip(group, BALL_CLIP).show('dj_ball')) group.addChild(new Image('ui:icon:dragon-orb:74D6F5', BALL, BALL));
    }
    this.txt_get.touchEnabled = this.txt_condition.touchEnabled = true;
    this.addAutoEventListener(() => RoleModel.ins().send82(), this.btn_up);
    this.addAutoEventListener(() => this.cost && quickGetItem(this.cost[0]), this.txt_get);
    this.addAutoEventListener(() => this.follow(), this.txt_condition);
    this.addAutoEventListener(() => this.bubble.show('渡劫属性', this.attributes()), this.btn_attr);

    this.hear(gd.player, {
      tribulationResult: (data: unknown) => {
        CommonUtils.showonceEffect(data === 1 ? 'clSuc_eff' : 'clFail_eff', this, FEET.x, 186);
        gd.bag.checkAllEquip();
      },
      tribulation: this.updateView,
    });
    this.hear(gd.bag, { items: this.updateView });
    this.hear(gd.angler, { hints: () => this.updateHint(this.btn_up, gd.angler.dujieHint) });
  }
  override refr(): void {
    this.updateView();
  }

  private rowAt(step: 0 | 1): DujieRow | undefined {
    return cm.dujie[(gd.player.duJieCfgId || 1) + step];
  }
  private get cost() {
    return splitCosts(this.rowAt(1)?.cost)[0];
  }

  private updateView(): void {
    const [now, next] = [this.rowAt(0), this.rowAt(1)];
    const { cost } = this;
    const isOpen = !!next && Logic.checkCondition(next.condition);
    const lit = now?.pointLevel ?? 0;
    this.txt_level.text = `${now?.reinLevel ?? 0}重天劫`;
    this.txt_point.text = `${lit}/${BALLS.length}`;
    for (const ball of BALLS) this[`ball${ball}`].filter = ball < lit ? null : 'grey';
    this.btn_up.visible = isOpen;
    this.group_progress.visible = this.txt_get.visible = isOpen && !!cost;
    this.txt_condition.visible = !!next && !isOpen;
    this.txt_condition.html = Html.str(next?.txt || '', ink.good, true);
    if (cost) {
      const [itemId, need] = cost;
      const held = gd.bag.getCount(itemId, true);
      this.txt_xiuwei.html = `渡劫修为: ${held < need ? Html.str(held, ink.bad) : held}/${need}`;
      this.bar_xiuwei.value = held / need;
    }
    this.updateHint(this.btn_up, gd.angler.dujieHint);
  }

  /** Goes where the condition of the next step can be met. */
  private follow(): void {
    const link = cm.iconLinker[String(this.rowAt(1)?.deliver)]?.link;
    if (link) Logic.checkLinkOpen2(link);
  }

  private attributes(): string {
    const now = CommonUtils.getUIShowAttr(this.rowAt(0)?.attribute);
    const next = CommonUtils.getUIShowAttr(this.rowAt(1)?.attribute, false);
    return ['当前属性', now || '暂无', '', '下阶属性', next || '已满阶'].join('\n');
  }
}
