import { Capability } from '../src/core/Capability';
import { cm, mStage, uim } from '../src/core/live';
import { Vars } from '../src/core/settings';
import { UIData } from '../src/core/UIData';
import { clock } from '../src/engine/clock';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Group } from '../src/engine/Group';
import { Stage } from '../src/engine/Stage';
import '../src/game/features';
import { Main } from '../src/game/Main';
import { ZorvGame } from '../src/game/ZorvGame';
import { Input } from '../src/net/Input';
import { MessageHandler } from '../src/net/MessageHandler';
import { NetManager } from '../src/net/NetManager';
import { Logic } from '../src/util/Logic';
import { sampleContent } from './content';
import { Line } from './line';
import { MORNING } from './morning';
import { newCharacter } from './zone/login';
import { settle } from './zone/neighbours';
import { Zone } from './zone/Zone';

/** What the client does with a frame of the zone. */
export function receive(frame: Uint8Array): void {
  const head = new Input(frame);
  const id = head.readVarInt();
  MessageHandler.Instance.received(id, new Input(frame.subarray(head.position)));
}

/** Lets pictures pass, and as much time as they take. */
export function pass(pictures: number, stage: Stage): void {
  for (; pictures > 0; pictures--) {
    clock.advance(50, 50);
    stage.settle();
  }
}

interface Joined {
  zone: Zone;
  stage: Stage;
  line: Line;
  sent: number[];
  heard: number[];
}

/** The whole game and a zone in one process, joined without a network: a new role stands on its map. */
export function joinGame(phone = false, sex = 1, career = 1): Joined {
  const joined = loadGame(phone, sex, career);
  NetManager.Instance.connect('ws://zone');
  pass(31, joined.stage);
  return joined;
}

/** The same before the game connects to the zone, which has accepted a new role. */
export function loadGame(phone = false, sex = 1, career = 1, tables?: object): Joined {
  const zone = new Zone(sampleContent().content);
  const game = startGame(zone, phone, MORNING, tables);
  settle(zone);
  const character = newCharacter(zone, 'tom', '铁客', sex, career);
  zone.characters.add(character);
  zone.entering.add(character.id);
  zone.lastRole.set('tom', character.id);
  return game;
}

/**
 * The game begins on a device, and nobody has logged in yet. Time passes for the game and the zone as the test lets it pass. The game can
 * have other tables than the zone.
 */
export function startGame(zone: Zone, phone: boolean, begins = MORNING, tables: object = zone.content.tables): Joined {
  const before = begins - 1000;
  clock.freeze(1000, begins);
  Date.now = () => before + clock.now;
  const { content } = zone;
  const stage = new Stage();
  const line = new Line(zone);
  Object.assign(Vars, { username: 'tom', $channel: 1 });
  ZorvGame.Instance.init(stage, '');
  ZorvGame.Instance.setFastState = () => {}; // a leap of the clock is no slow device
  Capability.mobileUI = phone;
  cm.copyPack(structuredClone(tables) as never);
  for (const [id, { ground }] of content.places) cm.mapDatas[id] = ground.block();
  Logic.init();
  const main = new Main();
  clock.onFrame(now => main.enterFrameHandler(now));
  return { zone, stage, line, sent: line.sent, heard: line.heard };
}

const seen = (part: DisplayObject): DisplayObject[] =>
  part.visible ? [part, ...(part instanceof Group ? part.children.flatMap(seen) : [])] : [];
const says = (part: DisplayObject, words: string) =>
  [(part as { label?: unknown }).label, (part as { text?: unknown }).text].includes(words);
/** The parts in view with these words: a button comes before its own label. */
export const all = (words: string, within: DisplayObject = mStage) => seen(within).filter(part => says(part, words));

/** Opens a window, as links do. */
export function open(stage: Stage, type: number, ...args: number[]): DisplayObject {
  const window = uim.show(type, new UIData(null, ...args)) as unknown as DisplayObject;
  pass(10, stage);
  return window;
}
/** A finger on whatever says these words. */
export function press(stage: Stage, words: string, within?: DisplayObject): void {
  const [part] = all(words, within);
  if (!part) throw new Error(`nothing says ${words}`);
  const { x, y } = part.localToGlobal(part.width / 2, part.height / 2);
  stage.touches.tap(x, y);
  pass(10, stage);
}
