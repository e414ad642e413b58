import { cruise } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { OnHookRobotModel } from '../../net/modules/OnHookRobotModel';
import { offerHelp } from '../../ui/help';
import { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { amountOf, isOn } from '../roleSettings';
import { Order } from './AIGuaJiData';

/** Something that the robot does. Some of it the player can set: in another window, or at once. */
interface Habit {
  title: string;
  state: string;
  link?: string;
  switches?: () => void;
}

const AIGuaJiItemSkin = skin('AIGuaJiItemSkin', {
  frame: 'row',
  w: 604,
  h: 42,
  parts: {
    txt_title: { at: [18, 0], w: 250, h: 42, valign: 'middle', size: 15 },
    txt_state: { at: [280, 0], w: 200, h: 42, valign: 'middle', color: '#F4C566' },
    txt_set: { at: [500, 0], w: 88, h: 42, valign: 'middle', align: 'right' },
  },
});

class AIGuaJiItem extends withSkin(ItemRenderer<Habit>, AIGuaJiItemSkin) {
  protected override createChildren(): void {
    this.txt_set.html = '<u>设置';
    this.txt_set.color = '#7BC4E8';
    this.txt_set.touchEnabled = true;
    this.txt_set.on('tap', this.set, this);
  }

  protected override dataChanged(): void {
    const { title = '', state = '', link, switches } = this.data ?? {};
    this.txt_title.html = title;
    this.txt_state.html = state;
    this.txt_set.visible = Boolean(link || switches);
  }

  private set(): void {
    const { link, switches } = this.data!;
    if (!link) return switches?.();
    Logic.checkLinkOpen2(link);
    cruise.close();
  }
}

const AIGuaJiSkin = skin('AIGuaJiSkin', {
  w: 604,
  h: 484,
  parts: {
    list_habits: { cell: AIGuaJiItem, layout: vertical({ gap: 5 }) },
    img_rule: { source: 'ui:rule', at: [0, 338], w: 604, h: 2 },
    k_guaji_time: { kind: 'label', at: [18, 352], size: 15 },
    btn_lingqu: { text: '领取时间', look: 'next', at: [280, 346], w: 116, h: 36 },
    residueTime: { kind: 'label', at: [18, 388], size: 15 },
    tQtime: { kind: 'label', style: 'dim', at: [18, 450], w: 400 },
    guize: { kind: 'label', at: [488, 352], w: 100, h: 30, align: 'right', color: '#7BC4E8' },
    btn_go: { look: 'main', at: [452, 440], w: 152, h: 44 },
  },
});

const RULES = { text: 1353 };
const FLEES = 1170;

/** What the robot does, for how long it can, and its switch. */
export class AIGuaJi extends withSkin(UIBase, AIGuaJiSkin) {
  protected override myCreated(): void {
    this.guize.html = '<u>详细挂机规则';
    this.guize.touchEnabled = true;
    offerHelp(this, this.guize, RULES.text);
    this.addAutoEventListener(() => OnHookRobotModel.ins().send5(), this.btn_lingqu);
    this.addAutoEventListener(this.startOrStop, this.btn_go);

    this.hear(gd.aiguaji, { robot: this.updatePanel });
  }

  override refr(): void {
    this.updatePanel();
    OnHookRobotModel.ins().send1();
  }

  /** Without a card there is no time. */
  private updatePanel(): void {
    const { tqState, panelData } = gd.aiguaji;
    this.list_habits.data = this.habits();
    this.btn_go.label = this.action();
    if (tqState) this.showTimes(panelData!.todayCanGetTime, panelData!.totalLeftTime, panelData!.endTime / 1000);
    else this.showTimes(0, 0, 0);
  }

  private habits(): Habit[] {
    const { needRecycle = 0, mapCfgId = 0 } = gd.aiguaji.panelData ?? {};
    const recycle = () => OnHookRobotModel.ins().send3(Order.recycle, 1 - needRecycle);
    return [
      { title: '残血自动回城', state: isOn(FLEES) ? `低于${amountOf(FLEES)}%` : '关闭', link: '1#579#1' },
      { title: '自动回收道具', state: needRecycle === 1 ? '开启' : '关闭', switches: recycle },
      { title: '自动购买回城石', state: '开启' },
      { title: '满背包自动下线', state: '开启' },
      { title: '自动前往挂机地图', state: cm.map[mapCfgId]?.name ?? '', link: '1#680' },
      { title: '自动买药', state: '开启' },
      { title: '筛选拾取道具', state: '', link: '1#579#3' },
    ];
  }

  private action(): string {
    const { tqState, panelData, rechargeId } = gd.aiguaji;
    if (!tqState) return `${cm.recharge[rechargeId]?.rmb ?? 0}元激活`;
    return panelData!.needOnHook > 0 ? '关闭挂机' : '开启挂机';
  }

  private showTimes(claimable: number, left: number, card: number): void {
    this.k_guaji_time.text = `可领取挂机时间 ${DateUtil.getTimeStrHMS(claimable)}`;
    this.residueTime.text = `当前剩余时间 ${DateUtil.getTimeStrHMS(left)}`;
    this.tQtime.html = `挂机月卡将于${Html.str(DateUtil.getLeftTimeStr3(card), Html.New106)}后过期`;
    this.tQtime.visible = card > 0;
  }

  private startOrStop(): void {
    const { tqState, panelData } = gd.aiguaji;
    if (tqState) OnHookRobotModel.ins().send3(Order.robot, panelData!.needOnHook > 0 ? 0 : 1);
    else gd.aiguaji.activeAIGuaJi();
  }
}
