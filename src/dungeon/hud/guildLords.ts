import { type Cell, rowsOf, type Table } from '../../config/cm';
import { Item } from '../../config/item';
import type { DuplicatehhRow } from '../../config/rows';
import { splitCosts, splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { RadioGroup } from '../../engine/Button';
import { ItemRenderer } from '../../engine/List';
import { tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { Long } from '../../net/Long';
import { CommonbossModel } from '../../net/modules/CommonbossModel';
import { PlayModel } from '../../net/modules/PlayModel';
import { UnionModel } from '../../net/modules/UnionModel';
import { fightNow, firstMonster } from '../../ui/figures/BossFight';
import { headOf } from '../../ui/figures/BossFigure';
import { HudPage, line, lit, page, small } from '../../ui/HudPage';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { PopUpBase } from '../../ui/PopUpBase';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';
import { guildLordRewards, inspiration } from '../doors';

const SUMMONED = 1;
const Step = { feed: '喂 养', summon: '召 唤', fight: '攻击BOSS' } as const;

class H5UnionBossCtrlItem extends withSkin(
  ItemRenderer<DuplicatehhRow>,
  skin('H5UnionBossCtrlItemSkin', {
    w: 188,
    h: 76,
    parts: {
      img_head: { w: 40, h: 40, at: [0, 4] },
      txt_name: { size: 14, font: 'title', color: '#FFF0C4', at: [46, 0], w: 142 },
      bar_feed: { w: 142, h: 14, at: [46, 24] },
      btn_act: { look: 'quiet', at: [92, 44], w: 96, h: 30 },
      img_hint: { source: 'ui:dot', at: [180, 40], w: 10, h: 10 },
    },
  }),
) {
  protected override createChildren(): void {
    this.btn_act.on('tap', () => this.act());
  }

  protected override dataChanged(): void {
    const { data } = this;
    const row = cm.monster[data.monsters];
    this.txt_name.text = row?.name;
    this.img_head.source = headOf(row);
    const beast = gd.union.unionBossDic[data.monsters];
    this.img_hint.visible = false;
    this.btn_act.visible = this.bar_feed.visible = !!beast;
    if (!beast) return;
    const upper = Number(data.upper);
    this.bar_feed.value = beast.process / upper;
    this.bar_feed.text = `${beast.process}/${upper}`;
    const isFed = beast.process >= upper;
    const [itemId = 0, count = 0] = splitNum(data.item);
    this.btn_act.label = beast.state === SUMMONED ? Step.fight : isFed ? Step.summon : Step.feed;
    this.img_hint.visible = beast.state !== SUMMONED && (isFed || gd.bag.getCount(itemId) >= count);
  }

  private act(): void {
    const { label } = this.btn_act;
    if (label === Step.fight) fightNow();
    else if (label === Step.summon) UnionModel.ins().send75(this.data!.monsters);
    else if (label === Step.feed) UnionModel.ins().send73(this.data!.monsters);
  }
}

const H5UnionBossCtrlSkin = skin('H5UnionBossCtrlSkin', {
  ...page,
  parts: {
    grp_list: {},
    list_beast: { in: 'grp_list', cell: H5UnionBossCtrlItem, layout: vertical({ gap: 4 }) },
    btn_exit: { ...small, text: '离开' },
  },
  rows: `grp_list
         ~ btn_exit`,
});

/** The beasts of the guild: fed, summoned, fought. */
export class H5UnionBossCtrl extends withSkin(HudPage, H5UnionBossCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.askToLeave(), this.btn_exit);
    this.hear(gd.union, { beasts: this.refr });
    this.hear(gd.bag, { items: this.refr });
  }

  override refr(): void {
    this.list_beast.data = rowsOf(cm.duplicatehh[gd.arpgInst.cfgId ?? 0]);
  }
}

const UNION_BOSS_UNION = 1;
const UNION_BOSS_PERSON = 2;

const ROW = 24;
/** So many rows are seen at once; without any, one sentence. */
const MOST = 6;
const SENTENCE = 60;

interface RankRow {
  readonly type: number;
  readonly msg: { rank: number; unionName: string; roleName: string; totalHurt: Long; unionId?: Long; rId?: Long };
}

