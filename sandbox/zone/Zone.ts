import { createServer } from 'node:http';
import { join } from 'node:path';
import { type WebSocket, WebSocketServer } from 'ws';
import type { Content } from '../content/Content';
import { listen } from '../listen';
import { gain } from './bag';
import { tellers } from './boards';
import { begin } from './bosses';
import { type Character, Characters } from './Character';
import { DAY, midnightOf } from './calendar';
import { greet } from './chat';
import { run } from './commands';
import { Crowd } from './crowd';
import { guildIdOf } from './guild';
import { loginHandlers, sendLogin } from './login';
import { happens, takePart } from './moments';
import { Player } from './Player';
import { explain, refuse, Unknown } from './refuse';
import { followRoads } from './roads';
import { skillsOf } from './rules';
import { type Handlers, Session } from './Session';
import { followTask } from './tasks';
import { World } from './World';

/**
 * Every file of this folder may answer requests, with what it exports as `…Handlers`, take part in what happens, with `…Moments`, and
 * tell of boards, with `…Boards`.
 */
const files = import.meta.glob<object>(['./*.ts', '!./*.test.ts', '!./Zone.ts', '!./login.ts'], { eager: true });
const handlers: Handlers = {};
for (const [file, exported] of Object.entries(files))
  for (const [name, answers] of Object.entries(exported)) {
    if (name.endsWith('Boards')) Object.assign(tellers, answers);
    if (name.endsWith('Moments')) takePart(answers);
    if (name.endsWith('Handlers'))
      for (const [request, answer] of Object.entries(answers as Handlers)) {
        if (handlers[Number(request)]) throw new Error(`${file} answers ${request}, which another file answers already`);
        handlers[Number(request)] = answer;
      }
  }

/** Requests that need no answer: what the client reports by itself, and lists that are asked for when a page opens and are empty here. */
const QUIET = new Set([
  ...[1043, 1045, 4009, 4303, 4365, 6014, 8006, 8044, 8048, 8065, 8073, 10046, 10071, 10201, 10202, 44040, 57005],
  ...[67035, 69014, 98030, 108018, 114001, 144013, 144014, 209009, 211001, 331001, 331004, 343001, 343002, 348010],
]);

/** Steps and blows speak for themselves, and so do these, which pages ask by themselves. */
const BY_PAGES = [4003, 8038, 23010, 23011, 71003, 71017, 105001, 105005, 237014, 237016];
const isStep = (request: number): boolean => [67, 68, 69].includes(Math.floor(request / 1000));
const mayBeSilent = (request: number): boolean => isStep(request) || BY_PAGES.includes(request);

export const isAnswered = (request: number): boolean => request in handlers || request in loginHandlers || QUIET.has(request);

const NOT_YET = '条件还未达到';
export const TICK = 100;
/** Days of a zone to which nobody has come before. */
const AGE = 7;
/** How long a role stands on its map after its connection is lost. */
const LINGER = 60_000;
const SAVE = 10_000;

/** The zone server: one process, one small file of roles, all maps of the sample content. */
export class Zone {
  readonly characters = new Characters();
  readonly home = 1001;
  /** Roles that were accepted and have not logged in to the game yet. */
  readonly entering = new Set<number>();
  /** The role that each account used last. */
  readonly lastRole = new Map<string, number>();
  /** Milliseconds by which every answer comes late. */
  delay = 0;
  /** When new connections are accepted again. */
  refusedUntil = 0;
  /** The code that creating a role needs; none when empty. */
  code = '';
  /** Requests that came and that nobody answers. */
  readonly unanswered = new Set<number>();
  /** By how much the zone's clock is ahead of the machine's. */
  clockShift = 0;
  port = 0;
  private readonly people = new Crowd(this);
  private readonly worlds = new Map<string, World>();
  private readonly players = new Map<number, Player>();
  private readonly sessions = new Set<Session>();
  private readonly server = createServer();
  private timer?: NodeJS.Timeout;
  private savedAt = 0;
  private day = 0;
  private minute = 0;

  constructor(
    readonly content: Content,
    /** The machine's clock. */
    private readonly time = () => Date.now(),
  ) {}

  get now(): number {
    return this.time() + this.clockShift;
  }

  /** The zone's last midnight, in Beijing time. */
  get midnight(): number {
    return midnightOf(this.now);
  }

  /** The midnight before the first player came. */
  get firstDay(): number {
    return midnightOf(this.characters.everybody.reduce((time, { created }) => Math.min(time, created), this.now));
  }
  /** The same for the day on which it opened: a week before anybody came. It ages with its clock. */
  get opened(): number {
    return this.firstDay - (AGE - 1) * DAY;
  }
  /** Its days until now, today included. */
  get age(): number {
    return Math.round((this.midnight - this.opened) / DAY) + 1;
  }

