import { ItemRenderer } from '../../../engine/List';
import { skin, withSkin } from '../../../engine/skin';
import { ChatAnnounce } from '../../../util/chat/ChatAnnounce';

const XunBaoLogItemSkin = skin('XunBaoLogItemSkin', { w: 250, h: 22, parts: { txt_line: { w: 250, h: 22, valign: 'middle' } } });

/** Who found what; the item can be looked at. */
export class XunBaoLogItem extends withSkin(ItemRenderer<{ txt: string }>, XunBaoLogItemSkin) {
  protected override createChildren(): void {
    this.txt_line.on('link', ({ href, touch }) => ChatAnnounce.onLink(href, { x: touch.stageX, y: touch.stageY }));
  }

  protected override dataChanged(): void {
    this.txt_line.html = this.data?.txt;
  }
}
