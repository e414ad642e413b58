import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PlayModel } from '../../net/modules/PlayModel';
import { choose, fightNow, firstMonster, showBlood } from '../../ui/figures/BossFight';
import { headOf } from '../../ui/figures/BossFigure';
import { HudPage, life, line, lit, page, small, title } from '../../ui/HudPage';
import { duelHub } from '../doors';

const H5KuafuDuelCtrlSkin = skin('H5KuafuDuelCtrlSkin', {
  ...page,
  parts: {
    img_icon: { w: 40, h: 40 },
    txt_boss: { ...title, w: 140 },
    bar_hp: life,
    txt_owner: line,
    txt_server: line,
    btn_exit: { ...small, text: '退出' },
    btn_attack: lit,
  },
  rows: `img_icon txt_boss
         bar_hp
         txt_owner
         txt_server
         btn_exit ~ btn_attack`,
});
/** Life comes in hundredths of a percent. */
const PERCENT = 100;

/** On the map of the duel: the boss, whose it is, and the way to take it. */
export class H5KuafuDuelCtrl extends withSkin(HudPage, H5KuafuDuelCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => PlayModel.ins().send24(), this.btn_exit);
    this.addAutoEventListener(() => this.fight(), this.btn_attack);
    this.eachSecond(() => firstMonster() && this.showLife());

    this.hear(gd.kuafuDuel, { owner: this.showOwner });
    this.hear(gd.arpgInst, { target: this.showLife });
  }
  override refr(): void {
    duelHub.close();
    this.showOwner();
  }

  private get isOurs(): boolean {
    return gd.kuafuDuel.duelOwner?.group === gd.honourbattle.myCamp;
  }
  private showOwner(): void {
    const owner = gd.kuafuDuel.duelOwner;
    this.btn_attack.visible = !!owner && !owner.ownerId.isZero();
    this.btn_attack.label = this.isOurs ? '攻击boss' : '抢夺归属';
    this.txt_owner.text = `归属：${owner?.name || '无'}`;
    this.txt_server.text = `区服：${owner?.unionName ? `S${owner.unionName}` : '无'}`;
    if (owner?.monId) {
      this.txt_boss.text = cm.getMonsterConfig(owner.monId)?.name;
      this.img_icon.source = headOf(owner.monId);
    }
    if (!owner?.monHpPer) return;
    this.bar_hp.value = owner.monHpPer / (PERCENT * PERCENT);
    this.bar_hp.text = `${Math.ceil(owner.monHpPer / PERCENT)}%`;
  }
  private showLife(): void {
    showBlood(this.bar_hp, firstMonster()?.uid);
  }

  /** Strikes the boss while it is ours, else whoever owns it. */
  private fight(): void {
    const owner = gd.kuafuDuel.duelOwner;
    fightNow();
    if (owner) choose(this.isOurs ? firstMonster()?.uid : owner.ownerId);
  }
}
