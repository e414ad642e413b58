import { realmStamina, sealOfDay } from '../../config/sharedSettings';
import { gd } from '../../core/live';
import type { PlayerNews } from '../../data/player/news';
import { skin, withSkin } from '../../engine/skin';
import type { In } from '../../net/records';
import { HudPage, line, page, ruled } from '../../ui/HudPage';
import { helpKey } from '../../ui/help';

const CAP_BONUS = 1035;

const parts = {
  txt_map: ruled,
  img_desc: helpKey,
  txt_caption: { ...line, text: '封印值', w: 58, wrap: false },
  bar_seal: { w: 122, h: 14 },
  txt_num: line,
} as const;
const rows = `txt_map img_desc
              txt_caption bar_seal
              txt_num`;

/** A map that takes of the day's seal value: what is left of it, and who is there. */
export class H5FengYingCtrl extends withSkin(HudPage, skin('H5FengYingSkin', { ...page, parts, rows })) {
  protected readonly rules: number = 6054;
  protected readonly changed: PlayerNews = 'seal';

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.player, { [this.changed]: this.showSeal, crowd: this.showCrowd });
    this.addAutoEventListener(() => this.explain(this.rules), this.img_desc);
  }
  override refr(): void {
    this.txt_map.text = gd.map.config?.name;
    this.showCrowd();
    this.showSeal();
  }

  protected get seal(): { value: number; cap: number } {
    return { value: gd.player.sealValue || 0, cap: sealOfDay() + (gd.player.attribute[CAP_BONUS] ?? 0) };
  }
  private showSeal(): void {
    const { value, cap } = this.seal;
    if (!cap) return;
    this.bar_seal.value = value / cap;
    this.bar_seal.text = `${value}/${cap}`;
  }

  protected tell({ mnum, pnum }: In<67088>): string {
    return `剩余BOSS：${mnum}只\n玩家数量：${pnum}名`;
  }
  private showCrowd(): void {
    const crowd = gd.player.mijiObjNum;
    if (crowd) this.txt_num.text = this.tell(crowd);
  }
}

/** The same in an instance, with a seal value of its own. */
export class H5FMMJCtrl extends withSkin(H5FengYingCtrl, skin('H5FMMJSkin', { ...page, parts, rows })) {
  protected override readonly rules = 9660;
  protected override readonly changed = 'mirror';

  protected override get seal(): { value: number; cap: number } {
    return { value: gd.player.SYFYInfo[2] ?? 0, cap: realmStamina() };
  }
  protected override tell({ mnum }: In<67088>): string {
    return `剩余怪物数量：${mnum}只`;
  }
}
