import { type Cell, rowsOf } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { Group } from '../../engine/Group';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { TitleModel } from '../../net/modules/TitleModel';
import { hasFiles } from '../../scene/effects/playEffect';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import type { MergesuitRow } from '../../tips/rows';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { OWN_WORN } from '../../ui/item/EquipItemRender';
import { pieceAt, wearerOf } from '../../ui/item/wornPieces';
import { PopUpBase } from '../../ui/PopUpBase';
import { SIDE_TABS, SideTab, type SideTabRecord } from '../../ui/SideTab';
import { gainLines } from '../../util/gains';
import { Html } from '../../util/Html';

declare module '../../tips/rows' {
  interface MergesuitRow {
    id: number;
    /** The suit, and the star level that its pieces need. */
    group: number;
    type_name?: string;
    /** The effect that shows the suit, for each sex. */
    effects?: Cell;
    /** Appearances of clothes and weapon. */
    model?: Cell;
  }
}

/** A suit with its tiers, as a tab. */
interface Suit extends SideTabRecord {
  group: number;
  tiers: MergesuitRow[];
}

/** The suits by their star level. */
function suits(): Suit[] {
  const found: Suit[] = [];
  for (const row of rowsOf(cm.mergesuit).sort((a, b) => a.group - b.group || a.id - b.id)) {
    if (found.at(-1)?.group !== row.group) found.push({ title: row.type_name, group: row.group, tiers: [] });
    found.at(-1)!.tiers.push(row);
  }
  return found;
}

const RoleLunHuiPopSkin = skin('RoleLunHuiPopSkin', {
  frame: 'dialog',
  title: '轮回',
  w: 760,
  h: 520,
  parts: {
    itemList: { kind: 'list', at: [16, 60], w: SIDE_TABS, h: 444, scroll: 'down', cell: SideTab, layout: vertical({ gap: 6 }) },
    img_ground: { at: [140, 60], source: 'ui:inset', w: 324, h: 444 },
    scro_text: { at: [154, 72], w: 300, h: 420 },
    grp_text: { in: 'scro_text' },
    lab_att: { in: 'grp_text', w: 296, pitch: 23, wrap: true },
    img_stage: { at: [472, 60], source: 'ui:stage', w: 272, h: 444, touch: false },
    grp_figure: { at: [608, 320], touch: false },
    grp_model: { at: [608, 320], touch: false },
    lab_tip: { at: [484, 452], w: 248, align: 'center', wrap: true, stroke: 1.5, color: '#F4EAD3' },
    img_sel: { kind: 'check', at: [548, 460], text: '幻化套装外观' },
  },
});

const REACHED = 0xffe400;
const MISSING = 0xb2b2b2;

/** The suits of rebirth: what each tier does, and the look that a whole suit gives. */
export class RoleLunHuiPop extends withSkin(PopUpBase, RoleLunHuiPopSkin) {
  private wearer = OWN_WORN;
  private model: UISceneEffectAnimation | null = null;
  /** Wears the looks of the suit while the operator has no effect for it. */
  private figure!: StandingFigure;
  /** Appearances of clothes and weapon that the reached tier gives. */
  private looks: number[] = [];

  protected override myCreated(): void {
    this.figure = new StandingFigure(this.grp_figure as Group, 0, 80, 1.2);
    this.listen(this.itemList, 'change', () => this.showSuit());
    this.addAutoEventListener(this.changeLook, this.img_sel);

    this.hear(gd.fame, { titleWorn: this.showSuit, titleTakenOff: this.showSuit });
  }

  override refr(): void {
    this.wearer = wearerOf(this);
    this.itemList.data = suits();
    this.itemList.selectedIndex = 0;
    this.showSuit();
  }

  private showSuit(): void {
    const rows = (this.itemList.selectedItem as Suit | undefined)?.tiers;
    if (!rows) return;
    const count = this.countPieces(rows.at(-1)!);
    const full = Math.max(...rows.map(row => row.num));
    const shown = rows.findLast(row => count >= row.num) ?? rows[0]!;
    this.showText(rows, count, full);
    this.model?.die();
    const effect = splitNum(shown.effects)[gd.player.sex - 1];
    const row = cm.effect[effect ?? 0];
    this.looks = splitNum(shown.model);
    this.model = row && hasFiles(row) ? new UISceneEffectAnimation() : null;
    this.model?.init(this.grp_model, effect!);
    this.grp_figure.visible = !this.model;
    const [fashionId, weaponId] = this.looks;
    this.figure.showWorn({ fashionId, weaponId });
    const isOwn = this.wearer === OWN_WORN;
    this.lab_tip.visible = isOwn && count < full;
    this.img_sel.visible = isOwn && count >= full;
    this.img_sel.selected = this.wearsLook;
  }

  /** Pieces count from the star level on that the suit asks for. */
  private countPieces({ subType, group }: MergesuitRow): number {
    return splitNum(subType).filter(slot => {
      const { extraType, extraValue } = pieceAt(slot, this.wearer) ?? {};
      return (cm.star[gd.bag.getStarArmId(extraType, extraValue)]?.starlv ?? 0) >= group;
    }).length;
  }

  private showText(rows: readonly MergesuitRow[], count: number, full: number): void {
    const { suit_name = '' } = rows.at(-1)!;
    const tier = (row: MergesuitRow): string => {
      const color = count >= row.num ? REACHED : MISSING;
      const buff = cm.buff[row.buffid ?? 0]?.tipstxt ?? '';
      const gain = [gainLines(row.att, row.percentage, color, color), row.desc2 && Html.str(row.desc2, color)].filter(Boolean).join('\n');
      return `\n${row.desc1 ?? ''}\n${gain}${count >= row.num ? buff : Html.inOneColor(buff, MISSING)}`;
    };
    const head = Html.str(suit_name, 0xff0000) + Html.str(`(${count}/${full})`, 0x28ef01);
    this.lab_att.html = ['仅生效最高套装属性', head, ...rows.map(tier)].join('\n');
    this.scro_text.scrollV = 0;
    const isLast = this.itemList.selectedIndex === this.itemList.data.length - 1;
    this.lab_tip.text = `激活十件${suit_name}${isLast ? '' : '以上'}装备可幻化外观`;
  }

  private get wearsLook(): boolean {
    const [clothes, weapon] = this.looks;
    return Boolean(clothes) && gd.player.fashionId === clothes && gd.player.weaponId === weapon;
  }
  /** Puts the suit's clothes and weapon on, or takes them off. The box shows what the zone answers. */
  private changeLook(): void {
    const { wearsLook } = this;
    this.img_sel.selected = wearsLook;
    if (!this.looks[0]) return;
    for (const look of this.looks) {
      if (wearsLook) TitleModel.ins().send8(look);
      else TitleModel.ins().send6(look);
    }
  }
}
