import type { Table } from '../../config/cm';
import { rowsOf } from '../../config/cm';
import { BigType, Item } from '../../config/item';
import type { GuajiRow, MapRow } from '../../config/rows';
import { picturePlatforms } from '../../config/sharedSettings';
import { daily } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { js_gameVars, Vars } from '../../core/settings';
import { DAY } from '../../core/time';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { offerHelp } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';
import { getCol, ink } from '../../util/logic/colours';
import { PAGE } from '../pages/head';

declare module '../../config/rows' {
  interface GuajiRow {
    map: number;
    text: string;
  }
}

declare module '../../config/cm' {
  interface Cm {
    /** Maps on which a character hunts while its player is away. */
    guaji: Table<GuajiRow>;
  }
}
const Text = { page: 1159, gains: 2581 } as const;
const PRIVILEGE = 2292;
const ROW = 35;
const TOP = 46;
const W = 604;
const CELL = 68;

interface Gain {
  itemId: number;
  count: number;
}
interface Ground {
  row: GuajiRow;
  isChosen: boolean;
  isOpen: boolean;
}

/** Equipment first, then money, then the rest; the best of each before the others. */
export function sortGains(gains: readonly Gain[]): Gain[] {
  const ranksOf = ({ itemId }: Gain): number[] => {
    const row = cm.item[itemId] ?? {};
    const rank = row[Item.bigType] === BigType.equipment ? 2 : Number(row[Item.bigType] === BigType.currency);
    return [rank, row[Item.quality] ?? 0, row[Item.step] ?? 0, itemId];
  };
  return [...gains].sort((one, other) => {
    const [mine, theirs] = [ranksOf(one), ranksOf(other)];
    const at = mine.findIndex((value, index) => value !== theirs[index]);
    return at < 0 ? 0 : theirs[at]! - mine[at]!;
  });
}

/** What the best of the player's privilege cards says of the gains. */
function privilegeText(): string {
  const card = gd.player.getMaxGMTQ();
  return (card && cm.buff[gd.player.TQGlobel[card] ?? 0]?.txt) || Lang.getId(PRIVILEGE);
}

const powerOf = (map: MapRow | undefined): number => (map?.recommend ? Number(String(map.recommend).slice(1)) : Number.POSITIVE_INFINITY);

/** The maps from the hardest to the easiest; the first that the player is fit for is chosen. */
function grounds(): Ground[] {
  const limit = powerOf(gd.map.getTuijianMap()[0]);
  const rows = rowsOf(cm.guaji).reverse();
  const isOpen = ({ map }: GuajiRow): boolean => powerOf(cm.map[map]) <= limit && Logic.checkCondition(cm.map[map]?.condition);
  const chosen = rows.find(isOpen);
  return rows.map(row => ({ row, isChosen: row === chosen, isOpen: isOpen(row) }));
}

const GuaJiItemSkin = skin('FuLiGuaJiItemSkin', {
  w: 250,
  h: ROW - 3,
  parts: { img_select: { at: [4, 6], w: 20, h: 20 }, txt_name: { at: [32, 0], w: 214, h: ROW - 3, valign: 'middle' } },
});

class FuLiGuaJiItem extends withSkin(ItemRenderer<Ground>, GuaJiItemSkin) {
  protected override dataChanged(): void {
    this.img_select.source = this.data.isChosen ? 'hide_select' : 'hide_unselect';
    this.txt_name.text = this.data.row.text;
    this.txt_name.color = this.data.isOpen ? ink.plain : ink.bad;
  }
}

