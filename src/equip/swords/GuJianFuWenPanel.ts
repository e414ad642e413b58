import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import { horizontal, tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { FuwenModel } from '../../net/modules/FuwenModel';
import { UIBase } from '../../ui/UIBase';
import { runeBook } from '../doors';
import { FuWenBagEquipRender, GuJianEquipRender3, type RuneRecord } from './runeCells';
import { SWORD_SLOTS, socketsOf } from './sockets';

const X = 302;
const action = { at: [484, 432], w: 120 } as const;

const GuJianFuWenSkin = skin('GuJianFuWenSkin', {
  w: 604,
  h: 484,
  parts: {
    list_equip: { w: 292, h: 306, scroll: 'down', cell: GuJianEquipRender3, layout: vertical({ gap: 4 }) },
    txt_noEquip: { at: [0, 130], w: 290, align: 'center', style: 'dim', text: '穿戴魔装后可镶嵌符石' },
    txt_suits: { at: [0, 314], style: 'heading', text: '激活的套装' },
    list_suits: { at: [0, 340], w: 290, h: 102, scroll: 'sideways', cell: FuWenBagEquipRender, layout: horizontal({ gap: 22 }) },
    txt_noSuits: { at: [0, 370], w: 290, style: 'dim', text: '镶嵌同类符石可激活套装' },
    img_runes: { at: [X, 0], source: 'ui:inset', w: 302, h: 196 },
    list_runes: {
      at: [X + 8, 8],
      w: 288,
      h: 182,
      scroll: 'down',
      cell: FuWenBagEquipRender,
      layout: tile({ columns: 3, gap: 30, rowGap: 4 }),
    },
    txt_noRunes: { at: [X, 86], w: 302, align: 'center', style: 'dim', text: '背包中没有符石' },
    img_text: { at: [X, 202], source: 'ui:inset', w: 302, h: 214 },
    scro_text: { at: [X + 14, 212], w: 276, h: 194 },
    group_text: { in: 'scro_text' },
    txt_suit: { in: 'group_text', w: 274, pitch: 21, wrap: true },
    txt_book: { at: [0, 446], color: '#62E06A', size: 15, text: '符石图鉴 ›' },
    btn_out: { at: [X + 60, 436], look: 'quiet', text: '取下', w: 110, h: 36 },
    btn_replace: { ...action, look: 'main', text: '替 换' },
    btn_inlay: { ...action, look: 'main', text: '镶 嵌' },
  },
});

const RUNE = 36;

/** Sets runes into the sockets of the worn demon pieces. */
export class GuJianFuWenPanel extends withSkin(UIBase, GuJianFuWenSkin) {
  private slot = 0;
  private place = 0;

  protected override myCreated(): void {
    this.list_equip.selectable = this.list_suits.selectable = false;
    this.list_runes.selectable = false;
    this.listen(this.list_runes, 'itemTap', ({ index }) => this.chooseRune(index === this.list_runes.selectedIndex ? -1 : index));
    this.addAutoEventListener(() => FuwenModel.ins().send2(this.slot, this.place), this.btn_out);
    this.addAutoEventListener(this.inlay, this.btn_inlay, this.btn_replace);
    this.addAutoEventListener(() => runeBook.open(), this.txt_book);

    this.hear(gd.bag, {
      socket: (data: unknown) => {
        const { pos, index } = data as { pos: number; index: number };
        [this.slot, this.place] = [index, pos];
        this.fill();
      },
    });
    this.hear(gd.player, { swordRunes: () => this.fill() });
    this.hear(gd.bag, {
      items: () => {
        const shown = this.list_runes.data.items.filter(({ isSet }) => !isSet);
        const isSame = ({ lid, count }: RuneRecord, at: number) => shown[at]?.lid === lid && shown[at]?.count === count;
        if (shown.length !== this.held.length || !this.held.every(isSame)) this.fill(this.rune);
      },
    });
  }
  override refr(): void {
    if (!this.slot) [this.slot, this.place] = this.firstFree();
    this.fill();
  }

  private get worn(): number[] {
    return SWORD_SLOTS.filter(slot => gd.player.equipInfo[slot]?.itemId);
  }
  /** The first socket without a rune, else the first one of the last piece that has any. */
  private firstFree(): [slot: number, place: number] {
    const pieces = this.worn.filter(slot => socketsOf(slot).length > 0);
    for (const slot of pieces) {
      const free = socketsOf(slot).find(({ info }) => !info.itemId);
      if (free) return [slot, free.info.place];
    }
    return [pieces.at(-1) ?? 0, 1];
  }

  /** Shows everything anew, and of the runes the one that was chosen, or the first. */
  private fill(chosen?: RuneRecord): void {
    this.list_equip.data = this.worn.map(slot => ({ slot, place: slot === this.slot ? this.place : 0 }));
    this.txt_noEquip.visible = this.worn.length === 0;
    const suits = rowsOf(gd.player.fuwenSuitData).map(({ cfg }): RuneRecord => ({ itemId: cfg.item }));
    this.list_suits.data = suits;
    this.txt_noSuits.visible = suits.length === 0;
    const { setRune: set } = this;
    this.list_runes.data = [...(set ? [{ itemId: set, isSet: true }] : []), ...this.held];
    this.txt_noRunes.visible = this.list_runes.data.length === 0;
    const again = chosen ? this.list_runes.data.items.findIndex(({ lid }) => String(lid) === String(chosen.lid)) : 0;
    this.chooseRune(this.list_runes.data.length > 0 ? Math.max(0, again) : -1);
  }
  private get held(): RuneRecord[] {
    const runes = gd.bag.itemList.filter(({ itemId }) => cm.item[itemId]?.[Item.kind] === RUNE);
    return runes.map(({ itemId, lid, count }) => ({ itemId, lid, count }));
  }
  private get rune(): RuneRecord | undefined {
    return this.list_runes.selectedItem;
  }
  private get setRune(): number | undefined {
    return this.slot ? gd.player.getEquipFuwenByPos(this.slot, this.place).itemId : undefined;
  }

  private chooseRune(index: number): void {
    this.list_runes.selectedIndex = index;
    const { rune, setRune } = this;
    const canSet = !!rune && !rune.isSet && !!this.slot;
    this.txt_suit.html = rune?.itemId ? gd.player.getFuWenSuitTxt(rune.itemId) : '';
    this.scro_text.scrollV = 0;
    this.btn_out.visible = this.btn_replace.visible = !!setRune;
    this.btn_inlay.visible = !setRune;
    this.btn_replace.enabled = this.btn_inlay.enabled = canSet;
  }

  private inlay(): void {
    const { itemId, lid } = this.rune ?? {};
    if (itemId && lid) FuwenModel.ins().send1(lid, itemId, this.slot, this.place);
  }
}
