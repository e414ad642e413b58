import { cm, tips } from '../core/live';
import { ResUrl } from '../core/ResUrl';
import type { Button } from '../engine/Button';
import type { UIBase } from '../ui/UIBase';
import { Html } from '../util/Html';

/** The buff of a whole suit; one that isn't active is still to come. */
export interface ShownBuff {
  buff: number;
  isActive: boolean;
  /** The buff that a higher level brings. */
  later?: number;
}

const BUFF_PICTURES = 9;
const TEXT_TIP = 8;
const TIP_MODE = 27;
const LIT = 0xffff00;
const UNLIT = 0xb2b2b2;

/** The button that shows and tells the buff of a suit. Without one it hides. */
export class SuitBuff {
  constructor(
    page: UIBase,
    private readonly button: Button,
    private readonly find: () => ShownBuff | undefined,
  ) {
    page.listen(button, 'tap', touch => {
      this.tell(touch.stageX, touch.stageY);
      touch.stop();
    });
  }

  show(): void {
    const { buff = 0, isActive = false } = this.find() ?? {};
    this.button.visible = buff > 0;
    this.button.filter = isActive ? null : 'grey';
    if (buff) this.button.setIcon(ResUrl.url(String(cm.buff[buff]?.icon ?? ''), BUFF_PICTURES), 36);
  }

  private tell(x: number, y: number): void {
    const { buff = 0, isActive = false, later } = this.find() ?? {};
    const { name = '', tipstxt = '' } = cm.buff[buff] ?? {};
    const own = Html.str(`${name}${isActive ? '' : '(5阶套装激活)'}\n${tipstxt}`, isActive ? LIT : UNLIT);
    const more = later ? Html.str(`\n下级效果(10阶套装激活)\n${cm.buff[later]?.tipstxt ?? ''}`, UNLIT) : '';
    tips.showTips(TEXT_TIP, own + more, TIP_MODE, x, y);
  }
}
