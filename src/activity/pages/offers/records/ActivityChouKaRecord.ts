import type { ActivityRow } from '../../../../config/rows';
import { splitNum } from '../../../../config/split';
import { drawnCards } from '../../../../core/doors';
import { gd } from '../../../../core/live';
import { vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { HuntModel } from '../../../../net/modules/HuntModel';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { XunBaoLogItem } from '../../hunt/XunBaoLogItem';

const side = { w: 270, h: 296 } as const;
const lines = { kind: 'list', cell: XunBaoLogItem, empty: '还没有记录', layout: vertical({ gap: 4 }) } as const;
const ActivityChouKaRecordSkin = skin('ActivityChouKaRecordSkin', {
  frame: 'window',
  title: '抽奖记录',
  w: 588,
  h: 410,
  parts: {
    txt_own: { at: [16, 62], style: 'heading', text: '我的记录' },
    txt_all: { at: [302, 62], style: 'heading', text: '全服记录' },
    img_own: { source: 'ui:inset', at: [16, 96], ...side },
    img_all: { source: 'ui:inset', at: [302, 96], ...side },
    scro_own: { at: [26, 106], w: 250, h: 276 },
    list_own: { ...lines, in: 'scro_own' },
    scro_all: { at: [312, 106], w: 250, h: 276 },
    list_all: { ...lines, in: 'scro_all' },
  },
});

/** What was drawn of late: by the player, and by everybody. */
export class ActivityChouKaRecord extends withSkin(PopUpBase, ActivityChouKaRecordSkin) {
  protected override myCreated(): void {
    this.showRect();

    this.hear(gd.xunbao, { records: this.showRecords, log: this.showRecords });
  }

  override refr(): void {
    const [activity] = drawnCards.toldTo(this);
    if (activity) askRecords(activity);
    else this.showRecords();
  }

  private showRecords(): void {
    const rows = (records: readonly { desc: string }[]) => records.map(({ desc }) => ({ txt: desc }));
    this.list_own.data = rows(gd.xunbao.myRecords);
    this.list_all.data = rows(gd.xunbao.records);
  }
}

/** Each kind of draw has a request of its own. */
function askRecords({ id, param }: ActivityRow): void {
  const [kind = 0] = splitNum(param);
  const hunt = HuntModel.ins();
  if (kind === 7) hunt.send34(id);
  else if (kind === 4) hunt.send18(id);
  else hunt.send37(id, kind);
}
