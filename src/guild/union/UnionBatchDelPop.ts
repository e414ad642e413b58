import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { Long } from '../../net/Long';
import { UnionModel } from '../../net/modules/UnionModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { absence } from './offline';
import { UNION_FHZ, UNION_HZ } from './positions';
import type { Member } from './UnionData';

const WIDTH = 560;
const HERE = '#62E06A';
const AWAY = '#F4C566';
const CAREERS: Readonly<Record<number, string>> = { 2: '法师', 3: '道士' };

const RowSkin = skin('UnionBatchDelRenderSkin', {
  frame: 'row',
  w: WIDTH - 32,
  h: 44,
  parts: {
    check_btn: { at: [14, 10], w: 24, h: 24 },
    txt_name: { at: [56, 0], w: 150, h: 44, size: 16, valign: 'middle', color: '#F4EAD3' },
    txt_level: { at: [216, 0], w: 70, h: 44, align: 'center', valign: 'middle' },
    txt_career: { at: [296, 0], w: 70, h: 44, align: 'center', valign: 'middle' },
    txt_state: { at: [376, 0], w: 140, h: 44, align: 'right', valign: 'middle' },
  },
});

/** A member who can be marked for removal, unless his rank protects him. */
class UnionBatchDelRender extends withSkin(ItemRenderer<Member>, RowSkin) {
  protected override createChildren(): void {
    this.check_btn.on('tap', () => {
      if (this.data) UnionBatchDelPop.selection.set(this.data.id.toString(), this.check_btn.selected ? this.data.id : null);
    });
  }

  protected override dataChanged(): void {
    const { data } = this;
    const isSafe = data.position === UNION_HZ || (data.position === UNION_FHZ && gd.union.getUnionPosition() <= UNION_FHZ);
    const away = data.offlineTime.toNumber();
    this.check_btn.enabled = this.check_btn.touchEnabled = !isSafe;
    this.filter = isSafe ? 'grey' : null;
    this.check_btn.selected = !!UnionBatchDelPop.selection.get(data.id.toString());
    this.txt_name.text = data.memberName;
    this.txt_level.text = `${data.memberLevel}级`;
    this.txt_career.text = CAREERS[data.career] ?? '战士';
    this.txt_state.text = absence(away);
    this.txt_state.color = away ? AWAY : HERE;
  }
}

const UnionBatchDelPopSkin = skin('UnionBatchDelPopSkin', {
  frame: 'dialog',
  title: '批量移除',
  w: WIDTH,
  h: 470,
  parts: {
    list: { kind: 'list', at: [16, 60], w: WIDTH - 32, h: 332, scroll: 'down', cell: UnionBatchDelRender, layout: vertical({ gap: 4 }) },
    btn_remove: { horizontalCenter: 0, bottom: 18, w: 160, text: '移出行会', look: 'main' },
  },
});

/** Sends several members away at once. */
export class UnionBatchDelPop extends withSkin(PopUpBase, UnionBatchDelPopSkin) {
  /** Who is marked, in the order of the first marks; null for a mark that was taken back. */
  static readonly selection = new Map<string, Long | null>();

  protected override myCreated(): void {
    this.list.selectable = false;
    this.addAutoEventListener(() => {
      const ids = [...UnionBatchDelPop.selection.values()].filter(id => id !== null);
      if (ids.length) UnionModel.ins().send130(ids);
    }, this.btn_remove);

    this.hear(gd.union, { members: this.refr });
  }

  override refr(): void {
    const { unionMemberList } = gd.union;
    if (!unionMemberList) return;
    UnionBatchDelPop.selection.clear();
    this.list.data = unionMemberList;
  }
}
