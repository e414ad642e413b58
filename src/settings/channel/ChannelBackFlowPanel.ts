import { boxOrItems, setting } from '../../config/setting';
import { hubPage } from '../../core/doors';
import { gd, platform } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { UserModel } from '../../net/modules/UserModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';

const ChannelBackFlowSkin = skin('ChannelBackFlowPanelSkin', {
  frame: 'dialog',
  w: 440,
  h: 280,
  parts: {
    txt_title: {},
    txt_about: { at: [28, 70], w: 384, align: 'center', wrap: true, pitch: 24 },
    list_reward: { at: [28, 122], w: 384, cell: BagEquipRender, layout: horizontal({ gap: 8, align: 'center' }) },
    btn_go: { look: 'main', at: [140, 210], w: 160, h: 44 },
    ylq: { kind: 'image', source: 'ui:seal', at: [170, 206], w: 100, h: 50, text: '已领取', touch: false },
  },
});

/** What it pays to make the game an entry of the host's home page. */
const homeReward = setting(427003, boxOrItems);
/** What it pays every day to come back through the host's own entry. */
const returnReward = setting(427004, boxOrItems);
/** The two rewards of the host: who they are for, where the host's page is, what is reported and how they are claimed. */
const HOME = {
  title: '设为首页',
  about: '将游戏添加到首页，即可领取奖励',
  state: () => gd.activity.zfb_homePageState,
  pays: homeReward,
  page: 0,
  opened: 2,
  left: 3,
  claim: 1,
  taken: [3, -1],
};
const RETURN = {
  title: '每日回访',
  about: '每天从回访入口进入游戏，即可领取奖励',
  state: () => gd.activity.zfb_blackFlowState,
  pays: returnReward,
  page: 1,
  opened: 12,
  left: 13,
  claim: 2,
  taken: [3],
};
const HOME_ROW = 427_003;
const State = { open: 1, done: 2 } as const;

/** A reward for making the game an entry of the host's home page, or for coming back through the host. */
export class ChannelBackFlowPanel extends withSkin(PopUpBase, ChannelBackFlowSkin) {
  private get reward(): typeof HOME {
    return hubPage.toldTo(this)[1] === HOME_ROW ? HOME : RETURN;
  }

  protected override myCreated(): void {
    this.addAutoEventListener(this.goOrClaim, this.btn_go);

    this.hear(gd.activity, { returning: this.showState });
  }

  override refr(): void {
    const { title, about, opened, pays } = this.reward;
    this.txt_title.text = title;
    this.txt_about.text = about;
    this.list_reward.data = BoxUtil.getItemOrBox(pays());
    this.showState();
    platform.reportCustomEvent(opened);
  }

  private showState(): void {
    const { state, taken } = this.reward;
    const isTaken = taken.includes(state());
    this.btn_go.visible = !isTaken;
    this.ylq.visible = isTaken;
    this.btn_go.label = state() === State.done ? '领取奖励' : '前往设置';
  }

  private goOrClaim(): void {
    const { state, page, left, claim } = this.reward;
    if (state() === State.done) UserModel.ins().send46(claim);
    if (state() !== State.open) return;
    platform.reportCustomEvent(left);
    platform.go2Native(page);
  }
}
