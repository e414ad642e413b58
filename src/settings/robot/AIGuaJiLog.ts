import { gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { OnHookRobotModel } from '../../net/modules/OnHookRobotModel';
import { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';

type Line = readonly [title: string, value: string | number];

const AIGuaJiLogItemSkin = skin('AIGuaJiLogItemSkin', {
  frame: 'row',
  w: 298,
  h: 42,
  parts: {
    txt_1: { at: [14, 0], w: 184, h: 42, valign: 'middle' },
    txt_2: { at: [198, 0], w: 86, h: 42, valign: 'middle', align: 'right', size: 15, color: '#F4C566' },
  },
});

class AIGuaJiLogItem extends withSkin(ItemRenderer<Line>, AIGuaJiLogItemSkin) {
  protected override dataChanged(): void {
    const [title, value] = this.data ?? ['', ''];
    this.txt_1.text = title;
    this.txt_2.text = String(value);
  }
}

const AIGuaJiLogSkin = skin('AIGuaJiLogSkin', {
  w: 604,
  h: 484,
  parts: {
    list_sums: { cell: AIGuaJiLogItem, layout: tile({ columns: 2, gap: 8, rowGap: 6 }) },
    img_heading: { at: [0, 156], source: 'ui:heading.4', w: 604, h: 20 },
    txt_heading: { at: [17, 156], style: 'heading', text: '挂机日志' },
    img_well: { source: 'ui:inset', at: [0, 186], w: 604, h: 298 },
    log_txt: { kind: 'longText', at: [16, 198], w: 572, h: 274, pitch: 22 },
    txt_none: { at: [0, 320], w: 604, align: 'center', style: 'dim', text: '还没有挂机记录' },
  },
});
/** Entries that tell of something bad. */
const BAD = [4, 7, 9, 10, 11];

/** What the robot did and met. */
export class AIGuaJiLog extends withSkin(UIBase, AIGuaJiLogSkin) {
  protected override myCreated(): void {
    this.hear(gd.aiguaji, { report: this.showReport });
  }

  override refr(): void {
    this.showReport();
    OnHookRobotModel.ins().send6();
  }

  private showReport(): void {
    const { aiGuaJiLog: log } = gd.aiguaji;
    if (!log) return;
    this.list_sums.data = [
      ['本次挂机时长', DateUtil.getTimeStrHMS(log.OnHookTotalTime)],
      ['剩余挂机时长', DateUtil.getTimeStrHMS(log.leftOnHookTime)],
      ['挂机期间掉落装备数量', log.pickUpItemCount],
      ['挂机期间回收装备数量', log.recycleCount],
      ['挂机期间击杀怪物数量', log.killMonsterCount],
      ['挂机期间死亡次数', log.dieCount],
    ] satisfies Line[];
    const entries = present(log.logData);
    this.txt_none.visible = entries.length === 0;
    this.log_txt.html = entries
      .map(({ time, context, type }) => {
        const when = DateUtil.getTimeStrYMDHM(time.toNumber(), DateUtil.font_6);
        return `${when}\n${Html.str(context, BAD.includes(type) ? Html.New106 : Html.New101)}`;
      })
      .join('\n');
  }
}
