import type { Cell } from '../../config/cm';
import { number, setting } from '../../config/setting';
import { question } from '../../core/Answer';
import { Capability } from '../../core/Capability';
import { dugRewards, giftContents, purchase, rules, runningActivities } from '../../core/doors';
import { cm, emIns, gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { EscortModel } from '../../net/modules/EscortModel';
import { ShangguModel } from '../../net/modules/ShangguModel';
import type { In } from '../../net/records';
import { choose, fightNow } from '../../ui/figures/BossFight';
import { fitHeight } from '../../ui/fitHeight';
import { green, HudPage, inColor, line, lit, page, ruled, small, title } from '../../ui/HudPage';
import { helpKey } from '../../ui/help';
import { UIBase } from '../../ui/UIBase';
import { Lang } from '../../util/Lang';
import { topCountdown } from '../doors';

/** Before a player gives up his escort on the own server. */
const askToGiveUp = question(61);
/** Before a player gives up his escort between servers. */
const askToGiveUpShared = question(142);
const WALKS_BESIDE = 2;

const HomeYaBiaoCtrlSkin = skin('HomeYaBiaoCtrlSkin', {
  ...page,
  parts: {
    txt_time: line,
    txt_state: line,
    txt_pos: line,
    cancelbtn: { ...small, text: '放弃押镖' },
    btn_auto: { ...lit, text: '自动护送' },
  },
  rows: `txt_time
         txt_state
         txt_pos
         cancelbtn btn_auto`,
});

/** The own cart on its way. */
export class HomeYaBiaoCtrl extends withSkin(HudPage, HomeYaBiaoCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.giveUp(), this.cancelbtn);
    this.addAutoEventListener(() => this.escort(), this.btn_auto);

    this.hear(gd.yabiao, { result: this.showCart, counts: this.refr, moves: this.showCart });
  }
  override refr(): void {
    this.showCart();
    this.txt_time.text = '';
    this.countTo(gd.yabiao.endTime, left => {
      this.txt_time.text = `护送倒计时：${left}`;
    });
  }

  private showCart(): void {
    const { emsMove, carGridX, carGridY } = gd.yabiao;
    this.txt_state.html = `镖车状态：${emsMove === 1 ? inColor('移动中...', 50) : inColor('停止', 49)}`;
    this.txt_pos.html = `镖车位置:${green(carGridX && carGridY ? `${carGridX},${carGridY}` : '00,00')}`;
  }

  private giveUp(): void {
    const isKua = (runningActivities.window as { isKua?: boolean } | undefined)?.isKua;
    (isKua ? askToGiveUpShared : askToGiveUp)(() => EscortModel.ins().send6());
  }

  /** Goes on with the cart, and first back to it where it has been left behind. */
  private escort(): void {
    const { yabiao, map } = gd;
    yabiao.isAuto = true;
    gd.yabiao.autoEms();
    this.showCart();
    const isNear = !!emIns.getEntity(yabiao.lid?.toString() ?? '');
    if (yabiao.emsType === WALKS_BESIDE && !isNear) map.gotoStagePoint(yabiao.carGridX, yabiao.carGridY, map.curMapId);
  }
}

const DIG_TOOLS = 23;

/** Something that a treasure map may hold. */
export class H5DugSkillRender extends withSkin(
  ItemRenderer<{ itemid: number; count: number; state: boolean }>,
  skin('H5DugSkillRenderSkin', {
    w: 65,
    h: 80,
    parts: {
      item: { kind: 'item', at: [2, 0] },
      txt_state: { size: 13, color: '#5FD768', text: '已获得', align: 'center', at: [0, 62], w: 65 },
    },
  }),
) {
  protected override dataChanged(): void {
    const { itemid = 0, count, state } = this.data ?? {};
    this.item.data = { itemId: itemid, count, config: cm.item[itemid] };
    this.txt_state.visible = !!state;
  }
}

const H5CbtDugBookCtrlSkin = skin('H5CbtDugBookCtrlSkin', {
  ...page,
  parts: {
    txt_map: title,
    txt_time: line,
    txt_cost: line,
    btn_jl: { ...small, text: '奖励' },
    buyBtn: { ...small, text: '购买工具' },
    exitBtn: { ...lit, text: '离开' },
  },
  rows: `txt_map
         txt_time
         txt_cost
         btn_jl buyBtn
         ~ exitBtn`,
});

/** Digging where a treasure map leads. */
export class H5CbtDugBookCtrl extends withSkin(HudPage, H5CbtDugBookCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.cangbaotu, this.showCost);
    this.hear(gd.bag, this.showCost);
    this.btn_jl.visible = !Capability.mobileUI;
    this.addAutoEventListener(() => dugRewards.open(), this.btn_jl);
    this.addAutoEventListener(() => purchase.open({ storeId: DIG_TOOLS, initNum: 1 }), this.buyBtn);
    this.addAutoEventListener(() => this.exit(), this.exitBtn);
  }
  override refr(): void {
    this.txt_map.text = cm.map[this.instance?.mapId ?? gd.map.curMapId]?.name;
    this.countTo(this.instanceEnd, left => {
      this.txt_time.text = `剩余时间：${left}`;
    });
    this.showCost();
  }

  /** What the next dig costs; none when all are done. */
  private get nextCost(): Cell {
    const { bookItemid, bookDugIndexs = [] } = gd.cangbaotu;
    return cm.baotucost[bookItemid ?? 0]?.[bookDugIndexs.length + 1]?.cost;
  }
  private showCost(): void {
    const [itemId, count = ''] = String(this.nextCost ?? '').split('#');
    const name = cm.item[itemId ?? '']?.[2];
    this.txt_cost.text = name ? `下次挖掘：${name}×${count}` : '已全部挖完';
  }
  private exit(): void {
    if (!gd.cangbaotu.bookItemid) return;
    if (this.nextCost) this.askToLeave();
    else this.leave();
  }
}
/** How often a day a player can dig in the ancient ruins. */
const digs = setting(135603, number());
const DIG_TEXT = 6042;
const DIGS_LEFT = 316004;
const FOUND = 316005;

