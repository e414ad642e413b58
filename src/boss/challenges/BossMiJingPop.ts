import type { BossTiaoZhanRow } from '../../config/rows';
import { condition, lists, named, numbers, setting } from '../../config/setting';
import { sealOfDay } from '../../config/sharedSettings';
import { bossHub } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { MINUTE_MS } from '../../core/time';
import { skin, withSkin } from '../../engine/skin';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { nameOf } from '../../ui/figures/BossFigure';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { ChatAnnounce } from '../../util/chat/ChatAnnounce';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { board, line, mainButton, PAGE } from '../parts/board';
import { bossRow, ROW } from '../parts/bossRow';
import { firstOf, reviveTime } from '../parts/words';
import { pinnedFirst } from './order';
import { challengesOf, isPinned } from './rules';

const REALMS = 14;
/** When the secret realm tells how much 降妖值 the next payment of the day adds. */
const tellsPayments = setting(220011, condition);
/** How much 降妖值 payments add: from how many yuan a day on, and how much. */
const paymentSteps = setting(220012, lists('&', named('yuan#value', numbers())));

const canEnter = ({ mapid }: BossTiaoZhanRow): boolean => Logic.checkCondition(cm.map[firstOf(mapid)]?.condition);
/** The levels of the realm: those that are outgrown come last. */
const levelsOf = (): BossTiaoZhanRow[] => pinnedFirst(challengesOf(REALMS).filter(row => !isPinned(row)));

/** What the next recharge of the day adds to the seal. */
export function rechargeText(today: number): string {
  const next = paymentSteps().find(([yuan = 0]) => yuan > today);
  if (!next) return '今日额外次数已达上限';
  const [yuan = 0, seal = 0] = next;
  return `今日再充值${Html.str(`${today}/${yuan}`, Html.New106)}元可增加${Html.str(seal, Html.New106)}降妖值`;
}

const BossMiJingRender = bossRow<BossTiaoZhanRow>('BossMiJingRenderSkin', level => ({
  name: level.typeName ?? '',
  monsterId: firstOf(level.showid),
  state: nameOf(firstOf(level.showid)),
  isLocked: !canEnter(level),
}));

const BossMiJingPopSkin = skin('BossMiJingPopSkin', {
  ...PAGE,
  parts: {
    ...board(PAGE.h, BossMiJingRender, 34),
    txt_time: { size: 14, align: 'center', at: [212, PAGE.h - 24], w: 340 },
    txt_seal: line(0),
    txt_recharge: { ...line(1), h: 40, wrap: true },
    txt_desc: { ...line(3), h: 176, wrap: true },
    btn_go: { text: '前往挑战', ...mainButton(PAGE.h) },
  },
});

/** The secret realm, level by level. Its bosses cost some of the day's seal. */
export class BossMiJingPop extends withSkin(UIBase, BossMiJingPopSkin) {
  protected override myCreated(): void {
    this.listen(this.list_boss, 'change', () => this.choose());
    this.listen(this.txt_desc, 'link', ({ href, touch }) => ChatAnnounce.onLink(href, { x: touch.stageX, y: touch.stageY }));
    this.addAutoEventListener(() => this.go(), this.btn_go);

    this.hear(gd.xuanShang, { counts: this.showLevel, pins: this.showLevel });
    this.hear(gd.player, { seal: this.showLevel });
    this.hear(gd.recharge, { payments: () => this.showLevel() });
  }
  override refr(): void {
    const levels = levelsOf();
    const at = Math.max(0, levels.findLastIndex(canEnter));
    this.list_boss.data = levels;
    this.list_boss.selectedIndex = at;
    CommonUtils.showInViewport(this.scro_list, ROW.h + 6, at);
    this.choose();
  }

  private get level(): BossTiaoZhanRow | undefined {
    return this.list_boss.selectedItem;
  }
  private choose(): void {
    if (this.level) XuanshangModel.ins().send3(this.level.type);
    this.showLevel();
  }
  private showLevel(): void {
    const { level } = this;
    this.btn_go.visible = !!level;
    if (!level) return;
    const monsterId = firstOf(level.showid);
    const { sealValue } = gd.player;
    const most = sealOfDay();
    this.model_grp.show(monsterId);
    this.txt_time.text = `复活时间：${Math.ceil(reviveTime(monsterId) / MINUTE_MS)}分钟`;
    this.txt_seal.visible = most > 0;
    this.txt_seal.html = `今日剩余降妖值${met(`${sealValue}/${most}`, sealValue >= most)}`;
    this.txt_recharge.visible = Logic.checkCondition(tellsPayments());
    this.txt_recharge.html = rechargeText(gd.recharge.dayRealTotalRecharge);
    this.reward_list.data = BoxUtil.getBoxList(level.showReward);
    this.txt_desc.html = level.txt;
  }
  private go(): void {
    if (Logic.deliverToFindNpc(firstOf(this.level?.deliver), true)) bossHub.close();
  }
}
