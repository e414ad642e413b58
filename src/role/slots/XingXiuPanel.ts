import type { Cell, Table } from '../../config/cm';
import { lists, named, setting, texts } from '../../config/setting';
import { Capability } from '../../core/Capability';
import { fourSymbols } from '../../core/doors';
import { cm, gd, tips } from '../../core/live';
import type { Button } from '../../engine/Button';
import { Component } from '../../engine/Component';
import type { Touch } from '../../engine/events';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ease, stopTweens, tween } from '../../engine/tween';
import { RoleModel } from '../../net/modules/RoleModel';
import { hasFiles } from '../../scene/effects/playEffect';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import { costLine } from '../../ui/item/UseConsumptionOb';
import { SIDE_TABS, SideTab, type SideTabRecord } from '../../ui/SideTab';
import { UIBase } from '../../ui/UIBase';
import { gainLines } from '../../util/gains';

declare module '../../config/rows' {
  interface StarupgradeRow {
    name?: string;
    attribute?: Cell;
    percentage?: Cell;
    /** The effect of the star; the first rank names it. */
    effect?: number;
  }
}
declare module '../../config/cm' {
  interface Cm {
    /** What all stars of a constellation give together, by the rank that all have reached. */
    starsuit: Table<Table<{ attribute?: Cell; percentage?: Cell }>>;
  }
}

/** A constellation, as a tab. */
interface Constellation extends SideTabRecord {
  type: number;
}

const STARS = [1, 2, 3, 4, 5, 6, 7];
const LAST = STARS.length;
/** The groups of constellations, and what their tabs are called. */
const titles = setting(135613, lists('&', named('group#name', texts())));

const LEFT = SIDE_TABS + 8;
const STAGE = { w: 604 - LEFT, h: 300 };
const STAR = { w: 96, h: 92 };
/** Where the front star stands, and the others behind it in a ring. */
const RING = { x: STAGE.w / 2, y: 142, rx: 190, ry: 92 };
const placeOf = (position: number) => {
  const turn = ((position - 1) * 2 * Math.PI) / LAST;
  return { x: RING.x - RING.rx * Math.sin(turn) - STAR.w / 2, y: RING.y + RING.ry * Math.cos(turn) - STAR.h / 2 };
};

const XingXiuItemSkin = skin('XingXiuItemSkin', {
  ...STAR,
  parts: {
    img_select: { at: [15, -3], source: 'ui:ring:F4C566', w: 66, h: 66 },
    img_star: { at: [25, 7], source: 'ui:star.on', w: 46, h: 46 },
    group_eff: { at: [18, 0], touch: false },
    txt_name: { at: [0, 62], w: STAR.w, align: 'center', size: 15, stroke: 1.5, color: '#F4EAD3' },
    hint: { kind: 'image', at: [66, 2], source: 'h_hint', w: 12, h: 12 },
  },
});

/** The operator's effects have room around them, as those of item icons; a drawing stands right on the star. */
const FILE_PLACE = { x: 714, y: 703 };
const MIDDLE = { x: 30, y: 30 };

/** A star of the ring. */
class XingXiuItem extends withSkin(Component, XingXiuItemSkin) {
  override touchArea = true;
  private effect: UISceneEffectAnimation | null = null;

  show(name: string, rank: number, effectId: number, canRise: boolean): void {
    this.txt_name.text = name;
    this.hint.visible = canRise;
    this.img_star.filter = this.group_eff.filter = rank > 0 ? null : 'grey';
    this.effect?.die();
    const row = cm.effect[effectId];
    this.effect = row ? new UISceneEffectAnimation() : null;
    if (!this.effect) return;
    Object.assign(this.effect, hasFiles(row!) ? FILE_PLACE : MIDDLE);
    this.effect.init(this.group_eff, effectId);
  }
}

const side = { kind: 'button', look: 'bare', w: 36, h: 44, iconSize: 26 } as const;

