import { gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { withSkin } from '../../engine/skin';
import { VipModel } from '../../net/modules/VipModel';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { footButton, NpcPanel, panelSkin, WIDTH } from './NpcPanel';

const COOLDOWN = 1041;
const FREE = 1040;

const NpcCleanRedNameDialogSkin = panelSkin('NpcCleanRedNameDialogSkin', ['txt_special0', 'btn_clean'], {
  txt_special0: { size: 17, w: WIDTH, align: 'center' },
  btn_clean: { ...footButton, text: '洗去红名' },
});

/** Offers to clear the player's name of killings, and shows when that is possible again. */
export class NpcCleanRedNameDialog extends withSkin(NpcPanel, NpcCleanRedNameDialogSkin) {
  private timeKey = 0;

  protected override initBase(): void {
    super.initBase();
    this.hear(gd.player, { punishment: this.showCDTime });
    this.txt_desc.on('link', ({ href }) => this.onLink(href));
    this.btn_clean.on('tap', () => VipModel.ins().send72());
  }

  protected override offer(): void {
    this.canShowFree();
    this.showCDTime();
  }

  /** The offers are links in what the NPC says. */
  private onLink(href: string): void {
    Logic.checkLinkOpen(href);
  }

  /** Asks when the last cleaning was, for those who have free ones. */
  canShowFree(): boolean {
    if (this.hasFree) VipModel.ins().send70();
    return this.hasFree;
  }
  private get hasFree(): boolean {
    const { attribute } = gd.player;
    return (attribute[FREE] ?? 0) > 0 && (attribute[COOLDOWN] ?? 0) > 0;
  }

  showCDTime(): void {
    this.drawTime();
    if (this.wait > 0) this.timeKey ||= clock.every(1000, () => this.drawTime());
  }
  /** Seconds until the name can be cleaned again. */
  private get wait(): number {
    const { attribute, punishmentTime } = gd.player;
    return punishmentTime ? Math.max(0, DateUtil.leftServerTime(punishmentTime + (attribute[COOLDOWN] ?? 0))) : 0;
  }
  private drawTime(): void {
    const { wait } = this;
    this.btn_clean.enabled = this.hasFree && wait <= 0;
    this.txt_special0.html = `冷却时间: ${Html.str(DateUtil.getTimeStrHMS(wait), wait > 0 ? Html.New165 : Html.New161)}`;
    if (wait <= 0) this.clearCDTime();
  }

  private clearCDTime(): void {
    clock.cancel(this.timeKey);
    this.timeKey = 0;
  }
  override clear(): void {
    this.clearCDTime();
    super.clear();
  }
}
