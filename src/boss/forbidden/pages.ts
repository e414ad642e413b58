import type { BossTiaoZhanRow } from '../../config/rows';
import { hubPage } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { PlayModel } from '../../net/modules/PlayModel';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';
import { isOpen } from '../challenges/rules';
import { reminderBox, showBoxes } from '../parts/switches';
import { firstNeed, firstOf } from '../parts/words';
import { AreaPage } from './AreaPage';
import { RelicBossItem, SharedBossItem } from './cells';
import { backAt, isUp } from './pieces';

/** The forbidden land. The player can be told when one of its bosses is back. */
export class JinDiPanel extends AreaPage {
  protected override readonly host: number = 561;
  protected override readonly rules = 9708;
  /** How many of the shown bosses live: a piece may wait as soon as one is back. */
  private living = 0;

  protected override myCreated(): void {
    super.myCreated();
    reminderBox(this, this.btn_select, () => this.boss?.monsterId);
    this.eachSecond(() => {
      if (this.living !== this.countLiving()) this.showLives();
    });

    this.hear(gd.xuanShang, { returns: this.showLives });
  }
  override refr(): void {
    XuanshangModel.ins().send6();
    PlayModel.ins().send36();
    const areas = gd.xuanShang.getJDBossData();
    this.open(areas, this.first(areas));
  }

  protected first(_areas: readonly BossTiaoZhanRow[]): number {
    return 0;
  }
  protected override admits(area: BossTiaoZhanRow): boolean {
    if (isOpen(area)) return true;
    ncm.err(`${Logic.getConditionListShow(area.openCondition)}开启`);
    return false;
  }
  /** The zone tells when the bosses of an area are back. */
  protected ask({ type }: BossTiaoZhanRow): void {
    XuanshangModel.ins().send3(type);
  }

  protected override showArea(): void {
    if (this.area) this.ask(this.area);
    super.showArea();
    this.living = this.countLiving();
  }
  protected override showBoss(): void {
    super.showBoss();
    this.btn_select.visible = !!this.boss;
    if (!this.boss) return;
    const { monsterId } = this.boss;
    showBoxes(this.btn_select);
    this.txt_time.until(backAt(monsterId), { before: '复活时间：' });
  }
  private countLiving(): number {
    return (this.list_boss.data.items as { monsterId: number }[]).filter(({ monsterId }) => isUp(monsterId)).length;
  }
  private showLives(): void {
    this.living = this.countLiving();
    this.list_Btn.redraw();
    this.list_boss.redraw();
    this.showBoss();
  }
}

/** The forbidden land as all servers share it: it opens where a piece of a treasure waits. */
export class NewJinDiPanel extends JinDiPanel {
  protected override readonly host = 766;

  protected override myCreated(): void {
    super.myCreated();
    this.list_boss.renderer = SharedBossItem;
  }
  protected override first(areas: readonly BossTiaoZhanRow[]): number {
    const wanted = gd.xuanShang.checkJDBossHint();
    return wanted ? areas.findIndex(({ type }) => type === wanted) : areas.findLastIndex(isOpen);
  }
  protected override ask(): void {}
}

/** The relics: every boss of one gives the same, and there are rare rewards. */
export class YijiPanel extends AreaPage {
  protected override readonly host = 561;
  protected override readonly rules = 1577;

  protected override myCreated(): void {
    super.myCreated();
    this.cap_entry.text = '稀有掉落';
    this.list_boss.renderer = RelicBossItem;
  }
  override refr(): void {
    const [, , area = 0] = hubPage.toldTo(this);
    this.open(gd.xuanShang.getBossData(), area);
  }
  protected override showArea(): void {
    super.showArea();
    const needed = firstNeed(cm.deliver[firstOf(this.area?.deliver)]?.condition);
    this.btn_go.label = (needed && Logic.getConditionListShow(needed)) || '前往挑战';
  }
  protected override showRewards([common, rare]: readonly string[]): void {
    this.list_reward.data = BoxUtil.getBoxList(common);
    this.list_more.data = BoxUtil.getBoxList(rare);
  }
}
