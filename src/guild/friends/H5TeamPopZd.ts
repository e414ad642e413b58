import { friendsHub } from '../../core/doors';
import { emIns, gd } from '../../core/live';
import type { GroupMember } from '../../data/GroupData';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { GroupModel } from '../../net/modules/GroupModel';
import { UIBase } from '../../ui/UIBase';
import { leadsTeam } from './teamRows';

const WIDTH = 212;
const ROW = 44;

const ItemSkin = skin('H5TeamPopZdItemSkin', {
  w: WIDTH,
  h: ROW,
  parts: {
    img_ground: { source: 'ui:glass', w: WIDTH, h: ROW },
    img_face: { at: [6, 6], w: 32, h: 32 },
    txt_name: { at: [46, 5], w: 118, size: 14, color: '#F4EAD3' },
    txt_level: { at: [166, 5], w: 38, size: 13, align: 'right', color: '#9AA7A3' },
    bar_life: { at: [46, 28], w: 158, h: 8, fill: 'CF4330' },
  },
});

/** Somebody of the group, with his life while he is in view. */
class H5TeamPopZdItem extends withSkin(ItemRenderer<GroupMember>, ItemSkin) {
  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    this.img_face.source = `ui:face:${data.career}:${data.sex}`;
    this.txt_name.text = data.name;
    this.txt_name.color = leadsTeam(data.roleId) ? '#F4C566' : '#F4EAD3';
    this.txt_level.text = `${data.level}级`;
    this.showLife();
  }

  showLife(): void {
    const seen = this.data && emIns.getAllPlayer()[this.data.roleId.toString()]?.playerObject;
    this.bar_life.value = seen ? seen.truehp / seen.maxHp : 0;
    this.alpha = seen ? 1 : 0.6;
  }
}

const H5TeamPopZdSkin = skin('H5TeamPopZdSkin', {
  w: WIDTH,
  h: 5 * (ROW + 3),
  parts: {
    list: { kind: 'list', cell: H5TeamPopZdItem, layout: vertical({ gap: 3 }) },
    btn_create: { at: [12, 12], w: 90, h: 36, text: '创建', look: 'next' },
    btn_find: { at: [110, 12], w: 90, h: 36, text: '找队伍' },
  },
});
const PARTY = 2;

/** The own group at the left edge of the home screen; who has none founds one or looks for one. */
export class H5TeamPopZd extends withSkin(UIBase, H5TeamPopZdSkin) {
  protected override myCreated(): void {
    this.hear(gd.group, this.refr);
    this.list.selectable = false;
    const open = () => void friendsHub.open(null, PARTY);
    this.listen(this.list, 'itemTap', open);
    this.addAutoEventListener(open, this.btn_find);
    this.addAutoEventListener(() => GroupModel.ins().send12(), this.btn_create);
    this.eachSecond(() => {
      for (const cell of this.list.cells as readonly H5TeamPopZdItem[]) cell.showLife();
    });
  }

  override refr(): void {
    const { teamMember } = gd.group;
    this.list.data = teamMember ?? [];
    this.btn_create.visible = this.btn_find.visible = !teamMember;
  }
}
