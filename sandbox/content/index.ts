import type { Content } from './Content';
import { grow } from './grow';
import { operatorFiles, zoneEntries } from './operator';
import { configPacks, gridFile, mapPack } from './packs';
import { brokenReferences } from './references';
import { writeContent } from './write';

/** Version of the sample content, part of every versioned name. */
const VERSION = '1.0.1';

/** The zones as the operator lists them. */
export const sampleZones = (zonePort: number) => zoneEntries(zonePort, VERSION);

export interface SampleContent {
  content: Content;
  /** The file that an operator's server would send for this path, or nothing. */
  file(path: string, zonePort: number): string | Uint8Array | undefined;
}

let built: SampleContent | undefined;

/** Writes, checks and packs the sample content, once for the whole process. */
export function sampleContent(): SampleContent {
  built ??= build();
  return built;
}

function build(): SampleContent {
  const content = writeContent();
  const faults = brokenReferences(content);
  if (faults.length) throw new Error(`the sample content has ${faults.length} mistakes:\n${faults.join('\n')}`);

  const packs = configPacks(content.tables);
  let largePacks: string[] | undefined;
  const maps = mapPack(content);
  const grids = new Map<string, Buffer>();
  for (const [id, { ground }] of content.places) {
    const { fmap } = content.tables.map[id] as { fmap?: string };
    if (fmap) grids.set(fmap, gridFile(ground));
  }
  return {
    content,
    file(path, zonePort) {
      const pack = /\/data\/(\d)config[^/]*\.json$/.exec(path);
      // With LARGE=1, or by this name, the client gets as many rows as in a zone that has run for years.
      const isLarge = !!process.env.LARGE || path.includes('_large');
      if (pack) return (isLarge ? (largePacks ??= configPacks(grow(content.tables))) : packs)[Number(pack[1])];
      if (/\/data\/map[^/]*\.dat$/.test(path)) return maps;
      const grid = /\/map\/grid\/(\w+)\.map$/.exec(path);
      if (grid) return grids.get(grid[1]);
      // No art is stored: a manifest that names nothing lets the client draw everything.
      if (/\/(allmanifest[^/]*|resourceVersion)\.json$/.test(path)) return '{}';
      if (!path.startsWith('/operator/')) return undefined;
      const answer = operatorFiles(zonePort, VERSION)[path.slice('/operator/'.length)];
      return answer === undefined ? undefined : JSON.stringify(answer);
    },
  };
}
