import { Item } from '../../config/item';
import { helpRewards } from '../../config/sharedSettings';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { fitHeight } from '../../ui/fitHeight';
import { PopUpBase } from '../../ui/PopUpBase';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { UIBase } from '../../ui/UIBase';
import { plain } from '../../ui/words';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { assistCall, assistRewards } from '../doors';
import {
  answer,
  assistType,
  availability,
  follow,
  isSummons,
  rewardOf,
  rowOf,
  SUMMONS,
  type Summons,
  summonsText,
  textOf,
} from './assistKinds';
import type { HelpCall } from './UnionData';

const PROMPTS = 1225;
const W = 604;

const AssistRenderSkin = skin('AssistRenderSkin', {
  frame: 'row',
  w: W,
  h: 72,
  parts: {
    txt_title: { at: [16, 10], w: 100, h: 24, valign: 'middle', style: 'strong' },
    txt_time: { at: [16, 38], w: 100, h: 22, valign: 'middle', style: 'small' },
    txt_name: { at: [124, 10], w: 200, h: 24, valign: 'middle' },
    txt_text: { at: [124, 38], w: 250, h: 22, valign: 'middle' },
    txt_reward: { at: [380, 0], w: 110, h: 72, valign: 'middle', size: 13, wrap: true, color: '#62E06A' },
    txt_why: { at: [380, 0], w: 208, h: 72, valign: 'middle', align: 'right', color: '#FF7A66', wrap: true },
    btn_go: { at: [496, 17], w: 96, h: 38, look: 'main', text: '协 助' },
  },
});

/** Somebody of the guild who needs help. */
class AssistRender extends withSkin(ItemRenderer<HelpCall>, AssistRenderSkin) {
  /** The end was announced. */
  private isTold = false;

  protected override createChildren(): void {
    this.btn_go.on('tap', () => this.data && answer(this.data));
  }

  protected override dataChanged(): void {
    const call = this.data;
    const { open, why } = availability(call);
    const isShown = open && call.assistType !== SUMMONS;
    this.isTold = this.rest < 0;
    this.txt_title.html = plain(rowOf(call)?.remarks ?? '');
    this.txt_name.text = `${call.seekerName}  Lv.${call.seekerLv}`;
    this.txt_text.html = textOf(call);
    this.txt_reward.text = isShown ? rewardOf(call) : '';
    this.txt_why.text = why;
    this.btn_go.visible = isShown;
    this.tick();
  }

  private get rest(): number {
    return this.data?.endTime ? DateUtil.leftServerTime(this.data.endTime) : 0;
  }
  /** A second has passed. A call without an end never expires. */
  tick(): void {
    if (!this.data) return;
    const left = this.rest;
    this.txt_time.text = !this.data.endTime ? '' : left < 0 ? '(已过期)' : `(${left})`;
    if (left >= 0 || this.isTold) return;
    this.isTold = true;
    gd.union.callEnded();
  }
}

interface Counted {
  itemId: number;
  name: string;
  nowCount: number;
  maxCount: number;
}
/** How often help of each kind still counts today: kind, item and number in one setting. */
function counted(): Counted[] {
  return helpRewards().map(([kind = 0, itemId = 0, maxCount = 0]) => {
    const name = Object.values(cm.xiezhu[kind] ?? {})[0]?.remarks ?? '';
    return { itemId, name, nowCount: gd.union.renownList[kind]?.AlreadyCount ?? 0, maxCount };
  });
}
const hasRewards = (): boolean => helpRewards().some(([kind]) => kind === assistType.wzad);

const AssistSkin = skin('AssistSkin', {
  w: W,
  h: 484,
  parts: {
    scro_list: { w: W, h: 424 },
    list: { kind: 'list', in: 'scro_list', cell: AssistRender, layout: vertical({ gap: 6 }), empty: '眼下没有人求助' },
    xzCheck0: { kind: 'check', look: 'radio', at: [0, 450], text: '求助时弹出提示' },
    xzCheck1: { kind: 'check', look: 'radio', at: [170, 450], text: '只亮红点' },
    btn_reward: { at: [464, 440], w: 140, h: 44, look: 'quiet', text: '协助奖励' },
  },
});

