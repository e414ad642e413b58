import { gd, uim } from '../../../../core/live';
import { present } from '../../../../core/present';
import { skin, withSkin } from '../../../../engine/skin';
import { ShobakModel } from '../../../../net/modules/ShobakModel';
import '../../../../ui/PersonFigure';
import { dressOf } from '../../../../ui/people/leaders';
import { ActivityPage } from '../../ActivityPage';
import { headParts, PAGE } from '../../head';
import { ALWAYS } from '../../packs/PackPage';

const HOLDER = 933;
/** Windows about the rewards of the siege: they close with the page. */
const REWARDS = [780, 781];

const person = (x: number) => ({ kind: 'person', at: [x, 136], w: 196, h: 302 }) as const;
const name = (x: number) =>
  ({ at: [x, 446], w: 196, h: 28, style: 'heading', align: 'center', valign: 'middle', stroke: 1.4, fit: true }) as const;

const ActivitySBKSkin = skin('ActivitySBKSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    txt_union: { at: [0, 98], w: PAGE.w, h: 32, size: 17, align: 'center', valign: 'middle' },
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

  protected override ask(): void {
    this.bindSubject(gd.union);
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

  override update(id: number): void {
    if (id === HOLDER) this.updateInfo();
  }

  protected override closed(): void {
    super.closed();
    for (const window of REWARDS) if (uim.getUI(window)) uim.hide(window);
  }
}
