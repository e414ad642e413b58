import { Monster } from './beans';
import { Input } from './Input';
import { Long } from './Long';
import { Output } from './Output';
import { list, readerOf, writerOf } from './schema';

const MESSAGES = 300;
/** Monsters that come into view: the lists that arrive when every millisecond counts. */
const layout = list(Monster);

const monsters = Array.from({ length: 30 }, (_, at) => ({
  lid: Long.createLongFromNumber(1e12 + at),
  name: '山魈',
  x: 40 + at,
  y: 70,
  dir: at % 8,
  hp: Long.createLongFromNumber(9e5),
  maxHp: Long.createLongFromNumber(1e6),
  mid: 20_013,
  level: 65,
}));

/** The same, as one would write it for this message alone. */
function readMonsters(input: Input): unknown {
  const found = [];
  for (let left = input.readShort(); left > 0; left--) found.push(input.readByte() ? readMonster(input) : null);
  return found;
}

const readMonster = (input: Input) => ({
  lid: input.readLong(),
  name: input.readString(),
  x: input.readVarInt(),
  y: input.readVarInt(),
  dir: input.readVarInt(),
  hp: input.readLong(),
  maxHp: input.readLong(),
  mid: input.readVarInt(),
  level: input.readVarInt(),
  group: input.readVarInt(),
  masterId: input.readLong(),
  titleId: input.readVarInt(),
  nameColor: input.readVarInt(),
  playerModel: input.readVarInt(),
  canSearchCorpse: input.readBoolean(),
  performerBufferBean: readBuffs(input),
});

function readBuffs(input: Input): unknown {
  const found = [];
  for (let left = input.readShort(); left > 0; left--) {
    const there = input.readByte();
    found.push(
      there
        ? {
            bid: input.readVarInt(),
            cfgId: input.readVarInt(),
            ownerId: input.readLong(),
            endTime: input.readVarInt(),
            param: input.readString(),
          }
        : null,
    );
  }
  return found;
}

/** Reading lists through the tables: `run` may take `limit` times as long as `byHand`. */
export function listsThroughTables(): { run(): void; byHand(): void; limit: number } {
  const output = new Output();
  writerOf(layout)(output, monsters);
  const readAll = (read: (input: Input) => unknown) => () => {
    for (let i = 0; i < MESSAGES; i++) read(new Input(output.data));
  };
  return { run: readAll(readerOf(layout)), byHand: readAll(readMonsters), limit: 1.5 };
}
