import { cm } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { CellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender50 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import '../../ui/figures/BossFigure';
import './Revival';
import { reminderBox, showBoxes } from './switches';

const ShenJianBossInfoSkin = skin('ShenJianBossInfoSkin', {
  frame: 'dialog',
  title: '首领详情',
  w: 520,
  h: 420,
  parts: {
    model_grp: { kind: 'boss', at: [20, 62], w: 220, h: 338 },
    txt_time: { kind: 'revival', size: 15, align: 'center', stroke: 1.5, at: [20, 370], w: 220 },
    cap_rewards: { kind: 'label', style: 'heading', text: '掉落', at: [256, 70] },
    list_reward: {
      at: [256, 100],
      w: 244,
      h: 170,
      scroll: 'down',
      cell: BagEquipRender50,
      layout: tile({ columns: 4, gap: 14, rowGap: 10 }),
    },
    txt_tip: { style: 'small', at: [256, 284], w: 244, wrap: true },
    img_setHint: { kind: 'check', text: '复活提醒', at: [256, 322] },
    img_challenge: { kind: 'check', text: '双倍奖励', at: [384, 322] },
    btn_go: { text: '前往挑战', look: 'main', at: [344, 356], w: 156, h: 44 },
  },
});

/** A boss in a window of its own: what it drops, when it is back, and the way to it. */
export abstract class BossDetail extends withSkin(PopUpBase, ShenJianBossInfoSkin) {
  protected abstract readonly monster: number;
  /** The second of the server's time at which it is back. */
  protected abstract readonly backAt: number | undefined;
  protected abstract go(): void;

  protected override myCreated(): void {
    this.img_challenge.visible = false;
    reminderBox(this, this.img_setHint, () => this.monster);
    this.addAutoEventListener(() => this.go(), this.btn_go);
  }
  override refr(): void {
    if (!this.monster) return;
    this.model_grp.show(this.monster);
    this.txt_time.until(this.backAt);
    this.list_reward.data = BoxUtil.getBoxList(cm.getMonsterConfig(this.monster)?.bossDrop).map((cell, at) => this.marked(cell, at));
    showBoxes(this.img_setHint);
  }
  protected marked(cell: CellRecord, _at: number): CellRecord {
    return cell;
  }
}
