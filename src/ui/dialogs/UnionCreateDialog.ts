import { condition, cost, lists, named, setting, texts } from '../../config/setting';
import { splitNum } from '../../config/split';
import { waysToGet } from '../../core/doors';
import { gd, ncm } from '../../core/live';
import { Vars } from '../../core/settings';
import { skin, withSkin } from '../../engine/skin';
import { UnionModel } from '../../net/modules/UnionModel';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';
import { getCol, ink } from '../../util/logic/colours';
import { costLine } from '../item/UseConsumptionOb';
import { PopUpBase } from '../PopUpBase';
import { lightSteps } from './CountPicker';

const PROMPT = '请输入行会名称';

const UnionCreateSkin = skin('UnionCreateDialogSkin', {
  frame: 'dialog',
  title: '创建行会',
  w: 440,
  h: 376,
  parts: {
    textinput: { kind: 'input', at: [24, 66], w: 392, h: 40, maxChars: 7, prompt: PROMPT },
    txt_costCaption: { at: [24, 166], style: 'dim', text: '创建消耗' },
    txt_conditionCaption: { at: [24, 124], style: 'dim', text: '创建条件' },
    txt_condition: { at: [100, 124], w: 212 },
    txt_limitCaption: { at: [24, 202], style: 'dim', h: 34, valign: 'middle', text: '入会等级' },
    grp_limit: { at: [100, 202] },
    btn_less: { in: 'grp_limit', look: 'minus' },
    txt_limit: { in: 'grp_limit', at: [40, 0], w: 90, h: 34, align: 'center', valign: 'middle', style: 'strong' },
    btn_more: { in: 'grp_limit', at: [136, 0], look: 'plus' },
    cbox_auto: { kind: 'check', at: [24, 250], text: '自动同意入会申请' },
    btn_buy: { right: 24, at: [0, 120], text: '获取材料', look: 'quiet', w: 96, h: 30 },
    btn_create: { horizontalCenter: 0, bottom: 20, text: '创建', look: 'main', w: 170 },
  },
});

/** Who can found a guild. */
const founders = setting(2, condition);
/** What it costs to found a guild. */
const foundingCost = setting(3, cost);
/** Platforms on which others can found a guild, and the words that say so. */
const foundersByPlatform = setting(31, lists('&', named('platform#conditions#words', texts())));
const LEVEL_STEP = 10;
const HIGHEST = 100;

/** Founds a guild: its name, who may join, and what it costs. */
export class UnionCreateDialog extends withSkin(PopUpBase, UnionCreateSkin) {
  /** Who wants to join needs this level; 0 lets everybody in. */
  private limitLevel = 0;

  protected override myCreated(): void {
    this.textinput.promptDisplay.color = getCol(175);
    this.addAutoEventListener(this.onCjClickHandler, this.btn_create);
    this.addAutoEventListener(() => this.showLevelGrp(this.limitLevel - LEVEL_STEP), this.btn_less);
    this.addAutoEventListener(() => this.showLevelGrp(this.limitLevel + LEVEL_STEP), this.btn_more);
    this.addAutoEventListener(() => waysToGet.open(null, splitNum(foundingCost())[0]), this.btn_buy);

    this.hear(gd.bag, { items: this.updateCost });
  }

  override refr(): void {
    const own = foundersByPlatform().find(([platform]) => platform === String(Vars.platform));
    const needed = own ? own[1] : founders();
    this.txt_condition.text = (own ? own[2] : Logic.getConditionListShow(needed, '')) || '无';
    this.txt_condition.color = Logic.checkCondition(needed) ? ink.good : ink.bad;
    this.updateCost();
    this.showLevelGrp(this.limitLevel);
    this.cbox_auto.selected = true;
  }

  private updateCost(): void {
    this.addUseConsumption(costLine(foundingCost(), { caption: ' ', priceOnly: true, leads: true }), 100, 160);
  }

  private showLevelGrp(level: number): void {
    this.limitLevel = level;
    lightSteps({ less: this.btn_less, more: this.btn_more }, level, 0, HIGHEST);
    this.txt_limit.text = this.limitLevel ? `${this.limitLevel}级` : '不限';
  }

  private onCjClickHandler(): void {
    const name = this.textinput.text;
    const fault = name === '' ? '名字为空' : name === PROMPT ? PROMPT : '';
    if (fault) {
      ncm.err(Lang.get(fault));
      return;
    }
    UnionModel.ins().send4(name, 1, this.cbox_auto.selected ? 1 : 0, this.limitLevel);
    this.closeUI();
  }
}
