import { type Cell, rowsOf } from '../../config/cm';
import type { XsGoalsRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { FIGHTS } from '../../core/autoFight';
import { BossGuide } from '../../core/BossGuide';
import { goalRoads, sponsors } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { GuideManager } from '../../ui/guide/GuideManager';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { GoalLine, progressOf } from './GoalLine';

declare module '../../config/rows' {
  interface XsGoalsRow {
    /** The monsters that are shown: "id#id", and their names or the words on the picture: "name&name". */
    monsterId?: Cell;
    tips?: Cell;
    reward?: Cell;
  }
}

const Sponsor = { condition: 480_003, attribute: 2109, setting: 2514 } as const;
const OFFER = '激活王者赞助可自动使用召唤令，效率倍增！';
/** From this kind on bosses may be called, and the way to them is shown. */
const CALLED = 11;
const GUIDED = [11, 12, 13];
const SUPREME_GOAL = 105;
const BOSSES = 549;
/** Guides that end with the page. */
const GUIDES = [57, 65];

const KIND = { w: 148, h: 44 } as const;

/** A kind of goals in the list, with a dot while its reward waits. */
class XSGoalsRadioItem extends withSkin(
  ItemRenderer<XsGoalsRow>,
  skin('XSGoalsRadioItemSkin', {
    ...KIND,
    parts: {
      img_ground: { source: 'ui:row.off', ...KIND },
      txt_name: { size: 17, font: 'title', align: 'center', valign: 'middle', at: [8, 0], w: KIND.w - 16, h: KIND.h },
      img_hint: { source: 'ui:dot', at: [KIND.w - 14, 2], w: 12, h: 12 },
    },
  }),
) {
  protected override dataChanged(): void {
    this.txt_name.text = this.data?.typeName;
    this.img_hint.visible = gd.xuanShang.isAllFinish(this.data?.type);
  }
  protected override selectedChanged(): void {
    this.img_ground.source = this.selected ? 'ui:row.on' : 'ui:row.off';
    this.txt_name.style({ color: this.selected ? '#3B2006' : '#E1DAC0' });
  }
}

const X = 160;
const ROOM = { w: 444, high: 366, low: 200, half: 217 } as const;
const count = (group: string): Part => ({ size: 16, align: 'center', stroke: 1.5, in: group });
const dead = (group: string): Part => ({ source: 'jibai_icon', in: group, w: 100, h: 44, touch: false });

const XSGoalsSkin = skin('XSGoalsSkin', {
  w: 604,
  h: 484,
  parts: {
    scroller: { kind: 'scroller', at: [0, 0], w: KIND.w, h: 484 },
    list_radio: { in: 'scroller', cell: XSGoalsRadioItem, layout: vertical({ gap: 6 }) },
    grp_0: { at: [X, 0] },
    grp_anim0: { kind: 'boss', in: 'grp_0' },
    img_dead0: dead('grp_0'),
    txt_num0: count('grp_0'),
    grp_1: { at: [X + ROOM.w - ROOM.half, 0] },
    grp_anim1: { kind: 'boss', in: 'grp_1' },
    img_dead1: dead('grp_1'),
    txt_num1: count('grp_1'),
    list_goals: { at: [X, ROOM.low + 8], cell: GoalLine, layout: vertical({ gap: 4 }) },
    autoCall: { kind: 'check', text: '自动使用召唤令', at: [X, 380] },
    zanzu_tip: { kind: 'label', size: 14, at: [X, 384], w: ROOM.w, touch: true },
    img_rule: { source: 'ui:rule', at: [X, 412], w: ROOM.w, h: 2 },
    grp_reward: { kind: 'list', cell: BagEquipRender, layout: horizontal({ gap: 8 }), at: [X, 422] },
    btn: { kind: 'button', look: 'main', at: [464, 430], w: 140, h: 44 },
    btn_red: { kind: 'image', source: 'ui:dot', at: [594, 426], w: 12, h: 12, touch: false },
  },
});

/** Goals of kills, kind after kind: whom to hunt, how far the player is, and what it pays. */
export class XSGoals extends withSkin(UIBase, XSGoalsSkin) {
  private curType = 1;

  protected override myCreated(): void {
    this.listen(this.list_radio, 'change', row => {
      this.curType = row.type;
      this.updateInfo();
    });
    this.listen(this.autoCall, 'change', on => this.switchCalls(Boolean(on)));
    this.addAutoEventListener(() => sponsors.open(), this.zanzu_tip);
    this.addAutoEventListener(() => this.onBtnClick(), this.btn);
    this.zanzu_tip.html = Html.str(OFFER, ink.good, true);
    XuanshangModel.ins().send15();

    this.hear(gd.xuanShang, { goals: this.updateRadio });
  }
  override refr(): void {
    this.updateRadio();
    this.updateTQ();
  }

  /** Lists the kinds, and shows the present one; when that isn't there yet, the one before it, or the last one. */
  private updateRadio(): void {
    const kinds = rowsOf(cm.xsGoals).filter(({ condition }) => Logic.checkCondition(condition));
    this.curType = gd.xuanShang.curType > 0 ? gd.xuanShang.curType : 1;
    const placeOf = (type: number): number => kinds.findIndex(kind => kind.type === type);
    const at = [placeOf(this.curType), placeOf(this.curType - 1), kinds.length - 1].find(place => place >= 0) ?? 0;
    this.curType = kinds[at]?.type ?? this.curType;
    this.list_radio.data = kinds;
    this.list_radio.selectedIndex = at;
    this.after(17, () => {
      this.scroller.scrollV = Math.min(this.scroller.maxV, at * (KIND.h + 6));
    });
    this.updateInfo();
  }

  private updateInfo(): void {
    const row = cm.xsGoals[this.curType];
    this.grp_reward.data = BoxUtil.getItemOrBox(row?.reward);
    this.updateBtn();
    if (row) this.updateGoals(row);
  }
  private updateBtn(): void {
    const isClaimed = !!gd.xuanShang.hasGoalRewards[this.curType];
    const isReady = gd.xuanShang.isAllFinish(this.curType);
    this.btn.label = isClaimed ? '已领取' : isReady ? '领取奖励' : '前往击杀';
    this.btn.enabled = !isClaimed;
    this.btn_red.visible = isReady;
  }

  /** Up to two goals are pictures; of more the first is one, and all are lines below it. */
  private updateGoals({ goal, monsterId, tips }: XsGoalsRow): void {
    const goals = splitText(goal);
    const monsters = splitNum(monsterId);
    const names = splitText(tips, '&');
    const isPair = goals.length === 2;
    const hasLines = goals.length > 2;
    const size = { width: isPair ? ROOM.half : ROOM.w, height: hasLines ? ROOM.low : ROOM.high };
    const pictures = [
      [this.grp_0, this.grp_anim0, this.txt_num0, this.img_dead0],
      [this.grp_1, this.grp_anim1, this.txt_num1, this.img_dead1],
    ] as const;
    for (const [at, [group, figure, number, mark]] of pictures.entries()) {
      group.visible = at === 0 || isPair;
      if (!group.visible) continue;
      figure.setSize(size.width, size.height);
      figure.show(monsters[at] ?? 0, names[at] ?? '');
      number.setPosition(0, size.height - 34).width = size.width;
      number.html = hasLines ? '' : `击杀数量: ${progressOf(goals[at]!)}`;
      mark.setPosition((size.width - 100) / 2, size.height / 2 - 22);
      mark.visible = !hasLines && gd.xuanShang.isGoalFinish(goals[at]);
    }
    this.list_goals.data = hasLines ? goals : [];
  }

  /** Sponsors may have their calls used by themselves. */
  private updateTQ(): void {
    const isOffered = this.curType >= CALLED;
    const isSponsor = Logic.checkCondition(Sponsor.condition);
    this.autoCall.visible = isOffered && isSponsor;
    this.zanzu_tip.visible = isOffered && !isSponsor;
    this.autoCall.selected = !!gd.player.settingDic[Sponsor.setting]?.state;
  }
  private switchCalls(on: boolean): void {
    if (gd.player.attribute[Sponsor.attribute]) return void RoleModel.ins().send23(Sponsor.setting, on, undefined, -1, -1);
    ncm.err('激活王者赞助解锁特权');
    this.autoCall.selected = false;
  }

  private onBtnClick(): void {
    if (gd.xuanShang.isAllFinish(this.curType)) return void XuanshangModel.ins().send13(this.curType);
    const next = gd.xuanShang.getGoalsByType(this.curType)?.find(goal => !gd.xuanShang.isGoalFinish(goal));
    const row = cm.goals[next ?? ''];
    if (!row?.link) return;
    goalRoads.close();
    const [, target, tab] = splitNum(row.link);
    if (GUIDED.includes(this.curType) && target === BOSSES && tab === 0)
      gd.player.bossGuideType = row.type === SUPREME_GOAL ? BossGuide.recommended : BossGuide.column;
    Logic.checkLinkOpen2(row.link);
  }

  override dispose(): void {
    const running = GUIDES.find(guide => GuideManager.Instance.isRunning(guide));
    if (running) {
      GuideManager.Instance.cancelGuide(running);
      gd.arpgInst.setAutoFight(FIGHTS);
    }
    super.dispose();
  }
}
