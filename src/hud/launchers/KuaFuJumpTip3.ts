import { setting } from '../../config/setting';
import { sealOfDay } from '../../config/sharedSettings';
import { askFirst } from '../../core/Answer';
import { gd, ncm } from '../../core/live';
import { Vars } from '../../core/settings';
import { Button } from '../../engine/Button';
import { PlayModel } from '../../net/modules/PlayModel';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { warPlatforms } from '../activity/showRules';
import { CounterPage } from './CounterPage';
import type { LauncherTile } from './LauncherTile';
import type { TileLink } from './tileLinks';
import { tileList } from './tileLinks';

const Key = { hunt: 3057, gate: 3066, duel: 3025, sword: 422, sea: 3062 } as const;
const HUNT_MAPS = 39;
const GATE_MAPS = 49;
const CHEST = 500424;

const GUILD_WAR = 331;
/** The tiles of the world behind the own server (window 3059), up to six. */
const tiles = setting(300005, tileList);
const MORE_FORCE = 1035;
const TERRITORY = 204;

/** The great world: what is left of the day there, and the way to the guild's own land. */
export class KuaFuJumpTip3 extends CounterPage {
  protected override readonly list = { tiles, most: 6, columns: 3, lines: 1 as const };
  protected override readonly room = { w: 744, h: 424 };
  protected override readonly counters = {
    [Key.hunt]: { tell: (tile: LauncherTile) => this.showOwned(tile, HUNT_MAPS), isRed: () => gd.angler.jiangmoHint },
    [Key.gate]: { tell: (tile: LauncherTile) => this.showOwned(tile, GATE_MAPS), isRed: () => gd.angler.sjbossHint },
    [Key.duel]: { tell: (tile: LauncherTile) => this.showMiJingDuoBaoTxt(tile), isRed: () => gd.angler.duelHint },
    [Key.sword]: {
      tell: (tile: LauncherTile) => this.showShenJianTiaoZhanTxt(tile),
      isRed: () => gd.angler.sealValueHint || gd.angler.zhuanShuMiJingHint(1) || gd.angler.baiBaoxiang[CHEST],
    },
    [Key.sea]: { tell: (tile: LauncherTile) => this.showWuJinZhiHaiTxt(tile) },
  };

  private readonly go_jump = new Button({ text: '前往战盟领地', look: 'next', w: 172, h: 44 });

  protected override myCreated(): void {
    super.myCreated();
    const told =
      (...keys: number[]) =>
      () =>
        keys.forEach(key => this.tellKey(key));
    this.hear(gd.boss, { bosses: told(Key.hunt, Key.gate) });
    this.hear(gd.player, { seal: told(Key.sword) });
    this.hear(gd.arpgInst, { time: told(Key.sea) });
    this.addChild(this.go_jump).setPosition(this.room.w - 172, this.room.h + 12);
    this.addAutoEventListener(() => this.askForTerritory(), this.go_jump);
  }
  override refr(): void {
    super.refr();
    PlayModel.ins().send9(HUNT_MAPS);
    PlayModel.ins().send9(GATE_MAPS);
  }

  /** The guild war is open on some platforms only. */
  protected override isOpen(link: TileLink): boolean {
    if (!super.isOpen(link)) return false;
    return link.window !== GUILD_WAR || warPlatforms().includes(String(Vars.platform));
  }
  protected override follow(link: TileLink): void {
    if (link.window === GUILD_WAR && !this.isOpen(link)) ncm.err('敬请期待');
    else super.follow(link);
  }

  /** How many drops the player may still own, which come back one by one. */
  private showOwned(tile: LauncherTile, mapType: number): void {
    const [first] = gd.boss.getBossListByType1(mapType, gd.boss.Play_Arpg);
    if (!first) return;
    const { ownerDropCount, totalOwnerDropCount, ownerDropNextAddTime } = first;
    tile.txt_time.text = `归属次数：${ownerDropCount}`;
    if (ownerDropCount < totalOwnerDropCount && this.countTo(ownerDropNextAddTime) === 0)
      this.askAgain(tile, () => PlayModel.ins().send9(mapType));
  }
  private showMiJingDuoBaoTxt(tile: LauncherTile): void {
    const { kuafuDuel } = gd;
    const waits = kuafuDuel.getDuelTimedata().state === 0;
    const left = DateUtil.getTimeStrHMS(waits ? kuafuDuel.getDuelStartTime() : kuafuDuel.getleftTime());
    tile.txt_time.text = (waits ? '开启倒计时：' : '活动倒计时：') + left;
    this.run();
  }
  private showShenJianTiaoZhanTxt(tile: LauncherTile): void {
    const most = sealOfDay() + (gd.player.attribute[MORE_FORCE] ?? 0);
    tile.txt_time.text = `神龙元力：${gd.player.sealValue || 0}/${most}`;
  }
  private showWuJinZhiHaiTxt(tile: LauncherTile): void {
    const { dreamlandTime } = gd.arpgInst;
    tile.txt_time.text = `今日剩余时间：${DateUtil.getTimeStrHMS(dreamlandTime)}`;
    this.mark(tile, dreamlandTime > 0);
  }

  private askForTerritory(): void {
    askFirst('是否前往战盟领地？', () => void Logic.deliverToFindNpc(TERRITORY));
  }
}
