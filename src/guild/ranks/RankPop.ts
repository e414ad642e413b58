import { rankings } from '../../core/doors';
import { RadioGroup } from '../../engine/Button';
import { skin, withSkin } from '../../engine/skin';
import { RankModel } from '../../net/modules/RankModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { RankTabRender, type TabRecord } from '../../ui/tabs';
import { RankPanel } from './RankPanel';

const RankPopSkin = skin('RankPopSkin', {
  frame: 'tabbed',
  title: '排行榜',
  w: 828,
  h: 540,
  parts: { group_page: { left: 16, right: 60, top: 60, bottom: 16 } },
});

/** Lists of levels: of all players, and of each career. */
const TABS = [
  [1, '等级'],
  [11, '战士'],
  [12, '法师'],
  [13, '道士'],
] as const;
/** The strip of the home screen below is left free. */
const STRIP = 40;

/** Who is the best on this server. */
export class RankPop extends withSkin(PopUpBase, RankPopSkin) {
  private readonly tabs = new RadioGroup();
  private readonly page = new RankPanel();
  private rankType = 0;

  /** The type that the window was opened for, when it has a tab. */
  private get wanted(): number {
    const [, wanted] = rankings.toldTo(this);
    return TABS.find(([type]) => type === wanted)?.[0] ?? TABS[0][0];
  }

  protected override myCreated(): void {
    this.tabButtonRender = RankTabRender;
    this.group_page.addChild(this.page);
  }

  protected override showRadio(): void {
    const { tabs: group } = this;
    const records = TABS.map(
      ([value, showDesc], index): TabRecord => ({ index, group, value, showDesc, name: showDesc, isSelect: value === this.wanted }),
    );
    this.createRadio(records).draw();
    group.on('change', () => this.choose(Number(group.selectedValue)));
  }

  override refr(): void {
    this.page.show();
    this.rankType = 0;
    this.tabs.selectedValue = this.wanted;
    this.choose(this.wanted);
  }

  /** Asks for a list; the one that is shown isn't asked for again. */
  private choose(type: number): void {
    if (type === this.rankType) return;
    this.rankType = type;
    this.page.setCurRankType(type);
    RankModel.ins().send1(type);
  }

  override onResize(width: number, height: number): void {
    super.onResize(width, height - STRIP);
  }

  protected override closed(): void {
    this.page.hide();
  }
  override dispose(): void {
    this.tabs.off('change');
    super.dispose();
  }
}
