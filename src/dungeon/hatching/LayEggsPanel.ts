import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { helpKey, offerHelp } from '../../ui/help';
import { iconOf } from '../../ui/item/itemTip';
import { TabbedPop } from '../../ui/TabbedPop';
import { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { eggWays, moreEggs } from '../doors';
import { Countdown } from './Countdown';

const SHOP = 4598;
const RULES = 2190;
const CELL = { w: 196, h: 224 } as const;

const LayEggsRenderSkin = skin('LayEggsRenderSkin', {
  ...CELL,
  parts: {
    img_ground: { source: 'ui:stage.nest', ...CELL },
    txt_index: { size: 15, font: 'title', stroke: 1, at: [12, 10] },
    img_egg: { at: [48, 44], w: 100, h: 100 },
    txt_plus: { text: '+', size: 64, font: 'title', color: '#FFF0C4', stroke: 1.5, align: 'center', at: [0, 58], w: CELL.w },
    img_suo: { source: 'ui:icon:padlock:9AA7A3:5D6B70', at: [68, 64], w: 60, h: 60 },
    txt_name: { size: 15, stroke: 1, align: 'center', at: [6, 160], w: CELL.w - 12 },
    txt_time: { size: 13, stroke: 1, align: 'center', at: [6, 186], w: CELL.w - 12 },
    img_hint: { source: 'ui:dot', at: [CELL.w - 14, 2], w: 12, h: 12 },
  },
});

/** A platform: still closed, free, or with an embryo on it. */
class LayEggsRender extends withSkin(ItemRenderer<number>, LayEggsRenderSkin) {
  private readonly countdown = new Countdown(this, left => {
    this.txt_time.text = `剩余解封时间：${DateUtil.getTimeStrHMS(left)}`;
  });

  protected override createChildren(): void {
    this.on('tap', () => {
      if (gd.layeggs.allEggs[this.index]) moreEggs.open(this.index);
      else eggWays.open(SHOP, this.index);
    });
  }
  private get index(): number {
    return this.data ?? 0;
  }

  protected override dataChanged(): void {
    const platform = gd.layeggs.allEggs[this.index];
    const row = cm.item[platform?.queue[0] ?? 0];
    this.txt_index.text = `${this.index + 1}号台`;
    this.img_suo.visible = !platform;
    this.txt_plus.visible = !!platform && !row;
    this.img_egg.source = row ? iconOf(row) : null;
    this.txt_name.text = row?.[Item.name] ?? (platform ? '放入玉胚' : '未开启');
    this.txt_time.text = '';
    if (row) this.countdown.from(gd.layeggs.getAllTime(this.index));
    else this.countdown.stop();
    this.img_hint.visible = !!platform?.reward.length;
  }
}

/** The platforms on which embryos are unsealed. */
export class LayEggsPanel extends withSkin(
  UIBase,
  skin('LayEggsSkin', {
    w: 604,
    h: 484,
    parts: {
      list_eggs: { at: [0, 28], cell: LayEggsRender, layout: tile({ columns: 3, gap: 8 }) },
      txt_desc: { style: 'dim', text: '玉胚放上石台，时辰一到便自行解封。', at: [2, 2] },
      img_desc: { ...helpKey, at: [564, -12] },
    },
  }),
) {
  protected override myCreated(): void {
    this.alsoCloses(moreEggs, eggWays);
    this.list_eggs.selectable = false;
    offerHelp(this, this.img_desc, RULES);

    this.hear(gd.layeggs, { eggs: this.refr });
  }
  override refr(): void {
    this.list_eggs.data = Array.from({ length: gd.layeggs.max }, (_, at) => at);
  }
}

/** The window of the platforms on which embryos are unsealed. */
export class LayEggsPop extends TabbedPop {
  protected override readonly tabs = {
    0: { name: '解封', title: '图鉴解封', page: 'LayEggsPanel', hint: () => gd.layeggs.getHint() },
    1: { name: '图鉴', page: 'LayEggsTJPanel', hint: () => gd.layeggs.checkTujianCfgHintByType() },
  };

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.layeggs, { eggs: this.updaRedHint, illustrations: this.updaRedHint });
    this.hear(gd.bag, { items: this.updaRedHint });
  }
}
