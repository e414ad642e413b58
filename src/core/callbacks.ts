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

/** A function with its owner that is handed up to three values. */
export class CallBack3<A = unknown, B = unknown, C = unknown> {
  constructor(
    private readonly call: (this: never, a: A, b: B, c: C) => void,
    private readonly owner?: object,
  ) {}

  exec(a?: A, b?: B, c?: C): void {
    this.call.call(this.owner as never, a as A, b as B, c as C);
  }
}
