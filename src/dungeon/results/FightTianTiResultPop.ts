import { bounded } from '../../core/bounded';
import { contestHub, ladderResult, worldGarden } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { clock } from '../../engine/clock';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { ResultPop, resultButton, resultParts, resultText, resultTitle } from './ResultPop';

/** Where the player goes on: the hub between servers with its ladder, or the races at home. */
const Hub = { crossTab: 15 } as const;
const CROSS_WAIT = 1000;
const MOST_STARS = 20;

const FightTianTiResultPopSkin = skin('FightTianTiResultPopSkin', {
  w: 1000,
  h: 600,
  parts: {
    ...resultParts,
    img_bg: resultTitle,
    txt_ls: resultText(340),
    txt_dw: resultText(362),
    group_p0: { at: [460, 386], w: 80, h: 24 },
    img_star: { in: 'group_p0', source: 'ui:star.on', w: 22, h: 22 },
    txt_starNum: { in: 'group_p0', style: 'strong', at: [28, 1] },
    group_p1: { at: [0, 386], w: 1000, h: 24 },
    txt_star: { in: 'group_p1', size: 20, color: '#F4C566', align: 'center', w: 1000 },
    itemContainer5: { kind: 'list', at: [200, 420], cell: BagEquipRender, layout: tile({ columns: 9, gap: 8 }), horizontalCenter: 0 },
    btn_go: resultButton('确定', 'middle'),
  },
});

/** How a fight on the ladder has ended, and where the player stands now. */
export class FightTianTiResultPop extends withSkin(ResultPop, FightTianTiResultPopSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.closeUI(), this.btn_go);
  }

  override refr(): void {
    super.refr();
    const { result, rankStage, continuousWinCount, rewardList, star } = ladderResult.neededBy(this);
    this.showVerdict(result);
    this.img_bg.source = result ? 'word_fubentg_1' : 'word_fubentg_2';
    const tier = (gd.tianti.isKFTianti ? cm.kfladderrank : cm.ladderrank)[rankStage];
    const told = (caption: string, value: string | number) => caption + Html.str(value, ink.good);
    this.txt_ls.html = continuousWinCount > 0 ? told('连胜场数：', continuousWinCount) : '';
    this.txt_dw.html = told('当前段位：', tier?.name ?? '');
    this.group_p1.visible = !!tier?.order;
    this.group_p0.visible = !tier?.order;
    this.txt_star.text = '★'.repeat(bounded(star, MOST_STARS));
    this.txt_starNum.text = `x${star}`;
    this.itemContainer5.data = present(rewardList).map(({ itemId, count }) => ({ itemId, count, config: cm.item[itemId] }));
  }

  /** Whoever closes the window, also by a key, leaves the fight and comes back to its ladder. */
  override closeUI(): void {
    DuplicateModel.ins().send3();
    super.closeUI();
    if (gd.tianti.isKFTianti) clock.after(CROSS_WAIT, () => worldGarden.open(null, Hub.crossTab));
    else contestHub.openWayBack();
  }
}
