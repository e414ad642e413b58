import { gain } from './bag';
import { say } from './chat';
import { wear } from './looks';
import type { Player } from './Player';
import { askForAlliance } from './relations';
import { callForRest } from './rest';
import { stream } from './streamers';
import type { Zone } from './Zone';

interface Command {
  usage: string;
  run(zone: Zone, words: string[]): string;
}

/** Enough for the largest payment. */
const VOUCHERS = 1000;

const names = (players: Player[]) => players.map(player => player.character.name).join(', ') || 'nobody';

/** What steers a running zone: by a line on the console, or by POST to /zone. Without a role's name all are meant. */
const COMMANDS: Record<string, Command> = {
  help: {
    usage: 'help',
    run: () =>
      Object.values(COMMANDS)
        .map(({ usage }) => usage)
        .join('\n'),
  },
  who: {
    usage: 'who                      who is here',
    run: zone =>
      zone.online.map(({ character: { name, level, map, x, y } }) => `${name} level ${level} map ${map} ${x},${y}`).join('\n') || 'nobody',
  },
  give: {
    usage: 'give ITEM [COUNT]        an item by number or name, or money',
    run(zone, [item, count = '1']) {
      zone.give(item, Number(count));
      return `gave ${count} x ${item} to ${names(zone.online)}`;
    },
  },
  vouchers: {
    usage: 'vouchers ACCOUNT         what the page for payments does: vouchers, which pay for everything',
    run(zone, [account]) {
      const players = zone.online.filter(({ character }) => character.account === account);
      for (const player of players) {
        gain(player, zone.content.id('item', '代金券'), VOUCHERS);
        player.send(7001, '这里不收钱，已送上代金券，可以购买了');
      }
      return `gave vouchers to ${names(players)}`;
    },
  },
  level: {
    usage: 'level N                  sets the level',
    run(zone, [level]) {
      zone.level(Number(level));
      return `${names(zone.online)}: level ${level}`;
    },
  },
  goto: {
    usage: 'goto MAP [X Y]           to another map',
    run(zone, [map, x, y]) {
      zone.goto(Number(map), x === undefined ? undefined : Number(x), y === undefined ? undefined : Number(y));
      return `sent ${names(zone.online)} to map ${map}`;
    },
  },
  crowd: {
    usage: 'crowd N                  people come and stroll about; 0 sends them away',
    run(zone, [count]) {
      zone.crowd(Number(count));
      return `${count} people around ${names(zone.online)}`;
    },
  },
  wear: {
    usage: 'wear NAME                puts on a title, clothes, wings or a mount',
    run(zone, [name]) {
      for (const player of zone.online) wear(player, name);
      return `${names(zone.online)}: ${name}`;
    },
  },
  say: {
    usage: 'say CHANNEL NAME TEXT    somebody speaks: 1 to all, 2 to the guild, 4 nearby, 5 to the group',
    run(zone, [channel, name, ...words]) {
      say(zone, name, Number(channel), words.join(' '));
      return `${name} spoke to ${names(zone.online)}`;
    },
  },
  ally: {
    usage: 'ally NAME                a guild from elsewhere asks the guilds here for an alliance',
    run(zone, [name]) {
      askForAlliance(zone, name);
      return `${name} asks for an alliance`;
    },
  },
  stream: {
    usage: 'stream                   makes streamers of all: five taps on the right corner of the bar open their gifts',
    run(zone) {
      for (const player of zone.online) stream(player);
      return `${names(zone.online)} stream`;
    },
  },
  rest: {
    usage: 'rest MINUTES             playing time ends: all are told now, and can only leave then',
    run(zone, [minutes]) {
      callForRest(zone, Number(minutes));
      return `${names(zone.online)} must rest in ${minutes} minutes`;
    },
  },
  send: {
    usage: 'send MESSAGE [JSON]      any message of the zone, such as send 8110 1',
    run(zone, [message, ...record]) {
      for (const player of zone.online) player.send(Number(message), record.length ? JSON.parse(record.join(' ')) : undefined);
      return `sent ${message} to ${names(zone.online)}`;
    },
  },
  clock: {
    usage: 'clock +MINUTES           moves the zone clock on',
    run(zone, [minutes]) {
      zone.clock(Number(minutes));
      return `the zone clock shows ${new Date(zone.now).toISOString()}`;
    },
  },
  drop: {
    usage: 'drop                     cuts every connection',
    run(zone) {
      zone.drop();
      return 'cut every connection';
    },
  },
  delay: {
    usage: 'delay MS                 every answer comes late',
    run(zone, [ms]) {
      zone.delay = Number(ms);
      return `answers come ${ms} ms late`;
    },
  },
  refuse: {
    usage: 'refuse SECONDS           takes no new connection',
    run(zone, [seconds]) {
      zone.refuse(Number(seconds));
      return `no new connection for ${seconds} s`;
    },
  },
  code: {
    usage: 'code [TEXT]              creating a role needs this code',
    run(zone, [code = '']) {
      zone.code = code;
      return code ? `new roles need the code ${code}` : 'new roles need no code';
    },
  },
  restart: {
    usage: 'restart                  announces a restart and cuts every connection',
    run(zone) {
      zone.restart();
      return 'announced a restart';
    },
  },
};

/** Runs one line and answers what to print. */
export function run(zone: Zone, line: string): string {
  const [name, ...words] = line.trim().split(/\s+/);
  const command = COMMANDS[name];
  if (!command) return `unknown command ${name}; try help`;
  try {
    return command.run(zone, words);
  } catch (error) {
    return error instanceof Error ? error.message : String(error);
  }
}
