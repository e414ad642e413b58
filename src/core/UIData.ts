/** The argument of a window: one value and a list of further ones (`args[0]` is the start tab of a tabbed window). */
export class UIData {
  args: unknown[];
  /** The operator's link that opens the window. */
  link?: string;

  constructor(
    public data: unknown = null,
    ...args: unknown[]
  ) {
    this.args = args;
  }
}
