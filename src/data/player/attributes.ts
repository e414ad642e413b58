import { together } from '../../core/bounded';
import { currentMap } from '../../core/currentMap';
import { attackTip } from '../../core/doors';
import { cm, gd, homeScreen } from '../../core/live';
import { present } from '../../core/present';
import { clock } from '../../engine/clock';
import { BagModel } from '../../net/modules/BagModel';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';
import type { PlayerData } from './PlayerData';

declare module '../../config/rows' {
  interface AttributeScoreRow {
    /** Set when a gain is shown. */
    show?: number;
  }
}

/** Attributes whose lower and upper bound share a line, with the name it has in a holy domain. */
const PAIRS: Record<number, { name: string; holy: string; bound: 0 | 1 } | undefined> = {};
for (const [lower, name, holy] of [
  [4, '攻　　击', '圣域攻击'],
  [6, '防　　御', '圣域防御'],
  [20, '魔　　防', '圣域魔防'],
  [92, '魔　　法', '圣域魔法'],
  [94, '道　　术', '圣域道术'],
] as const) {
  PAIRS[lower] = { name, holy, bound: 0 };
  PAIRS[lower + 1] = { name, holy, bound: 1 };
}

const HP = 1;
const MP = 36;
const ATTACK_SPEED = 11;
const ATTACK_SPEED_BONUS = 490;
const AUTO_RECYCLE = 1001;
const PET_PICK_UP = 1002;
/** End of a privilege that doesn't end. */
const FOR_EVER = 4_070_880_000;
/** The highest attack of careers 1, 2 and 3. */
const MAIN_ATTACK = [5, 93, 95];
const LINES_DELAY = 100;

type Gain = [id: number, gain: number];

/** Gained attributes as lines of the banner: the two bounds of a range stand in one line, the lower one alone when only it has risen. */
export function gainLines(gains: Gain[], holy = false): { name: string; text: string }[] {
  const lines = new Map<string, (number | string)[]>();
  for (const [id, gain] of gains) {
    const row = cm.attribute_score[id];
    if (!row) continue;
    const pair = row.type === 2 ? undefined : PAIRS[id];
    if (pair) {
      const name = holy ? pair.holy : pair.name;
      const bounds = lines.get(name) ?? [0, 0];
      bounds[pair.bound] = gain;
      lines.set(name, bounds);
    } else if (row.type === 2) lines.set(row.description, [`${gain / 100}%`]);
    else lines.set(holy && id === HP ? '圣域生命' : row.description, [gain]);
  }
  return Array.from(lines, ([name, bounds]) => ({ name, text: `：+ ${bounds[1] === 0 ? bounds[0] : bounds.join('-')}` }));
}

export function showGains(lines: { name: string; text: string }[]): void {
  if (lines.length > 0) clock.after(LINES_DELAY, () => homeScreen?.checkShowAttribute(lines));
}

