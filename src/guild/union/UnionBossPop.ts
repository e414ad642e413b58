import { type Cell, rowsOf } from '../../config/cm';
import type { DuplicatehhRow } from '../../config/rows';
import { splitCosts } from '../../config/split';
import { agreed } from '../../core/Answer';
import { CallBack3 } from '../../core/callbacks';
import { alerts, cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { tile, vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { UnionModel } from '../../net/modules/UnionModel';
import { UIMonsterAnimation } from '../../scene/preview/UIMonsterAnimation';
import { headOf } from '../../ui/figures/BossFigure';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { UIEffect, ViewHint } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { wordPicture } from '../../ui/wordPicture';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';

declare module '../../config/rows' {
  interface DuplicatehhRow {
    /** Box of what may be won. */
    showRewards?: Cell;
    condition?: Cell;
  }
}

const GUILD_BEASTS = 75;
const SUMMONED = 1;
const STAND = 99;
const DOWN = 4;

const foodOf = (row: DuplicatehhRow): readonly [itemId: number, count: number] => splitCosts(row.item)[0] ?? [0, 0];
const hasFood = (row: DuplicatehhRow): boolean => {
  const [itemId, count] = foodOf(row);
  return (gd.bag.itemCount[itemId] ?? 0) >= count;
};
const isFed = (row: DuplicatehhRow): boolean => (gd.union.unionBossDic[row.monsters]?.process ?? 0) >= Number(row.upper);

const RowSkin = skin('UnionBossRenderSkin', {
  frame: 'row',
  w: 196,
  h: 72,
  parts: {
    img_head: { at: [10, 8], w: 56, h: 56 },
    txt_name: { at: [76, 0], w: 112, h: 72, size: 16, valign: 'middle', color: '#F4EAD3' },
    img_name: { at: [76, 20], w: 112, h: 32, touch: false },
  },
});

/** A beast of the guild. */
class UnionBossRender extends withSkin(ItemRenderer<DuplicatehhRow>, RowSkin) {
  private readonly hint = new ViewHint();

  protected override dataChanged(): void {
    const row = this.data;
    const monster = cm.getMonsterConfig(row?.monsters ?? 0);
    if (!row || !monster) return;
    this.img_head.source = headOf(monster);
    this.txt_name.text = monster.name;
    wordPicture(this.img_name, this.txt_name, `y_union_b${row.monsters}`);
    this.filter = Logic.checkCondition(row.condition) ? null : 'grey';
    this.hint.updateHint(this.rowPlate!, hasFood(row) || isFed(row), 10, -1, 'h_hint');
  }
}

const MID = 208;
const RIGHT = 500;

const UnionBossPopSkin = skin('UnionBossPopSkin', {
  w: 752,
  h: 464,
  parts: {
    scro_list: { w: 196, h: 430 },
    list: { kind: 'list', in: 'scro_list', cell: UnionBossRender, layout: vertical({ gap: 6 }), empty: '暂无神兽' },
    img_stage: { source: 'ui:stage', at: [MID, 0], w: 280, h: 464, touch: false },
    grp_model: { at: [MID + 35, 352], touch: false },
    txt_name: { at: [MID, 14], w: 280, align: 'center', style: 'heading' },
    img_desc: { ...helpKey, at: [MID + 238, 4] },
    img_side: { source: 'ui:inset', at: [RIGHT, 0], w: 252, h: 464 },
    cap_rewards: { kind: 'label', at: [RIGHT + 14, 14], style: 'heading', text: '掉落预览' },
    scro_rewards: { at: [RIGHT + 12, 42], w: 228, h: 204 },
    list_rewards: { in: 'scro_rewards', cell: BagEquipRender, layout: tile({ columns: 3, gap: 10 }) },
    cap_food: { kind: 'label', at: [RIGHT + 14, 262], style: 'heading', text: '喂养进度' },
    bar_food: { at: [RIGHT + 11, 292], w: 230, h: 18 },
    txt_food: { at: [RIGHT + 11, 292], w: 230, h: 18, size: 13, align: 'center', valign: 'middle', color: '#FFFFFF', stroke: 1.4 },
    grp_cost: { at: [RIGHT + 14, 328] },
    txt_price: { at: [RIGHT, 378], w: 252, align: 'center', style: 'small', text: '喂养进度由全体会员共享' },
    btn_fight: { at: [RIGHT + 46, 402], w: 160, h: 48, look: 'main' },
  } satisfies Record<string, Part>,
});
const RULES_TEXT = 1016;
const FEW = 5;

/** The beasts of the guild: fed together, then summoned and fought. */
export class UnionBossPop extends withSkin(UIBase, UnionBossPopSkin) {
  private selectcfg: DuplicatehhRow | undefined;
  private readonly beast = Object.assign(new UIMonsterAnimation(), { x: 105, y: 0 });

  protected override myCreated(): void {
    this.list_rewards.selectable = false;
    this.listen(this.list, 'change', row => this.headname(row));
    this.addAutoEventListener(() => this.act(), this.btn_fight);
    offerHelp(this, this.img_desc, RULES_TEXT);

    const changed = () => {
      this.list.redraw();
      this.setmonsterinfo();
    };
    this.hear(gd.union, { beasts: changed });
    this.hear(gd.bag, { items: changed });
  }

  override refr(): void {
    this.setinfo();
  }

  private setinfo(): void {
    const instance = rowsOf(cm.duplicate).find(({ duplicateType }) => duplicateType === GUILD_BEASTS);
    const beasts = rowsOf(cm.duplicatehh[instance?.id ?? 0]).filter(({ condition }) => Logic.checkCondition(condition));
    this.scro_list.height = beasts.length > FEW ? 375 : 430;
    this.list.data = beasts;
    this.list.selectedIndex = 0;
    this.btn_fight.visible = beasts.length > 0;
    if (beasts[0]) this.headname(beasts[0]);
  }

  private headname(row: DuplicatehhRow): void {
    this.selectcfg = row;
    this.txt_name.text = cm.getMonsterConfig(row.monsters)?.name ?? '';
    this.beast.init(this.grp_model, row.monsters, STAND, DOWN);
    this.setmonsterinfo();
  }

  private get step(): 'enter' | 'summon' | 'feed' {
    const row = this.selectcfg!;
    if (gd.union.unionBossDic[row.monsters]?.state === SUMMONED) return 'enter';
    return isFed(row) ? 'summon' : 'feed';
  }

  private setmonsterinfo(): void {
    const row = this.selectcfg;
    if (!row) return;
    const { step } = this;
    const { process = 0 } = gd.union.unionBossDic[row.monsters] ?? {};
    this.addUseConsumption(new UseConsumptionOb(String(row.item)), 0, 0, true, this.grp_cost);
    this.bar_food.value = process / Number(row.upper);
    this.txt_food.text = `${process}/${row.upper}`;
    this.list_rewards.data = row.showRewards ? BoxUtil.getBoxList(row.showRewards) : [];
    this.btn_fight.label = { enter: '进入副本', summon: '召唤神兽', feed: '喂养神兽' }[step];
    this.txt_price.visible = step === 'feed';
    this.updateUIEff(this.btn_fight, step !== 'feed' || hasFood(row) ? UIEffect.BUTTON_EFF_RED : null);
  }

  private act(): void {
    const monster = this.selectcfg?.monsters;
    if (!monster) return;
    const summon = new CallBack3(answer => void (agreed(answer) && UnionModel.ins().send75(monster)));
    if (this.step === 'enter') DuplicateModel.ins().send24(monster);
    else if (this.step === 'feed') UnionModel.ins().send73(monster);
    else alerts.showAlert('是否确定召唤神兽？', '提示', ['取 消', '确 定'], summon);
  }
}
