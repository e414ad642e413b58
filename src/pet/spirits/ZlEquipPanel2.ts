import type { Cell } from '../../config/cm';
import { condition, numbers, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { Answer, question } from '../../core/Answer';
import { activities } from '../../core/doors';
import { activityTimes, cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { NewzhanlingModel } from '../../net/modules/NewzhanlingModel';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { COST, costLine, PAGE, SUBJECT, slots, stepLine } from '../../ui/growthSlots';
import { buffIcon, buffWords } from '../../ui/tellOnTap';
import { UIBase } from '../../ui/UIBase';
import { type Gains, gainText } from '../../util/gains';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { levelParts, spiritPieces } from './levelParts';
import { PieceTips } from './PieceTips';

declare module '../../config/rows' {
  interface ZhanlingtwoRow extends Gains {
    level: number;
    /** "buff#…" */
    buff?: Cell;
    /** The effect that shows the spirit. */
    model?: number;
  }
}

const arrow = { kind: 'button', look: 'bare', iconSize: 26, w: 44, h: 44 } as const;

const ZlEquipSkin2 = skin('ZlEquipSkin2', {
  ...PAGE,
  parts: {
    ...levelParts,
    img_spirit: { ...SUBJECT, source: 'ui:subject:tiger-head:FFE066' },
    img_left: { ...arrow, icon: 'ui:arrow.left', at: [92, 346] },
    img_right: { ...arrow, icon: 'ui:arrow.right', at: [214, 346] },
    lab_tip: { ...slots.title, at: [75, 44], w: 200, size: 14, font: undefined },
  },
});

const TEN = 10;
/** Who is told of the card that lifts the war spirit to a higher rank at once. */
const cardOpen = setting(145003, condition);
/** The ranks to which these cards lift it. */
const cardRanks = setting(145004, numbers());
const ACTIVITY = 500_288;
const HUB = { page: 120 } as const;
/** Before a rank of the war spirit is paid for while a card could be had that lifts it at once (setting 145004). Who ticks the box and agrees isn't asked again. */
const askToRise = question(1208);

/** The rank of the war spirit; its earlier looks can be seen again. */
export class ZlEquipPanel2 extends withSkin(UIBase, ZlEquipSkin2) {
  /** Each look serves ten ranks. */
  private look = 0;
  private effect!: ShownEffect;
  private readonly tips = new PieceTips(this);

  protected override myCreated(): void {
    this.equip_list.selectable = false;
    this.listen(this.equip_list, 'itemTap', ({ item }) => this.tips.touched(item));
    this.effect = new ShownEffect(this.grp_model, 175, 300);
    this.addAutoEventListener(() => this.browse(-1), this.img_left);
    this.addAutoEventListener(() => this.browse(1), this.img_right);
    this.lab_tip.touchEnabled = true;
    this.addAutoEventListener(openCard, this.lab_tip);
    this.addAutoEventListener(this.rise, this.btn_up);

    this.hear(gd.player, {
      worn: () => {
        this.equip_list.data = spiritPieces();
        this.showHint();
      },
      power: this.fill,
    });
    this.hear(gd.zhanling, { spirit: this.fill });
    this.hear(gd.angler, { hints: this.showHint });
  }

  override refr(): void {
    this.equip_list.data = spiritPieces();
    this.fill();
    this.showHint();
  }
  private showHint(): void {
    this.updateHint(this.btn_up, gd.zhanling.checkZhanlingUp2());
  }

  private fill(): void {
    const level = gd.zhanling.zlLevel2;
    const [now, next] = [cm.zhanlingtwo[level], cm.zhanlingtwo[level + 1]];
    if (!now) return;
    const isOpen = !!next && Logic.checkCondition(next.condition);
    this.txt_level.text = `${level}阶`;
    this.txt_steps.text = stepLine(`${level}阶`, next && `${next.level}阶`);
    this.txt_gains.tellStep(gainText(now, true), next && gainText(next, false));
    this.btn_up.label = next ? '升 级' : '已满级';
    this.btn_up.enabled = isOpen;
    this.txt_condition.visible = !!next && !isOpen;
    this.txt_condition.text = Logic.getConditionListShow(next?.condition);
    this.addUseConsumption(costLine(now.cost), COST.x, COST.y);
    const [buff] = splitNum(now.buff);
    if (buff) {
      this.img_buff.source = buffIcon(buff);
      this.txt_buff.html = buffWords(buff);
    }
    this.look = this.ownLook;
    this.showModel(now.model);
    this.showCard();
  }

  // The looks

  private get ownLook(): number {
    return Math.max(0, Math.floor((gd.zhanling.zlLevel2 - 1) / TEN));
  }
  private browse(step: number): void {
    this.look += step;
    this.showModel(cm.zhanlingtwo[TEN * this.look + 1]?.model);
  }
  private showModel(model = 0): void {
    this.img_spirit.visible = !this.effect.show(model);
    this.img_left.visible = this.look > 0;
    this.img_right.visible = this.look < this.ownLook && !!cm.zhanlingtwo[TEN * (this.look + 1) + 1];
  }

  // The card that leads to a higher rank at once

  private showCard(): void {
    const ranks = cardRanks();
    const last = ranks.findLastIndex(rank => rank <= gd.zhanling.zlLevel2);
    const next = last < 0 ? undefined : ranks[last + 1];
    this.lab_tip.visible = next !== undefined && Logic.checkCondition(cardOpen());
    this.lab_tip.runs = [{ text: `获取直升卡，直升${next}阶战灵`, color: ink.good, underline: true }];
  }
  /** Who could get the card is asked before paying for a rank. */
  private rise(): void {
    const send = () => NewzhanlingModel.ins().send15();
    if (!this.lab_tip.visible || !gd.zhanling.zlUpTip) return send();
    const answered = (answer: number): void => {
      if (answer === Answer.AGREE_SELECT) gd.zhanling.zlUpTip = false;
      if (answer === Answer.AGREE || answer === Answer.AGREE_SELECT) send();
    };
    askToRise.answered(answered);
  }
}

function openCard(): void {
  const row = cm.activitys[ACTIVITY];
  if (!activityTimes.checkActivityState(row as never) || !Logic.checkCondition(row?.conditions)) return;
  activities.open(null, HUB.page, ACTIVITY);
}
