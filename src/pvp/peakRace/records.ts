import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { met } from '../../ui/words';
import type { PeakRaceData } from './PeakRaceData';
import { stageText } from './raceWords';

export const RECORD = { w: 776, h: 46 } as const;
const cell = { h: RECORD.h, size: 16, valign: 'middle' } as const;

const KuaFuRecordRenderSkin = skin('KuaFuRecordRenderSkin', {
  frame: 'row',
  ...RECORD,
  parts: {
    txt_stage: { ...cell, at: [24, 0], w: 220, color: '#F4EAD3' },
    txt_name: { ...cell, at: [270, 0], w: 260 },
    txt_count: { ...cell, at: [500, 0], w: 252, align: 'right', color: '#F4C566' },
    txt_result: { ...cell, at: [652, 0], w: 100, align: 'right', size: 18 },
  },
});

/** A match that the player has fought. */
export class KuaFuRecordRender extends withSkin(ItemRenderer<PeakRaceData['peakSelfBattle'][number]>, KuaFuRecordRenderSkin) {
  protected override dataChanged(): void {
    const { targetName, battleBean: games } = this.data;
    const isOwn = !!games && gd.player.uid?.equals(games.rid);
    const [own = 0, other = 0] = isOwn ? [games.winCount, games.targetWinCount] : [games?.targetWinCount, games?.winCount];
    this.txt_stage.text = stageText(this.data);
    this.txt_name.text = targetName;
    this.txt_result.html = met(`${own}:${other}`, own > other);
  }
}

/** A bet of the player. */
export class KuaFuSupportRender extends withSkin(ItemRenderer<PeakRaceData['peakSelfBettingInfo'][number]>, KuaFuRecordRenderSkin) {
  protected override dataChanged(): void {
    this.txt_stage.text = stageText(this.data);
    this.txt_count.text = `${this.data.bettingCount.toNumber()}竞猜币`;
  }
}
