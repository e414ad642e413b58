import { agreed } from '../../core/Answer';
import { CallBack3 } from '../../core/callbacks';
import { alerts, gd, uim } from '../../core/live';
import { UIData } from '../../core/UIData';
import type { Button } from '../../engine/Button';
import { horizontal } from '../../engine/layouts';
import type { Part, PartsOf } from '../../engine/skin';
import { ease, stopTweens, tween } from '../../engine/tween';
import type { UIBase } from '../../ui/UIBase';
import type { WindowPart } from '../WindowPart';

interface Reminder {
  icon: string;
  /** The window behind it; a question comes first when there is one. */
  window: number;
  ask?: string;
  /** Notifications that bring it up to date. */
  on: readonly number[];
  /** Also looked at when the bar opens. */
  atStart?: boolean;
  /** Whether it shows, by the notification's data. None leaves it as it is. */
  shows(data?: unknown): unknown;
}

const filled = (record: object): boolean => Object.keys(record).length > 0;
const unread = ({ state }: { state: number }): boolean => state !== 2;
const APPLICATIONS = 5;
const FRIEND_REQUESTS = 660;

/** What waits for the player, from left to right. */
const REMINDERS = {
  email: {
    icon: 'envelope',
    window: 526,
    on: [193, 194, 195],
    atStart: true,
    shows: () => gd.email.emails.some(unread) || gd.email.baodians.some(unread),
  },
  paimai: { icon: 'coins', window: 591, on: [77], atStart: true, shows: () => gd.paimai.costBackData.length },
  siliao: {
    icon: 'chat-bubble',
    window: 302,
    on: [170],
    atStart: true,
    shows: () => gd.chat.noticeSiliao,
  },
  alliance: { icon: 'vertical-banner', window: 724, on: [870], atStart: true, shows: () => gd.union.unionAffairApply.length },
  friend: {
    icon: 'person',
    window: FRIEND_REQUESTS,
    on: [599],
    atStart: true,
    shows(data) {
      if (data && (data as { type: number }).type !== APPLICATIONS) return undefined;
      const waiting = gd.friend.applyList.length > 0;
      if (!waiting) uim.hide(FRIEND_REQUESTS);
      return waiting;
    },
  },
  spboss: {
    icon: 'spiked-dragon-head',
    window: 744,
    on: [895],
    shows: () => (gd.activity as { specialActivityBossAlive?: boolean }).specialActivityBossAlive,
  },
  unionRedbag: {
    icon: 'present',
    window: 506,
    on: [94],
    shows: () => gd.union.unionRedPackList.some(({ isGet, isNull }) => !isGet && !isNull),
  },
  tvtInvite: { icon: 'sword-clash', window: 787, on: [1138], shows: () => filled(gd.tvt.tvtInviteTipsList) },
  kfjdInvite: { icon: 'crossed-swords', window: 3031, on: [1195], shows: () => filled(gd.kuafuDuel.tvtInviteTipsList) },
  mochao: { icon: 'horned-skull', window: 412, ask: '魔潮来袭，是否前往？', on: [1184], shows: () => true },
  duelmind: { icon: 'swordman', window: 3025, ask: '跨服对决已经开始，是否前往？', on: [1196], shows: Boolean },
  invite: { icon: 'shaking-hands', window: 658, on: [601], shows: count => Number(count) > 0 },
  deal: { icon: 'trade', window: 663, on: [609], shows: () => true },
  apply: { icon: 'hood', window: 655, on: [606], shows: Boolean },
  firstget: {
    icon: 'ancient-sword',
    window: 622,
    on: [251],
    shows: () => gd.bag.equipFirstGetTips === false && gd.angler.activitySingleArmHint === 1,
  },
  xypRed: {
    icon: 'open-book',
    window: 662,
    on: [1056],
    shows(row) {
      gd.bag.xypTuJianCfg = gd.bag.xiangyaopuTips ? undefined : (row as object | undefined);
      return !!gd.bag.xypTuJianCfg;
    },
  },
  maiyao: { icon: 'health-potion', window: 520, ask: '药水已经不足，是否前往商铺购买？', on: [467], shows: Boolean },
} satisfies Record<string, Reminder>;

declare module '../../bag/BagData' {
  interface BagData {
    /** False once the window of first pieces no longer opens by itself: the reminder stands in for it. */
    equipFirstGetTips?: boolean;
    /** The entry of the collection that waits to be activated. */
    xypTuJianCfg?: object;
  }
}

type Name = keyof typeof REMINDERS;
/** Those that go away once the player has looked. */
const ONCE: readonly Name[] = ['mochao', 'deal', 'maiyao', 'duelmind'];

const buttons = Object.fromEntries(
  Object.entries(REMINDERS).map(([name, { icon }]) => [
    name,
    { kind: 'button', look: 'hudLit', icon: `ui:icon:${icon}:3B2006`, iconSize: 24, w: 38, h: 38, visible: false, in: 'remindGro' },
  ]),
) as Record<Name, Part & { kind: 'button' }>;

export const reminderParts = {
  remindGro: { h: 38, left: 232, bottom: 108, layout: horizontal({ gap: 6 }) },
  ...buttons,
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof reminderParts>;

/** A row of small breathing buttons: each tells that something waits for the player. */
export class Reminders implements WindowPart {
  readonly hears: Record<number, (data: unknown) => void> = {
    // Any channel may call, until the player has looked.
    171: () => {
      const { noticeWorld, noticeSiliao, noticeNormal, noticeUnion, noticeTeam, noticeKUAFU } = gd.chat;
      this.show('siliao', noticeWorld || noticeSiliao || noticeNormal || noticeUnion || noticeTeam || noticeKUAFU);
    },
  };

  constructor(private readonly bar: Bar) {
    for (const [name, reminder] of Object.entries(REMINDERS) as [Name, Reminder][]) {
      bar.addAutoEventListener(() => this.open(name), bar[name]);
      for (const id of reminder.on) this.hears[id] = data => this.check(name, data);
    }
  }

  refr(): void {
    for (const [name, { atStart }] of Object.entries(REMINDERS) as [Name, Reminder][]) if (atStart) this.check(name);
  }

  private check(name: Name, data?: unknown): void {
    const shows = (REMINDERS[name] as Reminder).shows(data);
    if (shows !== undefined) this.show(name, shows);
  }

  private show(name: Name, on: unknown): void {
    const button = this.bar[name];
    if (button.visible === !!on) return;
    button.visible = !!on;
    button.alpha = 1;
    stopTweens(button.ground);
    if (on) tween(button.ground, { loop: true }).to({ alpha: 0.55 }, 700, ease.sine.out).to({ alpha: 1 }, 700, ease.sine.in);
  }

  private open(name: Name): void {
    const { window, ask }: Reminder = REMINDERS[name];
    if (ONCE.includes(name)) this.show(name, false);
    const go = () => uim.show(window, name === 'maiyao' ? new UIData(null, 0) : undefined);
    if (!ask) return void go();
    alerts.showAlert(ask, '提示', ['取消', '前往'], new CallBack3(answer => agreed(answer) && go()));
  }

  dispose(): void {
    for (const name of Object.keys(REMINDERS) as Name[]) stopTweens((this.bar[name] as Button).ground);
  }
}
