import { rowsOf } from '../config/cm';
import type { DuplicateRow, MapRow } from '../config/rows';
import { question } from '../core/Answer';
import { crossHub } from '../core/doors';
import { cm, gd, ncm } from '../core/live';
import { isPlay } from '../data/WayData';
import { CheatcheckModel } from '../net/modules/CheatcheckModel';
import { DuplicateModel } from '../net/modules/DuplicateModel';
import { RoleModel } from '../net/modules/RoleModel';
import { isAway, ownInstance } from '../ui/HudPage';

declare module '../config/cm' {
  interface Cm {
    /** The maps on which a role gathers while it is away: a ladder. */
    offline: Table<OfflineRow>;
  }
}

export interface OfflineRow {
  id: number;
  name?: string;
  /** For builds with other names. */
  nameSh?: string;
  /** What is found there. */
  boxid?: number;
  /** The instance that has to be won first. */
  duplicate?: number;
}

/** The town of the cross-server lands. */
const CROSS_TOWN = 81;
const CROSS_BATTLES = [57, 58, 61, 65, 66, 71, 114];
/** Page of the cross-server window. */
const CROSS_CONTEST = 1;
const AUTO_HEALER = 1178;
const AWAY = 67;
/** After a won instance of the kind that goes on while the player is away (type 67): whether to enter the next one. */
const askToGoOn = question(216);
const BARRIER = { instance: 48, npc: 12391 };

type Step = [applies: (from: MapRow, to: MapRow) => boolean, run: (to: MapRow) => void];

const left = (...classes: number[]): Step[0] => {
  return from => classes.includes(from.cls);
};
const entered = (...classes: number[]): Step[0] => {
  return (_, to) => classes.includes(to.cls);
};
const home = (...classes: number[]): Step[0] => {
  return (from, to) => to.id === CROSS_TOWN && classes.includes(from.cls);
};
const chatMode = (mode: number) => () => gd.chat.setMode(mode);

/** What the change from one kind of map to another brings; the first that applies. */
const FIRST_OF: readonly Step[] = [
  [home(57, 61, 65, 66), () => gd.player.hasLeft('leftMap')],
  [home(53), () => crossHub.open(1, CROSS_CONTEST)],
  [left(67, 41), () => gd.player.hasLeft('leftInstance')],
  [
    left(80),
    () => {
      gd.player.hasLeft('leftInstance');
      gd.way.to.npc = 12921;
    },
  ],
  [left(36), () => ncm.hideBiqiTime()],
  [entered(57, 58, 65, 61), chatMode(2)],
  [entered(66), chatMode(3)],
  [entered(11), stopHealerTrips],
  [entered(77), () => CheatcheckModel.ins().send2()],
  [left(105), () => Object.assign(gd.arpgInst, { fuzhanArr: undefined })],
];

/** What else it brings; all that apply. */
const ALL_OF: readonly Step[] = [
  [(from, to) => !gd.boss.isDakuafumap(to.id) && CROSS_BATTLES.includes(from.cls), endCrossBattle],
  [
    left(65),
    () => {
      gd.arpgInst.leaveBattlefield();
      gd.player.hasLeft('leftForGood');
    },
  ],
  [
    // An instance that has begun already has forgotten the last run, and may have told of itself.
    (from, to) => from.id !== to.id && !ownInstance(to.id) && isAway(from.id),
    () => gd.arpgInst.forgetRun(),
  ],
  [left(17), () => Object.assign(gd.arpgInst, { playerMonsterArr: [] })],
  [
    from => cm.duplicate[from.id] !== undefined,
    () => {
      gd.arpgInst.dupstate = 2;
    },
  ],
  [
    from => cm.duplicate[from.id]?.duplicateType === BARRIER.instance,
    () => {
      gd.way.to.npc = BARRIER.npc;
    },
  ],
];

function stopHealerTrips(): void {
  const setting = gd.player.settingDic[AUTO_HEALER];
  if (setting?.state) RoleModel.ins().send23(AUTO_HEALER, !setting.state, null, setting.value, setting.value2);
}

function endCrossBattle(): void {
  const { honourbattle: battle } = gd;
  battle.leaveBattle();
  gd.chat.setMode(1);
  battle.otherPlayerInfo = [];
}

/** An instance was won: those that go on while the player is away offer the next one. */
function offerNext({ duplicateType }: DuplicateRow): void {
  if (duplicateType !== AWAY) return;
  askToGoOn(() => {
    const next = rowsOf(cm.offline).find(({ id }) => id === gd.activity.offline?.nowId)?.duplicate;
    if (next) DuplicateModel.ins().send2(next);
    else ncm.err('已通关最高等级副本！');
  });
}

/** Windows, notices and buttons that belong to the map that is left or to the one that is entered. */
export function checkDialogShow(from: MapRow | null, to: MapRow | null): void {
  if (!from || !to) return;
  FIRST_OF.find(([applies]) => applies(from, to))?.[1](to);
  for (const [applies, run] of ALL_OF) if (applies(from, to)) run(to);
  const { arpgInst } = gd;
  const won = arpgInst.dupsuc === 1 ? cm.duplicate[arpgInst.cfgId ?? 0] : undefined;
  if (arpgInst.cfgId) arpgInst.dupsuc = 0;
  if (won) offerNext(won);
}

const NO_BUTTONS = [62001, 53001];

/** The activity buttons make room in instances, and come back as they were. */
export function checkActBtnState(from: MapRow | null, mapId: number): void {
  const { boss, player } = gd;
  if (from && NO_BUTTONS.includes(from.id)) player.hasLeft('leftMap');
  if (NO_BUTTONS.includes(mapId)) player.showFoldKey();
  else if (isPlay(mapId)) {
    // From one instance to the next they are collapsed already.
    if (!isPlay(from?.id)) boss.oldActBtnState = boss.actBtnState;
    player.showFoldKey(false);
  } else if (isPlay(from?.id)) player.showFoldKey(boss.oldActBtnState);
}
