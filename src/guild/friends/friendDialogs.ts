import { gd, ncm } from '../../core/live';
import { FriendList } from '../../data/FriendData';
import { skin, withSkin } from '../../engine/skin';
import { FriendModel } from '../../net/modules/FriendModel';
import { type People, PeopleDialog, peopleFrame, peopleParts } from '../../ui/people/PeopleDialog';
import { Friend_selectData, FriendApplyRender } from './friendRows';

/** Who asks to be a friend. */
export class FriendPop_apply extends PeopleDialog {
  protected override get people(): People {
    return { title: '好友申请', none: '没有新的申请', Row: FriendApplyRender, store: gd.friend, rows: () => gd.friend.applyList };
  }
}

const SearchSkin = skin('FriendPop_ssSkin', {
  ...peopleFrame,
  title: '添加好友',
  parts: {
    ...peopleParts(114),
    txt_input: { kind: 'input', at: [16, 62], w: 350, h: 40, prompt: '输入玩家名字', maxChars: 16 },
    btn_search: { at: [376, 62], w: 108, h: 40, look: 'main', text: '查找' },
  },
});

/** Finds players by their names. */
export class FriendPop_ss extends withSkin(PeopleDialog, SearchSkin) {
  protected override get people(): People {
    const none = '输入名字的一部分也能找到';
    return { title: '添加好友', none, Row: Friend_selectData, store: gd.friend, rows: () => gd.friend.foundList };
  }

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.friend, { list: this.tellNobody });
    gd.friend.foundList = [];
    this.addAutoEventListener(() => this.search(), this.btn_search);
    this.listen(this.txt_input, 'complete', () => this.search());
  }

  private tellNobody({ type }: { type: number }): void {
    if (type === FriendList.found && !gd.friend.foundList.length) ncm.err('没有找到这位玩家');
  }

  private search(): void {
    this.txt_input.leave();
    const name = this.txt_input.text.trim();
    if (name) FriendModel.ins().send5(name);
    else ncm.err('请输入玩家名字');
  }
}
