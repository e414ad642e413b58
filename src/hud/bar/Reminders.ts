import { agreed } from '../../core/Answer';
import { Capability } from '../../core/Capability';
import { CallBack3 } from '../../core/callbacks';
import { chatBox, firstPiece, friendApplications, guildHub } from '../../core/doors';
import { alerts, gd, uim } from '../../core/live';
import type { Gd } from '../../data/gd';
import { horizontal } from '../../engine/layouts';
import type { Part, PartsOf } from '../../engine/skin';
import { ease, stopTweens, tween } from '../../engine/tween';
import { homePlaces } from '../../ui/homePlaces';
import { tellOnHover } from '../../ui/tellOnHover';
import { turns } from '../../ui/turns';
import type { UIBase } from '../../ui/UIBase';
import { buttonParts } from '../buttonParts';
import { Channel } from '../chat/channels';
import { from, onEach, type WindowPart } from '../WindowPart';

interface Reminder {
  part: string;
  /** What waits, as a desktop tells it under the mouse. */
  name: string;
  icon: string;
  /** The window behind it, or the page of it that is meant; a question comes first when there is one. */
  window: number;
  opens?(): void;
  ask?: string;
  /** The news that bring it up to date, by store. */
  on: { readonly [Store in keyof Gd]?: Gd[Store] extends { readonly news: readonly (infer Name)[] } ? readonly Name[] : never };
  /** Also looked at when the bar opens: the zone may have told of it before. */
  atStart?: true;
  /** The layout that has it, where the other one tells it elsewhere. */
  only?: 'phone' | 'desktop';
  /** Whether it shows, by the data of the news. None leaves it as it is. */
  shows(data?: unknown): unknown;
}

const filled = (record: object): boolean => Object.keys(record).length > 0;
const unread = ({ state }: { state: number }): boolean => state !== 2;
const APPLICATIONS = 5;
/** What the chat is opened for, and the channels that may call, the first one first. */
const ON_CHANNEL = 3;
const CALLING = [Channel.private, Channel.guild, Channel.team, Channel.nearby, Channel.world, Channel.cross];
/** The tab of the guild. */
const RED_PACKETS = 2;
const FRIEND_REQUESTS = 660;
const FIRST_PIECE = 622;

/** What waits for the player, from left to right. */
const REMINDERS = [
  {
    part: 'email',
    name: '未读邮件',
    icon: 'envelope',
    window: 526,
    on: { email: ['mails', 'read', 'reports'] },
    atStart: true,
    shows: () => gd.email.emails.some(unread) || gd.email.baodians.some(unread),
  },
  {
    part: 'paimai',
    name: '拍卖退款',
    icon: 'coins',
    window: 591,
    on: { paimai: ['refunds'] },
    atStart: true,
    shows: () => gd.paimai.costBackData.length,
  },
  {
    part: 'siliao',
    name: '未读私聊',
    icon: 'chat-bubble',
    window: chatBox.type,
    opens: () => chatBox.open(null, ON_CHANNEL, CALLING.find(channel => gd.chat.isUnread(channel)) ?? Channel.private),
    only: 'phone',
    on: { chat: ['unreadPrivate'] },
    atStart: true,
    shows: () => gd.chat.noticeSiliao,
  },
  {
    part: 'alliance',
    name: '结盟申请',
    icon: 'vertical-banner',
    window: 724,
    on: { union: ['affairs'] },
    atStart: true,
    shows: () => gd.union.unionAffairApply.length,
  },
  {
    part: 'friend',
    name: '好友申请',
    icon: 'person',
    window: FRIEND_REQUESTS,
    on: { friend: ['list'] },
    atStart: true,
    shows(data) {
      if (data && (data as { type: number }).type !== APPLICATIONS) return undefined;
      const waiting = gd.friend.applyList.length > 0;
      if (!waiting) friendApplications.close();
      return waiting;
    },
  },
  {
    part: 'spboss',
    name: '特殊首领',
    icon: 'spiked-dragon-head',
    window: 722,
    on: { activity: ['specialBoss'] },
    atStart: true,
    shows: () => (gd.activity as { specialActivityBossAlive?: boolean }).specialActivityBossAlive,
  },
  {
    part: 'unionRedbag',
    name: '行会红包',
    icon: 'present',
    window: guildHub.type,
    opens: () => guildHub.open(null, RED_PACKETS),
    on: { union: ['redPackets'] },
    atStart: true,
    shows: () => gd.union.unionRedPackList.some(({ isGet, isNull }) => !isGet && !isNull),
  },
  {
    part: 'tvtInvite',
    name: '组队邀请',
    icon: 'sword-clash',
    window: 787,
    on: { tvt: ['invitations'] },
    atStart: true,
    shows: () => filled(gd.tvt.tvtInviteTipsList),
  },
  {
    part: 'kfjdInvite',
    name: '跨服对决邀请',
    icon: 'crossed-swords',
    window: 3031,
    on: { kuafuDuel: ['invitations'] },
    atStart: true,
    shows: () => filled(gd.kuafuDuel.tvtInviteTipsList),
  },
  {
    part: 'mochao',
    name: '魔潮来袭',
    icon: 'horned-skull',
    window: 412,
    ask: '魔潮来袭，是否前往？',
    on: { mochao: ['hints'] },
    shows: () => true,
  },
  {
    part: 'duelmind',
    name: '跨服对决',
    icon: 'swordman',
    window: 3025,
    ask: '跨服对决已经开始，是否前往？',
    on: { kuafuDuel: ['reminder'] },
    shows: Boolean,
  },
  {
    part: 'invite',
    name: '组队邀请',
    icon: 'shaking-hands',
    window: 658,
    on: { group: ['invitations'] },
    shows: count => Number(count) > 0,
  },
  { part: 'deal', name: '交易邀请', icon: 'trade', window: 663, on: { friend: ['invited'] }, shows: () => true },
  { part: 'apply', name: '入队申请', icon: 'hood', window: 655, on: { group: ['applications'] }, shows: Boolean },
  {
    part: 'firstget',
    name: '首次获得',
    icon: 'ancient-sword',
    window: FIRST_PIECE,
    on: { bag: ['trials'], angler: ['singleArms'] },
    shows: () => !gd.bag.equipFirstGetTips && gd.angler.activitySingleArmHint === 1,
  },
  {
    part: 'xypRed',
    name: '图鉴可激活',
    icon: 'open-book',
    window: 662,
    only: 'phone',
    on: { bag: ['suits'] },
    shows(row) {
      gd.bag.xypTuJianCfg = gd.bag.xiangyaopuTips ? undefined : (row as object | undefined);
      return !!gd.bag.xypTuJianCfg;
    },
  },
  {
    part: 'asuram',
    name: '入会申请',
    icon: 'flying-flag',
    window: 506,
    on: { asuram: ['applications'] },
    only: 'desktop',
    shows: waits => waits === true && gd.asuram.asuramApplyList.length > 0,
  },
  {
    part: 'maiyao',
    name: '药水不足',
    icon: 'health-potion',
    window: 520,
    ask: '药水已经不足，是否前往商铺购买？',
    on: { bag: ['handItems'] },
    shows: Boolean,
  },
] as const satisfies readonly Reminder[];

