import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { splitCosts, splitNum } from '../../config/split';
import { batchCompound, soulGifts } from '../../core/doors';
import { cm, gd, sounds } from '../../core/live';
import type { CompoundRow, YihuoRow } from '../../data/player/prompts';
import type { Group } from '../../engine/Group';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { CompoundModel } from '../../net/modules/CompoundModel';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { cellRecord } from '../../ui/item/CellRecord';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { gainText } from '../../util/gains';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { ROW_HEIGHT, rowParts } from '../forge/SlotRow';
import { canReach, heldForWings, lackingFor } from './wings';

const productOf = ({ product }: YihuoRow): [itemId: number, count: number] => {
  const [itemId = 0, count = 1] = splitNum(product);
  return [itemId, count];
};

const YiHuoItemSkin = skin('YiHuoItemSkin', {
  frame: 'row',
  w: 204,
  h: ROW_HEIGHT,
  parts: { ...rowParts, txt_name: { ...rowParts.txt_name, at: [78, 26] } },
});

/** A stage of the wings: grey until it is reached. */
class YiHuoItem extends withSkin(ItemRenderer<YihuoRow>, YiHuoItemSkin) {
  protected override dataChanged(): void {
    const { data } = this;
    const isReached = data.id <= gd.shenbao.getActiveyihuo();
    this.item.data = { ...cellRecord(...productOf(data)), iconBg: 'equip_gridBg5' };
    this.item.filter = isReached ? null : 'grey';
    this.txt_name.color = isReached ? Html.New101 : Html.New106;
    this.txt_name.text = data.typename;
    this.img_hint.visible = canReach(data.id);
  }
}

interface Material {
  itemId: number;
  needed: number;
}

const MaterialSkin = skin('YiHuoMaterialSkin', {
  w: 108,
  h: 82,
  parts: { item: { kind: 'item', at: [24, 0] }, txt_count: { at: [0, 62], w: 108, align: 'center', bold: true } },
});
/** From here on a number is told in ten thousands. */
const WAN = 10_000;
const short = (count: number): string => (count >= WAN ? `${Math.floor(count / (WAN / 100)) / 100}万` : String(count));

/** A material of the recipe: how much of it there is, and is needed. */
class MaterialCell extends withSkin(ItemRenderer<Material>, MaterialSkin) {
  protected override dataChanged(): void {
    const { itemId = 0, needed = 0 } = this.data ?? {};
    const held = heldForWings(itemId);
    this.item.data = cellRecord(itemId);
    this.txt_count.color = held >= needed ? ink.good : ink.bad;
    this.txt_count.text = `${short(held)}/${short(needed)}`;
  }
}

const X = 216;
const W = 388;
const lines = { kind: 'longText', w: 166, h: 112, pitch: 20, size: 14 } as const;

const YiHuoSkin = skin('YiHuoPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    scro_list: { w: 204, h: 484 },
    itemList: { kind: 'list', in: 'scro_list', cell: YiHuoItem, layout: vertical({ gap: 6 }) },
    img_stage: { at: [X, 0], source: 'ui:stage', w: W, h: 176, touch: false },
    grp_eff: { at: [X, 0], w: W, h: 176, touch: false },
    item: { kind: 'item', at: [X + 149, 22] },
    txt_name: { at: [X, 128], w: W, align: 'center', size: 20, font: 'title', stroke: 1.5 },
    btn_gift: { at: [X + W - 92, 10], look: 'quiet', text: '礼包', w: 80, h: 36 },
    img_gains: { at: [X, 184], source: 'ui:inset', w: 190, h: 132 },
    img_right: { at: [X + 198, 184], source: 'ui:inset', w: 190, h: 132 },
    txt_gains: { at: [X + 14, 196], ...lines },
    txt_right: { at: [X + 212, 196], ...lines },
    list_materials: { at: [X, 326], w: W, h: 82, cell: MaterialCell, layout: horizontal({ gap: 16, align: 'center' }) },
    img_rule: { at: [X, 416], source: 'ui:rule', w: W, h: 2 },
    txt_way: { at: [X, 444], color: '#7FC8F0', size: 15, text: '获取途径 ›' },
    btn_fuse: { at: [484, 432], look: 'main', text: '融 合', w: 120 },
  },
});

const GIFTS = 4616;
const MATERIALS = 3;
const SUCCESS_SOUND = 2000;

