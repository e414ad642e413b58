import type { Cell } from '../../config/cm';
import { ResUrl } from '../../core/ResUrl';
import type { DisplayObject } from '../../engine/DisplayObject';
import { Image } from '../../engine/Image';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { channelRows } from '../../util/channelRows';
import { openPage } from '../host';
import { qrImage } from '../pay/QrImage';

const CODE = 180;
const CELL = { w: CODE + 24, h: 280 } as const;
const CODE_PICTURE = 46;

/** What one kind of phone scans: a link, or the operator's picture of its code. */
interface Scan {
  caption: string;
  code: string;
}
const isLink = (code: string): boolean => code.includes('://');

const ErweiLoginItemSkin = skin('ErweiLoginItemSkin', {
  ...CELL,
  parts: {
    img_ground: { source: 'ui:inset', w: CELL.w, h: CODE + 24 },
    grp_code: { at: [12, 12], w: CODE, h: CODE },
    txt_name: { at: [0, CODE + 32], w: CELL.w, size: 17, align: 'center' },
    btn_open: { at: [32, CODE + 60], w: CELL.w - 64, h: 38, text: '打开链接', look: 'next' },
  },
});

class ErweiLoginItem extends withSkin(ItemRenderer<Scan>, ErweiLoginItemSkin) {
  private shown: DisplayObject | undefined;

  protected override createChildren(): void {
    this.btn_open.on('tap', () => openPage(this.data?.code));
  }
  protected override dataChanged(): void {
    const { caption, code } = this.data;
    this.shown?.dispose();
    this.shown = this.grp_code.addChild(isLink(code) ? qrImage(code, CODE) : new Image(ResUrl.url(code, CODE_PICTURE), CODE, CODE));
    this.txt_name.text = caption;
    this.btn_open.visible = isLink(code);
  }
}

const ErweiLoginPopSkin = skin('ErweiLoginPopSkin', {
  frame: 'dialog',
  title: '扫码登录',
  w: 500,
  h: 400,
  parts: {
    txt_desc: { at: [20, 66], w: 460, size: 17, align: 'center', text: '用手机扫码，随时随地继续游戏' },
    list_codes: { at: [20, 102], w: 460, h: CELL.h, cell: ErweiLoginItem, layout: horizontal({ gap: 24, align: 'center' }) },
  },
});

/** Takes the player to his phone: the codes that his channel has for it. */
export class ErweiLoginPop extends withSkin(PopUpBase, ErweiLoginPopSkin) {
  override refr(): void {
    const row = channelRows()[0];
    const scan = (caption: string, code: Cell): Scan[] => (code ? [{ caption, code: String(code) }] : []);
    this.list_codes.data = [...scan('安卓手机', row?.add), ...scan('苹果手机', row?.ios)];
  }
}
