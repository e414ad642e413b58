import { type Cell, rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import type { KillVip2Row } from '../../config/rows';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { rowInk } from '../../engine/theme';
import { ZanzhuModel } from '../../net/modules/ZanzhuModel';
import { UIMonsterAnimation } from '../../scene/preview/UIMonsterAnimation';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { covered } from '../../ui/hints/steps';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { costLine } from '../../ui/item/UseConsumptionOb';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';

declare module '../../config/rows' {
  interface KillVip2Row {
    level?: number;
    name?: string;
    /** The box of the level's reward. */
    item?: Cell;
    /** What the level strengthens. */
    explain?: string;
    /** The creature that stands for the level. */
    model?: Cell;
  }
}

const levelOf = (row: KillVip2Row | undefined): number => row?.level ?? 0;
/** Whether the bag covers the cost of a level. */
const isCovered = (row: KillVip2Row | undefined): boolean => covered(row?.cost);
/** The level's reward waits to be taken. */
const waits = (level: number): boolean => {
  const record = gd.activity.zanZhuData;
  return record !== undefined && record.level === level && level > 0 && !record.hasReward;
};

/** The next level, while the reward of the present one isn't left behind by it. */
const isNext = (level: number): boolean => {
  const { zanZhuData: record } = gd.activity;
  return level === (record?.level ?? 0) + 1 && !waits(level - 1);
};
/** The next level, which the bag covers. */
const isDue = (row: KillVip2Row | undefined): boolean => isNext(levelOf(row)) && isCovered(row);

const STAND = 99;
const DOWN = 4;
const SMALL = 0.32;
/** Effects of icons are made for this size, and have room around them. */
const ICON = 48;
const ICON_EFFECT = { x: 708, y: 698 };

const SponsorVipWageItemSkin = skin('SponsorVipWageItemSkin', {
  w: 170,
  h: 54,
  parts: {
    img_ground: { w: 170, h: 54 },
    grp_model: { at: [32, 48], touch: false },
    txt_name: { at: [60, 0], w: 96, h: 54, align: 'center', valign: 'middle', font: 'title', size: 17 },
    img_dot: { source: 'h_hint', at: [154, 2], w: 12, h: 12 },
  },
});

/** A level of the sponsorship. */
class SponsorVipWageItem extends withSkin(ItemRenderer<KillVip2Row>, SponsorVipWageItemSkin) {
  private readonly animal = new UIMonsterAnimation();
  private model = 0;

  protected override dataChanged(): void {
    const level = levelOf(this.data);
    this.txt_name.text = this.data?.name;
    this.img_dot.visible = waits(level) || isDue(this.data);
    this.selectedChanged();
    this.showModel(Number(this.data?.model) || 0);
  }
  private showModel(model: number): void {
    if (model === this.model) return;
    this.model = model;
    if (model) this.animal.init2(this.grp_model, model, STAND, DOWN, SMALL, { name: this.data?.name });
    else this.animal.dispose();
  }
  protected override selectedChanged(): void {
    this.img_ground.source = this.selected ? 'ui:row.on' : 'ui:row.off';
    this.txt_name.color = rowInk(this.selected);
  }
}

const SponsorVipWageSkin = skin('SponsorVipWageSkin', {
  w: 828,
  h: 484,
  parts: {
    list_levels: { w: 170, h: 484, scroll: 'down', cell: SponsorVipWageItem, layout: vertical({ gap: 4 }) },
    img_stage: { source: 'ui:stage', at: [186, 0], w: 350, h: 484, touch: false },
    modelGro: { at: [361, 330], touch: false },
    img_side: { source: 'ui:inset', at: [552, 0], w: 276, h: 370 },
    cap_explain: { kind: 'label', style: 'heading', at: [570, 14], text: '祥瑞之力' },
    txt_explain: { at: [570, 46], w: 240, h: 130, wrap: true, pitch: 25 },
    cap_reward: { kind: 'label', style: 'heading', at: [570, 190], text: '等级奖励' },
    list_reward: { at: [570, 222], cell: BagEquipRender, layout: tile({ columns: 3, gap: 8 }) },
    cost: { kind: 'cost', at: [570, 384], h: 30 },
    grp_cost: { at: [0, 0], touch: false },
    btn_act: { look: 'main', at: [620, 430], w: 150, h: 46 },
  },
});
const DEEDS = { activate: '激 活', take: '领 取', done: '已激活' } as const;

/** A ladder of levels that are activated one after the other; each brings a reward. */
export class SponsorVipWage extends withSkin(UIBase, SponsorVipWageSkin) {
  private readonly animal = new UIMonsterAnimation();
  private levels: KillVip2Row[] = [];
  private moving!: ShownEffect;

  protected override myCreated(): void {
    this.moving = new ShownEffect(this.grp_cost, ICON_EFFECT.x, ICON_EFFECT.y);
    this.listen(this.list_levels, 'change', () => this.showLevel());
    this.addAutoEventListener(() => {
      if (this.deed === 'take') ZanzhuModel.ins().send2();
      else if (this.deed === 'activate') ZanzhuModel.ins().send1();
    }, this.btn_act);

    this.hear(gd.activity, {
      sponsors: () => {
        this.showLevels();
        this.showLevel();
      },
    });
    this.hear(gd.bag, {
      items: () => {
        this.list_levels.redraw();
        this.showHint();
      },
    });
  }

  override refr(): void {
    this.showLevels();
    const { level = 0, hasReward = true } = gd.activity.zanZhuData ?? {};
    const next = level === 0 || hasReward ? level + 1 : level;
    this.list_levels.selectedIndex = Math.min(next, this.levels.length) - 1;
    this.showLevel();
  }

  private showLevels(): void {
    this.levels = rowsOf(cm.killVip2).filter(({ condition }) => Logic.checkCondition(condition));
    this.list_levels.data = this.levels;
  }

  private get chosen(): KillVip2Row | undefined {
    return this.levels[this.list_levels.selectedIndex];
  }
  /** What can be done with the chosen level. */
  private get deed(): keyof typeof DEEDS {
    const { level = 0, hasReward = true } = gd.activity.zanZhuData ?? {};
    const chosen = levelOf(this.chosen);
    return chosen < level || (chosen === level && hasReward) ? 'done' : waits(chosen) ? 'take' : 'activate';
  }

  private showLevel(): void {
    const { chosen: row, deed } = this;
    if (!row) return;
    this.btn_act.label = DEEDS[deed];
    this.btn_act.enabled = deed === 'take' || isNext(levelOf(row));
    this.showHint();
    this.list_reward.data = BoxUtil.getBoxList(row.item);
    this.txt_explain.html = row.explain;
    this.cost.visible = deed === 'activate' && Boolean(row.cost);
    this.cost.data = costLine(row.cost, { priceOnly: true });
    this.showMovingIcon(this.cost.visible ? splitNum(row.cost)[0] : 0);
    if (row.model) this.animal.init2(this.modelGro, Number(row.model), STAND, DOWN, 1.6, { name: row.name });
  }

  /** A reward waits, or the bag covers the next level. */
  private showHint(): void {
    this.updateHint(this.btn_act, this.deed === 'take' || isDue(this.chosen), 138, -2);
  }

  /** What is paid moves, where the operator has an effect for it. */
  private showMovingIcon(itemId = 0): void {
    const icon = this.cost.firstIcon;
    const moves = this.moving.show(Logic.getIconEffect(cm.item[itemId]?.[Item.iconEffect]));
    if (!icon) return;
    icon.alpha = moves ? 0 : 1;
    this.grp_cost.setPosition(this.cost.x + icon.x, this.cost.y + icon.y).scale = icon.width / ICON;
  }
}
