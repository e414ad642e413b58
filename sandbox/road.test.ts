import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { js_gameVars } from '../src/core/settings';
import { clock } from '../src/engine/clock';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Stage } from '../src/engine/Stage';
import { fileAnswer } from '../src/engine/testFile';
import { EnterGameInstance } from '../src/shell/EnterGameInstance';
import { FaultView } from '../src/shell/FaultView';
import { MainLoadingScene } from '../src/shell/MainLoadingScene';
import { shell } from '../src/shell/namespace';
import { SceneManager } from '../src/shell/SceneManager';
import { startQFLogic } from '../src/shell/startLogic';
import { sampleContent } from './content';
import { operatorFiles } from './content/operator';
import { all } from './joined';
import { Line } from './line';
import { isIn } from './tour';
import { Zone } from './zone/Zone';

const ACCOUNT = 'anna';
/** How each kind of host begins. */
const hosts = {
  'a browser': { username: ACCOUNT },
  'the app': { showLogin: true, waitname: true, isAdroid: 1, isChild: 1, channelDrumlin: true },
  'a host that names the zone': { username: ACCOUNT, zaraType: 4, serverid: 1 },
  'a host that creates the first role': { username: ACCOUNT, isMY: true },
  'a review build': { username: ACCOUNT, foreignSH: true },
};
type Host = keyof typeof hosts;

const REFUSED = '激活码不正确';
const TERMS = '知道了';
const ENTER = '进入游戏';
const START = '踏入江湖';
/** What leads on: whatever lies in front comes first. */
const LIT = ['重 连', '重试', TERMS, START, ENTER];
/** Nobody presses more often. */
const PATIENCE = 12;

const settings = { ...js_gameVars };
const facts = { ...shell };
beforeEach(() => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockReturnValue();
});
afterEach(() => {
  closePage();
  vi.unstubAllGlobals();
});

function closePage(): void {
  SceneManager.Instance.clear();
  FaultView.shown?.dispose();
  EnterGameInstance.Instance.leave();
  for (const name of Object.keys(js_gameVars)) delete (js_gameVars as Record<string, unknown>)[name];
  Object.assign(js_gameVars, settings);
  Object.assign(shell, facts);
  clock.release();
}

/** The player could read that. */
let isRefused = false;

/** Opens the page on a host. The line is lost with one of the files and messages that are under way until the game takes over. */
async function openPage(host: Host, lost = -1, when: 'before' | 'after' = 'before', code = '') {
  closePage();
  clock.freeze();
  isRefused = false;
  const stage = new Stage();
  const zone = new Zone(sampleContent().content);
  const page = { stage, zone, steps: 0, enters: false };
  const isLost = () => page.steps++ === lost;
  zone.code = code;
  new Line(zone).breaks = () => isLost() && when;
  const files = operatorFiles(0, '1');
  Object.assign(files['new_server/1/list_1.txt'] as object, { isIOSbuild: host === 'a review build' });
  const read = (url: string) => (isLost() ? undefined : files[Object.keys(files).find(name => url.includes(name)) ?? '']);
  vi.stubGlobal('fetch', async (url: string) => fileAnswer(read(url)));
  vi.stubGlobal('my', {
    request: ({ url, success, fail }: { url: string; success(answer: object): void; fail(): void }) => {
      const data = read(url);
      if (data) success({ data });
      else fail();
    },
  });
  const base = { platform: '1', channel: '1', username: '', APIlocation: 'http://a/', isMobile: 1, zaraType: 3 };
  Object.assign(js_gameVars, base, hosts[host]);
  const scenes = Object.assign(SceneManager.Instance, { _stage: stage, rootContainer: stage });
  const { changeScene } = SceneManager.prototype;
  vi.spyOn(scenes, 'changeScene').mockImplementation(Scene => {
    if (Scene === MainLoadingScene) page.enters = true;
    else changeScene.call(scenes, Scene);
  });
  startQFLogic();
  if (host === 'the app') logIn();
  await wait(stage);
  return page;
}
const logIn = (): unknown =>
  (globalThis as unknown as { fromNative(code: string, text: string): void }).fromNative('2002', `${ACCOUNT}___1`);

async function wait(stage: Stage): Promise<void> {
  for (let pictures = 0; pictures < 40; pictures++) {
    for (let turns = 0; turns < 10; turns++) await Promise.resolve();
    clock.advance(100, 100);
    stage.settle();
    isRefused ||= all(REFUSED, stage).length > 0;
  }
}
const middleOf = (one: DisplayObject) => one.localToGlobal(one.width / 2, one.height / 2);

/** The button that leads on, if a finger reaches it. */
function litIn(stage: Stage): string | undefined {
  return LIT.find(words => {
    const [one] = all(words, stage);
    const top = one && stage.touches.find(middleOf(one).x, middleOf(one).y);
    return !!top && isIn(top, one);
  });
}
async function press(stage: Stage, one: DisplayObject): Promise<void> {
  const { x, y } = middleOf(one);
  stage.touches.tap(x, y);
  await wait(stage);
}

/** Presses what is lit until the game takes over, or until a button can be pressed. Who has read that he must agree sets the tick. */
async function goOn(page: Awaited<ReturnType<typeof openPage>>, until?: string): Promise<void> {
  const { stage } = page;
  for (let presses = 0; presses < PATIENCE && !page.enters; presses++) {
    const words = litIn(stage);
    if (!words || words === until) return;
    await press(stage, all(words, stage)[0]!);
    if (words !== TERMS) continue;
    const { view } = SceneManager.Instance._curSence as unknown as { view: { consent: { box: DisplayObject } } };
    await press(stage, view.consent.box);
  }
}

describe.each(Object.keys(hosts) as Host[])('on %s', host => {
  it('everybody gets into the game with one role, wherever the line is lost', async () => {
    const whole = await openPage(host);
    await goOn(whole);
    const { steps } = whole;
    const wrong: unknown[] = [];
    for (let step = 0; step <= steps; step++)
      for (const when of ['before', 'after'] as const) {
        const page = await openPage(host, step, when);
        await goOn(page);
        const roles = page.zone.characters.of(ACCOUNT).length;
        if (!page.enters || roles !== 1) wrong.push([step, when, litIn(page.stage), roles]);
      }
    expect([steps > 6, wrong]).toEqual([true, []]);
  });

  it('who is refused a role reads why', async () => {
    await goOn(await openPage(host, -1, 'before', 'lamp'));
    expect(isRefused).toBe(true);
  });
});

it('asks the zone anew when the app logs in again', async () => {
  const page = await openPage('the app');
  await goOn(page, START);
  logIn();
  await wait(page.stage);
  expect(litIn(page.stage)).toBe(ENTER);
  await goOn(page);
  expect(page.enters).toBe(true);
});