class UnionLzItemRender extends withSkin(
  ItemRenderer<RankRow>,
  skin('UnionLzHurtRenderSkin', {
    w: 188,
    h: ROW,
    parts: {
      txt_rank: { size: 14, w: 24, align: 'center' },
      txt_name: { size: 14, at: [28, 0], w: 90 },
      txt_score: { size: 14, at: [120, 0], w: 68, align: 'right' },
    },
  }),
) {
  protected override dataChanged(): void {
    const { type, msg } = this.data;
    const isGuild = type === UNION_BOSS_UNION;
    const own = isGuild ? gd.player.unionid : gd.player.uid;
    const isOwn = own?.equals((isGuild ? msg.unionId : msg.rId) ?? Long.Zero) ?? false;
    for (const label of [this.txt_rank, this.txt_name]) label.style({ color: isOwn ? '#5FD768' : '#F4EAD3' });
    this.txt_rank.text = msg.rank;
    this.txt_name.text = isGuild ? msg.unionName : msg.roleName;
    this.txt_score.text = Html.numToWan(msg.totalHurt.toNumber());
  }
}

const H5UnionLzHurtRankCtrlSkin = skin('H5UnionLzHurtRankCtrlSkin', {
  ...page,
  parts: {
    btn_unionRank: { kind: 'radio', look: 'row', text: '行会', value: UNION_BOSS_UNION, w: 90, h: 32 },
    btn_personRank: { kind: 'radio', look: 'row', text: '个人', value: UNION_BOSS_PERSON, w: 90, h: 32 },
    txt_rankTitle: { ...line, style: 'dim', text: '排名', w: 44 },
    txt_nameTitle: { ...line, style: 'dim', text: '行会', w: 90 },
    scro_rank: { w: 188, h: ROW },
    list_rank: { in: 'scro_rank', cell: UnionLzItemRender, layout: vertical({ gap: 0 }), w: 188, empty: '还没有人上榜' },
    btn_gw: { ...lit, text: '鼓舞' },
    btn_rew: { ...small, text: '奖励' },
    grp_gwTip: {},
    txt_gwTip: { in: 'grp_gwTip', style: 'small', text: '鼓舞可提升攻击' },
  },
  rows: `btn_unionRank btn_personRank
         txt_rankTitle txt_nameTitle
         scro_rank
         grp_gwTip
         btn_rew btn_gw`,
});

/** Who hurt the lord of the guilds most, by guild and by player. */
export class H5UnionLzHurtRankCtrl extends withSkin(HudPage, H5UnionLzHurtRankCtrlSkin) {
  private type = UNION_BOSS_UNION;

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.arpgInst, this.showRanks);
    this.hear(gd.boss, this.showRanks);
    const group = new RadioGroup();
    this.btn_unionRank.group = this.btn_personRank.group = group;
    group.selectedValue = this.type;
    group.on('change', () => {
      this.type = Number(group.selectedValue);
      this.txt_nameTitle.text = this.type === UNION_BOSS_UNION ? '行会' : '姓名';
      this.showRanks();
      this.scro_rank.scrollV = 0;
    });
    this.addAutoEventListener(() => {
      inspiration.toggle();
      this.grp_gwTip.visible = false;
    }, this.btn_gw);
    this.addAutoEventListener(() => guildLordRewards.open(), this.btn_rew);
    this.withMonsters(
      monster => monster === firstMonster(),
      ([lord]) => {
        if (lord) CommonbossModel.ins().send2(lord.monsterObject.id);
        this.showRanks();
      },
    );
  }

  private showRanks(): void {
    const { type } = this;
    const guilds = present(gd.arpgInst.hurtBossRank).map(({ rank, name, hurt }) => ({
      rank,
      unionName: name,
      roleName: '',
      totalHurt: hurt,
      unionId: name === gd.union.unionName ? gd.player.unionid : undefined,
    }));
    const record = gd.boss.bossHurtRankInfo[firstMonster()?.uid ?? ''];
    const players = present(record?.rankInfos).map(one => ({ ...one, unionName: '', totalHurt: one.selfHurt }));
    const ranks = type === UNION_BOSS_UNION ? guilds : players;
    this.list_rank.data = ranks.map((msg): RankRow => ({ type, msg }));
    this.scro_rank.height = ranks.length ? Math.min(MOST, ranks.length) * ROW : SENTENCE;
  }
}

declare module '../../config/cm' {
  interface Cm {
    /** What an inspiration costs on a map. */
    guwu: Table<{ gold: Cell; diamond: Cell }>;
    /** What the best of a guild fight win, by rank. */
    unionPersonReward: Table<{ reward?: Cell; zsreward?: Cell }>;
  }
}

/** In which of its currencies an inspiration is bought. */
const Currency = { gold: 1, diamond: 2 } as const;

