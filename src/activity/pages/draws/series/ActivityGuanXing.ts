import { rowsOf } from '../../../../config/cm';
import { splitText } from '../../../../config/split';
import { cm, gd, ncm } from '../../../../core/live';
import type { Image } from '../../../../engine/Image';
import { horizontal } from '../../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../../engine/skin';
import { UISceneEffectAnimation } from '../../../../scene/preview/UISceneEffectAnimation';
import { BagEquipRender48 } from '../../../../ui/item/cells';
import { showClosed, showYuan } from '../../../../ui/yuanButton';
import { BoxUtil } from '../../../../util/BoxUtil';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import { Logic } from '../../../../util/Logic';
import { PAGE } from '../../head';
import { payFor } from '../../purchase';
import { oval } from '../board';
import { DrawPage, stageParts } from '../DrawPage';
import { lit } from '../prizes';

const LIGHT_UP = 37_068;
const STARS = 9;
const LEFT = 50;
const GONE = 49;

const stars = Object.fromEntries(
  oval(STARS, 302, 200, 214, 118).map((at, slot) => [`star_${slot}`, { kind: 'image', in: 'star_grp', at, w: 60, h: 60, touch: false }]),
) as Record<`star_${number}`, Part>;

const ActivityGuanXingSkin = skin('ActivityGuanXingSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    txt_desc: { ...stageParts.txt_desc, at: [254, 8], w: 292, h: 62, size: 13 },
    star_grp: { touch: false },
    ...stars,
    item_great: { kind: 'item', at: [272, 158] },
    lab_great: { at: [222, 226], w: 160, h: 22, text: '全买必得', align: 'center', style: 'strong', stroke: 1.4 },
    txt_result: { at: [152, 256], w: 300, h: 28, align: 'center', size: 20, font: 'title', color: '#FFF0C4', stroke: 2 },
    txt_tip: { at: [12, 358], w: 580, h: 22, align: 'center', size: 13, stroke: 1.2 },
    img_pack: { source: 'ui:plate', at: [12, 388], w: 580, h: 84 },
    item_pack: { kind: 'item', at: [24, 400] },
    buy_list: { kind: 'list', at: [96, 406], w: 228, h: 48, scroll: 'sideways', cell: BagEquipRender48, layout: horizontal({ gap: 8 }) },
    txt_limit: { at: [330, 416], w: 116, h: 28, align: 'right', valign: 'middle' },
    btn_recharge: { at: [456, 408], w: 124, h: 44, look: 'main' },
  },
});

/** Packs bring stars, and one star is drawn on Sunday evening. */
export class ActivityGuanXing extends withSkin(DrawPage, ActivityGuanXingSkin) {
  protected override readonly callsOnce = true;
  protected override readonly rules = () => this.actMsg.description;
  private readonly effect = new UISceneEffectAnimation();
  /** Stars that the page has shown. */
  private shown = 0;

  protected override myCreated(): void {
    this.addAutoEventListener(this.buy, this.btn_recharge);

    this.hear(gd.activity, { starGift: this.updateInfo });
  }

  private get pack(): PurchaseRow | undefined {
    return rowsOf(cm.purchase[this.actMsg.id])[0];
  }
  private get record() {
    return gd.activity.starGiftInfo?.[this.actMsg.id];
  }

  protected override showPage(): void {
    const { pack } = this;
    if (!pack) return;
    const [, great, hour] = splitText(this.actMsg.param, '|');
    const [first, ...others] = BoxUtil.getItemOrBox(pack.reward);
    this.item_great.data = BoxUtil.getItemOrBox(great)[0];
    this.item_pack.data = first && { ...first, iconBg: 'equip_grid1' };
    this.buy_list.data = others;
    this.txt_desc.html = this.actMsg.description;
    this.txt_tip.text = `周日晚上${hour}:00开奖，开奖后停止购买（全买可直接获得大奖）`;
    this.shown = this.record?.activeStar.length ?? 0;
  }

  protected override updateInfo(): void {
    const { pack, record } = this;
    if (!pack) return;
    const { activeStar = [], count = 0, luckStar = 0 } = record ?? {};
    const left = pack.time ? Math.max(0, pack.time - count) : Number.POSITIVE_INFINITY;
    this.txt_limit.html = pack.time ? lit(`限购次数：${left}/${pack.time}`, left > 0 ? LEFT : GONE) : '';
    this.showStars(activeStar);
    if (luckStar) showClosed(this.btn_recharge, '已截至');
    else showYuan(this.btn_recharge, pack.rmb);
    this.btn_recharge.touchEnabled = left > 0 && !luckStar;
    this.txt_result.text = luckStar ? `本期幸运星：${this.nameOf(luckStar)}` : '';
  }

  private nameOf(star: number): string {
    const names = splitText(splitText(this.actMsg.param, '|')[3], '&');
    return splitText(names[star - 1])[1] ?? '';
  }

  /** A star that has just come lights up with an effect. */
  private showStars(active: readonly number[]): void {
    const fresh = active.length > this.shown ? active.length - 1 : -1;
    this.shown = active.length;
    for (let slot = 0; slot < STARS; slot++) if (slot !== fresh) this.showStar(slot, active[slot]);
    const star = this.star_grp.children[fresh];
    if (!star) return;
    this.effect.setPosition(star.x + star.width / 2, star.y + star.height / 2);
    this.effect.init(this.star_grp, LIGHT_UP, 100, -1, 1, 1, () => {
      this.effect.dispose();
      this.showStar(fresh, active[fresh]);
    });
    if (!this.effect.animal) this.showStar(fresh, active[fresh]);
  }

  private showStar(slot: number, star: number | undefined): void {
    (this.star_grp.children[slot] as Image).source = star ? `observe_star_${star}` : 'observe_star_wh';
  }

  private buy(): void {
    const { pack } = this;
    if (!pack) return;
    if (Logic.checkCondition(pack.condition)) payFor(pack.recharge ?? 0);
    else ncm.err(Logic.getConditionListShow(pack.condition));
  }
}