  /** Listens at this port or the next free one; with a folder, each port remembers roles of its own. */
  async open(port: number, folder?: string): Promise<void> {
    this.port = await listen(this.server, port);
    if (folder) this.characters.keepIn(join(folder, `characters-${this.port}.json`));
    const verifyClient = () => Date.now() >= this.refusedUntil;
    new WebSocketServer({ server: this.server, verifyClient }).on('connection', socket => this.accept(socket));
    this.timer = setInterval(() => this.tick(), TICK);
  }

  accept(socket: WebSocket): void {
    if (!this.minute) this.goOn(); // a clock that is moved before the first tick brings a new day, too
    this.sessions.add(new Session(this, socket));
  }

  async close(): Promise<void> {
    clearInterval(this.timer);
    this.characters.save();
    for (const session of this.sessions) session.drop();
    this.server.close();
  }

  /** Gives an item by its number or name to everybody who is connected. */
  give(item: string | number, count = 1): void {
    const id = Number(item) || this.content.id('item', String(item));
    if (!(id in this.content.tables.item)) throw new Error(`there is no item ${id}`);
    for (const player of this.online) gain(player, id, count);
  }

  /** Raises everybody, also whose connection is just away: it comes back to the new level. */
  level(level: number): void {
    if (!(level in this.content.tables.level)) throw new Error(`there is no level ${level}`);
    for (const player of this.players.values()) {
      player.character.level = level;
      player.character.exp = 0;
      player.rise();
    }
  }

  goto(map: number, x?: number, y?: number): void {
    if (!this.content.places.has(map)) throw new Error(`there is no map ${map}`);
    for (const player of this.online) this.travel(player, map, x, y);
  }

  /** Lets people come and stroll around whoever is connected; 0 sends them all away. */
  crowd(count: number): void {
    if (!count) this.people.leave();
    for (const { world, x, y } of this.online) this.people.come(world, count, x, y);
  }

  /** Moves the zone's clock on, to see a midnight or an event begin. */
  clock(minutes: number): void {
    this.clockShift += minutes * 60_000;
  }

  /** Cuts every connection, as a lost network does. */
  drop(): void {
    for (const session of this.sessions) session.drop();
  }

  refuse(seconds: number): void {
    this.refusedUntil = Date.now() + seconds * 1000;
  }

  /** Announces a restart, then cuts every connection. */
  restart(): void {
    for (const player of this.online) player.send(1040, true);
    // A connection that is cut at once may lose the word.
    for (const session of this.sessions) session.leave();
  }

  /** A line of the console: "give 404 10". Answers what to print. */
  command(line: string): string {
    return run(this, line);
  }

  handle(session: Session, id: number, name: string, fields: unknown): void {
    const { player } = session;
    if (loginHandlers[id]) loginHandlers[id](this, session, fields as never);
    else if (player && handlers[id]) {
      Object.assign(player, { lacks: 0, unmet: '' });
      const { said } = session;
      const { world, ending } = player;
      const heard = this.saidToAll;
      try {
        handlers[id](player, fields as never);
      } catch (error) {
        if (!(error instanceof Unknown)) console.error(`zone: ${name} (${id}) failed:`, error);
        player.unmet = NOT_YET;
      }
      explain(player);
      // Who gets neither what it asked for nor a word hears at least that.
      if (session.said === said && !mayBeSilent(id)) {
        if (this.saidToAll > heard) player.send(7001, '已发送');
        else refuse(player, NOT_YET);
      }
      // Whoever has asked for another map has read how his fight has ended.
      if (player.world !== world && player.ending === ending) player.ending = undefined;
      if (!isStep(id)) player.grow();
      followTask(player);
      followRoads(player);
    } else if (!QUIET.has(id)) {
      // What isn't played here says so.
      if (player) refuse(player, '敬请期待');
      if (this.unanswered.has(id)) return;
      this.unanswered.add(id);
      console.log(`zone: no answer to ${name} (${id})`, JSON.stringify(fields));
    }
  }

  /** How many messages all connections have sent. */
  private get saidToAll(): number {
    return [...this.sessions].reduce((sum, { said }) => sum + said, 0);
  }

  /** A map as it is now. Each holder has instances of his own: a role or a guild; 0 is everybody. */
  world(id: number, holder = 0): World {
    if (!this.content.places.has(id)) throw new Unknown(`map ${id}`);
    const { duplicate } = this.content.tables.map[id] as { duplicate?: number };
    const key = `${id} ${duplicate || this.content.places.get(id)!.ofGuild ? holder : 0}`;
    let world = this.worlds.get(key);
    if (!world) this.worlds.set(key, (world = new World(id, this.content, () => this.characters.number())));
    return world;
  }

