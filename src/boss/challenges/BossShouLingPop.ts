import type { BossTiaoZhanRow } from '../../config/rows';
import { numbers, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { bossHub, hubPage } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { PAGE } from '../parts/board';
import { tabCell } from '../parts/tabCell';
import { challengesOf, mapsOf, titleOf, type Way, waysOf } from './rules';

const ELITE = 6;
/** Maps that stand first where the page of the elite bosses lists the maps of a pair. */
const specialMaps = setting(40801, numbers());
const GUIDE = 10001;
const ROW = 46;

/** The name of a pair of bosses. */
const ShoulingRender = tabCell<BossTiaoZhanRow>('ShoulingRenderSkin', { look: 'row', w: 200, h: 40 }, row => ({
  label: titleOf(row),
}));

/** A map where they live. */
class ShoulingMapRender extends withSkin(
  ItemRenderer<Way>,
  skin('ShoulingMapRenderSkin', {
    frame: 'row',
    w: 604,
    h: 70,
    parts: {
      txt_map: { style: 'strong', at: [20, 25], w: 170 },
      txt_cond: { size: 14, at: [200, 26], w: 180 },
      txt_num: { size: 15, at: [392, 26], w: 70, align: 'right' },
      btn_go: { text: '前往', look: 'next', at: [474, 14], w: 116, h: 42 },
    },
  }),
) {
  protected override createChildren(): void {
    this.btn_go.on('tap', () => {
      if (this.data) Logic.deliverToFindNpc(this.data.deliver);
      bossHub.close();
    });
  }
  protected override dataChanged(): void {
    const { deliver, map, isOpen } = this.data;
    const { showName, showNameSh, showText } = cm.deliver[deliver] ?? {};
    this.txt_map.text = (js_gameVars.WXGS && showNameSh) || showName;
    this.txt_cond.html = met(showText ?? '', isOpen);
    this.txt_num.text = `${gd.xuanShang.mapMonsterNum[map] ?? 0}只`;
  }
}

const BossShouLingPopSkin = skin('BossShouLingPopSkin', {
  ...PAGE,
  parts: {
    scroll: { kind: 'scroller', at: [0, 0], w: 208, h: PAGE.h },
    level_list: { kind: 'list', in: 'scroll', cell: ShoulingRender, layout: vertical({ gap: 6 }) },
    left_boss: { kind: 'boss', at: [220, 0], w: 297, h: 350 },
    right_boss: { kind: 'boss', at: [527, 0], w: 297, h: 350 },
    boss_list: { kind: 'list', at: [220, 362], w: 604, h: 146, scroll: 'down', cell: ShoulingMapRender, layout: vertical({ gap: 6 }) },
  },
});

/** Elite bosses, which come in pairs, and the maps where they live. */
export class BossShouLingPop extends withSkin(UIBase, BossShouLingPopSkin) {
  protected override myCreated(): void {
    this.boss_list.selectable = false;
    this.listen(this.level_list, 'change', () => this.ask());

    this.hear(gd.xuanShang, { numbers: this.showMaps });
  }
  override refr(): void {
    const bosses = challengesOf(ELITE).filter(row => waysOf(row).length > 0);
    const at = this.first(bosses);
    this.level_list.data = bosses;
    this.level_list.selectedIndex = at;
    CommonUtils.showInViewport(this.scroll, ROW, at);
    this.showMaps();
    this.ask();
  }

  /** The row that was asked for, or the last one on the map that fits the player. */
  private first(bosses: readonly BossTiaoZhanRow[]): number {
    const [, , row = 0] = hubPage.toldTo(this);
    const wanted = cm.bossTiaoZhan[row];
    if (wanted?.type1 === ELITE) {
      const refusal = [wanted.condition, wanted.openCondition].find(condition => !Logic.checkCondition(condition));
      if (refusal) ncm.err(Logic.getDiscontentCondition(refusal));
      else if (bosses.includes(wanted)) return bosses.indexOf(wanted);
    }
    const map = Logic.checkCondition(cm.taskguide[GUIDE]?.condition) ? gd.map.getTuijianMap()[0]?.id : undefined;
    return Math.max(0, map === undefined ? 0 : bosses.findLastIndex(row => mapsOf(row).includes(map)));
  }

  private get pair(): BossTiaoZhanRow | undefined {
    return this.level_list.selectedItem;
  }
  /** The zone tells how many live on each map. */
  private ask(): void {
    if (this.pair) XuanshangModel.ins().send3(this.pair.type);
  }
  private showMaps(): void {
    if (!this.pair) return;
    const [left = 0, right = 0] = splitNum(this.pair.showid);
    this.left_boss.show(left);
    this.right_boss.show(right);
    const place = ({ map, isOpen: open }: Way): number => 2 * Number(!open) + Number(!specialMaps().includes(map));
    this.boss_list.data = waysOf(this.pair).sort((one, other) => place(one) - place(other));
  }
}
