import { gd } from '../../core/live';
import type { Touch } from '../../engine/events';
import { ItemRenderer } from '../../engine/List';
import { type Part, skin, withSkin } from '../../engine/skin';
import { Long } from '../../net/Long';
import { ServerwarModel } from '../../net/modules/ServerwarModel';
import { Html } from '../../util/Html';
import type { Master } from './ServerWarData';
import { moment } from './season';
import { ENEMY, enemySide, leadsGuild, OWN, ownSide, serverMark } from './sides';

const BONE = 0xe1dac0;
/** Minutes of the day in which leaders may still change the order: the first of each battle. */
const SWAP_TIMES = [21 * 60 + 30, 22 * 60];

/** Stands for a place in the line-up that nobody takes. */
export const nobody = (): Master => ({ roleId: Long.Zero, roleName: '', rank: 0, sex: 0, career: 0, index: 0, result: 0 });

const ROW = { w: 366, h: 62 } as const;
const rowParts = {
  img_sel: { source: 'ui:select', ...ROW, touch: false, visible: false },
  txt_index: { at: [4, 0], w: 26, h: ROW.h, size: 17, font: 'title', color: '#C9A25E', align: 'center', valign: 'middle' },
  img_null: { source: 'ui:ghost:swordman', at: [36, 9], w: 44, h: 44 },
  img_head: { at: [34, 7], w: 48, h: 48 },
  txt_name: { at: [92, 10], w: 176, size: 15 },
  grp_hp: { at: [92, 36], w: 176, h: 14 },
  bar_hp: { in: 'grp_hp', w: 126, h: 12, fill: 'CF4330' },
  txt_hp: { in: 'grp_hp', at: [134, -3], w: 44, size: 14 },
  img_result: { at: [308, 10], w: 42, h: 42 },
  img_change: { at: [284, 9], w: 72, h: 44 },
} as const satisfies Record<string, Part>;

/** A master of the opponent, and how his duel stands. */
export class FuzhanMasterRender extends withSkin(
  ItemRenderer<Master>,
  skin('FuzhanMasterRenderSkin', { frame: 'row', ...ROW, parts: rowParts }),
) {
  /** The place from which the leader takes a master, counted from 1; 0 for none. */
  static ChangeIndex = 0;
  protected readonly isOwn: boolean = false;

  protected override createChildren(): void {
    this.img_change.on('tap', this.swap, this);
  }

  protected override dataChanged(): void {
    const { data, isOwn } = this;
    if (!data) return;
    const isEmpty = data.roleId.isZero();
    const isHidden = isEmpty && !isOwn && !gd.serverWar.curEnemyTeam[this.itemIndex];
    const name = isEmpty ? '轮空' : `${serverMark(isOwn ? ownSide() : enemySide())}.${data.roleName}`;
    this.txt_index.text = this.itemIndex + 1;
    this.img_null.visible = isEmpty;
    this.img_head.source = isEmpty ? null : `fz_${data.sex}${data.career}`;
    this.txt_name.html = isHidden ? Html.str('待揭晓...', BONE) : Html.str(Html.esc(name), isOwn ? OWN : ENEMY);
    this.img_result.source = data.result ? (data.result < 0 ? 'fz_fail' : 'fz_win') : null;
    this.showSwap();
    this.showBlood(data.result === 0);
  }

  /** Only in the first minute the leader of the guild may change the order. */
  private showSwap(): void {
    const picked = FuzhanMasterRender.ChangeIndex;
    const isPicked = picked === this.itemIndex + 1;
    this.img_change.visible = this.isOwn && leadsGuild() && SWAP_TIMES.includes(moment().minute);
    this.img_change.source = !picked || isPicked ? 'fz_change' : 'fz_change1';
    this.img_sel.visible = this.img_change.visible && isPicked;
  }
  private swap(touch: Touch): void {
    touch.stop();
    const place = this.itemIndex + 1;
    const first = FuzhanMasterRender.ChangeIndex;
    if (first && first !== place) ServerwarModel.ins().send10(first, place);
    FuzhanMasterRender.ChangeIndex = first ? 0 : place;
    gd.serverWar.mastersSwapped();
  }

  private showBlood(isOpen: boolean): void {
    const blood = gd.serverWar.masterBlood;
    const isFighting = isOpen && !!blood && blood.round === this.itemIndex && !(blood.selfHP.isZero() && blood.targetHP.isZero());
    this.grp_hp.visible = isFighting;
    if (!isFighting) return;
    const [hp, most] = this.isOwn ? [blood.selfHP, blood.selfMaxHP] : [blood.targetHP, blood.targetMaxHP];
    const percent = hp.isZero() ? 0 : Math.ceil((hp.toNumber() / most.toNumber()) * 100);
    this.bar_hp.value = percent / 100;
    this.txt_hp.text = percent ? `${percent}%` : '失败';
  }
}

/** A master of the own guild. */
export class FuzhanMasterRender1 extends withSkin(
  FuzhanMasterRender,
  skin('FuzhanMasterRenderSkin1', { frame: 'row', ...ROW, parts: rowParts }),
) {
  protected override readonly isOwn = true;
}
