import { Long } from './Long';

const utf8 = new TextDecoder();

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
    if (at + count > this.bytes.length) throw new BrokenMessage(`${count} bytes wanted at ${at} of ${this.bytes.length}`);
    this.position = at + count;
    return at;
  }

  readVarInt(_flag = false): number {
    let value = 0;
    let scale = 1;
    for (let i = 0; i < 8; i++) {
      const byte = this.bytes[this.take(1)];
      value += (byte & 127) * scale;
      if (byte < 128) return value % 2 ? -(value + 1) / 2 : value / 2;
      scale *= 128;
    }
    throw new BrokenMessage('a number without an end');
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
