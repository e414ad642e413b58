import { js_gameVars } from '../core/settings';
import { clock } from '../engine/clock';
import { type Loaded, load } from '../engine/resources';

/** A file of the operator's web API below its root, past every cache. */
export const operatorFile = (path: string): Promise<Loaded<string>> =>
  load(`${js_gameVars.APIlocation ?? ''}${path}?v=${Math.floor(clock.wall)}`, 'text');

/** A file about zones. */
export const zoneFile = (name: string): Promise<Loaded<string>> => operatorFile(`new_server/${js_gameVars.platform}/${name}.txt`);

/** Reads a JSON object that came from outside; none for anything else. */
export function readObject(text: string): Record<string, unknown> | null {
  const value = readJson(text);
  return typeof value === 'object' && value !== null && !Array.isArray(value) ? (value as Record<string, unknown>) : null;
}

export function readJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** A text of an operator's record; whatever is no text or number is empty. */
export const textOf = (value: unknown): string => (typeof value === 'string' || typeof value === 'number' ? String(value) : '');
