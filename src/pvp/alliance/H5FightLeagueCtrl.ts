import { allianceWar } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { choose, fightNow, firstMonster, showBlood } from '../../ui/figures/BossFight';
import { headOf } from '../../ui/figures/BossFigure';
import { HudPage, life, line, lit, page, title } from '../../ui/HudPage';
import { inAllianceColour, sideOf } from '../../util/alliances';
import { allianceBoss } from '../doors';

const H5FightLeagueCtrlSkin = skin('H5FightLeagueCtrlSkin', {
  ...page,
  parts: {
    img_icon: { w: 40, h: 40 },
    txt_boss: { ...title, w: 140 },
    bar_hp: life,
    txt_name: line,
    txt_number: line,
    lab_red: { ...line, w: 90 },
    lab_blue: { ...line, w: 90 },
    btn_qiang: { ...lit, w: 120, text: '抢归属' },
  },
  rows: `img_icon txt_boss
         bar_hp
         txt_name
         txt_number
         lab_red lab_blue
         ~ btn_qiang`,
});
const FULL = 10_000;

/** In a territory of the alliances: its boss, whose it is, and how many of each side are there. */
export class H5FightLeagueCtrl extends withSkin(HudPage, H5FightLeagueCtrlSkin) {
  /** The one that was in view last, unless the zone has told of its life since. */
  private boss?: string;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.fight(), this.btn_qiang);
    this.eachSecond(() => this.showLife());

    this.hear(gd.fightLeague, { territory: this.showTerritory, life: this.hearLife });
    this.hear(gd.arpgInst, { target: this.showLife });
  }
  override refr(): void {
    allianceWar.close();
    allianceBoss.close();
    this.showTerritory();
  }

  private get isOurs(): boolean {
    return sideOf(gd.fightLeague.allianceInfo?.ownerGroup ?? 0) === gd.fightLeague.myGroup;
  }
  private showTerritory(): void {
    const boss = cm.monster[Number(this.instance?.monsterId)];
    this.txt_boss.text = boss?.name;
    this.img_icon.source = headOf(boss);
    const state = gd.fightLeague.allianceInfo;
    this.btn_qiang.visible = !!state;
    if (!state) return;
    const { ownerId, ownerName, ownerGroup, num1, num2 } = state;
    this.txt_name.text = `归属：${ownerName || '无'}`;
    this.txt_number.html = `所属：${inAllianceColour(sideOf(ownerGroup)) || '无'}`;
    this.lab_red.html = inAllianceColour(1, `火龙 ${num1}`);
    this.lab_blue.html = inAllianceColour(2, `赤月 ${num2}`);
    const isMine = gd.player.uid?.equals(ownerId) ?? false;
    this.btn_qiang.label = isMine ? '我是归属者' : '抢归属';
    this.btn_qiang.enabled = this.btn_qiang.touchEnabled = !isMine && !this.isOurs;
    this.showLife();
  }
  private hearLife(): void {
    this.boss = undefined;
    this.showLife();
  }
  /** As the player sees it or has seen it last, else as the zone has told. */
  private showLife(): void {
    this.boss = firstMonster()?.uid ?? this.boss;
    showBlood(this.bar_hp, this.boss);
    const { monHpPer } = gd.fightLeague;
    if (this.boss || !monHpPer) return;
    this.bar_hp.visible = true;
    this.bar_hp.value = monHpPer / FULL;
    this.bar_hp.text = `${Math.ceil((100 * monHpPer) / FULL)}%`;
  }

  /** Strikes whoever of the other side owns the territory and is in view, else the boss. */
  private fight(): void {
    fightNow();
    const state = gd.fightLeague.allianceInfo;
    if (state && (this.isOurs || !choose(state.ownerId))) choose(firstMonster()?.uid);
  }
}
