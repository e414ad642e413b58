import { gd } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { skin, withSkin } from '../../engine/skin';
import { ServerwarModel } from '../../net/modules/ServerwarModel';
import { guildWarHub } from '../doors';
import { Bracket } from './bracket';
import { FuzhanRadio } from './FuzhanPop';
import { guideLink, linkGuide, PAGE, SeasonPage, seasonParts } from './SeasonPage';
import { GROUP_DAYS, moment, Phase } from './season';
import { warriors } from './sides';

const Heaven = { first: 1, second: 2 } as const;
const TOP = 48;
const DAY_BEGINS = 21 * 60;

const FuzhanWorldPanelSkin = skin('FuzhanWorldPanelSkin', {
  ...PAGE,
  parts: {
    radio_first: { look: 'topTab', text: '天榜', value: Heaven.first },
    radio_second: { look: 'topTab', text: '地榜', value: Heaven.second, at: [86, 0] },
    txt_time: { at: [188, 0], w: 420, h: 40, size: 14, valign: 'middle', wrap: true, pitch: 19 },
    txt_rule: { ...guideLink, at: [624, 0], align: 'right' },
    grp_main: { ...PAGE, at: [0, TOP + 24] },
    grp_before: { at: [0, TOP], w: PAGE.w, h: PAGE.h - TOP },
    img_before: { in: 'grp_before', source: 'ui:stage.camp', w: PAGE.w, h: PAGE.h - TOP, touch: false },
    txt_before: { in: 'grp_before', style: 'screenTitle', text: '世界赛尚未开始', size: 30, at: [0, 12], w: PAGE.w },
    ...seasonParts,
  },
});

/** The world stage: the best of all groups, and those behind them. */
export class FuzhanWorldPanel extends withSkin(SeasonPage, FuzhanWorldPanelSkin) {
  private readonly tabs = new RadioGroup();
  private readonly bracket = new Bracket();

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.serverWar, { bracket: this.showBracket, own: this.goToBattle });
    this.grp_main.addChild(this.bracket);
    warriors(this.grp_before, { w: PAGE.w, feet: (PAGE.h - TOP) * 0.84, high: 240 });
    for (const radio of [this.radio_first, this.radio_second]) radio.group = this.tabs;
    this.listen(this.tabs, 'change', radio => ServerwarModel.ins().send16(Number(radio.value)));
    linkGuide(this, this.txt_rule);
  }
  private goToBattle(): void {
    const phase = gd.serverWar.isNowGameing();
    if (phase === Phase.worldDuel || phase === Phase.worldMaze) guildWarHub.open(null, FuzhanRadio.world);
  }

  protected override showSeason(): void {
    this.tabs.selectedValue = Heaven.first;
    ServerwarModel.ins().send16(Heaven.first);
    this.txt_time.text = schedule();
    this.showBracket();
  }
  private showBracket(): void {
    const { worldDic } = gd.serverWar;
    this.grp_before.visible = !worldDic[Heaven.first];
    this.grp_main.visible = !this.grp_before.visible;
    this.bracket.show(worldDic[Number(this.tabs.selectedValue)] ?? []);
  }
}

/** The matches of the next world day. */
function schedule(): string {
  const { month, dateList = [] } = gd.serverWar.dateInfo ?? {};
  if (!month) return '';
  const [first = 0, second = 0] = dateList.slice(GROUP_DAYS);
  const { day, minute } = moment();
  const isFirst = day < first || (day === first && minute < DAY_BEGINS);
  const [date, early, late] = isFirst ? [first, '8强赛', '4强赛'] : [second, '半决赛', '决赛'];
  return `${month}月${date}日21:30进行${early}\n${month}月${date}日22:00进行${late}`;
}