/** Who of the guild needs help. */
export class Assist extends withSkin(UIBase, AssistSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.setPrompts(true), this.xzCheck0);
    this.addAutoEventListener(() => this.setPrompts(false), this.xzCheck1);
    this.addAutoEventListener(() => assistRewards.open(), this.btn_reward);
    this.eachSecond(() => {
      for (const cell of this.list.cells as AssistRender[]) cell.tick();
    });

    this.hear(gd.union, { calls: this.showCalls });
    this.hear(gd.player, { setting: this.showSetting });
  }
  override refr(): void {
    this.btn_reward.visible = hasRewards();
    this.showCalls();
    this.showSetting();
  }

  private showCalls(): void {
    const { assistList } = gd.union;
    this.list.data = assistList;
  }
  /** The boxes show what the zone keeps. */
  private showSetting(): void {
    const on = Boolean(gd.player.settingDic[PROMPTS]?.state);
    this.xzCheck0.selected = on;
    this.xzCheck1.selected = !on;
  }
  private setPrompts(on: boolean): void {
    RoleModel.ins().send23(PROMPTS, on, undefined, -1, -1);
    this.showSetting();
  }
}

/** The page in a window of its own. */
export class AssistPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = { 0: { name: '协助', title: '行会协助', page: 'Assist' } };
}

const AssistRewardRenderSkin = skin('AssistRewardRenderSkin', {
  frame: 'row',
  w: 360,
  h: 48,
  parts: {
    txt_name: { at: [16, 0], w: 240, h: 48, valign: 'middle' },
    txt_count: { at: [262, 0], w: 82, h: 48, valign: 'middle', align: 'right', style: 'strong' },
  },
});

/** How often a kind of help has counted today. */
class AssistRewardRender extends withSkin(ItemRenderer<Counted>, AssistRewardRenderSkin) {
  protected override dataChanged(): void {
    const { itemId, name, nowCount, maxCount } = this.data;
    this.txt_name.text = `${cm.item[itemId]?.[Item.name] ?? ''}(${name})`;
    this.txt_count.text = `${nowCount}/${maxCount}`;
  }
}

const HIGHEST = 320;
const AssistRewardDialogSkin = skin('AssistRewardDialogSkin', {
  frame: 'dialog',
  title: '协助奖励',
  w: 400,
  h: HIGHEST,
  parts: {
    scro_list: { left: 20, right: 20, top: 64, bottom: 20 },
    list: { kind: 'list', in: 'scro_list', cell: AssistRewardRender, layout: vertical({ gap: 6 }) },
  },
});

/** What help brings, and how often a day. */
export class AssistRewardDialog extends withSkin(PopUpBase, AssistRewardDialogSkin) {
  protected override myCreated(): void {
    this.hear(gd.union, { calls: () => (this.list.data = counted()) });
  }
  override refr(): void {
    this.list.data = counted();
    fitHeight(this, this.list, 84, HIGHEST);
  }
}

const AssistTipSkin = skin('AssistTipSkin', {
  frame: 'dialog',
  title: '求助',
  w: 300,
  h: 200,
  parts: {
    txt_text: { at: [20, 62], w: 260, h: 66, wrap: true, pitch: 22 },
    txt_time: { at: [20, 140], w: 110, h: 44, valign: 'middle', style: 'dim' },
    btn_go: { at: [150, 140], w: 130, h: 42, look: 'main', text: '前往协助' },
  },
});
const EDGE = { right: 80, top: 170 } as const;

/** Tells at once that somebody needs help, as long as the call lasts. */
export class AssistTip extends withSkin(PopUpBase, AssistTipSkin) {
  private get call(): HelpCall | undefined {
    const { data } = this;
    return data && !isSummons(data) ? data : undefined;
  }
  private get data(): HelpCall | Summons | undefined {
    return assistCall.toldTo(this)[0];
  }
  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      const { data } = this;
      if (data) isSummons(data) ? follow(data) : answer(data);
    }, this.btn_go);
    this.eachSecond(() => this.tick());

    // A summons ends on a map that nobody can be summoned from.
    this.hear(gd.arpgInst, {
      entered: () => {
        if ((!this.call || this.call.assistType === SUMMONS) && gd.map.config?.convene2 !== 1) this.closeUI();
      },
    });
  }
  override refr(): void {
    const { data } = this;
    if (!data) return;
    this.txt_text.html = this.textFor(data);
    this.tick();
  }
  private textFor(data: HelpCall | Summons): string {
    if (isSummons(data)) return summonsText(data);
    const { seekerName: name, assistMapId: mapId, assistType: kind } = data;
    const words = textOf(data);
    return kind === SUMMONS && !words ? summonsText({ name, mapId }) : Html.safe`${name}请求协助：<br>` + words;
  }
  private tick(): void {
    const { endTime = 0 } = this.call ?? {};
    const left = endTime && DateUtil.leftServerTime(endTime);
    this.txt_time.text = left > 0 ? `(${left}秒)` : '';
    if (endTime && left <= 0) this.closeUI();
  }
  override onResize(width: number): void {
    this.setPosition(width - this.width - EDGE.right, EDGE.top);
  }
}
