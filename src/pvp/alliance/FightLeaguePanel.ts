import { agreed } from '../../core/Answer';
import { CallBack3 } from '../../core/callbacks';
import { alerts, cm, gd, uim } from '../../core/live';
import { present } from '../../core/present';
import { Vars } from '../../core/settings';
import { type Part, skin, withSkin } from '../../engine/skin';
import type { In } from '../../net/records';
import { offerHelp } from '../../ui/help';
import { UIBase } from '../../ui/UIBase';
import { met, plain } from '../../ui/words';
import { ALLIANCES } from '../../util/alliances';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import { daySecond } from '../peakRace/raceDay';

const HALF = 366;
const BAND = 116;
const LIST = 340;
const camp = (x: number, scene: string) => ({ source: `ui:scene.${scene}`, at: [x, 0], w: HALF, h: BAND }) as const satisfies Part;
const well = (x: number) => ({ source: 'ui:inset', at: [x, BAND + 8], w: HALF, h: LIST - BAND - 8 }) as const satisfies Part;
const flag = (x: number, color: string) =>
  ({ source: `ui:icon:flying-flag:${color}`, at: [x + 20, 26], w: 64, h: 64, touch: false }) as const satisfies Part;
const title = (x: number, side: 0 | 1) =>
  ({ text: ALLIANCES[side][0], at: [x + 100, 40], size: 27, font: 'title', color: '#FFF0C4', stroke: 1.5 }) as const satisfies Part;
const servers = (x: number) =>
  ({ kind: 'longText', at: [x + 18, BAND + 20], w: HALF - 36, h: LIST - BAND - 32, size: 17, pitch: 40 }) as const satisfies Part;

const FightLeaguePanelSkin = skin('FightLeaguePanelSkin', {
  w: 744,
  h: 480,
  parts: {
    img_camp0: camp(0, 'ember:3'),
    img_camp1: camp(HALF + 12, 'night:5'),
    img_list0: well(0),
    img_list1: well(HALF + 12),
    img_flag0: flag(0, 'FF6A55'),
    img_flag1: flag(HALF + 12, '74D6F5'),
    lab_side0: title(0, 0),
    lab_side1: title(HALF + 12, 1),
    lab_zm0: servers(0),
    lab_zm1: servers(HALF + 12),
    lab_tip: { at: [4, 354], w: 736, h: 64, size: 16, wrap: true, pitch: 26 },
    btn_des: { text: '规则', look: 'quiet', at: [0, 432], w: 86 },
    lab_tip0: { at: [100, 432], w: 470, h: 44, size: 17, align: 'center', valign: 'middle' },
    go_jump: { kind: 'button', text: '前往领地', look: 'main', at: [584, 432], w: 160 },
  },
});

const HUB = 3072;
const RULES = 10_101;
const EXPLAINED = 10_102;
const GUIDE = 204;
/** The condition of the way there, and the minute of the day from which the sides are known. */
const Setting = { way: 350_013, matched: 350_019 } as const;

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
    for (const list of [this.lab_zm0, this.lab_zm1]) list.html = plain('等待匹配结果');
    offerHelp(this, this.btn_des, RULES);
    this.addAutoEventListener(() => this.askToGo(), this.go_jump);

    this.hear(gd.fightLeague, { scores: this.showSides });
  }
  override refr(): void {
    this.go_jump.visible = Logic.checkCondition(cm.global[Setting.way]?.value);
    this.showSides();
  }

  private showSides(): void {
    const { myGroup, fightLeagueInfo: war } = gd.fightLeague;
    this.lab_tip.runs = Html.toEle(Lang.getId(EXPLAINED));
    const isMatched = myGroup > 0 && daySecond() >= 60 * Number(cm.global[Setting.matched]?.value ?? 0);
    this.lab_tip0.runs = isMatched ? [] : Html.toEle(Html.str('战盟正在匹配中，请稍候', getCol(49)));
    if (!isMatched || !war) return;
    const [first, second] = myGroup === 1 ? [war.selfs, war.others] : [war.others, war.selfs];
    this.lab_zm0.html = listed(first);
    this.lab_zm1.html = listed(second);
  }

  private askToGo(): void {
    const go = (choice: unknown) => void (agreed(choice) && Logic.deliverToFindNpc(GUIDE) && uim.hide(HUB));
    alerts.showAlert('是否前往战盟领地？', '提示', ['取消', '确定'], new CallBack3(go));
  }
}
