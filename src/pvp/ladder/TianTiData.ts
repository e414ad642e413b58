import { contestHub } from '../../core/doors';
import { MINUTE } from '../../core/time';
import { DataBase } from '../../data/DataBase';
import { clock } from '../../engine/clock';
import { Long } from '../../net/Long';
import { CrosstiantiModel } from '../../net/modules/CrosstiantiModel';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { TiantiModel } from '../../net/modules/TiantiModel';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';
import { type TierRow, tiersOf } from './tiers';

declare module '../../data/gd' {
  interface Gd {
    tianti: TianTiData;
  }
}
/** A found match begins by itself after this time. */
const ENTRY = 4000;

/** The ladder, own and cross-server. */
export class TianTiData extends DataBase {
  override readonly news = ['ladder', 'ranks', 'match'] as const;

  tiantiInfo?: In<77002>;
  NBPlayerInfo?: In<77008> | In<206008>;
  matchInfo?: In<77004>;
  /** The ladder between servers is the one that is played. */
  isKFTianti = false;
  tweening = false; // while a match animation runs no window may close
  /** When an attempt has recovered, in seconds of server time. */
  recoversAt = 0;
  timeId = 0; // timer
  isClose = false; // the player doesn't want to enter the match that was found
  firstTorch = true; // the torches haven't been explained yet

  setTiantiInfo(info: In<77002>): void {
    this.tiantiInfo = info;
    this.recoversAt = DateUtil.endIn(info.recoverCountDown);
    if (info.recoverCountDown <= 0) this.stopRecovery();
    else this.timeId ||= clock.every(MINUTE * 1000, () => this.recover());
    this.tell('ladder');
  }

  /** Once the attempt must be there, a minute after its time, the zone is asked for it. */
  private recover(): void {
    if (DateUtil.leftServerTime(this.recoversAt) >= -MINUTE) return;
    this.stopRecovery();
    this.askInfo();
  }
  private stopRecovery(): void {
    clock.cancel(this.timeId);
    this.timeId = 0;
  }
  askInfo(): void {
    (this.isKFTianti ? CrosstiantiModel : TiantiModel).ins().send1();
  }

  /** One more attempt was bought. */
  updataTimes(): void {
    if (this.tiantiInfo) {
      this.tiantiInfo.hasBuyCount++;
      this.tiantiInfo.leftCount++;
    }
    this.tell('ladder');
  }

  setEnemyInfo(match: In<77004> | undefined): void {
    if (!match) return;
    this.matchInfo = match;
    this.isClose = false;
    this.checkInMap();
    this.tell('match');
  }
  /** Enters the found match by itself, if no window has done so. */
  checkInMap(): void {
    clock.after(ENTRY, () => {
      if (this.isClose) return;
      this.enterMatch();
      this.tweening = false;
      contestHub.close();
    });
  }
  /** Once: a short fight is over before the other one who would enter it looks. */
  enterMatch(): void {
    const match = this.matchInfo;
    if (this.isClose) return;
    this.isClose = true;
    if (match) DuplicateModel.ins().send17(Long.createLongFromNumber(match.uniqueDuplicateId), match.duplicateId);
  }

  setRweardInfo(ranking: In<77008> | In<206008>): void {
    this.NBPlayerInfo = ranking;
    this.tell('ranks');
  }

  /** Where the player stands on the ladder that is played. */
  get tier(): TierRow | undefined {
    return tiersOf(this.isKFTianti)[this.tiantiInfo?.rankStage ?? 0];
  }

  /** Whether the last fight was one between servers. */
  setKind(isCross: boolean): void {
    this.isKFTianti = isCross;
  }
}
