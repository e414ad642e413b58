import { gd } from '../../core/live';
import type { RadioButton } from '../../engine/Button';
import { skin, withSkin } from '../../engine/skin';
import { UnionModel } from '../../net/modules/UnionModel';
import { PopCommon } from '../../ui/PopCommon';
import { tabbedParts } from '../../ui/tabbedParts';
import type { UIBase } from '../../ui/UIBase';
import { UnionBossPop } from './UnionBossPop';
import { UnionPopInfo } from './UnionPopInfo';
import { UnionPopList } from './UnionPopList';
import { UnionPopMember } from './UnionPopMember';
import { UnionPopRedInfo } from './UnionPopRedInfo';

const Tab = { info: 0, members: 1, packets: 2, beasts: 4 } as const;
const PAGES: readonly (new () => UIBase)[] = [UnionPopInfo, UnionPopMember, UnionPopRedInfo, UnionPopList, UnionBossPop];

const UnionInfoSkin = skin('UnionInfoPopSkin', {
  frame: 'tabbed',
  w: 828,
  h: 540,
  parts: {
    ...tabbedParts({ left: 16, right: 60, top: 60, bottom: 16 }),
  },
});

/** The guild. Who has none sees all guilds and chooses one. */
export class UnionInfoPop extends withSkin(PopCommon, UnionInfoSkin) {
  private isMember = false;

  protected override myCreated(): void {
    super.myCreated();
    this.nameTabs();
    this.hear(gd.union, {
      members: () => {
        if (this.isMember === gd.union.haveUnion) return;
        this.nameTabs();
        this.showRadio();
        this.refr();
      },
    });
  }
  private nameTabs(): void {
    this.isMember = gd.union.haveUnion;
    this.radioName = this.isMember ? ['行会', '成员', '红包', '列表', '神兽'] : ['行会'];
  }

  /** Who has no guild may have been let into one just now: the zone tells of it when it is asked. */
  override refr(): void {
    super.refr();
    if (!this.isMember) UnionModel.ins().send10();
    this.updaRedHint();
  }

  protected override onRadioSelected(value: number): void {
    const { haveUnion } = gd.union;
    this.currSelectRadioIndex = haveUnion ? value : Tab.info;
    const Page = haveUnion ? PAGES[value]! : UnionPopList;
    this.changePage(new Page(), haveUnion ? this.radioName[value] : '行会列表');
    super.onRadioSelected(this.currSelectRadioIndex);
  }

  protected override showBtnHint(radio: RadioButton): void {
    const { unionDonateHint, union_apply, union_redpackage, unionBossHint } = gd.angler;
    const lit: Record<number, unknown> = {
      [Tab.info]: unionDonateHint,
      [Tab.members]: union_apply,
      [Tab.packets]: union_redpackage,
      [Tab.beasts]: unionBossHint,
    };
    this.updateHint(radio, gd.union.haveUnion && lit[Number(radio.value)]);
  }
}
