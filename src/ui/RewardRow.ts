import { ItemRenderer } from '../engine/List';
import { horizontal } from '../engine/layouts';
import { type Part, skin, withSkin } from '../engine/skin';
import { Html } from '../util/Html';
import { Lang } from '../util/Lang';
import { getCol, ink } from '../util/logic/colours';
import { BagEquipRender } from './item/BagEquipRender';
import type { CellRecord } from './item/CellRecord';
import { BagEquipRender48 } from './item/cells';
import { UIEffect } from './marks';

/** What a goal offers: 0 nothing yet, 1 its reward, 2 claimed, 3 others were faster, 4 not at this time, 99 a way to it. */
export type GoalStatus = 0 | 1 | 2 | 3 | 4 | 99;
export interface GoalFace {
  status: GoalStatus;
  /** On the button, or else beside where it would be, in a numbered colour. */
  button?: string;
  side?: string;
  color?: number;
  /** On the seal of what was claimed. */
  seal?: string;
}
const REACHED = 50;
const CELL = 66;
/** From this many rewards on they scroll. */
const MANY = 5;
const STRIP = 281;

export const rewardRowParts = {
  txt_limit: { at: [16, 14], w: 176, h: 26, style: 'strong', valign: 'middle' },
  bar_jindu: { at: [16, 48], w: 76, h: 10 },
  txt_jindu: { at: [98, 43], w: 92, h: 20, valign: 'middle' },
  scro_item: { at: [202, 9], w: STRIP, h: 60, sideways: true },
  list_item: { in: 'scro_item', cell: BagEquipRender, layout: horizontal({ gap: CELL - 60 }) },
  btn_get: { at: [488, 19], w: 104, h: 40, look: 'main' },
  txt_ylq: { at: [488, 19], w: 104, h: 40, align: 'center', valign: 'middle' },
  img_ylq: { source: 'ui:seal', at: [498, 18], w: 84, h: 42, touch: false },
} as const satisfies Record<string, Part>;

/** The same on half of a page. */
export const HALF = 298;
export const halfRowParts = {
  ...rewardRowParts,
  txt_limit: { ...rewardRowParts.txt_limit, at: [10, 8], w: 56, size: 14 },
  scro_item: { ...rewardRowParts.scro_item, at: [68, 8], w: 154, h: 48 },
  list_item: { ...rewardRowParts.list_item, cell: BagEquipRender48, layout: horizontal({ gap: 4 }) },
  btn_get: { ...rewardRowParts.btn_get, at: [226, 15], w: 66, h: 34 },
  txt_ylq: { ...rewardRowParts.txt_ylq, at: [226, 15], w: 66, h: 34 },
  img_ylq: { ...rewardRowParts.img_ylq, at: [224, 14], w: 70, h: 36 },
} as const satisfies Record<string, Part>;

const RewardRowSkin = skin('RewardRowSkin', { frame: 'row', w: 604, h: 78, parts: rewardRowParts });

/** The look of a row with rewards: what to do, how far the player is, what it brings, and a button that claims it. */
export abstract class RewardCell extends withSkin(ItemRenderer<unknown>, RewardRowSkin) {
  status: GoalStatus = 0;
  private readonly effect = new UIEffect();

  protected override createChildren(): void {
    this.btn_get.on('tap', this.onClickHandler, this);
  }

  protected abstract onClickHandler(): void;

  protected showRewards(rewards: readonly CellRecord[]): void {
    this.list_item.data = rewards;
    if (this.width > HALF) this.scro_item.width = rewards.length < MANY ? CELL * rewards.length : STRIP;
  }

  protected showCount(now: number, target: number): void {
    this.bar_jindu.value = now / Math.max(1, target);
    this.bar_jindu.color = now < target ? 'F4C566' : '5FBF6A';
    this.txt_jindu.text = `${Html.amount(now)}/${Html.amount(target)}`;
    this.txt_jindu.color = target > now ? ink.bad : ink.good;
  }

  protected showFace({ status, button, side = '', color = REACHED, seal = '已领取' }: GoalFace): void {
    this.status = status;
    this.shining = status === 1;
    this.img_ylq.visible = status === 2;
    this.img_ylq.caption = seal;
    this.txt_ylq.visible = button === undefined && status !== 2;
    this.txt_ylq.text = Lang.get(side);
    this.txt_ylq.color = getCol(color);
    this.btn_get.visible = button !== undefined;
    this.btn_get.label = Lang.get(button ?? '');
    this.btn_get.enabled = status !== 4;
    this.btn_get.setLook(status === 99 ? 'next' : 'main');
    for (const part of [this.txt_limit, this.bar_jindu, this.txt_jindu, this.list_item]) part.alpha = status === 2 ? 0.6 : 1;
    this.effect.setEff(this.btn_get, status === 1 ? UIEffect.BUTTON_EFF_RED : null);
  }
}

/** What a row says and does. Texts are rich. */
export interface RewardItem extends GoalFace {
  text: string;
  /** Below the text: how far the player is, or some more words. */
  progress?: readonly [now: number, target: number];
  note?: string;
  rewards: readonly CellRecord[];
  tap?(): void;
}

/** A row with rewards for whatever a page makes of its tables. */
export class RewardRow extends RewardCell {
  private lineHeight = 0;
  /** Where a count stands, kept while words take its place. */
  private countPlace?: { x: number; width: number };

  protected get item(): RewardItem | undefined {
    return this.data as RewardItem | undefined;
  }

  protected override createChildren(): void {
    super.createChildren();
    this.lineHeight = this.txt_limit.height;
  }

  protected override dataChanged(): void {
    const { item } = this;
    if (!item) return;
    const { text, progress, note, rewards } = item;
    const alone = !progress && !note;
    this.txt_limit.style({ wrap: alone }).html = text;
    this.txt_limit.height = alone ? this.height - 2 * this.txt_limit.y : this.lineHeight;
    this.bar_jindu.visible = progress !== undefined;
    if (progress) {
      Object.assign(this.txt_jindu, this.countPlace);
      this.showCount(...progress);
    } else this.showNote(note);
    this.showRewards(rewards);
    this.showFace(item);
  }

  /** Words take the whole place of the progress. */
  private showNote(note = ''): void {
    this.countPlace ??= { x: this.txt_jindu.x, width: this.txt_jindu.width };
    this.txt_jindu.x = this.txt_limit.x;
    this.txt_jindu.width = this.txt_limit.width;
    this.txt_jindu.html = note;
  }

  protected override onClickHandler(): void {
    this.item?.tap?.();
  }
}
