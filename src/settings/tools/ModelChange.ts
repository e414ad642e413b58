import { splitNum } from '../../config/split';
import { bagWindow } from '../../core/doors';
import { LocalCache } from '../../core/LocalCache';
import { cm, emIns, mStage } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { Button } from '../../engine/Button';
import { Group } from '../../engine/Group';
import type { Input } from '../../engine/Input';
import type { List } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { Rect } from '../../engine/Shape';
import { type Part, skin, withSkin } from '../../engine/skin';
import type { BagEquipRender } from '../../ui/item/BagEquipRender';
import { baseLayer } from '../../ui/MainLayer';
import { PopUpBase } from '../../ui/PopUpBase';

/** A field with its caption, in one of three columns. */
const caption = (column: number, line: number, text: string) =>
  ({ kind: 'label', style: 'small', at: [20 + column * 116, 60 + line * 56], text }) as const satisfies Part;
const field = (column: number, line: number, text = '') =>
  ({ kind: 'input', at: [20 + column * 116, 80 + line * 56], w: 108, h: 30, size: 14, text }) as const satisfies Part;

const ModelChangeSkin = skin('ModelChangeSkin', {
  frame: 'dialog',
  title: '模型调整',
  w: 384,
  h: 560,
  parts: {
    cap0: caption(0, 0, '模型'),
    model_txt: field(0, 0),
    cap1: caption(1, 0, '缩放'),
    scale_txt: field(1, 0),
    cap2: caption(2, 0, '缩放字段'),
    scaleName_txt: field(2, 0),
    cap3: caption(0, 1, 'X'),
    x_txt: field(0, 1),
    cap4: caption(1, 1, 'Y'),
    y_txt: field(1, 1),
    cap5: caption(2, 1, '帧间隔'),
    intva_input: field(2, 1),
    cap6: caption(0, 2, '动作'),
    action_input: field(0, 2, '1'),
    grp_career: { at: [136, 192], w: 108, h: 30, touch: true },
    action_txt: { kind: 'label', in: 'grp_career', w: 108, h: 30, align: 'center', valign: 'middle', color: '#7BC4E8', text: '选择动作' },
    guochang_check: { kind: 'check', text: '特效入场', at: [252, 194], w: 112, h: 26 },
    jisuan: { kind: 'button', text: '应用到模型', look: 'main', at: [20, 236], w: 344, h: 36 },
    cap7: caption(0, 4, '背包格'),
    grid_txt: field(0, 4),
    cap8: caption(1, 4, '缩放%'),
    scale_txt_bag: field(1, 4),
    cap9: caption(0, 5, 'X'),
    x_txt_bag: field(0, 5),
    cap10: caption(1, 5, 'Y'),
    y_txt_bag: field(1, 5),
    jisuan0: { kind: 'button', text: '应用到背包', look: 'next', at: [252, 358], w: 112, h: 36 },
    cap11: caption(0, 6, '横线 Y'),
    txt_line1: { kind: 'input', at: [20, 416], w: 80, h: 30, text: '100' },
    txt_line2: { kind: 'input', at: [108, 416], w: 80, h: 30, text: '200' },
    txt_line3: { kind: 'input', at: [196, 416], w: 80, h: 30, text: '300' },
    txt_line4: { kind: 'input', at: [284, 416], w: 80, h: 30, text: '400' },
    cap12: { kind: 'label', style: 'small', at: [20, 456], text: '竖线 X' },
    txt_line5: { kind: 'input', at: [20, 474], w: 80, h: 30, text: '300' },
    txt_line6: { kind: 'input', at: [108, 474], w: 80, h: 30, text: '500' },
    txt_line7: { kind: 'input', at: [196, 474], w: 80, h: 30, text: '700' },
    careerGro: { at: [20, 230], w: 344, h: 128, visible: false },
    img_menu: { in: 'careerGro', source: 'ui:tip.0', w: 344, h: 128 },
    grp_actions: { in: 'careerGro', at: [10, 8], layout: tile({ columns: 4, gap: 6, columnWidth: 76, rowHeight: 32 }) },
  },
});

