import { daily, friendsHub } from '../../core/doors';
import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { GuidePopRadio } from './GuidePop';

const ROW = { w: 440, h: 62 } as const;

/** Something that has gathered while the player was away. */
interface Waiting {
  name: string;
  note: string;
  open: () => unknown;
  waits: () => unknown;
}
const WAITING: readonly Waiting[] = [
  { name: '资源找回', note: '错过的活动奖励，还能补领', open: () => daily.open(null, GuidePopRadio.zh), waits: () => gd.angler.retrieve },
  { name: '离线收益', note: '你不在时，灯也替你攒着', open: () => daily.open(null, GuidePopRadio.gj), waits: () => gd.angler.underline },
  {
    name: '未读邮件',
    note: '朋友和系统都给你写过信',
    open: () => friendsHub.open(),
    waits: () => gd.email.emails.some(({ state }) => state !== 2),
  },
  { name: '每日任务', note: '从今天的任务重新开始', open: () => daily.open(null, GuidePopRadio.mr), waits: () => gd.lilian.checkHint() },
];

const WaitingRowSkin = skin('PlayerReturnRowSkin', {
  frame: 'row',
  ...ROW,
  parts: {
    txt_name: { at: [18, 8], w: 290, size: 18, font: 'title' },
    txt_note: { at: [18, 34], w: 290, size: 16, style: 'dim' },
    btn_go: { at: [ROW.w - 112, 10], w: 98, h: 42, text: '前往' },
  },
});

class WaitingRow extends withSkin(ItemRenderer<Waiting>, WaitingRowSkin) {
  protected override createChildren(): void {
    this.btn_go.on('tap', () => this.data?.open());
  }
  protected override dataChanged(): void {
    const waits = !!this.data.waits();
    this.txt_name.text = this.data.name;
    this.txt_note.text = this.data.note;
    this.btn_go.setLook(waits ? 'main' : 'next');
    this.shining = waits;
  }
}

const PlayerReturnDialogSkin = skin('PlayerReturnDialogSkin', {
  frame: 'dialog',
  title: '欢迎回来',
  w: ROW.w + 40,
  parts: {
    txt_hello: { w: ROW.w, h: 56, size: 18, pitch: 28, wrap: true, style: 'strong' },
    list_waiting: { w: ROW.w, h: 266, cell: WaitingRow },
  },
  rows: `txt_hello
         list_waiting`,
});

/** Greets a player who comes back after a long time, and shows what waits for him. */
export class PlayerReturnDialog extends withSkin(PopUpBase, PlayerReturnDialogSkin) {
  protected override myCreated(): void {
    this.hear(gd.angler, { hints: () => (this.list_waiting.data = WAITING) });
  }

  override refr(): void {
    this.txt_hello.text = `${gd.player.roleName}，好久不见！你走的这些天，灯一直给你留着。`;
    this.list_waiting.data = WAITING;
  }
}
