import { gd } from '../../../../core/live';
import { present } from '../../../../core/present';
import { skin, withSkin } from '../../../../engine/skin';
import { ShobakModel } from '../../../../net/modules/ShobakModel';
import { ALWAYS } from '../../Countdown';
import '../../../../ui/figures/PersonFigure';
import { dressOf } from '../../../../ui/people/leaders';
import { castleHolder, siegeRewards } from '../../../doors';
import { ActivityPage } from '../../ActivityPage';
import { headParts, PAGE } from '../../head';
import { daysUntil, nextSiege, siegeTime } from './siege';

const person = (x: number) => ({ kind: 'person', at: [x, 136], w: 196, h: 302 }) as const;
const name = (x: number) => ({ at: [x, 446], w: 196, h: 28, style: 'heading', align: 'center', valign: 'middle', stroke: 1.4 }) as const;

const ActivitySBKSkin = skin('ActivitySBKSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    btn_reward: { at: [0, 96], w: 112, h: 36, text: '攻沙奖励', look: 'next' },
    btn_holder: { at: [PAGE.w - 112, 96], w: 112, h: 36, text: '沙城之主', look: 'next' },
    txt_union: { at: [120, 98], w: PAGE.w - 240, h: 32, size: 17, align: 'center', valign: 'middle' },
    person0: person(0),
    person1: person(204),
    person2: person(408),
    txt_name0: name(0),
    txt_name1: name(204),
    txt_name2: name(408),
  },
});

/** Who holds the castle: the first three of the guild. */
export class ActivitySBK extends withSkin(ActivityPage, ActivitySBKSkin) {
  protected override readonly timeLook = ALWAYS;

  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      const siege = nextSiege(this.actMsg);
      siegeRewards.toggle(siege ? daysUntil(siegeTime(siege)) : 0);
    }, this.btn_reward);
    this.addAutoEventListener(() => castleHolder.toggle(), this.btn_holder);

    this.hear(gd.union, { castle: this.updateInfo });
  }

  protected override ask(): void {
    ShobakModel.ins().send23();
  }

  protected override updateInfo(): void {
    const { unionName, ladderList = [] } = gd.union.sbkUniInfo ?? {};
    const leaders = unionName ? present(ladderList) : [];
    const slots = [
      [this.person0, this.txt_name0],
      [this.person1, this.txt_name1],
      [this.person2, this.txt_name2],
    ] as const;
    this.txt_union.text = unionName ? `占领行会:${unionName}` : '城头还没有旗帜';
    for (const [at, [figure, label]] of slots.entries()) {
      const leader = leaders[at];
      label.text = leader?.name ?? '虚位以待';
      figure.show(leader && dressOf(leader));
    }
  }

  protected override closed(): void {
    siegeRewards.close();
    castleHolder.close();
  }
}
