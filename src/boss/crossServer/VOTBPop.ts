import { condition, lists, named, number, setting, texts } from '../../config/setting';
import { splitNum, splitText } from '../../config/split';
import { dailyWindow } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { horizontal, tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PlayModel } from '../../net/modules/PlayModel';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import type { In } from '../../net/records';
import { headOf, nameOf } from '../../ui/figures/BossFigure';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender48 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { borderBosses, crossBattles } from '../doors';
import { monsterOf } from '../gardens/rules';
import type { XingdouRow } from '../hints/floors';

const BATTLEFIELD = 14001;
const SERVERS = 8;
const HONOUR_RULES = 10005;
const byDay = (value: string) => lists(';', named(`day=${value}`, texts('=')));
/** Where the link of the battlefield between servers leads (a row of `deliver`), from which day of the server on. */
const ways = setting(44307, lists('&', named('day#way', texts())));
/** The reward that the page of the battlefield between servers shows as long as it has no mount bosses, from which day of the server on. */
const shownReward = setting(44306, byDay('item'));
/** The five rewards that the rules of the battlefield between servers name, from which day of the server on. */
const rewards = setting(44301, byDay('item#item|item#item…'));
/** What these rules call the five rewards, from which day of the server on. */
const captions = setting(44305, byDay('name|name…'));
/** The pictures beside these five rewards, from which day of the server on. */
const pictures = setting(44311, byDay('picture|picture…'));
/** When the page of the battlefield between servers tells how much honour the player has won today. */
const tellsHonour = setting(431018, condition);
/** How much honour that page says a player can win a day. */
const mostHonour = setting(431015, number());
/** Texts until the server is this old, and from then on. */
const OLD = 30;
const Texts = { page: [1600, 1604], rules: [1601, 1603] } as const;

const textOf = ([young, old]: readonly [number, number]): string => cm.lang[gd.serv.openDay < OLD ? young : old] ?? '';

/** The value of the last entry that has begun on this day of the server. */
export const sinceDay = (entries: readonly (readonly string[])[]): string | undefined =>
  entries.findLast(([day]) => Number(day) <= gd.serv.openDay)?.[1];

type Server = In<73050>[number] & object;

/** A server that takes part, and its strongest player. */
class VOTBServerItem extends withSkin(
  ItemRenderer<Server | { isNull: 1 }>,
  skin('VOTBServerItemSkin', { frame: 'row', w: 298, h: 42, parts: { txt_name: { size: 14, at: [16, 12], w: 268 } } }),
) {
  protected override dataChanged(): void {
    const server = this.data && 'serverId' in this.data ? this.data : undefined;
    this.rowPlate!.visible = !!server;
    this.txt_name.html = server ? `S.${server.serverId} 最强玩家：${Html.str(Html.esc(server.firstAttackRoleName), Html.New105)}` : '';
  }
}

/** A mount boss of the battlefield, and whether the player is reminded of it. */
class ZQBossTipRender extends withSkin(
  ItemRenderer<XingdouRow>,
  skin('ZQBossTipRenderSkin', {
    frame: 'row',
    w: 300,
    h: 42,
    parts: {
      txt_name: { size: 15, at: [16, 12], w: 200 },
      check_tip: { at: [256, 8] },
    },
  }),
) {
  protected override createChildren(): void {
    this.check_tip.on('change', on => {
      this.showTip();
      if (this.data) PlayModel.ins().send32(monsterOf(this.data), Number(on));
    });
  }
  protected override dataChanged(): void {
    this.txt_name.text = nameOf(monsterOf(this.data));
    this.showTip();
  }
  private showTip(): void {
    this.check_tip.selected = !!this.data && gd.boss.getXDBossReliveTip(monsterOf(this.data));
  }
}

const VOTBPanelSkin = skin('VOTBPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    txt_desc: { size: 14, at: [0, 0], w: 556, h: 64, wrap: true },
    grp_rest: { kind: 'group', w: 604, h: 430 },
    cap_servers: { kind: 'label', in: 'grp_rest', style: 'heading', text: '参战服务器', at: [0, 72] },
    list_servers: { in: 'grp_rest', at: [0, 100], cell: VOTBServerItem, layout: tile({ columns: 2, gap: 8, rowGap: 6 }) },
    img_boss: { in: 'grp_rest', source: 'ui:inset', at: [0, 302], w: 298, h: 92 },
    img_head: { in: 'grp_rest', at: [16, 318], w: 60, h: 60 },
    txt_boss: { in: 'grp_rest', size: 15, at: [90, 338], w: 200 },
    img_rewards: { in: 'grp_rest', source: 'ui:inset', at: [306, 302], w: 298, h: 92 },
    list_rewards: {
      in: 'grp_rest',
      at: [320, 318],
      w: 270,
      h: 62,
      scroll: 'sideways',
      cell: BagEquipRender,
      layout: horizontal({ gap: 10 }),
    },
    img_best: { in: 'grp_rest', source: 'ui:tag', at: [306, 300], w: 44, h: 18, text: '极品' },
    txt_honour: { in: 'grp_rest', size: 14, at: [0, 408] },
    txt_sources: { in: 'grp_rest', size: 14, at: [240, 408], touch: true },
    btn_rules: { ...helpKey, at: [564, -10] },
    btn_tips: { text: '复活提醒', look: 'quiet', at: [0, 440], w: 110, h: 44 },
    btn_daily: { text: '每日任务', look: 'next', at: [304, 440], w: 136, h: 44 },
    btn_go: { text: '立即前往', look: 'main', at: [448, 440], w: 156, h: 44 },
    setGro: { kind: 'group', at: [132, 70], w: 340, h: 330, visible: false },
    img_set: { in: 'setGro', source: 'ui:frame.plain', w: 340, h: 330, touch: true },
    cap_set: { kind: 'label', in: 'setGro', style: 'heading', text: '复活提醒', align: 'center', at: [0, 18], w: 340 },
    list_set: { in: 'setGro', at: [20, 54], w: 300, h: 256, scroll: 'down', cell: ZQBossTipRender, layout: vertical({ gap: 6 }) },
    btn_closeSet: { kind: 'button', in: 'setGro', look: 'close', at: [318, -10] },
  },
});

