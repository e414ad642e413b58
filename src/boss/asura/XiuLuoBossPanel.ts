import { rowsOf } from '../../config/cm';
import { store } from '../../core/doors';
import { gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { js_gameVars } from '../../core/settings';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { type BossFigure, nameOf } from '../../ui/figures/BossFigure';
import { ShownClip } from '../../ui/figures/ShownClip';
import type { CellRecord } from '../../ui/item/CellRecord';
import { asuraRewards } from '../doors';
import { DuJieBossPanel, towerParts } from '../gardens/DuJieBossPop';
import type { Floor, HiddenFloor } from '../gardens/rules';
import type { XingdouRow } from '../hints/floors';
import { packsButton } from '../parts/gifts';
import { areaCell } from '../parts/strip';
import { asuraFloors, needOf } from './floors';
import { PASS } from './levels';

const PACKS = 900_518;
const STORE = { recharge: 7 } as const;
const FLOOR = 74;
/** Moving pictures of the three bosses, where the operator has them, and how far from the middle their frames begin. */
const SMALL = { name: 'xiuluo_monster2', corner: -90, scale: 1 } as const;
const CLIPS = [SMALL, { name: 'xiuluo_monster1', corner: -80, scale: 0.75 }, SMALL] as const;
/** Where the button to the rewards stands, alone and beside the packs. */
const Place = { alone: 160, beside: 243 } as const;

const XiuLuoMapItem = areaCell<HiddenFloor>(
  'XiuLuoMapItemSkin',
  ({ bossArr: [first], open, isNext }, index) => ({
    name: first?.showText1 || `第${index + 1}层`,
    condition: first && isNext ? needOf(first) : '',
    isLocked: !open && !isNext,
    isClosed: !open,
  }),
  FLOOR,
);

const XiuLuoBossSkin = skin('XiuLuoBossSkin', {
  w: 604,
  h: 484,
  parts: {
    ...towerParts,
    list_Btn: { kind: 'list', in: 'scro_floors', cell: XiuLuoMapItem, layout: vertical({ gap: 6 }) },
    btn_act: { text: '礼包', look: 'next', at: [Place.alone, 440], w: 75, h: 44 },
    btn_bossReward: { text: '魔域奖励', look: 'next', at: [Place.alone, 440], w: 130, h: 44 },
  },
});

/** The realm of the asura: three bosses a floor, rewards for who fights them often, and packs. */
export class XiuLuoBossPanel extends withSkin(DuJieBossPanel, XiuLuoBossSkin) {
  protected override readonly host = 435;
  protected override readonly rules = 9911;
  protected override readonly family = 4;
  private showPacks!: () => void;
  private hasClip: boolean[] = [];

  protected override myCreated(): void {
    super.myCreated();
    this.hasClip = [this.boss1, this.boss2, this.boss3].map((figure, at) => {
      const { name, corner, scale } = CLIPS[at]!;
      return new ShownClip(figure, { x: figure.width / 2 + corner, y: figure.height / 2 + corner, scale }).show(name);
    });
    this.showPacks = packsButton(this, this.btn_act, () => PACKS);
    this.addAutoEventListener(() => asuraRewards.toggle(), this.btn_bossReward);

    this.hear(gd.recharge, { purchases: this.showButtons });
    this.hear(gd.angler, { hints: this.showButtons });
  }
  override refr(): void {
    super.refr();
    this.showButtons();
  }

  protected override floors(): Floor[] {
    return asuraFloors();
  }
  protected override ask(): void {}
  protected override rewards(first: XingdouRow): CellRecord[] {
    return super.rewards(first).map((cell, at) => (at < 2 ? { ...cell, xieIcon: 'xl_boss_flag2' } : cell));
  }
  protected override showFigure(figure: BossFigure, monsterId: number, at: number): void {
    figure.show(this.hasClip[at] ? 0 : monsterId, nameOf(monsterId));
  }

  private showButtons(): void {
    this.showPacks();
    const levels = gd.activity.checkIsOpenActivity(PASS) ? rowsOf(gd.activity.KaoshangdDic?.[PASS]) : [];
    this.btn_bossReward.visible = levels.some(
      ({ freeRewardState, payRewardState }) => freeRewardState !== Reward.taken || payRewardState !== Reward.taken,
    );
    this.btn_bossReward.x = this.btn_act.visible ? Place.beside : Place.alone;
    this.updateHint(this.btn_bossReward, gd.angler.xiuLuoRewardHint);
  }
  protected override get canAdd(): boolean {
    return !js_gameVars.WXGS;
  }
  /** More attempts come with what the store sells. */
  protected override addAttempts(): void {
    store.open(null, STORE.recharge);
  }
}
