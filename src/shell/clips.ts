import { fileSheet, type PaintedSheet, paintedSheet, type Sheet } from '../engine/Clip';
import { addresses } from '../engine/resources';

export interface ShellClip {
  sheet: Sheet;
  /** The operator's files; they were made for prescribed places, what the house paints stands on its own middle. */
  isFile: boolean;
}

/** An animation of the shell: the operator's pair of files when the build lists one, else what the house paints. */
export async function clipSheet(name: string, painted: () => PaintedSheet): Promise<ShellClip> {
  const [table, picture] = [`img/${name}.json`, `img/${name}.png`];
  const sheet = addresses.of(picture) ? await fileSheet(name, table, picture) : null;
  return { sheet: sheet ?? paintedSheet(painted()), isFile: sheet !== null };
}
