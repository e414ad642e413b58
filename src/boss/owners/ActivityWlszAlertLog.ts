import { BigType, Item } from '../../config/item';
import { cm } from '../../core/live';
import type { Touch } from '../../engine/events';
import { skin, withSkin } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import { nameOf } from '../../ui/figures/BossFigure';
import { explains } from '../../ui/item/itemTip';
import { pageWindow } from '../../ui/pageWindow';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { PAGE } from '../parts/board';
import { BossDropLog, BossDropLogItem } from '../realms/BossDropLog';

const Color = { time: 46, player: 246, map: 245, word: 250, boss: 49, item: 49 } as const;
/** Items of this kind have no tooltip. */
const MUTE = 10;
/** Where the words begin. Those that are too long run to their end and a little further, and begin again. */
const LINE = 176;
const RUN = 3000;
const BEYOND = 5;

const OwnersDropRowSkin = skin('ActivityWlszAlertLogRenderSkin', {
  frame: 'row',
  w: PAGE.w,
  h: 46,
  parts: {
    img_pin: { source: 'ui:tag', at: [4, 2], w: 38, h: 18, text: '置顶', touch: false },
    txt_time: { at: [44, 15], w: 126 },
    scro_line: { at: [LINE, 0], w: PAGE.w - LINE - 12, h: 46 },
    grp_line: { in: 'scro_line' },
    txt_desc: { in: 'grp_line', size: 14, at: [0, 15] },
    txt_arm: { in: 'grp_line', size: 14, at: [0, 15], touch: true },
  },
});

class OwnersDropRow extends withSkin(BossDropLogItem, OwnersDropRowSkin) {
  protected override dataChanged(): void {
    const { top, time, rName, mapId, monsterId, itemId } = this.data.data;
    const said = (words: string, color: number, lined = false) => Html.str(words, getCol(color), lined);
    this.img_pin.visible = top === 1;
    this.txt_time.html = said(DateUtil.getTimeStrYMDHM(time.toNumber(), DateUtil.font_7), Color.time);
    const place = said(cm.map[mapId]?.name ?? '', Color.map);
    this.txt_desc.html = `${said(Html.esc(rName), Color.player)}在${place}${said('挑战', Color.word)}${said(nameOf(monsterId), Color.boss)}爆出了`;
    this.txt_arm.html = said(String(cm.item[itemId]?.[Item.name] ?? ''), Color.item, true);
    this.txt_arm.x = this.txt_desc.textWidth + 6;
    this.run(this.txt_arm.x + this.txt_arm.textWidth - this.scro_line.width);
  }

  private run(hidden: number): void {
    stopTweens(this.grp_line);
    this.grp_line.x = 0;
    if (hidden > 0)
      tween(this.grp_line, { loop: true })
        .to({ x: -hidden - BEYOND }, RUN)
        .set({ x: 0 });
  }

  protected override explainItem(tell: (touch: Touch) => void): void {
    this.txt_arm.handCursor = true;
    explains(this.txt_arm, tell);
  }

  protected override tipOf(kind?: number): 0 | 1 | undefined {
    return kind === MUTE ? undefined : kind === BigType.equipment ? 0 : 1;
  }
}

/** What bosses dropped on the maps where players compete for them. */
class OwnersDropLog extends BossDropLog {
  protected override readonly log = 3;

  protected override myCreated(): void {
    super.myCreated();
    this.list_log.renderer = OwnersDropRow;
  }
}

/** The log in a window of its own. */
export const ActivityWlszAlertLog = pageWindow('ActivityWlszAlertLogSkin', OwnersDropLog, { ...PAGE, title: '极品日志' });
