import { named, setting, texts } from '../../config/setting';
import { guildFounding } from '../../core/doors';
import { cm, gd, ncm, platform } from '../../core/live';
import { js_gameVars, Vars } from '../../core/settings';
import { clock } from '../../engine/clock';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import type { Long } from '../../net/Long';
import { UnionModel } from '../../net/modules/UnionModel';
import { BlueVipComponent } from '../../scene/info/BlueVipComponent';
import { UIBase } from '../../ui/UIBase';
import { plain } from '../../ui/words';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { UNION_FHZ } from './positions';
import type { Union } from './UnionData';

/** A channel with a membership of its own. */
const OWN_MEMBERS = 177;
const WIDTH = 752;
const ROW = WIDTH - 12;
const CASTLE = 0xf07241;
/** How many more members an expansion of a guild brings, and what it costs. */
export const expansion = setting(37701, named('members&item#count', texts('&')));
const COLUMNS = { name: [12, 150], level: [166, 50], leader: [220, 130], member: [354, 80], enter: [438, 110] } as const;
const cell = ([x, w]: readonly [number, number], h: number) => ({ at: [x, 0], w, h, align: 'center', valign: 'middle' }) as const;
const head = (column: readonly [number, number], text: string) =>
  ({ kind: 'label', in: 'grp_head', text, style: 'column', ...cell(column, 34) }) as const satisfies Part;

const RowSkin = skin('UnionPopListRendererSkin', {
  frame: 'row',
  w: ROW,
  h: 50,
  parts: {
    txt_name: { ...cell(COLUMNS.name, 50), size: 16, color: '#F4EAD3' },
    txt_level: cell(COLUMNS.level, 50),
    txt_leader: cell(COLUMNS.leader, 50),
    txt_member: cell(COLUMNS.member, 50),
    txt_enter: { ...cell(COLUMNS.enter, 50), color: '#9AA7A3' },
    btn_apply: { at: [640, 7], w: 90, h: 36, look: 'next' },
    img_applied: { source: 'ui:seal', at: [644, 10], w: 80, h: 30, text: '已申请' },
    btn_war: { at: [550, 7], w: 86, h: 36, text: '宣战' },
    btn_ally: { at: [644, 7], w: 86, h: 36, text: '结盟', look: 'next' },
    txt_relation: { at: [552, 0], w: 178, h: 50, align: 'right', valign: 'middle' },
  },
});

const War = { declare: 1, ally: 2 } as const;
/** Somebody who has just been let in counts as a member after this time. */
const JOINED_AFTER = 2000;

/** A guild in the list: who has none can join it, and leaders decide about war and peace. */
class UnionPopListRenderer extends withSkin(ItemRenderer<Union>, RowSkin) {
  private timer = 0;
  private readonly badge = new BlueVipComponent();

  protected override createChildren(): void {
    this.addChild(this.badge);
    this.btn_apply.on('tap', () => this.apply());
    const relate = (act: number) => () => this.data && UnionModel.ins().send44(this.data.unionId, act);
    this.btn_war.on('tap', relate(War.declare));
    this.btn_ally.on('tap', relate(War.ally));
  }

  protected override dataChanged(): void {
    const union = this.data;
    clock.cancel(this.timer);
    if (!union) return;
    const { unionName, unionLevel, leaderName, unionNum, augmentCount, enterLevel } = union;
    const holdsCastle = gd.union.sbkLeaderBean?.unionName === unionName;
    const name = Html.esc(unionName);
    this.txt_name.html = holdsCastle ? plain(name) + Html.str('【沙】', CASTLE) : name;
    this.txt_level.text = unionLevel;
    this.txt_leader.text = leaderName || '会长竞选中';
    const hasOwn = Vars.$channel === OWN_MEMBERS;
    const membership = hasOwn ? union.extraBean : union.bean;
    this.badge.standBeside(this.txt_leader, membership?.isMember ? membership : null, hasOwn);
    const more = Number.parseInt(expansion()[0] ?? '', 10) || 0;
    this.txt_member.text = `${unionNum}/${(cm.union[unionLevel]?.member ?? 0) + augmentCount * more}`;
    this.txt_enter.text = `${Html.numToWan(enterLevel)}级`;
    for (const part of [this.btn_apply, this.img_applied, this.btn_war, this.btn_ally, this.txt_relation]) part.visible = false;
    if (gd.union.haveUnion) this.showRelation(union);
    else this.showJoining(union);
  }

