import { wayHome } from '../../config/sharedSettings';
import { type Question, question } from '../../core/Answer';
import { campCountdown } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { PlayModel } from '../../net/modules/PlayModel';
import { leaveBattle, leaveUnwon } from '../../ui/HudPage';
import { Logic } from '../../util/Logic';
import { byKind } from './instanceKinds';

/** Ways out of a map. The zone moves the character. */
const leavePlay = (): void => PlayModel.ins().send24();
const leaveInstance = (): void => {
  DuplicateModel.ins().send3();
  campCountdown.close();
};

const walkOut = (): void => void Logic.deliverToFindNpc(wayHome());

/** Before a player leaves his match of the peak race. */
const leaveRace = question(208);
/** Before a player leaves the boss of all servers while he has fights left there. */
const leaveBoss = question(215);
const after = (ask: Question, leave: () => void) => (): void => void ask(leave);

/** The siege between servers is a play, the other one an instance. */
const leaveSiege = (crossSiege: boolean): void => (crossSiege ? leavePlay() : leaveInstance());

const leaveWorldBoss = (): void => {
  if ((gd.arpgInst.WorldBossCountInfo ?? 0) > 0) leaveBoss(leaveInstance);
  else leaveInstance();
};

/** Somebody who could still dig is asked first. */
const leaveDig = (): void => {
  const { bookItemid, bookDugIndexs = [] } = gd.cangbaotu;
  const next = cm.baotucost[bookItemid ?? 0]?.[bookDugIndexs.length + 1];
  if (bookItemid && next) leaveUnwon(leaveInstance);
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
  ['fmpk pkms', after(leaveBattle, leaveInstance)],
  ['fuzhan_gs', after(leaveBattle, leaveInstance)],
  ['KFWZZB', after(leaveRace, leaveInstance)],
  ['KFWorldBoss', leaveWorldBoss],
  ['paodian', after(leaveBattle, leavePlay)],
  ['goldBattleField', after(leaveUnwon, leavePlay)],
  ['dugBook', leaveDig],
]);

/** Text of `lang` with the rules of a kind of map. */
export const rulesOf = byKind([
  ['gangFightingWNFC', 2316],
  ['kuafuluandou', 1163],
  ['shi_kong_lie_feng', 50_020],
  ['newworld', 10_001],
]);
