import { rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { RadioButton } from '../../engine/Button';
import type { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { XiuxianModel } from '../../net/modules/XiuxianModel';
import { ShownClip } from '../../ui/figures/ShownClip';
import { costLine } from '../../ui/item/UseConsumptionOb';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import type { XiuxianRow } from './XiuXianData';

/** A level as a tab; the next one can have a red dot. */
class XiuXiuTab extends ItemRenderer<XiuxianRow> {
  private readonly radio = this.addChild(new RadioButton({ look: 'row', w: 150, h: 42 }));
  private readonly dot = this.addChild(new Image('h_hint', 12, 12)).setPosition(140, -2);

  protected override dataChanged(): void {
    this.radio.label = this.data?.name ?? '';
    this.dot.visible = !!this.data && this.data.id === gd.xiuxian.getNextState();
  }
  protected override selectedChanged(): void {
    this.radio.selected = this.selected;
  }
}

const X = 166;

const XiuXianSkin = skin('XiuXianSkin', {
  w: 604,
  h: 484,
  parts: {
    scro_levels: { w: 156, h: 484 },
    list_levels: { in: 'scro_levels', cell: XiuXiuTab, layout: vertical({ gap: 6, padding: 2 }) },
    img_stage: { at: [X, 0], source: 'ui:stage', w: 438, h: 250, touch: false },
    img_figure: { at: [X + 159, 66], source: 'ui:icon:meditation:FFE066', w: 120, h: 120, touch: false },
    grp_eff: { at: [X, 0], w: 438, h: 250, touch: false },
    txt_name: { at: [X, 18], w: 438, align: 'center', size: 21, font: 'title', stroke: 1.5 },
    img_ground: { at: [X, 258], source: 'ui:inset', w: 438, h: 144 },
    txt_gains: { kind: 'gains', at: [X + 16, 270], w: 406, h: 126 },
    img_rule: { at: [X, 412], source: 'ui:rule', w: 438, h: 2 },
    txt_tip: { at: [X, 444], w: 300, style: 'dim', text: '请先达到上一境界' },
    btn_up: { at: [484, 432], look: 'main', text: '突 破', w: 120 },
  },
});
const TAB = 48;
/** As many tabs are seen below the present one. */
const BELOW = 10;

/** The levels of cultivation; the next one can be reached here. */
export class XiuXianPop extends withSkin(UIBase, XiuXianSkin) {
  private figure!: ShownClip;

  protected override myCreated(): void {
    this.figure = new ShownClip(this.grp_eff as Group);
    this.listen(this.list_levels, 'change', () => this.showLevel());
    this.addAutoEventListener(() => {
      gd.xiuxian.reqUp = true;
      XiuxianModel.ins().send3();
    }, this.btn_up);

    this.hear(gd.xiuxian, { levels: this.refr });
    this.hear(gd.bag, { items: this.showCost });
    this.followBag(this.list_levels);
  }

  /** Lists the levels up to the first closed one and goes to the next one to reach. */
  override refr(): void {
    const rows = rowsOf(cm.xiuxian);
    const closed = rows.findIndex(({ condition }) => !Logic.checkCondition(condition));
    const open = closed < 0 ? rows : rows.slice(0, closed);
    const level = gd.xiuxian.getCurLevel();
    this.list_levels.data = open;
    this.list_levels.selectedIndex = Math.min(level, open.length - 1);
    this.scro_levels.scrollV = Math.max(0, Math.min(TAB * Math.min(open.length - BELOW, level), this.scro_levels.maxV));
    this.showLevel();
  }
  private get row(): XiuxianRow | undefined {
    return this.list_levels.selectedItem;
  }

  private showLevel(): void {
    const { row } = this;
    const gains = CommonUtils.attrText(row?.attribute, { nameColor: ink.plain, valueColor: ink.good });
    this.txt_name.text = row?.name ?? '';
    this.txt_gains.tell([gains, row?.txt].filter(Boolean).join('\n'), '');
    this.img_figure.visible = !this.figure.show(`dazuo/eff_dazuo_${row?.effects}`);
    this.showCost();
  }

  private showCost(): void {
    const { row } = this;
    const ahead = (row?.id ?? 0) - gd.xiuxian.getCurLevel();
    this.btn_up.visible = ahead === 1;
    this.txt_tip.visible = ahead > 1;
    this.updateHint(this.btn_up, ahead === 1 && gd.xiuxian.getNextState() > 0);
    this.addUseConsumption(ahead === 1 ? costLine(row?.cost) : null, X, 438);
  }
}
