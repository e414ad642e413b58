import type { Cell, Table } from '../../config/cm';
import { cm, emIns, gd, ncm } from '../../core/live';
import type { Button } from '../../engine/Button';
import { horizontal } from '../../engine/layouts';
import { Shape } from '../../engine/Shape';
import { type Part, skin, withSkin } from '../../engine/skin';
import { Long } from '../../net/Long';
import { ChatModel } from '../../net/modules/ChatModel';
import { ServerwarModel } from '../../net/modules/ServerwarModel';
import { choose, fightNow } from '../../ui/figures/BossFight';
import { HudPage, inColor, line, lit, page, small, WIDTH } from '../../ui/HudPage';
import { helpKey } from '../../ui/help';
import { BagEquipRender48 } from '../../ui/item/cells';
import { BoxUtil } from '../../util/BoxUtil';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { guildWarRules, guildWarTime } from '../doors';
import { minuteNow, secondNow } from './season';

declare module '../../config/cm' {
  interface Cm {
    /** What personal points pay, by the kind of the fight: 1 those of every player. */
    xiandaoreward: Table<Table<{ id: number; type?: number; param: number; reward: Cell }>>;
  }
}
const Colour = { plain: 46, bad: 49, good: 50 } as const;
const PERSONAL = 1;
const CELLS = 2;
const GUILD_CHANNEL = 2;
/** Seconds between two lines in the chat. */
const PAUSE = 10;
/** The last minutes of both battles of an evening; the first one begins at half past. */
const ENDS = { first: 55, second: 25 } as const;
const HALF = 30;

/** Where one can be headed: the master of the maze first, then the flags. */
const CALLS = ['魔龙之巢', '翡翠荣耀旗', '金岩霸者旗', '赤焰战神旗'] as const;
const COLOURS = ['FF6A5E', '62E06A', 'F4C566', 'FF9A4A'] as const;
const KEY = 44;
/** A flag is lower, so that the page ends above the stick. */
const FLAG = 34;
/** With its state on its edge. */
const FLAG_STEP = 48;
const flagIcon = (at: number) => `ui:icon:${at ? 'flying-flag' : 'horned-skull'}:F4EAD3:${COLOURS[at]}`;
const call = (at: number) => ({ kind: 'button', look: 'bare', in: 'grp_orders', at: [at * 48, 0], w: KEY, h: KEY }) as const satisfies Part;
const callPicture = { iconSize: 28 } as const;
const flag = (at: number) =>
  ({ in: 'grp_flags', source: flagIcon(at), at: [(at - 1) * FLAG_STEP, 0], w: FLAG, h: FLAG }) as const satisfies Part;
const flagState = (at: number) =>
  ({ in: 'grp_flags', at: [(at - 1) * FLAG_STEP + 24, 12], w: 22, h: 22, touch: false }) as const satisfies Part;

const FuzhanCtrlSkin = skin('FuzhanCtrlSkin', {
  ...page,
  parts: {
    txt_time: line,
    img_desc: helpKey,
    grp_flags: { w: 3 * FLAG_STEP, h: FLAG },
    img_flag1: flag(1),
    img_state1: flagState(1),
    img_flag2: flag(2),
    img_state2: flagState(2),
    img_flag3: flag(3),
    img_state3: flagState(3),
    cap_boss: { ...line, text: '魔龙', w: 36 },
    txt_boss: { ...line, w: WIDTH - 42 },
    txt_owner: { ...line, h: 22, valign: 'middle', wrap: false },
    txt_score: { ...line, w: 126, h: 30, valign: 'middle', wrap: false },
    grp_items: { w: 100, h: 48 },
    list_items: { in: 'grp_items', cell: BagEquipRender48, layout: horizontal({ gap: 4 }) },
    btn_get: { ...lit, w: 56, h: 30 },
    grp_orders: { w: WIDTH, h: KEY },
    grp_order0: call(0),
    grp_order1: call(1),
    grp_order2: call(2),
    grp_order3: call(3),
    btn_kda: { ...small, w: 80, text: '战况' },
  },
  rows: `txt_time
         grp_flags ~ img_desc
         cap_boss txt_boss
         txt_owner
         txt_score ~ btn_get
         grp_items ~ btn_kda
         grp_orders`,
});

