import { rowsOf } from '../../config/cm';
import { cm } from '../../core/live';
import { Component } from '../../engine/Component';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { Logic } from '../../util/Logic';
import { GroupSwitch } from './GroupSwitch';

const SwitchSkin = skin('RecycleSwitchPanelSkin', {
  w: 276,
  h: 380,
  parts: {
    img_ground: { source: 'ui:tip.0', left: 0, right: 0, top: 0, bottom: 0 },
    txt_head: { at: [20, 14], style: 'heading', text: '自动处理' },
    btn_close: { look: 'close', right: -10, top: -10, w: 34, h: 34 },
    list_sel: { at: [20, 46], w: 236, h: 270, scroll: 'down', cell: GroupSwitch, layout: vertical({ gap: 4 }) },
    btn_sure: { look: 'main', text: '确 定', at: [73, 326], w: 130, h: 40 },
  },
});

/** The groups of one kind, each with its switch: opens over a page and closes itself. */
export class SwitchPanel extends withSkin(Component, SwitchSkin) {
  constructor(private readonly kind: number) {
    super();
    this.visible = false;
  }

  protected override createChildren(): void {
    this.img_ground.touchEnabled = true;
    this.list_sel.selectable = false;
    for (const button of [this.btn_close, this.btn_sure]) button.on('tap', () => this.toggle());
  }

  toggle(): void {
    this.visible = !this.visible;
    this.fill();
  }
  /** The switches have changed. */
  fill(): void {
    if (this.visible) this.list_sel.data = this.groups;
  }
  /** What there is to switch. */
  get groups(): number[] {
    return rowsOf(cm.huishou).flatMap(({ id, type, condition }) => (type === this.kind && Logic.checkCondition(condition) ? id : []));
  }
}