const XingXiuSkin = skin('XingXiuSkin', {
  w: 604,
  h: 484,
  parts: {
    titleList: { kind: 'list', w: SIDE_TABS, h: 484, scroll: 'down', cell: SideTab, layout: vertical({ gap: 6 }) },
    img_stage: { at: [LEFT, 0], source: 'ui:stage.stars.far', ...STAGE, touch: false },
    grp_stars: { at: [LEFT, 0], ...STAGE },
    img_role: { in: 'grp_stars', at: [RING.x - 45, RING.y - 70], w: 90, h: 90, touch: false },
    img_left: { ...side, at: [LEFT + 6, 244], icon: 'ui:arrow.left' },
    img_right: { ...side, at: [562, 244], icon: 'ui:arrow.right' },
    txt_now: { at: [LEFT + 4, 312], style: 'heading', text: '当前属性' },
    curAtt: { kind: 'longText', at: [LEFT + 4, 340], w: 230, h: 140, pitch: 21 },
    txt_min: { at: [LEFT + 4, 340], style: 'dim', text: '尚未激活' },
    btn_next: { at: [376, 312], w: 108, h: 40, text: '下级属性', look: 'quiet' },
    btn_all: { at: [496, 312], w: 108, h: 40, text: '星宿加成', look: 'quiet' },
    grp_cost: { at: [376, 376], w: 228 },
    btn_sj: { at: [480, 432], w: 124, look: 'main' },
  },
});
const TIP = 41;
const STEP = { ms: 400, pause: 100 };

/** The constellations: seven stars in a ring, of which the front one can rise. */
export class XingXiuPanel extends withSkin(UIBase, XingXiuSkin) {
  /** The chosen star. The ring turns until it stands in front. */
  selectPos = 1;
  private front = 1;
  private turning = false;
  private readonly stars = STARS.map(() => new XingXiuItem());

  protected override myCreated(): void {
    for (const [i, star] of this.stars.entries()) {
      this.grp_stars.addChild(star).name = `item${i + 1}`;
      this.addAutoEventListener(() => this.turnTo(i + 1), star);
    }
    this.listen(this.titleList, 'change', () => this.showType(1));
    this.addAutoEventListener(() => this.turn(1, 1), this.img_left);
    this.addAutoEventListener(() => this.turn(-1, 1), this.img_right);
    this.addAutoEventListener(() => this.type && RoleModel.ins().send63(this.type, this.selectPos), this.btn_sj);
    this.addAutoEventListener(touch => this.tell(touch, this.btn_next, this.nextRank()), this.btn_next);
    this.addAutoEventListener(touch => this.tell(touch, this.btn_all, this.together()), this.btn_all);

    this.hear(gd.player, {
      constellationRanks: () => {
        this.fillTitles();
        this.updatePage();
      },
    });
    this.hear(gd.bag, {
      items: () => {
        this.fillTitles();
        for (const [i, star] of this.stars.entries()) star.hint.visible = this.canRise(i + 1);
        this.updateHint(this.btn_sj, this.canRise(this.selectPos));
      },
    });
  }

  /** An item of a star opens the page on it: its constellation and number stand behind the tab in the window's argument. */
  override refr(): void {
    const [, , type, star = 1] = fourSymbols.toldTo(this);
    this.fillTitles();
    this.titleList.selectedIndex = Math.max(
      0,
      this.titles.findIndex(one => one.type === type),
    );
    this.showType(star);
  }

  private get titles(): readonly Constellation[] {
    return this.titleList.data.items as readonly Constellation[];
  }
  private fillTitles(): void {
    this.titleList.data = titles().map(
      ([type, title]): Constellation => ({ type: Number(type), title, red: gd.angler.checkXingXiuTypeHint(Number(type)) }),
    );
  }

  private get type(): number {
    return (this.titleList.selectedItem as Constellation | undefined)?.type ?? 0;
  }
  private rankOf = (star: number): number => gd.player.xingXiuData[this.type]?.[star] ?? 0;
  private rowOf = (star: number, rank: number) => cm.starupgrade[this.type]?.[star]?.[rank];

  private showType(front: number): void {
    this.selectPos = this.front = front;
    this.turning = false;
    this.img_role.source = `xingXiu_role_${this.type}`;
    for (const [i, star] of this.stars.entries()) {
      stopTweens(star);
      Object.assign(star, placeOf(this.positionOf(i + 1)));
    }
    this.updatePage();
  }

