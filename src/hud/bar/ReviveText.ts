import { cm, gd } from '../../core/live';
import { clock } from '../../engine/clock';
import type { Part, PartsOf } from '../../engine/skin';
import type { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { getCol } from '../../util/logic/colours';
import { from, onEach, type WindowPart } from '../WindowPart';

export const reviveParts = {
  txt_xx: { size: 12, color: '#E1DAC0', at: [216, 1], h: 28, valign: 'middle', in: 'grp_bottom_r' },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof reviveParts>;

/** Buffs of this kind stand the dead character up again. */
const REVIVES = 1108;
/** Values of `fuhuoState`. */
const READY = 0;
const USED = 1;
const COOLING = 2;
const BAD = 49;
const GOOD = 50;

/** Whether the character will stand up by itself when it dies. */
export class ReviveText implements WindowPart {
  private fuhuoT = 0;

  readonly hears = [
    from(gd.arpgInst, {
      ...onEach(
        ['buff', 'buffGone', 'shownBuff', 'shownBuffGone'],
        ({ id }: { id: number }) => cm.buff[id]?.bufferType === REVIVES && this.updatefuhuo(),
      ),
      cooldownsOver: () => this.updatefuhuo(),
    }),
  ];

  constructor(
    private readonly bar: Pick<Bar, 'txt_xx'>,
    private readonly wait = '复活剩余',
  ) {}

  refr(): void {
    this.updatefuhuo();
  }

  private show(text: string, color: number): void {
    this.bar.txt_xx.text = text;
    this.bar.txt_xx.color = getCol(color);
  }

  private updatefuhuo(): void {
    clock.cancel(this.fuhuoT);
    const buff = Object.values(gd.player.spBuff).find(one => cm.buff[one.buffId]?.bufferType === REVIVES);
    if (!buff) return this.show('不可复活', BAD);
    if (DateUtil.leftServerTime(buff.cdTime) <= 0) {
      gd.player.fuhuoState = READY;
      return this.show('可复活', GOOD);
    }
    if (gd.player.fuhuoState !== USED) gd.player.fuhuoState = COOLING;
    this.fuhuoT = this.bar.txt_xx.every(1000, () => {
      const left = DateUtil.leftServerTime(buff.cdTime);
      this.show(`${this.wait}${left}s`, BAD);
      if (left <= 0) this.updatefuhuo();
    });
  }
}