/** The attribute map and what is derived from it: attack interval, shield, recommended values. */
export const attributes = {
  /** Takes the whole map, as it comes with the role. */
  setBasicAttribute({ attributeType, attributeValue }: In<8002>['attr']): void {
    for (const [id, value] of together(attributeType, attributeValue)) this.attribute[id] = value.toNumber();
    this.attIntval = Math.round(this.attackInterval());
    this.setLastAttribute();
    this.checkTuiJian();
  },

  /** Changed attributes. Those of a holy domain are only shown. */
  attributeChange({ attr, type, power }: In<8001>): void {
    if (!attr) return;
    const holy = type === 1;
    const gains: Gain[] = together(attr.attributeType, attr.attributeValue).map(([id, long]) => {
      const value = long.toNumber();
      const gain = holy ? value : this.changePropoty(id, value);
      if (id === PET_PICK_UP) {
        this.petOverTime = value > 0 ? FOR_EVER : DateUtil.serverNow() / 1000;
        currentMap()?.checkPetAttractTime();
        gd.bag.checkHuiShouChangeSet();
      }
      if (id === AUTO_RECYCLE && gain > 0 && !gd.bag.autoRecycleBoo) BagModel.ins().send36(-1, 0, true);
      return [id, gain];
    });
    const lines = gainLines(
      gains.filter(([id, gain]) => gain > 0 && cm.attribute_score[id]?.show),
      holy,
    );
    if (!this.isChargeXwSending) showGains(lines);
    this.setPower(power.toNumber());
    this.tell('attributes');
    this.checkTuiJian();
    const career = this.career - 1;
    if ((this.attribute[MAIN_ATTACK[career]!] ?? 0) > (this.lastAttribute[career] ?? 0)) attackTip.open();
    else this.setLastAttribute();
  },

  /** Sets one attribute and gives what it gained. */
  changePropoty(id: number, value: number): number {
    const gain = value - (this.attribute[id] ?? 0);
    this.attribute[id] = value;
    if (id === HP) {
      this.hpMax = value;
      this.maxHuDun = this.getPlayerMaxHuDun();
    }
    if (id === MP) this.mpMax = value;
    if (id === ATTACK_SPEED || id === ATTACK_SPEED_BONUS) this.attIntval = this.attackInterval();
    return gain;
  },

  /** Attributes that a buff changes, without a word. */
  changeBuffAtt(list: In<69018>): void {
    for (const { type, value } of present(list)) this.changePropoty(type, value.toNumber());
  },

  /** What a buff brings, shown only. */
  changeBuffAttShow(list: In<69019>): void {
    showGains(gainLines(present(list).map(({ type, value }) => [type, value.toNumber()])));
  },

  setHistoryAttribute({ attributeType, attributeValue }: In<8075>): void {
    for (const [id, value] of together(attributeType, attributeValue)) this.historyAttribute[id] = value.toNumber();
    this.tell('bestAttributes');
  },

  /** The player has seen how high the main attack is. */
  setLastAttribute(): void {
    for (const [career, id] of MAIN_ATTACK.entries()) this.lastAttribute[career] = this.attribute[id] ?? 0;
  },

  getPlayerMaxHuDun(): number {
    const { 514: share = 0, 515: flat = 0 } = this.attribute;
    return Math.floor((this.hpMax * share) / 10000 + flat);
  },

  /** Milliseconds between two normal attacks. */
  attackInterval(): number {
    const { [ATTACK_SPEED]: speed = 0, [ATTACK_SPEED_BONUS]: bonus = 0 } = this.attribute;
    return (1000 / (speed + 1000) / (1 + bonus / 10000)) * 1000;
  },

  /** How strong the character is against the recommended value of a map or boss. */
  getTuiJianValue(): number {
    return this.strength(13);
  },

  /** The same against the bosses of the demon world, where defence and shield count once. */
  getTuiJianMJValue(): number {
    return this.strength(1);
  },

  strength(weight: number): number {
    const a = (id: number): number => this.attribute[id] ?? 0;
    const share = (id: number): number => a(id) / 10000;
    const highest = MAIN_ATTACK[this.career - 1];
    const attack = !highest ? 0 : a(28) >= 9 ? a(highest) : (a(highest - 1) + a(highest)) / 2;
    const defence = a(400) >= 9 ? a(7) : (a(6) + a(7)) / 2;
    const critical = 1 + (Math.min(share(51), 1) * (a(52) - 10000)) / 10000;
    const hit = (attack * (1 + share(15) + share(30)) * critical + a(50)) * share(87) + a(169);
    const damage = hit * (1 + a(11) / 1000) + 300_000;
    return (0.8 * damage + weight * a(158)) / Math.max(1 - share(41) - share(16), 0.3) + weight * defence;
  },

  checkTuiJian(): void {
    const value = this.getTuiJianValue();
    this.tuiJianMJValue = this.getTuiJianMJValue();
    if (value === this.tuiJianValue) return;
    this.tuiJianValue = value;
    this.tell('recommended');
  },
} satisfies ThisType<PlayerData>;
