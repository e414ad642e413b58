import { cm, gd } from '../../core/live';
import { CommonUtils } from '../../util/CommonUtils';
import { groupedLines, percentLines } from '../lines';
import { PanelTip } from '../PanelTip';
import type { Panel } from '../TipPanel';

/** What the thunder-god parts of the player who is looked at give together; the data is their series. */
export class ThorAttrTip extends PanelTip {
  protected override panels(): Panel[] {
    const series = Number(this.data);
    const { index = [], ll = [] } = gd.player.otherPlayLeiShenData?.[series] ?? {};
    const rows = index.map((part, i) => cm.leishen[series]?.[part]?.[ll[i] ?? 0]);
    const sum = (column: 'attribute' | 'percentage') =>
      CommonUtils.getNewAttr(
        rows.map(row => row?.[column]),
        gd.player.otherPlayer?.career,
      );
    return [
      {
        width: 292,
        sections: [
          { title: '属性加成', text: groupedLines(sum('attribute')) },
          { title: '专属属性', text: percentLines(sum('percentage')) },
        ],
      },
    ];
  }
}
