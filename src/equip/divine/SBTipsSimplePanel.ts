import { cm, gd, mStage } from '../../core/live';
import { Button } from '../../engine/Button';
import { Group } from '../../engine/Group';
import { skin, withSkin } from '../../engine/skin';
import { ShenbingModel } from '../../net/modules/ShenbingModel';
import { piecePanel } from '../../tips/equip/ArmTipsSimple';
import { From, Piece } from '../../tips/equip/Piece';
import { TipPanel } from '../../tips/TipPanel';
import { PopUpBase } from '../../ui/PopUpBase';
import { Logic } from '../../util/Logic';
import { divineExchange, divineStrengthening, divineTip } from '../doors';
import type { PartRecord } from './pieces';
import { STRENGTHEN_STONE } from './ShenbingData';

const BUTTON = { w: 126, h: 40, gap: 12 } as const;

/** Tells about a piece in a weapon, and what can be done with it. The next touch closes it. */
export class SBTipsSimplePanel extends withSkin(PopUpBase, skin('SBTipsSimpleSkin', { parts: { grp_tip: {} } })) {
  private readonly btn_0 = new Button({ text: '更 换', look: 'quiet', ...BUTTON });
  private readonly btn_1 = new Button({ look: 'next', ...BUTTON });

  protected override myCreated(): void {
    this.addAutoEventListener(() => divineExchange.toggle({ sbid: this.record.sbid, index: this.record.pos }), this.btn_0);
    this.addAutoEventListener(this.act, this.btn_1);
    this.hear(gd.bag, { items: this.showHint });
  }
  private get record(): PartRecord {
    return divineTip.neededBy(this);
  }
  /** Pieces of a whole weapon grow; those of another one can only leave it. */
  private get canGrow(): boolean {
    const { sbid } = this.record;
    return Logic.checkCondition(cm.shenbing[sbid]?.conditions) && gd.shenbing.isWhole(sbid);
  }

  override refr(): void {
    const { bean } = this.record;
    if (!bean?.config) return;
    this.btn_1.label = this.canGrow ? '强 化' : '脱 下';
    const foot = new Group();
    foot.addChild(this.btn_0);
    foot.addChild(this.btn_1).x = BUTTON.w + BUTTON.gap;
    const panel = new TipPanel({ ...piecePanel(new Piece({ ...bean, fromBean: null }, bean.config, From.shown)), foot });
    this.grp_tip.addChild(panel);
    this.setSize(panel.width, panel.height);
    this.takePlace();
    this.showHint();
    this.listen(mStage, 'tap', () => this.closeUI());
  }

  private showHint(): void {
    this.updateHint(this.btn_1, this.canGrow && !gd.shenbing.isFull(this.record.bean) && gd.bag.getCount(STRENGTHEN_STONE) > 0);
  }

  private act(): void {
    const { sbid, pos } = this.record;
    if (this.canGrow) divineStrengthening.toggle(this.record);
    else ShenbingModel.ins().send6(sbid, pos);
  }
}
