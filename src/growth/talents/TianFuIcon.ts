import type { TianfRow } from '../../config/rows';
import { DirectionType } from '../../core/DirectionType';
import { cm, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { ItemRenderer } from '../../engine/List';
import { type Part, skin, withSkin } from '../../engine/skin';
import { Action } from '../../scene/AnimationType';
import { UIMonsterAnimation } from '../../scene/preview/UIMonsterAnimation';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import { talentLevels } from '../doors';

export const NODE = 46;
/** The panel that is one long chain: it has a page of its own. */
export const CHAIN_PAGE = 2;
export const CHAIN_PANEL = 3;
const TALENT_PICTURES = 72;
/** The chain runs in pairs from here on; these two are its end. */
const FIRST_PAIR = 31;
const LAST_PAIR = [53, 54];

export const talentPicture = (icon: unknown): string => ResUrl.url(String(icon ?? ''), TALENT_PICTURES);

const nodeParts = {
  img_disc: { source: 'ui:disc', w: NODE, h: NODE },
  txt_level: { at: [-17, NODE - 2], w: 80, align: 'center', size: 16, stroke: 1.5 },
  img_red: { at: [NODE - 12, -2], source: 'h_hint', w: 13, h: 13, visible: false, touch: false },
} as const satisfies Record<string, Part>;

const TianFuIconSkin = skin('TianFuIconSkin', {
  w: NODE,
  h: NODE,
  parts: { ...nodeParts, img_icon: { at: [5, 5], w: NODE - 10, h: NODE - 10 } },
});

/** What all nodes of a talent tree do: a tap opens their details. */
class TalentNode extends ItemRenderer<TianfRow> {
  /** Only the dot: what burns or moves goes on. */
  showHint(): void {}
  protected override createChildren(): void {
    this.on('tap', () => {
      const { cls, classify, group } = this.data ?? {};
      if (cls) talentLevels.open(null, cls, classify, group);
    });
  }
}

/** Whether a node wears a red dot. On the chain only its front does: the last node that could lead on. */
function nodeHint(row: TianfRow): boolean {
  const { cls, classify, group } = row;
  if (cls !== CHAIN_PAGE) return gd.tianf.checkTianFUpgrade(row);
  if (LAST_PAIR.includes(gd.tianf.getClsMaxGroup(cls, classify))) return group === gd.tianf.getClsFirstGroup(cls, classify);
  const next = group + (group >= FIRST_PAIR ? 2 : 1);
  const leadsOn = gd.tianf.getTianFLevel(cls, classify, next) > 0 || gd.tianf.checkTianFQianZhi(cls, classify, next)[0];
  return gd.tianf.checkTianFUpgrade(row) && (!cm.tianf[cls]?.[classify]?.[next] || !leadsOn);
}

/** A node with a picture; a full one burns. */
export class TianFuIcon extends withSkin(TalentNode, TianFuIconSkin) {
  private fire: NameMovieClip | null = null;

  protected override dataChanged(): void {
    const { data } = this;
    const { cls, classify, level, maxlevel, icon } = data;
    this.img_icon.source = talentPicture(icon);
    this.img_icon.filter = level ? null : 'grey';
    this.txt_level.text = `${level}/${maxlevel}`;
    this.showHint();
    this.burn(cls !== CHAIN_PAGE && level >= maxlevel ? `tianf_dian${classify}` : '');
  }

  override showHint(): void {
    this.img_red.visible = !!this.data && nodeHint(this.data);
  }

  private burn(name: string): void {
    this.fire?.dispose();
    this.fire = null;
    if (!name) return;
    this.fire = this.addChild(new NameMovieClip());
    const isFile = NameMovieClipResManager.Instance.hasFile(name);
    Object.assign(this.fire, isFile ? { x: -38, y: -79, scale: 1.1 } : { x: NODE / 2, y: NODE / 2 });
    NameMovieClipResManager.Instance.getMcByRes(name, this.fire);
    this.fire.additive = true;
    this.fire.play(-1);
  }
}

const TianFuBigIconSkin = skin('TianFuBigIconSkin', {
  w: NODE,
  h: NODE,
  parts: { ...nodeParts, group_model: { at: [7, 20], touch: false } },
});

/** A great node, which shows a creature. */
export class TianFuBigIcon extends withSkin(TalentNode, TianFuBigIconSkin) {
  private readonly figure = new UIMonsterAnimation();

  protected override dataChanged(): void {
    const { data } = this;
    this.figure.init(this.group_model, data.model ?? 0, Action.SHOW, DirectionType.DOWN);
    this.group_model.scale = 0.6;
    this.group_model.filter = data.level ? null : 'grey';
    this.txt_level.text = `${data.level}/${data.maxlevel}`;
    this.showHint();
  }
  override showHint(): void {
    this.img_red.visible = !!this.data && gd.tianf.checkTianFUpgrade(this.data);
  }
}
