import { horizontal } from '../../engine/layouts';
import type { Part } from '../../engine/skin';
import { type TabFacts, tabCell } from './tabCell';

/** A group of bosses that a page shows one at a time. */
export type BossGroup = Required<TabFacts>;

/** The tab of a group of bosses. */
const ShenXuanBossTop = tabCell<BossGroup>('ShenXuanBossTopSkin', { look: 'topTabWide', w: 106, h: 38 }, group => group);

/** The tabs side by side. */
export const bossGroups = { kind: 'list', cell: ShenXuanBossTop, layout: horizontal({ gap: 6 }) } as const satisfies Part;
