import { wayHome } from '../../config/sharedSettings';
import { agreed } from '../../core/Answer';
import { CallBack3 } from '../../core/callbacks';
import { campCountdown } from '../../core/doors';
import { alerts, cm, gd } from '../../core/live';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { PlayModel } from '../../net/modules/PlayModel';
import { Logic } from '../../util/Logic';
import { byKind } from './instanceKinds';

/** Ways out of a map. The zone moves the character. */
const leavePlay = (): void => PlayModel.ins().send24();
const leaveInstance = (): void => {
  DuplicateModel.ins().send3();
  campCountdown.close();
};

const walkOut = (): void => void Logic.deliverToFindNpc(wayHome());

/** Asks with a configured question, and leaves when the player agrees. */
const ask = (question: number, leave: () => void) => (): void =>
  void alerts.showAlertById(question, new CallBack3((answer: number) => agreed(answer) && leave()));

/** The siege between servers is a play, the other one an instance. */
const leaveSiege = (crossSiege: boolean): void => (crossSiege ? leavePlay() : leaveInstance());

const leaveWorldBoss = (): void => {
  if ((gd.arpgInst.WorldBossCountInfo ?? 0) > 0) ask(215, leaveInstance)();
  else leaveInstance();
};

/** Somebody who could still dig is asked first. */
const leaveDig = (): void => {
  const { bookItemid, bookDugIndexs = [] } = gd.cangbaotu;
  const next = cm.baotucost[bookItemid ?? 0]?.[bookDugIndexs.length + 1];
  if (bookItemid && next) ask(70, leaveInstance)();
  else leaveInstance();
};

/** How the exit button leads out of each kind of map; it is there on these only. */
export const exits = byKind<(crossSiege: boolean) => void>([
  ['qxzc zuoqi sbmj sjzd xingzhuang xingzhuang2 shengshou newworld', walkOut],
  [
    'biqi qxzl bhlz gr_boss material tianguan ZOMBIE_HUNTER gm_treasure CrownFall WEEKLY_BOSS shenmovwar shenbin ShangGuWaWaotu mo_jie_yi_ji serverWar kuafudj ssgr zm',
    leaveInstance,
  ],
  [
    'kuafuluandou gangFightingWNFC KFbiqi GUA_JI_FU_BEN dup_type_73 shi_kong_lie_feng votb dujie Ele BXGD MapType_25 MapType_26 MapType_30 xiandaoRace dfdjReady MapType_35 xiuluo wjzh sbkmb HUNSHOURUQIN xdsl fmmj fmmj1 calldragon',
    leavePlay,
  ],
  ['sbk', leaveSiege],
  ['fmpk pkms', ask(71, leaveInstance)],
  ['fuzhan_gs', ask(71, leaveInstance)],
  ['KFWZZB', ask(208, leaveInstance)],
  ['KFWorldBoss', leaveWorldBoss],
  ['paodian', ask(71, leavePlay)],
  ['goldBattleField', ask(70, leavePlay)],
  ['dugBook', leaveDig],
]);

/** Text of `lang` with the rules of a kind of map. */
export const rulesOf = byKind([
  ['gangFightingWNFC', 2316],
  ['kuafuluandou', 1163],
  ['shi_kong_lie_feng', 50_020],
  ['newworld', 10_001],
]);