const now = (): number => Math.ceil(DateUtil.serverNow() / 1000);

/** On the map of the maze: its flags and its master, what the own points pay, and calls to the guild. */
export class FuzhanCtrl extends withSkin(HudPage, FuzhanCtrlSkin) {
  /** The owner of the master whom the player follows, and whether he is still out of view. */
  private hunted?: Long;
  private isOnWay = false;
  private readonly pies: Shape[] = [];

  private get orders(): readonly Button[] {
    return [this.grp_order0, this.grp_order1, this.grp_order2, this.grp_order3];
  }

  protected override myCreated(): void {
    super.myCreated();
    this.alsoCloses(guildWarTime);
    for (const [at, order] of this.orders.entries()) {
      order.setPictures('ui:disc.off');
      order.setIcon(flagIcon(at), callPicture.iconSize);
      const pie = this.grp_orders.addChild(new Shape()).setPosition(order.x, order.y);
      order.mask = pie;
      this.pies.push(pie);
      this.addAutoEventListener(() => this.tellGuild(CALLS[at]!), order);
    }
    for (const [at, flag] of [this.img_flag1, this.img_flag2, this.img_flag3].entries())
      this.addAutoEventListener(() => {
        const point = cm.xiandao[at + 1];
        if (point) gd.map.gotoStagePoint(point.posX, point.posY);
      }, flag);
    this.addAutoEventListener(() => guildWarRules.toggle(), this.img_desc);
    this.addAutoEventListener(() => ServerwarModel.ins().send40(), this.btn_kda);
    this.addAutoEventListener(() => this.hunt(), this.txt_owner);
    this.addAutoEventListener(() => ServerwarModel.ins().send34(this.reward.row?.id ?? 0), this.btn_get);
    this.every(1000, () => this.tick());

    this.hear(gd.serverWar, {
      reward: this.showReward,
      flags: this.showFlags,
      owner: () => {
        this.showOwner();
        this.followHunted();
      },
      boss: this.showBoss,
    });
    this.hear(gd.chat, { nextMsgTime: this.showPause });
  }
  override refr(): void {
    guildWarTime.open();
    this.showFlags();
    this.showReward();
    this.showOwner();
    this.tick();
  }

  private tick(): void {
    this.showTime();
    this.showBoss();
    this.showPause();
  }
  private showTime(): void {
    const minute = minuteNow();
    const minutes = (minute > HALF ? ENDS.first : ENDS.second) - minute;
    const left = minutes < 0 ? 0 : minutes * 60 + 59 - secondNow();
    this.txt_time.html = `剩余时间：${inColor(DateUtil.getTimeStrHMS(left), Colour.good)}`;
  }
  private showFlags(): void {
    const own = gd.union.unionInfo?.unionId;
    const pictures = [this.img_state1, this.img_state2, this.img_state3];
    for (const { cfgId, state, unionId } of gd.serverWar.mizhenPoint) {
      const picture = pictures[cfgId - 1];
      if (picture) picture.source = !state || unionId.isZero() ? null : own?.equals(unionId) ? 'fz_zl2' : 'fz_zl1';
    }
  }

  /** The reward that comes after the last claimed one; after the last of all, that one. */
  private get reward() {
    const rows = cm.xiandaoreward[PERSONAL] ?? {};
    const claimed = gd.serverWar.mizhenInfo?.hasReward.at(-1) ?? 0;
    const next = rows[claimed + 1];
    return { row: next ?? rows[claimed], isLast: !next };
  }
  private showReward(): void {
    const own = gd.serverWar.mizhenInfo;
    const { row, isLast } = this.reward;
    if (!own || !row) return;
    const isReached = own.personScore >= row.param;
    this.list_items.data = BoxUtil.getItemOrBox(row.reward).slice(0, CELLS);
    const score = inColor(`${own.personScore}/${row.param}`, isReached ? Colour.good : Colour.bad);
    this.txt_score.html = `个人积分：${score}`;
    this.btn_get.label = isLast ? '已领完' : '领取';
    this.btn_get.enabled = this.btn_get.touchEnabled = !isLast;
    this.updateHint(this.btn_get, isReached && !isLast, this.btn_get.width - 16);
  }

