import { js_gameVars } from '../core/settings';
import { Component } from '../engine/Component';
import { clock } from '../engine/clock';
import { Label } from '../engine/Label';
import { Collection, ItemRenderer } from '../engine/List';
import { tile } from '../engine/layouts';
import { skin, withSkin } from '../engine/skin';
import { EnterGameInstance } from './EnterGameInstance';
import { type NServerData, zonesFrom } from './NServerData';
import { shell } from './namespace';
import { readJson, zoneFile } from './operator';

/** A tab: a zone group by its index, or one of the lists that are no group. */
interface Tab {
  name: string;
  index: number;
}
const RECENT = -1;
const NEWEST = -2;
const HIDDEN = -9999;

/** So many of the newest zones stand on the first tab. */
const NEWEST_COUNT = 10;
const KEPT = 30_000;
const TAPS_TO_HIDDEN = 4;

const TabSkin = skin('ZoneTabSkin', { w: 132, h: 50, parts: { btn_tab: { look: 'row', w: 132, h: 50, touch: false } } });

class ZoneTab extends withSkin(ItemRenderer<Tab>, TabSkin) {
  protected override dataChanged(): void {
    this.btn_tab.label = this.data?.name ?? '';
  }
  protected override selectedChanged(): void {
    this.btn_tab.selected = this.selected;
  }
}

/** The word for a show state and its colour. */
const STATES: Record<number, readonly [string, string]> = {
  1: ['新服', '#6FE07A'],
  2: ['流畅', '#74D6F5'],
  3: ['火爆', '#FF7A5C'],
  4: ['维护', '#84949A'],
};

const ZoneSkin = skin('ZoneCellSkin', {
  frame: 'row',
  w: 222,
  h: 68,
  parts: {
    img_point: { at: [14, 28], w: 12, h: 12 },
    txt_name: { at: [34, 0], w: 134, h: 68, size: 18, bold: true, valign: 'middle' },
    txt_state: { at: [168, 0], w: 40, h: 68, size: 13, align: 'right', valign: 'middle' },
    txt_recent: { at: [34, 40], size: 13, color: '#F4C566', text: '最近登录' },
  },
});

class ZoneCell extends withSkin(ItemRenderer<NServerData>, ZoneSkin) {
  protected override dataChanged(): void {
    const zone = this.data;
    const [word, color] = STATES[zone.show_state] ?? ['', '#9AA7A3'];
    const recent = zone.Recently_login;
    const rise = recent ? 10 : 0;
    this.shining = !!recent;
    this.img_point.source = `ui:point:${color.slice(1)}`;
    this.img_point.y = 28 - rise;
    this.txt_name.text = zone.zara_name;
    this.txt_name.color = zone.show_state === 4 ? '#84949A' : recent ? '#FFF0C4' : '#F4EAD3';
    this.txt_state.text = word;
    this.txt_state.color = color;
    this.txt_name.y = this.txt_state.y = -rise;
    this.txt_recent.visible = recent;
  }
}

const SelectSkin = skin('SelectViewSkin', {
  frame: 'window',
  title: '选择区服',
  w: 636,
  h: 476,
  parts: {
    btn_close: {},
    bg: { kind: 'image' },
    list_tabs: { at: [16, 62], w: 132, h: 386, scroll: 'down', cell: ZoneTab },
    scro_zones: { at: [162, 62], w: 456, h: 380 },
    list_zones: { in: 'scro_zones', cell: ZoneCell, layout: tile({ columns: 2, gap: 8 }) },
    txt_none: { at: [162, 62], w: 456, h: 380, size: 16, color: '#9AA7A3', align: 'center', valign: 'middle' },
    img_rule: { source: 'ui:rule', at: [162, 446], w: 452, h: 2 },
    txt_note: { at: [162, 450], w: 452, size: 12, color: '#9AA7A3', align: 'center', text: '角色数据各区独立' },
  },
});

/** Every zone of the operator, by groups; a tap enters one. */
export class SelectView extends withSkin(Component, SelectSkin) {
  /** The tabs, and the zones of the account's recent logins. */
  readonly dataPrivder1 = new Collection<Tab>();
  readonly dataPrivder3 = new Collection<NServerData>();
  private readonly _cacheData = new Map<string, { list: NServerData[]; time: number }>();
  /** How many of the newest zones are still wanted; 0 while a tab of the player's choice shows. */
  needShow = NEWEST_COUNT;
  /** The group whose page was read last. */
  selectindex = 0;
  /** Newest zones that earlier pages have brought. */
  private gathered: NServerData[] = [];
  private addtime = 0;

  constructor(private readonly close: () => void) {
    super();
  }

