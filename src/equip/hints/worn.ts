import { type Cell, rowsOf, type Table } from '../../config/cm';
import { Item } from '../../config/item';
import type { RinglvRow, StrengthenRow } from '../../config/rows';
import { inscribedSlots, starSlots } from '../../config/sharedSettings';
import { splitText } from '../../config/split';
import { feature } from '../../core/features';
import { cm, gd } from '../../core/live';
import type { EquipGridData } from '../../data/EquipGridData';
import type { AnglerData } from '../../ui/AnglerData';
import { entered, hints, open, reset } from '../../ui/hints/hint';
import { covered, nextOpen, payable, type Step } from '../../ui/hints/steps';
import { Logic } from '../../util/Logic';

declare module '../../config/rows' {
  interface StrengthenRow {
    type: number;
    cost?: Cell;
    /** Conditions; from slot 3081 on one for each slot, joined by "#". Slots of the forge stay below a level without any. */
    condition?: Cell;
  }
  interface RinglvRow extends Step {}
}

declare module '../../config/cm' {
  interface Cm {
    /** Strengthening by slot and level; the kind tells which dot a step belongs to. */
    strengthen: Table<Table<StrengthenRow>>;
    ringlv: Table<Table<RinglvRow>>;
  }
}

declare module '../../util/conditions/equipment' {
  interface StarRow {
    itemid: number;
    cost?: Cell;
  }
}

const wornPieces = (): EquipGridData[] => rowsOf(gd.player.equipInfo).filter(piece => piece.itemId > 0);

/** Positions of the main equipment on the screen. */
const POSITIONS = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 401, 402, 403, 404, 405, 406];

/** Which dot tells of a piece that can rise in nirvana, by its slot; all others count for `forgeNirvana`. */
const NIRVANA = [
  [159, 167, 'forgeshengxiao'],
  [10023, 10028, 'ringEquip'],
  [666, 671, 'juexueEquip'],
  [408, 413, 'wuhunEquip'],
  [23, 28, 'fabaoEnough'],
  [1, 10, 'jichuEnough'],
] as const;
const nirvanaFlag = (slot: number) => NIRVANA.find(([first, last]) => slot >= first && slot <= last)?.[2] ?? 'forgeNirvana';

/** The kinds of strengthening with a dot. The last one, war-soul armour, has conditions of its own for each slot. */
const STRENGTHEN_KINDS = [1, 2, 3, 5, 6, 7, 8, 9, 10, 11, 12] as const;
const ARMOUR = 12;
const FIRST_ARMOUR_SLOT = 3081;
const stepOpen = (slot: number, { type, condition }: StrengthenRow): boolean =>
  type === ARMOUR
    ? Logic.checkOpenLevel(3061, 1) && Logic.checkCondition(splitText(condition)[slot - FIRST_ARMOUR_SLOT])
    : Logic.checkCondition(condition);

/** Star-arms can be fused into a piece of their own slot. */
const STAR_ARM = 999;
const slotOf = (itemId: number): number => cm.item[itemId]?.[Item.slot] ?? 0;

/** The slots for which the bag holds a star-arm whose fusing can be paid. */
export function buildableSlots(): Set<number> {
  const arms = new Set(gd.bag.equipList.map(piece => piece.itemId).filter(id => cm.item[id]?.[Item.kind] === STAR_ARM));
  const stars = rowsOf(cm.star);
  const canBuild = (arm: number): boolean => {
    const row = stars.find(star => star.itemid === arm);
    return !!row && payable(row.cost);
  };
  return new Set([...arms].filter(canBuild).map(slotOf));
}

/** An inscription of a piece can be inlaid, unlocked, raised or awakened. */
const inscriptionHint = (piece: EquipGridData): boolean =>
  gd.mingwen.checkXiangQianHint1(piece) ||
  gd.mingwen.checkMingWenUnlock(piece) ||
  gd.mingwen.checkMingWenUpHint(piece) ||
  gd.mingwen.checkMingWenJueXingHint(piece);

const RING_SLOT = 431;
const FIRST_ARTEFACT = 701;
const LAST_ARTEFACT = 721;

const rows = hints({
  checkForgeReinForceAngler: {
    flag: 'forgeReinForce',
    full: true,
    off: 0,
    gates: [entered, reset, open(708)],
    when: () => wornPieces().some(piece => cm.upStar[piece.index] && gd.player.checkArmQstarUp(piece)),
  },
  checkMingWenHint: {
    flag: 'mingWenHint',
    full: true,
    off: 0,
    gates: [entered, reset, open(574)],
    when: () => wornPieces().some(piece => gd.mingwen.checkXiangQianHint(piece)),
  },
  checkNewMingwenHit: {
    flag: 'newMingwenHit',
    on: ['EpigraphPanel', 708],
    gates: [entered, reset, open(708, 17)],
    when() {
      const pieces = inscribedSlots().map(slot => gd.player.getEquipByPos(slot));
      return pieces.some(piece => piece && inscriptionHint(piece)) || gd.mingwen.checMingwenQieGe();
    },
  },
  checkZlHint: {
    flag: 'zhulingHint',
    full: true,
    on: ['ZhuLingPanel', 708],
    gates: [reset, entered, open(708, 7)],
    when: () => covered(nextOpen(cm.ringlv[RING_SLOT], gd.zhuling.ringLevelInfo[RING_SLOT] ?? 1)?.cost, true),
  },
});

