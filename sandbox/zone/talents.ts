import { splitCosts, splitNum, splitText } from '../../src/config/split';
import { gain, pay } from './bag';
import type { Player } from './Player';
import type { Handlers } from './Session';

type Levels = Record<number, number>;
interface Node {
  cost?: string;
  condition?: string;
  huchi?: number;
}
type Panels = Record<number, Record<number, Record<number, Node>>>;

declare module './Character' {
  interface Character {
    /** Talents by page and node, and the page in effect. */
    talents?: { pages: Record<number, Levels>; inEffect: number };
  }
}

const talentsOf = ({ character }: Player) => (character.talents ??= { pages: {}, inEffect: 1 });
const levelsOf = (player: Player, page: number): Levels => (talentsOf(player).pages[page] ??= {});
const panelsOf = ({ zone }: Player, page: number) => (zone.content.tables.tianf as Record<number, Panels>)[page] ?? {};

/** The panel that holds a node. */
const panelOf = (player: Player, page: number, node: number): number =>
  Number(Object.entries(panelsOf(player, page)).find(([, nodes]) => node in nodes)?.[0] ?? 0);
const bean = (player: Player, page: number, node: number) => ({
  mainPanel: page,
  subPanel: panelOf(player, page, node),
  group: node,
  level: levelsOf(player, page)[node] ?? 0,
});

function tell(player: Player, page: number): void {
  const beanlist = Object.keys(levelsOf(player, page)).map(node => bean(player, page, Number(node)));
  player.send(323004, {
    panelBeans: [{ mainPanel: page, beanlist, remainCount: 0 }],
    effectCls: talentsOf(player).inEffect,
    activeItemId: 0,
  });
}

export const talentHandlers: Handlers = {
  323003: (player, [page]: [number]) => tell(player, page),
  /** Learns a node or raises it: one of each layer, and only behind what it needs. */
  323001(player, [page, node]: [number, number]) {
    const levels = levelsOf(player, page);
    const rows = panelsOf(player, page)[panelOf(player, page, node)]?.[node];
    const level = levels[node] ?? 0;
    const { condition, huchi = 0 } = rows?.[0] ?? {};
    const ways = splitText(condition, '|').map(way => splitNum(way));
    const isOpen = ways.length === 0 || ways.some(([before, needed]) => (levels[before!] ?? 0) >= needed!);
    if (!rows?.[level + 1] || levels[huchi] || !isOpen || !pay(player, rows[level]!.cost)) return;
    levels[node] = level + 1;
    player.send(323002, { remainCount: 0, mainPanel: page, tianfuBean: bean(player, page, node) });
  },
  /** Forgets panels and gives back what they cost. */
  323005(player, [page, panels]: [number, number[]]) {
    const levels = levelsOf(player, page);
    for (const node of Object.keys(levels).map(Number)) {
      const panel = panelOf(player, page, node);
      if (!panels.includes(panel)) continue;
      for (let level = 0; level < levels[node]!; level++)
        for (const [itemId, count] of splitCosts(panelsOf(player, page)[panel]![node]![level]!.cost)) gain(player, itemId, count);
      levels[node] = 0;
    }
    tell(player, page);
  },
  323007(player, [page]: [number]) {
    talentsOf(player).inEffect = page;
    player.send(323008, page);
  },
};