  private showJoining({ autoEnter, applyState }: Union): void {
    if (autoEnter !== 1) this.txt_enter.text = '需要申请';
    this.btn_apply.label = autoEnter === 1 ? '加入' : '申请';
    this.btn_apply.visible = applyState !== 2;
    this.img_applied.visible = applyState === 2;
  }

  /** A war or an alliance runs for a time; meanwhile nothing else can begin. */
  private showRelation({ unionId }: Union): void {
    const { unionInfo, unionWarList, unionAllianceList } = gd.union;
    if (unionInfo?.unionId.equals(unionId)) return;
    const left = (list: Record<string, { time: Long }>) => (list[unionId.toString()]?.time.toNumber() ?? 0) - DateUtil.serverNow();
    const [war, alliance] = [left(unionWarList), left(unionAllianceList)];
    const runs = war > 0 || alliance > 0;
    this.btn_war.visible = this.btn_ally.visible = !runs && gd.union.getUnionPosition() >= UNION_FHZ;
    this.txt_relation.visible = runs;
    this.txt_relation.text = `${war > 0 ? '宣战中' : '结盟中'} ${DateUtil.getTimeStrHMS((war > 0 ? war : alliance) / 1000)}`;
    if (runs) this.timer = this.after(1000, () => this.dataChanged());
  }

  private apply(): void {
    const { data } = this;
    if (!data) return;
    const wait = (gd.union.joinCd ?? 0) - Math.floor(DateUtil.serverNow() / 1000);
    if (wait > 0) return ncm.err(`退会冷却中，${DateUtil.getTimeStrHMS(wait)}后可申请加入行会！`);
    UnionModel.ins().send1(data.unionId);
    if (js_gameVars.foreignSH) clock.after(JOINED_AFTER, () => void (gd.union.haveUnion && platform.apiForeignUpdateEvent('join_group')));
  }
}

const UnionPopListSkin = skin('UnionPopListSkin', {
  w: WIDTH,
  h: 464,
  parts: {
    grp_head: { at: [6, 0], w: ROW, h: 34 },
    cap_name: head(COLUMNS.name, '行会'),
    cap_level: head(COLUMNS.level, '等级'),
    cap_leader: head(COLUMNS.leader, '会长'),
    cap_member: head(COLUMNS.member, '成员'),
    cap_enter: head(COLUMNS.enter, '入会要求'),
    img_ground: { source: 'ui:inset', at: [0, 36], w: WIDTH, h: 374 },
    list: {
      kind: 'list',
      at: [6, 42],
      w: ROW,
      h: 362,
      scroll: 'down',
      cell: UnionPopListRenderer,
      layout: vertical({ gap: 4 }),
      empty: '这里还没有行会，来建第一家吧',
    },
    btn_create: { at: [612, 420], w: 140, h: 44, text: '创建行会', look: 'main' },
  },
});

/** All guilds of the server. */
export class UnionPopList extends withSkin(UIBase, UnionPopListSkin) {
  protected override myCreated(): void {
    this.hear(gd.union, this.showList);
    this.list.selectable = false;
    this.addAutoEventListener(() => guildFounding.open(), this.btn_create);
  }

  override refr(): void {
    UnionModel.ins().send2();
    this.showList();
  }

  private showList(): void {
    const { unionList = [], haveUnion } = gd.union;
    this.list.data = unionList;
    this.btn_create.visible = !haveUnion;
  }
}
