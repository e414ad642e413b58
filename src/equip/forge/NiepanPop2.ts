import { type Cell, rowsOf } from '../../config/cm';
import type { StrengthenRow } from '../../config/rows';
import { splitText } from '../../config/split';
import { cm, gd, tips } from '../../core/live';
import { Image } from '../../engine/Image';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { QianghuaModel } from '../../net/modules/QianghuaModel';
import { explains } from '../../ui/item/itemTip';
import { repeatWhileHeld } from '../../ui/repeatWhileHeld';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { NameMovieClipResManager } from '../../util/NameMovieClip';
import type { Kind } from './KindCell';
import { DETAIL, type Rising, SlotPage, slotParts } from './SlotPage';
import { NiepanReinForceRender } from './SlotRow';

declare module '../../config/rows' {
  interface StrengthenRow {
    /** In hundredths of a percent. */
    probability: number;
    /** All that the level gives. */
    attribute?: Cell;
  }
}

const STAR = 20;
const STARS = 10;

/** One star of the level. */
class QStarRender extends ItemRenderer<string> {
  private readonly star = this.addChild(new Image(null, STAR, STAR));
  protected override dataChanged(): void {
    this.star.source = this.data ?? null;
  }
}

/** Ten stars for the last ten levels, in the colour of their tier. */
export function starsOf(level: number): string[] {
  const picture = `icon_lvse_0${level > 10 ? Math.min(5, Math.ceil(level / 10)) : 1}`;
  const lit = level > 0 ? level % STARS || STARS : 0;
  return Array.from({ length: STARS }, (_, star) => (star < lit ? picture : `${picture}_2`));
}

const ForgePop_qhSkin = skin('ForgePop_qhSkin', {
  w: 604,
  h: 484,
  parts: {
    ...slotParts,
    starList: { kind: 'list', at: [DETAIL.x + 76, 186], cell: QStarRender, layout: horizontal({ gap: 4 }), touch: false },
    btn_suit: { at: [DETAIL.x + 10, 58], look: 'quiet', text: '套装', w: 76, h: 36 },
    txt_gailv: { at: [DETAIL.x, 408], w: DETAIL.w, h: 22, style: 'dim' },
    upBtn: { ...slotParts.upBtn, text: '强星' },
  },
});

/** Kinds of pieces by the slot whose first level opens them; the first two are always there. */
const KINDS: readonly (readonly [type: number, name: string, slot?: number])[] = [
  [1, '装备'],
  [2, '神饰'],
  [5, '生肖', 159],
  [6, '屠龙', 569],
  [8, '飞升', 981],
  [9, '修罗', 381],
  [10, '四象', 2100],
  [11, '卷轴', 3017],
];
const isOpen = (slot: number): boolean => {
  const first = cm.strengthen[slot]?.[1];
  return !!first && Logic.checkCondition(first.condition);
};

const strengthening: Rising<StrengthenRow> = {
  kinds: () => KINDS.filter(([, , slot]) => slot === undefined || isOpen(slot)).map(([type, name]) => ({ type, name })),
  pieces: kind => rowsOf(gd.player.equipInfo).filter(({ itemId, index }) => itemId > 0 && cm.strengthen[index]?.[1]?.type === kind),
  steps: slot => cm.strengthen[slot],
  level: slot => gd.forge.mineStrength?.list[slot]?.level ?? 0,
  cost: row => row.cost,
  help: 1576,
};

/** The attributes of a level for the player's career: each once. */
function attributeText(row: StrengthenRow | undefined, now: boolean): string {
  const entries = new Map<string, string>();
  for (const entry of splitText(CommonUtils.getAttributeBycareer(row?.attribute), '|')) {
    const [id = ''] = entry.split('#');
    if (!entries.has(id)) entries.set(id, entry);
  }
  return CommonUtils.getUIShowAttr([...entries.values()].join('|'), now);
}

const Result = { success: 1, failure: 2 } as const;
/** What is played over the page after an attempt, and where the operator's files want it. */
const EFFECTS: Record<number, readonly (readonly [name: string, x: number, y: number])[]> = {
  [Result.success]: [
    ['qhSuccessEff', 100, -50],
    ['qhSuccessEff1', 300, 150],
  ],
  [Result.failure]: [
    ['qhFailEff', 200, 0],
    ['qhFailEff1', 330, 130],
  ],
};
const SUIT_TIP = 37;
const OVER_PIECE = [DETAIL.x + DETAIL.w / 2, 105] as const;

/** Strengthens worn pieces, star by star. A held button goes on as long as it succeeds. */
export class NiepanPop2 extends withSkin(SlotPage<StrengthenRow>, ForgePop_qhSkin) {
  protected override readonly rising = strengthening;
  private answered!: () => void;

  protected override myCreated(): void {
    this.hear(gd.forge, { strengthened: ({ result }: { result: number }) => this.showResult(result) });
    this.hear(gd.bag, { items: this.refreshCosts });
    this.hear(gd.angler, { hints: this.showKindHints });
    this.lists.renderer = NiepanReinForceRender;
    super.myCreated();
    explains(this.btn_suit, () => {
      const { x, y } = this.btn_suit.localToGlobal();
      tips.showTips(SUIT_TIP, this.radioSelect, 3, x, y);
    });
    this.answered = repeatWhileHeld(this, this.upBtn, { act: () => this.piece && QianghuaModel.ins().send3(this.piece.index, 1) });
  }

  override refr(): void {
    this.choose(1);
    this.showKindHints();
  }

  private showResult(result: number): void {
    if (result === Result.success) {
      this.goOn();
      this.answered();
    } else this.showPiece();
    const isDrawn = (name: string) => !NameMovieClipResManager.Instance.hasFile(name);
    for (const [name, x, y] of EFFECTS[result] ?? [])
      CommonUtils.showonceEffect(name, this, ...(isDrawn(name) ? OVER_PIECE : ([x, y] as const)));
  }

  protected override refreshCosts(): void {
    super.refreshCosts();
    this.showHint();
  }
  private showHint(): void {
    this.updateHint(this.upBtn, gd.forge.checkArmQhUp(this.nextStarCfg));
  }

  private showKindHints(): void {
    (this.list_btns.data.items as Kind[]).forEach(({ type }, i) => {
      this.updateHint(this.list_btns.cells[i]!, gd.angler[`qhHint${type}` as 'qhHint1'] === 1);
    });
  }

  protected override get detail() {
    return [...super.detail, this.btn_suit];
  }
  protected override showPiece(): void {
    super.showPiece();
    const { piece, nextStarCfg: next } = this;
    this.upBtn.enabled = !!next?.condition && Logic.checkCondition(next.condition);
    this.showHint();
    this.starList.data = piece ? starsOf(this.curLv) : [];
    this.txt_attr0.tellStep(attributeText(this.curStarCfg, true), next && attributeText(next, false));
    this.txt_gailv.text = next ? `强化成功率${next.probability / 100}%` : piece ? '当前强化已达上限' : '';
    this.showCost();
  }
}
