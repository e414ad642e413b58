import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { EmailModel } from '../../net/modules/EmailModel';
import { BagEquipRenderYLQ } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { type HandbookEntry, MailState } from './EmailData';

const LIST = 208;
const LEFT = LIST + 12;
const WIDTH = 604 - LEFT;
const DONE = MailState.claimed;
const CLAIMABLE = MailState.read;

const RowSkin = skin('BaoDianItemRenderSkin', {
  frame: 'row',
  w: LIST - 12,
  h: 50,
  parts: {
    txt_title: { at: [12, 0], w: 136, h: 50, size: 16, valign: 'middle', color: '#F4EAD3' },
    img_check: { at: [160, 13], w: 24, h: 24, source: 'ui:icon:check-mark:7FDCC0' },
    img_dot: { source: 'h_hint', at: [182, 4], w: 10, h: 10 },
  },
});

/** An entry of the handbook. */
class BaoDianItemRender extends withSkin(ItemRenderer<HandbookEntry>, RowSkin) {
  protected override dataChanged(): void {
    this.txt_title.text = this.data?.title ?? '';
    this.img_check.visible = this.data?.state === DONE;
    this.img_dot.visible = this.data?.state === CLAIMABLE;
  }
}

const BaoDianSkin = skin('BaoDianSkin', {
  w: 604,
  h: 424,
  parts: {
    img_list: { source: 'ui:inset', w: LIST, h: 424 },
    list: {
      kind: 'list',
      at: [6, 6],
      w: LIST - 12,
      h: 412,
      scroll: 'down',
      cell: BaoDianItemRender,
      layout: vertical({ gap: 4 }),
      empty: '暂无内容',
    },
    txt_title: { at: [LEFT, 4], style: 'heading', w: WIDTH },
    img_text: { source: 'ui:inset', at: [LEFT, 34], w: WIDTH, h: 214 },
    scro_text: { at: [LEFT + 12, 42], w: WIDTH - 24, h: 198 },
    grp_text: { in: 'scro_text' },
    txt_desc: { in: 'grp_text', w: WIDTH - 24, size: 15, pitch: 24, wrap: true },
    img_heading: { source: 'ui:heading.2', at: [LEFT, 260], w: WIDTH, h: 20 },
    txt_heading: { at: [LEFT + 17, 260], style: 'heading', text: '奖励' },
    list_items: { at: [LEFT, 292], w: WIDTH, h: 64, scroll: 'sideways', cell: BagEquipRenderYLQ, layout: horizontal({ gap: 6 }) },
    btn_delete: { at: [LEFT, 380], w: 128, h: 44, look: 'quiet', text: '删除' },
    btn_claim: { right: 0, at: [0, 380], w: 128, h: 44, look: 'main', text: '领取' },
  },
});

const Act = { claim: 1, delete: 2 } as const;

/** The handbook: what a newcomer should know, with a reward for reading on. */
export class BaoDian extends withSkin(UIBase, BaoDianSkin) {
  private chosen: HandbookEntry | undefined;

  protected override myCreated(): void {
    this.list_items.selectable = false;
    this.listen(this.list, 'change', entry => this.choose(entry));
    this.listen(this.list_items, 'drawn', () => this.stamp());
    this.addAutoEventListener(() => this.send(Act.claim), this.btn_claim);
    this.addAutoEventListener(() => this.send(Act.delete), this.btn_delete);

    this.hear(gd.email, { reports: this.refr });
  }

  override refr(): void {
    const { baodians } = gd.email;
    this.list.data = baodians;
    const entry = baodians.find(({ id }) => id === this.chosen?.id) ?? baodians[0];
    this.list.selectedItem = entry;
    this.choose(entry);
  }

  private choose(entry: HandbookEntry | undefined): void {
    this.chosen = entry;
    this.txt_title.text = entry?.title;
    this.img_heading.visible = this.txt_heading.visible = !!entry?.items;
    this.txt_desc.html = entry?.desc ?? '新的指引会放在这里';
    this.scro_text.scrollV = 0;
    this.list_items.data = BoxUtil.getItemOrBox(entry?.items);
    this.btn_claim.visible = !!entry && entry.state !== DONE;
    this.btn_claim.enabled = entry?.state === CLAIMABLE;
    this.btn_delete.visible = entry?.state === DONE;
  }

  private stamp(): void {
    for (const cell of this.list_items.cells as readonly BagEquipRenderYLQ[]) cell.ylq = this.chosen?.state === DONE;
  }
  private send(act: number): void {
    if (this.chosen) EmailModel.ins().send4(act, this.chosen.id);
  }
}
