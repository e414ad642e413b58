import { setting, text } from '../../../../config/setting';
import { gd, ncm } from '../../../../core/live';
import { present } from '../../../../core/present';
import { ItemRenderer } from '../../../../engine/List';
import { vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { Html } from '../../../../util/Html';
import { ink } from '../../../../util/logic/colours';

interface Rank {
  number: number;
  name: string;
  recharge: number;
}
const ROW = { w: 400, h: 44 } as const;
const RowSkin = skin('ActivityZaraGuanmingAlertRenderSkin', {
  frame: 'row',
  ...ROW,
  parts: {
    txt_number: { at: [14, 0], w: 50, h: ROW.h, style: 'heading', valign: 'middle' },
    txt_name: { at: [76, 0], w: 190, h: ROW.h, valign: 'middle' },
    txt_money: { at: [276, 0], w: 110, h: ROW.h, align: 'right', valign: 'middle' },
  },
});

class ActivityZaraGuanmingAlertRender extends withSkin(ItemRenderer<Rank>, RowSkin) {
  protected override dataChanged(): void {
    this.txt_number.text = String(this.data.number);
    this.txt_name.text = this.data.name;
    this.txt_money.text = String(this.data.recharge);
  }
}

const AlertSkin = skin('ActivityZaraGuanmingAlertSkin', {
  frame: 'dialog',
  title: '充值排行',
  w: 440,
  h: 440,
  parts: {
    list: {
      kind: 'list',
      at: [20, 62],
      w: ROW.w,
      h: 318,
      scroll: 'down',
      cell: ActivityZaraGuanmingAlertRender,
      layout: vertical({ gap: 6 }),
    },
    txt_money: { at: [20, 388], w: ROW.w, h: 32, size: 16, align: 'center', valign: 'middle' },
  },
});

/** Who paid most, and so may name the zone. */
export class ActivityZaraGuanmingAlert extends withSkin(PopUpBase, AlertSkin) {
  protected override myCreated(): void {
    this.hear(gd.activity, { namingRanks: this.showRanking });
    this.showRect();
  }

  override refr(): void {
    ActivityModel.ins().send163();
  }

  private showRanking(): void {
    const { zaraGuanmingMoneyInfoArr: ranking } = gd.activity;
    if (!ranking) return;
    this.txt_money.html = Html.str(`当前累充：${ranking.recharge}`, ink.good);
    const rows = [...present(ranking.list)].sort((one, other) => other.recharge - one.recharge);
    this.list.data = rows.map((row, at): Rank => ({ ...row, number: at + 1 }));
  }
}
/** The words above the field in which a player names the zone. */
const words = setting(210010, text);
const PROMPT = '6个字以内';
const DialogSkin = skin('ActivityZaraGuanmingUiSkin', {
  frame: 'dialog',
  title: '服务器冠名',
  w: 420,
  h: 290,
  parts: {
    txt_desc: { at: [24, 66], w: 372, h: 84, wrap: true },
    txt_input: { kind: 'input', at: [24, 158], w: 372, h: 40, maxChars: 6, prompt: PROMPT },
    btn_go: { horizontalCenter: 0, bottom: 22, w: 150, look: 'main', text: '确 定' },
  },
});

/** Who holds the right enters the name of the zone. */
export class ActivityZaraGuanmingDialog extends withSkin(PopUpBase, DialogSkin) {
  protected override myCreated(): void {
    this.showRect();
    this.addAutoEventListener(() => this.sendName(), this.btn_go);

    this.hear(gd.activity, {
      naming: () => {
        if (gd.activity.zaraGuanmingInfo?.statue) this.closeUI();
      },
    });
  }

  override refr(): void {
    this.txt_desc.html = words();
  }

  private sendName(): void {
    const { text } = this.txt_input;
    if (!text || text === PROMPT) ncm.err('不能为空');
    else ActivityModel.ins().send158(text);
  }
}
