import { Capability } from '../src/core/Capability';
import { mStage } from '../src/core/live';
import { clock } from '../src/engine/clock';
import { chosen, FULL, look, open, openedIn, Sheets } from './check';
import { startGame } from './game';
import { measure } from './measure';

/**
 * Opens the windows and scenes named in the address (?show=853,501), or lists all there are. `&layout=pc` shows them as on
 * a desktop.
 */
const address = new URLSearchParams(location.search);
Capability.mobileUI = address.get('layout') !== 'pc';
await startGame();
import.meta.glob('./samples/*.ts', { eager: true });
const asked = address.get('show');
for (const name of asked?.split(',') ?? []) if (name !== 'none') open(name);
if (!asked) document.body.append(chosen([]).join(' '));

const closing: Record<string, () => void> = {};

/** For whoever looks through everything, one by one. */
Object.assign(globalThis, {
  gallery: {
    open: (name: string) => void (closing[name] = open(name)),
    close: (name: string) => closing[name]?.(),
    /** Looks at everything, or at what these words name, and gives what was wrong and sheets of pictures. `measured` tells also what is hard to read or to hit. `part` of `parts` looks at a share only. */
    async check(words: string[] = [], measured = false, part = 0, parts = 1) {
      clock.freeze(clock.now, clock.wall);
      mStage.frameRate = 0.1; // each picture is drawn when it is looked at
      const only = chosen(words).filter((_, at) => at % parts === part);
      const sheets = new Sheets(words.length ? FULL : undefined);
      const faults: Record<string, string[]> = {};
      for (const name of only) {
        const found = await look(name, sheets, measured ? measure : undefined);
        if (found.length > 0) faults[name] = found;
      }
      sheets.finish();
      return { count: only.length, faults, openedIn, sheets: sheets.done };
    },
  },
});
