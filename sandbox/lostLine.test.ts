import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { emIns, gd, uim } from '../src/core/live';
import { standingOf } from '../src/core/windowTypes';
import { tileGame } from '../src/dungeon/doors';
import type { MiniGame } from '../src/dungeon/puzzle/MiniGame';
import { MiniGameItem } from '../src/dungeon/puzzle/MiniGameItem';
import { clock } from '../src/engine/clock';
import type { Label } from '../src/engine/Label';
import type { Stage } from '../src/engine/Stage';
import { AlertDlgManager } from '../src/ui/AlertDialog';
import { homePlaces } from '../src/ui/homePlaces';
import { hideAllPopup } from '../src/util/logic/links';
import { all, joinGame, open, pass } from './joined';
import type { Line } from './line';
import { controls, middleOf, nameOf, standStill } from './tour';
import { strike } from './zone/fight';
import type { Player } from './zone/Player';
import type { Zone } from './zone/Zone';

const LEVEL = 60;
/** Until the player is asked whether he wants to go on. */
const GRACE = 4000;
/** By then a map stands. */
const ARRIVED = 2000;

/** The way onto a map. */
const Message = { named: 67018, asked: 67012, letIn: 67009 } as const;

let stage: Stage;
let zone: Zone;
let line: Line;
/** One map of each kind: what is played there makes the kind. */
let kinds: number[];

function quiet(): void {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockReturnValue();
}
beforeAll(() => {
  quiet();
  standStill();
  ({ zone, stage, line } = joinGame(true));
  const { map, duplicate = {}, mapPlay = {} } = zone.content.tables as Record<string, Record<number, Record<string, unknown>>>;
  const kindOf = (id: number) => [map![id]!.cls, duplicate[id]?.duplicateType, mapPlay[id]?.mapType].join();
  kinds = [...new Map([...zone.content.places.keys()].reverse().map(id => [kindOf(id), id])).values()].filter(id => id !== zone.home);
  zone.level(LEVEL);
  play(2000);
  hideAllPopup();
});
beforeEach(quiet);
afterAll(() => clock.release());

/** Lets the game go on. */
function play(ms: number): void {
  clock.advance(ms, 250);
  pass(1, stage);
}
function press(part: RegExp): void {
  const [one] = controls(control => part.test(nameOf(control)));
  if (!one) throw new Error(`nothing is called ${part}`);
  const { x, y } = middleOf(one)!; // whatever is found can be pressed
  stage.touches.tap(x, y);
}
/** The line is lost: the player is asked, and goes on. It may be lost again meanwhile. */
function goOn(again?: Line['breaks']): void {
  play(GRACE);
  line.breaks = again;
  press(/AlertDialog.*btn_cancel/);
  play(ARRIVED);
}
function goHome(): Player {
  AlertDlgManager.ins.destroy();
  hideAllPopup();
  const player = zone.online[0]!;
  player.relive(false);
  zone.goto(zone.home);
  play(ARRIVED);
  return player;
}

/** What the client has of its place, and what the zone knows. */
const shown = () => [gd.map.curMapId, emIns.firstPlayer?.gridX, emIns.firstPlayer?.gridY];
const known = ({ character }: Player) => [character.map, character.x, character.y];
const results = () => uim.open.filter(({ uiType }) => standingOf(uiType).leadsOut).map(({ uiType }) => uiType);
/** What leads out of the map; other windows may stand before it, and prompts, which look once a second where they are. */
function exits(): string[] {
  hideAllPopup(true);
  pass(1, stage);
  homePlaces.check();
  return controls(one => /btn_(exit|return)/.test(nameOf(one))).map(nameOf);
}

it('bears no rank after a lost line that it didn’t bear before', () => {
  const heads = () => all('兵卒').length;
  const before = heads();
  line.cut();
  goOn();
  expect([before, heads()]).toEqual([0, 0]);
});

it('comes back to the map that the zone names, wherever on the way there the line is lost', () => {
  const lost =
    (at: 'before' | 'after', message: number): Line['breaks'] =>
    id =>
      id === message && at;
  const wrong: unknown[] = [];
  for (const map of kinds) {
    const player = goHome();
    zone.goto(map);
    play(ARRIVED);
    const usual = exits();
    goHome();
    line.breaks = lost('before', Message.named);
    zone.goto(map);
    goOn(lost('after', Message.named)); // the request for the map is lost
    goOn(lost('after', Message.asked));
    goOn(lost('after', Message.letIn)); // who stands there is lost
    goOn();
    const now = exits();
    if (`${shown()}` !== `${known(player)}` || (usual.length && !now.length)) wrong.push([map, shown(), known(player), now, usual]);
  }
  expect(wrong).toEqual([]);
});

it('comes back to the last of two maps to which it was sent at once, though it has only heard of the first', () => {
  const player = goHome();
  line.breaks = id => id === Message.asked && 'after';
  zone.goto(kinds[0]!);
  clock.advance(100, 50);
  zone.goto(kinds[1]!);
  goOn();
  expect(`${shown()}`).toBe(`${known(player)}`);
});

it('sees that others have gone, though the line is lost again while the role comes back to the map that it has left meanwhile', () => {
  goHome();
  const people = () => Object.keys(emIns.getAllPlayer()).length;
  zone.crowd(9);
  zone.tick();
  play(ARRIVED);
  const before = people();
  line.cut();
  zone.crowd(0);
  play(70_000);
  zone.tick();
  goOn(id => id === Message.asked && 'after');
  goOn();
  expect([before, people()]).toEqual([10, 1]);
});

/** The role strikes down whatever stands here. */
function win(player: Player): void {
  const { world } = player;
  for (const foe of [...world.monsters])
    for (let blows = 0; blows < 9 && !foe.died && player.world === world; blows++) strike(player, foe, 10101, zone.now, 1, 1e9);
}

it('hears how a fight has ended that ended without it, and keeps that when the line is lost again', () => {
  const wrong: unknown[] = [];
  for (const map of kinds) {
    const player = goHome();
    const ends = vi.spyOn(player, 'conclude').mockClear();
    zone.goto(map);
    play(ARRIVED);
    const usual = exits();
    line.cut();
    win(player);
    goOn();
    const heard = results();
    line.cut();
    goOn();
    // Some results lead on by themselves.
    const stays = `${results()}` === `${heard}` || gd.map.curMapId !== map;
    const isRight = ends.mock.calls.length ? heard.length > 0 && stays : `${exits()}` === `${usual}`;
    if (!isRight) wrong.push([map, heard, results(), exits(), usual]);
  }
  expect(wrong).toEqual([]);
});

it('goes on with a puzzle after a short and a long loss of the line, and is paid for one that was solved meanwhile', () => {
  goHome();
  const puzzle = open(stage, tileGame.type) as unknown as { game: MiniGame; txt_state: Label };
  const { game } = puzzle;
  play(1000);
  const runs = [6000, 70_000].map(away => {
    const tile = controls(one => one instanceof MiniGameItem && game.canTake(one.tile))[0]!;
    const { x, y } = middleOf(tile)!;
    stage.touches.tap(x, y);
    play(1000);
    line.cut();
    play(away);
    goOn();
    return [tileGame.window === (puzzle as unknown), game.removeQueue.length];
  });
  line.cut();
  gd.activity.puzzleSolved();
  goOn();
  expect([runs, puzzle.txt_state.text]).toEqual([
    [
      [true, 1],
      [true, 2],
    ],
    '今日已获得',
  ]);
});
