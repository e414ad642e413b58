import { Long } from './Long';

const utf8 = new TextDecoder();
/** Scale of the last seven bits that a number up to 2^53 can have. */
const LARGEST = 2 ** 48;

/** A payload that ends before all of its fields were read, or says that it holds more than it does. */
export class BrokenMessage extends Error {}

/** Reads the fields of one message and never past its end. */
export class Input {
  position = 0;
  private readonly view: DataView;

  constructor(private readonly bytes: Uint8Array) {
    this.view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  }

  get length(): number {
    return this.bytes.length;
  }

  private take(count: number): number {
    const at = this.position;
    if (at + count > this.bytes.length) throw new BrokenMessage(`its ${this.bytes.length} bytes end within its fields`);
    this.position = at + count;
    return at;
  }

  /** The sign is in the lowest bit; the rest is counted in steps of seven bits, since bit operations end at 32. */
  readVarInt(_flag = false): number {
    let byte = this.bytes[this.take(1)];
    const negative = byte & 1;
    let value = (byte & 127) >> 1;
    for (let scale = 64; byte > 127; scale *= 128) {
      if (scale > LARGEST) throw new BrokenMessage('a number without an end');
      byte = this.bytes[this.take(1)];
      value += (byte & 127) * scale;
    }
    return negative ? -value - 1 : value;
  }

  readShort(): number {
    return this.view.getUint16(this.take(2));
  }

  /** The count in front of a list. Each element takes a byte at least, so a larger count is a broken message. */
  readCount(): number {
    const count = this.readShort();
    if (count > this.bytes.length - this.position)
      throw new BrokenMessage(`a list of ${count} in ${this.bytes.length - this.position} bytes`);
    return count;
  }

  readByte(): number {
    return this.bytes[this.take(1)];
  }

  readBoolean(): boolean {
    return this.readByte() !== 0;
  }

  readLong(): Long {
    const at = this.take(8);
    return new Long(this.view.getInt32(at + 4), this.view.getInt32(at));
  }

  readString(): string {
    const length = this.readVarInt();
    if (length < 0) throw new BrokenMessage('a text of negative length');
    const at = this.take(length);
    return utf8.decode(this.bytes.subarray(at, at + length));
  }
}
