import { Item } from '../../config/item';
import { lists, named, numbers, setting } from '../../config/setting';
import { dragonBones } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { BagModel } from '../../net/modules/BagModel';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import { cellRecord } from '../../ui/item/CellRecord';
import { OWN_WORN } from '../../ui/item/EquipItemRender';
import { costLine } from '../../ui/item/UseConsumptionOb';
import { rowAt } from '../../ui/item/wornPieces';
import { canTakePill, pillGains, pillLimit } from '../../util/pills';
import { BONE_PILL, takesBonePills } from '../gates';
import { ringParts, SlotWindow } from './SlotWindow';

const SLOTS = [544, 543, 550, 549, 545, 546, 547, 548];
const { parts: ring, ...size } = ringParts('double-dragon', SLOTS.length, { w: 0, h: 56 });
const STAGE = ring.img_stage;
const PANEL = { w: STAGE.w - 16, h: 262 };

const RoleLongGuPopSkin = skin('RoleLongGuPopSkin', {
  frame: 'dialog',
  title: '龙骨',
  ...size,
  parts: {
    ...ring,
    model_grp: { at: [STAGE.at[0] + STAGE.w / 2, STAGE.at[1] + ring.list_equip.h / 2], touch: false },
    btn_up: { at: [STAGE.at[0] + STAGE.w - 128, STAGE.at[1] + STAGE.h + 12], text: '龙骨丹', look: 'next', w: 128 },
    grp_up: { at: [STAGE.at[0] + 8, STAGE.at[1] + 40], ...PANEL, visible: false },
    up_bg: { kind: 'image', in: 'grp_up', source: 'ui:tip.0', ...PANEL },
    up_title: { kind: 'label', in: 'grp_up', at: [20, 18], style: 'heading', text: '龙骨丹' },
    up_btn_close: { kind: 'button', in: 'grp_up', look: 'close', at: [PANEL.w - 46, 8] },
    up_item: { kind: 'item', in: 'grp_up', at: [20, 52] },
    up_lab_att: { kind: 'label', in: 'grp_up', at: [92, 54], w: PANEL.w - 108, pitch: 23, wrap: true },
    up_lab_max: { kind: 'label', in: 'grp_up', at: [20, 168] },
    up_use: { kind: 'cost', in: 'grp_up', at: [20, 210] },
    up_btn_up: { kind: 'button', in: 'grp_up', at: [PANEL.w - 116, 202], look: 'main', text: '服用', w: 100 },
  },
});

/** What the dragon bones form together, by the lowest step among them. */
const forms = setting(340002, lists('&', named('lowest#highest#effect', numbers())));

/** The dragon bones: what they form together, and the pills that strengthen them. */
export class RoleLongGuPop extends withSkin(SlotWindow, RoleLongGuPopSkin) {
  private effectId = 0;
  private model: UISceneEffectAnimation | null = null;
  private pill = BONE_PILL;

  constructor() {
    super({ slots: SLOTS });
  }

  protected override myCreated(): void {
    super.myCreated();
    this.grp_up.touchArea = true;
    this.addAutoEventListener(() => this.openUpPannel(BONE_PILL), this.btn_up);
    this.addAutoEventListener(() => BagModel.ins().send73(this.pill, 1), this.up_btn_up);
    this.addAutoEventListener(() => {
      this.grp_up.visible = false;
    }, this.up_btn_close);

    const showPills = () => {
      if (this.grp_up.visible) this.openUpPannel(this.pill);
      this.checkUpHint();
    };
    this.hear(gd.bag, { pills: showPills, items: showPills });
  }

  override refr(): void {
    super.refr();
    const [item] = dragonBones.toldTo(this);
    if (item) this.openUpPannel(item);
    this.checkUpHint();
  }

  protected override fill(): void {
    super.fill();
    this.updateModel();
  }
  /** The lowest worn piece decides which dragon they form. */
  private updateModel(): void {
    const steps = SLOTS.flatMap(slot => rowAt(slot, this.wearer)?.[Item.step] ?? []);
    const lowest = steps.length ? Math.min(...steps) : 0;
    const [, , effectId = 0] = forms().find(([first, last]) => first! <= lowest && lowest <= last!) ?? [];
    if (effectId === this.effectId) return;
    this.effectId = effectId;
    this.model?.die();
    this.model = effectId ? new UISceneEffectAnimation() : null;
    this.model?.init(this.model_grp, effectId, 75);
  }

  private checkUpHint(): void {
    this.btn_up.visible = this.wearer === OWN_WORN && takesBonePills();
    this.updateHint(this.btn_up, canTakePill(BONE_PILL));
  }

  private openUpPannel(pill: number): void {
    this.pill = pill;
    this.grp_up.visible = true;
    this.up_title.text = cm.item[pill]?.[Item.name];
    this.up_item.data = cellRecord(pill);
    this.up_lab_att.html = pillGains(pill);
    this.up_lab_max.html = pillLimit(pill);
    this.up_use.data = costLine(`${pill}#1`, { priceOnly: true });
    this.updateHint(this.up_btn_up, canTakePill(pill));
  }
}
