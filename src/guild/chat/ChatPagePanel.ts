import { Item } from '../../config/item';
import { Capability } from '../../core/Capability';
import { chatBox, desktopChat } from '../../core/doors';
import { keyboard } from '../../core/keyboard';
import { cm, emIns, gd } from '../../core/live';
import { EquipGridData } from '../../data/EquipGridData';
import { RadioGroup } from '../../engine/Button';
import { Image } from '../../engine/Image';
import { ItemRenderer } from '../../engine/List';
import { tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { Long } from '../../net/Long';
import type { Player } from '../../scene/Player';
import type { CellRecord } from '../../ui/item/CellRecord';
import { ChatBagEquipRender } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { ChatMessageParser } from '../../util/chat/ChatMessageParser';
import { Logic } from '../../util/Logic';

/** What every chat box offers to the picker. */
export interface ChatBox {
  /** Adds a text to what is typed. */
  setInputTxt(text: string): void;
  /** Sends a text at once, with items of the bag and slots of worn pieces that it shows. */
  doSend(text: string, items?: Long[], slots?: number[]): void;
}

const ChatPage = { mention: 0, emoji: 1, items: 2, position: 3 } as const;
/** Cells of the picker choose; they tell nothing at a touch. */
const FROM_CHAT = 18;

const W = 404;
const H = 300;
const tab = { kind: 'radio', look: 'topTab', in: 'grp_page', w: 86, h: 38 } as const;
const place = { in: 'grp_page', at: [14, 62], w: W - 28, h: H - 76, visible: false } as const;

/** A face to choose. */
class ChatEmojiItemRender extends ItemRenderer<{ emojiName: string }> {
  private readonly picture = new Image(null, 34, 34);

  protected override createChildren(): void {
    this.setSize(44, 44).addChild(this.picture).setPosition(5, 5);
  }
  protected override dataChanged(): void {
    this.picture.source = this.data ? `y_c_e_${this.data.emojiName}` : null;
  }
}

const MentionSkin = skin('ChatMentionSkin', {
  frame: 'row',
  w: W - 28,
  h: 40,
  parts: {
    txt_name: { at: [14, 0], w: 220, h: 40, size: 16, valign: 'middle', color: '#F4EAD3' },
    txt_from: { at: [244, 0], w: 118, h: 40, style: 'dim', align: 'right', valign: 'middle' },
  },
});

interface Mention {
  name: string;
  from: string;
}

/** Somebody who can be mentioned, and where the player knows him from. */
class MentionRender extends withSkin(ItemRenderer<Mention>, MentionSkin) {
  protected override dataChanged(): void {
    this.txt_name.text = this.data?.name ?? '';
    this.txt_from.text = this.data?.from ?? '';
  }
}

const ChatPagePanelSkin = skin('ChatPagePanelSkin', {
  w: W,
  h: H,
  parts: {
    grp_page: { w: W, h: H, visible: false },
    img_ground: { source: 'ui:frame.plain', w: W, h: H, in: 'grp_page', touch: true },
    radio_at: { ...tab, at: [19, 14], text: '提及', value: ChatPage.mention },
    radio_emoji: { ...tab, at: [112, 14], text: '表情', value: ChatPage.emoji },
    radio_bag: { ...tab, at: [205, 14], text: '物品', value: ChatPage.items },
    radio_pos: { ...tab, at: [298, 14], text: '位置', value: ChatPage.position },
    scro_at: { ...place },
    list_at: { in: 'scro_at', cell: MentionRender, layout: vertical({ gap: 4 }) },
    txt_nobody: { in: 'grp_page', at: [14, 150], w: W - 28, align: 'center', style: 'dim', text: '附近没有其他玩家', visible: false },
    scro_emoji: { ...place },
    list_emoji: { in: 'scro_emoji', cell: ChatEmojiItemRender, layout: tile({ columns: 8, gap: 3 }) },
    scro_bag: { ...place },
    list_bag: { in: 'scro_bag', cell: ChatBagEquipRender, layout: tile({ columns: 6, gap: 3, columnWidth: 60, rowHeight: 60 }) },
  },
});

/** Faces, items and players to put into what is said. It waits, hidden, until a chat box asks for a page. */
export class ChatPagePanel extends withSkin(UIBase, ChatPagePanelSkin) {
  private readonly pages = new RadioGroup();

  private get box(): (UIBase & ChatBox) | undefined {
    return (Capability.mobileUI ? chatBox : desktopChat).window as (UIBase & ChatBox) | undefined;
  }

  protected override myCreated(): void {
    for (const radio of [this.radio_at, this.radio_emoji, this.radio_bag, this.radio_pos]) radio.group = this.pages;
    this.pages.on('change', () => this.showPage(Number(this.pages.selectedValue)));
    this.list_emoji.data = Array.from({ length: ChatMessageParser.EmojiCount - 1 }, (_, index) => index + 1)
      .filter(number => Logic.showEmoBool(number))
      .map(number => ({ emojiName: String(number).padStart(3, '0') }));
    for (const list of [this.list_at, this.list_emoji, this.list_bag]) list.selectable = false;
    this.listen(this.list_at, 'itemTap', ({ item }) => this.write(`@${item.name} `));
    this.listen(this.list_emoji, 'itemTap', ({ item }) => this.write(cm.emoji[`#${item.emojiName}`]?.new ?? ''));
    this.listen(this.list_bag, 'itemTap', ({ item }) => this.send(item));
    keyboard.take(this, ({ key, repeat }) => {
      if (key !== 'Escape' || repeat || !this.grp_page.visible) return false;
      this.showOrHideGrpPage();
      return true;
    });
  }

  /** Opens a page of the picker; the open one, or none, closes it. */
  showOrHideGrpPage(page = -1): void {
    const shown = this.grp_page.visible && this.pages.selectedValue === page;
    if (page < 0 || shown) this.grp_page.visible = false;
    else {
      this.pages.selectedValue = page;
      this.showPage(page);
    }
  }

  private showPage(page: number): void {
    this.grp_page.visible = page !== ChatPage.position;
    this.scro_at.visible = page === ChatPage.mention;
    this.scro_emoji.visible = page === ChatPage.emoji;
    this.scro_bag.visible = page === ChatPage.items;
    this.txt_nobody.visible = false;
    if (page === ChatPage.mention) this.listPeople();
    if (page === ChatPage.items) this.listItems();
    if (page === ChatPage.position) this.sendPlace();
  }

  /** Partners of private talks first, then who stands around. */
  private listPeople(): void {
    const partners = gd.chat.partners.filter(one => one !== null).map(({ name }) => ({ name, from: '私聊' }));
    const around = (Object.values(emIns.getAllPlayer()) as Player[])
      .filter(player => player !== emIns.firstPlayer)
      .map(({ playerObject }) => ({ name: playerObject.name, from: '附近' }));
    const people = new Map<string, Mention>();
    for (const one of [...around, ...partners]) if (one.name) people.set(one.name, one);
    this.list_at.data = [...people.values()];
    this.txt_nobody.visible = people.size === 0;
  }

  /** What is worn, then what lies in the bag. */
  private listItems(): void {
    const worn = Object.values(gd.player.equipInfo).filter(({ itemId }) => cm.item[itemId]);
    const held = Object.values(gd.bag.bagDic).map(({ itemId, lid, count }) => ({ itemId, lid, count, config: cm.item[itemId] }));
    this.list_bag.data = [
      ...worn.map(piece => Object.assign(new EquipGridData(), piece, { from: FROM_CHAT })),
      ...held.map(one => ({ ...one, from: FROM_CHAT })),
    ];
  }

  private write(text: string): void {
    this.showOrHideGrpPage();
    this.box?.setInputTxt(text);
  }

  /** Shows an item to all at once; what is typed stays. */
  private send(record: CellRecord): void {
    const row = cm.item[record.itemId ?? 0];
    this.showOrHideGrpPage();
    if (!row) return;
    const name = row[Item.name] ?? '';
    if (record instanceof EquipGridData) this.box?.doSend(name, [], [record.index || (row[Item.slot] ?? 0)]);
    else if (record.lid) this.box?.doSend(name, [record.lid], []);
  }

  private sendPlace(): void {
    const { firstPlayer: own } = emIns;
    if (own) this.box?.doSend(`[${gd.map.config?.name} ${own.gridX},${own.gridY}]`);
  }

  override onResize(width: number, height: number): void {
    this.setPosition(width - W, height - (Capability.mobileUI ? 204 : 240) - H);
  }
}
