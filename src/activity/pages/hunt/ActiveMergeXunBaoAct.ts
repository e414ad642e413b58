import { Item } from '../../../config/item';
import { splitNum } from '../../../config/split';
import { cm, gd } from '../../../core/live';
import { present } from '../../../core/present';
import { tile } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ItemEffects } from '../../../hud/small/ItemEffects';
import type { In } from '../../../net/records';
import { helpKey, offerHelp } from '../../../ui/help';
import { type CellRecord, cellRecord } from '../../../ui/item/CellRecord';
import { TouziitemRender } from '../../../ui/item/cells';
import { ALWAYS, showTimeLeft } from '../Countdown';
import { HUNT, HuntPage, huntParts, type XunbaoActRow } from './HuntPage';

const HELP = 93;
const HALF = 6;

const column = (x: number) =>
  ({ kind: 'list', at: [x, 56], cell: TouziitemRender, layout: tile({ columns: 2, gap: 16, rowGap: 12 }) }) as const;

const ActiveMergeXunBaoActSkin = skin('ActiveMergeXunBaoActSkin', {
  ...HUNT,
  parts: {
    ...huntParts,
    lab_desc: { ...huntParts.lab_desc, visible: false },
    txt_time: { at: [16, 12], w: 240, h: 24, stroke: 1.2, valign: 'middle' },
    itemlist: column(30),
    itemlist0: column(438),
    img_ball: { at: [232, 66], w: 140, h: 140, touch: false },
    equipHead: { kind: 'item', at: [272, 106] },
    txt_xyz: { at: [232, 214], w: 140, h: 26, align: 'center', size: 20, font: 'title', color: '#FFF0C4', stroke: 2 },
    img_words: { source: 'ui:glass', at: [10, 284], w: 584, h: 56, touch: false },
    txt_xyzMs: { at: [24, 290], w: 556, h: 44, align: 'center', valign: 'middle', wrap: true },
    Btn_js: { ...helpKey, at: [556, 6] },
  },
});

/** A hunt for merged zones. Its count fills a crystal ball, and a full one brings the prize in it. */
export class ActiveMergeXunBaoAct extends withSkin(HuntPage, ActiveMergeXunBaoActSkin) {
  protected override readonly calls = false;

  protected override myCreated(): void {
    super.myCreated();
    offerHelp(this, this.Btn_js, HELP);

    this.hear(gd.xunbao, {
      state: this.updateInfo,
      result: (data: In<11012>) => {
        this.updateInfo();
        this.celebrate(data);
      },
    });
  }

  protected override prizeOf({ itemid }: XunbaoActRow): CellRecord {
    return cellRecord(itemid, 1);
  }

  protected override rewardshow(prizes: readonly CellRecord[]): void {
    const { row } = this;
    if (!row) return;
    this.itemlist.data = prizes.slice(0, HALF);
    this.itemlist0.data = prizes.slice(HALF, 2 * HALF);
    this.equipHead.data = cellRecord(splitNum(row.param)[1] ?? 0);
    this.txt_xyzMs.html = row.description;
    showTimeLeft(this, row, { ...ALWAYS, caption: '剩余时间：' });
    this.updateInfo();
  }

  private updateInfo(): void {
    const [full = 0] = splitNum(this.row?.param);
    const { huntCount = 0 } = gd.xunbao.Xunbao8888Info ?? {};
    this.img_ball.source = `ui:orb:8C4FC4:${full ? Math.min(100, Math.ceil((100 * huntCount) / full)) : 0}`;
    this.txt_xyz.text = String(huntCount);
  }

  /** What was found flies to the bag. */
  private celebrate(record: In<11012>): void {
    const { x, y } = this.img_ball.localToGlobal(this.img_ball.width / 2, this.img_ball.height / 2);
    const to = this.equipHead.localToGlobal(0, -120);
    const icons = present(record.item).map(({ itemId }) => ({ x, y, icon: cm.item[itemId]?.[Item.icon] }));
    ItemEffects.Instance.add2(icons, to.x, to.y);
  }

  protected override closed(): void {
    super.closed();
    ItemEffects.Instance.stopXunBaoTween();
  }
}
