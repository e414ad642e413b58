/** The native app around the page. It offers `nativeApp` and answers by calling `fromNative`, both with a code and a text. */
interface NativePage {
  nativeApp?: { call(code: string, text: string): void };
  /** Tells whether somebody waited for the answer. */
  fromNative?: (code: string, text?: string) => boolean;
}

const page = globalThis as NativePage;
const answers = new Map<string, (text: string) => void>();

page.fromNative = (code, text) => {
  answers.get(code)?.(String(text ?? ''));
  return answers.has(code);
};

export const bridge = {
  /** Tells the app something. Without an app around the page nothing happens. */
  call(code: string, text = ''): void {
    try {
      page.nativeApp?.call(code, text);
    } catch (error) {
      console.warn(`the app refused the call ${code}:`, error);
    }
  },

  /** Hears what the app answers under a code. */
  on(code: string, run: (text: string) => void): void {
    answers.set(code, run);
  },
};
