import { Item } from '../../../config/item';
import { splitNum } from '../../../config/split';
import { cm, gd } from '../../../core/live';
import { present } from '../../../core/present';
import { Reward } from '../../../core/Reward';
import { Group } from '../../../engine/Group';
import { Image } from '../../../engine/Image';
import { Label } from '../../../engine/Label';
import { horizontal, vertical } from '../../../engine/layouts';
import { Rect } from '../../../engine/Shape';
import { skin, withSkin } from '../../../engine/skin';
import { ItemEffects } from '../../../hud/small/ItemEffects';
import type { In } from '../../../net/records';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { type CellRecord, cellRecord } from '../../../ui/item/CellRecord';
import { NameMovieClip, NameMovieClipResManager } from '../../../util/NameMovieClip';
import { chosenPrizes, dragonBallPrizes, huntPrizes } from '../../doors';
import { type Ball, ballPicture, ballsOf, percentOf } from './balls';
import { firstOf, HUNT, HuntPage, huntParts, type XunbaoActRow } from './HuntPage';
import { XunBaoLogItem } from './XunBaoLogItem';

const SIZE = 63;
/** Where the balls stand: an arc over the prizes. */
const PLACES = [
  [24, 96],
  [104, 52],
  [186, 26],
  [270, 16],
  [354, 26],
  [436, 52],
  [516, 96],
] as const;

const ActivityDragonBallActSkin = skin('ActivityDragonBallActSkin', {
  ...HUNT,
  parts: {
    ...huntParts,
    grp_balls: {},
    btn_showrew: { at: [236, 116], w: 130, h: 40, look: 'next', text: '龙珠奖励' },
    img_hit: { source: 'h_hint', at: [356, 110], w: 12, h: 12, touch: false },
    img_log: { source: 'ui:inset', at: [16, 206], w: 272, h: 132 },
    loglist: {
      kind: 'list',
      at: [26, 212],
      w: 256,
      h: 120,
      scroll: 'down',
      cell: XunBaoLogItem,
      empty: '还没有记录',
      layout: vertical({ gap: 2 }),
    },
    list_reward: { at: [300, 240], w: 288, h: 60, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
  },
});

/** One of the seven balls: its colour rises with the hunts. */
class HuntBall {
  private readonly picture = new Image(null, SIZE, SIZE);
  private readonly colour = new Image(null, SIZE, SIZE);
  private readonly shape = new Rect(SIZE, SIZE, 0, 1);
  private readonly percent = new Label({ size: 14, align: 'center', stroke: 1.4, color: '#F4EAD3' });
  private readonly seal = new Image('ui:seal', 58, 28);
  private glow: NameMovieClip | null = null;

  constructor(private readonly group: Group) {
    for (const part of [this.picture, this.shape, this.colour, this.percent, this.seal]) group.addChild(part);
    this.picture.filter = 'grey';
    this.colour.mask = this.shape;
    this.percent.setSize(SIZE, 20).setPosition(0, SIZE);
    this.seal.setPosition(3, 18);
    this.seal.caption = '已领取';
    this.show({ part: 0, state: Reward.none });
  }

  wear(picture: string): void {
    this.picture.source = this.colour.source = picture;
  }

  show({ part, state }: Ball): void {
    const full = Math.floor(part * SIZE);
    this.shape.height = full;
    this.shape.y = SIZE - full;
    this.percent.text = `${percentOf(part)}%`;
    this.seal.visible = state === Reward.taken;
    this.glow?.dispose();
    this.glow = null;
    if (state !== Reward.ready) return;
    this.glow = this.group.addChild(new NameMovieClip());
    NameMovieClipResManager.Instance.getMcByRes('dragon/DragonBallEffect', this.glow);
    const isFile = NameMovieClipResManager.Instance.hasFile('dragon/DragonBallEffect');
    this.glow.setPosition(...(isFile ? ([-65, -68] as const) : ([SIZE / 2, SIZE / 2] as const)));
    this.glow.touchEnabled = false;
    this.glow.additive = true;
    this.glow.play(-1);
  }
}

/** Hunts fill seven balls. Each full one brings a reward that the player chooses. */
export class ActivityDragonBallAct extends withSkin(HuntPage, ActivityDragonBallActSkin) {
  private balls: HuntBall[] = [];

  protected override myCreated(): void {
    super.myCreated();
    this.balls = PLACES.map(([x, y]) => {
      const group = this.grp_balls.addChild(new Group());
      group.setSize(SIZE, SIZE).setPosition(x, y);
      group.touchArea = true;
      this.addAutoEventListener(() => this.showGoals(), group);
      return new HuntBall(group);
    });
    this.addAutoEventListener(() => this.showGoals(), this.btn_showrew);

    this.hear(gd.xunbao, {
      result: (data: In<11012>) => {
        this.celebrate(present(data.item));
        this.updateInfo();
        this.updataInfo();
      },
      records: () => {
        this.updatecost();
        this.updateInfo();
      },
      countToday: this.updatecost,
      hints: () => {
        this.updatecost();
        this.updataInfo();
      },
      log: () => {
        this.updateInfo();
        this.updataInfo();
      },
      state: this.updataInfo,
    });
    this.hear(gd.angler, {
      hints: () => {
        this.updatecost();
        this.updataInfo();
      },
    });
    this.hear(gd.activity, {
      hints: () => {
        this.updatecost();
        this.updataInfo();
      },
      firstGroup: this.updataInfo,
      chosenRewards: this.updataInfo,
    });
  }

  /** The activity whose goals the balls are. */
  private get goals(): number {
    return splitNum(this.row?.param)[0] ?? 0;
  }
  private showGoals(): void {
    chosenPrizes.toggle(this.goals, gd.activity.chooseRewardGoalTurn?.[this.goals] ?? 1);
  }

  protected override prizeOf({ itemid, box }: XunbaoActRow): CellRecord {
    return firstOf(box) ?? cellRecord(itemid, 1);
  }

  protected override rewardshow(prizes: readonly CellRecord[]): void {
    this.list_reward.data = prizes;
    for (const [at, ball] of this.balls.entries()) ball.wear(ballPicture(this.row?.picture, at + 1));
    this.updateInfo();
    this.updataInfo();
  }

  private updateInfo(): void {
    this.loglist.data = gd.xunbao.records.map(({ desc }) => ({ txt: desc }));
  }

  private updataInfo(): void {
    const { row } = this;
    const count = gd.xunbao.Xunbao8888Info?.huntCount;
    this.img_hit.visible = !!row && gd.angler.activity_groups[row.group]?.[row.id] === 1;
    if (count === undefined) return;
    for (const [at, state] of ballsOf(this.goals, count).entries()) this.balls[at]!.show(state);
  }

  /** What was found flies to the balls. */
  private celebrate(finds: readonly { itemId: number }[]): void {
    const from = this.btn_sc.localToGlobal(0, 0);
    const to = this.grp_balls.localToGlobal(PLACES[3][0], PLACES[3][1]);
    ItemEffects.Instance.add2(
      finds.map(({ itemId }) => ({ ...from, icon: cm.item[itemId]?.[Item.icon] })),
      to.x,
      to.y,
    );
  }

  protected override showResult(record: In<11012>): void {
    const isOne = present(record.item).length === 1;
    const [shown, other] = isOne ? [dragonBallPrizes, huntPrizes] : [huntPrizes, dragonBallPrizes];
    other.close();
    shown.open(record);
  }

  protected override closed(): void {
    dragonBallPrizes.close();
    huntPrizes.close();
    ItemEffects.Instance.clearTime2();
  }
}
