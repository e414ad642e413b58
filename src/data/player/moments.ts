import { present } from '../../core/present';
import type { In } from '../../net/records';
import type { PlayerData } from './PlayerData';

/** What the game sees happen to the player: the home screen and windows answer. */
export const moments = {
  onMap(): void {
    this.tell('map');
  },
  /** The game is in front again. */
  cameBack(): void {
    this.tell('foreground');
  },
  hasMoved(): void {
    this.tell('moved');
  },
  /** The character stands where others may attack it, or no longer. */
  zoneChanged(): void {
    this.tell('position');
  },
  fell(): void {
    this.tell('life');
    this.tell('died');
  },
  hasLeft(what: 'leftMap' | 'leftInstance' | 'leftForGood'): void {
    this.tell(what);
  },
  hasRisen(): void {
    this.tell('risen');
  },
  mainTaskChanged(): void {
    this.tell('mainTask');
  },
  autoFightChanged(type: number): void {
    this.tell('autoFight', type);
  },
  badgeChanged(): void {
    this.tell('badge');
  },
  /** Whether the pet picks up drops, or how long it still does. */
  petChanged(): void {
    this.tell('pet');
  },
  /** A boss that the home screen follows has come into view, or gone. */
  bossSign(sign: 'holderCame' | 'holderGone' | 'ownerCame' | 'ownerGone'): void {
    this.tell(sign);
  },
  /** The character stands beside the tomb of a boss that can be called back. */
  nearTomb(isNear: boolean): void {
    this.tell(isNear ? 'tombNear' : 'tombLeft');
  },

  /** A skill rests; `only`: no other one with it. */
  skillRests(skillId: number, only?: boolean): void {
    this.tell('cooldowns', { type: 1, param: skillId, only });
  },
  itemRests(itemId: number): void {
    this.tell('cooldowns', [2, itemId]);
  },
  /** Other pieces are worn, in these slots or in any. */
  wornChanged(slots?: number[]): void {
    this.tell('worn', slots);
  },

  /** The buttons of activities fold or unfold. */
  foldButtons(state: boolean): void {
    this.tell('collapsed', state);
  },
  /** The key that folds them, as it was before an instance; none where it has no place. */
  showFoldKey(state?: boolean): void {
    if (state === undefined) this.tell('activityButtonGone');
    else this.tell('activityButton', state);
  },
  /** Whether a button of the home screen shows may have changed. */
  checkButton(button: number): void {
    this.tell('button', button);
  },
  endButtonEffect(id: number): void {
    this.tell('buttonEffect', { id, bool: false });
  },
  /** The skill keys come back in place of the menu. */
  showSkillKeys(): void {
    this.tell('taskPanel', false);
  },
  showTasks(): void {
    this.tell('taskPage');
  },
  windowClosed(): void {
    this.tell('windowClosed');
  },
  openNotice(): void {
    this.tell('updateNotice');
  },
  bagWarningClosed(): void {
    this.tell('bag', false);
  },
  /** A page of worn pieces is wanted. */
  openWornPage(tab: number): void {
    this.tell('wearTab', tab);
  },
  chooseSkillFor(place?: number): void {
    this.tell('skillChoice', place);
  },
  treasuresClosed(): void {
    this.tell('treasuresClosed');
  },
  remindersChanged(): void {
    this.tell('reminders');
  },
  autoSmeltChanged(setting: number): void {
    this.tell('setting', setting);
  },
  /** For developers: the first offer, as a new player sees it. */
  showFirstOffers(): void {
    this.tell('firstDialog');
  },

  addPet({ petId, type, master }: In<8013>): void {
    const pet = { petId, type, master };
    this.petData.push(pet);
    this.tell('pets', pet);
  },
  setTrial(record: NonNullable<In<309003>>): void {
    const at = this.trialInfo.findIndex(({ cfgId }) => cfgId === record.cfgId);
    this.trialInfo[at < 0 ? this.trialInfo.length : at] = record;
    this.tell('trial', record);
  },
  worldBossChanged(what: 'worldBossInfo' | 'worldBossRanks'): void {
    this.tell(what);
  },
  setPets(pets: In<8012>): void {
    this.petData = present(pets);
  },
  setTrials(trials: In<309001>): void {
    this.trialInfo = present(trials);
    this.tell('trial');
  },
  setLuck({ type, leftCount }: In<8005>): void {
    this.luckatrb[type] = leftCount;
  },
  setEquipPower({ fightPower }: { fightPower: number }): void {
    this.equipBasePower = fightPower;
  },
  setTrainingEnd(end: In<73043>['timeStamp']): void {
    this.timeStamp = end;
  },
  setOfflineGains(record: In<8037>): void {
    this.underlineinfo = { ...record, rewardList: present(record.rewardList) };
    this.underlineState = record.rewardState;
  },
  offlineGainsTaken(): void {
    Object.assign((this.underlineinfo ??= {} as NonNullable<PlayerData['underlineinfo']>), {
      offSummaryTime: 0,
      rewardState: 1,
      rewardList: [],
      recycleCount: 0,
    });
    this.underlineState = 1;
    this.tell('offlineGains');
  },
} satisfies ThisType<PlayerData>;