declare module '../../bag/BagData' {
  interface BagData {
    /** The entry of the collection that waits to be activated. */
    xypTuJianCfg?: object;
  }
}

type Name = (typeof REMINDERS)[number]['part'];
/** Those that go away once the player has looked. */
const ONCE: readonly string[] = ['mochao', 'deal', 'maiyao', 'duelmind'];

const [SIDE, GAP] = [38, 6];

export const reminderParts = {
  /** Where the row stands as long as no window lies there. */
  remindGro: { h: SIDE, left: 232, bottom: 108 },
  remindRow: { kind: 'group', h: SIDE, in: 'remindGro', layout: horizontal({ gap: GAP }) },
  ...buttonParts(REMINDERS, ({ icon }) => ({
    look: 'hudLit',
    icon: `ui:icon:${icon}:3B2006`,
    iconSize: 24,
    w: SIDE,
    h: SIDE,
    visible: false,
    in: 'remindRow',
  })),
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof reminderParts>;

/** A row of small breathing buttons: each tells that something waits for the player. */
export class Reminders implements WindowPart {
  private readonly reminders: readonly Reminder[];

  readonly hears = [
    from(gd.chat, {
      // Any channel may call, until the player has looked.
      unreadOthers: () => {
        const { noticeWorld, noticeSiliao, noticeNormal, noticeUnion, noticeTeam, noticeKUAFU } = gd.chat;
        if (Capability.mobileUI)
          this.show('siliao', noticeWorld || noticeSiliao || noticeNormal || noticeUnion || noticeTeam || noticeKUAFU);
      },
    }),
    from(gd.player, { windowClosed: () => this.bar.soon(this.stand) }), // a new map closes many at once
    // The window of first pieces opens by itself once the fight that brought one is over, until the player wants only the reminder.
    from(gd.activity, {
      singleLimitButton: (opens: unknown) =>
        opens && gd.activity.lastFirstGetMsg?.status === 1 && turns.offer(firstPiece, () => firstPiece.open(), true),
    }),
  ];

  constructor(private readonly bar: Bar) {
    const elsewhere = Capability.mobileUI ? 'desktop' : 'phone';
    this.reminders = (REMINDERS as readonly Reminder[]).filter(({ only }) => only !== elsewhere);
    for (const reminder of this.reminders) {
      bar.addAutoEventListener(() => this.open(reminder), bar[reminder.part as Name]);
      tellOnHover(bar[reminder.part as Name], reminder.name);
      for (const [store, names] of Object.entries(reminder.on))
        this.hears.push(
          from(
            gd[store as 'bag'],
            onEach(names as ['items'], (data: unknown) => this.check(reminder, data)),
          ),
        );
    }
  }

  refr(): void {
    for (const reminder of this.reminders) if (reminder.atStart) this.check(reminder);
  }

  private check({ part, shows }: Reminder, data?: unknown): void {
    const on = shows(data);
    if (on !== undefined) this.show(part as Name, on);
  }

  private show(part: Name, on: unknown): void {
    const button = this.bar[part];
    if (button.visible === !!on) return;
    button.visible = !!on;
    this.stand();
    stopTweens(button.ground);
    button.ground.alpha = 1;
    if (on) tween(button.ground, { loop: true }).to({ alpha: 0.55 }, 700, ease.sine.out).to({ alpha: 1 }, 700, ease.sine.in);
  }

  /** Beside the windows: who trades has the bag open, and is called all the same. */
  private readonly stand = (): void => {
    const { remindGro, remindRow } = this.bar;
    const count = remindRow.children.filter(({ visible }) => visible).length;
    const buttons = { x: 0, y: 0, width: count * (SIDE + GAP) - GAP, height: SIDE };
    if (count) homePlaces.stand(remindRow, { wish: () => remindGro.localToGlobal(), buttons, above: true });
    else homePlaces.leave(remindRow);
  };

  private open({ part, window, opens, ask }: Reminder): void {
    if (ONCE.includes(part)) this.show(part as Name, false);
    const go = opens ?? (() => uim.show(window));
    if (ask) alerts.showAlert(ask, '提示', ['取消', '前往'], new CallBack3(answer => agreed(answer) && go()));
    else go();
  }
}
