import type { ZhanlingupRow } from '../../config/rows';
import { limitedGift } from '../../core/doors';
import { cm, gd } from '../../core/live';
import type { Touch } from '../../engine/events';
import { skin, withSkin } from '../../engine/skin';
import { NewzhanlingModel } from '../../net/modules/NewzhanlingModel';
import { COST, costLine, numbered, PAGE, stepLine } from '../../ui/growthSlots';
import { WornTaps } from '../../ui/item/WornTaps';
import { repeatWhileHeld } from '../../ui/repeatWhileHeld';
import { buffIcon, buffWords } from '../../ui/tellOnTap';
import { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { type Gains, gainLines } from '../../util/gains';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { tellFit } from '../forms/fit';
import { Rider } from '../forms/Rider';
import { levelParts, spiritPieces } from './levelParts';

declare module '../../config/rows' {
  interface ZhanlingupRow extends Gains {
    level: number;
    buff?: number;
  }
}
const FITS = [0, 1, 2, 3] as const;
/** What each icon stands for: the percent it begins with, its number in the tooltip, and its picture. */
const STEPS = [
  { percent: 200, index: 0, icon: 'horseshoe' },
  { percent: 300, index: 1, icon: 'paw' },
  { percent: 400, index: 3, icon: 'horse-head' },
  { percent: 500, index: 4, icon: 'feathered-wing' },
] as const;

const ZlEquipSkin = skin('ZlEquipSkin', {
  ...PAGE,
  parts: {
    ...levelParts,
    lab_active: { at: [376, 376], w: 48, size: 11, align: 'center', color: '#FF7A66', text: '未激活', visible: false },
    ...numbered('buff_icon', FITS, i => ({
      kind: 'image',
      source: `ui:icon:${STEPS[i].icon}:FFE066`,
      at: [83 + i * 48, 350],
      w: 40,
      h: 40,
    })),
    btn_act: { at: [228, 436], text: '限时礼包', look: 'next', w: 112, h: 36, visible: false },
  },
});

const GIFT = 500_397;
const BOUGHT = 1;
/** While a level has no buff of its own, the one of this level is shown. */
const LAST_BUFF = 100;

/** How well the mounts fit their rider: a level for all of them. */
export class ZlEquipPanel extends withSkin(UIBase, ZlEquipSkin) {
  private rider!: Rider;

  protected override myCreated(): void {
    new WornTaps(this).onLists(this.equip_list);
    this.rider = new Rider(this.grp_model, 175, 318, 0.84);
    const answered = repeatWhileHeld(this, this.btn_up, { act: () => NewzhanlingModel.ins().send1() });
    for (const i of FITS) {
      this[`buff_icon${i}`].touchEnabled = true;
      this.addAutoEventListener(touch => this.tellFit(i, touch), this[`buff_icon${i}`]);
    }
    this.addAutoEventListener(() => limitedGift.open(null, GIFT), this.btn_act);

    this.hear(gd.player, {
      worn: () => {
        this.equip_list.data = spiritPieces();
        this.showHint();
      },
      power: this.fill,
    });
    this.hear(gd.zhanling, {
      mount: () => {
        this.fill();
        answered();
      },
    });
    this.hear(gd.angler, { hints: this.showHint });
    this.hear(gd.activity, { hints: this.showHint, gifts: this.showGift });
  }

  override refr(): void {
    this.equip_list.data = spiritPieces();
    this.fill();
    this.showHint();
    this.showGift();
  }
  private showHint(): void {
    this.updateHint(this.btn_up, gd.zhanling.checkZhanlingUp(), 17);
  }

  private fill(): void {
    const level = gd.zhanling.zlLevel;
    const [now, next] = [cm.zhanlingup[level], cm.zhanlingup[level + 1]];
    if (!now) return;
    this.txt_level.text = `契合度 ${level}%`;
    this.txt_steps.text = stepLine(`${level}%`, next && `${next.level}%`);
    this.txt_gains.tellStep(
      gainLines(now.attribute, now.percentage),
      next && gainLines(next.attribute, next.percentage, ink.plain, ink.good),
    );
    this.addUseConsumption(costLine(now.cost), COST.x, COST.y);
    this.showButton(next);
    this.showBuff(now);
    for (const i of FITS) this[`buff_icon${i}`].filter = level < STEPS[i].percent ? 'grey' : null;
    this.rider.show(now.title || next?.title || 0);
  }
  private showButton(next: ZhanlingupRow | undefined): void {
    const isOpen = !!next && Logic.checkCondition(next.condition);
    this.btn_up.label = next ? '升 级' : '已满级';
    this.btn_up.enabled = isOpen;
    this.txt_condition.visible = !!next && !isOpen;
    this.txt_condition.text = Logic.getConditionListShow(next?.condition);
  }
  private showBuff({ buff }: ZhanlingupRow): void {
    const shown = buff || cm.zhanlingup[LAST_BUFF]?.buff || 0;
    this.img_buff.source = buffIcon(shown);
    this.img_buff.filter = buff ? null : 'grey';
    this.txt_buff.html = buffWords(shown);
    this.lab_active.visible = !buff && !!shown;
  }

  private tellFit(i: (typeof FITS)[number], touch: Touch): void {
    tellFit(touch, 0, STEPS[i], gd.zhanling.zlLevel);
  }

  /** An offer that ends, until it is bought. */
  private showGift(): void {
    const offer = gd.activity.limitGiftInfo[GIFT];
    const isOver = !!offer && offer.time > 0 && Math.ceil(offer.time - DateUtil.serverNow() / 1000) <= 0;
    this.btn_act.visible = !!offer && offer.isBuy !== BOUGHT && !isOver;
    this.updateHint(this.btn_act, this.btn_act.visible);
  }
}
