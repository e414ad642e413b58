import { type Cell, rowsOf, type Table } from '../../config/cm';
import { lists, setting } from '../../config/setting';
import { splitText } from '../../config/split';
import { worldBossResult } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { ItemRenderer } from '../../engine/List';
import { horizontal, tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { WorldrankModel } from '../../net/modules/WorldrankModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender48 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { Period, rankingOf } from './worldBossRules';

interface TierRow {
  id: number;
  rank: number;
  item?: Cell;
}
declare module '../../config/cm' {
  interface Cm {
    /** What the ranks of a world boss pay, by its instance. */
    worldBossReward: Table<Table<TierRow>>;
  }
}

const LAST_FROM_DAY = 53;
const SINGLE = 100;
const BANDS: Readonly<Record<number, string>> = { 101: '101-200', 201: '201-500' };
const bonus = {
  words: '`attributes&group`',
  read(cell: Cell) {
    const [, attributes = '', limit] = String(cell).match(/(.*)&(.*)/) ?? [];
    return { attributes, limit: Number(limit) };
  },
};
/** What players gain for the fight with the boss of all servers, and up to which group; the zone tells a player's group. */
const bonuses = setting(42701, lists('-', bonus));

export interface Tier {
  row: TierRow;
  period: number;
  band?: string;
}
/** The ranks one by one, then the bands of the many behind them. */
const tiersOf = (rows: readonly TierRow[], period: number): Tier[] =>
  rows.flatMap((row, at): Tier[] => {
    const band = BANDS[row.rank];
    return [...(at < SINGLE ? [{ row, period }] : []), ...(band ? [{ row, period, band }] : [])];
  });

/** What a rank pays, and who holds it. */
class KFWorldBossRender extends withSkin(
  ItemRenderer<Tier>,
  skin('KFWorldBossRenderSkin', {
    frame: 'row',
    w: 560,
    h: 64,
    parts: {
      img_rank: { at: [20, 14], w: 36, h: 36 },
      txt_rank: { size: 16, font: 'title', align: 'center', at: [6, 22], w: 66 },
      list_items: { at: [84, 8], cell: BagEquipRender48, layout: horizontal({ gap: 6 }) },
      txt_name: { size: 14, at: [364, 12], w: 186 },
      txt_hurt: { size: 13, at: [364, 34], w: 186 },
    },
  }),
) {
  protected override dataChanged(): void {
    const { row, period, band } = this.data;
    const place = this.itemIndex + 1;
    const entry = band ? undefined : rankingOf(period)?.rankBean[row.id - 1];
    const day = period === Period.last ? (gd.arpgInst.lastworldBossOpenDay ?? -1) : -1;
    this.img_rank.source = place <= 3 ? `acti_rank${place}` : null;
    this.txt_rank.text = band ?? (place > 3 ? place : '');
    this.list_items.data = BoxUtil.getBoxList(splitText(row.item)[0], ';', -1, -1, -1, -1, day);
    const name = entry ? [entry.serverName, entry.roleName].filter(Boolean).join(' ') : '暂无玩家';
    this.txt_name.html = band ? '' : Html.str(Html.esc(name), getCol(entry || place <= 3 ? 57 : 46));
    this.txt_hurt.text = entry ? `伤害值：${Html.numToWan(entry.hurt.toNumber())}` : '';
  }
}

const KuafuWorldBossRewardDialogSkin = skin('KuafuWorldBossRewardDialogSkin', {
  frame: 'dialog',
  title: '排行奖励',
  w: 600,
  h: 540,
  parts: {
    btn_now: { kind: 'radio', look: 'topTabWide', text: '本期', value: Period.now, at: [20, 62] },
    btn_last: { kind: 'radio', look: 'topTabWide', text: '上期', value: Period.last, at: [142, 62] },
    scro_list: { at: [20, 108], w: 560, h: 380 },
    list_tiers: { in: 'scro_list', cell: KFWorldBossRender, layout: vertical({ gap: 6 }) },
    txt_myhurt: { size: 15, at: [24, 502] },
    txt_myrank: { size: 15, align: 'right', at: [380, 502], w: 196 },
  },
});

/** What the ranks of this period and of the last one pay. */
export class KuafuRewardDialog extends withSkin(PopUpBase, KuafuWorldBossRewardDialogSkin) {
  private readonly periods = new RadioGroup();

  protected override myCreated(): void {
    this.list_tiers.selectable = false;
    for (const button of [this.btn_now, this.btn_last]) button.group = this.periods;
    this.periods.selectedValue = Period.now;
    this.listen(this.periods, 'change', button => {
      this.scro_list.scrollV = 0;
      WorldrankModel.ins().send1(Number(button.value));
    });

    this.hear(gd.player, { worldBossRanks: this.showTiers });
    this.hear(gd.serv, { day: this.showTabs });
  }
  override refr(): void {
    WorldrankModel.ins().send1(Period.now);
    this.showTabs();
    this.showTiers();
  }
  private showTabs(): void {
    this.btn_last.visible = (gd.arpgInst.lastworldBossOpenDay ?? 0) >= LAST_FROM_DAY;
  }
  private showTiers(): void {
    const period = Number(this.periods.selectedValue);
    const ranking = rankingOf(period);
    this.list_tiers.data = tiersOf(rowsOf(cm.worldBossReward[ranking?.dupId ?? 0]), period);
    this.txt_myhurt.text = `我的伤害：${Html.numToWan(ranking?.selfHurt.toNumber() ?? 0)}`;
    this.txt_myrank.text = `排名：${ranking?.selfRank || '未上榜'}`;
  }
}

const KuafuWorldBossInfomationSkin = skin('KuafuWorldBossInfomationSkin', {
  frame: 'dialog',
  title: '属性加成',
  w: 320,
  parts: { txt_bonus: { size: 15, w: 280, wrap: true } },
  rows: 'txt_bonus',
});

/** What the player's group gains for the fight: the weaker it is, the more. */
export class KuafuWorldBossInfomation extends withSkin(PopUpBase, KuafuWorldBossInfomationSkin) {
  protected override myCreated(): void {
    this.hear(gd.player, { worldBossInfo: this.refr });
  }

  override refr(): void {
    const { WorldAttributeGroup: group } = gd.arpgInst;
    const tier = [...bonuses()].sort((one, other) => one.limit - other.limit).find(({ limit }) => group && limit >= group.toNumber());
    this.txt_bonus.html = tier ? CommonUtils.getspaceAttr(tier.attributes) : '暂无加成';
  }
}

const KuafuWorldBossResultPopSkin = skin('KuafuWorldBossResultPopSkin', {
  frame: 'dialog',
  title: '挑战结束',
  w: 560,
  h: 320,
  parts: {
    txt_hurt: { size: 18, align: 'center', at: [20, 70], w: 520 },
    list_items: {
      at: [34, 106],
      w: 492,
      h: 136,
      scroll: 'down',
      cell: BagEquipRender,
      layout: tile({ columns: 7, gap: 12, centered: true }),
    },
    btn_ok: { text: '退 出', look: 'main', at: [200, 256], w: 160, h: 44 },
  },
});

/** What a fight against the boss of all servers brought. Whoever closes it, also by a key, leaves the instance. */
export class KuafuWorldBossResultPop extends withSkin(PopUpBase, KuafuWorldBossResultPopSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_ok);
  }
  override refr(): void {
    const [result] = worldBossResult.toldTo(this);
    const items = result?.itemBean ?? [];
    const hurt = result?.hurt.toNumber() ?? 0;
    this.txt_hurt.html = hurt ? `本轮伤害：${met(Html.numToWan(hurt), true)}` : '';
    this.list_items.data = items.flatMap(item => (item ? [cellRecord(item.itemId, item.count)] : []));
  }
  override closeUI(): void {
    if (worldBossResult.toldTo(this)[0]) DuplicateModel.ins().send3();
    super.closeUI();
  }
}
