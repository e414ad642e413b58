import { numbers, setting } from '../../config/setting';
import { question } from '../../core/Answer';
import { gd, ncm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ThreevsthreeModel } from '../../net/modules/ThreevsthreeModel';
import { offerHelp } from '../../ui/help';
import { PopUpBase } from '../../ui/PopUpBase';
import '../../ui/figures/PersonFigure';
import { rulesButton } from '../../ui/ranking/parts';
import { met, plain } from '../../ui/words';
import { DateUtil } from '../../util/DateUtil';
import type { LobbyMember } from './TvTData';

const CELL = { w: 188, h: 340 } as const;
const SLOTS = 3;
/** How many 3v3 matches a team can play; without it the window doesn't tell how many are left. */
const mostMatches = setting(330004, numbers());
const RULES = 9903;
/** Before a member of a 3v3 team asks to lead it. */
const askToLead = question(1007);
/** Before the leader of a 3v3 team hands it over. */
const askToHandOver = question(1008);
/** Before a 3v3 match is looked for while a member isn't ready. */
const askToStart = question(1009);

const ownId = () => gd.player.uid;
const isLeader = (): boolean => !!ownId() && !!gd.tvt.leaderId?.equals(ownId()!);

/** The members of the lobby, the leader first. */
function lobby(): LobbyMember[] {
  const leads = ({ memberId }: LobbyMember): boolean => !!gd.tvt.leaderId?.equals(memberId);
  const members = Object.values(gd.tvt.teamMatchArr);
  return [...members.filter(leads), ...members.filter(one => !leads(one))];
}
/** Whether somebody stands by: the leader needs only be there. */
const isReady = (member: LobbyMember | undefined, slot: number): boolean => !!member && (slot === 0 ? member.online : member.prepare);

/** Looks for opponents, after a question when not all are ready. */
function start(allReady: boolean): void {
  const go = () => ThreevsthreeModel.ins().send13();
  if (allReady) go();
  else askToStart(go);
}

/** A place in the team. */
class TvtSlot extends withSkin(
  ItemRenderer<{ member?: LobbyMember }>,
  skin('TvtSlotSkin', {
    ...CELL,
    parts: {
      img_ground: { source: 'ui:inset', ...CELL },
      model: { kind: 'person', w: CELL.w, h: 232 },
      txt_badge: { at: [12, 12], size: 14, font: 'title', color: '#F4C566', stroke: 1.2 },
      txt_name: { at: [8, 236], w: CELL.w - 16, size: 16, align: 'center', stroke: 1.2 },
      txt_ready: { at: [8, 258], w: CELL.w - 16, size: 14, align: 'center', stroke: 1.2 },
      btn_first: { look: 'quiet', at: [34, 290], w: 120, h: 36 },
      btn_promote: { text: '接任队长', look: 'next', at: [34, 40], w: 120, h: 36 },
      txt_time: { at: [8, 276], w: CELL.w - 16, size: 13, align: 'center', stroke: 1 },
    },
  }),
) {
  protected override createChildren(): void {
    this.btn_first.on('tap', () => (isLeader() ? this.handOver() : this.force()));
    this.btn_promote.on('tap', () => askToLead(() => ThreevsthreeModel.ins().send19()));
  }
  protected override dataChanged(): void {
    const member = this.data?.member;
    const slot = this.itemIndex;
    this.txt_badge.text = slot === 0 ? '队长' : '队员';
    this.txt_name.text = member?.name ?? '虚位以待';
    this.txt_name.color = member ? 0xf4ead3 : 0x9aa7a3;
    this.txt_ready.html = member ? met(isReady(member, slot) ? '已准备' : '未准备', isReady(member, slot)) : '';
    this.model.show(member);
    const isOwn = !!member && !!ownId()?.equals(member.memberId);
    this.btn_first.visible = slot > 0 && !!member && (isLeader() || isOwn);
    this.btn_first.label = isLeader() ? '转移队长' : '强制匹配';
    this.btn_promote.visible = slot > 0 && isOwn && !isLeader() && gd.tvt.canPromote;
    this.showCooldown();
  }

  /** Every second: how long the player has to wait before he may force a match again. */
  showCooldown(): void {
    const seconds = this.btn_first.visible && !isLeader() ? gd.tvt.getMatchCd() : 0;
    this.btn_first.enabled = seconds === 0;
    this.txt_time.html = seconds ? met(DateUtil.getTimeStrHMS(seconds), false) : '';
  }

  private handOver(): void {
    const member = this.data?.member;
    if (member) askToHandOver(() => ThreevsthreeModel.ins().send18(member.memberId));
  }
  private force(): void {
    const members = lobby();
    if (!this.data?.member?.prepare) return ncm.err('未准备，请先准备');
    start(members.length === SLOTS && members.every(isReady));
  }
}

const TvtMatchDialogSkin = skin('TvtMatchDialogSkin', {
  frame: 'dialog',
  title: '备战',
  w: SLOTS * (CELL.w + 8) + 32,
  h: 510,
  parts: {
    img_rule: rulesButton,
    list: { kind: 'list', at: [20, 64], cell: TvtSlot, layout: horizontal({ gap: 8 }) },
    txt_cs: { at: [24, 444], size: 16, w: 300 },
    btn_match: { look: 'main', at: [440, 434], w: 160 },
  },
});

/** Where the team gathers before a match. */
export class TvtMatchDialog extends withSkin(PopUpBase, TvtMatchDialogSkin) {
  protected override myCreated(): void {
    this.list.selectable = false;
    offerHelp(this, this.img_rule, RULES);
    this.addAutoEventListener(() => this.act(), this.btn_match);
    this.every(1000, () => {
      for (const slot of this.list.cells as readonly TvtSlot[]) slot.showCooldown();
    });

    this.hear(gd.tvt, { match: this.showLobby });
  }
  override refr(): void {
    ThreevsthreeModel.ins().send20();
    this.showLobby();
  }

  private showLobby(): void {
    const members = lobby();
    this.list.data = Array.from({ length: SLOTS }, (_, slot) => ({ member: members[slot] }));
    this.btn_match.label = this.caption;
    const [most] = mostMatches();
    const { leftTimes } = gd.tvt;
    const isShown = most !== undefined && members.length > 0;
    this.txt_cs.html = isShown ? plain('剩余挑战次数：') + met(leftTimes, leftTimes > 0) + met(`/${most}`, true) : '';
  }
  private get caption(): string {
    if (gd.tvt.matchStatus) return '匹配中';
    if (isLeader()) return '快速匹配';
    return gd.tvt.getUserMatchInfo(ownId())?.prepare ? '已准备' : '准备';
  }

  /** The leader looks for opponents, the others say whether they are ready; while the team looks anybody may stop it. */
  private act(): void {
    const zone = ThreevsthreeModel.ins();
    if (gd.tvt.matchStatus) return zone.send15();
    if (isLeader()) {
      const members = lobby();
      if (members.length < SLOTS) return ncm.err('队伍人数不足');
      return start(members.slice(1).every(({ prepare }) => prepare));
    }
    const own = gd.tvt.getUserMatchInfo(ownId());
    if (own?.prepare) zone.send12();
    else if (own) zone.send11();
  }
}
