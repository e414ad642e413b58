import type { Cell } from '../../config/cm';
import type { FashengmRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { FashenModel } from '../../net/modules/FashenModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { buffIcon } from '../../ui/tellOnTap';
import { bonusAndLater, gainsAndLater } from '../../util/gains';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { TRACK } from './trackTable';

declare module '../../config/rows' {
  /** A rank of a growth track. */
  interface FashengmRow {
    buff?: number;
    syattribute?: Cell;
    percentage?: Cell;
  }
}

const ShengJianGMDialogSkin = skin('ShengJianGMDialogSkin', {
  frame: 'dialog',
  title: '剑魂共鸣',
  w: 460,
  h: 440,
  parts: {
    bit_buff: { at: [24, 66], w: 56, h: 56 },
    txt_name: { at: [94, 66], w: 340, h: 56, valign: 'middle', style: 'heading', size: 21 },
    img_ground: { at: [20, 134], source: 'ui:inset', w: 420, h: 214 },
    txt_gains: { kind: 'longText', at: [34, 146], w: 392, h: 192, pitch: 23 },
    txt_lock: { at: [24, 378], w: 270, h: 40, valign: 'middle', wrap: true, size: 15 },
    btn_up: { at: [320, 376], look: 'main', w: 120 },
  },
});

const LATER = 0x9a9da0;

const grey = (text = ''): string => Html.inOneColor(text, LATER);

/** The ranks of the holy sword: each opens when its condition holds, and grants a stronger buff. */
export class ShengJianGMDialog extends withSkin(PopUpBase, ShengJianGMDialogSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => FashenModel.ins().send10(TRACK.holySword), this.btn_up);

    this.hear(gd.fashen, { ranks: this.refr });
  }

  override refr(): void {
    const rank = gd.fashen.fsRankList[TRACK.holySword] ?? 0;
    const ranks = cm.fashengm[TRACK.holySword];
    const now: FashengmRow | undefined = rank > 0 ? ranks?.[rank] : undefined;
    const next: FashengmRow | undefined = ranks?.[rank + 1];
    const isOpen = !!next && Logic.checkCondition(next.condition);
    const buff = (now ?? next)?.buff ?? 0;
    const { name = '', tipstxt = '' } = cm.buff[buff] ?? {};
    const gains = (row?: FashengmRow) => row && { attribute: row.syattribute };
    this.bit_buff.source = buffIcon(buff);
    this.bit_buff.filter = now ? null : 'grey';
    this.txt_name.text = name;
    this.txt_gains.html = [
      gainsAndLater(gains(now), gains(next)),
      bonusAndLater(now?.percentage, next?.percentage),
      now ? tipstxt : grey(tipstxt),
    ]
      .filter(Boolean)
      .join('\n');
    this.txt_lock.html = next && !isOpen ? Html.str(Logic.getConditionListShow(next.condition), ink.bad) : '';
    this.btn_up.enabled = !!next;
    this.btn_up.label = !next ? '已满级' : now ? '升 级' : '激 活';
    this.updateHint(this.btn_up, isOpen, this.btn_up.width - 8);
  }
}
