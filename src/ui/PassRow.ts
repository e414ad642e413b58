import { horizontal } from '../engine/layouts';
import { type Part, skin, withSkin } from '../engine/skin';
import { type PassRecord, SmallPassItem } from './item/ActivityMiling1Item';
import { UIEffect } from './marks';
import { type GoalFace, type RewardItem, RewardRow, rewardRowParts } from './RewardRow';

/** A level of a pass: besides its free rewards it has those that the pass unlocks. */
export interface PassItem extends RewardItem {
  paid: readonly PassRecord[];
  /** Where the free rewards are claimed with a button of their own. */
  free?: GoalFace & { tap?(): void };
}

const cells = { cell: SmallPassItem, layout: horizontal({ gap: 4 }) } as const;
export const passRowParts = {
  ...rewardRowParts,
  txt_limit: { ...rewardRowParts.txt_limit, w: 152 },
  bar_jindu: { ...rewardRowParts.bar_jindu, w: 82 },
  txt_jindu: { ...rewardRowParts.txt_jindu, at: [104, 43] },
  scro_item: { ...rewardRowParts.scro_item, at: [176, 15], w: 104, h: 48 },
  list_item: { in: 'scro_item', ...cells },
  scro_paid: { at: [300, 15], w: 176, h: 48, sideways: true },
  list_paid: { in: 'scro_paid', ...cells },
} as const satisfies Record<string, Part>;

/** A level whose button claims everything. */
export class PassRow extends withSkin(RewardRow, skin('PassRowSkin', { frame: 'row', w: 604, h: 78, parts: passRowParts })) {
  protected override get item(): PassItem | undefined {
    return this.data as PassItem | undefined;
  }

  protected override showRewards(rewards: readonly PassRecord[]): void {
    this.list_item.data = rewards;
    this.list_paid.data = this.item?.paid ?? [];
    this.list_paid.alpha = this.item?.status === 2 ? 0.6 : 1;
  }
}

export const kaoshangParts = {
  ...passRowParts,
  txt_limit: { ...passRowParts.txt_limit, at: [12, 14], w: 124 },
  bar_jindu: { ...passRowParts.bar_jindu, at: [12, 48], w: 56 },
  txt_jindu: { ...passRowParts.txt_jindu, at: [74, 43], w: 60 },
  scro_item: { ...passRowParts.scro_item, at: [140, 15], w: 100 },
  btn_recyNor: { at: [246, 21], w: 76, h: 36, look: 'main' },
  scro_paid: { ...passRowParts.scro_paid, at: [338, 15], w: 152 },
  btn_get: { ...passRowParts.btn_get, at: [498, 21], w: 96, h: 36 },
  txt_ylq: { ...passRowParts.txt_ylq, at: [498, 19], w: 96 },
  img_ylq: { ...passRowParts.img_ylq, at: [504, 18] },
} as const satisfies Record<string, Part>;

/** A level with a button for each side. */
export class KaoshangRender extends withSkin(PassRow, skin('KaoshangRenderSkin', { frame: 'row', w: 604, h: 78, parts: kaoshangParts })) {
  private readonly freeGlow = new UIEffect();

  protected override createChildren(): void {
    super.createChildren();
    this.btn_recyNor.on('tap', () => this.item?.free?.tap?.());
  }

  protected override dataChanged(): void {
    super.dataChanged();
    const { status, button = '' } = this.item?.free ?? { status: 4 };
    this.btn_recyNor.label = button;
    this.btn_recyNor.enabled = status === 1;
    this.freeGlow.setEff(this.btn_recyNor, status === 1 ? UIEffect.BUTTON_EFF_RED : null);
    if (status === 1) this.shining = true;
  }
}