const ACTIONS = [1, 2, 3, 4, 5, 10, 21, 23, 24, 98, 99];
/** Where the guide lines are kept between two runs. */
const LINES = ['liney1', 'liney2', 'liney3', 'liney4', 'linex1', 'linex2', 'linex3'];
const HORIZONTAL = 4;
const RED = 0xff0000;
const PLACE = { right: 60, top: 50 };

/** Some models are smaller than their files say. */
export const modelFactor = (model: number): number => (model >= 10_000 && model < 19_000 ? 0.75 : model >= 4000 && model < 5000 ? 0.9 : 1);

const numberIn = ({ text }: Input): number | undefined => (text.trim() === '' ? undefined : Number(text));
const times = (value: number | undefined, factor: number): number | undefined => (value === undefined ? undefined : value * factor);

/** A developer's tool: places models and effects on trial, along guide lines. */
export class ModelChange extends withSkin(PopUpBase, ModelChangeSkin) {
  action = 1;
  private readonly lines = this.keep(new Group());

  protected override myCreated(): void {
    for (const action of ACTIONS) {
      const button = this.grp_actions.addChild(new Button({ text: String(action), look: 'quiet', w: 76, h: 32 }));
      button.name = `action_${action}`;
      button.on('tap', () => this.choose(action));
    }
    this.addAutoEventListener(() => {
      this.careerGro.visible = !this.careerGro.visible;
    }, this.grp_career);
    this.addAutoEventListener(this.tryModel, this.jisuan);
    this.addAutoEventListener(this.tryBag, this.jisuan0);
    this.lines.touchChildren = false;
    baseLayer.get('topLayer').addChild(this.lines);
    for (const [at, input] of this.inputs.entries()) {
      const kept = LocalCache.getInstance().getValue(LINES[at]!);
      if (kept) input.text = kept;
      this.listen(input, 'change', () => this.drawLines());
    }
    this.drawLines();
  }

  private get inputs(): Input[] {
    return [this.txt_line1, this.txt_line2, this.txt_line3, this.txt_line4, this.txt_line5, this.txt_line6, this.txt_line7];
  }

  private drawLines(): void {
    this.lines.disposeChildren();
    for (const [at, { text }] of this.inputs.entries()) {
      const place = Number.parseInt(text, 10) || 0;
      const isFlat = at < HORIZONTAL;
      const line = new Rect(isFlat ? mStage.stageWidth : 1, isFlat ? 1 : mStage.stageHeight, RED);
      this.lines.addChild(line).setPosition(isFlat ? 0 : place, isFlat ? place : 0);
      LocalCache.getInstance().putValue(LINES[at]!, text);
    }
  }

  private choose(action: number): void {
    this.action = action;
    this.action_txt.text = `动作 ${action}`;
    this.action_input.text = String(action);
    this.careerGro.visible = false;
  }

  /** The entity manager ignores trials unless the page is in debug mode. */
  private tryModel(): void {
    const id = numberIn(this.model_txt);
    if (id === undefined) return;
    const [scale, x, y, interval] = [this.scale_txt, this.x_txt, this.y_txt, this.intva_input].map(numberIn);
    const set = (model: number, action: number) => {
      const factor = modelFactor(model);
      emIns.setModelInfo(model, scale, times(x, factor), times(y, factor), action, interval, this.scaleName_txt.text || 'modelSize');
    };
    if (!this.guochang_check.selected) return set(id, numberIn(this.action_input) ?? this.action);
    const effect = cm.effect[id];
    for (const action of splitNum(effect?.enteraction)) set(Number(effect!.model), action);
  }

  private tryBag(): void {
    const bag = bagWindow.window as { list_items?: List } | undefined;
    const cell = bag?.list_items?.cells[numberIn(this.grid_txt) ?? 0] as BagEquipRender | undefined;
    if (js_gameVars.debug) cell?.tuneEff((numberIn(this.scale_txt_bag) ?? 100) / 100, numberIn(this.x_txt_bag), numberIn(this.y_txt_bag));
  }

  override onResize(width: number, _height: number): void {
    this.setPosition(width - PLACE.right - this.width, PLACE.top);
  }
}
