import { afterEach, beforeEach, expect, it } from 'vitest';
import { Capability } from '../../core/Capability';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import '../../game/features';
import { Long } from '../../net/Long';
import { RoleModel } from '../../net/modules/RoleModel';
import { testWindows } from '../../ui/testWindows';
import { KillRoleAlert } from './KillRoleAlert';
import { playersNear } from './TargetList';

const OWN = '1';
const player = (more = {}) => ({ playerObject: { name: 'x', truehp: 5, maxHp: 10, delayhp: 5, isDead: 0, ...more } });

let world: ReturnType<typeof testWindows>;
let chosen: string[];
beforeEach(() => {
  world = testWindows();
  chosen = [];
  const players = {
    [OWN]: player(),
    2: player(),
    3: player({ isDead: 1 }),
    4: player({ truehp: 0 }),
    5: player({ userId: Long.fromString(OWN) }),
    6: player({ userId: Long.fromString('2') }),
  };
  const monsters = { 7: { monsterObject: { name: 'm', truehp: 5, isDead: 0 } } };
  world.live({
    emIns: {
      firstPlayer: { id: OWN },
      getAllPlayer: () => players,
      getAllMonster: () => monsters,
      selectEntity: (key: string) => void chosen.push(key),
    } as never,
  });
  requests(RoleModel.ins(), 'send44');
});
afterEach(() => world.close());

it('lists players who live and are not the own ones, and their heroes apart where that is asked for', () => {
  const keys = (heroes?: boolean) => playersNear(heroes).map(({ key }) => key);
  expect([keys(), keys(false), keys(true)]).toEqual([['2', '6'], ['2'], ['6']]);
});

it('fights whom the player taps twice soon after another', () => {
  const fights: number[] = [];
  Object.assign(gd.arpgInst, { setAutoFight: (mode: number) => void fights.push(mode) });
  const window = world.open(KillRoleAlert, null, 228);
  const tap = (row: number) => world.stage.touches.tap(window.x + 50, window.y + 45 + 34 * row);
  tap(0);
  world.pass(450);
  tap(0);
  tap(1);
  const before = [...fights];
  tap(1);
  expect([chosen, before, fights]).toEqual([['2', '2', '6', '6'], [], [1]]);
});

it('comes back with the kind of targets that was chosen last', () => {
  const first = world.open(KillRoleAlert, null, 228);
  world.tap(first.btn_guai);
  world.uim.hide(228);
  const again = world.open(KillRoleAlert, null, 228);
  world.stage.touches.tap(again.x + 50, again.y + 45);
  expect([again.btn_guai.selected, chosen]).toEqual([true, ['7']]);
});

it('is moved by either tab, which then chooses nothing', () => {
  const window = world.open(KillRoleAlert, null, 228);
  const { x, y } = window.btn_guai.localToGlobal(20, 16);
  const left = window.x;
  const { touches } = world.stage;
  touches.begin(1, x, y);
  for (const by of [10, 30, 60]) touches.move(1, x - by, y);
  touches.end(1, x - 60, y);
  const dragged = [left - window.x, window.btn_guai.selected];
  world.tap(window.btn_guai);
  touches.move(1, x, y);
  expect([dragged, left - window.x, window.btn_guai.selected]).toEqual([[60, false], 60, true]);
});

it('stays on the screen where the server has kept another place for it', () => {
  Capability.mobileUI = false;
  gd.player.killRolePanelXY = { setX: 5000, setY: 100 };
  const { x, y, width } = world.open(KillRoleAlert, null, 228);
  expect([x, y]).toEqual([world.stage.stageWidth - width, 100]);
});
