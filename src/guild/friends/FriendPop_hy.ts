import { askFirst } from '../../core/Answer';
import { gd, mStage } from '../../core/live';
import { type Friend, FriendList } from '../../data/FriendData';
import { RadioGroup } from '../../engine/Button';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { FriendModel } from '../../net/modules/FriendModel';
import { GroupModel } from '../../net/modules/GroupModel';
import { UIBase } from '../../ui/UIBase';
import { talkTo } from '../../util/chat/ChatAnnounce';
import { Html } from '../../util/Html';
import { searchFriends } from '../doors';
import { FriendItemRender, WideApplyRender } from './friendRows';

const MOST = 100;
const MENU = 166;
const tab = { kind: 'radio', look: 'topTab', w: 100, h: 38 } as const;
const choice = { look: 'quiet', w: 108, h: 38, in: 'grp_menu' } as const;

const FriendPop_hySkin = skin('FriendPop_hySkin', {
  w: 604,
  h: 424,
  parts: {
    radio_friends: { ...tab, at: [0, 0], text: '好友', value: FriendList.friends },
    radio_apply: { ...tab, at: [106, 0], text: '申请', value: FriendList.applicants },
    img_ground: { source: 'ui:inset', at: [0, 44], w: 604, h: 328 },
    scro_list: { at: [6, 50], w: 592, h: 316 },
    list: { kind: 'list', in: 'scro_list', layout: vertical({ gap: 4 }) },
    txt_count: { at: [0, 380], h: 44, valign: 'middle', style: 'dim' },
    btn_add: { at: [464, 380], w: 140, h: 44, look: 'main', text: '添加好友' },
    grp_menu: { w: 128, h: MENU, visible: false },
    img_menu: { source: 'ui:tip.0', w: 128, h: MENU, in: 'grp_menu' },
    txt_friend: { in: 'grp_menu', at: [10, 8], w: 108, align: 'center', style: 'small' },
    btn_talk: { ...choice, at: [10, 34], text: '私聊' },
    btn_team: { ...choice, at: [10, 76], text: '邀请组队' },
    btn_remove: { ...choice, at: [10, 118], text: '删除好友' },
  },
});

/** Friends, and who asks to be one. */
export class FriendPop_hy extends withSkin(UIBase, FriendPop_hySkin) {
  private readonly tabs = new RadioGroup();
  /** Whom the menu is about. */
  private friend: Friend | null = null;

  protected override myCreated(): void {
    this.hear(gd.friend, { menu: this.openMenu, list: this.showList, removed: this.showList, invited: this.showList });
    this.list.selectable = false;
    for (const radio of [this.radio_friends, this.radio_apply]) radio.group = this.tabs;
    this.tabs.selectedValue = FriendList.friends;
    this.tabs.on('change', () => this.refr());
    const about = (run: (friend: Friend) => unknown) => () => {
      this.grp_menu.visible = false;
      if (this.friend) run(this.friend);
    };
    this.addAutoEventListener(() => searchFriends.open(), this.btn_add);
    this.addAutoEventListener(
      about(({ uid, name }) => talkTo(uid, name)),
      this.btn_talk,
    );
    this.addAutoEventListener(
      about(({ uid }) => GroupModel.ins().send4(uid)),
      this.btn_team,
    );
    this.addAutoEventListener(
      about(friend => this.askRemove(friend)),
      this.btn_remove,
    );
    const fold = () => {
      this.grp_menu.visible = false;
    };
    this.listen(this.scro_list, 'scroll', fold);
    this.listen(mStage, 'begin', ({ target }) => target.parent === this.grp_menu || fold());
  }

  private get kind(): number {
    return Number(this.tabs.selectedValue);
  }

  override refr(): void {
    FriendModel.ins().send2(this.kind);
    this.showList();
  }

  private showList(): void {
    const { friendList, applyList, sortHandler } = gd.friend;
    const isFriends = this.kind === FriendList.friends;
    const rows = isFriends ? friendList.sort(sortHandler) : applyList;
    this.grp_menu.visible &&= isFriends && rows.some(({ uid }) => this.friend?.uid.equals(uid));
    this.list.renderer = isFriends ? FriendItemRender : WideApplyRender;
    this.list.empty = isFriends ? '还没有好友，先去添加一位' : '没有新的申请';
    this.list.data = rows;
    this.txt_count.text = `好友数：${friendList.length}/${MOST}`;
    this.btn_add.visible = isFriends;
    this.updateHint(this.radio_apply, applyList.length > 0);
  }

  private openMenu({ point, data }: { point: { x: number; y: number }; data: Friend }): void {
    const at = this.globalToLocal(point.x, point.y);
    this.friend = data;
    this.txt_friend.text = data.name;
    this.grp_menu.visible = true;
    this.grp_menu.setPosition(Math.min(at.x, 604) - 140, Math.min(at.y, 424 - MENU));
  }

  private askRemove({ uid, name }: Friend): void {
    askFirst(`确定删除好友${Html.esc(name)}吗？`, () => FriendModel.ins().send8(uid));
  }
}
