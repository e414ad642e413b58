import { agreed } from '../../core/Answer';
import { Capability } from '../../core/Capability';
import { CallBack3 } from '../../core/callbacks';
import { alerts, cm, gd, ncm, tips } from '../../core/live';
import type { Touch } from '../../engine/events';
import { type Part, skin, withSkin } from '../../engine/skin';
import { NewnewtianfuModel } from '../../net/modules/NewnewtianfuModel';
import { PAGE, slots } from '../../ui/growthSlots';
import { iconOf } from '../../ui/item/itemTip';
import { UIBase } from '../../ui/UIBase';
import { Lang } from '../../util/Lang';

const low = { look: 'quiet', w: 100, h: 40 } as const;
/** What pages of talents have below the tree. */
export const talentParts = {
  txt_empty: { at: [0, 30], w: PAGE.w, align: 'center', style: 'dim', text: '暂无天赋' },
  txt_hint1: { at: [0, 388], w: PAGE.w, h: 20, align: 'center', style: 'dim' },
  img_rule: slots.rule,
  tf_icon: { kind: 'image', at: [0, 438], w: 30, h: 30 },
  txt_tfd: { at: [38, 438], w: 120, h: 30, valign: 'middle', style: 'strong' },
  btn_suit: { at: [232, 434], text: '天赋套装', ...low, w: 112 },
  btn_cz: { at: [352, 434], text: '重 置', ...low },
  btn_qh: { at: [460, 432], look: 'main', text: '启用此页', w: 144 },
} as const satisfies Record<string, Part>;

const TalentPageSkin = skin('TalentPageSkin', { ...PAGE, parts: talentParts });

const RULES = 6064;
const SUIT_TIP = 38;
const TALENTS = 5;

/** What all pages of talents do: they ask for the tree, show what it costs, and reset or use it. */
export class TalentPage extends withSkin(UIBase, TalentPageSkin) {
  /** What the talents are learned with, and the panels that a reset clears. */
  protected readonly tfItemId: number = 0;
  protected readonly panels: number[] = [];

  protected get currCls(): number {
    return 1;
  }
  /** Draws the nodes, once the zone has told of them. */
  protected showTree(): void {}
  /** Which nodes the bag pays for now. */
  protected showHints(): void {}

  protected override myCreated(): void {
    this.txt_hint1.html = Lang.getId(RULES);
    this.tf_icon.source = iconOf(cm.item[this.tfItemId] ?? {});
    this.addAutoEventListener(() => this.reset(), this.btn_cz);
    this.addAutoEventListener(() => this.use(), this.btn_qh);
    this.listen(this.btn_suit, Capability.mobileUI ? 'tap' : 'over', touch => this.tellSuit(touch));
    if (!Capability.mobileUI) this.listen(this.btn_suit, 'out', () => tips.closeTip());

    const changed = () => {
      this.showTree();
      this.showRows();
      this.showCount();
    };
    this.hear(gd.tianf, { all: changed, node: changed, points: this.showCount });
    this.hear(gd.bag, {
      items: () => {
        this.showCount();
        this.showHints();
      },
    });
  }
  override refr(): void {
    NewnewtianfuModel.ins().send3(this.currCls);
    this.showCount();
    this.showRows();
  }

  /** Whether there are talents to see. */
  protected get hasRows(): boolean {
    return true;
  }
  private showRows(): void {
    this.txt_empty.visible = !this.hasRows;
    this.btn_qh.enabled = this.hasRows;
  }
  private showCount(): void {
    this.txt_tfd.text = gd.bag.getCount(this.tfItemId, true);
  }
  private reset(): void {
    const send = () => NewnewtianfuModel.ins().send5(this.currCls, this.panels);
    alerts.showAlert('确认重置当前天赋页？', '', ['取消', '确认'], new CallBack3(answer => void (agreed(answer) && send())));
  }
  private use(): void {
    if (gd.tianf.validCls === this.currCls) ncm.err('当前天赋页已生效');
    else NewnewtianfuModel.ins().send7(this.currCls);
  }
  private tellSuit(touch: Touch): void {
    const { x, y } = this.btn_suit.localToGlobal();
    tips.showTips(SUIT_TIP, { lv: gd.tianf.levelSum(this.currCls), type: TALENTS }, 3, x, y);
    if (Capability.mobileUI) touch.stop();
  }
}