/** The battlefield where the players of several servers fight over bosses. */
export class VOTBPanel extends withSkin(UIBase, VOTBPanelSkin) {
  protected override myCreated(): void {
    this.alsoCloses(borderBosses);
    this.list_servers.selectable = false;
    this.addAutoEventListener(() => borderBosses.open(), this.btn_rules);
    this.addAutoEventListener(() => dailyWindow.open(), this.btn_daily);
    this.list_set.selectable = false;
    this.addAutoEventListener(() => (this.setGro.visible = !this.setGro.visible), this.btn_tips, this.btn_closeSet);
    this.addAutoEventListener(() => this.go(), this.btn_go);
    offerHelp(this, this.txt_sources, HONOUR_RULES);
    this.txt_sources.html = Html.str('获取途径', ink.good, true);

    this.hear(gd.arpgInst, { servers: this.showServers });
    this.hear(gd.angler, { hints: this.showDailyDot });
    this.hear(gd.xuanShang, { numbers: this.showBosses });
    this.hear(gd.player, { reminders: () => this.list_set.redraw() });
  }
  override refr(): void {
    const mounts = gd.boss.getZQBossArr();
    this.btn_tips.visible = mounts.length > 0;
    this.list_set.data = mounts;
    PlayModel.ins().send49();
    XuanshangModel.ins().send3(BATTLEFIELD);
    this.txt_desc.html = textOf(Texts.page);
    this.grp_rest.y = Math.min(0, this.txt_desc.textHeight - this.txt_desc.height);
    this.showRewards();
    const hasHonour = Logic.checkCondition(tellsHonour());
    this.txt_honour.visible = this.txt_sources.visible = hasHonour;
    this.txt_honour.html = `今日获得荣誉值：${met(`${gd.player.honorCount}/${mostHonour()}`, true)}`;
    this.btn_daily.visible = Logic.checkOpenLevel(dailyWindow.type, 0);
    this.showServers();
    this.showDailyDot();
    this.showBosses();
  }
  private showDailyDot(): void {
    this.updateHint(this.btn_daily, gd.angler.dailyOrWeekPointRewardHint);
  }

  private showRewards(): void {
    const mounts = gd.boss.zqbossOpen ? gd.boss.getZQBossArr().at(-1) : undefined;
    this.img_best.visible = !!mounts;
    const reward = Number(sinceDay(shownReward())) || 0;
    this.list_rewards.data = mounts ? BoxUtil.getBoxList(mounts.showRewards) : cm.item[reward] ? [cellRecord(reward)] : [];
  }
  private showServers(): void {
    const servers = present(gd.arpgInst.votbServersInfo);
    this.list_servers.data = Array.from({ length: SERVERS }, (_, at) => servers[at] ?? { isNull: 1 });
  }
  private showBosses(): void {
    const row = cm.bossTiaoZhan[BATTLEFIELD];
    const monsters = splitNum(row?.showid);
    this.img_head.source = headOf(monsters[0] ?? 0);
    this.txt_boss.text = `当前战场BOSS数量：${gd.xuanShang.mapMonsterNum[Number(row?.mapid)] ?? 0}/${monsters.length}`;
  }
  private go(): void {
    const deliver = Number(sinceDay(ways()));
    if (!deliver) return;
    Logic.deliverToFindNpc(deliver);
    crossBattles.close();
  }
}

interface Reward {
  caption: string;
  picture: string;
  items: number[];
}
/** What a rank in the battlefield pays. */
class VOTBReward extends withSkin(
  ItemRenderer<Reward>,
  skin('VOTBRewardSkin', {
    frame: 'row',
    w: 480,
    h: 64,
    parts: {
      img_rank: { at: [12, 12], w: 40, h: 40 },
      txt_caption: { size: 15, at: [64, 22], w: 130 },
      list_items: { at: [202, 8], cell: BagEquipRender48, layout: horizontal({ gap: 6 }) },
    },
  }),
) {
  protected override dataChanged(): void {
    const { caption = '', picture = '', items = [] } = this.data ?? {};
    this.img_rank.source = picture;
    this.txt_caption.text = caption;
    this.list_items.data = items.map(id => cellRecord(id));
  }
}

const VOTBDetailInfoPopSkin = skin('VOTBDetailInfoPopSkin', {
  frame: 'dialog',
  title: '战场规则',
  w: 520,
  h: 520,
  parts: {
    scro_info: { at: [20, 64], w: 480, h: 436 },
    grp_info: { in: 'scro_info', layout: vertical({ gap: 20 }) },
    txt_rules: { in: 'grp_info', size: 14, w: 480, wrap: true },
    list_rewards: { in: 'grp_info', cell: VOTBReward, layout: vertical({ gap: 6 }) },
  },
});

/** The rules of the battlefield, and what each rank pays. */
export class VOTBDetailInfoPop extends withSkin(PopUpBase, VOTBDetailInfoPopSkin) {
  override refr(): void {
    this.txt_rules.html = textOf(Texts.rules);
    const [goods = [], names = [], images = []] = [rewards, captions, pictures].map(entries => splitText(sinceDay(entries()), '|'));
    this.list_rewards.data = goods.map((items, at) => ({ items: splitNum(items), caption: names[at] ?? '', picture: images[at] ?? '' }));
  }
}
