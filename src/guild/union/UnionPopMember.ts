import { askFirst } from '../../core/Answer';
import { gd } from '../../core/live';
import type { DisplayObject } from '../../engine/DisplayObject';
import { vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { UnionModel } from '../../net/modules/UnionModel';
import { folders } from '../../ui/onePress';
import { type Act, type Person, PersonRow } from '../../ui/people/PersonRow';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { guildApplications, guildDismissals } from '../doors';
import { absence } from './offline';
import { positionName, UNION_FHZ, UNION_HZ } from './positions';
import type { Member } from './UnionData';

const WIDTH = 752;

/** A member; the leader can raise and lower ranks. */
class UnionPopMemberRenderer extends PersonRow<Member> {
  protected facts({ id, memberName, memberLevel, career, position, offlineTime }: Member): Person {
    const own = gd.union.getUnionPosition();
    const appoint = (to: number) => () => UnionModel.ins().send7(id, to);
    const acts: Act[] = [];
    if (own === UNION_HZ && position < UNION_HZ) {
      if (position > 1) acts.push({ text: '降职', run: appoint(position - 1) });
      if (position < UNION_FHZ) acts.push({ text: '升职', look: 'next', run: appoint(position + 1) });
      else acts.push({ text: '让位', run: () => askFirst(`确定把会长之位让给${Html.esc(memberName)}吗？`, appoint(UNION_HZ)) });
    }
    const away = offlineTime.toNumber();
    return {
      name: memberName,
      career,
      acts,
      here: !away,
      note: `${positionName(position)}  ${memberLevel}级  ${Logic.getCareerName(career)}`,
      state: own >= UNION_FHZ ? absence(away) : '',
      isPlain: own !== UNION_HZ,
    };
  }
}

const filter = { touch: true, w: 50, h: 34, valign: 'middle', style: 'column' } as const satisfies Part;
const choice = (at: number, text: string) =>
  ({ in: 'grp_zhiwu', at: [0, at * 25], w: 84, h: 25, align: 'center', valign: 'middle', text, touch: true }) as const satisfies Part;
const call = (at: number) =>
  ({ in: 'grp_calls', at: [14, 8 + at * 26], w: 132, h: 26, valign: 'middle', touch: true }) as const satisfies Part;
const button = { at: [0, 420], h: 44 } as const;

const UnionPopMemberSkin = skin('UnionPopMemberSkin', {
  w: WIDTH,
  h: 464,
  parts: {
    txt_level: { ...filter, at: [16, 0], text: '等级' },
    img_level: { source: 'ui:arrow.down', at: [52, 11], w: 12, h: 12, touch: false },
    txt_career: { ...filter, at: [90, 0], text: '职业' },
    img_career: { source: 'ui:arrow.down', at: [126, 11], w: 12, h: 12, touch: false },
    txt_zhiwu: { ...filter, at: [164, 0], text: '职位' },
    img_zhiwu: { source: 'ui:arrow.down', at: [200, 11], w: 12, h: 12, touch: false },
    check_btn: { at: [256, 5], text: '只看在线' },
    txt_tip: { at: [392, 0], w: 360, h: 34, align: 'right', valign: 'middle', style: 'small' },
    grp_callAllow: { at: [516, 0], w: 236, h: 34, touch: true },
    cap_call: { kind: 'label', in: 'grp_callAllow', at: [0, 0], h: 34, valign: 'middle', style: 'dim', text: '召集协助' },
    txt_calldesc: { in: 'grp_callAllow', at: [70, 0], w: 140, h: 34, valign: 'middle', color: '#F4C566' },
    img_call: { source: 'ui:arrow.down', in: 'grp_callAllow', at: [214, 11], w: 12, h: 12 },
    img_ground: { source: 'ui:inset', at: [0, 36], w: WIDTH, h: 374 },
    scro_list: { at: [6, 42], w: WIDTH - 12, h: 362 },
    list: { kind: 'list', in: 'scro_list', w: WIDTH - 12, cell: UnionPopMemberRenderer, layout: vertical({ gap: 4 }) },
    btn_exit: { ...button, left: 0, w: 120, text: '退出行会' },
    btn_batch: { ...button, right: 150, w: 140, text: '批量移除' },
    btn_sq: { ...button, right: 0, w: 140, text: '入会申请', look: 'main' },
    grp_zhiwu: { at: [152, 34], w: 84, h: 125, visible: false },
    zhiwubg: { kind: 'image', source: 'ui:tip.0', in: 'grp_zhiwu', w: 84, h: 100 },
    txt_zhiwu0: choice(0, '全部'),
    txt_zhiwu1: choice(1, '副会长'),
    txt_zhiwu2: choice(2, '长老'),
    txt_zhiwu3: choice(3, '会众'),
    txt_zhiwu4: { ...choice(3, '精英'), visible: false },
    grp_calls: { at: [580, 34], w: 160, h: 94, visible: false },
    img_calls: { source: 'ui:tip.0', in: 'grp_calls', w: 160, h: 94 },
    img_chosen: { source: 'ui:select', in: 'grp_calls', at: [6, 7], w: 148, h: 28, touch: false },
    txt_calldesc0: call(0),
    txt_calldesc1: call(1),
    txt_calldesc2: call(2),
  } satisfies Record<string, Part>,
});
/** The choice of ranks, in the order of its lines; 0 shows all. */
const RANK_OF = [0, 4, 3, 1, 2];
const MERGED = 3;

type Order = 'position' | 'memberLevel' | 'career';

/** Who belongs to the guild. */
export class UnionPopMember extends withSkin(UIBase, UnionPopMemberSkin) {
  private order: Order = 'position';
  private rank = 0;

  protected override myCreated(): void {
    this.hear(gd.union, this.refr);
    this.hear(gd.angler, this.refr);
    this.list.selectable = false;
    const tap = (run: () => void, ...controls: DisplayObject[]) => this.addAutoEventListener(run, ...controls);
    tap(() => this.sortBy('memberLevel'), this.txt_level);
    tap(() => this.sortBy('career'), this.txt_career);
    folders.add(this.txt_zhiwu).add(this.grp_callAllow);
    tap(() => this.toggle(this.grp_zhiwu), this.txt_zhiwu);
    for (const [at, label] of this.ranks.entries()) tap(() => this.showRank(RANK_OF[at]!), label);
    tap(() => this.toggle(this.grp_calls), this.grp_callAllow);
    for (const [level, label] of this.calls.entries()) tap(() => this.allowCalls(level), label);
    tap(() => this.refr(), this.check_btn);
    tap(() => guildApplications.open(), this.btn_sq);
    tap(() => guildDismissals.open(), this.btn_batch);
    tap(() => this.askLeave(), this.btn_exit);
    if (gd.serv.hefuCount < MERGED) return;
    this.txt_zhiwu4.visible = true;
    this.txt_zhiwu3.y = 100;
    this.zhiwubg.height = 125;
  }

  private get ranks() {
    return [this.txt_zhiwu0, this.txt_zhiwu1, this.txt_zhiwu2, this.txt_zhiwu3, this.txt_zhiwu4];
  }
  private get calls() {
    return [this.txt_calldesc0, this.txt_calldesc1, this.txt_calldesc2];
  }

  override refr(): void {
    const leads = gd.union.getUnionPosition() >= UNION_FHZ;
    const onlyPresent = leads && this.check_btn.selected;
    const members = (gd.union.unionMemberList ?? [])
      .filter(({ position, offlineTime }) => (!this.rank || position === this.rank) && (!onlyPresent || offlineTime.isZero()))
      .sort((a, b) => b[this.order] - a[this.order] || b.memberLevel - a.memberLevel);
    this.list.data = members;
    this.check_btn.visible = leads; // who is online is for leaders alone
    this.btn_sq.visible = this.btn_batch.visible = leads;
    this.updateHint(this.btn_sq, gd.angler.union_apply === 1);
    this.showCalls(leads);
  }

  /** Who may call for help: the leaders see it and decide. */
  private showCalls(leads: boolean): void {
    const { unionInfo, getZJLDesc } = gd.union;
    this.grp_callAllow.visible = leads;
    this.txt_tip.text = leads ? '' : '*仅会长、副会长可查看成员在线状态';
    if (!leads) this.grp_calls.visible = false;
    if (!leads || !unionInfo) return;
    this.txt_calldesc.text = getZJLDesc(unionInfo.assistCompetence);
    for (const [level, label] of this.calls.entries()) label.text = getZJLDesc(level);
    this.img_chosen.y = this.calls[unionInfo.assistCompetence]!.y - 1;
  }
  private allowCalls(level: number): void {
    this.grp_calls.visible = false;
    UnionModel.ins().send20(level);
  }

  private toggle(menu: DisplayObject): void {
    menu.visible = !menu.visible;
  }
  private sortBy(order: Order): void {
    this.order = this.order === order ? 'position' : order;
    this.refr();
  }
  private showRank(rank: number): void {
    this.rank = rank;
    this.grp_zhiwu.visible = false;
    this.txt_zhiwu.text = positionName(rank) || '职位';
    this.refr();
  }

  private askLeave(): void {
    askFirst('确定退出行会吗？退出后一段时间内不能加入别的行会。', () => UnionModel.ins().send8());
  }
}
