import { EventEmitter } from 'node:events';
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { firstScreen } from '../src/core/doors';
import { gd, uim } from '../src/core/live';
import { js_gameVars } from '../src/core/settings';
import { clock } from '../src/engine/clock';
import type { Stage } from '../src/engine/Stage';
import { NetManager } from '../src/net/NetManager';
import { all, loadGame, pass, press } from './joined';
import type { Line } from './line';
import { controls, nameOf } from './tour';
import { newCharacter } from './zone/login';
import { Session } from './zone/Session';
import type { Zone } from './zone/Zone';

const GRACE = 4000;
const AGAIN = '重 连';
const reload = vi.fn();

let stage: Stage;
let zone: Zone;
let line: Line;
beforeAll(() => {
  ({ zone, stage, line } = loadGame(true));
  Object.assign(globalThis, { apiReloadGame2: reload });
});
beforeEach(() => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockReturnValue();
  reload.mockClear();
});
afterAll(() => clock.release());

const play = (ms: number) => {
  clock.advance(ms, 250);
  pass(1, stage);
};

it('asks whoever loses the line before his map stands, and gets him there in the end', () => {
  line.breaks = () => 'after';
  NetManager.Instance.connect('ws://zone');
  play(GRACE);
  press(stage, AGAIN);
  expect(reload).toHaveBeenCalledTimes(1); // a page begins anew, the app goes on
  js_gameVars.isAdroid = 1;
  const asked: boolean[] = [];
  // Each time the line holds a little longer.
  for (let most = 1; !gd.map.curMapId && most < 1000; most = Math.ceil(most * 1.5)) {
    let messages = 0;
    line.breaks = () => ++messages === most && 'after';
    if (asked.length) press(stage, AGAIN);
    else NetManager.Instance.reconnect();
    play(GRACE + 500);
    asked.push(all(AGAIN).length > 0);
  }
  expect([asked.length > 9, asked.filter(one => !one).length]).toEqual([true, 1]);
  uim.hide(firstScreen.type);
  pass(2, stage);
  expect(controls().map(nameOf)).toEqual(
    expect.arrayContaining([/btn_bag/, /btn_kill/, /MobileTaskViewItem/].map(part => expect.stringMatching(part))),
  );
});

/** Nobody has asked the player. */
function logInAgain(): void {
  gd.serv.reconnecting = true;
  NetManager.Instance.reconnect();
  play(GRACE);
}

it.each([
  [
    'plays another role',
    () => {
      const other = newCharacter(zone, 'tom', '望月', 2, 3);
      zone.characters.add(other);
      zone.entering.add(other.id);
    },
  ],
  ['has no role any more', () => vi.spyOn(zone.characters, 'of').mockReturnValue([])],
])('starts anew when the account %s meanwhile, and shows nothing of it', (_, change) => {
  const own = zone.lastRole.get('tom')!;
  logInAgain();
  const shown = () => [gd.player.roleName, `${gd.player.uid}`, gd.map.curMapId, uim.open.map(({ uiType }) => uiType).join()];
  const before = shown();
  change();
  zone.lastRole.set('tom', zone.characters.of('tom').at(-1)?.id ?? 0);
  line.cut();
  play(GRACE);
  press(stage, AGAIN);
  play(GRACE);
  expect([reload.mock.calls.length, shown()]).toEqual([1, before]);
  zone.lastRole.set('tom', own);
});

it('leaves the role to the device that came last', () => {
  logInAgain();
  const [player] = zone.online;
  stage.emit('deactivate', undefined as never);
  const socket = Object.assign(new EventEmitter(), { readyState: 1, OPEN: 1, send: () => {}, close: () => {}, terminate: () => {} });
  const other = new Session(zone, socket as never);
  zone.enter(other, player!.character);
  stage.emit('activate', undefined as never);
  play(10_000);
  expect([all('你的账号在另一处登录了').length, player!.session === other]).toEqual([1, true]);
});
