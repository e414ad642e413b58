import { rowsOf } from '../../config/cm';
import type { ShieldCompoundRow } from '../../config/rows';
import { splitCosts, splitNum } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import type { CompoundRow } from '../../data/player/prompts';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ShieldcompoundModel } from '../../net/modules/ShieldcompoundModel';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { type CellRecord, cellRecord } from '../../ui/item/CellRecord';
import { costLine } from '../../ui/item/UseConsumptionOb';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import { CompoundItemRenger, type Material } from '../compound/CompoundItemRenger';
import { PAGE } from '../compound/RecipePage';
import { type RecipeTab, RecipeTree, TREE_WIDTH } from '../compound/RecipeTree';
import { refinedUp } from '../doors';
import { firstChoice, fitting, offered, type Picked, PickFor, rateOf } from './materials';

const X = TREE_WIDTH + 12;
const W = PAGE.w - X;
const SLOTS = 8;
const centered = { w: W, align: 'center' } as const;

const RefineSkin = skin('RefineEquipSkin2', {
  ...PAGE,
  parts: {
    s0: { kind: 'scroller', at: [0, 0], w: TREE_WIDTH, h: PAGE.h },
    page_list: { kind: 'list', in: 's0' },
    img_stage: { source: 'ui:stage', at: [X, 0], w: W, h: 252, touch: false },
    txt_hint: { ...centered, at: [X, 12], style: 'heading', text: '随机生成以下一种装备' },
    generate_list: {
      kind: 'list',
      at: [X + 20, 44],
      w: W - 40,
      h: 62,
      scroll: 'sideways',
      cell: BagEquipRender,
      layout: horizontal({ gap: 8 }),
    },
    list_yuan: { at: [X, 130], w: W, h: 84, cell: CompoundItemRenger, layout: horizontal({ gap: 40, align: 'center' }) },
    random: { kind: 'label', ...centered, at: [X, 262], style: 'dim', text: '添加材料提升成功率' },
    up_list: { kind: 'list', at: [X, 284], w: W, h: 62, cell: BagEquipRender, layout: horizontal({ gap: 6, align: 'center' }) },
    txt_rate: { ...centered, at: [X, 356], style: 'strong' },
    synthesis: { kind: 'label', ...centered, at: [X, 380], size: 14 },
    success_up: { kind: 'label', ...centered, at: [X, 402], size: 14 },
    img_rule: { source: 'ui:rule', at: [X, 426], w: W, h: 2 },
    btn_gz: { ...helpKey, at: [PAGE.w - 46, 6] },
    synBtn: { kind: 'button', text: '合 成', look: 'main', at: [PAGE.w - 150, 436], w: 150 },
  },
});
const RULES = 1299;
const NO_GUARANTEE = 999;
/** Stands for whatever may come, in the light of the best. */
const ANY_PIECE = 700037;
const BEST_OF_THEM = 23;
/** Its main material is the same as one of the fixed ones. */
const SAME_TWICE = 13;
const hole: CellRecord = { isNull: true, showgird: true };

/** Makes equipment whose kind is left to chance. Further materials raise the chance that it succeeds. */
export class NewRefineEquip2 extends withSkin(UIBase, RefineSkin) {
  private tree!: RecipeTree;
  private cfg: ShieldCompoundRow | null = null;
  private useUpItem: Picked | null = null;
  private selAddArr: Picked[] = [];
  /** The cell of the main material, for recipes that have one. */
  private mainCell: Material | null = null;
  /** How often the recipe has succeeded. */
  private successes = 0;

  protected override myCreated(): void {
    this.hear(gd.bag, { items: this.renew });
    this.hear(gd.player, { worn: this.renew });
    this.hear(gd.aegis, {
      support: (rate?: number) => this.showRate(rate),
      picked: this.take,
      closed: () => {
        this.synBtn.enabled = true;
      },
      result: (isMade: unknown) => this.finished(Boolean(isMade)),
      chance: successes => {
        this.successes = successes;
        this.showGuarantee();
      },
    });
    const isReady = (row: unknown) => gd.bag.checkCompoundInGroup2(row as ShieldCompoundRow);
    this.tree = new RecipeTree(this.s0, this.page_list, row => this.choose(row as unknown as ShieldCompoundRow | null), isReady);
    for (const list of [this.generate_list, this.list_yuan, this.up_list]) list.selectable = false;
    this.listen(this.list_yuan, 'itemTap', ({ item }) => item === this.mainCell && this.pickMain());
    this.listen(this.up_list, 'itemTap', () => this.pickExtras());
    this.addAutoEventListener(this.make, this.synBtn);
    offerHelp(this, this.btn_gz, RULES);
  }

  override refr(): void {
    const tabs = this.tabs();
    this.tree.fill(
      tabs,
      tabs[0]?.recipes.find(row => gd.bag.checkCompoundInGroup2(row as never)),
    );
    this.synBtn.enabled = tabs.length > 0;
  }

  /** The recipes by their group. */
  private tabs(): RecipeTab[] {
    const rows = rowsOf(cm.shieldCompound).filter(row => Logic.checkCondition(row.showCondition));
    const types = [...new Set(rows.map(({ type }) => type))].sort((a, b) => a - b);
    return types.map(type => {
      const recipes = rows.filter(row => row.type === type);
      const title = recipes[0]!.name || recipes[0]!.pageName || '';
      return { title, recipes: recipes as unknown as CompoundRow[], red: recipes.some(row => gd.bag.checkCompoundInGroup2(row)) };
    });
  }
  private renew(): void {
    this.tree.refresh(this.tabs());
  }

