import { rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { Button } from '../../engine/Button';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { claimOrShare, DAILY_SHARE, goalOf, type InvitationRow, isOffered, KINDS, offeredKinds, shareWait, targetOf } from './invitations';

/** Numbered colours: of plain words, of a lack, of what is reached. */
const Colour = { plain: 46, lack: 49, reached: 50 } as const;
const tinted = (text: string, colour: number): string => Html.str(text, getCol(colour));
/** What the button of a goal says, by its state. */
const STEPS = ['前往分享', '领取奖励', '已领取'];

const InvitationItemSkin = skin('InvitationItemSkin', {
  frame: 'row',
  w: 560,
  h: 78,
  parts: {
    txt_desc: { at: [16, 0], w: 216, h: 78, valign: 'middle' },
    list_reward: { at: [236, 9], w: 192, h: 60, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
    btn_get: { look: 'main', at: [432, 19], w: 116, h: 40 },
    img_hint: { source: 'ui:dot', at: [540, 14], w: 12, h: 12 },
  },
});

/** A goal of a kind. */
class InvitationItem extends withSkin(ItemRenderer<{ type: number; row: InvitationRow }>, InvitationItemSkin) {
  protected override createChildren(): void {
    this.btn_get.on('tap', () => this.data && claimOrShare(this.data.type, this.data.row.id));
  }

  protected override dataChanged(): void {
    const { type, row } = this.data;
    const { isReceivePrize: state = 0, curnum = 0 } = goalOf(type, row.id) ?? {};
    const target = targetOf(row);
    const progress = tinted(`${curnum}/${target}`, curnum >= target ? Colour.reached : Colour.lack);
    this.txt_desc.html = `${tinted(row.txt ?? '', Colour.plain)}  ${progress}`;
    this.list_reward.data = BoxUtil.getItemOrBox(row.reward);
    this.shining = state === Reward.ready;
    this.img_hint.visible = state === Reward.ready;
    this.btn_get.label = STEPS[state] ?? '';
    this.btn_get.setLook(state === Reward.none ? 'next' : 'main');
    this.btn_get.enabled = state !== Reward.taken;
  }
}

/** Where the list begins below the operator's title, and where it ends. */
const LIST = 166;
const BOTTOM = 520;

const InvitationSkin = skin('InvitationPopSkin', {
  frame: 'window',
  title: '邀请有礼',
  w: 740,
  h: 540,
  parts: {
    group_btn: { at: [18, 64], layout: vertical({ gap: 3 }) },
    img_title: { at: [200, 64], w: 470, h: 60, touch: false },
    btn_desc: { ...helpKey, at: [680, 60] },
    txt_djs2: { at: [150, LIST - 34], w: 570, align: 'center' },
    scro_list: { at: [150, LIST], w: 570, h: BOTTOM - LIST },
    list: { kind: 'list', in: 'scro_list', cell: InvitationItem, layout: vertical({ gap: 6 }) },
    grp_share: { at: [150, 166], w: 570, h: 354 },
    txt_count: { in: 'grp_share', at: [0, 50], w: 570, align: 'center', size: 16 },
    list_share: { in: 'grp_share', at: [0, 96], w: 570, cell: BagEquipRender, layout: horizontal({ gap: 8, align: 'center' }) },
    txt_djs: { in: 'grp_share', at: [0, 196], w: 570, align: 'center' },
    btn_share: { in: 'grp_share', look: 'main', at: [205, 236], w: 160, h: 44 },
  },
});

const RULES = { text: 6048 };
/** Kinds with rules, and those whose title picture speaks of sharing. */
const WITH_RULES = [1, 3, 7, 8];
const SHARING = [5, 6, 9];

/** Rewards for sharing the game and for friends who come to it. */
export class InvitationPop extends withSkin(PopUpBase, InvitationSkin) {
  selectedIndex = 0;
  private allMenuBtn: Button[] = [];
  /** The goal behind the share button. */
  private shared = 0;

  protected override myCreated(): void {
    this.addAutoEventListener(() => claimOrShare(DAILY_SHARE, this.shared), this.btn_share);
    offerHelp(this, this.btn_desc, RULES.text);
    this.eachSecond(() => this.showWait());

    this.hear(gd.player, { invitations: this.showKind, shares: this.showKind });
  }

  override refr(): void {
    this.group_btn.disposeChildren();
    const kinds = offeredKinds();
    this.allMenuBtn = kinds.map(kind => {
      const tab = this.group_btn.addChild(new Button({ text: KINDS[kind], look: 'topTabWide' }));
      tab.name = String(kind);
      return tab.on('tap', () => this.choose(kind));
    });
    this.choose(kinds[0] ?? 0);
  }

  private choose(kind: number): void {
    this.selectedIndex = kind;
    this.scro_list.stopAnimation();
    this.scro_list.scrollV = 0;
    this.showKind();
  }

  private showKind(): void {
    const kind = this.selectedIndex;
    const rows = rowsOf(cm.yaoQing[kind]).filter(isOffered);
    const isDaily = kind === DAILY_SHARE;
    for (const tab of this.allMenuBtn) {
      tab.selected = Number(tab.name) === kind;
      const goals = Object.values(gd.player.invitationData[Number(tab.name)] ?? {});
      this.updateHint(
        tab,
        goals.some(goal => goal.isReceivePrize === 1),
      );
    }
    this.btn_desc.visible = WITH_RULES.includes(kind);
    const title = SHARING.includes(kind) ? 'y_share2' : 'y_share1';
    const hasTitle = !!addresses.of(title);
    this.img_title.source = hasTitle ? title : null;
    this.txt_djs2.y = hasTitle ? LIST - 34 : 72;
    this.scro_list.y = hasTitle ? LIST : 104;
    this.scro_list.height = BOTTOM - this.scro_list.y;
    this.grp_share.visible = isDaily;
    this.scro_list.visible = !isDaily;
    if (isDaily) this.showShare(rows);
    else {
      const shown = rows.filter(({ id, qianzhi }) => !qianzhi || goalOf(kind, id)?.isReceivePrize === 2);
      this.list.data = shown.map(row => ({ type: kind, row }));
    }
    this.showWait();
  }

  /** The first goal of the day that wasn't claimed; at last the last one. */
  private showShare(rows: readonly InvitationRow[]): void {
    const next = rows.find(({ id }) => (goalOf(DAILY_SHARE, id)?.isReceivePrize ?? 2) !== 2) ?? rows.at(-1);
    if (!next) return;
    const { isReceivePrize: state = 0, curnum = 0 } = goalOf(DAILY_SHARE, next.id) ?? {};
    this.shared = next.id;
    this.list_share.data = BoxUtil.getItemOrBox(next.reward);
    this.txt_count.html = `每日限领  ${tinted(`${curnum}/${targetOf(next)}`, Colour.reached)}`;
    this.btn_share.label = STEPS[state] ?? '';
    this.btn_share.enabled = state !== Reward.taken;
  }

  private showWait(): void {
    const left = shareWait(this.selectedIndex);
    const text = left > 0 ? tinted('分享倒计时：', Colour.plain) + tinted(DateUtil.getLeftTimeStr3(left), Colour.reached) : '';
    const isDaily = this.selectedIndex === DAILY_SHARE;
    this.txt_djs.html = isDaily ? text : '';
    this.txt_djs2.html = isDaily ? '' : text;
  }
}
