import { cm, gd } from '../../core/live';
import type { Label } from '../../engine/Label';
import { skin, withSkin } from '../../engine/skin';
import { BossFight, monsterOf, showBlood } from '../../ui/figures/BossFight';
import { headOf } from '../../ui/figures/BossFigure';
import { inColor, life, line, lit, page, title } from '../../ui/HudPage';
import { Html } from '../../util/Html';
import { H5CtrlInTaskBase } from './H5CtrlInTaskBase';

/** Attempts of a group of bosses, as the zone counts them. */
export interface GroupCount {
  readonly count: number;
  readonly countLimit: number;
}
export const countOf = (group: number): GroupCount | undefined => gd.boss.getXdCountBean(group) as GroupCount | undefined;

const Group = { mounts: 10, beasts: 11, richVeins: 13, poorVeins: 12 } as const;
const BEASTS = 101;

const parts = {
  img_head: { w: 40, h: 40 },
  txt_name: { ...title, w: 140 },
  bar_hp: life,
  txt_hang: line,
  txt_gs: line,
  btn_qiang: { ...lit, w: 120, text: '抢归属' },
} as const;

const H5VOTBCtrlSkin = skin('H5VOTBCtrlSkin', {
  ...page,
  parts,
  rows: `img_head txt_name
         bar_hp
         txt_hang
         txt_gs
         ~ btn_qiang`,
});

/** The boss in view on a battlefield between servers, and whose it is. Without one the tasks are there. */
export class H5VOTBCtrl extends withSkin(H5CtrlInTaskBase, H5VOTBCtrlSkin) {
  protected readonly fight = this.keep(new BossFight(() => gd.arpgInst.votbBossLid));

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.fight.fight(), this.btn_qiang);
    this.eachSecond(() => this.showLife());

    this.hear(gd.arpgInst, {
      bossView: this.checkUpdateBossInfo,
      bossCame: this.checkShowBossInfo,
      bossGone: this.checkHideBossInfo,
      owner: () => {
        this.updateOwner();
        this.fight.goKillOwner();
      },
      target: this.showLife,
      blood: () => {
        this.showLife();
        this.updateOwner();
      },
    });
  }

  override refr(): void {
    this.checkUpdateBossInfo();
  }

  private checkUpdateBossInfo(): void {
    gd.arpgInst.clearVOTBBossLidAndId();
    this.checkShowBossInfo();
    if (!gd.arpgInst.getVOTBBossId()) this.noBoss();
  }
  private checkShowBossInfo(): void {
    if (gd.arpgInst.getVOTBBossId()) return;
    gd.arpgInst.getVOTBBossLidAndId();
    if (!gd.arpgInst.getVOTBBossId()) return;
    this.updateAllInfo();
    this.addSelf();
  }
  private checkHideBossInfo(): void {
    if (!monsterOf(gd.arpgInst.votbBossLid)) this.checkUpdateBossInfo();
  }
  protected noBoss(): void {
    this.removeSelf();
  }

  protected updateAllInfo(): void {
    const row = cm.monster[gd.arpgInst.getVOTBBossId()];
    this.txt_name.text = row?.name;
    this.img_head.source = headOf(row);
    this.showLife();
    this.updateOwner();
  }
  private showLife(): void {
    showBlood(this.bar_hp, gd.arpgInst.votbBossLid);
  }
  protected updateOwner(): void {
    const { owner } = this.fight;
    this.txt_hang.html = owner?.unionName ? `行会: ${inColor(Html.esc(owner.unionName), 50)}` : `行会：${inColor('无', 50)}`;
    this.fight.showOwner(this.txt_gs, owner && `(${gd.arpgInst.getPlayerBloodPercent(String(owner.lid))}%)`);
    this.fight.showButton(this.btn_qiang);
  }
}

const H5ZhBossCtrlSkin = skin('H5ZhBossCtrlSkin', {
  ...page,
  parts: { ...parts, txt_count: line, txt_beasts: line, txt_rich: line, txt_poor: line },
  rows: `img_head txt_name
         bar_hp
         txt_hang
         txt_gs
         txt_count
         txt_beasts
         txt_rich
         txt_poor
         ~ btn_qiang`,
});

/** The same for mount bosses, and for the four beasts, whose attempts are told while none is in view. */
export class H5ZhBossCtrl extends withSkin(H5VOTBCtrl, H5ZhBossCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.boss, { gardenCounts: this.showCount });
  }

  private get hasBeasts(): boolean {
    return gd.map.config?.cls === BEASTS;
  }

  override refr(): void {
    super.refr();
    this.showCount();
  }

  protected override updateAllInfo(): void {
    super.updateAllInfo();
    this.showFace(true);
  }
  protected override noBoss(): void {
    if (this.hasBeasts) this.showFace(false);
    else super.noBoss();
  }
  private showFace(hasBoss: boolean): void {
    const { img_head, txt_name, bar_hp, txt_gs, txt_count, btn_qiang, txt_beasts, txt_rich, txt_poor } = this;
    for (const part of [img_head, txt_name, bar_hp, txt_gs, txt_count, btn_qiang]) part.visible = hasBoss;
    for (const part of [txt_beasts, txt_rich, txt_poor]) part.visible = !hasBoss;
    this.txt_hang.visible = false;
  }

  private showCount(): void {
    const count = (group: number): number => countOf(group)?.count ?? 0;
    this.txt_count.text = `归属次数：${count(this.hasBeasts ? Group.beasts : Group.mounts)}`;
    const tell = (label: Label, what: string, group: number): void => {
      label.html = `${inColor(what, 57)}  剩余次数：${count(group)}`;
    };
    tell(this.txt_beasts, '神兽首领', Group.beasts);
    tell(this.txt_rich, '高级灵脉', Group.richVeins);
    tell(this.txt_poor, '低级灵脉', Group.poorVeins);
  }
  protected override updateOwner(): void {
    this.fight.showOwner(this.txt_gs);
    this.fight.showButton(this.btn_qiang);
  }
}
