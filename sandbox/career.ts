import { gd, uim } from '../src/core/live';
import { Vars } from '../src/core/settings';
import { Button } from '../src/engine/Button';
import { clock } from '../src/engine/clock';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { joinGame } from './joined';
import { controls, isIn, middleOf, nameOf, standStill } from './tour';

/** Milliseconds of a frame, between the beats of the zone, and until the picture is brought up to date. */
const [FRAME, BEAT, PICTURE] = [50, 100, 500];
const MINUTE = 60_000;
/** Between two looks; until the player asks for the way, switches auto-fight on, and would put the phone away. */
const [LOOK, WONDERS, HELPS, GIVES_UP] = [2000, 15_000, 25_000, 240_000];
/** Nobody presses one button more often while nothing comes of it. */
const PATIENCE = 8;

/** Windows of the home screen: they stay open. */
const HOME = [199, 202, 212, 213, 217, 220, 226, 231, 237, 669, 742, 868, 992];
const TASK_DIALOG = 800;
const Task = { main: 1, finished: 2 } as const;
const FIGHTS = 1;

const Name = {
  /** Costs money, or leaves the map. */
  avoided: /btn_cz|zhigou|charge|btn_exit$/i,
  close: /btn_close|closeBtn|btn_back/,
  leave: /btn_exit$/,
  riseAtStart: /AlertRelive.*btn_cancel/,
  launcher: /ActiveButton\d+\/(.+)$/,
  auto: /btn_auto$/,
  task: /MobileTaskViewItem/,
};

const isLit = (one: DisplayObject): boolean =>
  one instanceof Button && one.enabled && one.ground.source === 'ui:button.main' && !Name.avoided.test(nameOf(one));

/**
 * A new character follows the task at the left, lit buttons, offers and auto-fight by taps alone, up to a level. `tell` hears how long each
 * level took, what it has opened, and where the character fell. False when nothing that can be tapped leads on.
 */
export function career(sex: number, job: number, goal: number, tell: (line: string) => void): boolean {
  standStill();
  Object.assign(console, { log: () => {}, warn: () => {} });
  const { zone, stage } = joinGame(true, sex, job);
  Object.assign(Vars, { client: 2, payType: 1 });

  let passed = 0;
  const pass = (ms: number) => {
    for (const end = passed + ms; passed < end; ) {
      clock.advance(FRAME, FRAME);
      passed += FRAME;
      if (passed % BEAT === 0) zone.tick();
      if (passed % PICTURE === 0) stage.settle();
    }
    stage.settle();
  };
  const tapAt = (x: number, y: number) => {
    stage.touches.tap(x, y);
    pass(700);
  };
  pass(3000);
  const player = zone.online[0]!;
  const { character } = player;
  const where = () => `level ${character.level}, task ${character.task.id}, map ${character.map} ${player.x},${player.y}`;

  /** When something was gained last, when the task went on, and when the level began. */
  const since = { gain: 0, task: 0, level: 0 };
  let before = { gain: '', task: '', window: 0, alive: true, level: 1 };
  const presses = new Map<string, number>();
  const [tried, launchers] = [new Set<string>(), new Set<string>()];
  let [openedByTask, asked] = [0, 0];
  const open = () => uim.open.filter(({ uiType }) => !HOME.includes(uiType)) as unknown as (DisplayObject & { uiType: number })[];
  const press = (one: DisplayObject) => {
    const name = nameOf(one);
    presses.set(name, (presses.get(name) ?? 0) + 1);
    const { x, y } = middleOf(one)!; // whoever is found can be pressed
    tapAt(x, y);
  };

  const notice = () => {
    const { level } = character;
    const [task, alive, window] = [JSON.stringify(character.task), player.hp > 0, open().at(-1)?.uiType ?? 0];
    const gain = `${task} ${level} ${character.exp}`;
    if (gain !== before.gain) since.gain = passed;
    if (task !== before.task) since.task = passed;
    if (task !== before.task || window !== before.window) presses.clear();
    if (task !== before.task) tried.clear();
    if (before.alive && !alive) tell(`  defeated at ${where()}`);
    if (level !== before.level) {
      tell(`level ${level} after ${((passed - since.level) / MINUTE).toFixed(1)} min, task ${character.task.id}`);
      since.level = passed;
    }
    before = { gain, task, window, alive, level };
  };

  /** Opens what has appeared on the home screen. */
  const tryLauncher = (all: DisplayObject[]): boolean => {
    const nameIn = (one: DisplayObject) => Name.launcher.exec(nameOf(one))?.[1];
    const fresh = all.find(one => nameIn(one) && !launchers.has(nameIn(one)!));
    if (!fresh) return false;
    const name = nameIn(fresh)!;
    launchers.add(name);
    press(fresh);
    tell(`  ${name} opens ${open().length ? '' : 'nothing'}`);
    return true;
  };

  /** What a newcomer does next; the first that fits. */
  const act = (all: DisplayObject[]): void => {
    const find = (name: RegExp, within = all) => within.find(one => name.test(nameOf(one)));
    const top = open().at(-1);
    const inTop = top ? all.filter(one => isIn(one, top)) : [];
    const isDone = character.task.state === Task.finished;
    if (!all.length) return tapAt(568, 480); // the welcome takes a tap anywhere
    if (top && !inTop.length) return tapAt(3, 300); // beside a window that has nothing to press
    const isEmpty = player.world.monsters.every(one => one.died) && passed - since.gain > 10_000;
    const next =
      find(Name.riseAtStart) ??
      (isDone && top?.uiType !== TASK_DIALOG ? find(Name.close, inTop) : undefined) ??
      (!top && (isEmpty || isDone) ? find(Name.leave) : undefined) ??
      (top ? inTop : all).find(one => isLit(one) && (presses.get(nameOf(one)) ?? 0) < PATIENCE);
    if (next) return press(next);
    if (top) {
      const isNew = (one: DisplayObject) => !tried.has(nameOf(one)) && ![Name.close, Name.avoided].some(no => no.test(nameOf(one)));
      const other = top.uiType === openedByTask ? inTop.find(isNew) : undefined;
      if (other) tried.add(nameOf(other));
      const chosen = other ?? find(Name.close, inTop);
      return chosen ? press(chosen) : tapAt(3, 300);
    }
    if (tryLauncher(all) || passed - Math.max(since.task, asked) < WONDERS) return;
    asked = passed;
    const auto = find(Name.auto);
    if (passed - since.task > HELPS && auto && gd.arpgInst.autoFightType !== FIGHTS) return press(auto);
    const row = all.find(one => (one as { data?: { type?: number } }).data?.type === Task.main && Name.task.test(nameOf(one)));
    if (row) press(row);
    openedByTask = open().at(-1)?.uiType ?? 0;
  };

  while (character.level < goal && passed - since.gain < GIVES_UP) {
    pass(LOOK);
    notice();
    act(controls());
  }
  const arrives = character.level >= goal;
  tell(`${arrives ? 'arrives' : 'nothing leads on'}: ${where()}, after ${Math.round(passed / MINUTE)} minutes`);
  return arrives;
}