  // The ring

  /** 1 is in front; the next star stands at 2. */
  private positionOf(star: number): number {
    return ((star - this.front + LAST) % LAST) + 1;
  }

  private turnTo(star: number): void {
    const away = this.positionOf(star) - 1;
    if (away > LAST / 2) this.turn(-1, LAST - away);
    else if (away > 0) this.turn(1, away);
  }

  /** Turns the ring by some stars, one after the other; `way` 1 brings the next one to the front. */
  private turn(way: 1 | -1, steps: number, goesOn = false): void {
    if (this.turning && !goesOn) return;
    this.turning = true;
    const after = (turns: number) => ((this.front - 1 + way * turns + LAST) % LAST) + 1;
    this.selectPos = after(steps);
    this.front = after(1);
    for (const [i, star] of this.stars.entries()) {
      const last = tween<XingXiuItem>(star).to(placeOf(this.positionOf(i + 1)), STEP.ms, ease.quad.out);
      if (i === 0) last.wait(steps > 1 ? STEP.pause : 0).call(() => (steps > 1 ? this.turn(way, steps - 1, true) : this.stopTurning()));
    }
    this.updateShow();
  }
  private stopTurning(): void {
    this.turning = false;
  }

  // What is shown

  private canRise(star: number): boolean {
    const cost = this.rowOf(star, this.rankOf(star) + 1)?.cost;
    return !!cost && gd.angler.checkFinishByCost(cost);
  }
  private updatePage(): void {
    for (const [i, star] of this.stars.entries()) {
      const rank = this.rankOf(i + 1);
      const name = (rank && this.rowOf(i + 1, rank)?.name) || '';
      star.show(name, rank, this.rowOf(i + 1, 1)?.effect ?? 0, this.canRise(i + 1));
    }
    this.updateShow();
  }

  private updateShow(): void {
    // Stars in front stand over those behind; the figure of the constellation is just behind the front one.
    const byDepth = [...this.stars.keys()].sort((a, b) => placeOf(this.positionOf(a + 1)).y - placeOf(this.positionOf(b + 1)).y);
    for (const i of byDepth) {
      if (i + 1 === this.front) this.grp_stars.addChild(this.img_role);
      this.grp_stars.addChild(this.stars[i]!);
      this.stars[i]!.img_select.visible = i + 1 === this.selectPos;
    }
    const rank = this.rankOf(this.selectPos);
    const [now, next] = [this.rowOf(this.selectPos, rank), this.rowOf(this.selectPos, rank + 1)];
    this.curAtt.html = now ? gainLines(now.attribute, now.percentage) : '';
    this.txt_min.visible = !now;
    this.btn_next.visible = this.btn_sj.visible = Boolean(next);
    this.btn_sj.label = now ? '升 级' : '激 活';
    const cost = next?.cost ? String(next.cost) : null;
    this.addUseConsumption(costLine(cost), 0, 0, true, this.grp_cost);
    this.updateHint(this.btn_sj, this.canRise(this.selectPos));
  }

  /** The star that an item opened the window with is shown once. */
  override dispose(): void {
    this.opd?.args.splice(1);
    super.dispose();
  }

  // Tooltips

  private nextRank() {
    const { attribute, percentage } = this.rowOf(this.selectPos, this.rankOf(this.selectPos) + 1) ?? {};
    return { attribute, percentage, type: 'next' };
  }
  /** The bonus for all stars follows the lowest one. */
  private together() {
    const stars = STARS.filter(star => cm.starupgrade[this.type]?.[star]);
    const rank = Math.min(...stars.map(this.rankOf));
    const suit = cm.starsuit[this.type];
    return {
      nextRankCnt: stars.filter(star => this.rankOf(star) > rank).length,
      title: this.titleList.selectedItem?.title,
      curCfg: suit?.[rank],
      nextCfg: suit?.[rank + 1],
      type: 'all',
    };
  }
  private tell(touch: Touch, button: Button, record: object): void {
    const { x, y } = button.localToGlobal();
    tips.showTips(TIP, record, 3, x, y);
    if (Capability.mobileUI) touch.stop();
  }
}
