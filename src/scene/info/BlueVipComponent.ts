import { Vars } from '../../core/settings';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import type { Label } from '../../engine/Label';

/** Membership of a platform, as the zone sends it. */
export interface Membership {
  level: number;
  isMember: boolean;
  yearPay: boolean;
  luxury: boolean;
}

/** On this channel whoever has a level wears the plain badge, elsewhere only members. */
export const LEVEL_CHANNEL = 6;
/** A channel with a membership of its own. */
export const OWN_MEMBERS = 155;
const SIDE = 24;
const GAP = 6;
const BADGE = 'yycw_icon';

/** Which membership of a record counts here. */
export const membershipOf = (record: { bean?: Membership | null; extraBean?: Membership | null }): Membership | null | undefined =>
  Vars.$channel === OWN_MEMBERS ? record.extraBean : record.bean;

/** The badge of a platform's members, beside a name. Members by the year, and those of the highest rank, have a star on it. */
export class BlueVipComponent extends Group {
  private readonly icon = this.addChild(new Image(null, SIDE, SIDE));
  private readonly star = this.addChild(new Image('ui:star.on', 10, 10)).setPosition(SIDE - 9, 0);

  showIcon(picture: string | null): void {
    this.icon.source = picture;
    this.visible = picture !== null;
    this.star.visible = false;
  }

  setdata(isMember: boolean, _level: number, yearPay: boolean, luxury: boolean): void {
    this.showIcon(isMember ? BADGE : null);
    this.star.visible = yearPay || luxury;
  }
  show(record: Membership | null | undefined): void {
    const { isMember = false, level = 0, yearPay = false, luxury = false } = record ?? {};
    if (Vars.$channel === LEVEL_CHANNEL) this.showIcon(level > 0 ? BADGE : null);
    else this.setdata(isMember, level, yearPay, luxury);
  }

  /** Shows who is a member beside a centred name: before it, or behind it. */
  standBeside(name: Label, record: Membership | null | undefined, behind = false): void {
    this.show(record);
    const half = name.textWidth / 2 + GAP;
    this.setPosition(name.x + name.width / 2 + (behind ? half : -half - SIDE), name.y + (name.height - SIDE) / 2);
  }
}
