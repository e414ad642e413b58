import type { Content } from '../Content';

/** Gates of the home screen: summoning by itself, and the offer to rise by levels. Both are open to everybody here. */
const OPEN = [480002, 480004];

export function write(c: Content): void {
  for (const id of OPEN) c.row('conditions', id, { conditionType: 1, conditionParam: 1, txt: '达到1级' });
}
