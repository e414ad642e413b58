import { featured } from '../../core/features';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { skin, withSkin } from '../../engine/skin';
import { PopCommon, page } from '../../ui/PopCommon';
import { TabCommon } from '../../ui/TabCommon';
import { Logic } from '../../util/Logic';
import { smallWindow } from './bossWindow';

const HUB = 766;

interface Place {
  readonly name: string;
  readonly page: string;
}
type Places = Readonly<Record<number, Place>>;
const places: Places = {
  0: { name: '遗迹', page: 'NewJinDiPanel' },
  1: { name: '上古', page: 'CrossServerExpressTab' },
  5: { name: '密藏', page: 'MiZangPanel' },
  6: { name: '商店', page: 'ZhanChangStore' },
  7: { name: '试炼', page: 'XdslBossPop' },
  8: { name: '任务', page: 'GuildTaskPanelTab' },
};
const ancient: Places = {
  0: { name: '护送物资', page: 'CrossServerExpress' },
  1: { name: '天宫秘宝', page: 'ActivityTwoBox' },
  2: { name: '上古战魂', page: 'TianZaiBoss1' },
  3: { name: '五大真灵', page: 'TianZaiBoss2' },
  4: { name: '上古魔龙', page: 'TianZaiBoss3' },
  5: { name: '跨服入侵', page: 'HunShouRuQin' },
  6: { name: '兽神降临', page: 'ShouShenJiangLin' },
  7: { name: '灵界战场', page: 'ZhBossPanel' },
};
/** The names by their index, of the places that have a page. */
export const namesOf = (known: Places): string[] => {
  const names: string[] = [];
  for (const [index, place] of Object.entries(known)) if (place.page in featured('pages')) names[Number(index)] = place.name;
  return names;
};

/** What several servers share, a place at a time: each is opened by its own button. */
export class CrossServerPop extends withSkin(PopCommon, smallWindow('CrossServerPopSkin')) {
  protected override myCreated(): void {
    super.myCreated();
    this.radioName = namesOf(places);
  }
  protected override showRadio(): void {}
  override refr(): void {
    this.bindSubject(gd.angler);
    super.refr();
  }
  protected override onRadioSelected(value: number): void {
    const name = this.radioName[value];
    this.changePage(name ? page(places[value]!.page) : null, name ?? '');
    this._openData = new UIData(this.opd?.data, value, ...(this.opd?.args.slice(1) ?? []));
    super.onRadioSelected(value);
    this._openData = null;
  }
}

/** The ancient places. */
export class CrossServerExpressTab extends withSkin(
  TabCommon,
  skin('CrossServerExpressTabSkin', { w: 604, h: 484, parts: { group_page: { at: [86, 0], w: 432, h: 484 } } }),
) {
  protected override myCreated(): void {
    super.myCreated();
    this.parentType = HUB;
    this.parentIndex = 1;
    this.radioName = namesOf(ancient).map((name, index) => (Logic.checkOpenLevel(this.funcId, index) ? name : ''));
  }
  protected override showRadio(): void {}
  override refr(): void {
    this.onRadioSelected(Number(this.opd?.args[1]) || 0);
  }
  protected override onRadioSelected(value: number): void {
    const { page: name } = ancient[value] ?? {};
    this.changePage(name && name in featured('pages') ? page(name) : null, this.radioName[value] ?? '');
    super.onRadioSelected(value);
  }
}
