import { number, setting } from '../config/setting';
import { potionPause, potions } from '../config/sharedSettings';
import { splitNum } from '../config/split';
import { healer } from '../core/doors';
import { cm, emIns, gd } from '../core/live';
import { present } from '../core/present';
import { clock } from '../engine/clock';
import { EmailModel } from '../net/modules/EmailModel';
import type { In } from '../net/records';
import type { DropEntity } from '../scene/DropEntity';
import { DateUtil } from '../util/DateUtil';
import { Logic } from '../util/Logic';
import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    setting: SettingData;
  }
}

/** Two scrolls, or two checks for one, are this far apart. */
const SCROLL_PAUSE = 5000;
const CHECK_EVERY = 500;
const AFTER_BUYING = 1000;
const MOST_SCROLLS = 50;

const RANDOM_SCROLL = 404;
/** The row of `store` from which a cruise that may buy by itself gets scrolls to random places (item 404). */
const randomOffer = setting(16001, number());
const HOME_SCROLL = 405;
/** The row of `store` from which a cruise that may buy by itself gets scrolls home (item 405). */
const homeOffer = setting(16002, number());

const HEALER = 1;
const TO_HEALER = 1068;
/** Picture of the buff under which no emergency skill is needed. */
const SAFE_BUFF = '54';
/** The settings that allow a potion, the last one first, with its place in the list of potions. */
const POTIONS = [
  [1232, 2],
  [1231, 1],
  [1230, 0],
] as const;

const chosen = (key: number) => gd.player.settingDic[key];
const isOn = (key: number): boolean => chosen(key)?.state === true;

/** What the player lets the client do by itself: drink, flee, pick up. */
export class SettingData extends DataBase {
  /** Engine time of the last look at the hit points. */
  curtime = 0;
  /** Engine time of the last potion and of the last scroll; 0 is never. */
  _lastDrug1 = 0;
  _lastDrug4 = 0; // when a scroll was used last, as `curtime`
  /** On the way to the healer. */
  isCure = false;
  /** The running check; 0 when none runs. */
  selectkillKey = 0;
  allChuangShiRemind: Record<number, In<73033>[number]> = {}; // by monster; state: 1 tells when it comes back
  showInGroup = false; // setting 2016: the figure stays within its frame
  showtipitem = true; // tooltips name the id of the item
  /** 0 fights around the place where it was switched on. */
  guajitype = 1;
  autoHJBol_arpg = false; // setting 1124
  xunbaoCKLv = 0; // setting 1175: up to which level hunted pieces are recycled
  autoHJBol = false; // combined skill by itself, on this device

  initSetting(): void {
    this.guajitype = chosen(1147)?.state ? 0 : 1;
  }

  /** Starts the check that runs while the own character stands on a map. */
  startCheck(): void {
    this.selectkillKey ||= clock.every(CHECK_EVERY, () => this.checkHp());
  }

  stopcheck(): void {
    clock.cancel(this.selectkillKey);
    this.selectkillKey = 0;
    this.isCure = false;
  }

  /** The trip to the healer was switched, or has ended with a death: the character sets out anew when it has to. */
  checkSuperGuajia(): void {
    this.isCure = false;
  }

  /** Looks at the hit points and does what the player asked for. */
  checkHp(): void {
    const own = emIns.firstPlayer?.playerObject;
    if (!own || own.delayhp <= 0) return;
    this.curtime = clock.now;
    const life = (own.delayhp / own.maxHp) * 100;
    const mana = (own.delayMp / own.maxMp) * 100;
    if (!isOn(1178) || !isOn(2002) || chosen(2002)!.value <= life) this.isCure = false;
    else if (!this.isCure && !Logic.checkMapNpcIsNear(HEALER)) {
      this.isCure = true;
      Logic.deliverToFindNpc(TO_HEALER);
    }
    const rested = this._lastDrug1 === 0 || this.curtime - this._lastDrug1 >= potionPause() * 1000;
    const needed = (isOn(1187) && life <= chosen(1187)!.value) || (isOn(1188) && mana <= chosen(1188)!.value);
    if (rested && needed) this.chiyao(1);
    if (!gd.arpgInst.issafe) this.flee(life);
    if (isOn(1219) && life <= chosen(1219)!.value2) this.castEmergencySkill(chosen(1219)!.value);
  }