const checks = {
  equip_cl: 0,
  Heroequip_cl: 0,
  /** Refining, of the role and of the hero. */
  checkCuillian(notify = true): void {
    if (!entered()) return;
    this.equip_cl = Number(POSITIONS.some(position => gd.forge.checkRefineHint(position, 1)));
    this.Heroequip_cl = Number(POSITIONS.some(position => gd.forge.checkRefineHint(position, 2)));
    if (notify) this.tell('hints');
  },

  forgeNirvana: 0,
  forgeshengxiao: 0,
  ringEquip: 0,
  juexueEquip: 0,
  wuhunEquip: 0,
  fabaoEnough: 0,
  jichuEnough: 0,
  allforgestage: 0,
  checkForgeNirvanaAngler(notify = true): void {
    if (!entered()) return;
    this.forgeNirvana = this.allforgestage = 0;
    for (const [, , flag] of NIRVANA) this[flag] = 0;
    for (const piece of wornPieces())
      if (cm.niepanopen[piece.index] && gd.player.checkArmNiepanUp(piece)) this[nirvanaFlag(piece.index)] = this.allforgestage = 1;
    if (notify) this.tell('hints');
  },

  qhHint1: 0,
  qhHint2: 0,
  qhHint3: 0,
  qhHint5: 0,
  qhHint6: 0,
  qhHint7: 0,
  qhHint8: 0,
  qhHint9: 0,
  qhHint10: 0,
  qhHint11: 0,
  qhHint12: 0,
  /** Strengthening: a dot for each kind. Before its levels are known nobody hears of it. */
  checkQhAngler(): void {
    for (const kind of STRENGTHEN_KINDS) this[`qhHint${kind}`] = 0;
    const levels = gd.forge.mineStrength?.list;
    if (!levels && wornPieces().length > 0) return;
    for (const { index } of wornPieces()) {
      const next = cm.strengthen[index]?.[(levels?.[index]?.level ?? 0) + 1];
      const kind = STRENGTHEN_KINDS.find(one => one === next?.type);
      if (next && kind && covered(next.cost, true) && stepOpen(index, next)) this[`qhHint${kind}`] = 1;
    }
    this.tell('hints');
  },

  starArmBuild: false,
  bagstarArmBuild: false,
  /** Star-arms for worn pieces, else for pieces in the bag. Only a change of the first is told. */
  checkStarArmBuild(notify = true): void {
    if (!entered() || !Logic.checkOpenLevel(518, 7)) return;
    const before = this.starArmBuild;
    const slots = buildableSlots();
    this.starArmBuild = starSlots().some(slot => {
      const piece = gd.player.getEquipByPos(slot);
      return !!piece && slots.has(slotOf(piece.itemId)) && gd.forge.isStarBuildBase(piece);
    });
    this.bagstarArmBuild =
      !this.starArmBuild && gd.bag.equipList.some(piece => slots.has(slotOf(piece.itemId)) && gd.forge.isStarBuildBase(piece));
    if (notify && this.starArmBuild !== before) this.tell('hints');
  },

  baoshiHint: false,
  baoshiHint1: false,
  baoshiHint2: false,
  baoshiHint3: false,
  /** Gems: one dot for all, and one for each kind of slot whose page is open. */
  checkBaoshiHint(notify = true): void {
    if (!entered()) return;
    this.baoshiHint = this.baoshiHint1 = this.baoshiHint2 = this.baoshiHint3 = false;
    if (!Logic.checkOpenLevel(708, 5)) return;
    for (const slot of gd.baoshi.subTypes) {
      const type = gd.baoshi.subType2Type[slot];
      if (!gd.player.getEquipByPos(slot) || !(gd.baoshi.checkPosHint(slot, type) || gd.baoshi.canOpen(slot))) continue;
      this.baoshiHint = true;
      if ((type === 1 || type === 2 || type === 3) && Logic.checkOpenLevel(70805, type - 1)) this[`baoshiHint${type}`] = true;
    }
    if (notify) this.tell('hints');
  },

  sqUpHint: false,
  /** Whether a worn divine artefact can rise. */
  checkShenQiHint(): boolean {
    const { shenQiData, shenQiAllLevel } = gd.forge;
    this.sqUpHint = false;
    for (let slot = FIRST_ARTEFACT; slot <= LAST_ARTEFACT && !this.sqUpHint; slot++) {
      const next = shenQiData?.[slot]?.find(row => row.level === (shenQiAllLevel?.[slot] ?? 0) + 1);
      this.sqUpHint = !!gd.player.getEquipByPos(slot) && covered(next?.cost);
    }
    return this.sqUpHint;
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
