import { rowsOf } from '../config/cm';
import { Item } from '../config/item';
import { splitNum, splitText } from '../config/split';
import { DirectionType } from '../core/DirectionType';
import { cm } from '../core/live';
import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Action } from '../scene/AnimationType';
import { UIMonsterAnimation } from '../scene/preview/UIMonsterAnimation';
import type { CellRecord } from '../ui/item/CellRecord';
import { Html } from '../util/Html';
import { Logic } from '../util/Logic';
import { getCol } from '../util/logic/colours';
import { fact } from './item/itemHead';
import { lines } from './lines';
import { PanelTip } from './PanelTip';
import type { Panel } from './TipPanel';

const WIDTH = 292;
const STAGE = 200;

/** The guard itself. */
class GuardModel extends Group {
  private readonly animal = new UIMonsterAnimation();

  constructor(model: number) {
    super();
    this.addChild(new Image('ui:stage', WIDTH - 16, STAGE)).setPosition(8, 8);
    this.animal.init2(this, model, Action.SHOW, DirectionType.DOWN);
    Object.assign(this.animal, { x: WIDTH / 2, y: STAGE - 30 });
    this.setSize(WIDTH, STAGE + 16);
  }
}

/** An item that brings a guard: the guard, its talent, its skills, and where to get the item. */
export class ShouHuToolTips extends PanelTip {
  protected override panels(): Panel[] {
    const row = (this.data as CellRecord).config ?? {};
    const [type] = splitNum(row[Item.useParam]);
    const guard = rowsOf(cm.shouhu).find(one => one.type === type && one.tianfu);
    const skills = rowsOf(cm.shouhuskill).filter(skill => skill.type === type);
    const told = skills.map(({ name, desc, level }) => {
      const [stage, star] = splitText(level);
      return Html.str(`【${name}】`, getCol(224)) + desc + Html.str(`\n(${stage}阶${star}星可激活)`, getCol(200));
    });
    const ways = Logic.getToldWays(cm.wayGeter[row[Item.wayGeter] ?? 0]);
    const links = ways.map((way, at) => Html.str(`<a href="${at}">${way.txt}</a>`, getCol(way.condOK ? 50 : 47), true));
    const name = Html.str(row[Item.name] ?? '', Html.getItemColor(row[Item.quality] ?? 0));
    return [
      {
        width: WIDTH,
        quality: row[Item.quality],
        head: guard?.effect ? new GuardModel(guard.effect) : undefined,
        sections: [
          { text: lines(name, fact('战力 ', row[Item.power] ?? 0, 0xffe066)) },
          { text: Html.str(cm.buff[guard?.tianfu ?? 0]?.txt ?? '', getCol(200)) },
          { text: lines(...told) },
          { title: '获取途径', text: links.join('　') },
        ],
        onLink: at => Logic.goWay(ways[Number(at)]!),
      },
    ];
  }
}
