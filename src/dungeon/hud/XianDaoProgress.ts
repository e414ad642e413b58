import { flagProgress } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { skin, withSkin } from '../../engine/skin';
import { standOver } from '../../map/points';
import { UIBase } from '../../ui/UIBase';
import { ALLIANCES, allianceName } from '../../util/alliances';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';

declare module '../../map/points' {
  interface PointRow {
    /** Seconds that taking it lasts. */
    time?: number;
  }
}

const WIDTH = 711;
const XianDaoProgressSkin = skin('XianDaoProgressSkin', {
  w: WIDTH,
  h: 76,
  parts: {
    txt_name: { w: WIDTH, size: 18, stroke: 1.5, align: 'center' },
    scroll: { kind: 'progress', at: [0, 30], w: WIDTH, h: 16 },
    txt_zd: { at: [0, 52], w: WIDTH, size: 16, stroke: 1.5, align: 'center' },
  },
});

const TAKING = 1;
const Colour = { fire: 49, moon: 71, name: 57, taking: 68 } as const;
const FIRE = ALLIANCES[0][0];
const FRAME = 1000 / 30;

const inCol = (text: string, index: number): string => Html.str(text, getCol(index));
const colourOf = (side: string): number => ALLIANCES.find(([name]) => name === side)?.[1] ?? Colour.taking;

/** Over the own character, while its guild takes a flag or a stronghold of the castle: how far that has come. */
export class XianDaoProgress extends withSkin(UIBase, XianDaoProgressSkin) {
  private timer = 0;

  private get record() {
    return flagProgress.neededBy(this);
  }
  override refr(): void {
    this.clearTime();
    this.showData();
    if (this.record.occupyTime.toNumber() > DateUtil.serverNow()) this.timer = this.every(FRAME, () => this.updateTime());
  }

  private updateTime(): void {
    this.showData();
    if (DateUtil.serverNow() >= this.record.occupyTime.toNumber()) this.clearTime();
  }
  private clearTime(): void {
    clock.cancel(this.timer);
    this.timer = 0;
  }

  private showData(): void {
    standOver(this);
    const { from, cfgId, unionName, state, occupyTime, occupyUnionId } = this.record;
    const { name = '', time } = (from ? cm.sbkjudian : cm.xiandao)[cfgId] ?? {};
    const seconds = (occupyTime.toNumber() - DateUtil.serverNow()) / 1000;
    this.scroll.value = Math.min(1, Math.max(0, 1 - seconds / (time || 1)));
    const holder = unionName ? `(${Html.esc(unionName)})` : '(未占领)';
    this.txt_name.html = inCol(holder, unionName === FIRE ? Colour.fire : Colour.moon) + inCol(name, Colour.name);
    const side = gd.union.checkMidSbkOpen() ? allianceName(occupyUnionId.toNumber()) : (gd.union.unionName ?? '');
    this.txt_zd.visible = state === TAKING;
    this.txt_zd.html = inCol(Html.esc(side), colourOf(side)) + inCol(' 抢夺中...', Colour.taking);
  }

  override onResize(_width: number, _height: number): void {
    standOver(this);
  }
}
