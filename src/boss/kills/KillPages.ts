import { number, setting } from '../../config/setting';
import { splitCosts } from '../../config/split';
import { activities, bossHub } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { js_gameVars } from '../../core/settings';
import { ItemRenderer } from '../../engine/List';
import { horizontal, ring, vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { ease, stopTweens, tween } from '../../engine/tween';
import { DailyactiveModel } from '../../net/modules/DailyactiveModel';
import { offerHelp } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender48bg1, BagEquipRender50_2 } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';

import { goalsOf, type KillGoal, killsOf, prizesOf, stateOf } from './goals';

/** The item that the page of boss kills shows above its goals. */
const shownItem = setting(135201, number());
const ODDS = 6060;
const Ui = { activityTab: 71 } as const;
const TURN = 360;
const SLOTS = 8;
const MORE_TURNS = 3;
const DURATION = 3000;

const rowParts = (w: number) =>
  ({
    txt_name: { style: 'strong', at: [14, 11], w: 150 },
    txt_kills: { size: 13, at: [14, 36], w: 150 },
    img_claimed: { source: 'ui:seal', at: [w - 86, 16], w: 72, h: 32, text: '已领取' },
  }) as const satisfies Record<string, Part>;

/** A goal that brings turns of the wheel. */
class QnbzRender1 extends withSkin(
  ItemRenderer<KillGoal>,
  skin('QnbzRender1Skin', {
    frame: 'row',
    w: 300,
    h: 64,
    parts: {
      ...rowParts(300),
      txt_turns: { style: 'strong', at: [160, 22], w: 50 },
      btn_go: { text: '前往', look: 'next', at: [214, 15], w: 76, h: 34 },
    },
  }),
) {
  protected override createChildren(): void {
    this.btn_go.on('tap', () => this.data && Logic.checkLinkOpen2(cm.goals[this.data.goal]?.link));
  }
  protected override dataChanged(): void {
    this.txt_name.text = this.data.name;
    this.txt_kills.text = `${killsOf(this.data)}只`;
    this.txt_turns.text = `+${this.data.count ?? 0}次`;
    this.btn_go.visible = stateOf(this.data) === Reward.none;
    this.img_claimed.visible = stateOf(this.data) === Reward.taken;
  }
}

/** A goal that brings items. */
export class QnbzRender extends withSkin(
  ItemRenderer<KillGoal>,
  skin('QnbzRenderSkin', {
    frame: 'row',
    w: 604,
    h: 64,
    parts: {
      ...rowParts(604),
      list_reward: { at: [180, 7], cell: BagEquipRender50_2, layout: horizontal({ gap: 10 }) },
      state_lq: { kind: 'button', text: '领取', look: 'main', at: [494, 13], w: 96, h: 38 },
      txt_open: { style: 'dim', text: '未达成', align: 'center', at: [494, 22], w: 96 },
      img_hint: { source: 'ui:dot', at: [584, 10], w: 12, h: 12 },
    },
  }),
) {
  protected override createChildren(): void {
    this.state_lq.on('tap', () => this.data && DailyactiveModel.ins().send7(this.data.type, this.data.goal));
  }
  protected override dataChanged(): void {
    const state = stateOf(this.data);
    this.txt_name.text = this.data.name;
    this.txt_kills.text = `${killsOf(this.data)}只`;
    this.list_reward.data = BoxUtil.getItemOrBox(this.data.reward);
    this.state_lq.visible = this.img_hint.visible = state === Reward.ready;
    this.txt_open.visible = state === Reward.none;
    this.img_claimed.visible = state === Reward.taken;
  }
}

/** The item that the page is about, and how far the player is. */
const headParts = {
  grp_shown: { kind: 'group', w: 60, h: 60 },
  txt_double: { size: 15, at: [76, 10] },
  txt_killed: { size: 15, at: [76, 34] },
} as const satisfies Record<string, Part>;
const goalParts = (w: number, h: number, cell: new () => ItemRenderer<KillGoal>) =>
  ({
    scro_goals: { at: [0, 70], w, h },
    list_goals: { in: 'scro_goals', cell, layout: vertical({ gap: 6 }) },
  }) as const satisfies Record<string, Part>;

const QnbzSkin = skin('QnbzSkin', {
  w: 604,
  h: 484,
  parts: {
    ...headParts,
    ...goalParts(604, 362, QnbzRender),
    btn_go: { text: '前往击杀', look: 'main', at: [448, 440], w: 156, h: 44 },
  },
});

