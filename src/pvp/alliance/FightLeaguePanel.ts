import { bandsOf } from '../../art/elements/stages';
import { condition, number, setting } from '../../config/setting';
import { askFirst } from '../../core/Answer';
import { allianceWar } from '../../core/doors';
import { gd } from '../../core/live';
import { present } from '../../core/present';
import { Vars } from '../../core/settings';
import { type Part, skin, withSkin } from '../../engine/skin';
import type { In } from '../../net/records';
import { helpKey, offerHelp } from '../../ui/help';
import { UIBase } from '../../ui/UIBase';
import { met, plain } from '../../ui/words';
import { ALLIANCES } from '../../util/alliances';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { faceOff } from '../parts/faceOff';
import { daySecond } from '../peakRace/raceDay';

const STAGE = { w: 744, h: 208 } as const;
const HALF = 366;
const LIST = { y: STAGE.h + 8, h: 148 } as const;
const well = (x: number) => ({ source: 'ui:inset', at: [x, LIST.y], w: HALF, h: LIST.h }) as const satisfies Part;
const title = (side: 0 | 1, color: string) =>
  ({
    text: ALLIANCES[side][0],
    at: [side * (STAGE.w / 2) + 16, 0],
    w: STAGE.w / 2 - (side ? 70 : 32),
    h: bandsOf(STAGE.h).top,
    align: side ? 'right' : 'left',
    size: 22,
    font: 'title',
    color: `#${color}`,
    valign: 'middle',
  }) as const satisfies Part;
const servers = (x: number) =>
  ({ kind: 'longText', at: [x + 18, LIST.y + 8], w: HALF - 36, h: LIST.h - 16, size: 17, pitch: 33 }) as const satisfies Part;
const [RED, BLUE] = ['FF7A66', '74D6F5'] as const;

const FightLeaguePanelSkin = skin('FightLeaguePanelSkin', {
  w: STAGE.w,
  h: 480,
  parts: {
    img_stage: { source: 'ui:stage.gate', ...STAGE, touch: false },
    group_sides: { ...STAGE, touch: false },
    lab_side0: title(0, RED),
    lab_side1: title(1, BLUE),
    img_list0: well(0),
    img_list1: well(HALF + 12),
    lab_zm0: servers(0),
    lab_zm1: servers(HALF + 12),
    lab_tip: { at: [4, 372], w: 736, h: 52, size: 16, wrap: true, pitch: 26 },
    btn_des: { ...helpKey, at: [STAGE.w - 46, 6] },
    lab_tip0: { at: [0, 432], w: 570, h: 44, size: 17, align: 'center', valign: 'middle' },
    go_jump: { kind: 'button', text: '前往领地', look: 'main', at: [584, 432], w: 160 },
  },
});
const RULES = 10_101;
const EXPLAINED = 10_102;
const GUIDE = 204;
/** Who can go to the war of the alliances from its window. */
const way = setting(350013, condition);
/** The minute of the day from which the sides of that war are known. */
const matched = setting(350019, number());

type Ally = NonNullable<In<67105>['selfs'][number]>;

/** The servers of a side, the player's own one lit. */
const listed = (allies: readonly (Ally | null)[]): string =>
  present(allies)
    .map(({ sid, serverName, firstName }) => {
      const line = `${Html.esc(serverName)} 最强玩家：${Html.esc(firstName)}`;
      return sid === Number(Vars.mergedServerid) ? met(line, true) : line;
    })
    .join('\n');

/** Which servers fight on each side. */
export class FightLeaguePanel extends withSkin(UIBase, FightLeaguePanelSkin) {
  protected override myCreated(): void {
    const ground = { w: STAGE.w, feet: STAGE.h * 0.86, high: 136 };
    faceOff(this.group_sides, ground, { color: RED, fighters: ['1:1', '3:2', '2:2'] }, { color: BLUE, fighters: ['2:1', '1:2', '3:1'] });
    for (const list of [this.lab_zm0, this.lab_zm1]) list.html = plain('等待匹配结果');
    offerHelp(this, this.btn_des, RULES);
    this.addAutoEventListener(() => this.askToGo(), this.go_jump);

    this.hear(gd.fightLeague, { scores: this.showSides });
  }
  override refr(): void {
    this.go_jump.visible = Logic.checkCondition(way());
    this.showSides();
  }

  private showSides(): void {
    const { myGroup, fightLeagueInfo: war } = gd.fightLeague;
    this.lab_tip.html = Lang.getId(EXPLAINED);
    const isMatched = myGroup > 0 && daySecond() >= 60 * matched();
    this.lab_tip0.html = isMatched ? '' : Html.str('战盟正在匹配中，请稍候', ink.bad);
    if (!isMatched || !war) return;
    const [first, second] = myGroup === 1 ? [war.selfs, war.others] : [war.others, war.selfs];
    this.lab_zm0.html = listed(first);
    this.lab_zm1.html = listed(second);
  }

  private askToGo(): void {
    askFirst('是否前往战盟领地？', () => void (Logic.deliverToFindNpc(GUIDE) && allianceWar.close()));
  }
}
