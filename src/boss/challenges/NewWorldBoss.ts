import type { BossTiaoZhanRow } from '../../config/rows';
import { condition, number, setting } from '../../config/setting';
import { bossHub, hubPage, rules } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { MapModel } from '../../net/modules/MapModel';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { offerHelp } from '../../ui/help';
import { PopCommon } from '../../ui/PopCommon';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { board, box, help, line, mainButton, PAGE, quietButton } from '../parts/board';
import { bossRow } from '../parts/bossRow';
import { Nobody } from '../parts/Nobody';
import { doubleBox, showBoxes } from '../parts/switches';
import { firstOf } from '../parts/words';
import { backAt, challengesOf, isOpen } from './rules';

const Kind = { world: 201, dragons: 202 } as const;
/** When the page of the world bosses opens with the land of the dragons, and has a button for either. */
const offersDragons = setting(431023, condition);
/** How many rewards a day world bosses give a player. */
const dailyRewards = setting(431001, number());
/** When players can merge their attempts on world bosses. Who tries before reads 第八天可以合并次数. */
const canMerge = setting(431004, condition);
const Rules = { [Kind.world]: 10001, [Kind.dragons]: 10006 } as const;
const TITLES = { [Kind.world]: '世界', [Kind.dragons]: '巨龙之地' } as const;
const MERGED = -3;

const NewWorldBossItem = bossRow<BossTiaoZhanRow>('NewWorldBossItemSkin', boss => ({
  name: cm.getMonsterConfig(firstOf(boss.showid))?.name ?? '',
  monsterId: firstOf(boss.showid),
  state: isOpen(boss) ? backAt(boss) : met(Logic.getDiscontentCondition(boss.openCondition), false),
  isLocked: !isOpen(boss),
  tag: boss.type1 === Kind.world && boss.type2 === 1 ? '本服' : '跨服',
}));

const { h } = PAGE;
const NewWorldBossSkin = skin('NewWorldBossSkin', {
  ...PAGE,
  parts: {
    ...board(h, NewWorldBossItem),
    btn_desc: help,
    txt_time: { kind: 'revival', ...line(0) },
    txt_hurt: line(1),
    txt_count: line(2),
    check_merge: { text: '合并次数', ...box(h) },
    btn_kind: { text: '巨龙', ...quietButton(h) },
    btn_go: { text: '前往挑战', ...mainButton(h) },
  },
});

/** The bosses of the whole world, and those of the land of dragons: the rewards of a day are counted for all together. */
export class NewWorldBoss extends withSkin(UIBase, NewWorldBossSkin) {
  private kind: (typeof Kind)[keyof typeof Kind] = Kind.world;
  private chosen = 0;
  private readonly nobody = new Nobody(this, () => [this.btn_kind]);

  protected override myCreated(): void {
    const redraw = () => this.list_boss.redraw();
    this.hear(gd.boss, { worldBoss: redraw });
    this.hear(gd.xuanShang, { counts: redraw });
    this.hear(gd.boss, this.showBoss);
    this.hear(gd.xuanShang, this.showBoss);
    this.listen(this.list_boss, 'change', row => this.choose(row));
    this.addAutoEventListener(() => this.travel(), this.btn_go);
    this.addAutoEventListener(() => this.switchKind(), this.btn_kind);
    offerHelp(this, this.btn_desc, () => Rules[this.kind]);
    doubleBox(
      this,
      this.check_merge,
      () => MERGED,
      () => Logic.checkCondition(canMerge()),
      '第八天可以合并次数',
    );
  }
  override refr(): void {
    const hasDragons = Logic.checkCondition(offersDragons());
    if (hasDragons || hubPage.toldTo(this)[0] === Kind.dragons) this.kind = Kind.dragons;
    this.btn_kind.visible = hasDragons;
    if (hasDragons) this.showTitle();
    this.showList();
    XuanshangModel.ins().send6();
    MapModel.ins().send104();
  }

  /** A row for each group; the last open one is shown first. */
  private showList(): void {
    const groups = new Map<number, BossTiaoZhanRow>();
    for (const row of challengesOf(this.kind)) if (!groups.has(row.type2 ?? 0)) groups.set(row.type2 ?? 0, row);
    const bosses = [...groups.values()].sort((one, other) => (one.type2 ?? 0) - (other.type2 ?? 0));
    this.chosen = Math.max(0, bosses.findLastIndex(isOpen));
    this.list_boss.data = bosses;
    this.list_boss.selectedIndex = this.chosen;
    this.showBoss();
  }
  private choose(row: BossTiaoZhanRow): void {
    if (isOpen(row)) this.chosen = this.list_boss.selectedIndex;
    else ncm.err(Logic.getDiscontentCondition(row.openCondition));
    this.list_boss.selectedIndex = this.chosen;
    this.showBoss();
  }
  private get boss(): BossTiaoZhanRow | undefined {
    return this.list_boss.selectedItem;
  }

  private showBoss(): void {
    const { boss } = this;
    this.nobody.stand(!boss);
    showBoxes(this.check_merge);
    if (!boss) return;
    this.model_grp.show(firstOf(boss.showid));
    this.reward_list.data = BoxUtil.getItemOrBox(boss.showReward);
    this.txt_time.until(backAt(boss), { after: ' 后复活' });
    const best = gd.boss.hurtHighList[firstOf(boss.mapid)];
    this.txt_hurt.html = best ? `上次最高伤害：${met(Html.esc(best), true)}` : '';
    const most = dailyRewards();
    const left = Math.max(0, most - gd.boss.worldBossCount);
    this.txt_count.html = `剩余奖励次数:${Html.str(`${left}/${most}`, left ? Html.New161 : Html.New165)}`;
  }

  private switchKind(): void {
    rules.close();
    this.kind = this.kind === Kind.world ? Kind.dragons : Kind.world;
    this.showTitle();
    this.showList();
  }
  private showTitle(): void {
    const hub = bossHub.window;
    if (hub instanceof PopCommon) hub.setLabelTitle(TITLES[this.kind]);
    this.btn_kind.label = this.kind === Kind.world ? '巨龙' : '世界';
  }
  private travel(): void {
    if (!this.boss) return;
    gd.boss.worldBossLid = undefined;
    Logic.deliverToFindNpc(firstOf(this.boss.deliver));
  }
}
