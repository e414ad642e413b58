import { Component } from '../engine/Component';
import { ItemRenderer } from '../engine/List';
import { skin, withSkin } from '../engine/skin';
import { Html } from '../util/Html';
import { type OperatorNotice, shell } from './namespace';
import { shadeBehind } from './shade';

const TitleSkin = skin('NoticeTitleSkin', {
  w: 150,
  h: 46,
  parts: { btn_title: { look: 'row', w: 150, h: 46, touch: false } },
});

class NoticeTitle extends withSkin(ItemRenderer<OperatorNotice>, TitleSkin) {
  protected override dataChanged(): void {
    this.btn_title.label = this.data?.title ?? '';
  }
  protected override selectedChanged(): void {
    this.btn_title.selected = this.selected;
  }
}

const NoticeSkin = skin('NoticeViewSkin', {
  frame: 'window',
  title: '公告',
  w: 720,
  h: 480,
  parts: {
    btn_close: {},
    list_titles: { at: [18, 64], w: 152, h: 394, scroll: 'down', cell: NoticeTitle },
    img_ground: { source: 'ui:inset', at: [182, 64], w: 520, h: 394 },
    scro_text: { at: [198, 76], w: 488, h: 370 },
    grp_text: { in: 'scro_text' },
    txt_notice: { in: 'grp_text', w: 484, wrap: true, size: 15, pitch: 25 },
  },
});

/** The operator's notices, one at a time. */
export class NoticeView extends withSkin(Component, NoticeSkin) {
  private readonly notices: OperatorNotice[];

  /** `first` stands before those of the operator. */
  constructor(first?: OperatorNotice) {
    super();
    this.notices = [...(first ? [first] : []), ...(shell.notices ?? [])];
  }

  protected override createChildren(): void {
    Object.assign(this, { horizontalCenter: 0, verticalCenter: 0 });
    shadeBehind(this);
    this.btn_close.on('tap', () => this.dispose());
    this.list_titles.data = this.notices;
    this.list_titles.on('itemTap', ({ item }) => this.read(item));
    this.list_titles.selectedIndex = 0;
    this.read(this.notices[0]);
  }

  private read(notice: OperatorNotice | undefined): void {
    this.txt_notice.runs = Html.toEle(notice?.desc ?? '暂时没有公告');
    this.scro_text.scrollV = 0;
  }
}
