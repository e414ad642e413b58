import { gd } from '../../core/live';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';

/** A tab for a series of the thunder-god equipment. */
const series = (name: string, group: number): Tab => ({
  name,
  page: 'ThorEquip',
  data: group,
  hint: () => gd.angler.checkOneLeishenHint(1, group),
});
const infusion = (name: string): Tab => ({ name, page: 'EquipGuanZhu' });

export class ThorEquipPop extends TabbedPop {
  protected override readonly tabs = {
    0: series('至尊', 1),
    1: infusion('至尊'),
    2: series('雷神2', 2),
    3: series('雷神3', 3),
    4: series('雷神4', 4),
  };
}

/** The tabs of the hub. */
const RoleZhiZunNum = { gz: 6 } as const;
const NAMES = ['光明', '末日', '雷霆', '海神', '昊天', '神罚'];

/** All series, and the demon souls of worn equipment. */
export class RoleZhiZunPop extends TabbedPop {
  protected override readonly tabs = {
    ...Object.fromEntries(NAMES.map((name, i) => [i, series(name, i + 1)])),
    [RoleZhiZunNum.gz]: infusion('魔魂'),
  };
}
