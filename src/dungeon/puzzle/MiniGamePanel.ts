import { splitNum, splitText } from '../../config/split';
import { agreed, type Question, question, STAYING } from '../../core/Answer';
import { CallBack3 } from '../../core/callbacks';
import { GameEvent } from '../../core/GameEventCenter';
import { alerts, cm, gd } from '../../core/live';
import type { Button } from '../../engine/Button';
import { horizontal, tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { MiniGame, PITCH, Status, type Tile } from './MiniGame';
import { MiniGameItem } from './MiniGameItem';

const ACTIVITY = 61_201;
/** Before the tile puzzle is left, which ends the run. */
const askToLeave = question(211);
/** In the tile puzzle: before tiles are set aside. */
const askToSetAside = question(212);
/** In the tile puzzle: before the tiles are mixed. */
const askToMix = question(213);
/** In the tile puzzle: before the last tile is taken back. */
const askToUndo = question(214);
/** Until the places are known. */
const MEASURE = 500;
const FLY = 150;
const SLIDE = 100;
/** The first place within the tray and beside it. */
const INSET = { x: 10, y: 14 } as const;

const WIDTH = 1136;
const HEIGHT = 640;
const BOARD = { at: [321, 32], w: 495, h: 470 } as const;
const tool = { look: 'quiet', w: 150 } as const;

const MiniGameViewSkin = skin('MiniGameViewSkin', {
  w: WIDTH,
  h: HEIGHT,
  parts: {
    img_bg: { source: 'ui:screen.night', w: WIDTH, h: HEIGHT },
    img_side: { source: 'ui:frame.plain', at: [24, 24], w: 236, h: 380 },
    txt_title: { style: 'heading', size: 27, text: '叠牌', at: [48, 42], letterSpacing: 4 },
    txt_level: { style: 'strong', color: '#F4C566', at: [126, 50] },
    txt_state: { size: 15, at: [48, 92] },
    txt_rules: { size: 14, color: '#E1DAC0', pitch: 22, text: '三张相同的牌即可消去。\n牌槽满七张便失败。', at: [48, 122] },
    txt_rewards: { style: 'heading', text: '每日首胜奖励', at: [48, 186] },
    list_rewards: { at: [48, 216], cell: BagEquipRender, layout: tile({ columns: 3, gap: 4 }) },
    btn_leave: { ...tool, text: '离开', at: [24, 560] },
    img_board: { source: 'ui:frame.plain', at: [302, 20], w: 532, h: 494 },
    img_tray: { source: 'ui:frame.plain', at: [330, 532], w: 475, h: 83 },
    grp_tray: { at: [330, 532], w: 475, h: 83 },
    img_aside: { source: 'ui:frame.plain', at: [876, 532], w: 215, h: 83 },
    grp_aside: { at: [876, 532], w: 215, h: 83 },
    txt_aside: { size: 13, color: '#E1DAC0', stroke: 1, text: '移出的牌', at: [886, 508] },
    btn_undo: { ...tool, text: '撤回', at: [908, 130] },
    btn_aside: { ...tool, text: '移出三张', at: [908, 190] },
    btn_mix: { ...tool, text: '打乱', at: [908, 250] },
    grp_tiles: BOARD,
    grp_win: { at: [318, 170], w: 500, h: 260, visible: false },
    img_win: { source: 'ui:tip.0', in: 'grp_win', w: 500, h: 260 },
    txt_win: { size: 21, font: 'title', in: 'grp_win', at: [0, 40], w: 500, align: 'center' },
    list_won: { in: 'grp_win', at: [30, 100], w: 440, cell: BagEquipRender, layout: horizontal({ gap: 8, align: 'center' }) },
    btn_closeWin: { text: '再来一局', look: 'main', in: 'grp_win', at: [180, 190], w: 140 },
  },
});

/** A daily game: stacked tiles go into a tray, where three of a kind vanish. The first victory of a day is paid. */
export class MiniGamePanel extends withSkin(UIBase, MiniGameViewSkin) {
  /** How many kinds each level has. */
  private readonly types = new Map<number, number>();
  private readonly game = new MiniGame(BOARD.h);
  private readonly items = new Map<Tile, MiniGameItem>();
  private isTween = false;
  private isTouch = false;
  /** The first victory of the day isn't paid yet. */
  private isOwed = false;

  protected override myCreated(): void {
    this.img_bg.touchEnabled = true;
    this.grp_win.touchArea = true;
    const { game } = this;
    this.addAutoEventListener(() => this.closeUI(), this.btn_leave);
    this.addAutoEventListener(() => this.ask(askToUndo, () => game.chehui()), this.btn_undo);
    this.addAutoEventListener(() => this.ask(askToSetAside, () => game.yichu()), this.btn_aside);
    this.addAutoEventListener(() => this.ask(askToMix, () => game.daluan()), this.btn_mix);
    this.addAutoEventListener(() => this.reset(), this.btn_closeWin);

    this.hear(gd.activity, { sheep: this.showStatus, sheepFinished: this.finish });
    // The claim may have been lost with the line.
    this.hearEvent(GameEvent.RECONNECTED, () => this.isOwed && this.claim());
  }

  override refr(): void {
    const [box, levels] = splitText(cm.activitys[ACTIVITY]?.param, '|');
    for (const pair of splitText(levels, '&')) {
      const [level = 0, kinds = 0] = splitNum(pair);
      this.types.set(level, kinds);
    }
    this.list_rewards.data = this.list_won.data = BoxUtil.getBoxList(box);
    this.showStatus();
    this.reset();
    this.after(MEASURE, () => {
      this.isTouch = true;
    });
  }

  /** Whoever leaves loses the run, also with a key. */
  override closeUI(): void {
    this.ask(askToLeave, () => super.closeUI());
  }

  /** The run goes on over midnight. */
  override newDay(): void {
    this.showStatus();
  }

  /** The picture fills the stage, whatever its shape is. */
  override onResize(width: number, height: number): void {
    const scale = height / HEIGHT;
    const x = (width - WIDTH) / 2;
    const y = (height - HEIGHT) / 2;
    this.setPosition(x, y);
    this.img_bg.setSize(Math.max(width, WIDTH * scale), height).setPosition(-x, -y);
  }

  private showStatus(): void {
    const isPaid = (gd.activity.sheepRewardStatus ?? 0) > 0;
    if (isPaid) this.isOwed = false;
    this.txt_state.text = isPaid ? '今日已获得' : '今日未获得';
    this.txt_state.color = isPaid ? 0x04ef26 : 0xf1f1f1;
  }

  /** Begins the whole run anew. */
  private reset(): void {
    this.grp_win.visible = false;
    this.game.reset();
    this.startLevel();
  }
  private startLevel(): void {
    const { game } = this;
    game.init(this.types.get(game.level) ?? game.typeNum);
    for (const item of this.items.values()) this.drop(item);
    this.items.clear();
    for (const tile of game.board) this.items.set(tile, this.grp_tiles.addChild(new MiniGameItem(tile, item => this.take(item))));
    this.isTween = false;
    this.txt_level.text = `第${game.level}关`;
    this.updateUI();
  }
  private drop(item: MiniGameItem): void {
    stopTweens(item);
    item.dispose();
  }

  /** Every tile stands where the rules have it. */
  private updateUI(): void {
    const { game } = this;
    for (const tile of game.board) {
      const item = this.items.get(tile)!;
      item.place();
      this.grp_tiles.addChild(item); // back into its layer
    }
    for (const [at, tile] of game.yichuItems.entries()) this.items.get(tile)?.setPosition(...this.placeIn(this.grp_aside, at));
    this.refreshTiles();
  }
  private refreshTiles(): void {
    const { game } = this;
    for (const [tile, item] of this.items) item.refresh(game.canTake(tile));
    for (const [button, usable] of [
      [this.btn_undo, game.isChehui()],
      [this.btn_aside, game.isYichu()],
      [this.btn_mix, game.isDaLuan()],
    ] as [Button, boolean][])
      button.enabled = usable;
  }

  /** A place of the tray, or of the row beside it, on the board. */
  private placeIn(group: UIBase['parent'] & object, at: number): [number, number] {
    return [group.x - this.grp_tiles.x + INSET.x + PITCH * at, group.y - this.grp_tiles.y + INSET.y];
  }

  private take(item: MiniGameItem): void {
    const { game } = this;
    const { tile } = item;
    if (!this.isTouch || this.isTween) return;
    this.isTween = true;
    this.grp_tiles.addChild(item);
    const place = game.getTypeLastIndex(tile.itemData.type);
    game.addRemoveQueue(tile, place);
    this.closeUp(place + 1);
    const [x, y] = this.placeIn(this.grp_tray, place);
    tween<MiniGameItem>(item)
      .to({ x, y }, FLY)
      .call(() => this.arrived());
    this.refreshTiles();
  }

  /** Lets the tiles of the tray slide to their places, from one on. */
  private closeUp(from = 0): void {
    for (const [at, tile] of this.game.removeQueue.entries()) {
      const item = this.items.get(tile);
      if (at < from || !item) continue;
      const [x, y] = this.placeIn(this.grp_tray, at);
      stopTweens(item);
      tween<MiniGameItem>(item).to({ x, y }, SLIDE);
    }
  }

  private arrived(): void {
    this.isTween = false;
    const { game } = this;
    for (const tile of game.removeTriple()) {
      this.drop(this.items.get(tile)!);
      this.items.delete(tile);
    }
    this.closeUp();
    const status = game.isOver();
    this.refreshTiles();
    if (status === Status.lost) this.askAgain();
    else if (status === Status.won && this.types.has(game.level)) this.startLevel();
    else if (status === Status.won) gd.activity.puzzleSolved();
  }

  private askAgain(): void {
    const answer = (choice: number): void => (agreed(choice) ? this.reset() : super.closeUI());
    this.endsWithGame(alerts.showAlert('游戏失败', '', [' 取消 ', ' 确认 '], new CallBack3(answer), STAYING));
  }

  /** The last level is won: the first time of a day is paid. */
  private finish(): void {
    const { sheepRewardStatus = 0 } = gd.activity;
    if (sheepRewardStatus > 0) return this.reset();
    const [words, number] = [0xf1f1f1, 0x00ff03];
    this.txt_win.html = Html.str('今日已挑战', words) + Html.str(sheepRewardStatus + 1, number) + Html.str('次', words);
    this.grp_win.visible = true;
    this.isOwed = true;
    this.claim();
  }
  private claim(): void {
    ActivityModel.ins().send144(ACTIVITY);
  }

  /** Uses a tool, or leaves, when the player agrees. */
  private ask(question: Question, run: () => void): void {
    if (this.isTween) return;
    const asked = question(() => {
      if (this.disposed) return;
      run();
      if (this.disposed) return;
      this.closeUp();
      this.updateUI();
    });
    this.endsWithGame(asked);
  }
  private endsWithGame(question?: { closeUI(): void }): void {
    this.keep({ dispose: () => question?.closeUI() });
  }
}
