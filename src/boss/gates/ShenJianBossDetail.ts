import { agreed } from '../../core/Answer';
import { CallBack3 } from '../../core/callbacks';
import { alerts, cm, gd, uim } from '../../core/live';
import { UIData } from '../../core/UIData';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PlayModel } from '../../net/modules/PlayModel';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';
import '../parts/BossFigure';
import '../parts/Revival';
import { askedBox } from '../parts/switches';
import type { Challenge } from '../realms/MultipleChallengePanel';
import { LORD } from './floors';

const MULTIPLE = 3014;
const EASY = 1209;
const REMINDERS = 736;

const ShenJianBossInfoSkin = skin('ShenJianBossInfoSkin', {
  frame: 'dialog',
  title: '首领详情',
  w: 520,
  h: 420,
  parts: {
    btn_close: {},
    model_grp: { kind: 'boss', at: [20, 62], w: 220, h: 338 },
    txt_time: { kind: 'revival', size: 15, align: 'center', stroke: 1.5, at: [20, 370], w: 220 },
    cap_rewards: { kind: 'label', style: 'heading', text: '掉落', at: [256, 70] },
    scro_rewards: { at: [256, 100], w: 244, h: 170 },
    list_rewards: { in: 'scro_rewards', cell: BagEquipRender50_2, layout: tile({ columns: 4, gap: 14, rowGap: 10 }) },
    txt_tip: { style: 'small', at: [256, 284], w: 244, wrap: true, text: '最高层的首领掉落最丰厚' },
    btn_hh: { kind: 'check', text: '复活提醒', at: [256, 322] },
    btn_go: { text: '前往挑战', look: 'main', at: [344, 356], w: 156, h: 44 },
  },
});

/** A monster of the dark gate: what it drops, when it is back, and the way to it. */
export class ShenJianBossDetail extends withSkin(PopUpBase, ShenJianBossInfoSkin) {
  /** What the window was opened with: the monster's place on the floor, itself, its floor and the way, and whether no higher floor is open. */
  private get boss() {
    const [monster = 0, mapPlayId = 0, deliver = 0, isHighest = false] = (this.opd?.args ?? []) as [number, number, number, boolean];
    return { slot: Number(this.opd?.data), monster, mapPlayId, deliver: Number(deliver), isHighest };
  }

  protected override myCreated(): void {
    super.myCreated();
    askedBox(this, this.btn_hh, on => PlayModel.ins().send32(this.boss.monster, Number(on)));
    this.addAutoEventListener(() => this.go(), this.btn_go);
  }
  override refr(): void {
    super.refr();
    this.bindSubject(gd.boss, gd.player);
    const { monster, slot } = this.boss;
    if (!monster) return;
    this.model_grp.show(monster);
    this.txt_time.until(gd.boss.mapPlayBossTimeDic[monster]);
    this.txt_tip.visible = slot === LORD;
    this.list_rewards.data = BoxUtil.getBoxList(cm.getMonsterConfig(monster)?.bossDrop);
    this.showReminder();
  }
  override update(id: number): void {
    if (id !== REMINDERS) return;
    this.showReminder();
    gd.angler.immediatelyCheck('checkShenJianBoss');
  }
  private showReminder(): void {
    this.btn_hh.selected = gd.setting.allChuangShiRemind[this.boss.monster]?.state === 1;
  }

  private go(): void {
    const { slot, mapPlayId, deliver, isHighest } = this.boss;
    const travel = (): void => {
      if (Logic.deliverToFindNpc(deliver, true)) this.closeUI();
    };
    if (slot < LORD) {
      const challenge: Challenge = { mapPlayData: { mapPlayId, ismax: isHighest, deliver } };
      uim.show(MULTIPLE, new UIData(challenge));
      this.closeUI();
    } else if (isHighest) travel();
    else alerts.showAlertById(EASY, new CallBack3(answer => void (agreed(answer) && travel())));
  }
}
