import { rowsOf } from '../../config/cm';
import type { TitleStrengRow } from '../../config/rows';
import { hubPage } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { title_type } from '../../core/title_type';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { TitleModel } from '../../net/modules/TitleModel';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import { slots } from '../../ui/growthSlots';
import { CostComponent } from '../../ui/item/CostComponent';
import { pictureOr } from '../../ui/looks/lookPicture';
import { pictureCell } from '../../ui/pictureCell';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { badgeDetail } from '../doors';
import { wornLook } from '../looks/wornLooks';
import { badgeText, NEXT, NOW, starsOf, starText } from './badgeText';
import { type Badge, HuijiRender } from './HuijiRender';

/** A badge and the gap after it. */
const PITCH = 115;
const SHOWN = 3;
const STAGE = { w: 430, h: 330 };
const SIDE = STAGE.w + 14;
const SIDE_SIZE = { w: 380, h: 430 };
const arrow = { look: 'bare', iconSize: 26, w: 44, h: 44 } as const;

const HuijiNewPopSkin = skin('HuijiNewPopSkin', {
  w: 824,
  h: 508,
  parts: {
    btn_left: { at: [0, 22], icon: 'ui:arrow.left', ...arrow },
    btn_right: { at: [STAGE.w - 44, 22], icon: 'ui:arrow.right', ...arrow },
    scro_badges: { at: [44, 0], sideways: true, w: SHOWN * PITCH, h: 92 },
    list_badges: { in: 'scro_badges', cell: HuijiRender, layout: horizontal({ gap: PITCH - 80, padding: 6 }) },
    img_stage: { at: [0, 100], source: 'ui:stage', ...STAGE, touch: false },
    img_badge: { at: [STAGE.w / 2 - 60, 180], w: 120, h: 120, touch: false },
    grp_eff: { at: [0, 100], ...STAGE, touch: false },
    bit_title: { at: [STAGE.w / 2 - 110, 112], w: 220, h: 40, touch: false },
    lab_level: { at: [0, 350], w: STAGE.w, align: 'center', style: 'heading', stroke: 1.5 },
    list_stars: { at: [56, 384], cell: pictureCell(28), layout: horizontal({ gap: 4 }), touch: false },
    img_side: { at: [SIDE, 0], source: 'ui:inset', ...SIDE_SIZE },
    lab_now: { ...slots.gainsHeading, at: [SIDE + 14, 14] },
    txt_gains: { ...slots.gains, at: [SIDE + 14, 48], w: SIDE_SIZE.w - 28, h: SIDE_SIZE.h - 58 },
    img_rule: { at: [0, 442], source: 'ui:rule', w: 824, h: 2 },
    grp_cost: { at: [4, 470], w: 400, h: 30 },
    btn_attr: { at: [448, 460], look: 'quiet', text: '详 情', w: 112 },
    btn_wear: { at: [576, 460], look: 'next', w: 112 },
    btn_up: { at: [704, 460], look: 'main', text: '升 星', w: 120 },
  },
});

const STARS = ['sz_star_2', 'sz_star_0', 'sz_star_1'];
const HOLLOW = 'icon_lvse_00';
const TEN = 10;
const TITLE = 62;
const BADGE_ICON = 9;
const GLIDE = 200;

/** The pictures of ten stars: each round of ten has a colour of its own. */
function starPictures(level: number): string[] {
  const round = Math.floor(level / TEN);
  const below = round === 0 ? HOLLOW : STARS[round % STARS.length]!;
  return Array.from({ length: TEN }, (_, star) => (star < level % TEN ? STARS[(round + 1) % STARS.length]! : below));
}

/** Badges are worn like other appearances, and rise star by star. */
export class HuijiNewPop extends withSkin(UIBase, HuijiNewPopSkin) {
  private body = 1;
  private cost!: CostComponent;
  private effect: UISceneEffectAnimation | null = null;

