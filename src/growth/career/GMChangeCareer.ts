import { gd, ncm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';

const CAREERS = [1, 2, 3];
const face = { w: 110, h: 110 };

const GMChangeCareerSkin = skin('GMChangeCareerSkin', {
  frame: 'dialog',
  title: '转职',
  w: 480,
  h: 400,
  parts: {
    txt_top: { at: [24, 64], w: 432, align: 'center', wrap: true, pitch: 21 },
    lab_now: { at: [24, 112], w: 432, align: 'center', style: 'dim', text: '当前职业' },
    txt_career: { at: [24, 132], w: 432, align: 'center', style: 'heading', size: 21 },
    img_left: { at: [79, 168], ...face },
    img_right: { at: [291, 168], ...face },
    btn_left: { at: [69, 286], look: 'next', w: 130 },
    btn_right: { at: [281, 286], look: 'next', w: 130 },
    txt_count: { at: [24, 340], w: 432, align: 'center', size: 15 },
    txt_bottom: { at: [24, 364], w: 432, align: 'center', style: 'small' },
  },
});

const TEXT = { top: 2577, bottom: 2578 };

/** Changes the own career to one of the others, as often as the zone allows. */
export class GMChangeCareer extends withSkin(PopUpBase, GMChangeCareerSkin) {
  protected override myCreated(): void {
    this.txt_top.html = Lang.getId(TEXT.top);
    this.txt_bottom.html = Lang.getId(TEXT.bottom);
    this.addAutoEventListener(() => this.change(0), this.btn_left);
    this.addAutoEventListener(() => this.change(1), this.btn_right);
    this.every(1000, () => this.showCount());
    RoleModel.ins().send53();

    this.hear(gd.player, { career: this.refr });
  }

  private get others(): number[] {
    return CAREERS.filter(career => career !== gd.player.career);
  }
  /** Whole seconds until the next change. */
  private get wait(): number {
    const { cdEndTime = 0 } = gd.player.gmChangeCareerInfo ?? {};
    return cdEndTime ? Math.max(0, Math.floor(cdEndTime - DateUtil.serverNow() / 1000)) : 0;
  }

  override refr(): void {
    const isKnown = !!gd.player.gmChangeCareerInfo;
    for (const part of [this.btn_left, this.btn_right, this.img_left, this.img_right, this.txt_career]) part.visible = isKnown;
    const [left = 0, right = 0] = this.others;
    this.txt_career.text = Logic.getCareerName(gd.player.career);
    this.btn_left.label = `转职${Logic.getCareerName(left)}`;
    this.btn_right.label = `转职${Logic.getCareerName(right)}`;
    this.img_left.source = `ui:face:${left}:${gd.player.sex}`;
    this.img_right.source = `ui:face:${right}:${gd.player.sex}`;
    this.showCount();
  }
  private showCount(): void {
    const { wait } = this;
    const info = gd.player.gmChangeCareerInfo;
    const left = wait > 0 ? ` (${Html.str(DateUtil.getTimeLeft(wait), Html.New106)})` : '';
    this.txt_count.html = info ? `${info.leftConvertCount}次${left}` : '';
  }

  private change(place: number): void {
    const info = gd.player.gmChangeCareerInfo;
    if (!info) return;
    if (info.leftConvertCount <= 0) return ncm.err('剩余转职次数不足！');
    if (info.cdEndTime && DateUtil.serverNow() < info.cdEndTime * 1000) return ncm.err('还在冷却中！');
    RoleModel.ins().send52(this.others[place]!);
  }
}
