import { boxOrItems, setting } from '../../config/setting';
import { gd, ncm, platform } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { TabbedPop } from '../../ui/TabbedPop';
import { TabCommon } from '../../ui/TabCommon';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';

/** What it pays to let the mini-game host send messages of the game. */
const reward = setting(99601, boxOrItems);

const WXSubscribeMessageSkin = skin('WXSubscribeMessageSkin', {
  w: 432,
  h: 428,
  parts: {
    img_scene: { source: 'ui:scene.dawn:99601', w: 432, h: 190 },
    txt_title: { at: [24, 24], size: 23, font: 'title', color: '#FFF0C4', stroke: 1.5, text: '订阅消息' },
    txt_about: {
      at: [24, 64],
      w: 216,
      size: 15,
      stroke: 1.2,
      wrap: true,
      pitch: 24,
      text: '首领刷新、攻城开启时，会收到一条提醒。首次订阅可以领取奖励。',
    },
    img_heading: { source: 'ui:heading.4', at: [0, 208], w: 432, h: 20 },
    txt_heading: { style: 'heading', at: [17, 208], text: '订阅奖励' },
    list_reward: { at: [0, 244], cell: BagEquipRender, layout: tile({ columns: 6, gap: 8 }) },
    btn_sbuscribe: { text: '立即订阅', look: 'main', at: [280, 384], w: 152, h: 44 },
  },
});

/** Offers the messages of the host, with a reward for the first time. */
class WXSubscribeMessage extends withSkin(UIBase, WXSubscribeMessageSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      if (gd.player.isGetWXSubscribeReward) ncm.err('已成功订阅');
      else platform.requestSubscribeMessage();
    }, this.btn_sbuscribe);
  }

  override refr(): void {
    this.list_reward.data = BoxUtil.getItemOrBox(reward());
  }
}

export class WXSubscribeMessagePanel extends TabCommon {
  protected override myCreated(): void {
    super.myCreated();
    this.radioName = ['订阅'];
  }
  protected override onRadioSelected(value: number): void {
    this.changePage(new WXSubscribeMessage());
    super.onRadioSelected(value);
  }
}

export class WXSubscribeMessagePop extends TabbedPop {
  protected override readonly tabs = [{ name: '订阅', page: 'WXSubscribeMessagePanel' }];
}
