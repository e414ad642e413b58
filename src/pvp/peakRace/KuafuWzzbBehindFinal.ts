import { boxOrItems, setting, text } from '../../config/setting';
import { gd } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PeakRaceModel } from '../../net/modules/PeakRaceModel';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { contestSchedule, raceRewards } from '../doors';
import '../../ui/figures/PersonFigure';
import { UIBase } from '../../ui/UIBase';
import { met, plain } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { bySize } from './raceSize';

const STAGE = { w: 524, h: 448 } as const;
const SIDE = { x: STAGE.w + 12, w: 824 - STAGE.w - 12 } as const;

const KuafuWzzbBehindFinalSkin = skin('KuafuWzzbBehindFinalSkin', {
  w: 824,
  h: 508,
  parts: {
    model: { kind: 'person', ...STAGE },
    img_none: { source: 'ui:icon:laurel-crown:84949A', at: [202, 150], w: 120, h: 120 },
    txt_name: { at: [0, 402], w: STAGE.w, size: 22, font: 'title', color: '#FFF0C4', align: 'center', stroke: 1.5 },
    img_side: { source: 'ui:inset', at: [SIDE.x, 0], w: SIDE.w, h: 508 },
    cap_time: { kind: 'label', style: 'heading', text: '膜拜时间', at: [SIDE.x + 18, 18] },
    txt_time: { at: [SIDE.x + 18, 50], w: SIDE.w - 36, size: 15, wrap: true, pitch: 24 },
    cap_reward: { kind: 'label', style: 'heading', text: '膜拜奖励', at: [SIDE.x + 18, 152] },
    list_items: { at: [SIDE.x + 18, 186], cell: BagEquipRender, layout: tile({ columns: 4, gap: 4 }) },
    btn_recommend: { ...helpKey, at: [778, 6] },
    btn_award: { text: '奖励', look: 'quiet', at: [0, 464], w: 100 },
    btn_schedule: { text: '赛程', look: 'quiet', at: [110, 464], w: 100 },
    grp_admire: { at: [SIDE.x, 410], w: SIDE.w, h: 84 },
    txt_count: { in: 'grp_admire', w: SIDE.w, size: 17, align: 'center' },
    btn_admire: { in: 'grp_admire', text: '膜拜', look: 'main', at: [SIDE.w / 2 - 80, 38], w: 160 },
  },
});
const RULES = 9656;
/** When the champion can be admired, in words. */
const time = setting(136036, text);
/** What admiring the champion pays; the second row holds in the two-zone race. */
const reward = bySize(setting(136021, boxOrItems), setting(136064, boxOrItems));

/** The champion of the last race, whom others come to admire. */
export class KuafuWzzbBehindFinal extends withSkin(UIBase, KuafuWzzbBehindFinalSkin) {
  protected override myCreated(): void {
    offerHelp(this, this.btn_recommend, RULES);
    this.addAutoEventListener(() => raceRewards.open(), this.btn_award);
    this.addAutoEventListener(() => {
      PeakRaceModel.ins().send17();
      contestSchedule.open();
    }, this.btn_schedule);
    this.addAutoEventListener(() => PeakRaceModel.ins().send20(), this.btn_admire);

    this.hear(gd.peakRace, { champion: this.showChampion, count: this.showCount });
  }
  override refr(): void {
    this.txt_time.html = time();
    this.showChampion();
    PeakRaceModel.ins().send22();
  }

  private showChampion(): void {
    const champion = gd.peakRace.worshipRoleInfo;
    const isThere = !!champion?.name;
    this.list_items.data = BoxUtil.getBoxList(reward());
    this.model.show(isThere ? champion : undefined);
    this.img_none.visible = !isThere;
    this.grp_admire.visible = isThere;
    this.txt_name.text = isThere ? champion.name : '暂无';
    this.showCount();
  }
  private showCount(): void {
    const { peakWorshipNum: left, mostWorships } = gd.peakRace;
    this.txt_count.html = plain('膜拜：') + met(`${left}/${mostWorships}`, left > 0);
    this.btn_admire.enabled = left > 0;
    this.updateHint(this.btn_admire, left > 0, this.btn_admire.width - 10);
  }
}
