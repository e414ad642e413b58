import { expect, it } from 'vitest';
import { emIns, gd } from '../core/live';
import { testWindows } from '../ui/testWindows';
import { HomeUIVirtual } from './HomeUIVirtual';

it('ends the way on which the character goes, however short the joystick is held', () => {
  const world = testWindows();
  const player = { gridX: 5, gridY: 5, pathArr: [{ x: 6, y: 5 }] };
  world.live({ emIns: { firstPlayer: player } as never });
  Object.assign(gd.map, { caluOnePath: () => ({ x: 5, y: 6 }) });
  const modes: number[] = [];
  Object.assign(gd.arpgInst, { autoFightType: 2, setAutoFight: (mode: number) => modes.push(mode) });
  const { joystick } = world.open(HomeUIVirtual);
  const { x, y } = joystick.localToGlobal(66, 66);
  world.stage.touches.begin(1, x, y);
  world.stage.touches.move(1, x + 30, y);
  world.stage.touches.end(1, x + 30, y);
  expect([emIns.firstPlayer!.pathArr, modes, gd.map.autoMoveDir]).toEqual([null, [3], -1]);
  world.close();
});
