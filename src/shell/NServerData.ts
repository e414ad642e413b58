/** A zone as the operator lists it. */
export class NServerData {
  zara_name = '';
  zara_id: string | number = '';
  /** 1 new, 2 normal, 3 crowded, 4 closed but for testers, 5 without a badge. */
  show_state = 2;
  gamePort = 0;
  /** The number in the zone's host name. */
  sNum: string | number = '';
  /** Version of the zone's content. */
  cdn_version = '';
  Recently_login = false;
}

const isId = (value: unknown): value is string | number => typeof value === 'number' || (typeof value === 'string' && value !== '');

/** Reads a zone array of the operator's files: name, id, show state, port, number and content version. None for anything else. */
export function zoneFrom(entry: unknown): NServerData | null {
  if (!Array.isArray(entry) || !isId(entry[1])) return null;
  const [name, id, state, port, number, version] = entry;
  return Object.assign(new NServerData(), {
    zara_name: String(name ?? ''),
    zara_id: id,
    show_state: Number(state) || 0,
    gamePort: Number(port) || 0,
    sNum: isId(number) ? number : '',
    cdn_version: String(version ?? ''),
  });
}

/** Reads a list of zone arrays and leaves out what is none. */
export const zonesFrom = (entries: unknown): NServerData[] =>
  Array.isArray(entries) ? entries.map(zoneFrom).filter(zone => zone !== null) : [];
