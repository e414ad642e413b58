import { Answer, agreed, question } from '../../core/Answer';
import { cm, gd, ncm } from '../../core/live';
import { clock } from '../../engine/clock';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { MochaoModel } from '../../net/modules/MochaoModel';
import { AlertDialog } from '../../ui/AlertDialog';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { FREE, type NestRow } from './MoChaoData';
import { NestPicture } from './NestPicture';
import { heldTime, isFriendly, isTaken, perMinute } from './nests';

export const CELL = { w: 237, h: 251 } as const;
const PICTURE = { w: CELL.w - 8, h: 144 } as const;
const OCCUPIED = 1;
/** Before a free nest is taken. Who ticks the box and agrees isn't asked again. */
const askToOccupy = question<[rest: string]>(1043);
/** Before the nest of somebody else is attacked; a line of its own tells how long to wait for that. Who ticks the box and agrees isn't asked again. */
const askToRob = question<[rest: string]>(1044);

const MoChaoItemRenderSkin = skin('MoChaoItemRenderSkin', {
  frame: 'row',
  ...CELL,
  parts: {
    grp_picture: { at: [4, 4], ...PICTURE },
    txt_state: { at: [12, 10], w: 140, size: 16, font: 'title', stroke: 1.5, color: '#62E06A' },
    txt_time: { at: [12, 122], w: 213, size: 16, stroke: 1.5, align: 'center' },
    txt_output: { at: [12, 154], w: 213, size: 14, wrap: true, pitch: 19 },
    txt_holder: { at: [10, 198], w: 128, h: 46, size: 14, pitch: 19, valign: 'middle' },
    btn_go: { look: 'next', at: [141, 201], w: 84, h: 40 },
  },
});

/** A nest: what it brings, who holds it, and the way to take it. */
export class MoChaoItemRender extends withSkin(ItemRenderer<NestRow>, MoChaoItemRenderSkin) {
  private readonly picture = new NestPicture(PICTURE.w, PICTURE.h);
  private timer = 0;

  protected override createChildren(): void {
    this.touchEnabled = false;
    this.grp_picture.addChild(this.picture);
    this.btn_go.on('tap', this.take, this);
  }

  protected override dataChanged(): void {
    this.stopTimer();
    const row = this.data;
    if (!row) return;
    const nest = gd.mochao.moChaoInfo[row.id];
    const isHeld = isTaken(nest);
    this.picture.show(row.type);
    this.txt_output.text = perMinute(row);
    const isAttacked = !!nest && nest.beAttackEndTime > DateUtil.serverNow() / 1000;
    this.txt_state.text = isHeld ? '' : isAttacked ? '挑战中' : '空闲';
    this.btn_go.label = isHeld ? '抢夺' : '占领';
    this.btn_go.visible = !isHeld || !gd.player.uid?.equals(nest.occupyRid);
    this.txt_holder.visible = this.txt_time.visible = isHeld;
    if (!isHeld) return;
    const holder = `${nest.occupyUnionName ? `${nest.occupyUnionName}\n` : ''}S.${nest.occupySid}  ${nest.occupyRoleName}`;
    this.txt_holder.html = Html.str(Html.esc(holder), isFriendly(nest) ? Html.New160 : Html.New165);
    this.timer = this.every(1000, () => this.showTime());
    this.showTime();
  }
  private showTime(): void {
    const time = this.data ? heldTime(gd.mochao.moChaoInfo[this.data.id], this.data) : undefined;
    this.txt_time.html = time ? Html.str(time.text, time.color) : '';
    if (!time || time.isOver) this.stopTimer();
  }
  private stopTimer(): void {
    clock.cancel(this.timer);
    this.timer = 0;
  }

  /** Takes the nest after a question, unless the player has once ticked that he needs none. */
  private take(): void {
    if (!this.data) return;
    const { id } = this.data;
    const status = gd.mochao.moChaoInfo[id]?.status ?? FREE;
    const { curMapId } = gd.map;
    if (status === OCCUPIED && (curMapId in cm.duplicate || curMapId in cm.mapPlay)) return ncm.err('请退出当前地图后再进行操作');
    const go = () => MochaoModel.ins().send3(id, status);
    const ask = status === FREE ? askToOccupy : askToRob;
    if (AlertDialog.checkAgreeSelect(ask.row)) return go();
    const answered = (answer: number): void => {
      if (answer === Answer.AGREE_SELECT) AlertDialog.agreeSelectArr[ask.row] = 1;
      if (agreed(answer)) go();
    };
    const wait = DateUtil.leftServerTime(gd.mochao.myMoChaoInfo?.cd ?? 0);
    const rest = status === OCCUPIED && wait > 0 ? `<br>当前剩余：${DateUtil.getLeftTimeStr3(wait)}` : '';
    ask.answered(answered, rest);
  }
}