  private choose(row: ShieldCompoundRow | null): void {
    const isNew = row !== this.cfg;
    this.cfg = row;
    if (isNew) {
      this.useUpItem = null;
      this.selAddArr = row ? this.selAddArr.filter(({ itemId }) => fitting(row, PickFor.extra).includes(itemId)) : [];
      this.successes = 0;
      this.askSuccesses();
    }
    this.showRecipe();
  }
  private askSuccesses(): void {
    if (this.cfg?.param) ShieldcompoundModel.ins().send3(this.cfg.id);
  }

  private showRecipe(): void {
    const { cfg } = this;
    if (!cfg) return;
    this.generate_list.data = splitNum(cfg.showRewards).map(itemId => ({
      ...cellRecord(itemId, 0),
      ...(itemId === ANY_PIECE && { setQuality: BEST_OF_THEM }),
    }));
    const fixed = splitCosts(cfg.itemid1).map(
      ([itemId, needed]): Material => this.material(itemId, needed, gd.bag.getBodyOrBagItemNum(itemId)),
    );
    const main = this.useUpItem;
    this.mainCell = !cfg.item2
      ? null
      : main
        ? { ...this.material(main.itemId, 1, Math.max(1, gd.bag.freeCount(main.itemId))), notip: true }
        : { ...hole, held: 0, needed: 1 };
    this.list_yuan.data = [...fixed, ...(this.mainCell ? [this.mainCell] : [])];
    this.up_list.data = Array.from({ length: SLOTS }, (_, i) =>
      this.selAddArr[i] ? { ...cellRecord(this.selAddArr[i].itemId), notip: true } : hole,
    );
    this.showGuarantee();
    this.success_up.html = cfg.desc2 ?? '';
    this.addUseConsumption(costLine(cfg.item3), X, 442);
    this.updateHint(this.synBtn, gd.bag.checkCompoundInGroup2(cfg), 140, -2);
    this.showRate();
  }
  private material(itemId: number, needed: number, held: number): Material {
    return { ...cellRecord(itemId), held, needed };
  }

  private showGuarantee(): void {
    this.synthesis.html = this.cfg && this.cfg.hide !== 1 ? this.guarantee(this.cfg) : '';
  }
  private guarantee({ param, desc1 = '' }: ShieldCompoundRow): string {
    if (!param || param === NO_GUARANTEE) return '';
    const text = (words: string, color = 46) => Html.str(words, getCol(color));
    const left = param - 1 - (this.successes % param);
    return left === 0
      ? text('本次', 50) + text('合成成功后必定获得') + desc1
      : text('合成成功') + text(`${left}次`, 50) + text('后必定获得') + desc1;
  }
  private showRate(rate = this.cfg ? rateOf(this.cfg, this.selAddArr) : 0): void {
    this.txt_rate.text = `成功率 ${Math.min(100, rate / 100)}%`;
  }

  private pickMain(): void {
    const { cfg } = this;
    if (!cfg) return;
    const wanted = firstChoice(cfg.item2);
    const second = splitCosts(cfg.itemid1)[1]?.[0];
    const needsTwo = cfg.type === SAME_TWICE && wanted === second && gd.bag.getBodyOrBagItemNum(wanted) < 2;
    if (needsTwo || offered(cfg, PickFor.main, []).length === 0) CommonUtils.quickGetItem(wanted);
    else this.pick(PickFor.main);
  }
  private pickExtras(): void {
    const { cfg } = this;
    if (!cfg) return;
    if (fitting(cfg, PickFor.extra).length === 0) return ncm.err('该合成无法提高成功率');
    if (offered(cfg, PickFor.extra, []).length > 0) return this.pick(PickFor.extra);
    CommonUtils.quickGetItem(firstChoice(cfg.increase));
    ncm.err('材料不足！');
  }
  private pick(mode: number): void {
    const main = this.useUpItem ? [this.useUpItem] : [];
    const [own, other] = mode === PickFor.main ? [main, this.selAddArr] : [this.selAddArr, main];
    this.synBtn.enabled = false;
    refinedUp.open(mode, own, this.cfg, other);
  }
  private take({ mode, picked }: { mode: number; picked: Picked[] }): void {
    if (mode === PickFor.main) this.useUpItem = picked[0] ?? null;
    else this.selAddArr = picked;
    this.showRecipe();
  }

  private make(): void {
    const { cfg, useUpItem } = this;
    if (!cfg) return;
    if (this.mainCell && !useUpItem) return ncm.err('未选可选材料');
    const one = ({ itemId }: Picked) => ({ itemId, count: 1 });
    ShieldcompoundModel.ins().send1(cfg.id, useUpItem && one(useUpItem), this.selAddArr.map(one));
  }
  private finished(succeeded: boolean): void {
    CommonUtils.showonceEffect(succeeded ? 'succEff' : 'failureEff', this, X + W / 2, 126);
    this.useUpItem = null;
    this.selAddArr = [];
    if (succeeded) this.askSuccesses();
    this.showRecipe();
  }
}
