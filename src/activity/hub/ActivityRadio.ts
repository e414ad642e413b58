import type { ActivityRow } from '../../config/rows';
import { gd } from '../../core/live';
import { RadioButton, type RadioGroup } from '../../engine/Button';
import { Image } from '../../engine/Image';

declare module '../../config/rows' {
  interface ActivityRow {
    /** A word on the corner of the tab. */
    label?: string | number;
    /** Picture of the page's head, or of the tab. */
    picture?: string | number;
    /** Picture behind the page. */
    pageIcon?: string | number;
  }
}

/** The value of the tab that stands for several activities. */
export const COMBINED = -2;

/** The tab of an activity in the hub, or with a label the one that stands for several. */
export class ActivityRadio extends RadioButton {
  readonly hint = new Image('h_hint', 12, 12);

  constructor(row: ActivityRow, group: RadioGroup, label = '') {
    super({ look: 'row', w: 115, h: 37, text: label || row.name });
    this.value = label ? COMBINED : row.id;
    this.name = `activity_${this.value}`;
    this.group = group;
    if (row.label && !gd.activity.payTZHasBought.includes(row.id)) {
      const corner = this.addChild(new Image(`only_${row.label}`, 34, 16));
      corner.touchEnabled = false;
      corner.setPosition(0, -4);
    }
    this.addChild(this.hint).setPosition(100, 1);
    this.hint.touchEnabled = false;
    this.hint.visible = false;
  }
}
