import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { TitleModel } from '../../net/modules/TitleModel';
import { UIPlayerAnimation } from '../../scene/preview/UIPlayerAnimation';
import { ZWayGetOfWayItemRender } from '../../ui/dialogs/ZWayGetDialog';
import { helpKey, offerHelp } from '../../ui/help';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';
import { fameLevels } from '../doors';
import { showFameLevel } from './levelPicture';

const STAGE = { w: 230, h: 484 };
const SIDE_WIDTH = 360;
const SIDE = STAGE.w + 14;
/** What uncovers the bar when the next level is reached. */
const BAR = 224;

const FamePopSkin = skin('FamePopSkin', {
  w: 604,
  h: 484,
  parts: {
    img_stage: { source: 'ui:stage', ...STAGE, touch: false },
    lab_first: { at: [0, 16], w: STAGE.w, align: 'center', style: 'dim', stroke: 1.5, text: '威望第一人' },
    txt_first: { at: [0, 38], w: STAGE.w, align: 'center', style: 'heading', size: 21, stroke: 1.5 },
    img_first: { at: [40, 68], w: 150, h: 28 },
    grp_figure: { w: STAGE.w, h: STAGE.h, touch: false },
    lab_nobody: { at: [0, 220], w: STAGE.w, align: 'center', style: 'strong', stroke: 1.5, text: '虚位以待' },
    img_level: { at: [SIDE, 0], w: 150, h: 34 },
    btn_list: { at: [SIDE + 272, 0], text: '等级预览', look: 'quiet', w: 88, h: 34 },
    img_tips: { ...helpKey, at: [SIDE + 226, 0] },
    lab_power: { at: [SIDE, 46], style: 'dim', text: '战力' },
    txt_power: { at: [SIDE + 40, 42], style: 'number', align: 'left', size: 21 },
    bar_fame: { at: [SIDE, 80], w: BAR, h: 12 },
    txt_skill: { at: [SIDE, 104], w: SIDE_WIDTH, h: 42, wrap: true, pitch: 20, color: '#E59BFF' },
    img_ground: { at: [SIDE, 152], source: 'ui:inset', w: SIDE_WIDTH, h: 148 },
    txt_attr: { at: [SIDE + 14, 162], w: 330, pitch: 25, size: 15 },
    lab_ways: { at: [SIDE, 312], style: 'heading', text: '获取途径' },
    list_ways: {
      at: [SIDE, 340],
      w: SIDE_WIDTH,
      h: 144,
      scroll: 'down',
      cell: ZWayGetOfWayItemRender,
      layout: tile({ columns: 2, gap: 8 }),
    },
  },
});

const FAME = 19;
const SKILL_TEXT = 113;
const RULES = 58;
const SLOT = { weapon: 1, helmet: 4, clothes: 5, veil: 406, hat: 414, second: 415 };
const FIGURE = { scale: 1.2, feet: [229, 280], at: [115, 420] } as const;

/** Fame: the level of the role, what it gives and how to earn more; beside it who has the most. */
export class FamePop extends withSkin(UIBase, FamePopSkin) {
  private figure!: UIPlayerAnimation;

  protected override myCreated(): void {
    this.figure = new UIPlayerAnimation(this.grp_figure);
    this.list_ways.selectable = false;
    Object.assign(this.bar_fame.labelDisplay, { x: BAR + 10, width: SIDE_WIDTH - BAR - 10, align: 'left' });
    this.addAutoEventListener(() => fameLevels.open(), this.btn_list);
    offerHelp(this, this.img_tips, RULES);

    this.hear(gd.fame, { fame: this.showLevel });
    this.hear(gd.bag, { money: this.showProgress });
  }

  override refr(): void {
    this.txt_power.text = 0;
    this.list_ways.data = Logic.getToldWays(cm.wayGeter[cm.item[FAME]?.[Item.wayGeter] ?? 0]);
    this.showLevel();
    TitleModel.ins().send2();
  }

  private showLevel(): void {
    const { level = 0 } = gd.fame;
    const row = cm.fame[level];
    showFameLevel(this.img_level, level);
    this.txt_power.text = row?.value ?? 0;
    this.txt_skill.html = row ? Lang.getId(SKILL_TEXT, Math.round((row.skillParam ?? 0) / 100)) : '';
    this.txt_attr.html = CommonUtils.getUIShowAttr(row?.attribute) || '暂无属性';
    this.showProgress();
    this.showFirst();
  }

  /** Towards the next level, or within the last one. */
  private showProgress(): void {
    const { level = 0 } = gd.fame;
    const needed = (cm.fame[level + 1] ?? cm.fame[level])?.needExp ?? 0;
    const held = gd.bag.fame ?? 0;
    this.bar_fame.value = needed > 0 ? held / needed : 0;
    this.bar_fame.labelDisplay.text = `${held}/${needed}`;
  }

  private showFirst(): void {
    const { fameInfo } = gd.fame;
    const isThere = !!fameInfo?.roleName;
    for (const part of [this.img_first, this.grp_figure]) part.visible = isThere;
    this.lab_nobody.visible = !isThere;
    this.txt_first.text = fameInfo?.roleName ?? '';
    if (!fameInfo || !isThere) return;
    showFameLevel(this.img_first, fameInfo.firstRoleLevel);
    const worn = new Map(present(fameInfo.equipmentList).map(id => [cm.item[id]?.[Item.slot], id]));
    const at = (slot: number): number => worn.get(slot) ?? 0;
    const { sex, fashionCloth, fashionWeapon, petFashion } = fameInfo;
    const { scale, feet, at: place } = FIGURE;
    const head = at(SLOT.hat) || at(SLOT.helmet);
    const pieces = [at(SLOT.weapon), at(SLOT.clothes), at(SLOT.second), head, at(SLOT.veil)] as const;
    this.figure.init2(sex, ...pieces, fashionCloth, fashionWeapon, scale, petFashion);
    Object.assign(this.figure, { x: place[0] - feet[0] * scale, y: place[1] - feet[1] * scale });
  }
}
