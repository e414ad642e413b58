import { rowsOf } from '../../../../config/cm';
import { cm, gd, ncm } from '../../../../core/live';
import { horizontal } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { activityIdOf } from '../../../../ui/activityOf';
import { BagEquipRender48 } from '../../../../ui/item/cells';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { showYuan } from '../../../../ui/yuanButton';
import { BoxUtil } from '../../../../util/BoxUtil';
import { CellEffect } from '../../packs/CellEffect';
import { payFor } from '../../purchase';
import { type Assistant, type Standing, showStanding } from './subscription';

const USUAL = 4618;
const SIDE = { w: 258, h: 226 } as const;
const side = (x: number) =>
  ({
    ground: { source: 'ui:plate', at: [x, 224], ...SIDE },
    words: { at: [x + 14, 232], w: 230, h: 44, wrap: true },
    scroll: { at: [x + 14, 282], w: 230, h: 50, sideways: true },
    cells: { kind: 'list', cell: BagEquipRender48, layout: horizontal({ gap: 6 }) },
    time: { at: [x + 14, 338], w: 230, h: 26, align: 'center', valign: 'middle' },
    button: { at: [x + 54, 396], w: 150, h: 42, look: 'next' },
  }) as const;
const [first, second] = [side(16), side(286)];

const NewAIAssistActivitySkin = skin('NewAIAssistActivitySkin', {
  frame: 'window',
  w: 560,
  h: 466,
  parts: {
    txt_title: {},
    img_stage: { source: 'ui:stage', at: [16, 60], w: 528, h: 156, touch: false },
    grp_ani: { at: [280, 138], touch: false },
    btn_all: { at: [376, 164], w: 156, h: 42, look: 'main' },
    img_side1: first.ground,
    img_side2: second.ground,
    txt_desc1: first.words,
    txt_desc2: second.words,
    scro_item1: first.scroll,
    scro_item2: second.scroll,
    list_item1: { ...first.cells, in: 'scro_item1' },
    list_item2: { ...second.cells, in: 'scro_item2' },
    txt_time1: first.time,
    txt_time2: second.time,
    btn1: { kind: 'button', ...first.button },
    btn2: { kind: 'button', ...second.button },
  },
});

const runs = (standing: Standing | undefined): boolean => standing === 'running' || standing === 'renewable';

/** Two assistants, the second of which needs the first, or both together for less. */
export class NewAIAssistActivity extends withSkin(PopUpBase, NewAIAssistActivitySkin) {
  private readonly effect = new CellEffect();
  private standings: (Standing | undefined)[] = [];

  private get activityId(): number {
    return activityIdOf(this, USUAL);
  }
  private get assistants(): (Assistant | undefined)[] {
    const rows = rowsOf(cm.activityai[this.activityId]);
    return [1, 2].map(tier => rows.find(({ ai }) => ai === tier));
  }
  private get bundle(): number {
    return Number(cm.activitys[this.activityId]?.param);
  }

  protected override myCreated(): void {
    this.showRect();
    const pay = (tier: 0 | 1) => payFor(this.assistants[tier]?.recharge ?? 0);
    this.addAutoEventListener(() => pay(0), this.btn1);
    this.addAutoEventListener(() => (runs(this.standings[0]) ? pay(1) : ncm.err('先购买第一档')), this.btn2);
    this.addAutoEventListener(() => payFor(this.bundle), this.btn_all);

    this.hear(gd.activity, { assistants: this.showStandings });
  }

  override refr(): void {
    this.txt_title.text = cm.activitys[this.activityId]?.name;
    const sides = [
      { words: this.txt_desc1, items: this.list_item1 },
      { words: this.txt_desc2, items: this.list_item2 },
    ];
    for (const [at, row] of this.assistants.entries()) {
      sides[at]!.words.html = row?.txt;
      sides[at]!.items.data = BoxUtil.getItemOrBox(row?.zsReward);
    }
    this.effect.playOn(this.img_stage, this.grp_ani, this.assistants.find(row => row?.effects)?.effects);
    this.showStandings();
  }

  private showStandings(): void {
    const sides = [[this.btn1, this.txt_time1] as const, [this.btn2, this.txt_time2] as const];
    this.standings = this.assistants.map((row, at) => row && showStanding(row, ...sides[at]!));
    const [one, two] = this.standings.map(runs);
    const rmb = cm.recharge[this.bundle]?.rmb;
    showYuan(this.btn_all, rmb, '打包购买');
    this.btn_all.visible = !one;
    const isNew = !gd.activity.isFirstOpenLim[this.activityId];
    this.updateHint(this.btn_all, isNew && !one);
    this.updateHint(this.btn1, isNew && !one);
    this.updateHint(this.btn2, isNew && one && !two);
  }

  /** Who has looked at the offer isn't reminded of it again today. */
  protected override closed(): void {
    gd.activity.see(this.activityId, () => gd.angler.immediatelyCheck('checkAiAssistHint'));
  }
}
