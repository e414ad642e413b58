/** A function with its owner, as timers, alerts and one-second tasks keep it. */
export class CallBack0 {
  constructor(
    private readonly call: (this: never) => void,
    private readonly owner?: object,
  ) {}

  exec(): void {
    this.call.call(this.owner as never);
  }
}

/** A function with its owner and values that are known beforehand; what comes with the call stands behind them. */
export class CallBack3 {
  constructor(
    private readonly call: (this: never, ...args: never[]) => void,
    private readonly owner?: object,
    private readonly bound: readonly unknown[] = [],
  ) {}

  exec(...args: unknown[]): void {
    this.call.apply(this.owner as never, [...this.bound, ...args] as never[]);
  }
}
