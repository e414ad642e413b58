declare module './gd' {
  interface Gd {
    debug: DebugData;
  }
}

/** What a developer looks at: "message id,milliseconds" for each message that was handled. */
export class DebugData {
  messageLog: string[] = [];
}
