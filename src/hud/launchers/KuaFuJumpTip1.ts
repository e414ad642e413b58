import { setting } from '../../config/setting';
import { ladder } from '../../config/sharedSettings';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { PlayModel } from '../../net/modules/PlayModel';
import { TiantiModel } from '../../net/modules/TiantiModel';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { DateUtil } from '../../util/DateUtil';
import { CounterPage } from './CounterPage';
import { invasionText } from './invasion';
import type { LauncherTile } from './LauncherTile';
import { tileList } from './tileLinks';

const Key = { ladder: 590, sea: 338, elements: 795, mounts: 430, bounties: 76_600, invasion: 76_601 } as const;

/** The tiles of the battlefields (window 404), up to six. */
const tiles = setting(300002, tileList);
const MORE_ATTEMPTS = 1034;
const ELEMENTS = 41;
const HOLY_LAND = 10;
const MOUNT_MAP = 20_801;
const BOUNTY_BOSSES = 9;

/** The battlefields: what is left of the day's fights there. */
export class KuaFuJumpTip1 extends CounterPage {
  protected override readonly list = { tiles, most: 6, columns: 3, lines: 2 as const };
  protected override readonly room = { w: 604, h: 484 };
  protected override readonly counters = {
    [Key.ladder]: {
      tell: (tile: LauncherTile) => this.showTianTiTxt(tile),
      isRed: () => gd.angler.tianti_times === 1 || gd.peakRace.isActivityTime(),
    },
    [Key.sea]: { tell: (tile: LauncherTile) => this.showWJHYTxt(tile), isRed: () => gd.angler.wjhyBossHint },
    [Key.elements]: { tell: (tile: LauncherTile) => this.showShenDianTxt(tile), isRed: () => gd.angler.wuxingHint },
    [Key.mounts]: { tell: (tile: LauncherTile) => this.showZQBossTxt(tile), isRed: () => gd.angler.dailyOrWeekPointRewardHint },
    [Key.bounties]: { isRed: () => gd.xuanShang.checkJDBossHint() > 0 },
    [Key.invasion]: { tell: (tile: LauncherTile) => this.showRuQinBossTxt(tile), isRed: () => gd.angler.ruqinHint },
  };

  protected override myCreated(): void {
    super.myCreated();
    const told = (key: number) => () => this.tellKey(key);
    this.hear(gd.tianti, { ladder: told(Key.ladder) });
    this.hear(gd.boss, { gardenGroups: told(Key.sea), bosses: told(Key.elements), garden: told(Key.mounts) });
    this.hear(gd.xuanShang, { returns: () => this.markKey(Key.bounties) });
  }

  override refr(): void {
    super.refr();
    TiantiModel.ins().send1();
    WorldGardenModel.ins().send8(gd.boss.wjhyGroupId);
    XuanshangModel.ins().send18(BOUNTY_BOSSES);
    PlayModel.ins().send9(ELEMENTS);
    WorldGardenModel.ins().send2(MOUNT_MAP);
  }

  private showTianTiTxt(tile: LauncherTile): void {
    const { tiantiInfo, recoversAt: backAt } = gd.tianti;
    if (!tiantiInfo) return;
    const [, daily = 0] = splitNum(cm.duplicate[ladder()]?.limitTimes);
    const most = daily + (gd.player.attribute[MORE_ATTEMPTS] ?? 0);
    this.tellAttempts(tile, { count: tiantiInfo.leftCount, most, backAt }, () => TiantiModel.ins().send1());
  }
  private showWJHYTxt(tile: LauncherTile): void {
    const group = gd.boss.getWJHYBossCount();
    if (!group) return;
    const { count, countLimit, add2Time } = group;
    const ask = () => WorldGardenModel.ins().send8(gd.boss.wjhyGroupId);
    this.tellAttempts(tile, { count, most: countLimit, backAt: add2Time }, ask);
  }
  private showShenDianTxt(tile: LauncherTile): void {
    const [first] = gd.boss.getBossListByType1(ELEMENTS, gd.boss.Play_Arpg);
    if (!first) return;
    const { ownerDropCount: count, totalOwnerDropCount: most, ownerDropNextAddTime: backAt } = first;
    this.tellAttempts(tile, { count, most, backAt }, () => PlayModel.ins().send9(ELEMENTS));
  }
  private showZQBossTxt(tile: LauncherTile): void {
    const group = gd.boss.getXdCountBean(HOLY_LAND);
    const boss = gd.boss.getZQBossReliveTime();
    if (!gd.boss.zqbossOpen) return;
    if (group) tile.txt_num.text = `坐骑BOSS次数：${group.count}`;
    if (!boss) return;
    const left = this.countTo(boss.reliveTime);
    tile.txt_time.text = left > 0 ? `坐骑至尊${DateUtil.getTimeStrHMS(left)}后刷新` : '坐骑至尊已刷新';
  }
  private showRuQinBossTxt(tile: LauncherTile): void {
    const text = invasionText();
    if (text === undefined) return;
    this.run();
    tile.txt_time.html = text;
  }
}