  /** Away from a lost fight: home, or to another place of the map. */
  private flee(life: number): void {
    const below = (key: number) => isOn(key) && life <= chosen(key)!.value;
    const hasWay = gd.bag.getCount(HOME_SCROLL) > 0 || this.scrollsToBuy(homeOffer()) > 0;
    if (below(1170) && hasWay) this.goHome(1);
    else if (below(1140)) this.goHome();
  }

  private castEmergencySkill(skillId: number): void {
    const own = emIns.firstPlayer!;
    const safe = Object.values(own.playerObject.arpgBuffList ?? {}).some(({ buffId }) => String(cm.buff[buffId]?.icon) === SAFE_BUFF);
    const learned = (gd.skill.roleSkillObject.skillDic[skillId]?.level ?? 0) > 0;
    if (safe || !learned || gd.skill.isCd(skillId) || gd.skill.checkMP(skillId)) return;
    gd.skill.arpgNextSkill = skillId;
    gd.skill.arpgNextSkillPoint = [own.gridX, own.gridY];
  }

  /** The potion to drink: the last allowed one that the bag holds; 0 for none. */
  getYaoItemid(): number {
    const allowed = potions()[0] ?? [];
    const found = POTIONS.find(([key, at]) => isOn(key) && gd.bag.getCount(allowed[at]!) > 0);
    return found ? allowed[found[1]]! : 0;
  }

  chiyao(count: number): void {
    const itemId = this.getYaoItemid();
    if (!itemId) return;
    gd.bag.sendReqUseItem(1, itemId, count);
    this._lastDrug1 = clock.now;
  }

  /** Uses a scroll: home with mode 1, else to a random place. */
  goHome(mode = 0): void {
    this.curtime = clock.now;
    if (this.scrollTooSoon()) return;
    if (mode !== 1) this.autoBuySuiji();
    else if (!this.useHomeScroll() && this.buyScrolls(homeOffer())) clock.after(AFTER_BUYING, () => this.useHomeScroll());
    this._lastDrug4 = this.curtime;
  }

  private useHomeScroll(): boolean {
    if (gd.bag.getCount(HOME_SCROLL) <= 0) return false;
    gd.xunhang.endXunHang();
    gd.bag.sendReqUseItem(1, HOME_SCROLL);
    EmailModel.ins().send10();
    if (!gd.player.attribute[363]) healer.open();
    return true;
  }

  autoBuySuiji(): void {
    if (this.scrollTooSoon()) return;
    const use = (): void => gd.bag.sendReqUseItem(1, RANDOM_SCROLL);
    if (gd.bag.getCount(RANDOM_SCROLL) > 0) use();
    else if (this.buyScrolls(randomOffer())) clock.after(AFTER_BUYING, use);
    this._lastDrug4 = this.curtime;
  }

  private scrollTooSoon(): boolean {
    return this._lastDrug4 > 0 && this.curtime - this._lastDrug4 < SCROLL_PAUSE;
  }

  /** How many the money pays for, on a cruise that may buy by itself. */
  private scrollsToBuy(soldBy: number): number {
    const { state, highstate, autoBuy } = gd.xunhang;
    const row = cm.store[soldBy];
    if (state !== 2 || highstate !== 1 || !autoBuy || !row) return 0;
    return Math.min(MOST_SCROLLS, Math.floor(gd.bag.getCount(row.moneyType) / splitNum(row.price)[0]!));
  }
  private buyScrolls(soldBy: number): boolean {
    const count = this.scrollsToBuy(soldBy);
    if (count > 0) gd.store.commonBuy(cm.store[soldBy]!, count);
    return count > 0;
  }

  /** Whether the own character may pick a drop up. */
  checkPick({ dropObject: drop }: DropEntity): boolean {
    if (!gd.player.checkPinkuUp(Number(drop.dropdata?.[0]))) return false;
    if (gd.player.uid?.equals(drop.ownerId)) return true;
    if (drop.ownerId.isZero()) return !isOn(2009);
    return Math.floor(DateUtil.serverNow() / 1000) - drop.dropTime > drop.protectedTime / 1000;
  }

  /** Which bosses the player wants to be reminded of. */
  updateChuangShiRemind(list: In<73033>): void {
    for (const remind of present(list)) this.allChuangShiRemind[remind.monsterId] = remind;
    gd.angler.checkzhBossHintAnger();
    gd.angler.immediatelyCheck('checkShenJianBoss', 'checkShengyuHintAnger');
    gd.player.remindersChanged();
  }
}