const line = (y: number) => ({ at: [20, y], w: 300, h: 28, size: 16, valign: 'middle' }) as const;
const FuliUnderLinePopSkin = skin('FuliUnderLinePopSkin', {
  ...PAGE,
  parts: {
    img_page: { ...PAGE, touch: false },
    img_title: { source: 'ui:title', at: [222, 4], w: 160, h: 34, text: '离线挂机' },
    img_lines: { source: 'ui:inset', at: [0, TOP], w: 330, h: 236 },
    txt_time: line(TOP + 10),
    txt_level: line(TOP + 46),
    txt_map: line(TOP + 82),
    txt_privilege: { ...line(TOP + 118), h: 64, wrap: true, size: 14 },
    lab_rules: { at: [20, TOP + 194], w: 140, h: 30, text: '收益加成说明', color: '#62E06A', valign: 'middle' },
    img_maps: { source: 'ui:inset', at: [340, TOP], w: 264, h: 236 },
    scro_maps: { at: [347, TOP + 8], w: 250, h: 220 },
    list_maps: { in: 'scro_maps', cell: FuLiGuaJiItem, layout: vertical({ gap: 3 }) },
    lab_gains: { at: [0, 296], w: 604, align: 'center', text: '离线收益', style: 'heading' },
    list_items: {
      at: [0, 332],
      w: 604,
      h: 66,
      scroll: 'sideways',
      cell: BagEquipRender,
      layout: horizontal({ gap: 8 }),
      empty: '没有新的收益',
    },
    btn_get: { at: [232, 420], w: 140, h: 48, text: '领 取', look: 'main' },
  },
});

/** What the character won while its player was away. */
export class FuliUnderLinePop extends withSkin(UIBase, FuliUnderLinePopSkin) {
  protected override myCreated(): void {
    this.lab_rules.touchEnabled = true;
    this.img_title.touchEnabled = true;
    offerHelp(this, this.img_title, Text.page);
    offerHelp(this, this.lab_rules, Text.gains);
    this.addAutoEventListener(this.claim, this.btn_get);

    this.hear(gd.player, { offlineGains: this.showGains });
  }

  override refr(): void {
    const hasGround = picturePlatforms().includes(String(Vars.platform)) && !js_gameVars.WXGS;
    this.img_page.source = hasGround ? addresses.of('resource/jpg/bg_fuli_03.png') : null;
    this.showGains();
  }

  private showGains(): void {
    const report = gd.player.underlineinfo as (typeof gd.player.underlineinfo & { oldLevel?: number; newLevel?: number }) | undefined;
    const { offSummaryTime: seconds = 0, rewardState = 1, rewardList = [], oldLevel = 0, newLevel = 0 } = report ?? {};
    const lit = (text: string) => Html.str(text, ink.good);
    const time = seconds >= DAY ? DateUtil.getLeftTimeStr2(seconds) : DateUtil.getLeftTimeStr3(seconds);
    this.txt_time.html = `挂机时长：${lit(time)}`;
    this.txt_level.html = `等级提升：${lit(seconds ? `${oldLevel}级~${newLevel}级` : '--')}`;
    this.txt_privilege.html = Html.str(privilegeText(), getCol(48));
    this.list_items.data = sortGains(rewardList as Gain[]).map(({ itemId, count }) => cellRecord(itemId, count));
    // Its line says in the middle that there are none.
    this.list_items.x = rewardList.length ? Math.max(0, (W - CELL * rewardList.length + 8) / 2) : 0;
    this.btn_get.enabled = rewardState !== 1;
    this.showMaps();
  }

  private showMaps(): void {
    const maps = grounds();
    const at = maps.findIndex(map => map.isChosen);
    this.list_maps.data = maps;
    this.txt_map.html = at < 0 ? '' : `挂机地图：${Html.str(cm.map[maps[at]!.row.map]?.name ?? '', ink.good)}`;
    this.scro_maps.scrollV = Math.max(0, Math.min(ROW * (at - 4), this.scro_maps.maxV));
  }

  private claim(): void {
    RoleModel.ins().send38();
    daily.close();
  }

  /** Whoever leaves takes what waits. */
  override dispose(): void {
    if (!this._hasDisposed && gd.angler.underline === 1) RoleModel.ins().send38();
    super.dispose();
  }
}
