/** A 64-bit integer as the zone sends ids, times and large amounts. Two of the same value are compared with `equals`. */
export class Long {
  static readonly Zero = new Long(0, 0);

  /** From the lower and the upper half. */
  static create = (low: number, high: number): Long => new Long(low, high);

  static createLongFromNumber(value: number): Long {
    const whole = Number.isFinite(value) ? Math.trunc(value) : 0;
    return Long.fromBigInt(BigInt(whole));
  }

  /** From a decimal text, as map keys and entity ids hold it; anything else counts as zero. */
  static fromString(text: string): Long {
    return /^-?\d+$/.test(text) ? Long.fromBigInt(BigInt(text)) : Long.Zero;
  }

  static fromBigInt(value: bigint): Long {
    const bits = BigInt.asUintN(64, value);
    return new Long(Number(bits & 0xffffffffn), Number(bits >> 32n));
  }

  /** Signed halves. */
  readonly _low: number;
  readonly _high: number;
  private text?: string;

  constructor(low: number, high: number) {
    this._low = low | 0;
    this._high = high | 0;
  }

  /** Exact up to 2^53. */
  toNumber(): number {
    return this._high * 0x1_0000_0000 + (this._low >>> 0);
  }

  toString(): string {
    this.text ??= Number.isSafeInteger(this.toNumber())
      ? String(this.toNumber())
      : ((BigInt(this._high) << 32n) | BigInt(this._low >>> 0)).toString();
    return this.text;
  }

  toLongString(): string {
    return this.toString();
  }

  isZero(): boolean {
    return this._low === 0 && this._high === 0;
  }

  equals(other: Long | null | undefined): boolean {
    return !!other && this._low === other._low && this._high === other._high;
  }
}
