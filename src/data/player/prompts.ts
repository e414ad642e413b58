import { type Cell, rowsOf, type Table } from '../../config/cm';
import { numbers, setting } from '../../config/setting';
import { chatServices } from '../../config/sharedSettings';
import { splitNum } from '../../config/split';
import { question } from '../../core/Answer';
import { Capability } from '../../core/Capability';
import { blades, dailyMoney, featurePreview, platformReward, soulGifts } from '../../core/doors';
import { GameEvent, GameEventCenter } from '../../core/GameEventCenter';
import { cm, gd, homeScreen, uim } from '../../core/live';
import { present } from '../../core/present';
import { js_gameVars, Vars } from '../../core/settings';
import { clock } from '../../engine/clock';
import { load } from '../../engine/resources';
import { RoleModel } from '../../net/modules/RoleModel';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { md5 } from '../../util/md5';
import type { PlayerData } from './PlayerData';

/** A recipe: what it makes, of which materials. */
export interface CompoundRow {
  id: number;
  itemid1?: Cell;
  /** 1 for the role, else for the hero. */
  hero?: number;
}

/** A stage of the wings, and the recipe that makes its piece. */
export interface YihuoRow {
  id: number;
  compound: number;
  /** "item#count". */
  product?: Cell;
}

declare module '../../config/cm' {
  interface Cm {
    /** Features to come, and the conditions between which they are announced. */
    activitytraile: Table<{ condition?: Cell; condition2?: Cell }>;
    funcopen: Table<{ popup?: number; goal?: Cell }>;
    compound: Table<Table<CompoundRow[]>>;
    yihuo: Table<YihuoRow>;
  }
}

const FIRST_CHARGE_TIME = 1800;

/** Stars of the growing wings at which players are asked whether to look at the gifts of activity 4617. */
const starGifts = setting(137002, numbers());
/** At a star that setting 137002 lists: whether to look at the gifts of activity 4617. */
const askForStar = question(241);
/** Steps of new wings at which players are asked whether to look at the gifts of activity 4616. */
const wingGifts = setting(137001, numbers());
/** With new wings of a step that setting 137001 lists: whether to look at the gifts of activity 4616. */
const askForStep = question(242);
const STEP_GIFTS = {
  longHun: { activity: 4617, steps: starGifts, ask: askForStar },
  chiBang: { activity: 4616, steps: wingGifts, ask: askForStep },
};

const seconds = (): number => DateUtil.serverNow() / 1000;
const refreshButton = (id: number): void => GameEventCenter.dispatch(GameEvent.CHECK_BUTTON, id);

/** Asks a service of the operator; nothing comes of an answer that isn't one. */
async function ask(address: string): Promise<Record<string, unknown> | null> {
  const answer = await load(address, 'json');
  return answer.ok && typeof answer.data === 'object' ? (answer.data as Record<string, unknown> | null) : null;
}

