import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { ZhanqiModel } from '../../net/modules/ZhanqiModel';
import { numbered, PAGE } from '../../ui/growthSlots';
import { helpKey, offerHelp } from '../../ui/help';
import { UIBase } from '../../ui/UIBase';

const TEN = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9] as const;
const STAGE = { w: PAGE.w, h: 400 };

const WarflagSkin = skin('WarflagSkin', {
  ...PAGE,
  parts: {
    img_stage: { source: 'ui:stage', ...STAGE, touch: false },
    img_flag: { source: 'ui:subject:flying-flag:FFE066', at: [222, 110], w: 160, h: 160, touch: false },
    txt_caption: { at: [0, 22], w: 326, align: 'right', size: 21, font: 'title', color: '#F4EAD3', stroke: 1.5, text: '战旗阶数' },
    txt_level: { at: [336, 22], w: 80, size: 21, font: 'title', color: '#F4C566', stroke: 1.5 },
    ...numbered('img_star', TEN, i => ({ source: 'ui:star.on', at: [107 + i * 40, 322], w: 34, h: 34, touch: false })),
    btn_question: { ...helpKey, at: [556, 6] },
    img_rule: { at: [0, 412], source: 'ui:rule', w: PAGE.w, h: 2 },
    btn_up: { at: [484, 432], look: 'main', text: '升 级', w: 120 },
  },
});

const HELP = { text: 2096 } as const;

/** The war flag: its rank, and the stars towards the next one. */
export class WarflagPanl extends withSkin(UIBase, WarflagSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => ZhanqiModel.ins().send1(), this.btn_up);
    offerHelp(this, this.btn_question, HELP.text);

    this.hear(gd.zhanqi, { banner: this.refr });
  }
  override refr(): void {
    this.txt_level.text = gd.zhanqi.zhanqiRank;
    for (const i of TEN) this[`img_star${i}`].filter = i < gd.zhanqi.zhanqiLevel ? null : 'grey';
  }
}
