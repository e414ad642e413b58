import { splitText } from '../../config/split';
import { tile } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { channelRows } from '../../util/channelRows';
import { codePicture } from '../members/contacts';

const FuliKefuSkin = skin('FuliKefuSkin', {
  w: 604,
  h: 484,
  parts: {
    img_picture: { source: 'ui:scene.dawn:27118', w: 604, h: 360 },
    txt_code: { at: [24, 24], size: 17, stroke: 1.5, text: '二维码暂未提供' },
    img_heading: { source: 'ui:heading.4', at: [0, 376], w: 604, h: 20 },
    txt_heading: { style: 'heading', at: [17, 376], text: '客服专享礼' },
    list_gift: { at: [0, 408], cell: BagEquipRender, layout: tile({ columns: 8, gap: 8 }) },
  },
});

/** The customer service of the channel, with its gifts. */
export class FuliKefu extends withSkin(UIBase, FuliKefuSkin) {
  override refr(): void {
    const [box, picture] = splitText(channelRows()[0]?.highvip);
    const code = picture && addresses.of(codePicture(picture));
    if (code) this.img_picture.source = code;
    this.txt_code.visible = !code;
    this.list_gift.data = box ? BoxUtil.getBoxList(box) : [];
  }
}
