import { cm, ncm } from '../../../../core/live';
import { RadioGroup } from '../../../../engine/Button';
import { horizontal, tile } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { BoxUtil } from '../../../../util/BoxUtil';
import { hallBox } from '../../../doors';
import { lit } from '../prizes';
import { type PrizeChoice, ShengdianbaoxiaIcon } from './ChoiceCell';
import { chosenFor, type LayerKind, layerKind, layerOf, treasuresOf } from './treasures';

const MOST = 3;

const ShengdianbaoxiaAlertSkin = skin('ShengdianbaoxiaAlertSkin', {
  frame: 'window',
  title: '选择宝物',
  w: 520,
  h: 480,
  parts: {
    btn_pt: { kind: 'radio', look: 'row', value: 1, at: [20, 60], w: 120, h: 40, text: '普通层' },
    btn_ts: { kind: 'radio', look: 'row', value: 2, at: [148, 60], w: 120, h: 40, text: '特殊层' },
    lab_ceng: { at: [300, 60], w: 200, h: 40, align: 'right', valign: 'middle' },
    img_list: { source: 'ui:inset', at: [20, 108], w: 480, h: 200 },
    list: {
      kind: 'list',
      at: [30, 116],
      w: 460,
      h: 184,
      scroll: 'down',
      cell: ShengdianbaoxiaIcon,
      layout: tile({ columns: 5, gap: 18, rowGap: 4 }),
    },
    img_choose: { source: 'ui:plate', at: [20, 318], w: 480, h: 78 },
    lab_choose: { at: [36, 318], h: 78, text: '已选择', style: 'heading', valign: 'middle' },
    list_choose: { at: [160, 327], cell: BagEquipRender, layout: horizontal({ gap: 24 }) },
    btn_cz: { at: [120, 412], w: 130, h: 44, look: 'quiet', text: '重置' },
    btn_bc: { at: [274, 412], w: 130, h: 44, look: 'main', text: '保存' },
  },
});

/** The player chooses three treasures for the layers of a kind. */
export class ShengdianbaoxiaAlert extends withSkin(PopUpBase, ShengdianbaoxiaAlertSkin) {
  private readonly tabs = new RadioGroup();
  private readonly chosen: Record<LayerKind, number[]> = { 1: [], 2: [] };

  protected override myCreated(): void {
    for (const tab of [this.btn_pt, this.btn_ts]) tab.group = this.tabs;
    this.listen(this.tabs, 'change', () => this.showAll());
    this.listen(this.list, 'itemTap', ({ item }) => this.choose(item.id));
    this.addAutoEventListener(() => {
      this.chosen[this.kind] = [];
      this.showAll();
    }, this.btn_cz);
    this.addAutoEventListener(this.save, this.btn_bc);
  }

  private get activity(): number {
    return hallBox.toldTo(this)[1] ?? 0;
  }
  private get kind(): LayerKind {
    return this.tabs.selectedValue as LayerKind;
  }

  override refr(): void {
    const { activity } = this;
    if (!cm.activitys[activity]) return;
    this.tabs.selectedValue = layerKind(activity);
    for (const kind of [1, 2] as const) this.chosen[kind] = [...chosenFor(activity, kind)];
    this.lab_ceng.html = `当前层数：${lit(layerOf(activity))} 层`;
    this.showAll();
  }

  private showAll(): void {
    const chosen = this.chosen[this.kind];
    this.list.data = treasuresOf(this.activity, this.kind).map(
      ({ id, item }): PrizeChoice => ({ id, reward: BoxUtil.getItemOrBox(item)[0], isChosen: chosen.includes(id) }),
    );
    const empty = { isNull: true, showgird: true };
    this.list_choose.data = Array.from(
      { length: MOST },
      (_, at) => BoxUtil.getItemOrBox(cm.activitycard[this.activity]?.[chosen[at] ?? 0]?.item)[0] ?? empty,
    );
  }

  private choose(id: number): void {
    const chosen = this.chosen[this.kind];
    if (chosen.length >= MOST) return ncm.err('已选择三个，请先重置');
    if (!chosen.includes(id)) chosen.push(id);
    this.showAll();
  }

  private save(): void {
    const chosen = this.chosen[this.kind];
    if (chosen.length < MOST) return ncm.err('请选择三个宝物');
    ActivityModel.ins().send179(this.activity, chosen);
    this.closeUI();
  }
}