/** What the player is offered and told, and the small records that the server keeps for it. */
export const prompts = {
  /** Records that the server keeps for the client. */
  setRecordMsg(list: In<8079>): void {
    for (const { key, value } of present(list)) {
      if (key === 1) gd.lilian.vipShowDisTime = value;
      if (key === 2) {
        gd.activity.khsqLefttime = value - seconds();
        if (gd.activity.khsqLefttime > 0) this.tell('records');
      }
      if (key === 3) {
        gd.recharge.firstShowTime = value;
        this.tell('recordMarks');
      }
    }
    const button = cm.activebuttons[100196];
    if (gd.recharge.firstShowTime || !button || !Logic.checkCondition(button.showCondition)) return;
    RoleModel.ins().send78(3, Math.floor(seconds()) + FIRST_CHARGE_TIME);
  },

  /** Announces the features that are about to open. */
  showAdvanceState(list: In<8066>): void {
    this.advanceState = present(list);
    const due = present(list).some(({ key, value }) => key === this.advanceIdx && value !== 1);
    const near = (row: { condition?: Cell; condition2?: Cell }): boolean =>
      Logic.checkCondition(row.condition) && !Logic.checkCondition(row.condition2);
    this.showCfg = due ? rowsOf(cm.activitytraile).filter(near) : [];
    this.showIdx = 0;
    const [cfg] = this.showCfg;
    if (cfg) uim.offer(featurePreview, () => featurePreview.open({ bNext: true, cfg }));
  },

  /** Offers the gifts that belong to a step of the dragon soul or the wings. */
  checkGiftPop(kind: keyof typeof STEP_GIFTS, step: number): void {
    if (kind === 'chiBang' && !this.equipInfo[404]) return;
    const { activity, steps, ask } = STEP_GIFTS[kind];
    if (steps().includes(step) && gd.activity.getyihuoGifts(activity).length > 0) ask(() => soulGifts.open(cm.activitys[activity]));
  },

  /** What was earned today. The first record after login only sets the count. */
  updateDailyMoneyCount(record: In<67118>): void {
    const first = !this.dailyMoneyCount;
    this.dailyMoneyCount = record;
    if (!first && !dailyMoney.window) dailyMoney.open();
    this.tell('dailyMoney');
  },

  updateDaoDao(record: In<67091>): void {
    const first = !this.daodaoToday;
    this.daodaoToday = record;
    const some = record.YuanBaoCount.toNumber() !== 0 || record.DUDCount.toNumber() !== 0;
    if (!first && some && !blades.window) blades.open();
    this.tell('blades');
  },

  changeBindSJState(state: In<27009>): void {
    this.bindMobileState = state;
    this.tell('binding', state);
    refreshButton(81);
  },
  changeBindSJStateTwo(state: number): void {
    this.bindMobileStateTwo = state;
    this.tell('binding', state);
    refreshButton(81);
  },
  changeWdState(state: number): void {
    this.wdState = state;
    this.tell('appReward');
    refreshButton(1003);
  },
  changeSdState(state: number): void {
    this.sdState = state;
    this.tell('desktopGift');
    refreshButton(65);
  },
  changeSCState(state: number): void {
    this.scState = state;
    this.tell('bookmark');
    refreshButton(111);
  },
  changeFansFl({ state }: { state: number }): void {
    this.fsflState = state;
    this.tell('fans');
    if (state === 1 && !Capability.isNewPlayer) uim.offer(platformReward, () => platformReward.open());
    refreshButton(18);
  },

  /** Buttons that fold into the icon box. */
  updateIconBox(list: In<205002>): void {
    this.iconList = []; // what lies in the box isn't shown elsewhere
    this.iconList = present(list).filter(({ iconId }) => cm.activebuttons[iconId] && homeScreen?.checkShow(cm.activebuttons[iconId]));
  },
  checkInIconBox(iconId: number): boolean {
    return this.iconList.some(icon => icon.iconId === iconId);
  },

  /** Asks the operator whether the player has joined its customer group, and claims the gift. */
  async checkBAddQYWX(): Promise<void> {
    const [, app, key, marker, endpoint] = chatServices().find(([channel]) => Number(channel) === Vars.$channel) ?? [];
    if (!app || !key || !marker || !endpoint) return;
    const fields: Record<string, string> = { appid: app, time: String(Math.floor(clock.wall / 1000)), user_id: Vars.username };
    const signed = Object.keys(fields).sort();
    fields.sign = md5(signed.map(name => `${name}=${fields[name]}`).join('&') + key);
    const query = Object.keys(fields).sort();
    const answer = await ask(`${endpoint}?${query.map(name => `${name}=${encodeURIComponent(fields[name]!)}`).join('&')}`);
    const data = answer?.error_code === 0 ? (answer.data as { add?: number } | undefined) : undefined;
    if (data?.add === 1) RoleModel.ins().send23(3013, true, undefined, -1, -1);
  },

  /** Asks whether the platform has a notice that the chat repeats, and how often. */
  async reqSpecNotice(): Promise<void> {
    const notice = await ask(`${js_gameVars.APIlocation ?? ''}notice_recharge/notice_recharge_${Vars.platform}.txt`);
    if (!notice?.is_show) return;
    gd.chat.specAnnouceOpen = Number(notice.is_show) === 1;
    const [least, most] = splitNum(notice.limit as Cell);
    if (most !== undefined) gd.chat.specAnnouceInterval = least! + Math.floor(Math.random() * (most - least!));
  },

  getYiHuoCurCompCfg(id: number): CompoundRow | undefined {
    return cm.compound[504]?.[2]?.find(row => row.id === cm.yihuo[id]?.compound);
  },

  updateActivityAngler(raise = true): void {
    if (raise) this.tell('activityDots');
  },

  updateWXBanshuInfo(): void {
    this.tell('reviewBuild');
  },
} satisfies ThisType<PlayerData>;
