import { setting } from '../../config/setting';
import { battlefields } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { shines } from '../../ui/hints/hint';
import { Logic } from '../../util/Logic';
import { NameMovieClipResManager } from '../../util/NameMovieClip';
import { loop } from '../loop';
import { CloudOpening } from './CloudOpening';
import { LauncherPage } from './LauncherPage';
import type { LauncherTile } from './LauncherTile';
import { PLACEHOLDER, type TileLink, tileList } from './tileLinks';

const CHEST = 500424;
const ASURA_TALENTS = 2;
const [ASURA, FLYING_SWORDS] = [435, 436];
const SOON = { world: 'btn_jqqd', realm: 'kuafutip_txt' } as const;

/** Whether a window is open; one without a row always is. */
const isOpen = ({ window, tab }: TileLink): boolean => Logic.checkOpenLevel(window, tab);

/** A page whose tiles show what can be done behind them, by their place. */
abstract class JumpPage extends LauncherPage {
  protected abstract readonly dots: readonly (() => unknown)[];

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.angler, { hints: this.markAll });
  }

  override refr(): void {
    super.refr();
    this.markAll();
  }
  private markAll(): void {
    for (const [at, isRed] of this.dots.entries()) this.mark(this.tiles[at], isRed());
  }

  /** A closed tab within a tab says why it is, and the window stays shut. */
  protected override follow(link: TileLink): void {
    if (Logic.checkOpenLevel(100 * link.window + link.tab, link.sub, 0, true)) super.follow(link);
  }
}

/** The tiles of the great world (window 3026), up to seven. Their red dots go by their places. */
const worldTiles = setting(300004, tileList);

/** Ways into the great world. */
export class BigWorldJumpTip extends JumpPage {
  protected override readonly list = { tiles: worldTiles, most: 7, columns: 4, lines: 1 as const };
  protected override readonly room = { w: 788, h: 482 };
  protected override readonly dots = [
    () => gd.tvt.checkMatchRewardHint() || gd.tvt.checkTvTBmHint(),
    () => shines(FLYING_SWORDS),
    () =>
      gd.angler.shengShouXueMaiHint ||
      gd.angler.shengShouEquipHint ||
      gd.angler.shengShouBKHint ||
      gd.angler.jifenHint ||
      gd.angler.shengShouSLHint,
    () => false,
    () => gd.player.xinggongFirstHint,
    () =>
      gd.angler.zhuanShuMiJingHint(1) ||
      gd.angler.isShenJian ||
      gd.angler.isSJZS ||
      gd.angler.baiBaoxiang[CHEST] ||
      gd.angler.baiBaoxiangHint[CHEST] === 1 ||
      gd.angler.fmmjHint ||
      gd.player.sealValue > 0,
    () => shines(ASURA) || gd.angler.tianfuClsHint[ASURA_TALENTS],
  ];

  /** A closed tile says what it needs, and yet opens its window. */
  protected override showTile(tile: LauncherTile, link: TileLink): void {
    const isSoon = link.window === PLACEHOLDER;
    const isClosed = !isSoon && !isOpen(link);
    tile.lead(link, isSoon ? SOON.world : undefined);
    tile.locked = isSoon || isClosed;
    const need = cm.open_level[link.window]?.[link.tab]?.openCondition;
    tile.txt_num.html = isClosed ? Logic.getDiscontentCondition(need) : '';
  }
}

/** The tiles of the realm of stars (window 3001), up to seven. Their red dots go by their places. */
const starTiles = setting(300003, tileList);

/** Ways into the realm of stars, below clouds that part. */
export class KuaFuJumpTip2 extends JumpPage {
  protected override readonly list = { tiles: starTiles, most: 7, columns: 4, lines: 1 as const };
  protected override readonly room = { w: 604, h: 484 };
  protected override readonly dots = [
    () => false,
    () => gd.angler.dujieHint,
    () => gd.angler.mochaoJiFenHint,
    () => gd.angler.qxmbHint || gd.angler.tuluHint || gd.angler.tuluEquipHint,
    () => gd.angler.worldBossHint,
    () => gd.boss.qxRewardHint() || gd.angler.red_hjztFund,
    () => gd.angler.dujieBossHint,
  ];
  private isOpened = false;

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.player, { worldBossInfo: () => this.mark(this.tiles[4], gd.angler.worldBossHint) });
  }

  override refr(): void {
    super.refr();
    if (this.isOpened) return;
    this.isOpened = true;
    for (const [at, tile] of this.tiles.entries()) {
      const name = `shengdian${at + 1}`;
      if (NameMovieClipResManager.Instance.hasFile(name)) loop(tile.aniGrp, name, [0, 0]);
    }
    this.addChild(new CloudOpening(this.room.w, this.room.h)).play();
  }

  protected override showTile(tile: LauncherTile, link: TileLink): void {
    const isClosed = link.window === PLACEHOLDER || !isOpen(link);
    tile.lead(link, isClosed ? SOON.realm : undefined);
    tile.locked = isClosed;
  }
  protected override follow(link: TileLink): void {
    super.follow(link);
    battlefields.close();
  }
}
