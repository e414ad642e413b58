import { gd } from '../../core/live';
import { type Part, skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { met, plain } from '../../ui/words';
import { DateUtil } from '../../util/DateUtil';
import { Lang } from '../../util/Lang';
import { guideLink, linkGuide, PAGE, SeasonPage, seasonParts } from './SeasonPage';
import { GROUP_DAYS, moment, registrationText, Stage, stagesAt } from './season';

const Text = { page: 1606, battles: [1607, 1608] } as const;

const FuzhanRuleDialogSkin = skin('FuzhanRuleDialogSkin', {
  frame: 'dialog',
  title: '战场攻略',
  w: 620,
  h: 400,
  parts: {
    txt_first: { at: [24, 66], w: 572, size: 16, wrap: true },
    txt_desc: { kind: 'longText', at: [24, 104], w: 572, h: 276, size: 15, pitch: 24 },
  },
});

/** Explains both battles of an evening. */
export class FuzhanRuleDialog extends withSkin(PopUpBase, FuzhanRuleDialogSkin) {
  override refr(): void {
    this.txt_first.html = plain('Orvane王座开启后，将先后进行2个玩法：') + met('高手对决、迷阵夺旗', true);
    this.txt_desc.html = Text.battles.map(id => Lang.getId(id)).join('\n\n');
  }
}

const STEP = { w: 240, h: 104 } as const;
const step = (at: number, name: string) => {
  const x = at * (STEP.w + 12);
  return {
    ground: { kind: 'image', source: 'ui:plate', at: [x, 0], ...STEP },
    name: { kind: 'label', text: name, at: [x + 18, 16], size: 19, font: 'title', color: '#FFF0C4' },
    time: { at: [x + 18, 62], w: 204, size: 16 },
    state: { at: [x + 146, 12], w: 78, h: 36 },
  } as const satisfies Record<string, Part>;
};
const [signUp, group, world] = [step(0, '报名'), step(1, '小组赛'), step(2, '世界赛')];

const FuzhanRulePanelSkin = skin('FuzhanRulePanelSkin', {
  ...PAGE,
  parts: {
    img_step0: signUp.ground,
    cap_step0: signUp.name,
    txt_time0: signUp.time,
    img_state0: signUp.state,
    img_step1: group.ground,
    cap_step1: group.name,
    txt_time1: group.time,
    img_state1: group.state,
    img_step2: world.ground,
    cap_step2: world.name,
    txt_time2: world.time,
    img_state2: world.state,
    img_text: { source: 'ui:inset', at: [0, 116], w: PAGE.w, h: 316 },
    txt_desc: { kind: 'longText', at: [18, 130], w: 708, h: 290, size: 16, pitch: 27 },
    txt_rule: { ...guideLink, at: [0, 440] },
    ...seasonParts,
  },
});

/** The stages of the season: when they are, how far they have come, and their rules. */
export class FuzhanRulePanel extends withSkin(SeasonPage, FuzhanRulePanelSkin) {
  protected override myCreated(): void {
    super.myCreated();
    linkGuide(this, this.txt_rule);
  }
  protected override showSeason(): void {
    this.txt_desc.html = Lang.getId(Text.page);
    const { dateInfo } = gd.serverWar;
    const isNow = dateInfo?.month === DateUtil.ofZone().getUTCMonth() + 1;
    const { month, dateList } = dateInfo ?? { month: 0, dateList: [] };
    const times = isNow ? [registrationText(month), ...[0, GROUP_DAYS].map(at => `${month}月${dateList[at]}日21:30`)] : ['-', '-', '-'];
    const states = isNow ? stagesAt({ month, dateList }, moment()) : Array.from(times, () => Stage.toCome);
    for (const [at, label] of [this.txt_time0, this.txt_time1, this.txt_time2].entries()) label.text = times[at];
    for (const [at, image] of [this.img_state0, this.img_state1, this.img_state2].entries()) image.source = states[at]!;
  }
}
