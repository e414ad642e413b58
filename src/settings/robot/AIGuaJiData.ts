import { cm } from '../../core/live';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';
import { Logic } from '../../util/Logic';

declare module '../../data/gd' {
  interface Gd {
    aiguaji: AIGuaJiData;
  }
}

/** What the zone is told to switch. */
export const Order = { recycle: 2, map: 3, robot: 5 } as const;

/** The robot that hunts on at the zone while the player is away. It comes with a monthly card. */
export class AIGuaJiData extends DataBase {
  override readonly news = ['robot', 'report'] as const;

  readonly rechargeId = 40013; // card that pays for the robot, row of `recharge`
  /** The card runs. */
  tqState = false;
  panelData?: In<318002>; // how the robot is set
  aiGuaJiLog?: In<318004>; // what the robot brought

  setPanelData(record: In<318002>): void {
    this.panelData = record;
    this.tqState = record.endTime > 0;
    this.tell('robot');
  }

  setLog(record: In<318004>): void {
    this.aiGuaJiLog = record;
    this.tell('report');
  }

  /** Buys the card. */
  activeAIGuaJi(): void {
    Logic.toPayByCfg(cm.recharge[this.rechargeId]);
  }
}