/** Goals of boss kills, which bring items. */
export class QnbzPage extends withSkin(UIBase, QnbzSkin) {
  private readonly shown = new BagEquipRender();

  protected override myCreated(): void {
    this.grp_shown.addChild(this.shown);
    this.list_goals.selectable = false;
    this.addAutoEventListener(() => this.go(), this.btn_go);

    this.hear(gd.player, { doubleKill: this.showGoals });
    this.hear(gd.lilian, { goals: this.showGoals });
  }
  override refr(): void {
    this.shown.data = cellRecord(shownItem());
    this.showGoals();
    DailyactiveModel.ins().send5();
  }
  protected showGoals(): void {
    this.txt_double.text = `当前倍率：${Number(gd.player.isDoubleKill) === 1 ? 2 : 1}倍`;
    this.txt_killed.text = `当前击杀：${gd.lilian.qnbzNumber}`;
    this.list_goals.data = goalsOf();
  }
  protected go(): void {
    bossHub.open();
  }
}

const QnbzSkin1 = skin('QnbzSkin1', {
  w: 604,
  h: 484,
  parts: {
    ...headParts,
    ...goalParts(300, 414, QnbzRender1),
    img_ground: { source: 'ui:inset', at: [314, 70], w: 290, h: 290 },
    list_prizes: { at: [319, 75], w: 280, h: 280, cell: BagEquipRender48bg1, layout: ring(108) },
    rotationGro: { kind: 'group', at: [459, 215], touch: false },
    img_hand: { in: 'rotationGro', source: 'ui:needle', at: [-26, -70], w: 52, h: 140 },
    txt_turns: { style: 'strong', at: [320, 372], w: 130 },
    checkBox: { kind: 'check', text: '跳过动画', at: [486, 368] },
    btn_probability: { text: '概率', look: 'quiet', at: [528, 10], w: 76, h: 36 },
    btn_go: { text: '获取', look: 'quiet', at: [314, 440], w: 126, h: 44 },
    btn_zhuan: { text: '抽奖', look: 'main', at: [448, 440], w: 156, h: 44 },
  },
});

/** Goals of boss kills, which bring turns of a wheel. */
export class QnbzPage1 extends withSkin(QnbzPage, QnbzSkin1) {
  private angle = 0;
  /** The angle of the hand: turning it is a matter of changing it step by step. */
  get handAngle(): number {
    return this.angle;
  }
  set handAngle(angle: number) {
    this.angle = angle;
    this.rotationGro.rotation = angle;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list_prizes.selectable = false;
    this.addAutoEventListener(() => DailyactiveModel.ins().send11(), this.btn_zhuan);
    offerHelp(this, this.btn_probability, ODDS);
    this.btn_probability.visible = !!js_gameVars.channelDrumlin;
    this.listen(this.checkBox, 'change', on => {
      gd.lilian.isSkip = Boolean(on);
    });

    this.hear(gd.lilian, { turn: (data: unknown) => this.turnTo(Number(data)) });
  }
  override refr(): void {
    this.checkBox.selected = gd.lilian.isSkip;
    super.refr();
  }

  protected override showGoals(): void {
    super.showGoals();
    const { shengyuZhuanPan, hasTurn } = gd.lilian;
    this.txt_turns.text = `次数：${shengyuZhuanPan}`;
    this.list_prizes.data = prizesOf().map(({ num, reward }) => {
      const [[itemId = 0, count] = []] = splitCosts(reward);
      return { ...cellRecord(itemId, count), showGray: hasTurn?.includes(num) };
    });
  }
  protected override go(): void {
    activities.open(null, 0, Ui.activityTab);
  }

  /** Turns the hand to a prize. The zone then tells what is left. */
  private turnTo(slot: number): void {
    stopTweens(this);
    this.handAngle %= TURN;
    const target = TURN + ((slot - 1) / SLOTS) * TURN;
    const end = (): void => {
      this.btn_zhuan.touchEnabled = true;
      DailyactiveModel.ins().send5();
    };
    if (gd.lilian.isSkip) {
      this.handAngle = target;
      return end();
    }
    this.btn_zhuan.touchEnabled = false;
    tween<QnbzPage1>(this)
      .to({ handAngle: MORE_TURNS * TURN + target }, DURATION, ease.cubic.inOut)
      .call(end);
  }
}