  /** A login to the game: the first after the role was accepted, or the return after a lost connection. */
  enter(session: Session, character: Character): void {
    let player = this.players.get(character.id);
    const enters = this.entering.delete(character.id) || !player?.entered;
    if (!player) this.players.set(character.id, (player = new Player(this, character, this.world(character.map, character.holder))));
    if (session.player !== player) this.part(session);
    const before = player.session;
    if (before && before !== session) this.part(before);
    player.session = session;
    player.journeys = 0;
    const { lostAt } = player;
    player.lostAt = 0;
    session.player = player;
    if (before !== session) before?.takeOver();
    sendLogin(player);
    if (enters) {
      greet(player);
      happens('enters', player);
      player.entered = false;
    } else if (player.present) {
      player.world.look(player, true);
      happens('arrives', player);
      return player.retell(lostAt || this.now);
    }
    player.present = false;
    this.travel(player, character.map, player.x, player.y);
  }

  leave(session: Session): void {
    this.sessions.delete(session);
    this.part(session);
  }

  /** The role of a connection stands on for a while without it. */
  private part(session: Session): void {
    if (session.player?.session !== session) return;
    happens('breaksOff', session.player);
    session.player.session = undefined;
    session.player.lostAt = session.player.character.left = this.now;
  }

  /**
   * Sends a role to a map; it stands there once the client has prepared it. A cell of its own map is one jump away. An instance is its own
   * unless another holder is named.
   */
  travel(player: Player, map: number, x?: number, y?: number, holder = this.holderOf(player, map)): void {
    if (!this.content.places.has(map)) return;
    if (player.present && player.world === this.world(map, holder) && x !== undefined && y !== undefined) return this.place(player, x, y);
    const next = this.world(map, holder);
    // Who only loads the page anew finds his fight as he has left it.
    const goesOn = !player.entered && next.bodies.has(player.lid);
    player.world.remove(player);
    player.present = false;
    player.gathers = player.portal = undefined;
    player.world = next;
    if (!goesOn && (this.content.tables.map[map] as { duplicate?: number }).duplicate) next.renew(this.now);
    const { start, ground } = player.world.place;
    [player.x, player.y] = player.world.freeSpot(...ground.nearestFree(x ?? start[0], y ?? start[1]), 'player');
    Object.assign(player.character, { map, holder });
    begin(player);
    player.journeys++;
    player.send(67018, { mid: map });
  }
  /** Who stands in an instance stays in that one. */
  private holderOf(player: Player, map: number): number {
    const { lid, character } = player;
    const guild = this.content.places.get(map)?.ofGuild ? guildIdOf(player) : undefined;
    return (character.map === map ? character.holder : undefined) ?? guild ?? lid;
  }

  travelBy(player: Player, deliver: number): void {
    const row = this.content.tables.deliver[deliver] as { toMapId: number } | undefined;
    if (row) this.travel(player, row.toMapId);
  }

  /** Puts a role on another cell of its map. */
  place(player: Player, x: number, y: number): void {
    const { world } = player;
    player.portal = undefined;
    [player.x, player.y] = world.freeSpot(...world.place.ground.nearestFree(x, y), 'player', player);
    world.tellAll(player, 67011, { lid: player.lid, x: player.x, y: player.y, moveBack: 0 });
  }

  sendSkills(player: Player): void {
    const skillList = skillsOf(this.content, player.character).map(({ skillId, level }) => ({ skillId, level }));
    player.send(9002, { fightValue: 0, skillList });
  }

  /** Who is connected and stands on a map. */
  get online(): Player[] {
    return [...this.players.values()].filter(player => player.session);
  }

  /** Whether a role is on a map, also while its connection is lost. */
  stands(id: number): boolean {
    return this.players.has(id);
  }

  /** Whether a role stands on a map without its connection. */
  waitsFor(id: number): boolean {
    return !!this.players.get(id)?.lostAt;
  }

  /** Once a minute: rounds end, and with a new day who plays on hears what else only a login would tell. */
  private goOn(): void {
    const minute = Math.floor(this.now / 60_000);
    if (minute === this.minute) return;
    this.minute = minute;
    happens('goesOn', this);
    const { midnight } = this;
    if (this.day && this.day < midnight)
      for (const player of this.online) {
        happens('logsIn', player);
        happens('isIn', player);
      }
    this.day = midnight;
  }

  tick(): void {
    this.goOn();
    const { now } = this;
    for (const player of this.players.values()) {
      player.tick(now);
      if (!player.lostAt || now < Math.max(player.lostAt + LINGER, player.awaitedUntil)) continue;
      player.world.remove(player);
      this.players.delete(player.lid);
      happens('vanishes', player);
    }
    this.people.tick(now);
    for (const world of this.worlds.values()) {
      if (!world.players.length) continue;
      world.tick(now);
      if (world.ends && now >= world.ends) {
        world.ends = 0;
        if (!world.isOver) for (const player of world.players) happens('loses', player);
      }
      happens('passes', world, now);
    }
    if (now - this.savedAt < SAVE || !this.players.size) return;
    this.savedAt = now;
    this.characters.save();
  }
}
