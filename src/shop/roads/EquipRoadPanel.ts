import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { RadioButton } from '../../engine/Button';
import { skin, withSkin } from '../../engine/skin';
import '../../ui/figures/BossFigure';
import { UIBase } from '../../ui/UIBase';
import './RoadLevel';

const picker = (at: number) =>
  ({ kind: 'radio', look: 'row', text: '一二三四'[at]!, value: at, at: [at * 65, 438], w: 59, h: 40 }) as const;

const EquipRoadPanelSkin = skin('EquipRoadPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    group_model: { kind: 'boss', w: 254, h: 428 },
    radio_0: picker(0),
    radio_1: picker(1),
    radio_2: picker(2),
    radio_3: picker(3),
    road: { kind: 'roadLevel', at: [274, 0], w: 330, h: 484 },
    txt_end: { at: [274, 440], w: 230, h: 44, valign: 'middle', style: 'dim' },
    img_end: { source: 'ui:seal', at: [514, 440], w: 90, h: 42, text: '已完成' },
  },
});
const TURN_AFTER = 5;
const TRIALS = 2;

/** The level of the road that the player works on: one whose reward waits, else the next one. */
export class EquipRoadPanel extends withSkin(UIBase, EquipRoadPanelSkin) {
  private levels: number[] = [];
  private models: number[] = [];
  private title = '';
  private shown = 0;
  private ticks = 0;
  /** The player chose a model: it stays. */
  private isChosen = false;

  private get pickers(): readonly RadioButton[] {
    return [this.radio_0, this.radio_1, this.radio_2, this.radio_3];
  }

  protected override myCreated(): void {
    for (const [at, radio] of this.pickers.entries())
      this.listen(radio, 'tap', () => {
        this.isChosen = true;
        this.showModel(at);
      });
    this.eachSecond(() => this.turn());

    this.hear(gd.newFakeVipData, this.showRoad);
  }

  override refr(): void {
    this.levels = gd.newFakeVipData.levels(TRIALS).map(({ level }) => level);
    this.showRoad();
  }

  private showRoad(): void {
    const { NewViplv: reached } = gd.newFakeVipData;
    const next = this.levels.find(level => gd.newFakeVipData.checkHintByLv(level) || level === reached + 1);
    const isOver = next === undefined && reached >= (this.levels[0] ?? 0);
    this.road.btn_reward.visible = next !== undefined;
    this.img_end.visible = isOver;
    this.txt_end.text = next !== undefined ? '' : isOver ? '试炼之路已走到尽头' : '前面的等级达成后开启';
    if (next !== undefined) this.showLevel(next);
    else if (!this.models.length) this.showLevel(this.levels.at(isOver ? -1 : 0) ?? 0);
    this.road.point();
  }

  private showLevel(level: number): void {
    const before = cm.killSB[level - 1];
    this.road.show(level, before?.txt ?? '');
    if (this.isChosen) return;
    this.models = splitNum(before?.effect);
    this.title = cm.killSB[level]?.name ?? '';
    this.group_model.scenery = `resource/jpg/equip_road_bg${this.models.length > 1 ? 2 : ''}.png`;
    for (const [at, radio] of this.pickers.entries()) radio.visible = this.models.length > 1 && at < this.models.length;
    this.showModel(0);
  }

  private showModel(at: number): void {
    this.shown = at;
    this.ticks = 0;
    for (const [index, radio] of this.pickers.entries()) radio.selected = index === at;
    if (this.models[at]) this.group_model.showModel(this.models[at], this.title);
  }

  /** Several models take turns until the player chooses one. */
  private turn(): void {
    if (this.isChosen || this.models.length < 2 || ++this.ticks < TURN_AFTER) return;
    this.showModel((this.shown + 1) % this.models.length);
  }
}
