import { spoil } from '../sandbox/spoil';
import { goLive } from '../src/core/live';
import { chosen, type Shown } from './check';
import { startOnPhone } from './press';
import { look, tablesBy } from './writing';

/** What fails while something is open. Some samples can't be laid out any more: then it opens without. */
function failures(name: Shown): string[] {
  try {
    return look(name).filter(line => /\n +at /.test(line));
  } catch {
    return [];
  }
}

/** Opens everything with such tables, and tells by name what fails. */
export async function lookAtFaults(words: string[] = []): Promise<Record<Shown, string[]>> {
  await startOnPhone();
  const names = chosen(words);
  for (const name of names) look(name); // the samples fill their tables
  goLive({ cm: tablesBy(spoil) });
  const failed = names.map(name => [name, failures(name)] as const);
  return Object.fromEntries(failed.filter(([, lines]) => lines.length));
}
