import { rowsOf } from '../../config/cm';
import type { DuplicateRow } from '../../config/rows';
import { question } from '../../core/Answer';
import { rules, trialGifts } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { nameOf } from '../../ui/figures/BossFigure';
import { offerHelp } from '../../ui/help';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { board, help, line, mainButton, PAGE, quietButton, rewards } from '../parts/board';
import { bossRow, ROW } from '../parts/bossRow';
import { firstOf } from '../parts/words';

const DEMON_GODS = 127;
const GIFT = { activity: 500604 } as const;
const RULES = 1579;
const NO_MORE = '536#1#4614';
/** Before a fight with a demon god that takes an attempt of the day. */
const askToFight = question<[left: number]>(1315);

const isOpen = ({ condition }: DuplicateRow): boolean => Logic.checkCondition(condition);
const isShown = ({ showCondition }: DuplicateRow): boolean => Logic.checkCondition(showCondition);
/** Whether a fight takes one of the attempts of the day. */
const isCounted = ({ id }: DuplicateRow): boolean => !!gd.boss.miJingFrees[id];

const MoShenBossBtnItem = bossRow<DuplicateRow>('BossMSMJItemSkin', row => ({
  name: nameOf(firstOf(row.monsterId)),
  monsterId: firstOf(row.monsterId),
  state: gd.boss.miJingNowDupId === row.id ? met('挑战中', true) : met(row.showText ?? '', isOpen(row)),
  isLocked: !isShown(row),
}));

const { h } = PAGE;
const BossMoShenMiJingSkin = skin('BossMoShenMiJingSkin', {
  ...PAGE,
  parts: {
    ...board(h, MoShenBossBtnItem),
    btn_desc: help,
    txt_cond: line(0),
    txt_limit: line(1),
    txt_count: line(2),
    cap_share: { kind: 'label', style: 'heading', text: '奖励', at: [578, 268] },
    scro_share: { at: [578, 296], w: 232, h: 128 },
    list_reward: { in: 'scro_share', ...rewards },
    btn_gift: { text: '礼包', ...quietButton(h) },
    btn_go: { text: '前往挑战', ...mainButton(h) },
  },
});

/** The realm of the demon gods: a boss in each of its instances. */
export class BossMoShenMiJing extends withSkin(UIBase, BossMoShenMiJingSkin) {
  private chosen = 0;

  protected override myCreated(): void {
    const redraw = () => this.list_boss.redraw();
    this.hear(gd.boss, { bosses: redraw, entries: redraw });
    this.hear(gd.boss, this.showBoss);
    this.hear(gd.activity, this.showBoss);
    this.listen(this.list_boss, 'change', row => this.choose(row));
    this.addAutoEventListener(() => this.go(), this.btn_go);
    this.addAutoEventListener(() => this.showGift(), this.btn_gift);
    offerHelp(this, this.btn_desc, RULES);
    this.eachSecond(() => this.showOffer());
  }
  override refr(): void {
    const rows = rowsOf(cm.duplicate).filter(({ duplicateType }) => duplicateType === DEMON_GODS);
    for (const { id } of rows) DuplicateModel.ins().send44(id);
    const last = rows.findLastIndex(isOpen);
    if (last >= 0) this.chosen = last;
    this.list_boss.data = rows;
    this.list_boss.selectedIndex = this.chosen;
    CommonUtils.showInViewport(this.scro_list, ROW.h + 6, this.chosen);
    this.showBoss();
  }

  private choose(row: DuplicateRow): void {
    if (isShown(row)) {
      this.chosen = this.list_boss.selectedIndex;
      rules.close();
    } else ncm.err(Logic.getDiscontentCondition(row.showCondition));
    this.list_boss.selectedIndex = this.chosen;
    this.showBoss();
  }
  private get boss(): DuplicateRow | undefined {
    return this.list_boss.selectedItem;
  }
  private get attempts(): number {
    return gd.boss.dupCountData[this.boss?.id ?? 0] ?? 0;
  }

  /** The gift is offered until it was bought or its time is over. */
  private showOffer(): void {
    const { isBuy, time = 0 } = gd.activity.limitGiftInfo[GIFT.activity] ?? {};
    this.btn_gift.visible = !!cm.activitys[GIFT.activity] && isBuy === 0 && (time <= 0 || DateUtil.leftServerTime(time) > 0);
  }
  private showBoss(): void {
    const { boss, attempts } = this;
    this.showOffer();
    if (!boss) return;
    const monsterId = firstOf(boss.monsterId);
    this.model_grp.show(monsterId);
    this.reward_list.data = BoxUtil.getBoxList(cm.getMonsterConfig(monsterId)?.bossDrop);
    this.list_reward.data = BoxUtil.getBoxList(boss.showRewards);
    this.txt_cond.html = `进入条件：${met(boss.showText ?? '', isOpen(boss))}`;
    this.txt_limit.html = `副本限时：${met(`${(boss.totalTime ?? 0) / 60}分钟`, true)}`;
    this.txt_count.html = isCounted(boss) ? `今日剩余奖励次数：${met(attempts, attempts > 0)}` : '本次挑战不消耗次数';
  }

  private go(): void {
    const { boss, attempts } = this;
    if (!boss) return;
    const enter = (): void => DuplicateModel.ins().send2(boss.id);
    if (!isCounted(boss)) enter();
    else if (!attempts) {
      ncm.err('今日次数已用完');
      Logic.checkLinkOpen(NO_MORE);
    } else if (isOpen(boss)) askToFight(enter, attempts);
    else if (this.btn_gift.visible) this.showGift();
    else enter();
  }
  private showGift(): void {
    trialGifts.open(null, GIFT.activity);
  }
}