  /** Seconds until the master of the maze comes, or goes. */
  private get boss(): { left: number; isUp: boolean } | undefined {
    const { mazeTime1, mazeTime2 } = gd.serverWar;
    const end = mazeTime1 || mazeTime2;
    return end ? { left: end - now(), isUp: !mazeTime1 } : undefined;
  }
  private showBoss(): void {
    const { boss } = this;
    if (!boss) return void (this.txt_boss.html = inColor('不再复活', Colour.bad));
    const { left, isUp } = boss;
    const isHere = isUp && left >= 0;
    this.grp_order0.filter = isHere ? null : 'grey';
    this.grp_order0.touchEnabled = isHere && this.pause <= 0;
    if (left < 0) return;
    const time = DateUtil.getTimeLeft1(left);
    this.txt_boss.html = isUp ? inColor(`${time}后消失`, Colour.bad) : inColor(`${time}后刷新`, Colour.good);
  }

  /** Seconds until the player may speak again. */
  private get pause(): number {
    return gd.chat.nextMsgTime - now();
  }
  private showPause(): void {
    const { pause, boss } = this;
    const isBossHere = !!boss?.isUp && boss.left >= 0;
    for (const [at, pie] of this.pies.entries()) {
      const isReady = pause <= 0;
      const part = isReady || (at === 0 && !isBossHere) ? 1 : Math.max(0, (PAUSE - pause) / PAUSE);
      pie.clear().sector(KEY / 2, KEY / 2, KEY / 2, part);
      if (at > 0) this.orders[at]!.touchEnabled = isReady;
    }
  }
  /** Says in the guild's channel where the player is headed. */
  private tellGuild(place: string): void {
    if (!gd.union.unionInfo) return ncm.err('请先加入一个行会！');
    ChatModel.ins().send3(Long.Zero, GUILD_CHANNEL, `我正在前往${place}`, [], []);
  }

  private showOwner(): void {
    const { battleOwnerName: name, battleOwnerhpPer } = gd.serverWar;
    this.txt_owner.touchEnabled = !!name;
    const text = `${Html.esc(name)}(${Math.floor(battleOwnerhpPer / 100)}%)`;
    this.txt_owner.html = name ? `<u>${inColor(text, Colour.good)}</u>` : inColor('当前无归属者', Colour.plain);
  }
  /** Goes to the owner of the master: to help him, or to take his place. */
  private hunt(): void {
    const { battleOwnerId: owner, battleOwnerX, battleOwnerY } = gd.serverWar;
    if (!owner || owner.isZero() || gd.player.uid?.equals(owner)) return;
    this.hunted = owner;
    const isInView = !!emIns.getEntity(owner.toString());
    this.isOnWay = !isInView;
    if (isInView && !gd.serverWar.ismyUnion()) this.attack(owner);
    else gd.map.gotoStagePoint(battleOwnerX, battleOwnerY);
  }
  private attack(owner: Long): void {
    fightNow();
    choose(owner);
  }
  /** The owner has moved, or there is another one: then the way to him has lost its sense. */
  private followHunted(): void {
    const { battleOwnerId: owner } = gd.serverWar;
    if (!this.isOnWay || !this.hunted) return;
    if (!owner?.equals(this.hunted)) {
      this.isOnWay = false;
      const { firstPlayer } = emIns;
      if (firstPlayer) firstPlayer.pathArr = null;
      gd.map.lastTouchedPoint = null;
    } else if (emIns.getEntity(owner.toString()) && !gd.serverWar.ismyUnion()) {
      this.isOnWay = false;
      this.attack(owner);
    }
  }
}
