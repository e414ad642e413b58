import { type Cell, rowsOf, type Table } from '../../config/cm';
import { Item } from '../../config/item';
import type { HuashenRow, SponsorVipRow, ZujiRow } from '../../config/rows';
import { cm, gd, goLive, hm } from '../../core/live';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { covered, type Step } from './steps';

declare module '../../config/rows' {
  interface HuashenRow extends Step {}
  interface ZujiRow extends Step {}
  interface SponsorVipRow {
    id: number;
    type: number;
    money: number;
  }
}

declare module '../../config/cm' {
  interface Cm {
    huashen: Table<HuashenRow>;
    /** Footprints: rows rise by one from level to level. */
    zuji: Table<ZujiRow>;
    sponsorVip: Table<SponsorVipRow>;
  }
}

declare module '../../config/rows' {
  interface RingRow {
    condition?: Cell;
    cost?: Cell;
  }
}

const FIRST_RING = 8001;
const FIRST_FOOTPRINT = 1;

/** Answers for single features whether the player has something to do there. It remembers nothing. */
export class HintLogicManager {
  private static _instance?: HintLogicManager;

  static getInstance(): HintLogicManager {
    HintLogicManager._instance ??= new HintLogicManager();
    goLive({ hm: HintLogicManager._instance });
    return HintLogicManager._instance;
  }

  /** The answers that can be asked for by a key. */
  private readonly _bind: Record<string, (argument: number) => boolean> = {
    bag: () => this.check_pack_has_item_can_be_use(),
    wear: slot => this.checkRoleEquipWear(slot),
    niepan: slot => this.checkEquipNiepan(slot),
    wing: () => this.checkLevelUpWing(),
    foot: () => this.checkLevelUpFoot(),
    huashen: () => this.checkLevelUpHuashen(),
  };

  static checkWantedNoticeHinter(key: string, argument = 0): boolean {
    return hm.checkWantedNoticeHinter(key, argument);
  }
  checkWantedNoticeHinter(key: string, argument = 0): boolean {
    return this._bind[key]?.(argument) ?? false;
  }

  /** Whether the bag holds something to use, or something that it marks. */
  check_pack_has_item_can_be_use(): boolean {
    return gd.bag.itemList.some(({ itemId, lid }) => {
      const row = cm.item[itemId];
      return !!row && (Logic.check_item_can_be_use(row, lid) || Logic.checkBagItemHint(row));
    });
  }

  /** Whether the bag holds a stronger piece that the player may wear and that would go into this very slot. */
  checkRoleEquipWear(slot: number): boolean {
    return gd.bag.equipList.some(piece => {
      const row = cm.item[piece.itemId];
      if (!row || !CommonUtils.judge1(row, slot, gd.player) || !CommonUtils.gainNow(piece)) return false;
      return Logic.checkSubType(row[Item.slot] ?? 0, piece) === slot;
    });
  }

  /** Whether the worn piece of a slot can rise to its next nirvana level. */
  checkEquipNiepan(slot: number): boolean {
    const worn = gd.player.getEquipByPos(slot);
    return !!worn && gd.player.checkArmNiepanUp(worn);
  }

  checkLevelUpWing(): boolean {
    const row = cm.ring[gd.wing.roleWing?.wingId ?? 0] ?? cm.ring[FIRST_RING];
    return !!row && Logic.checkCondition(row.condition) && covered(row.cost, true);
  }

  checkLevelUpFoot(): boolean {
    return covered(cm.zuji[gd.foot.roleFoot?.footmarkId || FIRST_FOOTPRINT]?.cost, true);
  }

  checkLevelUpJuLing(): boolean {
    return false;
  }

  checkLevelUpHuashen(): boolean {
    return Logic.checkOpenLevel(650) && covered(cm.huashen[gd.huashen.huashenId + 1]?.cost, true);
  }

  checkSponsorVipHint(): boolean {
    return Logic.checkOpenLevel(614) && this.sponsorTierReached(1);
  }
  checkSponsorVipHint2(): boolean {
    return Logic.checkOpenLevel(614, 1) && this.sponsorTierReached(2);
  }

  /** Whether the player has paid enough for a tier that it doesn't have yet. */
  private sponsorTierReached(type: number): boolean {
    const { sponorVipData, allChargeState } = gd.recharge;
    return rowsOf(cm.sponsorVip).some(row => row.type === type && !(row.id in sponorVipData) && allChargeState >= row.money);
  }
}
