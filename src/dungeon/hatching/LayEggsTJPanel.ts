import { hubPage, titleDetail } from '../../core/doors';
import { gd, ncm } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { ItemRenderer } from '../../engine/List';
import { horizontal, tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { IllustrationModel } from '../../net/modules/IllustrationModel';
import { COST, costLine, PAGE, slots } from '../../ui/growthSlots';
import { SideTab } from '../../ui/SideTab';
import { TextPanel } from '../../ui/TextPanel';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import type { Illustration } from './LayEggsData';

const PICTURES = 30;
const TOTAL = { kind: 3 } as const;
const CARD = { w: 113, h: 164 } as const;

/** A card of the collection: grey until the player has it. */
class LayEggsTJCardRender extends withSkin(
  ItemRenderer<Illustration>,
  skin('LayEggsTJRenderSkin', {
    ...CARD,
    parts: {
      img_ground: { source: 'ui:stage.nest', ...CARD },
      bg: { kind: 'image', at: [14, 16], w: 85, h: 85 },
      img_star: { source: 'ui:star.on', at: [8, 112], w: 18, h: 18 },
      starNum: { kind: 'label', at: [28, 112], size: 15, stroke: 1 },
      txt_bossName: { at: [0, 138], w: CARD.w, size: 15, stroke: 1, align: 'center' },
      img_select: { ...CARD, visible: false },
    },
  }),
) {
  protected override dataChanged(): void {
    const { show, level, banner, type } = this.data;
    this.bg.source = ResUrl.url(show, PICTURES);
    this.bg.filter = level === 0 ? 'grey' : null;
    this.starNum.text = String(level);
    this.txt_bossName.text = banner;
    this.img_select.source = `layeggs_xuanzhong_${type}`;
  }
  protected override selectedChanged(): void {
    this.img_select.visible = this.selected;
  }
}

const LayEggsTJSkin = skin('LayEggsTJSkin', {
  ...PAGE,
  parts: {
    btn_list: { kind: 'list', w: PAGE.w, h: 50, scroll: 'sideways', cell: SideTab, layout: horizontal({ gap: 6 }) },
    list1: {
      kind: 'list',
      at: [0, 58],
      w: PAGE.w,
      h: 344,
      scroll: 'down',
      cell: LayEggsTJCardRender,
      layout: tile({ columns: 5, gap: 9, rowGap: 9 }),
      empty: '暂无图鉴',
    },
    img_rule: slots.rule,
    btn_attr: { look: 'quiet', text: '总属性', at: [256, 432], w: 104 },
    btn_suit: { look: 'quiet', text: '套装', at: [370, 432], w: 104 },
    btn_sj: slots.button,
  },
});

/** The illustrations that the player collects, kind by kind. */
export class LayEggsTJPanel extends withSkin(UIBase, LayEggsTJSkin) {
  private readonly suit = new TextPanel(340, 220);

  private get types(): number[] {
    return [...new Set(gd.layeggs.tujianArr.map(({ type }) => type))].sort((one, other) => one - other);
  }
  private get type(): number | undefined {
    return this.types[this.btn_list.selectedIndex];
  }
  private get cards(): Illustration[] {
    return gd.layeggs.tujianArr.filter(({ type }) => type === this.type);
  }
  private get card(): Illustration | undefined {
    return this.list1.selectedItem;
  }

  protected override myCreated(): void {
    this.addChild(this.suit).setPosition(132, 110);
    this.listen(this.btn_list, 'change', () => this.showCards(0));
    this.listen(this.list1, 'change', () => this.showCard());
    this.addAutoEventListener(() => this.card && IllustrationModel.ins().send2(this.card.id), this.btn_sj);
    this.addAutoEventListener(() => this.showTotal(), this.btn_attr);
    this.addAutoEventListener(() => this.showSuit(), this.btn_suit);

    this.hear(gd.bag, { items: () => this.showTypes(this.btn_list.selectedIndex) });
    this.hear(gd.layeggs, {
      illustrations: () => {
        this.showTypes(Math.max(0, this.btn_list.selectedIndex));
        this.showCards(this.list1.selectedIndex);
      },
    });
  }
  /** Whoever opens the page can name the kind and the card. */
  override refr(): void {
    const [, , at = 0] = hubPage.toldTo(this);
    this.showTypes(at);
    this.showCards(at);
  }

  private showTypes(at: number): void {
    this.btn_list.data = this.types.map(type => ({
      title: `图鉴${Logic.SectionToChinese(type)}`,
      red: gd.layeggs.checkTujianCfgHintByType(type),
    }));
    this.btn_list.selectedIndex = at;
  }
  private showCards(at: number): void {
    this.list1.data = this.cards;
    this.list1.selectedIndex = at;
    this.showCard();
  }
  private showCard(): void {
    const { card } = this;
    this.btn_sj.visible = this.btn_suit.visible = !!card;
    const isHighest = !!card?.level && card.cost === '';
    this.btn_sj.label = isHighest ? '已满级' : card?.level ? '升 级' : '激 活';
    this.btn_sj.enabled = !isHighest;
    this.addUseConsumption(costLine(card?.cost), COST.x, COST.y);
  }

  /** The totals are there once each group of the kind has some. */
  private showTotal(): void {
    const sums = gd.layeggs.tujianGroup.filter(([type]) => type === this.type).map(group => Math.trunc(group[3] ?? 0));
    if (sums.length && Math.min(...sums) !== 0) titleDetail.open({ type: TOTAL.kind });
    else ncm.err('暂无属性');
  }
  private showSuit(): void {
    const { cards } = this;
    const levels = cards.map(({ level }) => level);
    const having = levels.filter(Boolean).length;
    this.suit.show('套装', `已收集：${having}/${cards.length}\n最低等级：${Math.min(...levels)}`);
  }
}
