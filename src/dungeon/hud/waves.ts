import { Capability } from '../../core/Capability';
import { gd } from '../../core/live';
import { present } from '../../core/present';
import { skin, withSkin } from '../../engine/skin';
import type { In } from '../../net/records';
import { goods, green, HudPage, inColor, line, page, small, title } from '../../ui/HudPage';
import { homePlaces } from '../../ui/homePlaces';
import { EquipItemRender } from '../../ui/item/EquipItemRender';
import { BoxUtil } from '../../util/BoxUtil';
import { NestTeamHurtRankList } from '../nest/NestTeamHurtRankList';

const GAP = 8;

const parts = {
  txt_map: title,
  txt_wave: line,
  txt_monster: { ...line, touch: true },
  txt_time: line,
  btn: { ...small, text: '离开' },
} as const;

const H5NestCtrlSkin = skin('H5NestCtrlSkin', {
  ...page,
  parts,
  rows: `txt_map
         txt_wave
         txt_monster
         txt_time
         ~ btn`,
});

/** Waves of creatures in a nest. A tap on what is left leads to the next of them. */
export class H5NestCtrl extends withSkin(HudPage, H5NestCtrlSkin) {
  /** Where the next creature stands. */
  private next: { x: number; y: number; mid: number } | null = null;
  private hurts: NestTeamHurtRankList | null = null;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.goOn(), this.txt_monster);
    this.addAutoEventListener(() => (!this.next && gd.nest.wave?.success ? this.leave() : this.askToLeave()), this.btn);

    this.hear(gd.nest, {
      wave: (data: In<83017>) => {
        this.showMonsters(data);
        this.showWave(data);
      },
      lastWave: (data: In<83017>) => this.showMonsters(data),
      nestTeamHurtData: this.showHurts,
    });
  }

  override refr(): void {
    this.txt_map.text = gd.map.config?.name;
    const { wave } = gd.nest;
    if (wave) {
      this.showMonsters(wave);
      this.showWave(wave);
    }
    this.showHurts();
    this.countTo(this.instanceEnd, left => {
      this.txt_time.text = `副本倒计时：${left}`;
    });
  }

  /** Who fights with others sees below the page how much each of them does; beside it on phones, where the thumb needs the room below. */
  private showHurts(): void {
    const isTeam = (gd.nest.nestTeamHurtData?.length ?? 0) > 1;
    if (!this.hurts && isTeam) {
      const hurts = this.addChild(new NestTeamHurtRankList());
      this.hurts = hurts;
      this.keep({ dispose: () => hurts.preDis() });
      hurts.show();
      homePlaces.spare(hurts);
    }
    const { hurts } = this;
    if (!hurts) return;
    hurts.visible = isTeam;
    if (Capability.mobileUI) hurts.setPosition(this.width + GAP, this.height - hurts.height);
    else hurts.y = this.height + GAP;
  }

  protected showWave({ wave, totalWave }: In<83017>): void {
    this.txt_wave.html = inColor(`(第${wave}/${totalWave}波)`, 49);
  }

  private showMonsters({ monsterList, killCount, totalCount, success }: In<83017>): void {
    this.next = present(monsterList)[0] ?? null;
    if (this.next) this.txt_monster.html = `当前剩余怪物：${green(` (${killCount}/${totalCount})`)}`;
    else if (success) {
      this.txt_monster.text = '恭喜通关成功';
      gd.map.guajiArea = null;
    }
  }

  private goOn(): void {
    if (!this.next) return;
    gd.map.gotoStagePoint(this.next.x, this.next.y, gd.map.curMapId, { monster: this.next.mid });
  }
}

const H5MoShenMiJingCtrlSkin = skin('H5MoShenMiJingCtrlSkin', {
  ...page,
  parts: { ...parts, ...goods(EquipItemRender) },
  rows: `txt_map
         txt_wave
         txt_monster
         txt_time
         grp_items
         ~ btn`,
});

/** The same in the realm of the demons, with what it pays. */
export class H5MoShenMiJingCtrl extends withSkin(H5NestCtrl, H5MoShenMiJingCtrlSkin) {
  override refr(): void {
    super.refr();
    this.list_items.data = BoxUtil.getBoxList(this.instance?.showRewards ?? '');
  }
  protected override showWave({ wave, totalWave }: In<83017>): void {
    this.txt_wave.html = `当前进度：${green(`(第${wave}/${totalWave}波)`)}`;
  }
}