/** The wings go through a chain of stages. Each is made by a recipe from the one before. */
export class YiHuoPanel extends withSkin(UIBase, YiHuoSkin) {
  private shown!: ShownEffect;

  protected override myCreated(): void {
    this.item.scale = 1.5;
    this.list_materials.selectable = false;
    this.shown = new ShownEffect(this.grp_eff as Group, W / 2, 88);
    this.listen(this.itemList, 'change', () => this.showStage());
    this.addAutoEventListener(this.fuse, this.btn_fuse);
    this.addAutoEventListener(this.showWays, this.txt_way);
    this.addAutoEventListener(() => soulGifts.open(cm.activitys[GIFTS]), this.btn_gift);

    this.hear(gd.bag, { items: () => this.fill(this.itemList.selectedIndex), made: (data: number) => this.showResult(data) });
    this.hear(gd.angler, { hints: () => this.fill(this.itemList.selectedIndex) });
    this.hear(gd.player, { worn: () => this.fill(Math.max(this.itemList.selectedIndex, gd.shenbao.getActiveyihuo())) });
  }

  override refr(): void {
    this.fill(gd.shenbao.getActiveyihuo());
  }

  private get chosen(): YihuoRow | undefined {
    return this.itemList.selectedItem;
  }
  private get recipe(): CompoundRow | undefined {
    return this.chosen && gd.player.getYiHuoCurCompCfg(this.chosen.id);
  }

  /** Lists the stages and shows the one at a place, or the last one. */
  private fill(index: number): void {
    const stages = rowsOf(cm.yihuo).filter(({ condition }) => Logic.checkCondition(condition));
    const at = Math.min(index, stages.length - 1);
    if (at !== this.itemList.selectedIndex) this.after(0, () => CommonUtils.showInViewport(this.scro_list, ROW_HEIGHT + 6, at));
    this.itemList.data = stages;
    this.itemList.selectedIndex = at;
    this.showStage();
  }

  private showStage(): void {
    const { chosen: stage, recipe } = this;
    if (!stage) return;
    const [itemId, count] = recipe ? splitNum(recipe.product) : productOf(stage);
    const row = cm.item[itemId ?? 0];
    const gains = { attribute: row?.[Item.attributes], percentage: recipe && row?.[Item.percentages] };
    const isToCome = stage.id > gd.shenbao.getActiveyihuo();
    this.txt_name.text = stage.typename;
    this.txt_gains.html = gainText(gains, true, stage.txt);
    this.txt_right.html = stage.txt2 ?? '';
    this.item.data = cellRecord(itemId ?? 0, count);
    this.item.visible = !this.shown.show(stage.effect ?? 0);
    const materials = splitCosts(recipe?.itemid1).slice(0, MATERIALS);
    this.list_materials.data = materials.map(([id, needed]): Material => ({ itemId: id, needed }));
    this.btn_fuse.visible = isToCome || !recipe;
    this.btn_fuse.enabled = !!recipe;
    this.btn_fuse.label = recipe ? '融 合' : '已满阶';
    this.txt_way.visible = isToCome && !!recipe;
    this.btn_gift.visible = gd.activity.checkIsOpenActivity(GIFTS);
    this.updateHint(this.btn_fuse, canReach(stage.id));
    this.updateHint(this.btn_gift, gd.angler.gyzgHint);
  }

  private showWays(): void {
    const lacking = this.recipe && lackingFor(this.recipe);
    if (lacking) gd.bag.showLack(lacking);
  }

  private fuse(): void {
    const { recipe } = this;
    if (!recipe) return;
    const lacking = lackingFor(recipe);
    if (lacking) return gd.bag.showLack(lacking);
    if (recipe.prompt2) return void batchCompound.open(recipe);
    const send = () => CompoundModel.ins().send3(recipe.id, 1, false);
    if (!gd.bag.comPound || recipe.prompt1 !== 1) return send();
    gd.bag.askToMake(send, cm.item[splitNum(recipe.product)[0] ?? 0]?.[Item.name] ?? '');
  }

  private showResult(made: number): void {
    CommonUtils.showonceEffect(made > 0 ? 'succEff' : 'failureEff', this, X + W / 2, 88);
    if (made > 0) sounds.playSound(SUCCESS_SOUND, 1);
    gd.angler.checkYihuoHint();
  }
}
