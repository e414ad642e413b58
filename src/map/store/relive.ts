import type { Cell } from '../../config/cm';
import type { MonsterRow } from '../../config/rows';
import { named, numbers, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { wordsOf } from '../../core/Answer';
import { cm, gd } from '../../core/live';
import type { In } from '../../net/records';
import { Logic } from '../../util/Logic';
import { shownName } from '../../util/logic/names';
import type { ArpgInstanceData } from '../ArpgInstanceData';

/** The boss of all servers as a 战士, as a 法师 and as a 道士; the zone says which of them it is now. */
const careerBosses = setting(42706, named('monster#monster#monster', numbers()));
/** Monsters that appear with the name and the looks of the present boss of 42706. */
const inItsShape = setting(42707, numbers());
const RELIVE_IN_TOWN = 190;
const FIGHT_FOR_RELICS = [68, 70];
const MONEY = 2;
/** What the dead read who stand up where the map begins. */
const atStart = wordsOf<[killer: string]>(75);
/** What the dead read on maps whose `cls` is 190. */
const inTown = wordsOf<[killer: string]>(1312);
/** What the dead read who can pay to stand up where they fell. */
const forMoney = wordsOf<[killer: string]>(74);
/** What the dead read in the fights for relics (`cls` 68 and 70). */
const amongRelics = wordsOf<[killer: string]>(153);
/** What the dead read on maps whose `canBuyRelive` is 3: there they can only stand up where they fell. */
const onlyHere = wordsOf<[killer: string]>(182);
/** What the dead read on maps whose `canBuyRelive` is 4, which does the same as 3. */
const onlyHereAsWell = wordsOf<[killer: string]>(130);

/** What the dialog that offers a new life is told: `id` picks its text. */
interface Offer {
  id: number;
  param: string[];
  times: number;
  auto?: boolean;
  autoTime?: number;
  cost?: string;
  txt?: string;
  currentDieCount?: number;
}

/** What a new life costs: the price grows with the deaths up to the highest. */
function relivePrice(prices: Cell, deaths: number): number {
  const [first = 0, more = 0, most = 0] = splitNum(prices);
  return Math.min(first + more * deaths, most);
}

/** The creature in whose shape a boss of the careers appears. */
function shapeOf(monsterId: number): MonsterRow | null {
  const { worldBossZhiye } = gd.arpgInst;
  if (!worldBossZhiye || !inItsShape().includes(monsterId)) return null;
  return cm.getMonsterConfig(careerBosses()[worldBossZhiye - 1] ?? 0);
}

/** The death of the own character. */
export const relive = {
  /** Offers the dead player a new life, as the map allows it. */
  reliveHandle(this: ArpgInstanceData, record: In<67026>): void {
    this.dieCount = record.dieCount;
    const { config } = gd.map;
    if (!config || config.canBuyRelive === 2) return;
    const offer = offerOn(config.canBuyRelive ?? 0, record);
    if (offer) Logic.showReliveDialog(offer);
    gd.player.fell();
  },
};

function offerOn(way: number, record: In<67026>): Offer | null {
  const { cls, autoRelive, hereReliveCost } = gd.map.config!;
  const killer = killerOf(record);
  const base = { param: [killer], times: record.autoReliveTime / 1000 };
  const autoTime = splitNum(autoRelive)[4] ?? 0;
  const free = record.leftFreeReliveCount;
  const paid = { cost: `${MONEY}#${relivePrice(hereReliveCost, record.dieCount)}`, txt: free > 0 ? `免费(${free}次)` : undefined };
  switch (way) {
    case 0:
      return base.times > 0 ? { ...base, id: cls === RELIVE_IN_TOWN ? inTown : atStart, autoTime } : null;
    case 1:
      return { ...base, ...paid, id: FIGHT_FOR_RELICS.includes(cls) ? amongRelics : forMoney, autoTime };
    case 3:
      return { ...base, id: onlyHere, auto: true };
    case 4:
      return { ...base, id: onlyHereAsWell, auto: true };
    case 5:
      return { ...base, ...paid, id: forMoney, currentDieCount: record.currentDieCount };
    default:
      return null;
  }
}

/** The killer's name in the text of the dialog. It is a player's own word: markup in it is masked. */
function killerOf({ killerConfigId, killerName }: In<67026>): string {
  const name = (killerConfigId && shownName(shapeOf(killerConfigId))) || killerName;
  if (!name) return '';
  return `【${/[<>]/.test(name) ? '***' : name}】`;
}