const H5RightWaBaoSkin = skin('H5RightWaBaoSkin', {
  ...page,
  parts: { txt_desc: line, txt_count: line },
  rows: `txt_desc
         txt_count`,
});

/** Digging among the ruins, so many times a day. */
export class H5RightWaBao extends withSkin(HudPage, H5RightWaBaoSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(ShangguModel.ins(), {
      [DIGS_LEFT]: this.showCount,
      [FOUND]: ({ itemBean }: In<typeof FOUND>) => giftContents.open(itemBean),
    });
  }

  override refr(): void {
    this.txt_desc.html = Lang.getId(DIG_TEXT);
    this.showCount(gd.shanggu.shangGuWaBaoNum);
  }
  private showCount(left: number | undefined): void {
    this.txt_count.text = `今日已采集：${digs() - Number(left) || 0}/${digs()}`;
  }
}

/** How many waves the hunt for the dead has. */
const waves = setting(17908, number(3));
const HUNT_RULES = 2016;

const H5ZombieHunterSkin = skin('H5ZombieHunterSkin', {
  ...page,
  parts: { txt_wave: ruled, btn_question: helpKey, txt_desc: line, txt_time: { ...line, color: '#F4C566' } },
  rows: `txt_wave btn_question
         txt_desc
         txt_time`,
});

/** Waves of the dead: who holds the reward long enough keeps it. */
export class H5ZombieHunterCtrl extends withSkin(HudPage, H5ZombieHunterSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.alsoCloses(topCountdown);
    this.txt_time.touchEnabled = true;
    this.addAutoEventListener(() => rules.open(HUNT_RULES), this.btn_question);
    this.addAutoEventListener(() => choose(gd.arpgInst.zombieHunterInfo?.rewardPlayerId) && fightNow(), this.txt_time);

    this.hear(gd.arpgInst, { hunt: this.refr });
  }

  override refr(): void {
    const info = gd.arpgInst.zombieHunterInfo;
    if (!info) return;
    const { wave, rewardPlayerId, rewardPlayerName, rewardCdTime, spawnMonsterTime } = info;
    this.txt_wave.text = `当前波数：${wave}/${waves()}`;
    const hasOwner = !rewardPlayerId.isZero() && rewardCdTime > 0;
    const awaitsFeast = rewardPlayerId.isZero() && rewardCdTime <= 0 && spawnMonsterTime > 0;
    this.txt_desc.text = awaitsFeast ? '下一波蟠桃盛宴刷新时间：' : '拥有者：';
    if (hasOwner) {
      topCountdown.open({ head: `${rewardPlayerName} 获得奖励倒计时：`, timeout: rewardCdTime });
      this.countTo(rewardCdTime, left => (this.txt_time.text = `${rewardPlayerName}  ${left}`));
      return;
    }
    topCountdown.close();
    if (awaitsFeast) return this.countTo(spawnMonsterTime, left => (this.txt_time.text = left));
    this.stopCount();
    this.txt_time.text = '暂未获得';
  }
}

type Reward = In<71074>[number];

/** One line of the hunt's result: an item. */
class ZombieOverRender extends withSkin(
  ItemRenderer<Reward>,
  skin('ZombieOverRenderSkin', { w: 264, h: 66, parts: { item: { kind: 'item' }, txt_name: { style: 'strong', at: [74, 20], w: 184 } } }),
) {
  protected override dataChanged(): void {
    const { itemId = 0, count = 0 } = this.data ?? {};
    this.item.data = { itemId, count, config: cm.item[itemId] };
    this.txt_name.text = cm.item[itemId]?.[2];
  }
}

const HIGHEST = 400;
const ZombieOverDialogSkin = skin('ZombieOverDialogSkin', {
  frame: 'dialog',
  title: '狩猎奖励',
  w: 320,
  h: HIGHEST,
  parts: {
    btn_close: {},
    list_reward: { left: 28, right: 28, top: 68, bottom: 82, scroll: 'down', cell: ZombieOverRender, layout: vertical({ gap: 4 }) },
    btn_out: { text: '确定', look: 'main', horizontalCenter: 0, bottom: 20, w: 120 },
  },
});

/** What the hunt has paid. */
export class ZombieOverDialog extends withSkin(UIBase, ZombieOverDialogSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_out, this.btn_close);
  }
  override refr(): void {
    this.list_reward.data = present(gd.arpgInst.zombieHunterRewardList);
    fitHeight(this, this.list_reward, 150, HIGHEST);
  }
  override onResize(width: number, height: number): void {
    this.setPosition((width - this.width) >> 1, (height - this.height) >> 1);
  }
  override dispose(): void {
    if (this.isInit()) gd.arpgInst.zombieHunterRewardList = [];
    super.dispose();
  }
}
