import { type Cell, rowsOf, type Table } from '../../config/cm';
import { splitNum } from '../../config/split';
import { lightRing } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { Image } from '../../engine/Image';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { FootmarkModel } from '../../net/modules/FootmarkModel';
import { WingModel } from '../../net/modules/WingModel';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { PAGE, STAGE } from '../../ui/growthSlots';
import { TextPanel } from '../../ui/TextPanel';
import { wordPicture } from '../../ui/wordPicture';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { BlessingPage, type BlessingState, blessingParts } from './BlessingPage';
import type { StageRow } from './stages';

declare module '../../config/cm' {
  interface Cm {
    /** Suits of a ring and footprints, by the stages of both. */
    zujiSuit: Table<{ number: Cell; name: string; level: number; attribute?: Cell }>;
  }
}

const ROLE = 1;

class Star extends ItemRenderer<string> {
  private readonly picture = this.addChild(new Image(null, 24, 24));
  protected override dataChanged(): void {
    this.picture.source = this.data ?? null;
  }
}

const LightRingSkin = skin('LightRingPopSkin', {
  ...PAGE,
  parts: { ...blessingParts, list_stars: { at: [50, 342], cell: Star, layout: horizontal({ gap: 4 }), touch: false } },
});

const STARS = 9;

/** The ring of light below the character. */
export class LightRingPop extends withSkin(BlessingPage, LightRingSkin) {
  protected override readonly picture = '';
  protected override readonly first = 8001;
  protected override readonly tellsShare = true;

  protected override myCreated(): void {
    super.myCreated();
    new StandingFigure(this.grp_figure, STAGE.w / 2, 300).showWorn();
  }
  override refr(): void {
    super.refr();
    const onlyBoosts = gd.angler.isTipOpen && !gd.angler.wingLvlUp && gd.angler.wingZengFu === 1;
    gd.angler.isTipOpen = false;
    if (onlyBoosts) this.openBoost();
  }

  protected override get table(): Table<StageRow> {
    return cm.ring;
  }
  private get record() {
    return this.heroType === ROLE ? gd.wing.roleWing : gd.wing.heroWing;
  }
  protected override get state(): BlessingState {
    const { wingId = 0, count = 0, canActivity = false } = this.record ?? {};
    return { id: wingId, count, canChoose: canActivity, group: gd.wing.wingGroup };
  }
  protected override get canRise(): boolean {
    return gd.angler.wingLvlUp === 1;
  }
  protected override get canBoost(): boolean {
    return gd.wing.checkWingCanZengFu(this.heroType);
  }
  protected override get canOpenBoost(): boolean {
    const row = cm.ringzengfu[1];
    return Logic.checkCondition(this.heroType === ROLE ? row?.condition : row?.condition2);
  }
  protected override titleOf(row: StageRow | undefined) {
    const stage = row?.group ?? 0;
    const lit = Math.max(0, (stage > STARS && stage % 10 === 0 ? 10 : stage % 10) - 1);
    this.list_stars.data = Array.from({ length: STARS }, (_, star) => (star < lit ? 'ui:star.on' : 'ui:star.off'));
    return { title: '法阵', rank: `${row?.lv ?? 0}级` };
  }
  protected override bless(buys: boolean): void {
    WingModel.ins().send4(buys, this.heroType);
  }
  protected override choose(id: number): void {
    WingModel.ins().send13(id, this.heroType);
  }
}

const FashionFootSkin = skin('FashionFootSkin', {
  ...PAGE,
  parts: {
    ...blessingParts,
    img_name: { at: [95, 12], w: 160, h: 36, touch: false },
    img_suit: { kind: 'button', at: [STAGE.w - 100, 328], look: 'quiet', text: '套 装', w: 88, h: 36 },
  },
});

const [CYAN, GREEN, RED, YELLOW, GREY] = [0x00ffff, 0x28ef01, 0xff0500, 0xebf291, 0x807256];

/** The prints that the character leaves. */
export class FashionFoot extends withSkin(BlessingPage, FashionFootSkin) {
  protected override readonly picture = 'ui:icon:tabi-boot:74D6F5';
  protected override readonly boostWindow = lightRing;
  protected override readonly boostKind = 2;
  protected override readonly leadsToItems = true;
  private readonly suit = new TextPanel(320, 300);

  protected override myCreated(): void {
    super.myCreated();
    this.btn_cao.label = '加 成';
    this.addChild(this.suit).setPosition(15, 40);
    this.addAutoEventListener(() => this.suit.show('阵法足迹套装', this.suitWords()), this.img_suit);
  }

  protected override get table(): Table<StageRow> {
    return cm.zuji;
  }
  protected override get state(): BlessingState {
    const { footmarkId = 0, count = 0, canActivity = false } = gd.foot.roleFoot ?? {};
    return { id: footmarkId, count, canChoose: canActivity, group: gd.foot.footGroup };
  }
  protected override get canRise(): boolean {
    return gd.angler.footLvlUp === 1;
  }
  protected override get canOpenBoost(): boolean {
    return this.state.canChoose;
  }
  protected override titleOf(row: StageRow | undefined) {
    const stage = row?.group ?? 0;
    wordPicture(this.img_name, this.txt_title, `word_foot_${String((this.state.id && stage) || 1).padStart(2, '0')}`);
    return { title: '足迹', rank: `${stage}阶` };
  }
  protected override costOf(row: StageRow | undefined) {
    return this.heroType === ROLE ? row?.cost : row?.yxCost;
  }
  protected override bless(buys: boolean): void {
    FootmarkModel.ins().send3(Number(buys));
  }
  protected override choose(id: number): void {
    FootmarkModel.ins().send5(id, this.heroType);
  }

  /** The highest suit that both stages reach, and the next one. */
  private suitWords(): string {
    const ring = cm.ring[gd.wing.roleWing?.wingId ?? 0]?.group;
    const foot = cm.zuji[this.state.id]?.group;
    const suits = rowsOf(cm.zujiSuit).map(row => ({ row, needs: splitNum(row.number) }));
    const reaches = (stage: number | undefined, need = 0): boolean => stage !== undefined && stage >= need;
    const missing = suits.findIndex(({ needs }) => !reaches(ring, needs[0]) || !reaches(foot, needs[1]));
    const shown = missing < 0 ? suits.slice(-1) : suits.slice(Math.max(0, missing - 1), missing + 1);
    return shown
      .map(({ row, needs: [ringNeed, footNeed] }) => {
        const isActive = reaches(ring, ringNeed) && reaches(foot, footNeed);
        const part = (name: string, need: number | undefined, stage: number | undefined) =>
          Html.str(`${name}(${need}阶)`, reaches(stage, need) ? YELLOW : RED);
        const head = `${Html.str(`${row.name}lv.${row.level}`, CYAN)}   ${Html.str(isActive ? '已激活' : '未激活', isActive ? GREEN : RED)}`;
        const tint = isActive ? GREEN : GREY;
        return [
          head,
          `${part('阵法', ringNeed, ring)}  ${part('足迹', footNeed, foot)}`,
          CommonUtils.getAttr(row.attribute, true, tint, tint),
        ].join('\n');
      })
      .join('\n\n');
  }
}
