import { Long } from './Long';

const utf8 = new TextEncoder();

/** Writes the fields of one message. It takes any value and never fails: an absent one becomes the neutral one of its kind. */
export class Output {
  private bytes = new Uint8Array(64);
  private view = new DataView(this.bytes.buffer);
  private size = 0;

  /** What has been written. */
  get data(): Uint8Array<ArrayBuffer> {
    return this.bytes.subarray(0, this.size);
  }

  private room(count: number): number {
    const at = this.size;
    this.size += count;
    if (this.size > this.bytes.length) {
      const larger = new Uint8Array(Math.max(this.size, this.bytes.length * 2));
      larger.set(this.bytes);
      this.bytes = larger;
      this.view = new DataView(larger.buffer);
    }
    return at;
  }

  /** Zigzag, then seven bits a byte: by arithmetic, so that it is exact up to 2^53. */
  writeVarInt(value: unknown, _flag = false): void {
    const whole = Math.trunc(Number(value));
    const known = Number.isSafeInteger(whole) ? whole : 0;
    const size = known < 0 ? -known - 1 : known;
    let rest = Math.floor(size / 64);
    this.writeByte((size % 64) * 2 + (known < 0 ? 1 : 0) + (rest ? 128 : 0));
    while (rest) {
      const bits = rest % 128;
      rest = Math.floor(rest / 128);
      this.writeByte(bits + (rest ? 128 : 0));
    }
  }

  writeShort(value: number): void {
    const at = this.room(2);
    this.view.setUint16(at, value);
  }

  writeByte(value: unknown): void {
    const at = this.room(1);
    this.bytes[at] = Number(value) || 0;
  }

  writeBoolean(value: unknown): void {
    this.writeByte(value ? 1 : 0);
  }

  writeLong(value: unknown): void {
    const long =
      value instanceof Long ? value : typeof value === 'string' ? Long.fromString(value) : Long.createLongFromNumber(Number(value) || 0);
    const at = this.room(8);
    this.view.setInt32(at, long._high);
    this.view.setInt32(at + 4, long._low);
  }

  writeString(value: unknown): void {
    const text = utf8.encode(value === null || value === undefined ? '' : String(value));
    this.writeVarInt(text.length);
    const at = this.room(text.length);
    this.bytes.set(text, at);
  }

  writeBytes(bytes: Uint8Array): void {
    const at = this.room(bytes.length);
    this.bytes.set(bytes, at);
  }
}
