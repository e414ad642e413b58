import type { FashenlvRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { places } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { PAGE, STAGE } from '../../ui/growthSlots';
import { helpKey, offerHelp } from '../../ui/help';
import { EquipItemRender, OWN_WORN } from '../../ui/item/EquipItemRender';
import { WornTaps } from '../../ui/item/WornTaps';
import { slotRecord } from '../../ui/item/wornPieces';
import { buffIcon, buffWords } from '../../ui/tellOnTap';
import { bladeMaster } from '../doors';
import { TrackPage, trackParts } from './TrackPage';
import { TRACK } from './trackTable';

const [LEFT, RIGHT, TOP, PITCH] = [8, STAGE.w - 68, 88, 68];
/** Slots stand on both sides of the picture, from the top. */
const sides = (rows: number) =>
  places(Array.from({ length: 2 * rows }, (_, i) => [i < rows ? LEFT : RIGHT, TOP + PITCH * (i % rows)] as const));

const slotParts = {
  ...trackParts,
  list_slots: { cell: EquipItemRender, layout: sides(3) },
  btn_help: { ...helpKey, at: [STAGE.w - 46, 6] },
} as const;

const SlotTrackSkin = skin('SlotTrackSkin', { ...PAGE, parts: slotParts });

const RULES = { text: 9907 };

/** A track with pieces of its own around the picture. */
class SlotTrackPage extends withSkin(TrackPage, SlotTrackSkin) {
  protected readonly slots: readonly number[] = [];

  protected override myCreated(): void {
    super.myCreated();
    new WornTaps(this).onLists(this.list_slots);
    offerHelp(this, this.btn_help, RULES.text);

    this.hear(gd.player, { worn: this.showPieces });
  }
  override refr(): void {
    super.refr();
    this.showPieces();
  }
  private showPieces(): void {
    this.list_slots.data = this.slots.map(slot => slotRecord(slot, OWN_WORN));
  }
}

const GuardSkin = skin('GuardSkin', { ...PAGE, parts: { ...slotParts, grp_figure: { ...STAGE, touch: false } } });

/** The guard, seen around the player. */
export class GuardPanel extends withSkin(SlotTrackPage, GuardSkin) {
  override readonly FsType = TRACK.guard;
  protected override readonly slots = [491, 492, 493, 494, 495, 496];
  private figure!: StandingFigure;
  private guardian = -1;

  protected override myCreated(): void {
    super.myCreated();
    this.figure = new StandingFigure(this.grp_figure, STAGE.w / 2, 340);
  }
  protected override showLevel(): void {
    super.showLevel();
    this.img_picture.visible = false;
    const guardian = Number(this.curCfg?.showeffect) || 0;
    if (guardian === this.guardian) return;
    this.guardian = guardian;
    this.figure.showWorn({ guardian });
  }
  /** It belongs to the figure. */
  protected override effectOf(): number {
    return 0;
  }
}

const ShengJianSkin = skin('ShengJianSkin', {
  ...PAGE,
  parts: {
    ...slotParts,
    list_slots: { ...slotParts.list_slots, layout: sides(2) },
    bit_buff: { at: [14, 334], w: 48, h: 48 },
    lab_inactive: { at: [4, 314], w: 68, align: 'center', size: 13, stroke: 1, text: '未激活' },
    txt_buff: { at: [72, 334], w: 264, h: 56, wrap: true, stroke: 1, pitch: 19, valign: 'middle' },
    btn_rank: { at: [12, 12], text: '剑魂共鸣', look: 'next', w: 104, h: 36 },
  },
});

/** The holy sword: its levels grant buffs, and its ranks more of them. */
export class ShengJianPanel extends withSkin(SlotTrackPage, ShengJianSkin) {
  override readonly FsType = TRACK.holySword;
  protected override readonly slots = [977, 978, 979, 980];

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => bladeMaster.open(), this.btn_rank);

    this.hear(gd.fashen, { ranks: this.showRankHint });
  }
  protected override showLevel(): void {
    super.showLevel();
    const next: FashenlvRow | undefined = cm.fashenlv[this.FsType]?.[this.level + 1];
    const isActive = !!this.curCfg?.buff;
    const buff = this.curCfg?.buff || next?.buff || 0;
    this.bit_buff.source = buffIcon(buff);
    this.bit_buff.filter = isActive ? null : 'grey';
    this.lab_inactive.visible = buff > 0 && !isActive;
    this.txt_buff.html = buffWords(buff);
    this.showRankHint();
  }
  private showRankHint(): void {
    this.updateHint(this.btn_rank, gd.angler.shengJianGMHint, this.btn_rank.width - 8);
  }
}
