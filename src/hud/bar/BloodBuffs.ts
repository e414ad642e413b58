import { named, numbers, setting } from '../../config/setting';
import { Capability } from '../../core/Capability';
import { gd, tips } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import type { Touch } from '../../engine/events';
import type { Part, PartsOf } from '../../engine/skin';
import { homePlaces } from '../../ui/homePlaces';
import type { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { from, type WindowPart } from '../WindowPart';

const BOX = { x: 0, y: 0, width: 70, height: 32 };
const PLACE = [60, -96] as const;

export const bloodParts = {
  grp_blood: { at: PLACE, in: 'grp_bottom_c' },
  xueZhanBuff: { kind: 'image', w: 32, h: 32, visible: false, in: 'grp_blood' },
  xueZhanBuff2: { kind: 'image', w: 32, h: 32, at: [38, 0], visible: false, in: 'grp_blood' },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof bloodParts>;

interface Layers {
  count: number;
  newCount?: number;
}

/** Maps of this kind count the layers of a guild, and their buff is of another strength. */
const GUILD_MAP = 52;
/** What each layer of the buff 血战 gives on the battlefield of several servers, as its text tells it, in hundredths of a percent. */
const strength = setting(350014, named('more damage#less damage taken', numbers()));
const ICONS = { 1: '50000', 2: '50001' } as const;
type Kind = keyof typeof ICONS;

const onGuildMap = (): boolean => gd.map.config?.mapType === GUILD_MAP;

/** What a blood-battle buff does, with so many layers. */
export function bloodBuffText(kind: Kind, layers: number): string {
  if (kind === 2)
    return `同心戮力（${layers}层）：每次结算占领小奖时，皇宫占领方的全体成员可获得BUFF加成，提升自身20%的生命和攻击，上限3层，持续30分钟。`;
  if (!onGuildMap())
    return `血战（${layers}层）：活动期间，每次死亡复活后会触发BUFF加成，提升自身20%的生命和攻击，上限10层。击杀任意玩家后，层数降低一半。持续30分钟。`;
  const [more = 0, less = 0] = strength().map(value => value / 100);
  const gain = Html.str(`${more}%伤害增加、${less}%伤害减免`, ink.good);
  return `血战（${layers}层）：其他行会获得战场BOSS归属时，自身所在行会全体成员获得1层血战BUFF，每层提供${gain}，仅在战场内生效，可叠加（每日0点重置层数）`;
}

/** The buffs of long battles, layer upon layer. */
export class BloodBuffs implements WindowPart {
  private readonly layers = { 1: 0, 2: 0 };

  readonly hears = [
    from(gd.arpgInst, {
      meleeTime: (record: Layers) => this.updateXueZhanBuff(record, 1),
      shield: (record: Layers) => this.updateXueZhanBuff(record, 2),
    }),
    from(gd.player, { map: () => this.hide() }),
    from(gd.serv, { day: () => this.hide() }),
  ];

  constructor(private readonly bar: Bar) {
    for (const [kind, image] of [
      [1, bar.xueZhanBuff],
      [2, bar.xueZhanBuff2],
    ] as const) {
      const tell = (touch: Touch) => this.explain(kind, touch);
      if (Capability.mobileUI) bar.addAutoEventListener(tell, image);
      else image.on('over', tell).on('out', () => tips.closeTip());
    }
  }

  private updateXueZhanBuff({ count, newCount = 0 }: Layers, kind: Kind): void {
    const image = kind === 1 ? this.bar.xueZhanBuff : this.bar.xueZhanBuff2;
    this.layers[kind] = kind === 1 && onGuildMap() ? newCount : count;
    image.source = ResUrl.url(ICONS[kind], 9);
    image.visible = true;
    // A full row of keys reaches under them.
    const { grp_blood } = this.bar;
    homePlaces.stand(grp_blood, { wish: () => grp_blood.parent!.localToGlobal(...PLACE), buttons: BOX });
  }

  private explain(kind: Kind, touch: Touch): void {
    tips.showTips(8, bloodBuffText(kind, this.layers[kind]), 27, touch.stageX, touch.stageY);
    touch.stop();
  }

  private hide(): void {
    this.bar.xueZhanBuff.visible = this.bar.xueZhanBuff2.visible = false;
    homePlaces.leave(this.bar.grp_blood);
  }
}
