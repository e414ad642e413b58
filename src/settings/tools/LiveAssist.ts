import type { Table } from '../../config/cm';
import { Answer, agreed, question } from '../../core/Answer';
import { cm, gd, ncm } from '../../core/live';
import { Vars } from '../../core/settings';
import type { Button } from '../../engine/Button';
import { skin, withSkin } from '../../engine/skin';
import { tween } from '../../engine/tween';
import { AnchorModel } from '../../net/modules/AnchorModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';

declare module '../../config/cm' {
  interface Cm {
    /** What differs by platform; row 0 is for all others. Only packs bring it. */
    platform?: Table<{ zhuLiShow?: number }>;
  }
}

const LiveAssistSkin = skin('LiveAssistSkin', {
  frame: 'dialog',
  title: '主播助力',
  w: 520,
  h: 330,
  parts: {
    grp_strip: { at: [28, 64], w: 464, h: 72 },
    img_well: { in: 'grp_strip', source: 'ui:inset', w: 464, h: 72 },
    showlist: { in: 'grp_strip', w: 464, h: 72 },
    rect: { kind: 'rect', in: 'grp_strip', at: [2, 0], w: 460, h: 72 },
    textinput: { kind: 'input', at: [90, 156], w: 340, h: 42 },
    btn_zl: { text: '赠送称号', look: 'next', at: [28, 222], w: 144, h: 44 },
    btn_zl1: { text: '赠送材料', look: 'next', at: [188, 222], w: 144, h: 44 },
    btn_zl2: { text: '赠送特供', look: 'next', at: [348, 222], w: 144, h: 44 },
    txt_sy: { at: [28, 276], w: 144, align: 'center' },
    txt_sy1: { at: [188, 276], w: 144, align: 'center' },
    txt_sy2: { at: [348, 276], w: 144, align: 'center' },
  },
});

const NAME = '请输入角色名称';
/** Before a streamer gives a gift to a player. Who ticks the box isn't asked again. */
const askToGive = question<[player: string, gift: string]>(1012);
/** This platform calls the gifts by names of its own. */
const NAMED_PLATFORM = 2;
const NAMES = ['稀有称号', '稀有材料', '稀有特供'];
/** Answers with the box ticked that ends the questions. */
const NO_MORE: readonly number[] = [Answer.AGREE_SELECT, Answer.CANCEL_SELECT, Answer.CLOSE_SELECT];
const STEP = 66;
const STEP_TIME = 2000;

/** Gifts that a streamer gives to players by their names. */
export class LiveAssist extends withSkin(PopUpBase, LiveAssistSkin) {
  private readonly isNamed = Number(Vars.platform) === NAMED_PLATFORM;

  protected override myCreated(): void {
    this.textinput.prompt = this.isNamed ? '' : NAME;
    this.showlist.mask = this.rect;
    for (const [at, button] of [this.btn_zl, this.btn_zl1, this.btn_zl2].entries()) {
      if (this.isNamed) button.label = NAMES[at]!;
      this.addAutoEventListener(() => this.grant(at + 1, button), button);
    }

    this.hear(gd.liveassist, { counts: this.showCounts });
  }

  override refr(): void {
    this.showCounts();
    if (this.showlist.children.length === 0) this.runStrip();
  }

  private showCounts(): void {
    for (const [at, label] of [this.txt_sy, this.txt_sy1, this.txt_sy2].entries()) {
      const left = gd.liveassist.leftCountList.find(({ giftType }) => giftType === at + 1)?.leftCount ?? 0;
      const count = Html.str(`${left}个`, left > 0 ? Html.New101 : Html.New106);
      label.html = (this.isNamed ? '剩余：' : '剩余助力：') + count;
    }
  }

  /** Asks first, as long as the player wants to be asked. */
  private grant(gift: number, button: Button): void {
    const name = this.textinput.text;
    const { liveassist } = gd;
    if (!name) return ncm.err(Lang.get('名字为空'));
    if (name === NAME) return ncm.err(Lang.get(NAME));
    const send = () => AnchorModel.ins().send1(name, gift);
    if (!liveassist.tips) return send();
    const answered = (answer: number) => {
      if (NO_MORE.includes(answer)) liveassist.tips = false;
      if (agreed(answer)) send();
    };
    askToGive.answered(answered, name, button.label);
  }

  /** The gifts pass by without an end: who has left on the left comes again from the right. */
  private runStrip(): void {
    const platform = cm.platform?.[Number(Vars.platform)] ?? cm.platform?.[0];
    const things = BoxUtil.getBoxList(platform?.zhuLiShow);
    for (const [at, thing] of things.entries()) {
      const cell = this.showlist.addChild(new BagEquipRender());
      cell.data = thing;
      cell.setPosition(STEP * at, 6);
      tween(cell)
        .to({ x: -STEP }, STEP_TIME * (at + 1))
        .call(() =>
          tween(cell, { loop: true })
            .set({ x: STEP * (things.length - 1) })
            .to({ x: -STEP }, STEP_TIME * things.length),
        );
    }
  }
}
