import { boxOrItems, setting } from '../../config/setting';
import { cm, gd } from '../../core/live';
import { tile } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { ShobakModel } from '../../net/modules/ShobakModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { dressOf } from '../../ui/people/leaders';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { podium, type Winner } from '../parts/podium';

const LEFT = 604;
const FIGURES = 300;
const RIGHT = { x: LEFT + 12, w: 128 } as const;
const rewards = (y: number, text: string) =>
  ({ kind: 'label', style: 'heading', text, at: [RIGHT.x, y], w: RIGHT.w, align: 'center' }) as const satisfies Part;
const goods = (y: number) =>
  ({ kind: 'list', at: [RIGHT.x + 2, y], cell: BagEquipRender, layout: tile({ columns: 2, gap: 4 }) }) as const satisfies Part;

const FightLeagueSBKRewardPanelSkin = skin('FightLeagueSBKRewardPanelSkin', {
  w: LEFT + 12 + RIGHT.w,
  h: 480,
  parts: {
    officers: podium(FIGURES),
    img_rules: { source: 'ui:inset', at: [0, FIGURES + 12], w: LEFT, h: 480 - FIGURES - 12 },
    lab_zmrule: { kind: 'longText', at: [16, FIGURES + 26], w: LEFT - 32, h: 480 - FIGURES - 40, size: 16, pitch: 30 },
    img_goods: { source: 'ui:inset', at: [RIGHT.x - 4, 0], w: RIGHT.w + 4, h: 480 },
    lab_first: rewards(14, '首占奖励'),
    firstList: goods(46),
    lab_other: rewards(252, '占领奖励'),
    otherList1: goods(284),
  },
});
const RULES = 10_105;
/** What the alliance earns that takes the castle first. */
const firstReward = setting(350020, boxOrItems);
/** What the alliance earns that takes it later. */
const otherReward = setting(350021, boxOrItems);

/** Who holds the castle of the alliances, and what it pays. */
export class FightLeagueSBKRewardPanel extends withSkin(UIBase, FightLeagueSBKRewardPanelSkin) {
  protected override myCreated(): void {
    this.hear(gd.union, { castle: this.showOfficers });
  }

  override refr(): void {
    ShobakModel.ins().send23();
    this.officers.selectable = false;
    this.lab_zmrule.html = cm.lang[RULES] ?? '';
    this.firstList.data = BoxUtil.getItemOrBox(firstReward());
    this.otherList1.data = BoxUtil.getItemOrBox(otherReward());
    this.showOfficers();
  }

  private showOfficers(): void {
    const leaders = gd.union.sbkUniInfo?.ladderList ?? [];
    this.officers.data = Array.from({ length: 3 }, (_, at): Winner => {
      const leader = leaders[at];
      return leader ? { name: leader.name, dress: dressOf(leader) } : { name: '暂未任命' };
    });
  }
}