const GuwuAlertSkin = skin('GuwuAlertSkin', {
  frame: 'dialog',
  title: '鼓舞',
  w: 380,
  h: 240,
  parts: {
    txt_desc: { style: 'normal', text: '鼓舞士气，伤害提升', at: [20, 68], w: 340, align: 'center' },
    cost_zs: { kind: 'cost', at: [204, 112] },
    cost_jb: { kind: 'cost', at: [30, 112] },
    btn_jb: { look: 'quiet', at: [24, 166], w: 156, h: 44 },
    btn_zs: { look: 'main', at: [200, 166], w: 156, h: 44 },
  },
});

/** Strength for money, in one of two currencies. */
export class GuwuAlert extends withSkin(PopUpBase, GuwuAlertSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => PlayModel.ins().send39(Currency.gold), this.btn_jb);
    this.addAutoEventListener(() => PlayModel.ins().send39(Currency.diamond), this.btn_zs);
  }
  override refr(): void {
    const row = cm.guwu[gd.map.curMapId];
    if (!row) return;
    for (const [cell, cost, button] of [
      [row.gold, this.cost_jb, this.btn_jb],
      [row.diamond, this.cost_zs, this.btn_zs],
    ] as const) {
      const [itemId = 0, count = 0] = splitNum(cell);
      cost.data = new UseConsumptionOb(`${itemId}#${count}`);
      button.label = `${(cm.item[itemId]?.[Item.name] ?? '').replace('绑定', '')}鼓舞`;
    }
  }
}

const RULES = 1218;
const CELL = new Long(1, 1);

/** A band of ranks and what it wins. */
export class UnionRewardItemRender extends withSkin(
  ItemRenderer<{ reward?: Cell; zsreward?: Cell }>,
  skin('SbkRewardShowRenderSkin', {
    frame: 'row',
    w: 460,
    h: 66,
    parts: {
      img_rank: { at: [18, 12], w: 40, h: 40 },
      txt_rank: { style: 'strong', at: [8, 22], w: 62, align: 'center' },
      list_items: { at: [84, 3], cell: BagEquipRender, layout: tile({ columns: 5, gap: 8 }) },
    },
  }),
) {
  protected override dataChanged(): void {
    const rank = this.itemIndex + 1;
    this.img_rank.source = rank <= 3 ? `acti_rank${rank}` : null;
    this.txt_rank.text = rank <= 3 ? '' : rank <= 10 ? rank : '11-999';
    const { reward, zsreward } = this.data ?? {};
    this.list_items.data = splitCosts(zsreward || reward).map(([itemId, count]) => ({ itemId, count, config: cm.item[itemId], lid: CELL }));
  }
}

const SbkRewardShowAlertSkin = skin('SbkRewardShowAlertSkin', {
  frame: 'dialog',
  title: '个人奖励',
  w: 500,
  h: 460,
  parts: {
    txt_title: {},
    radio_jf: { kind: 'radio', look: 'row', text: '奖励', value: 1, at: [20, 62], w: 110, h: 36 },
    radio_union: { kind: 'radio', look: 'row', text: '规则', value: 2, at: [136, 62], w: 110, h: 36 },
    grp_titles: { at: [20, 104], w: 460, h: 20 },
    txt_t0: { style: 'dim', text: '排名', in: 'grp_titles', at: [24, 0] },
    txt_t1: { style: 'dim', text: '奖励', in: 'grp_titles', at: [84, 0] },
    scro_list: { at: [20, 128], w: 460, h: 310 },
    list_reward: { in: 'scro_list', cell: UnionRewardItemRender, layout: vertical({ gap: 6 }), w: 460 },
    txt_rules: { style: 'normal', at: [24, 112], w: 452, wrap: true },
  },
});

/** What a guild fight pays to its best, and its rules. */
export class UnionRewardAlert extends withSkin(PopUpBase, SbkRewardShowAlertSkin) {
  protected override myCreated(): void {
    const group = new RadioGroup();
    this.radio_jf.group = this.radio_union.group = group;
    group.on('change', () => this.showPage(Number(group.selectedValue)));
    group.selectedValue = 1;
    this.showPage(1);
  }
  private showPage(value: number): void {
    const isReward = value === 1;
    this.txt_title.text = isReward ? '个人奖励' : '规则说明';
    this.grp_titles.visible = this.scro_list.visible = isReward;
    this.txt_rules.visible = !isReward;
    this.txt_rules.html = Lang.getId(RULES);
    this.list_reward.data = isReward ? rowsOf(cm.unionPersonReward) : [];
    this.scro_list.scrollV = 0;
  }
}
