import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { ActivityGoalRow, KillVipRow, LevelRow } from '../../config/rows';
import { number, numbers, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { type Question, question } from '../../core/Answer';
import { Capability } from '../../core/Capability';
import { activities, appOffer, firstChargeTier } from '../../core/doors';
import { LocalCache } from '../../core/LocalCache';
import { cm, emIns, gd, ncm, platform, reminders, sounds, uim } from '../../core/live';
import { present } from '../../core/present';
import { Vars } from '../../core/settings';
import { clock } from '../../engine/clock';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { RoleModel } from '../../net/modules/RoleModel';
import type { In } from '../../net/records';
import { channelRows } from '../../util/channelRows';
import { DateUtil } from '../../util/DateUtil';
import { gainLine } from '../../util/itemLines';
import { Logic } from '../../util/Logic';
import type { PlayerData } from './PlayerData';

/** What a channel of the operator offers its players. */
export interface SupervipRow {
  channel: Cell;
  conditions?: Cell;
  /** The client's download, a bookmark, a bound phone and two pages by their codes. */
  terminal?: number;
  collection?: number;
  phone?: Cell;
  add?: Cell;
  ios?: Cell;
  icon1?: Cell;
  icon2?: Cell;
  /** The super-VIP service: what it takes, its number and its picture; the same for the highest tier. */
  money?: number;
  number?: Cell;
  picture?: Cell;
  money1?: number;
  number1?: Cell;
  picture1?: Cell;
}

declare module '../../config/rows' {
  interface KillVipRow {
    level: number;
    /** The store row that brings the tier. */
    store: number;
  }
}

declare module '../../config/cm' {
  interface Cm {
    level: Table<LevelRow>;
    /** Goals by their activity. Message 4004 names them by type and goal. */
    activitygoals: Table<readonly ActivityGoalRow[]>;
    /** What the channels of the operator offer. */
    supervip: Table<SupervipRow>;
    /** Sponsor tiers, and the store rows that sell them. */
    killVip: Table<KillVipRow>;
  }
}

declare module '../../config/rows' {
  interface ReinRow {
    /** Platforms on which the world's rebirth level counts. */
    platforms?: Cell;
  }
}

/** The mount among the appearance types. */
const MOUNT = 13;
/** Reason of an experience gain: from the buff that pays at set times, and by playing on a map. */
const BY_BUFF = 61;
const BY_MAP = 553;
/** The view of the buff refreshes this long before the next gain. */
const GAIN_AHEAD = 2100;
const FIRST_CHARGE_TIME = 1800;
const REIN_ITEM = 11;

const seconds = (): number => DateUtil.serverNow() / 1000;
const cacheKey = (what: string): string => `${Vars.serverid}_${Vars.username}_${what}`;
/** Levels at which a tip beside the button of the first payment reminds of it, until all its rewards are claimed. */
const firstChargeLevels = setting(12701, numbers());
/** Levels at which a window offers the smallest payment to who hasn't made it yet. */
const smallChargeLevels = setting(431032, numbers());
/** The level at which guide 300 (`guideCfg`) begins. */
const guideLevel = setting(21001, number());
/** Levels at which players on a computer are offered the program for it, on channels with `terminal` 1 in `supervip`. */
const appLevels = setting(13602, numbers());
/** Levels of rebirth at which players are asked whether to look at the gifts of activity 4615. */
const giftRebirths = setting(100005, numbers());
/** At a level of rebirth that setting 100005 lists: whether to look at the gifts of activity 4615. */
const askForRebirth = question(234);

/** Who the character is, its level and rebirth, and the prompts that a new level sets off. */
export const level = {
  initBaseInfo(record: In<1035>): void {
    this.uid = record.uid;
  },

  /** The role's base information: at login and after every reconnection. */
  setBaseInfo(record: In<8002>): void {
    this.createTime = record.createTime;
    this.power = record.power.toNumber();
    this.roleName = record.name;
    this.level = this.oldlevel = record.level;
    this.monthCardList = present(record.monthCardList);
    this.career = record.career;
    this.sex = record.sex;
    this.exp = record.exp;
    this.reinId = record.reinLevel;
    this.reinLevel = cm.rein[this.reinId]?.reinLevel ?? 0;
    this.levelNbvalue = record.levelPower;
    this.punishmentNum = record.punishmentNum;
    this.setBasicAttribute(record.attr);

    this.inner = record.innerPower;
    this.trueHushen = this.attribute[38] ?? 0;
    this.hp = record.hp.toNumber();
    this.hpMax = this.attribute[1] ?? 0;
    this.mp = record.mp.toNumber();
    this.mpMax = this.attribute[36] ?? 0;
    this.maxHuDun = this.getPlayerMaxHuDun();
    this.huDun = record.hudun.toNumber();
    this.tell('base');
    this.tell('handyKeys');

    this.titleId = record.titleId;
    this.fashionId = record.fashionId;
    this.petFashion = record.petFashion;
    this.fashionWing = record.fashionWingId;
    this.weaponId = record.huanwu;
    this.footId = record.fashionFootMark;
    this.huiJiId = record.huiji;
    this.douqiLv = record.shenBaoLevel;
    Capability.changeByLevel(this.level);
    for (const { type, fashionId } of present(record.showFashion)) {
      this.showFashion[type] = fashionId;
      if (type === MOUNT) this.zuoqi = fashionId;
    }
    gd.arpgInst.setMount(record.horseType, record.horseState);

    LocalCache.getInstance().putValue(cacheKey('level'), String(this.level));
    platform.dataReport(3);
    this.reqSpecNotice();
  },

  /** The levels that an activity pays for, and which of them are reached. */
  countLevelGoals(): void {
    for (const { goal } of cm.activitygoals[113] ?? []) {
      this.levjj[goal] = this.level >= goal ? 1 : 0;
      this.levjjMin = Math.min(this.levjjMin, goal);
    }
  },

  setExp(record: In<8003>): void {
    if (record.logAction === BY_BUFF && this.isExpBuff) {
      const wait = record.nextAddExpTime - Math.floor(seconds());
      if (wait > 0) clock.after(wait * 1000 - GAIN_AHEAD, () => this.tell('buffGains', record));
    }
    this.exp = record.curExp;
    this.tell('experienceGained', record);
    if (record.logAction === BY_MAP && cm.mapPlay[gd.map.curMapId]?.mapType === 27) this.tell('experience');
  },

  /** A level message: also one that brings no new level runs the checks. */
  setExpLevelUID({ levelPower, curLevel }: Pick<In<8004>, 'levelPower' | 'curLevel'>): void {
    this.levelNbvalue = levelPower;
    this.oldlevel = this.level;
    if (curLevel > this.level) this.levelUp(curLevel);
    else this.level = curLevel;
    this.tell('experienceAndLevel');
    this.tell('risen');
    const bounty = cm.open_level[595];
    if (bounty && this.xuanshangbol && Logic.checkCondition(Object.values(bounty)[0]?.openCondition)) {
      this.xuanshangbol = false;
      gd.task.listChanged();
    }
    this.checkShowFirstDialog();
    this.checkShowFirstCharge();
    gd.bag.checkHuiShouChangeSet();
    this.checkOptionGuide();
    this.checkTaskGuideShow();
    this.openUIByLevel(this.level);
    platform.getPaySwitch();
  },

  levelUp(newLevel: number): void {
    this.level = newLevel;
    Capability.changeByLevel(newLevel);
    sounds?.playSound(2002);
    platform.pushRoleLevel(Vars.username, Vars.roleid, newLevel, Math.round(seconds()), Vars.platform);
    gd.angler.checkRoleReinLevelUp();
    if (!gd.recharge.firstShowTime) RoleModel.ins().send78(3, Math.floor(seconds()) + FIRST_CHARGE_TIME);
    const reached = Object.keys(this.levjj)
      .map(Number)
      .find(goal => newLevel >= goal && !this.levjj[goal]);
    if (reached !== undefined) {
      const row = cm.activitys[113];
      if (row) ActivityModel.ins().send3(row.group);
      this.levjj[reached] = 1;
    }
    LocalCache.getInstance().putValue(cacheKey('level'), String(newLevel));
    this.tell('recommended');
  },

  /** Whether the last level message crossed one of these levels. */
  crossed(levels: readonly number[]): boolean {
    return levels.some(at => this.oldlevel < at && at <= this.level);
  },

  /** Offers the first charge once its level is crossed. */
  checkShowFirstDialog(force = false): void {
    if (gd.recharge.firstTotalGetBol !== 1 && (force || this.crossed(firstChargeLevels()))) this.tell('firstDialog');
  },

  checkShowFirstCharge(): void {
    const first = gd.recharge.getRechargeList()[0];
    if (first && !gd.recharge.firstRechargeIds.includes(first.id) && this.crossed(smallChargeLevels()))
      uim.offer(firstChargeTier, () => firstChargeTier.open(null, 0));
  },

  checkOptionGuide(): void {
    if (this.level === guideLevel()) gd.task.pointOut(300);
  },

  checkTaskGuideShow(): void {
    const byLevel = (id: string): boolean => {
      const row = cm.conditions[id];
      return row?.conditionType === 1 && Number(row.conditionParam) === this.level;
    };
    for (const row of rowsOf(cm.taskguide)) if (String(row.condition).split('&').some(byLevel)) gd.task.listChanged();
  },

  openUIByLevel(newLevel: number): void {
    if (gd.serv.enterComp) reminders?.settime(); // a level may open what runs just now
    if (Vars.client !== 1 || Capability.mobileUI) return;
    if (channelRows()[0]?.terminal === 1 && appLevels().includes(newLevel)) appOffer.open();
  },

  updateReinInfo({ cfgId, reinNum, fightValue }: In<8007>): void {
    const gain = reinNum - this.curRepair;
    if (gd.serv.enterComp && gain > 0) ncm.show(gainLine(REIN_ITEM, gain, true));
    this.curRepair = reinNum;
    this.reinPower = fightValue;
    const up = this.reinId < cfgId;
    this.reinId = cfgId;
    const row = cm.rein[cfgId];
    if (row) {
      if (row.reinLevel > this.reinLevel) gd.bag.checkAllEquip();
      this.reinLevel = row.reinLevel;
    }
    if (up) {
      gd.bag.checkHuiShouChangeSet();
      this.tell('rebirthLevel');
      this.tell('recommended');
      this.tell('risen');
      if (giftRebirths().includes(this.reinLevel)) this.offerGift(4615, askForRebirth);
    }
    this.tell('rebirth');
  },

  updateXLReinInfo(list: In<8068>): void {
    const levelOf = (kind: number): number => present(list).findLast(one => one.type === kind)?.level ?? 0;
    this.xl_reinLevel = levelOf(1);
    this.xl_upLevel = levelOf(2);
    gd.angler.checkXianLingZSHint();
    gd.angler.checkXianLingUpHint();
    this.tell('trainingLevels');
  },

  setWorldReinLevel(worldLevel: In<8072>): void {
    this.worldReinLevel = worldLevel;
    this.tell('worldRebirth');
  },

  /** True on platforms where the world's rebirth level counts. */
  isJudgeWorldRein(): boolean {
    return splitNum(cm.rein[1]?.platforms).includes(Number(Vars.platform));
  },

  getLvParam(): number {
    return cm.level[this.level]?.levelParam ?? 0;
  },

  setVipInfo(record: In<28006>): void {
    this.vipLevel = record.level;
    this.tell('membership');
  },

  changeVipInfo(record: In<28005>): void {
    this.vipLevel = record.curLevel;
    LocalCache.getInstance().putValue(cacheKey('vip'), String(this.vipLevel));
    this.tell('membership');
  },

  setPower(power: number): void {
    this.power = power;
    this.tell('power');
  },

  setTotalPower(power: number): void {
    this.totalPower = power;
    this.tell('totalPower');
  },

  changeRoleName(name: string): void {
    ncm.err('改名成功!');
    emIns.firstPlayer?.updateName(name);
    this.roleName = name;
    this.tell('name', name);
    platform.apiChangeName(Vars.username, Vars.roleid, Math.round(seconds()));
  },

  /** Asks about the gifts of an activity, when it has some, and opens their page. */
  offerGift(activityId: number, ask: Question): void {
    if (gd.activity.getyihuoGifts(activityId).length > 0) ask(() => activities.open(null, 95, activityId));
  },
} satisfies ThisType<PlayerData>;