  protected override myCreated(): void {
    this.cost = new CostComponent(this.grp_cost);
    this.listen(this.list_badges, 'change', () => this.showBadge());
    this.listen(this.scro_badges, 'scroll', () => this.showArrows());
    this.addAutoEventListener(() => this.scroll(-PITCH), this.btn_left);
    this.addAutoEventListener(() => this.scroll(PITCH), this.btn_right);
    this.addAutoEventListener(this.wear, this.btn_wear);
    this.addAutoEventListener(this.raise, this.btn_up);
    this.addAutoEventListener(() => badgeDetail.open(cm.title[this.titleId]!), this.btn_attr);

    this.hear(gd.fame, { titles: this.showBadge, titleWorn: this.showBadge, titleTakenOff: this.showBadge, badges: this.showBadge });
    this.hear(gd.player, { badge: this.showBadge });
    this.hear(gd.bag, { items: () => this.cost.update() });
    this.hear(gd.angler, { hints: this.showHints });
  }

  override refr(): void {
    this.body = hubPage.toldTo(this)[2] || 1;
    const badges = Object.keys(cm.titleStreng[1] ?? {}).flatMap((titleId): Badge[] => {
      const [row] = rowsOf(starsOf(Number(titleId)));
      return row && Logic.checkCondition(row.showCondition) ? [{ row, body: this.body }] : [];
    });
    this.list_badges.data = badges;
    this.list_badges.selectedIndex = badges.length > 0 ? 0 : -1;
    this.showArrows();
    this.showBadge();
  }

  private get titleId(): number {
    return this.list_badges.selectedItem?.row.title ?? 0;
  }
  private get level(): number {
    const badges = this.body === 1 ? gd.fame.huijiArr : gd.fame.heroHuijiArr;
    return badges.find(({ titleId }) => titleId === this.titleId)?.level ?? 0;
  }
  private get next(): TitleStrengRow | undefined {
    return starsOf(this.titleId)[this.level + 1];
  }
  private get isWorn(): boolean {
    return this.body === 1 && this.titleId > 0 && wornLook(title_type.huiji) === this.titleId;
  }

  // The strip of badges

  private scroll(by: number): void {
    this.scro_badges.glideTo({ h: this.scro_badges.scrollH + by }, GLIDE);
  }
  private showArrows(): void {
    const at = this.scro_badges.scrollH;
    const isLong = this.list_badges.data.length > SHOWN;
    this.btn_left.visible = isLong && at > 0;
    this.btn_right.visible = isLong && at < this.scro_badges.maxH;
  }

  // The chosen badge

  private showBadge(): void {
    const { titleId, level, next, isWorn } = this;
    const title = cm.title[titleId];
    const now = starsOf(titleId)[level];
    const own = title && titleId in gd.fame.titleDic ? badgeText(title.attribute, title.percentage, NOW) : '';
    const gains = now ? starText(now, NOW) : own;
    this.txt_gains.tellStep(gains, next && starText(next, NEXT), { none: '未获得徽记', highest: '已满星' });
    this.list_stars.data = starPictures(level);
    this.lab_level.text = level > 0 ? `${Logic.SectionToChinese(level)}星` : '';
    this.bit_title.caption = title?.name ?? '';
    this.bit_title.source = pictureOr(titleId, TITLE, 'ui:title');
    this.btn_wear.visible = !!title && Logic.checkCondition(this.body === 1 ? next?.condition : next?.condition1);
    this.btn_wear.label = isWorn ? '卸 下' : '装 备';
    this.btn_up.visible = !!next;
    this.cost.setCost(next?.cost ?? '空');
    this.showEffect(title?.specially ?? 0);
    this.showHints();
  }

  private showEffect(effectId: number): void {
    this.effect?.die();
    this.effect = new UISceneEffectAnimation().setPosition(STAGE.w / 2, STAGE.h / 2);
    this.effect.init(this.grp_eff, effectId);
    const { icon } = this.list_badges.selectedItem?.row ?? {};
    this.img_badge.source = this.effect.animal || !icon ? null : ResUrl.url(String(icon), BADGE_ICON);
  }

  private showHints(): void {
    for (const cell of this.list_badges.cells as HuijiRender[]) cell.showHint();
    this.updateHint(this.btn_up, this.next && gd.angler.checkOneHuiji(this.titleId, this.body), this.btn_up.width - 8);
  }

  private wear(): void {
    if (this.isWorn) TitleModel.ins().send8(this.titleId);
    else TitleModel.ins().send6(this.titleId);
  }
  private raise(): void {
    const { next } = this;
    if (!next) return ncm.err('已达最大等级');
    if (!Logic.checkCondition(next.condition)) return ncm.err(Logic.getConditionListShow(next.condition));
    if (this.cost.satisfied(true)) TitleModel.ins().send21(next.title);
  }
}