  protected override createChildren(): void {
    this.btn_close.on('tap', this.close);
    this.touchArea = true;
    this.bg.on('tap', this.addHideServer, this);
    this.list_tabs.data = this.dataPrivder1;
    this.list_tabs.on('itemTap', ({ item }) => this.choose(item));
    this.list_zones.on('itemTap', ({ item }) => EnterGameInstance.Instance.enterGame(item));
    this.dataPrivder3.replaceAll((shell.lastLoginList ?? []).map(zone => Object.assign(zone, { Recently_login: true })));
    this.onRefreshView();
    this.list_tabs.selectedIndex = 1;
    this.readNewest();
  }

  onRefreshView(): void {
    const groups = shell.serverGroup.map(({ name, tag }, index) => ({ name: name ?? `${tag}区`, index }));
    this.dataPrivder1.replaceAll([{ name: '最近登录', index: RECENT }, { name: '推荐新服', index: NEWEST }, ...groups]);
  }

  private choose({ index }: Tab): void {
    this.needShow = 0;
    this.selectindex = index; // a page that is still under way belongs to no other tab
    this.scro_zones.scrollV = 0;
    if (index === RECENT) this.setList(this.dataPrivder3.items, '还没有登录记录');
    else if (index === HIDDEN) this.setList(shell.servers);
    else if (index === NEWEST) this.readNewest();
    else this.readGroup(index);
  }

  private readNewest(): void {
    this.needShow = NEWEST_COUNT;
    this.gathered = [];
    if (shell.serverGroup.length) this.readGroup(0);
    else this.setList(shell.refer.zara_id ? [shell.refer] : []);
  }

  /** Shows a group's page: what was read a moment ago, else the operator's file. */
  private readGroup(index: number): void {
    this.selectindex = index;
    const tag = String(shell.serverGroup[index]!.tag);
    const kept = this._cacheData.get(tag);
    if (kept && kept.time > clock.now) return this.showPage(kept.list);
    const found = () => (this.needShow ? this.gathered : []);
    this.setList(found(), '正在读取区服列表…');
    void zoneFile(`list_${js_gameVars.platform}_${tag}`).then(file => {
      if (this.disposed) return;
      if (file.ok && file.data) return this.onGetData(file.data, tag);
      console.warn('zone group:', file.ok ? 'empty' : file.error);
      if (this.isAsked(tag)) this.setList(found(), '区服列表读取失败，请再点一次左侧的分区');
    });
  }

  onGetData(text: string, tag: string): void {
    if (!text) return;
    const recent = new Set(this.dataPrivder3.items.map(zone => String(zone.zara_id)));
    const list = zonesFrom(readJson(text));
    for (const zone of list) zone.Recently_login = recent.has(String(zone.zara_id));
    this._cacheData.set(tag, { list, time: clock.now + KEPT });
    // The player may have gone on to another group meanwhile.
    if (this.isAsked(tag)) this.showPage(list);
  }

  private isAsked = (tag: string): boolean => String(shell.serverGroup[this.selectindex]?.tag) === tag;

  /** Pages list the oldest zone first; the window shows the newest first. */
  private showPage(page: readonly NServerData[]): void {
    if (!this.needShow) return this.setList(page.toReversed());
    if (shell.lastLoginList?.length === 0 && shell.refer.zara_id) return this.setList([shell.refer]);
    const wanted = page.slice(-this.needShow);
    this.gathered.push(...wanted.toReversed());
    this.setList(this.gathered);
    this.needShow -= wanted.length;
    if (this.needShow > 0 && this.selectindex + 1 < shell.serverGroup.length) this.readGroup(this.selectindex + 1);
    else this.selectindex = NEWEST; // an answer to a second tap on the tab comes too late
  }

  /** Shows zones, or why there are none. */
  setList(zones: readonly NServerData[], none = '暂无区服'): void {
    this.list_zones.data = zones;
    this.txt_none.text = none;
    this.txt_none.visible = zones.length === 0;
  }

  /** The fourth tap on the ground shows support the player's address, and testers the hidden zones. */
  addHideServer(): void {
    if (++this.addtime < TAPS_TO_HIDDEN) return;
    this.bg.off('tap', this.addHideServer, this);
    if (shell.isInWhiteList) {
      this.dataPrivder1.addItem({ name: '隐藏服', index: HIDDEN });
      if (this.dataPrivder1.length === 1) this.setList(shell.servers);
    }
    const address = this.addChild(new Label({ text: String(js_gameVars.ip ?? ''), size: 12 }));
    address.setPosition(20, this.height - 22);
    clock.after(3000, () => address.dispose());
  }
}
