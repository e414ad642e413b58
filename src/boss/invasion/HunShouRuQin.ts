import { rowsOf } from '../../config/cm';
import type { HunshouRuqinRow } from '../../config/rows';
import { askFirst } from '../../core/Answer';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { MapModel } from '../../net/modules/MapModel';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { headOf, nameOf } from '../../ui/figures/BossFigure';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';
import { Beast, fight, isGreat, isThere, monsterOf, placeOf, rewardsOf, timeText } from './beasts';

const Rules = { great: 6073, others: 6051 } as const;
const QUESTION = '每次活动只能选择一个凶兽挑战，是否确认选择？';
const GREAT_TITLE = 7;
const HEAD = { w: 82, h: 88 } as const;

interface Head {
  beast: HunshouRuqinRow;
  isOpen: boolean;
}

/** The head of a beast, with how far its fight is. */
export class HunShouRuQinBossHeadItem extends withSkin(
  ItemRenderer<Head>,
  skin('HunShouRuQinBossHead', {
    frame: 'row',
    ...HEAD,
    parts: {
      img_head: { at: [11, 8], w: 60, h: 60 },
      img_state: { at: [8, 54], w: 66, h: 24 },
    },
  }),
) {
  protected override dataChanged(): void {
    const { beast, isOpen } = this.data;
    const isBeaten = isOpen && (gd.xuanShang.mapMonster1Time[monsterOf(beast)]?.reliveTime ?? 0) > 0;
    const isChosen = isOpen && !!gd.arpgInst.hunShouMapID && placeOf(beast)?.map === gd.arpgInst.hunShouMapID;
    this.img_head.source = headOf(monsterOf(beast));
    this.img_head.filter = isOpen && !isBeaten ? null : 'grey';
    this.img_state.source = isBeaten ? 'jibai_icon' : isChosen ? 'jinxing_icon' : null;
    this.touchEnabled = this.touchChildren = !isBeaten;
  }
}

const HunShouRuQinSkin = skin('HunShouRuQinSkin', {
  w: 432,
  h: 484,
  parts: {
    list_heads: { w: 432, h: HEAD.h, scroll: 'sideways', cell: HunShouRuQinBossHeadItem, layout: horizontal({ gap: 5 }) },
    grp_monster: { kind: 'boss', at: [0, 96], w: 252, h: 328 },
    img_title: { at: [46, 104], w: 160, h: 32 },
    img_side: { source: 'ui:inset', at: [260, 96], w: 172, h: 328 },
    cap_rewards: { kind: 'label', style: 'heading', text: '奖励', at: [274, 106] },
    list_reward: {
      at: [276, 138],
      w: 148,
      h: 276,
      scroll: 'down',
      cell: BagEquipRender50_2,
      layout: tile({ columns: 2, gap: 20, rowGap: 10 }),
    },
    btn_help: { ...helpKey, at: [386, 100] },
    txt_time: { size: 14, color: '#FF7A66', valign: 'middle', at: [0, 440], w: 268, h: 44 },
    btn_go: { text: '前往挑战', look: 'main', at: [276, 440], w: 156, h: 44 },
  },
});

/** Beasts that invade for half an hour a day. Of the ordinary ones each player fights one. */
export class HunShouRuQin extends withSkin(UIBase, HunShouRuQinSkin) {
  protected override myCreated(): void {
    this.listen(this.list_heads, 'change', () => this.updateModel());
    this.addAutoEventListener(() => this.choose(), this.btn_go);
    offerHelp(this, this.btn_help, () => (this.beast && isGreat(this.beast) ? Rules.great : Rules.others));

    // Only now it is known which beasts are beaten.
    this.hear(gd.xuanShang, {
      returns: () => {
        this.updateBossHead();
        this.list_heads.selectedIndex = 0;
        this.updateModel();
      },
    });
  }
  override refr(): void {
    this.btn_go.visible = false;
    MapModel.ins().send86();
    const beasts = this.updateBossHead();
    XuanshangModel.ins().send17(beasts.map(beast => placeOf(beast)?.map ?? 0));
  }

  private get beast(): HunshouRuqinRow | undefined {
    return this.list_heads.selectedItem?.beast;
  }
  /** The great beast stands first. */
  private updateBossHead(): HunshouRuqinRow[] {
    const beasts = rowsOf(cm.hunshou_ruqin)
      .filter(beast => beast.id !== Beast.god && Logic.checkCondition(placeOf(beast)?.xscondition))
      .sort((one, other) => Number(isGreat(other)) - Number(isGreat(one)));
    this.list_heads.data = beasts.map(beast => ({ beast, isOpen: isThere(beast) }));
    return beasts;
  }
  private updateModel(): void {
    const { beast } = this;
    if (!beast) return;
    const place = placeOf(beast);
    const at = this.list_heads.selectedIndex;
    const [first] = this.list_heads.data.items as Head[];
    const startsGreat = !!first && isGreat(first.beast);
    this.grp_monster.show(monsterOf(beast), '');
    this.img_title.source = `rq_name_${startsGreat ? at || GREAT_TITLE : at + 1}`;
    this.img_title.caption = nameOf(monsterOf(beast));
    this.list_reward.data = BoxUtil.getItemOrBox(rewardsOf(place)[0]);
    this.txt_time.text = timeText(beast);
    this.txt_time.visible = !isThere(beast);
    this.btn_go.visible = Logic.checkCondition(place?.condition);
  }

  private choose(): void {
    const { beast } = this;
    if (!beast) return;
    const go = (): void => fight(beast, () => gd.arpgInst.hunShouMapID === placeOf(beast)?.map);
    if (gd.arpgInst.hunShouMapID || isGreat(beast)) go();
    else askFirst(QUESTION, go);
  }
}
